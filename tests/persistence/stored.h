// The fixture for tests on stored things: the records are known, and files lie in a folder of the test's own.
#pragma once
#include <unistd.h>
#include <filesystem>
#include "app/appworld.h"
#include "engine/device/folders.h"
#include "persistence/records/types.h"

class Stored : public AppWorld {
protected:
    Stored() {
        if (!engine::findType("WexaData")) Mirk::describeRecords(types);
        // In memory where there is such a place: every save waits for its disk.
        std::filesystem::path disk = access("/dev/shm", W_OK) ? std::filesystem::temp_directory_path() : "/dev/shm";
        std::string place = (disk / "wexholt-test-XXXXXX").string();
        folder_ = mkdtemp(place.data());
        engine::setDataFolder("", folder_);
    }
    ~Stored() override { std::filesystem::remove_all(folder_); }
    std::string file(const std::string& name) const { return folder_ + "/Documents/" + name; }

private:
    std::string folder_;
};
