// All types that can stand alone in the tagged binary format, in the order in which they are counted. Their fields and
// numbers: persistence/records/types.cpp, and for the data tables and texts the descriptions of the content layer.
#pragma once
#include <array>
#include <string_view>

namespace Mirk {

inline constexpr auto storedTypes = std::to_array<std::string_view>({
    // 0: the asset bundle
    "MirkBundleManifest", "MirkBundleManifestEntry", "MirkBundleManifestSpriteEntry", "MirkBundleObject",
    // 4: values
    "Bounds", "Color", "Matrix4x4", "Quaternion", "Rect", "Vector2", "Vector3", "Vector4",
    // 12: texts
    "AfrikaansLanguage", "ArabicLanguage", "BasqueLanguage", "BelarusianLanguage", "BulgarianLanguage", "CatalanLanguage",
    "ChineseLanguage", "ChineseSimplifiedLanguage", "ChineseTraditionalLanguage", "CzechLanguage", "DanishLanguage",
    "DutchLanguage", "EnglishLanguage", "EstonianLanguage", "FaroeseLanguage", "FinnishLanguage", "FrenchLanguage",
    "GermanLanguage", "GreekLanguage", "HebrewLanguage", "HungarianLanguage", "IcelandicLanguage", "IndonesianLanguage",
    "ItalianLanguage", "JapaneseLanguage", "KoreanLanguage", "LanguageEntry", "LanguageEntryGroup", "LanguageKey",
    "LanguageManager", "LanguangeEntryText", "LatvianLanguage", "LithuanianLanguage", "NorwegianLanguage", "PolishLanguage",
    "PortugueseLanguage", "RomanianLanguage", "RussianLanguage", "SerboCroatianLanguage", "SlovakLanguage", "SlovenianLanguage",
    "SpanishLanguage", "SwedishLanguage", "ThaiLanguage", "TurkishLanguage", "UkrainianLanguage", "VietnameseLanguage",
    // 59: the cloud server
    "WebSocketEntry",
    // 60: sprites in the world
    "RuntimeSprite", "StaticRuntimeBatchingItem",
    // 62: profile, shop, smith and data tables
    "AnimationStateEntry", "AnimationStateInfo", "ArrowData", "ArrowDatabase", "ArrowGroup", "ArrowStat", "BaseStat",
    "CompletedLevel", "CompletedLevelHistory", "DailyMission", "DeviceData", "EnemyData", "EnemyDatabase", "EquipmentState",
    "Item", "ItemDependency", "Level", "LevelDependency", "LevelGeneratorPattern", "LevelPathways", "LevelReward", "LevelStat",
    "MapSetting", "Mission", "PathDatabase", "PurchaseCategory", "PurchaseItem", "PurchaseItemDatabase", "PurchaseItemStart",
    "RateHelper", "RewardItem", "SmithArrowJobs", "SmithJob", "SmithTrapJobs", "SpecialArrow", "SurvivalData", "SurvivalDatabase",
    "WexaData", "WexaLevelSettings", "WexaSettings", "TrapData", "TrapDatabase", "TrapJob", "TrapUpgradeData",
});
static_assert(storedTypes.size() == 106 && storedTypes[99] == "WexaData");

}  // namespace Mirk
