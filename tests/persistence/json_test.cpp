/*
 * Covers JSON from single tokens up to whole records. JsonReader and JsonWriter are tested alone
 * first, then JsonData, which holds values of any kind, and last JSONExtension, which maps
 * described types to text and back. Two themes return throughout: what is malformed throws a
 * JsonException with a fixed message, and what is merely unusual, such as numbers given as text or
 * unknown members, is accepted. Importers registered with JsonMapper outlast a single reading and
 * have to be removed again.
 */
#include "foundation/lists/set.h"
#include "persistence/json/jsondata.h"
#include "persistence/json/jsonmapper.h"
#include "persistence/records/device.h"
#include "persistence/records/levels.h"
#include "persistence/records/shop.h"
#include "persistence/stored.h"

namespace Mirk {
namespace {

// All tokens of a text, or what is wrong with it.
std::string tokens(std::string_view text) {
    // Indexed by the value of JsonToken, so the order must be that of the enum. The names that end
    // in a space are followed by the token's value.
    static constexpr const char* names[] = {"", "{", "name ", "}", "[", "]", "int ", "long ", "double ", "text ", "flag ", "null"};
    std::string all;
    JsonReader reader(text);
    try {
        while (reader.Read()) {
            JsonToken t = reader.Token();
            all += names[int(t)];
            if (t == JsonToken::Int || t == JsonToken::Long || t == JsonToken::Boolean) all += toText(reader.Integer());
            if (t == JsonToken::Double) all += toText(reader.Number());
            if (t == JsonToken::String || t == JsonToken::PropertyName) all += reader.Text();
            all += ' ';
        }
    } catch (const JsonException& error) {
        // The tokens read before the error are dropped, so a case expects either tokens or a
        // message.
        return error.what();
    }
    return all;
}

TEST(Json, ReadsTokens) {
    // Whole numbers are int up to 2147483647, then long, and double from 9223372036854775808 on,
    // which is one more than 64 bits hold. Unexpected signs are reported by their code: 93 is ],
    // 125 is }, and 34 is the double quote, also where the text used a single one. Half of a
    // surrogate pair and bytes that aren't UTF-8 become U+FFFD. A text that merely stops early has
    // a message of its own.
    struct { const char *text, *expected; } cases[] = {
        {"", ""}, {"\xEF\xBB\xBF[]", "[ ] "}, {" /* nothing */ // at all", ""},
        {"{'a' : 1, /* two */ \"b\": [true, null, 'it\"s'] } // end", "{ name a int 1 name b [ flag 1 null text it\"s ] } "},
        {"[2147483647, 2147483648, -0, 9223372036854775808, 1.0, 1e2, -2.5E-1]", "[ int 2147483647 long 2147483648 int 0 double 9.22337203685478E+18 double 1 double 100 double -0.25 ] "},
        {"[1e999, -1e999, 1e-999]", "[ double Infinity double -Infinity double 0 ] "},
        {"['\\u00E9\\uD83C\\uDFF9 \\uD83C \\n\\/', 'raw\ttab', '\xC3\xA9\xFF']", "[ text é🏹 \uFFFD \n/ text raw\ttab text é\uFFFD ] "},
        {"{}[]", "{ } [ ] "}, {"[[[]],[[1]]]", "[ [ [ ] ] [ [ int 1 ] ] ] "},
        {"[1,]", "Invalid token '93' in input string"}, {"{'a':1,}", "Invalid token '125' in input string"},
        {"'text'", "Invalid token '34' in input string"}, {"5", "Invalid token 'Number' in input string"},
        {"{1:2}", "Invalid token 'Number' in input string"}, {"[1 true]", "Invalid token 'True' in input string"},
        {"[1}", "Invalid token '125' in input string"}, {"{'a' 1}", "Invalid token 'Number' in input string"},
        {"[01]", "Invalid character '1' in input string"}, {"[+1]", "Invalid character '+' in input string"},
        {"[NaN]", "Invalid character 'N' in input string"}, {"['\\x']", "Invalid character 'x' in input string"},
        {"[.5]", "Invalid character '.' in input string"}, {"[5.]", "Invalid character ']' in input string"},
        {"[/1]", "Invalid character '1' in input string"}, {"[nul]", "Invalid character ']' in input string"},
        {"[é]", "Invalid character 'é' in input string"},
        {"{'a':", "Input doesn't evaluate to proper JSON text"}, {"['a", "Input doesn't evaluate to proper JSON text"},
        {"[1", "Input doesn't evaluate to proper JSON text"}, {"['\\u12", "Input doesn't evaluate to proper JSON text"},
        {"[/* open", "Input doesn't evaluate to proper JSON text"},
    };
    for (auto& c : cases) EXPECT_EQ(tokens(c.text), c.expected) << c.text;
    // A limit on depth has to stop this with an exception.
    EXPECT_EQ(tokens(std::string(100000, '[')), "Objects and arrays inside one another without end");

    // Each text needs just one of the two freedoms, so each switch is tested by itself although
    // both are turned off.
    for (auto* lenient : {"['a']", "[/* one */ 1]"}) {
        JsonReader strict(lenient);
        strict.AllowComments = strict.AllowSingleQuotedStrings = false;
        EXPECT_THROW(while (strict.Read()) {}, JsonException) << lenient;
    }
}

TEST(Json, WriterWatchesOverTheForm) {
    // Gives the message of the first misuse or, if there was none, the finished text, which the
    // last case relies on. Each call gets a new writer, since a refusal may leave one in the
    // middle of a form.
    auto refused = [](auto write) {
        JsonWriter w;
        try {
            write(w);
        } catch (const JsonException& error) {
            return std::string(error.what());
        }
        return w.ToString();
    };
    // Only an object or an array can stand at the top, so a bare number has no place.
    EXPECT_EQ(refused([](auto& w) { w.Write(1); }), "Can't add a value here");
    EXPECT_EQ(refused([](auto& w) { w.WriteObjectStart(), w.Write("a"); }), "Can't add a value here");
    EXPECT_EQ(refused([](auto& w) { w.WriteObjectStart(), w.WriteArrayStart(); }), "Expected a property");
    EXPECT_EQ(refused([](auto& w) { w.WriteObjectStart(), w.WritePropertyName("a"), w.WritePropertyName("b"); }), "Can't add a property here");
    EXPECT_EQ(refused([](auto& w) { w.WriteObjectStart(), w.WritePropertyName("a"), w.WriteObjectEnd(); }), "Can't close an object here");
    EXPECT_EQ(refused([](auto& w) { w.WriteObjectStart(), w.WriteArrayEnd(); }), "Can't close an array here");
    EXPECT_EQ(refused([](auto& w) { w.WriteArrayStart(), w.WriteArrayEnd(), w.WriteArrayStart(); }), "A complete JSON symbol has already been written");
    // Pretty printing puts a line break before the first bracket too and indents by one space for
    // each level.
    EXPECT_EQ(refused([](auto& w) {
                  w.PrettyPrint = true;
                  w.WriteObjectStart(), w.WritePropertyName("a"), w.Write(1), w.WritePropertyName("b");
                  w.WriteArrayStart(), w.Write(2), w.Write(3), w.WriteArrayEnd(), w.WriteObjectEnd();
              }),
              "\n{\n \"a\": 1,\n \"b\": [\n  2,\n  3\n ]\n}");
}

TEST(Json, OneTextStandsWithinAnother) {
    std::string texts[2];
    for (bool escaped : {false, true}) {
        JsonWriter w;
        w.EscapeStrings = escaped;
        w.WriteObjectStart(), w.WritePropertyName("says"), w.WriteArrayStart();
        w.Write("hi"), w.Write("a \"b\" \\ é\n\x0b"), w.Write(NAN), w.Write(7);
        w.WriteArrayEnd(), w.WriteObjectEnd();
        // The flag serves as index: 0 holds the plain text, 1 the escaped one.
        texts[escaped] = w.ToString();
    }
    EXPECT_TRUE(texts[1].starts_with(R"({\"says\":[\"hi\",)"));
    // The escaped text goes between quotes just as it is. Reading takes off exactly one layer of
    // escapes and must give the plain text, including the parts that were escaped already.
    const std::string whole = "[\"" + texts[1] + "\"]";
    JsonReader outer(whole);
    // The first Read enters the array, the second reaches the text.
    outer.Read(), outer.Read();
    EXPECT_EQ(outer.Text(), texts[0]);
}

TEST(Json, ValuesOfAnyKind) {
    JsonData data;
    // A value without content has no kind yet. The name below makes it an object and Add makes its
    // member an array; from then on the kind is fixed, and other uses throw.
    EXPECT_THROW(data.Count(), JsonException);
    data["b"] = 1;
    data["a"].Add("é🏹\t\v\"\\");
    // The float is widened to double before it is stored, so its error shows in 15 digits:
    // 0.100000001490116.
    data["a"].Add(0.1f);
    data["a"].Add(1e15);
    data["a"].Add({});
    // JSON has no infinity, so it is written as the text "Infinity".
    data["a"].Add(std::numeric_limits<double>::infinity());
    data["b"] = true;  // keeps its place
    EXPECT_EQ(data.ToJson(), R"({"b":true,"a":["\u00E9\uD83C\uDFF9\t\u000B\"\\",0.100000001490116,1E+15,null,"Infinity"]})");
    // Unlike JSONExtension::ToJson, JsonData can write a single value without an object or array
    // around it.
    EXPECT_EQ(data["b"].ToJson() + data["a"][0].ToJson() + data["a"][3].ToJson(), R"(true"\u00E9\uD83C\uDFF9\t\u000B\"\\"null)");
    EXPECT_THROW(data["b"].Add(1), JsonException);
    EXPECT_THROW(data["a"]["name"], JsonException);
    EXPECT_THROW(data["a"].GetInt(), JsonException);
    // The array has five elements, so 5 is the first index beyond its end.
    EXPECT_THROW(data["a"][5], JsonException);

