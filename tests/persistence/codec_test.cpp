/*
 * Pins the stored form of records to exact bytes, then checks that reading restores them and
 * refuses damaged input. Most tests go through the helpers write and read, which call Codec
 * directly with a type's slot; the last one asks ByteSerializer, which admits fewer types. Sample
 * gathers the kinds of fields, and its bytes are given as hexadecimal text. Expected bytes stand
 * for players' existing data, so a change that alters them also changes what can be loaded.
 */
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "persistence/binary/byteserializer.h"
#include "persistence/binary/codec.h"
#include "persistence/records/animations.h"
#include "persistence/records/batching.h"
#include "persistence/records/device.h"
#include "persistence/records/editorfilereference.h"
#include "persistence/records/wexadata.h"
#include "persistence/stored.h"

namespace Mirk {
namespace {

std::string hex(const Bytes& bytes) {
    std::string text;
    for (uint8_t b : bytes) text += format(text.empty() ? "{0:X2}" : " {0:X2}", int(b));
    return text;
}
// Steps by three characters, two digits and one separator, so "08 0A" gives two bytes. A single
// digit left at the end is ignored, and an empty text gives no bytes.
Bytes bytes(std::string_view hexadecimal) {
    Bytes all;
    for (size_t i = 0; i + 1 < hexadecimal.size(); i += 3) all.push_back(uint8_t(std::stoi(std::string(hexadecimal.substr(i, 2)), nullptr, 16)));
    return all;
}
template <class T>
Bytes write(const T& record) {
    return Codec::Write(*typeSlot<T>, &record);
}
// Starts from a record as its constructor leaves it, so a field missing in the bytes shows its
// default.
template <class T>
T read(const Bytes& from) {
    T record;
    Codec::Read(*typeSlot<T>, &record, from);
    return record;
}
template <class T>
T read(std::string_view hexadecimal) { return read<T>(bytes(hexadecimal)); }

// Every kind of field that no stored record of this layer shows by itself.
struct Sample {
    // Not 0, so that a field that was never stored can be told from one that was read as 0.
    int32_t number = -1;
    MaybeText name;
    std::vector<MaybeText> names;
    std::vector<int32_t> numbers;
    std::vector<float> floats;
    Records<Sample> samples;
    std::shared_ptr<Item> item;
    std::vector<PurchaseItem> offers;
    std::optional<EditorFileReference> file;
    // A field's number goes into the bytes as number * 8 + kind, with kind 0 for whole numbers and
    // 2 for anything with a length: number is 08, name 12, names 1A, samples 3A, offers 4A, file
    // 52. Changing a number here breaks the texts below.
    static void describe(Types& types) {
        auto d = types.add<Sample>("Sample");
        STORED(d, 1, number); STORED(d, 2, name); STORED(d, 3, names); STORED(d, 5, numbers); STORED(d, 6, floats);
        STORED(d, 7, samples); STORED(d, 8, item); STORED(d, 9, offers); STORED(d, 10, file);
    }
};

class Codecs : public Stored {
protected:
    Codecs() { describe<Sample>(); }
};

TEST_F(Codecs, BytesOfKnownRecords) {
    DeviceData device;
    device.m_Language = 10;
    device.LastCheckedVersionNumber = "1.41";
    // 08 is field 1 with the value 10; 12 is field 2, followed by its length 4 and the letters of
    // "1.41".
    EXPECT_EQ(hex(write(device)), "08 0A 12 04 31 2E 34 31");

    auto play = std::make_shared<CompletedLevelHistory>();
    play->EnemiesKilled = 12, play->ArrowShot = 9, play->ArrowHit = 7, play->IsFirst = true, play->StarCount = 3;
    // Field numbers from 16 on need two bytes: 90 03 is 16 + 3 * 128 = 400, which is field 50 of
    // kind 0.
    std::string playBytes = "50 0C 90 03 09 E0 03 07 B0 04 01 D0 05 03";
    EXPECT_EQ(hex(write(*play)), playBytes);
    CompletedLevel level;  // its stars are those of the best play
    level.History = {play};
    level.MostRecentHistoryRecord = play;
    // The history takes 16 bytes (10): the count 1, the length 14 (0E) and the 14 bytes of the
    // play. The same play follows once more as field 40, since a shared record is written at each
    // place that holds it.
    EXPECT_EQ(hex(write(level)), "08 03 1A 10 01 0E " + playBytes + " C2 02 0E " + playBytes);
    EXPECT_EQ(read<CompletedLevel>(write(level)).m_StarCount, 3);

    auto profile = [](auto change) {
        WexaData data;
        change(data);
        return hex(write(data));
    };
    auto has = [&](const std::string& all, const char* part) { EXPECT_NE(all.find(part), all.npos) << all; };
    // 12 bytes (0C): the count 2, then -1 and 0. A negative number is widened to 64 bits and so
    // takes ten bytes.
    has(profile([](auto& d) { d.ArrowToSlotMap = {-1, 0}; }), "9A 7D 0C 02 FF FF FF FF FF FF FF FF FF 01 00");
    has(profile([](auto& d) { d.SurvivalEndTick = DateTime{2024, 1, 1}.ticks(); }), "C0 07 80 80 83 C8 C9 CB 82 EE 08");
    // 15 bytes (0F): the count 2, then key and value in turn, in the order of insertion; 300 is AC
    // 02.
    has(profile([](auto& d) { d.AchievementTypeCount = {{300, 1}, {2, -1}}; }), "CA 02 0F 02 AC 02 01 02 FF FF FF FF FF FF FF FF FF 01");

    EXPECT_EQ(hex(write(Bounds{})), "0A 00 12 00");  // plain values are written also when they are 0
    AnimationStateEntry entry;
    // Of the vector, only y is written: 15 is field 2 of the four-byte kind, and 00 00 80 3F is
    // 1.0 with its lowest byte first.
    entry.Position = {0, 1, 0};
    EXPECT_EQ(hex(write(entry)), "12 05 15 00 00 80 3F");
    // The zeros are left out, so the ones of the diagonal remain, as fields 1, 6, 11 and 16.
    EXPECT_EQ(hex(write(mat4(1))), "0D 00 00 80 3F 35 00 00 80 3F 5D 00 00 80 3F 85 01 00 00 80 3F");
    EXPECT_EQ(hex(write(RateHelper())), "");
}

TEST_F(Codecs, EveryKindOfFieldComesBack) {
    Sample s;
    s.number = INT32_MIN;
    s.name = "";
    // The middle one is a missing text, which isn't the same as an empty one: its length is
    // written as -1, that of an empty text as 0.
    s.names = {"a", {}, std::string("\xC3\xA9")};
    s.numbers = {1, 300};
    s.floats = {0.5f};
    s.samples = {nullptr, std::make_shared<Sample>()};
    // Empty lists are written with the count 0, while the missing item and file leave no trace. In
    // the samples, 00 is the length of the gap and 1A that of the default record, whose 26 bytes
    // begin with its number -1.
    EXPECT_EQ(hex(write(s)), "08 80 80 80 80 F8 FF FF FF FF 01 12 00 "
                             "1A 10 03 01 61 FF FF FF FF FF FF FF FF FF 01 02 C3 A9 2A 04 02 01 AC 02 32 05 01 00 00 00 3F "
                             "3A 1D 02 00 1A 08 FF FF FF FF FF FF FF FF FF 01 1A 01 00 2A 01 00 32 01 00 3A 01 00 4A 01 00 4A 01 00");
    Sample back = read<Sample>(write(s));
    EXPECT_EQ(back.number, INT32_MIN);
    EXPECT_EQ(back.name, "");
    EXPECT_EQ(back.names, s.names);
    EXPECT_EQ(back.numbers, s.numbers);
    EXPECT_EQ(back.floats, s.floats);
    ASSERT_TRUE(back.samples.size() == 2 && back.samples[0]);  // a gap becomes a new record
    EXPECT_EQ(back.samples[0]->number, -1);

    s.number = 0;  // isn't stored, so the record's own beginning counts
    EXPECT_EQ(read<Sample>(write(s)).number, -1);
    Sample kept;   // what the bytes don't name stays
    kept.number = 7, kept.numbers = {1, 2, 3};
    // Field 5 with two bytes, the count 1 and the value 5. The stored list replaces the one in the
    // record and isn't appended to it.
    Codec::Read(*typeSlot<Sample>, &kept, bytes("2A 02 01 05"));
    EXPECT_EQ(kept.number, 7);
    EXPECT_EQ(kept.numbers, std::vector{5});
    EXPECT_EQ(read<Sample>("12 03 61 FF 62").name, "a\uFFFD""b");
    Sample mixed = read<Sample>("32 05 01 00 00 00 3F 08 05 08 06");  // in any order; the last one counts
    EXPECT_EQ(mixed.number, 6);
    EXPECT_EQ(mixed.floats, s.floats);

    for (size_t length : {127, 128, 20000}) {  // where a length takes one more byte
        s.name = std::string(length, 'x');
        // The copy is finished before the assignment, so it holds the samples of the round before.
        // The nesting grows by one each time and no record contains itself.
        s.samples = {std::make_shared<Sample>(s)};
        EXPECT_EQ(read<Sample>(write(s)).samples[0]->name, s.name);
    }
}

TEST_F(Codecs, SubclassesTravelWithTheirRoot) {
    Sample s;
    auto offer = std::make_shared<PurchaseItem>();
    offer->ID = "x";
    offer->Price = 2;
    offer->Type = PurchaseCategoryType::None;
    // Copied while the offer's own bundle is still empty, so the bundle ends after one level.
    offer->BundleContentItems = {std::make_shared<PurchaseItem>(*offer)};
    s.item = offer;
    s.offers = {*offer};
    Bytes stored = write(s);
    Sample back = read<Sample>(stored);
    auto* item = dynamic_cast<PurchaseItem*>(back.item.get());
    ASSERT_TRUE(item);
    EXPECT_EQ(item->Type, PurchaseCategoryType::None);
    EXPECT_EQ(item->Price, 2);
    EXPECT_EQ(item->BundleContentItems.at(0)->ID, "x");
    EXPECT_EQ(back.offers.at(0).Type, PurchaseCategoryType::None);
    EXPECT_EQ(write(back), stored);

    s.item = std::make_shared<Item>();
    EXPECT_EQ(typeid(*read<Sample>(write(s)).item), typeid(Item));

    // Described as a child of Item, but not among the children that Item's stored form knows.
    // Writing must fail rather than store it as a plain Item and lose what it was.
    struct Bow : Item {
        static void describe(Types& types) { types.add<Bow, Item>("Bow"); }
    };
    describe<Bow>();
    s.item = std::make_shared<Bow>();
    try {
        write(s);
        FAIL();
    } catch (const std::exception& e) {
        EXPECT_STREQ(e.what(), "Unexpected Type: Parent: Item, Child: Bow");
    }
    // A chest reward where only a shop item can stand.
    EXPECT_THROW(read<Sample>("4A 04 01 02 52 00"), std::runtime_error);
    EXPECT_THROW(read<WexaData>("A2 08 02 52 00"), std::runtime_error);
    // A reference of a derived class becomes a plain one, in place of what was read before.
    EXPECT_EQ(read<Sample>("52 08 0A 01 61 52 03 0A 01 62").file->Name, "b");
}

TEST_F(Codecs, UnknownFieldsArePassedOver) {
    // 99 as a number of 64 bits, as 8 bytes, as text, as 4 bytes; then the known one.
    EXPECT_EQ(read<Sample>("98 06 80 80 83 C8 C9 CB 82 EE 08 99 06 01 02 03 04 05 06 07 08 9A 06 02 61 62 9D 06 01 02 03 04 08 05").number, 5);
}

TEST_F(Codecs, DamagedBytesAreRefused) {
    // The first row holds a field without value, a number without end, a text and an unknown field
    // that are cut short, 2^32 for a field of 32 bits (10 shifted by 28) and a number of eleven
    // bytes, where ten are the most. The lengths further down are far larger than the bytes that
    // follow.
    for (auto* damaged : {
             "08", "08 FF", "12 05 61", "9D 06 01 02", "08 80 80 80 80 10", "08 FF FF FF FF FF FF FF FF FF FF 01",
             "00 00", "08 05 00", "0B 05", "0D 05 00 00 00",  // no field, or one of another kind
             "2A 02 05 01", "32 03 01 00 00", "2A 03 01 05 05",  // lists shorter or longer than they say
             "12 FF FF FF FF FF FF FF FF FF 7F 61", "2A 06 FF FF FF FF 0F 01",
             "3A 03 01 05 08"})  // an inner record that goes on behind its list
        EXPECT_THROW(read<Sample>(damaged), std::runtime_error) << damaged;
    EXPECT_THROW(read<WexaData>("CA 02 05 02 01 01 01 01"), std::runtime_error);  // a key twice

    auto nested = std::make_shared<Sample>();
    for (int i = 0; i < 100; ++i) {
        auto outer = std::make_shared<Sample>();
        // The chain so far moves into outer, and outer becomes its new head, until 101 records lie
        // inside one another. Such depth must end in an exception and not in an exhausted stack.
        outer->samples = {std::exchange(nested, outer)};
    }
    EXPECT_THROW(read<Sample>(write(*nested)), std::runtime_error);
}

TEST_F(Codecs, OnlyListedTypesStandAlone) {
    auto& serializer = ByteSerializer::Instance();
    EXPECT_EQ(ByteSerializer::GetKey(*typeSlot<WexaData>), 99);
    EXPECT_FALSE(serializer.IsSerializable(*typeSlot<Sample>));
    // Sample can be written as part of the tests above, yet not by itself. The null shows that the
    // type is refused before the record is looked at.
    EXPECT_THROW(serializer.SerializeObject(*typeSlot<Sample>, nullptr), std::logic_error);
}

}  // namespace
}  // namespace Mirk
