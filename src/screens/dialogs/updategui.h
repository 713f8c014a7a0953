// UpdateGUI: tells once of each newer version of the game that the cloud server knows of, and leads to the store, where the game has a page.
#pragma once
#include <string>

namespace Mirk {

class UpdateGUI {
public:
    static void Ask();             // the server, if there is one; what it answers waits
    static bool TryShow();         // whether there is something to tell
    static void VersionCheckCallback(const std::string& online);

private:
    static inline std::string newer_;  // that hasn't been told of: digits and one point
};

}  // namespace Mirk