    JsonData read = JsonData::Parse(data.ToJson());
    // The infinity has come back as a text, which looks the same when written; that is why texts
    // are compared here and not values.
    EXPECT_EQ(read.ToJson(), data.ToJson());
    EXPECT_EQ(read["a"][0], data["a"][0]);
    EXPECT_FALSE(read["a"] == data["a"]);  // two arrays, though they hold the same
    // A copy refers to the same array and so is equal to it, while the parsed array above is
    // another one.
    EXPECT_EQ(JsonData(read["a"]), read["a"]);
    EXPECT_EQ(JsonData::Parse("[[1,[2]],[]]")[0][1][0].GetInt(), 2);

    std::string all;
    for (auto& [name, member] : read.Members()) all += name + "=" + member.ToString() + " ";
    // ToString is meant for display and differs from ToJson: a flag reads True, and an array gives
    // its kind instead of its contents.
    EXPECT_EQ(all, "b=True a=JsonData array ");
    EXPECT_TRUE(read.Members().Remove("b"));
    EXPECT_THROW(read.Elements(), JsonException);
}

// What the shop's items and the saved JSON files are made of.
struct Everything {
    // The defaults of number, plain and place aren't zero or empty, so the tests can tell an
    // untouched field from one that was overwritten.
    int32_t number = 5;
    int64_t wide = 0;
    float part = 0;
    bool flag = false;
    MaybeText text;
    std::string plain = "x";
    CurrencyType currency{};
    vec3 place{1, 2, 3};
    Color color;
    std::vector<std::vector<int32_t>> rows;
    Set<std::string> names;
    Dictionary<int32_t, int32_t> versions;
    std::shared_ptr<Everything> inner;
    static void describe(Types& types) {
        auto d = types.add<Everything>("Everything");
        // The old name is understood when reading, but writing uses number.
        FIELD(d, number).renamed("amount"); FIELD(d, wide); FIELD(d, part); FIELD(d, flag); FIELD(d, text); FIELD(d, plain); FIELD(d, currency);
        FIELD(d, place); FIELD(d, color); FIELD(d, rows); FIELD(d, names); FIELD(d, versions); FIELD(d, inner);
    }
};

