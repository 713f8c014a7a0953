#include <gtest/gtest.h>
#include <unistd.h>
#include <cstdlib>
#include <filesystem>
#include <string_view>

// Tests find what the build has made beside their program, wherever it is started. Many share a process: one that ends it, in whatever
// way, fails, and so keeps nobody from noticing that the others never ran.
int main(int argc, char** argv) {
    static pid_t tests = getpid();             // 0: they are over, or this is a child in which a test expects the end
    for (int i = 1; i < argc; ++i)
        if (std::string_view(argv[i]).starts_with("--gtest_internal_run_death_test")) tests = 0;
    std::atexit([] {
        if (tests == getpid()) std::_Exit(1);
    });
    testing::InitGoogleTest(&argc, argv);
    std::filesystem::current_path(std::filesystem::read_symlink("/proc/self/exe").parent_path());
    const int result = RUN_ALL_TESTS();
    tests = 0;
    return result;
}
