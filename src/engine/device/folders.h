// Where things lie on this machine.
#pragma once
#include <string>

namespace engine {

// What lasts: the player's progress and settings. The folder exists.
const std::string& dataFolder();
// At the start: the player's own folder of that name, or, where one is given, exactly that folder. Throws when it can't be made.
void setDataFolder(const std::string& name, const std::string& instead = "");
// Until the program ends, however it ends. False: another program has it, and each would write over what the other saves.
bool claimDataFolder();

std::string programFolder();
std::string assetsFolder();     // beside the program
std::string streamingFolder();  // assets that are read piece by piece

}  // namespace engine
