// Notices: short texts that the desktop shows beside its other windows, each at its time. They are for a player who does something
// else: while the game waits in the background it has no frames, and the engine's own loop asks what is due. When the game is closed,
// nobody is there to tell him.
//
//   notices().plan("The fire goes down", "The smith is done with your arrows.", utcNow() + 60 * ticksPerSecond);
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Notices {
public:
    Notices();
    ~Notices();  // what the desktop still shows goes, too
    void toDesktop(std::string game, std::string icon);  // from now on; before, and in driven runs, the log alone hears them
    void plan(std::string title, std::string text, int64_t utc);
    void showDue();
    void clear();  // what is planned, and what the desktop still shows

private:
    struct Notice {
        std::string title, text;
        int64_t utc;
    };
    class Desktop;
    std::unique_ptr<Desktop> desktop_;  // from the first one on
    std::string game_, icon_;
    std::vector<Notice> planned_;
};
Notices& notices();

}  // namespace engine
