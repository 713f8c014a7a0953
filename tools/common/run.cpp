/*
 * Runs other programs, reads whole files and writes the build's dependency rules. run puts the
 * input into one temporary file, lets the child write both outputs to another, and reads that only
 * after the child has ended. Failures are thrown as runtime errors.
 */
#include "common/run.h"
#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>
#include <cstdio>
#include <fstream>
#include <sstream>
#include <stdexcept>

extern char** environ;

namespace tools {

std::string run(const std::vector<std::string>& command, std::string_view input) {
    // Both ways go through unnamed files: no program can block on a full pipe.
    std::FILE *in = std::tmpfile(), *out = std::tmpfile();
    if (!in || !out) throw std::runtime_error("no room for temporary files");
    std::fwrite(input.data(), 1, input.size(), in);
    std::fflush(in);
    // The child shares this file position; without going back it would start at the end and read
    // nothing.
    lseek(fileno(in), 0, SEEK_SET);

    std::vector<char*> arguments;
    for (auto& word : command) arguments.push_back(const_cast<char*>(word.c_str()));
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, fileno(in), 0);
    posix_spawn_file_actions_adddup2(&files, fileno(out), 1);
    // Both outputs share one position, so neither overwrites the other.
    posix_spawn_file_actions_adddup2(&files, fileno(out), 2);
    pid_t child = 0;
    int failed = posix_spawnp(&child, arguments[0], &files, nullptr, arguments.data(), environ), status = 0;
    posix_spawn_file_actions_destroy(&files);
    if (!failed) waitpid(child, &status, 0);

    std::string said;
    char part[4096];
    std::rewind(out);
    while (size_t n = std::fread(part, 1, sizeof part, out)) said.append(part, n);
    std::fclose(in);
    std::fclose(out);
    // Thrown only now, when both files are closed.
    if (failed) throw std::runtime_error(command[0] + " can't be started");
    // Also not zero when a signal ended the child.
    if (status != 0) throw std::runtime_error(command[0] + " failed: " + said);
    return said;
}

std::string readFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    if (!file || !(text << file.rdbuf())) throw std::runtime_error(path + " can't be read");
    return text.str();
}

void listSources(const std::string& list, const std::string& result, const std::vector<std::string>& sources) {
    std::ofstream out(list);
    auto add = [&](const std::string& file) {
        for (char c : file) out << (c == ' ' ? "\\ " : std::string(1, c));
    };
    add(result);
    out << ':';
    for (auto& file : sources) out << ' ', add(file);
    // Flushing first brings out write errors that the buffer would hide.
    if (!(out << '\n').flush()) throw std::runtime_error(list + " can't be written");
}

}  // namespace tools
