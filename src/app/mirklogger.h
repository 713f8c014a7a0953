// Log lines of the game, for those who make it: elsewhere not even their arguments are worked out.
//   MIRK_LOG("login " + name);   MIRK_LOG_ERROR("no answer");
#pragma once
#include "app/global.h"
#include "engine/core/log.h"

#define MIRK_LOG(...) (Mirk::Global::IsDebugBuild ? engine::log::message(__VA_ARGS__) : void())
#define MIRK_LOG_WARNING(...) (Mirk::Global::IsDebugBuild ? engine::log::warning(__VA_ARGS__) : void())
#define MIRK_LOG_ERROR(...) (Mirk::Global::IsDebugBuild ? engine::log::error(__VA_ARGS__) : void())
