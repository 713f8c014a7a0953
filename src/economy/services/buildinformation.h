// Which build this is, as the file beside its assets says: the first line of each log.
#pragma once
#include <memory>
#include <string>
#include "engine/core/type.h"
#include "foundation/mirk.h"

namespace Mirk {

struct AndroiBuildInformationData {  // a player's build says only its version
    std::string OSVersion, MachineName;
    int64_t Tick = 0;
    std::string Time, VersionNumber, PipelineNumber;
    static void describe(Types&);
};

class AndroiBuildInformationDataLogger {
public:
    static constexpr const char* FILE_NAME = "buildinfo.txt";
    static inline std::shared_ptr<AndroiBuildInformationData> Data;  // null: there is no such file
    static void Start();
};

}  // namespace Mirk
