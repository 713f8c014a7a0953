// Settings of services that a build for phones could take in, a record for each. None is built in here, so the game acts on none of these
// values. Their keys stay empty: they belong into a setting of who builds such a version, never into the source.
#pragma once
#include <span>
#include <string_view>

namespace Mirk {

struct PluginSettings {
    static constexpr bool Enabled = false, AllowedInEditor = false;
};
struct AndroidProxySettings : PluginSettings {
    static constexpr bool Enabled = true, IsDevelopmentBuild = false;
    static constexpr std::string_view BuildTime = "2021-07-08 11:11:04";
};
struct AdAggregatorProxySettings : PluginSettings {
    static constexpr std::string_view AndroidAppId = "", iOSAppId = "";
};
struct BackendProxySettings : PluginSettings {
    static constexpr std::string_view ApplicationID = "", DotNetKey = "";
};
struct CrashReportProxySettings : PluginSettings {};
struct GiftAdProxySettings : PluginSettings {
    static constexpr std::string_view ApiKey = "";
};
struct AdNetworkProxySettings : PluginSettings {
    static constexpr bool AllowedInEditor = true, InitInterstitial = true, InitOfferwall = false, InitRewardedVideo = true;
    static constexpr bool AutoPrefetchInterstitial = true;
    static constexpr std::string_view AndroidApplicationKey = "", iOSApplicationKey = "";
};
struct PlacementAdData {
    std::string_view PlacementName, PLC;
};
struct PlacementAdProxySettings : PluginSettings {
    static constexpr std::span<const PlacementAdData> Entries{};
};

}  // namespace Mirk
