/*
 * Writes log lines to standard error or a file and passes them on to listeners. All settings and
 * listeners sit in one State, made at first use and never freed, so logging still works while
 * statics are destroyed. Nothing here locks it.
 */
#include "engine/core/log.h"
#include <cstdio>
#include <map>
#include <stdexcept>

namespace engine {
namespace log {
namespace {
struct State {
    bool enabled = true;
    LogLevel shown = LogLevel::Message;
    std::FILE* file = stderr;
    int next = 1;
    std::map<int, Listener> listeners;
    bool telling = false;
};
State& state() {
    static auto* state = new State;
    return *state;
}
}  // namespace

void write(LogLevel level, std::string_view text, const Object*) {
    State& s = state();
    // The level only filters standard error; a file takes every line while writing is enabled.
    if (s.enabled && (level >= s.shown || s.file != stderr)) {
        static constexpr const char* names[] = {"", "warning: ", "error: ", "exception: "};
        // The length is given because a string_view need not end in a zero.
        std::fprintf(s.file, "%s%.*s\n", names[int(level)], int(text.size()), text.data());
        std::fflush(s.file);
    }
    if (s.listeners.empty() || s.telling) return;  // what a listener itself logs is only written
    s.telling = true;
    auto listeners = s.listeners;  // one may leave while it is called
    for (auto& [id, listener] : listeners) {
        try {
            listener(level, text);
        } catch (...) {
            // Printed directly, as write would start over with the listeners' check. Catching here
            // also makes sure that telling is reset and the remaining listeners are called.
            if (s.enabled) std::fprintf(s.file, "a listener of the log failed: %s\n", describe(std::current_exception()).c_str());
        }
    }
    s.telling = false;
}

void exception(std::exception_ptr error, std::string_view where, const Object* about) {
    write(LogLevel::Exception, std::string(where) + ": " + describe(error), about);
}

void enable(bool on) { state().enabled = on; }
bool enabled() { return state().enabled; }
void showFrom(LogLevel level) { state().shown = level; }

void toFile(const std::string& path) {
    std::FILE* file = std::fopen(path.c_str(), "w");
    // Checked before the old file is closed, so a failed change leaves the log where it was.
    if (!file) throw std::runtime_error("can't write the log to " + path);
    if (state().file != stderr) std::fclose(state().file);
    state().file = file;
}

int listen(Listener listener) {
    State& s = state();
    s.listeners.emplace(s.next, std::move(listener));
    return s.next++;
}
void unlisten(int id) { state().listeners.erase(id); }
}  // namespace log

std::string describe(const std::exception_ptr& error) {
    try {
        // Needs an exception: a null pointer must not be rethrown.
        std::rethrow_exception(error);
    } catch (const std::exception& e) {
        return e.what();
    } catch (...) {
        return "unknown error";
    }
}

}  // namespace engine
