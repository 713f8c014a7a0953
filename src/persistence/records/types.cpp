// Every record of this layer with the number under which each field is stored. Players' files depend on these numbers:
// a number never changes and is never used again. FIELD names members that aren't stored but copied and written as JSON.
#include "persistence/records/types.h"
#include "persistence/cloud/urlnamespace.h"
#include "persistence/cloud/websocketproxysettings.h"
#include "persistence/records/achievementcategories.h"
#include "persistence/records/animations.h"
#include "persistence/records/batching.h"
#include "persistence/records/device.h"
#include "persistence/records/editorfilereference.h"
#include "persistence/records/wexadata.h"

namespace Mirk {

// Declared without a definition, since describeItems only needs their names, to give them their
// numbers among the classes derived from Item. Their own fields aren't described here.
class ArrowData;  // rows of the data tables, above this layer
class TrapData;

namespace {

// Each record is described in braces of its own, so that the name d is free again for the next
// one. A member added to a class needs its STORED or FIELD here as well, for nothing is gathered
// from the class by itself.
void describeBundle(Types& types) {
    {
        auto d = types.add<MirkBundleObject>("MirkBundleObject");
        STORED(d, 10, GUID); STORED(d, 15, FileID); STORED(d, 20, BundleID);
    }
    {
        auto d = types.add<MirkBundleManifestSpriteEntry>("MirkBundleManifestSpriteEntry");
        STORED(d, 10, rect); STORED(d, 15, textureRect); STORED(d, 20, pivot); STORED(d, 30, pixelsPerUnit);
        STORED(d, 40, extrude); STORED(d, 50, meshType); STORED(d, 60, border); STORED(d, 70, vertices); STORED(d, 80, triangles);
    }
    {
        auto d = types.add<MirkBundleManifestEntry>("MirkBundleManifestEntry");
        STORED(d, 3, TimeCreated); STORED(d, 5, GUID); STORED(d, 6, FileID); STORED(d, 8, ObjectType); STORED(d, 10, LoadType);
        STORED(d, 20, TextureLoadType); STORED(d, 30, Path); STORED(d, 40, Sprite); STORED(d, 50, Labels);
    }
    { auto d = types.add<MirkBundleManifest>("MirkBundleManifest"); STORED(d, 10, Entries); }
    {
        auto d = types.add<EditorFileReference>("EditorFileReference");
        d.subclass<EditorFileReference>(10);  // one of a derived class, of which this much is kept
        STORED(d, 1, Name); STORED(d, 2, Path); STORED(d, 3, GUID); STORED(d, 4, LocalIdentifier);
    }
    {
        auto d = types.add<StaticRuntimeBatchingItem>("StaticRuntimeBatchingItem");
        // The derived class has a number among the fields of its base, so no field of
        // StaticRuntimeBatchingItem may take 1500.
        d.subclass<RuntimeSprite>(1500);
        STORED(d, 20, sortingOrder); STORED(d, 30, bounds); STORED(d, 40, m_TextureObj); STORED(d, 50, isStaticMesh);
    }
    {
        // The second type names the base, whose fields aren't repeated here. Numbers count for
        // each class apart: 20 is localToWorldMatrix here and sortingOrder in the base.
        auto d = types.add<RuntimeSprite, StaticRuntimeBatchingItem>("RuntimeSprite");
        STORED(d, 10, drawingDimensions); STORED(d, 20, localToWorldMatrix);
    }
}

void describeItems(Types& types) {
    // The names are written out by hand, so a value added to CurrencyType needs its pair here too.
    // Add it at the end of the enum: one put in before Gem would move Gem from 2 to 3 and shift
    // all that follow, and numbers already written would then mean something else.
    types.enumeration<CurrencyType>("CurrencyType", {
        {"RealMoney", CurrencyType::RealMoney}, {"Gold", CurrencyType::Gold}, {"Gem", CurrencyType::Gem}, {"Advert", CurrencyType::Advert},
        {"Quantity", CurrencyType::Quantity}, {"Refill", CurrencyType::Refill}, {"Unlock", CurrencyType::Unlock}, {"XP", CurrencyType::XP},
        {"SpeedUp", CurrencyType::SpeedUp}, {"Storage", CurrencyType::Storage}, {"RandomArrow", CurrencyType::RandomArrow},
        {"HPRefill", CurrencyType::HPRefill}, {"TowerCDRefill", CurrencyType::TowerCDRefill},
        {"NonTowerCDRefill", CurrencyType::NonTowerCDRefill}, {"IngameArrowRefill", CurrencyType::IngameArrowRefill},
        {"TrapRefill", CurrencyType::TrapRefill}, {"BundleAdam", CurrencyType::BundleAdam}, {"BundleNarin", CurrencyType::BundleNarin},
        {"BundleLilly", CurrencyType::BundleLilly}, {"BundleBen", CurrencyType::BundleBen}, {"HPRegen", CurrencyType::HPRegen},
        {"SpecialOffer", CurrencyType::SpecialOffer}, {"Arrow", CurrencyType::Arrow}, {"Trap", CurrencyType::Trap},
        {"SpecialAbility", CurrencyType::SpecialAbility}, {"Deferred", CurrencyType::Deferred},
        {"GlobalCDReduction", CurrencyType::GlobalCDReduction}});
    // None is -1, so a PurchaseItem whose Type was never set counts as Gold, which is 0. It
    // matters in OnPurchaseSuccess, which gives out the reward itself only where Type is None.
    types.enumeration<PurchaseCategoryType>("PurchaseCategoryType", {
        {"None", PurchaseCategoryType::None}, {"Gold", PurchaseCategoryType::Gold}, {"Gem", PurchaseCategoryType::Gem},
        {"PowerUps", PurchaseCategoryType::PowerUps}});

    { auto d = types.add<LanguageKey>("LanguageKey"); STORED(d, 1, pattern); STORED(d, 2, key); }
    {
        auto d = types.add<Item>("Item");
        // The four derived classes hold 10 to 13, right after Item's own fields 1 to 9. A new
        // field of Item must therefore go above 13, and so must a further derived class.
        d.subclass<RewardItem>(10).subclass<ArrowData>(11).subclass<TrapData>(12).subclass<PurchaseItem>(13);
        STORED(d, 1, ID); STORED(d, 2, Name); STORED(d, 3, Description); STORED(d, 4, Image); STORED(d, 5, PriceType);
        STORED(d, 6, Price); STORED(d, 7, RewardType); STORED(d, 8, Reward); FIELD(d, DefaultRewardSprite); STORED(d, 9, AdvertText);
    }
    {
        // Begins at 1 again although Item has a 1 too, as a derived class numbers its fields apart
        // from its base.
        auto d = types.add<RewardItem, Item>("RewardItem");
        STORED(d, 1, TopText); STORED(d, 2, MiddleText); STORED(d, 3, BottomText); STORED(d, 4, RewardBasedOnLevel);
        STORED(d, 5, BaseAmount); STORED(d, 6, AmountPerLevel); FIELD(d, AdditionalField);
    }
    { auto d = types.add<ItemDependency>("ItemDependency"); STORED(d, 1, ItemID); }
    { auto d = types.add<LevelDependency>("LevelDependency"); STORED(d, 1, Setting); STORED(d, 2, Level); }
    {
        auto d = types.add<PurchaseItem, Item>("PurchaseItem");
        STORED(d, 1, Type); STORED(d, 2, BackgroundImage); STORED(d, 3, Duration); STORED(d, 4, LevelDependency);
        // usual(1) repeats the value that ImageScale starts with in the class, where the other
        // numbers start at 0. The two have to be changed together.
        STORED(d, 5, ItemDependency); STORED(d, 6, BundleContent); STORED(d, 7, OrderInShop); STORED(d, 8, ImageScale).usual(1);
        STORED(d, 9, AdditionalBonusFlag); STORED(d, 10, Value); STORED(d, 11, DynamicContent); STORED(d, 12, OneTimeOnly);
        // The items of a bundle are PurchaseItems themselves, so the type refers to itself. They
        // are stored under 20 beside their ids in BundleContent under 6.
        STORED(d, 13, CustomFlagText); STORED(d, 20, BundleContentItems);
    }
    { auto d = types.add<PurchaseCategory>("PurchaseCategory"); STORED(d, 1, Type); STORED(d, 2, Color); STORED(d, 3, FlagText); }
    { auto d = types.add<PurchaseItemStart>("PurchaseItemStart"); STORED(d, 1, ItemID); STORED(d, 2, StartDate); STORED(d, 3, EndDate); }
    { auto d = types.add<Receipt>("Receipt"); STORED(d, 1, ID); STORED(d, 2, ProductID); STORED(d, 3, Payload); }
    { auto d = types.add<DynamicIAPPresentedItem>("DynamicIAPPresentedItem"); FIELD(d, Id); FIELD(d, Timestamp); FIELD(d, Purchased); }
    { auto d = types.add<DynamicIAPUserData, void, IEngineJsonSerializable>("DynamicIAPUserData"); FIELD(d, PresentedIapItems); FIELD(d, CurrentItem); }
}

void describeSmith(Types& types) {
    {
        auto d = types.add<SpecialArrow>("SpecialArrow");
        // The stored member is m_Quantity and not the pair Quantity() and SetQuantity(), whose
        // setter would send a notification. EndTick and Duration mean something only for an arrow
        // in the making, and have the same numbers, 1001 and 1002, as in TrapJob.
        STORED(d, 1, InternalType); STORED(d, 2, m_Quantity); STORED(d, 3, Seen); STORED(d, 1001, EndTick); STORED(d, 1002, Duration);
    }
    {
        auto d = types.add<TrapJob>("TrapJob");
        STORED(d, 1, InternalType); STORED(d, 2, Quantity); STORED(d, 3, Seen); STORED(d, 1001, EndTick); STORED(d, 1002, Duration);
    }
    { auto d = types.add<SmithJob>("SmithJob"); STORED(d, 1, InternalType); STORED(d, 2, StartDate); STORED(d, 3, Quantity); }
    // These two add no fields and only name SmithJob as their base, for its three. Unlike Item,
    // SmithJob gives its derived classes no numbers, so neither may be looked for behind a plain
    // SmithJob.
    types.add<SmithArrowJobs, SmithJob>("SmithArrowJobs");
    types.add<SmithTrapJobs, SmithJob>("SmithTrapJobs");
    { auto d = types.add<EquipmentState>("EquipmentState"); STORED(d, 1, Equipped); STORED(d, 2, Bought); STORED(d, 3, Seen); }
    {
        auto d = types.add<TrapUpgradeData>("TrapUpgradeData");
        // Quality has no number, so after loading it is 0 again until the trap is placed.
        STORED(d, 1, PropertyLevel1); STORED(d, 2, PropertyLevel2); STORED(d, 3, Quantity); FIELD(d, Quality);
    }
}

void describeProgress(Types& types) {
    // Man is 0 and None is -1, so a LevelDependency that was never filled in points at the first
    // level of Man, not at no map.
    types.enumeration<LevelSettingTypeEnum>("LevelSettingTypeEnum", {
        {"None", LevelSettingTypeEnum::None}, {"Man", LevelSettingTypeEnum::Man}, {"Dwarf", LevelSettingTypeEnum::Dwarf},
        {"Elf", LevelSettingTypeEnum::Elf}, {"Graveyard", LevelSettingTypeEnum::Graveyard}});
    types.enumeration<LevelDifficulty>("LevelDifficulty", {{"Normal", LevelDifficulty::Normal}, {"Hard", LevelDifficulty::Hard}});
    {
        auto d = types.add<LevelReward>("LevelReward");
        STORED(d, 1, Gold); STORED(d, 2, Premium); STORED(d, 3, XP); STORED(d, 4, RewardTypeInternal); STORED(d, 5, RewardSourceTypeInternal);
    }
    {
        auto d = types.add<CompletedLevelHistory>("CompletedLevelHistory");
        // These have no number, so a play read from a file has 0 in LevelID, SettingID and
        // Difficulty. Which level it belongs to shows only from its place: the CompletedLevel that
        // holds it, and that one's index in the list of its map.
        FIELD(d, LevelID); FIELD(d, SettingID); FIELD(d, Difficulty); FIELD(d, StartTime);
        STORED(d, 10, EnemiesKilled); STORED(d, 20, GoldCollected); STORED(d, 30, GemCollected); STORED(d, 40, XPCollected);
        STORED(d, 50, ArrowShot); STORED(d, 60, ArrowHit); STORED(d, 70, IsFirst); STORED(d, 80, UnclaimRewards);
        STORED(d, 90, StarCount); STORED(d, 100, Duration); STORED(d, 110, MaxWaveCount);
        FIELD(d, Current); FIELD(d, OldBest); FIELD(d, KillerName); FIELD(d, IsEndlessMode);
    }
    {
        auto d = types.add<CompletedLevel>("CompletedLevel");
        // What is written under 1 comes from StarCount() and not from the bare member: with
        // m_StarCount 1 and plays of 2 and 3 stars the file gets 3. So the best result is kept in
        // the file even apart from the history. MostRecentHistoryRecord has a number of its own,
        // though in memory StartLevel puts the same play into History as well.
        STORED(d, 1, m_StarCount).computed<&CompletedLevel::StarCount>(); STORED(d, 3, History); STORED(d, 40, MostRecentHistoryRecord);
    }
    { auto d = types.add<MapSetting>("MapSetting"); STORED(d, 1, Normal); STORED(d, 2, Hard); STORED(d, 3, Equipments); }
    // The base has no fields; its 1 stands for LevelStat. LevelStat can still use 1 for
    // EnemiesKilled, as its numbers are counted apart.
    types.add<BaseStat>("BaseStat").subclass<LevelStat>(1);
    { auto d = types.add<ArrowStat>("ArrowStat"); STORED(d, 1, ArrowType); STORED(d, 2, DidHit); STORED(d, 3, HitTypeInternal); }
    {
        auto d = types.add<LevelStat, BaseStat>("LevelStat");
        STORED(d, 1, EnemiesKilled); STORED(d, 2, ArrowsStats); STORED(d, 3, LevelEndTypeInternal); STORED(d, 4, RewardStats);
    }
    {
        auto d = types.add<Mission>("Mission");
        // Claimed is stored with the progress, so a mission that was paid out can't be claimed
        // again after a restart.
        STORED(d, 1, Type); STORED(d, 2, CompletitionValue); STORED(d, 3, CurrentValue); STORED(d, 4, Claimed); STORED(d, 5, Reward);
    }
    { auto d = types.add<DailyMission>("DailyMission"); STORED(d, 1, Day); STORED(d, 2, Missions); }
}

// The whole profile is one flat list in the order of its numbers. A number missing from it, such
// as 8, 14 or 17, isn't thereby free: a file written earlier may hold something under it, which a
// new field would then read as its own.
void describeProfile(Types& types) {
    auto d = types.add<WexaData>("WexaData");
    STORED(d, 1, TimeStamp);
    STORED(d, 2, Version);
    STORED(d, 3, Music);
    STORED(d, 4, Sound);
    STORED(d, 5, OldCompletedLevels);
    STORED(d, 6, CurrentGameVersion);
    STORED(d, 7, SelectedSetting);
    STORED(d, 9, SelectedLevel);
    STORED(d, 10, TutorialSeen);
    STORED(d, 11, Gold);
    STORED(d, 12, Premium);
    STORED(d, 13, XP);
    STORED(d, 15, BloodMode);
    STORED(d, 16, Parallax);
    STORED(d, 18, TargetFocus);
    STORED(d, 19, Sensitivity);
    STORED(d, 20, Curve);
    STORED(d, 30, DailyMission);
    STORED(d, 40, CompletedAchievements);
    STORED(d, 41, AchievementTypeCount);
    STORED(d, 42, UserID);
    STORED(d, 43, AdDisabled);
    STORED(d, 44, AdCounter);
    STORED(d, 50, LevelOrderNumber);
    STORED(d, 61, GCAutoSignIn);
    STORED(d, 62, InvertControl);
    STORED(d, 63, TrapUpgrades);
    STORED(d, 64, TrapJobs);
    STORED(d, 65, InvertCamera);
    STORED(d, 70, PurchaseID);
    STORED(d, 80, EnemiesKilledCount);
    STORED(d, 81, ArrowsShot);
    STORED(d, 82, ArrowsHit);
    STORED(d, 106, BalanceModifier);
    STORED(d, 107, ChestPriorty);
    STORED(d, 108, OriginalVersion);
    STORED(d, 109, CompensationsCollected);
    STORED(d, 110, TutorialsSeen);
    STORED(d, 111, SelectedDifficulty);
    STORED(d, 112, MapSettings);
    STORED(d, 120, SurvivalEndTick);
    STORED(d, 121, SurvivalMode);
    STORED(d, 122, SurvivalLeagueScores);
    // PurchaseItem::IsAvailable turns down an item whose ID is among the bought ones, so without
    // this field it would be offered again after a restart.
    STORED(d, 130, PurchasedItems);
    STORED(d, 131, PurchasedItemCooldowns);
    STORED(d, 132, SpecialOffer);
    STORED(d, 133, Receipts);
    STORED(d, 134, PlayedTick);
    STORED(d, 135, CommonTick);
    STORED(d, 136, IsSelectedLevelWon);
    STORED(d, 137, IsLeagueSelected);
    STORED(d, 1000, SmithLevel);
    // 1001 is also EndTick in SpecialArrow and TrapJob, which doesn't clash, since a number has to
    // be unique only within its own type.
    STORED(d, 1001, SmithJobs);
    STORED(d, 2000, Arrows);
    STORED(d, 2002, BowList);
    STORED(d, 2003, ArrowToSlotMap);
    // 2004 is the seal of the saved file (see storage/seal.h)
}

void describeDevice(Types& types) {
    { auto d = types.add<DeviceData>("DeviceData"); STORED(d, 1, m_Language); STORED(d, 2, LastCheckedVersionNumber); STORED(d, 3, CloudKey); STORED(d, 4, WantsReminders); }
    { auto d = types.add<RateHelper>("RateHelper"); STORED(d, 1, RatedVersion); STORED(d, 2, CurrentEventCount); }
    { auto d = types.add<WebSocketEntry>("WebSocketEntry"); STORED(d, 1, URL); STORED(d, 2, Port); }
    {
        auto d = types.add<MirkBundleData>("MirkBundleData");
        // No field has a number, so these versions can be copied and written as JSON but have no
        // place in the numbered form.
        FIELD(d, OfflineBundleVersion); FIELD(d, CurrentGameVersion); FIELD(d, CurrentBundleVersion);
    }
    { auto d = types.add<AnimationStateEntry>("AnimationStateEntry"); STORED(d, 1, Time); STORED(d, 2, Position); }
    {
        auto d = types.add<AnimationStateInfo>("AnimationStateInfo");
        STORED(d, 1, Name); STORED(d, 2, Delay);
        // Each part of the body has two numbers in a row, first its position at 0 and then its
        // entries: 3 and 4 for the head, 5 and 6 for the chest, 7 and 8 for the left leg, 9 and 10
        // for the right.
        STORED(d, 3, HeadPositionAt0); STORED(d, 4, HeadEntries); STORED(d, 5, ChestPositionAt0); STORED(d, 6, ChestEntries);
        STORED(d, 7, LegLeftPositionAt0); STORED(d, 8, LegLeftEntries); STORED(d, 9, LegRightPositionAt0); STORED(d, 10, LegRightEntries);
    }
}

}  // namespace

// The one way in from outside, as the functions above are local to this source. A new record must
// be added in one of them, or by a describe of its own that is called here.
void describeRecords(Types& types) {
    // Stands before describeItems, where DynamicIAPUserData names this interface as its third
    // type, after void for having no base.
    types.interface<IEngineJsonSerializable>("IEngineJsonSerializable");
    AchievementCategoryType::describe(types);
    describeBundle(types);
    // LevelSettingTypeEnum is described here before describeItems uses it in LevelDependency. The
    // order doesn't follow use throughout, though: MapSetting's Equipments holds EquipmentState,
    // which comes only with describeSmith.
    describeProgress(types);
    describeItems(types);
    describeSmith(types);
    describeProfile(types);
    describeDevice(types);
    // The last two describe themselves in their own classes, as AchievementCategoryType does, so
    // their numbers are to be looked up there.
    WebSocketProxySettings::describe(types);
    URLNamespace::describe(types);
}

}  // namespace Mirk
