/*
 * Checks how a version text becomes one comparable number, and how the remote settings turn that
 * number into a verdict. Each case is first read into the shared settings, and the checker then
 * judges from there.
 */
#include <gtest/gtest.h>
#include "economy/services/versionnumberprovider.h"
#include "economy/services/wexaversionchecker.h"
#include "persistence/cloud/wexaremotesettings.h"

namespace Mirk {
namespace {

TEST(VersionGate, IsShutOnlyForOlderGames) {
    using Provider = VersionNumberProvider;
    EXPECT_EQ(Provider::VersionNumberFromString("1.41"), 10041);
    // The part before the dot counts ten thousandfold: 999999999 * 10000 + 5. That is past 32
    // bits, so the number has to be wider.
    EXPECT_EQ(Provider::VersionNumberFromString("999999999.5"), 9999999990005);
    for (const char* wrong : {"", "1", "1.2.3", "1.x", "-1.2", "1.", "1.99999999999999999999"}) EXPECT_EQ(Provider::VersionNumberFromString(wrong), 0) << wrong;

    struct Case {
        const char* settings;
        bool shut;
    };
    // The version filter shuts only when it is enabled and names a later version.
    for (auto& c : {Case{R"({"AppFilteringEnabled": true, "AppVersion": "1.41"})", false}, Case{R"({"AppFilteringEnabled": true, "AppVersion": "1.42"})", true},
                    Case{R"({"AppFilteringEnabled": false, "AppVersion": "9.0"})", false}, Case{R"({"AppFilteringEnabled": true})", false},
                    Case{R"({"AppFilteringEnabled": true, "AppVersion": "2147483647"})", false}, Case{"{}", false}}) {
        EXPECT_TRUE(WexaRemoteSettings::Read(c.settings));
        EXPECT_EQ(WexaVersionChecker::IsTooOld(), c.shut) << c.settings;
    }
}

}  // namespace
}  // namespace Mirk
