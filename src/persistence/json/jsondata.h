// JsonData is a JSON value of any kind, for texts whose form nobody knows beforehand.
//
//   JsonData scene = JsonData::Parse(text);
//   for (int i = 0; i < scene["panels"].Count(); ++i) Show(scene["panels"][i]["name"].GetString());
//
// Objects and arrays are shared: a copy is another way to the same one, and only such copies are equal.
#pragma once
#include <memory>
#include <variant>
#include "foundation/lists/dictionary.h"
#include "persistence/json/jsonwriter.h"

namespace Mirk {

enum class JsonType { None, Object, Array, String, Int, Long, Double, Boolean };

class JsonData {
public:
    JsonData() = default;  // None: null in the text, until it is used as something
    JsonData(std::same_as<bool> auto v) : value_(v) {}
    JsonData(int32_t v) : value_(v) {}
    JsonData(int64_t v) : value_(v) {}
    JsonData(double v) : value_(v) {}
    JsonData(std::string v) : value_(std::move(v)) {}
    JsonData(const char* v) : value_(std::string(v)) {}
    static JsonData Parse(std::string_view text);  // None: the text is empty

    JsonType GetJsonType() const;
    bool GetBoolean() const { return get<bool>("a boolean"); }
    int32_t GetInt() const { return get<int32_t>("an int"); }
    int64_t GetLong() const { return get<int64_t>("a long"); }
    double GetDouble() const { return get<double>("a double"); }
    const std::string& GetString() const { return get<std::string>("a string"); }

    using Object = Dictionary<std::string, JsonData>;
    using Array = std::vector<JsonData>;
    Object& Members();  // to walk, find and remove them; they keep the order in which they came
    Array& Elements();

    int Count() const;                              // members or elements
    JsonData& operator[](const std::string& name);  // a new member is None
    JsonData& operator[](int index);                // an element, or a member by its place
    void Add(JsonData element);
    void Clear();

    bool operator==(const JsonData&) const = default;
    std::string ToString() const;  // for people: "3", "arrow", "JsonData object"
    std::string ToJson() const;
    void ToJson(JsonWriter& writer) const;

private:
    template <class V>
    const V& get(const char* kind) const {
        if (auto* v = std::get_if<V>(&value_)) return *v;
        throw JsonException(std::string("JsonData instance doesn't hold ") + kind);
    }
    static JsonData read(JsonReader& reader);

    std::variant<std::monostate, std::shared_ptr<Object>, std::shared_ptr<Array>, std::string, int32_t, int64_t, double, bool> value_;
};

}  // namespace Mirk
