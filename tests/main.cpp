#include <gtest/gtest.h>
#include <filesystem>

// Tests find what the build has made beside their program, wherever it is started.
int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    std::filesystem::current_path(std::filesystem::read_symlink("/proc/self/exe").parent_path());
    return RUN_ALL_TESTS();
}
