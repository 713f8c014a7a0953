/*
 * Checks the file and folder helpers in a real temporary folder, which the fixture makes and
 * removes around each test. Much of it is about saving: a save must replace the file as a whole,
 * so a reader finds the old or the new text even if the writer is killed or several processes
 * write at once. For this the tests fork writers, which must end by a kill or _exit, since a
 * normal return would run the fixture's destructor and delete the folder under the parent.
 */
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>
#include <filesystem>
#include <random>
#include <thread>
#include "foundation/files/directoryhelper.h"
#include "foundation/files/filehelper.h"
#include "foundation/files/pathhelper.h"

namespace Mirk {
using namespace FileHelper;
namespace fs = std::filesystem;

class Files : public testing::Test {
protected:
    Files() : folder(fs::temp_directory_path() / ("files" + std::to_string(getpid()))) { fs::create_directories(folder); }
    ~Files() override { fs::remove_all(folder); }
    std::string in(const char* name) { return folder / name; }
    fs::path folder;
};

TEST_F(Files, KeepTextsBytesAndLines) {
    WriteAllText(in("text"), "\xef\xbb\xbfżółw\r\n\nend");
    EXPECT_EQ(ReadAllText(in("text")), "żółw\r\n\nend");
    EXPECT_EQ(ReadAllLines(in("text")), (std::vector<std::string>{"żółw", "", "end"}));
    AppendText(in("text"), "ing");
    EXPECT_TRUE(ContainsString(in("text"), "ending"));
    // The file does contain a newline, but the search goes line by line and does not see it.
    EXPECT_FALSE(ContainsString(in("text"), "\n"));
    EXPECT_TRUE(ContainsString(in("text"), std::vector<std::string>{"nobody", "żół"}));

    std::vector<uint8_t> bytes{0, 255, 10, 13, 0};
    EXPECT_TRUE(TryWriteAllBytes(in("text"), std::span(bytes).subspan(1)));
    EXPECT_EQ(ReadAllBytes(in("text")), (std::vector<uint8_t>{255, 10, 13, 0}));
    WriteAllLines(in("text"), std::vector<std::string>{"a", "b"});
    EXPECT_EQ(ReadAllText(in("text")), "a\nb\n");
}

TEST_F(Files, SayWhatFailsAndLeaveNothingBehind) {
    EXPECT_FALSE(TryWriteAllText(in("missing/file"), "x"));
    EXPECT_FALSE(TryWriteAllText(folder, "x"));
    EXPECT_TRUE(fs::is_empty(folder));
    EXPECT_FALSE(fs::exists(folder.string() + ".new"));
    try {
        ReadAllText(in("nobody"));
        FAIL();
    } catch (const std::exception& e) {
        EXPECT_NE(std::string(e.what()).find(in("nobody")), std::string::npos);
    }
    WriteAllText(in("real"), "old");
    fs::create_symlink("real", in("link"));
    WriteAllText(in("link"), "new");
    EXPECT_TRUE(fs::is_symlink(in("link")));
    EXPECT_EQ(ReadAllText(in("real")), "new");
    fs::create_symlink("link", in("far"));
    fs::remove(in("real"));
    // far leads to link and link to the missing real; saving follows the whole chain and creates
    // the file at its end.
    WriteAllText(in("far"), "again");
    EXPECT_EQ(ReadAllText(in("real")), "again");
    fs::create_symlink("/dev/null", in("device"));
    EXPECT_THROW(WriteAllText(in("device"), "x"), std::runtime_error);
    EXPECT_TRUE(fs::is_character_file("/dev/null"));
}

TEST_F(Files, AreWholeWhenTheWriterIsKilled) {
    // Each save fills the file with one letter; its length belongs to the letter.
    auto content = [](int i) { return std::string(size_t(20000 + 3000 * (i % 26)), char('a' + i % 26)); };
    // There has to be a whole file before the first kill, which may come before the writer's first
    // save.
    WriteAllText(in("save"), content(0));
    std::mt19937 chance(1);
    int changes = 0, seen = 0;
    std::string last;
#ifdef __SANITIZE_ADDRESS__
    constexpr int kills = 100;  // it forks slowly
    unsigned patience = 24000;
#else
    constexpr int kills = 1000;
    unsigned patience = 3000;   // microseconds; a busy machine needs more of it before a writer writes at all
#endif
    for (int kill = 0; kill < kills; ++kill) {
        pid_t writer = fork();
        if (!writer)
            for (int i = kill;; ++i) TryWriteAllText(in("save"), content(i));
        usleep(unsigned(chance()) % patience);
        ::kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        std::string text = ReadAllText(in("save"));
        ASSERT_TRUE(!text.empty() && text == content(text[0] - 'a')) << "after " << kill;
        changes += text != std::exchange(last, text);
        // If the last 20 kills brought no change, the writers get twice the time.
        if (kill % 20 == 19 && std::exchange(seen, changes) == changes) patience *= 2;
    }
    EXPECT_GT(changes, kills / 50);  // it was indeed in the middle of saving
}

TEST_F(Files, AreWholeWhenTwoProgramsWrite) {
    std::vector<pid_t> writers;
    for (char letter : {'a', 'b', 'c'}) {
        pid_t writer = fork();
        if (!writer) {
            for (int i = 0; i < 100; ++i) WriteAllText(in("save"), std::string(50000, letter));
            _exit(0);
        }
        writers.push_back(writer);
    }
    for (pid_t writer : writers) {
        int status;
        waitpid(writer, &status, 0);
        // An exception from WriteAllText would abort the child and show here as a status other
        // than 0.
        EXPECT_EQ(status, 0);
    }
    std::string text = ReadAllText(in("save"));
    EXPECT_EQ(text, std::string(50000, text[0]));
    EXPECT_EQ(std::distance(fs::directory_iterator(folder), {}), 1);
}

TEST_F(Files, FoldersAreCopiedAndCleared) {
    using namespace DirectoryHelper;
    EXPECT_TRUE(CreateIfNotExists(in("a/b")));
    EXPECT_FALSE(CreateIfNotExists(in("a/b")));
    EXPECT_TRUE(IsEmpty(in("a")));
    for (const char* name : {"a/1.txt", "a/b/2.txt", "a/b/3.tmp"}) WriteAllText(in(name), name);
    EXPECT_EQ(GetFiles(in("a"), "*.txt").size(), 2);

    Copy(in("a"), in("a/b/copy"), true);  // into itself
    // The copy must not find itself among its sources, or it would go on without end; the three
    // files are those from before.
    EXPECT_EQ(GetFiles(in("a/b/copy")).size(), 3);
    Copy(in("a"), in("few"), true, ".tmp");
    // a now holds six files with those of its own copy; without the two .tmp files four are left.
    EXPECT_EQ(GetFiles(in("few"), "?.*").size(), 4);
    Delete(in("a/b"), in("few/b"), false);
    // Without going into subfolders just 2.txt is in both places, so one of the four goes.
    EXPECT_EQ(GetFiles(in("few")).size(), 3);
    EXPECT_THROW(Copy(in("nowhere"), in("a"), true), std::runtime_error);
    EXPECT_TRUE(DeleteIfExists(in("a")));
    EXPECT_FALSE(DeleteIfExists(in("a")));

    setDataFolder("", in("data"));
    EXPECT_EQ(PathHelper::Documents(), in("data/Documents/"));
    EXPECT_TRUE(fs::is_directory(in("data/Documents")));
}

}  // namespace Mirk
