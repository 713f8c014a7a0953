// The log: four levels, an optional object that a line is about, and listeners that hear every line
// even where writing is switched off.
#pragma once
#include <exception>
#include <functional>
#include <string>
#include <string_view>
#include "engine/core/object.h"

namespace engine {

enum class LogLevel { Message, Warning, Error, Exception };

namespace log {
void write(LogLevel level, std::string_view text, const Object* about = nullptr);
inline void message(std::string_view text, const Object* about = nullptr) { write(LogLevel::Message, text, about); }
inline void warning(std::string_view text, const Object* about = nullptr) { write(LogLevel::Warning, text, about); }
inline void error(std::string_view text, const Object* about = nullptr) { write(LogLevel::Error, text, about); }
void exception(std::exception_ptr error, std::string_view where, const Object* about = nullptr);

void enable(bool on);  // writing only; listeners hear all the same
bool enabled();
void showFrom(LogLevel level);         // on standard error; a file gets everything
void toFile(const std::string& path);  // instead of standard error

using Listener = std::function<void(LogLevel, std::string_view)>;
int listen(Listener listener);  // the answer ends it through unlisten
void unlisten(int id);
}  // namespace log

// What an exception says, for log lines and dialogs.
std::string describe(const std::exception_ptr& error);

// The error barrier: every call from the engine into game code goes through it.
// An exception is logged with its place, and the game goes on.
template <class F>
bool guarded(const char* where, F&& call, const Object* about = nullptr) {
    try {
        call();
        return true;
    } catch (...) {
        log::exception(std::current_exception(), where, about);
        return false;
    }
}

}  // namespace engine
