// Which build this is, as the file beside its assets says: the first line of each log.
#pragma once

namespace Mirk {

class AndroiBuildInformationDataLogger {
public:
    static constexpr const char* FILE_NAME = "buildinfo.txt";
    static void Start();
};

}  // namespace Mirk