class JsonRecords : public Stored {
protected:
    JsonRecords() { describe<Everything>(); }
    static auto read(std::string_view text) { return JSONExtension::FromJsonString<Everything>(text); }
};

TEST_F(JsonRecords, ComeBackAsTheyWere) {
    Everything e;
    e.wide = INT64_MIN, e.part = 0.1f, e.flag = true, e.currency = CurrencyType::Gem;
    e.rows = {{1}, {}, {2, 3}};
    e.names = {"b", "a"};
    e.versions = {{3, 7}, {10, 1}};
    std::string text = JSONExtension::ToJson(e);
    // Enums are written as numbers, the keys of a dictionary as texts, and a set keeps the order
    // of insertion. The float appears as 0.1, its shortest form, unlike in JsonData above.
    EXPECT_EQ(text, R"({"number":5,"wide":-9223372036854775808,"part":0.1,"flag":true,"text":null,"plain":"x","currency":2,)"
                    R"("place":{"x":1,"y":2,"z":3},"color":{"r":0,"g":0,"b":0,"a":0},"rows":[[1],[],[2,3]],"names":["b","a"],)"
                    R"("versions":{"3":7,"10":1},"inner":null})");
    auto back = read(text);
    EXPECT_EQ(JSONExtension::ToJson(*back), text);
    EXPECT_EQ(back->part, 0.1f);

    PurchaseItem offer;
    offer.BundleContentItems = {std::make_shared<PurchaseItem>()};
    auto copy = DeepCopy(offer);
    EXPECT_EQ(JSONExtension::ToJson(*copy), JSONExtension::ToJson(offer));
    // The bundle's item must be an object of its own; with a shared one, a change to the copy
    // would reach the original.
    EXPECT_NE(copy->BundleContentItems[0], offer.BundleContentItems[0]);

    auto deep = std::make_shared<Everything>();
    // Twelve rounds around the first record make 13, enough to pass the limit by two.
    for (int i = 0; i < 12; ++i) {
        auto outer = std::make_shared<Everything>();
        outer->inner = std::exchange(deep, outer);
    }
    text = JSONExtension::ToJson(*deep);  // the eleventh record inside another is there, its values aren't
    EXPECT_NE(text.find(R"("inner":{"number":null,"wide":null)"), text.npos);
    // In the emptied record, versions is null and inner comes right after it. Were inner still an
    // object there, this piece of text would be found, so nothing deeper is written.
    EXPECT_EQ(text.find("null,\"inner\":{"), text.npos);
}

