// Log lines of the game. They exist in development builds only: elsewhere a call vanishes together with its arguments.
//   MIRK_LOG("login " + name);   MIRK_LOG_ERROR("no answer");
#pragma once
#include "engine/core/log.h"

#ifdef DEVELOPMENT_BUILD
#define MIRK_LOG(...) engine::log::message(__VA_ARGS__)
#define MIRK_LOG_WARNING(...) engine::log::warning(__VA_ARGS__)
#define MIRK_LOG_ERROR(...) engine::log::error(__VA_ARGS__)
#else
#define MIRK_LOG(...) ((void)0)
#define MIRK_LOG_WARNING(...) ((void)0)
#define MIRK_LOG_ERROR(...) ((void)0)
#endif
