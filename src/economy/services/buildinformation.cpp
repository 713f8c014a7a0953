/*
 * Reads the build's JSON file from the streaming folder, logs its text and keeps the parsed result
 * in Data.
 */
#include "economy/services/buildinformation.h"
#include "engine/core/log.h"
#include "engine/device/folders.h"
#include "foundation/files/filehelper.h"
#include "persistence/json/jsonmapper.h"

namespace Mirk {

void AndroiBuildInformationData::describe(Types& types) {
    auto d = types.add<AndroiBuildInformationData>("AndroiBuildInformationData");
    FIELD(d, OSVersion);
    FIELD(d, MachineName);
    FIELD(d, Tick);
    FIELD(d, Time);
    FIELD(d, VersionNumber);
    FIELD(d, PipelineNumber);
}

void AndroiBuildInformationDataLogger::Start() {
    const std::string file = engine::streamingFolder() + "/" + FILE_NAME;
    // The text is logged before it is parsed, so it shows even when parsing fails. Data is set
    // last: after an exception it keeps what it had, null on the first start.
    try {
        const std::string text = FileHelper::ReadAllText(file);
        engine::log::message("[AndroiBuildInformationData] Build data: " + text);
        Data = JSONExtension::FromJsonString<AndroiBuildInformationData>(text);
    } catch (const std::exception&) {
        engine::log::error("[AndroiBuildInformationData] Error while reading file at: " + file);
    }
}

}  // namespace Mirk