TEST_F(JsonRecords, StandInTheMiddleOfATextAndInLists) {
    EXPECT_EQ(JSONExtension::ToJson(std::vector<vec2>{{1, 2}}), R"([{"x":1,"y":2}])");
    EXPECT_EQ(JSONExtension::ToJson(Dictionary<int32_t, std::string>{{3, "a"}}), R"({"3":"a"})");
    EXPECT_EQ(*JSONExtension::FromJsonString<std::vector<int32_t>>("[4,5]"), (std::vector{4, 5}));
    EXPECT_THROW(JSONExtension::ToJson(5), JsonException);  // no text consists of a number

    JsonWriter writer;
    writer.WriteArrayStart();
    // Writes into the array that is already open, so the writer has to know that a value may stand
    // here.
    JSONExtension::ToJson(LanguageKey("arrow"), writer);
    writer.Write("bow");
    writer.WriteArrayEnd();
    JsonReader reader(writer.ToString());
    // Enters the array; each FromJson then reads one element, and the null at the closing bracket
    // ends the loop.
    reader.Read();
    std::string keys;
    while (auto key = JSONExtension::FromJson<LanguageKey>(reader)) keys += *key->key + " ";  // a record or the text it is made from
    EXPECT_EQ(keys, "arrow bow ");
    EXPECT_TRUE(reader.EndOfJson());
}

TEST_F(JsonRecords, TakeWhatFits) {
    // An empty text gives no record at all, while an empty object gives one with its defaults.
    EXPECT_EQ(read(""), nullptr);
    EXPECT_EQ(read("{}")->number, 5);
    // Numbers and flags may come as text, and a number may fill a text. Lists and objects where a
    // simple value belongs are passed over together with all they contain, as are unknown members,
    // so the fields behind them are still read.
    auto e = read(R"({"number":"42","part":"2.5","flag":"1","text":42,"unknown":{"a":[[1],{}]},"plain":[1,[2]],"wide":5,"place":{"y":9},
                      "rows":{"no":"list"},"inner":{"part":3,"flag":"true"}})");
    EXPECT_EQ(e->number, 42);
    EXPECT_EQ(read(R"({"amount":7})")->number, 7);  // as it was called before
    EXPECT_EQ(e->part, 2.5f);  // whatever the decimal sign of the device
    EXPECT_TRUE(e->flag);
    EXPECT_EQ(e->text, "42");
    EXPECT_EQ(e->plain, "x");
    EXPECT_EQ(e->wide, 5);
    // The vector is built anew, so x and z are 0 and not the 1 and 3 that the record began with.
    EXPECT_EQ(e->place, vec3(0, 9, 0));
    EXPECT_EQ(e->inner->part, 3);
    // As a text, "1" counts as true, but "true" doesn't.
    EXPECT_FALSE(e->inner->flag);

    JsonMapper::RegisterImporter<CurrencyType>(JsonToken::String, [](auto& name) { return CurrencyType(*enumSlot<CurrencyType>->value(name.Text())); });
    EXPECT_EQ(read(R"({"currency":"Gem"})")->currency, CurrencyType::Gem);
    // Without this, the importer would still accept "Gem", which the list below expects to be
    // refused.
    JsonMapper::UnregisterImporters();
    // The first number is one more than 32 bits hold. A flag given as the number 1 is refused
    // although the text "1" is taken, and null can't stand for a number. Keys must be numbers for
    // this dictionary and must not repeat, and a record can't be read from a list or from a text
    // that breaks off.
    for (auto* wrong : {R"({"number":2147483648})", R"({"number":1.5})", R"({"number":"x"})", R"({"number":null})", R"({"flag":1})",
                        R"({"currency":"Gem"})", R"({"versions":{"a":1}})", R"({"versions":{"1":1,"1":2}})", "[]", R"({"number":1)"})
        EXPECT_THROW(read(wrong), JsonException) << wrong;
}

}  // namespace
}  // namespace Mirk
