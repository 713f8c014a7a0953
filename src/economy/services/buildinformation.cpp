#include "economy/services/buildinformation.h"
#include "engine/core/log.h"
#include "engine/device/folders.h"
#include "foundation/files/filehelper.h"

namespace Mirk {

void AndroiBuildInformationDataLogger::Start() {
    const std::string file = engine::streamingFolder() + "/" + FILE_NAME;
    try {
        engine::log::message("[AndroiBuildInformationData] Build data: " + FileHelper::ReadAllText(file));
    } catch (const std::exception&) {
        engine::log::error("[AndroiBuildInformationData] Error while reading file at: " + file);
    }
}

}  // namespace Mirk
