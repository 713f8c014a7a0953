/*
 * Keeps a JSON value in a variant, reads it from the tokens of a JsonReader and writes it to a
 * JsonWriter. Parse and ToJson walk the tree by recursion, with one call for each value. A None
 * turns into an object or an array when Members or Elements is called on it, and so by a name in
 * operator[] or by Add; any other kind that doesn't fit throws.
 */
#include "persistence/json/jsondata.h"

namespace Mirk {

JsonType JsonData::GetJsonType() const { return JsonType(value_.index()); }  // both are in one order

int JsonData::Count() const {
    if (auto* object = std::get_if<std::shared_ptr<Object>>(&value_)) return (*object)->Count();
    if (auto* array = std::get_if<std::shared_ptr<Array>>(&value_)) return int((*array)->size());
    throw JsonException("The JsonData instance has to be initialized first");
}

// Only a None changes its kind here. A copy made before that stays None and doesn't share the new
// object; one made afterwards does.
JsonData::Object& JsonData::Members() {
    if (GetJsonType() == JsonType::None) value_ = std::make_shared<Object>();
    if (auto* object = std::get_if<std::shared_ptr<Object>>(&value_)) return **object;
    throw JsonException("Instance of JsonData is not a dictionary");
}
JsonData::Array& JsonData::Elements() {
    if (GetJsonType() == JsonType::None) value_ = std::make_shared<Array>();
    if (auto* array = std::get_if<std::shared_ptr<Array>>(&value_)) return **array;
    throw JsonException("Instance of JsonData is not a list");
}
JsonData& JsonData::operator[](const std::string& name) { return Members()[name]; }
JsonData& JsonData::operator[](int index) {
    // Count throws on a None, so an index, unlike a name, creates nothing. With three elements 0
    // to 2 are allowed.
    if (index < 0 || index >= Count()) throw JsonException("JsonData has no element " + std::to_string(index));
    if (auto* array = std::get_if<std::shared_ptr<Array>>(&value_)) return (**array)[size_t(index)];
    return std::get<std::shared_ptr<Object>>(value_)->At(index).second;
}
void JsonData::Add(JsonData element) { Elements().push_back(std::move(element)); }
// Copies that share the object or array are emptied with it; other kinds keep their value.
void JsonData::Clear() {
    if (auto* object = std::get_if<std::shared_ptr<Object>>(&value_)) (*object)->Clear();
    if (auto* array = std::get_if<std::shared_ptr<Array>>(&value_)) (*array)->clear();
}

JsonData JsonData::Parse(std::string_view text) {
    JsonReader reader(text);
    return reader.Read() ? read(reader) : JsonData();
}
JsonData JsonData::read(JsonReader& reader) {  // the value that has just begun
    JsonData data;
    switch (reader.Token()) {
    case JsonToken::ObjectStart:
        data.value_ = std::make_shared<Object>();
        while (reader.Read(), reader.Token() != JsonToken::ObjectEnd) {
            // The reference stays good while the value is read, as the nested call fills a
            // JsonData of its own. A name that comes twice finds the same member, so {"a":1,"a":2}
            // leaves one member with 2.
            JsonData& member = data[std::string(reader.Text())];
            reader.Read();
            member = read(reader);
        }
        break;
    case JsonToken::ArrayStart:
        data.value_ = std::make_shared<Array>();
        while (reader.Read(), reader.Token() != JsonToken::ArrayEnd) data.Add(read(reader));
        break;
    // The kind follows the token, and the getters convert nothing: GetLong throws on an Int.
    case JsonToken::Int: return int32_t(reader.Integer());
    case JsonToken::Long: return reader.Integer();
    case JsonToken::Double: return reader.Number();
    case JsonToken::String: return std::string(reader.Text());
    case JsonToken::Boolean: return reader.Boolean();
    default: break;
    }
    return data;
}

std::string JsonData::ToString() const {
    switch (GetJsonType()) {
    case JsonType::None: return "Uninitialized JsonData";
    case JsonType::Object: return "JsonData object";
    case JsonType::Array: return "JsonData array";
    case JsonType::String: return GetString();
    case JsonType::Boolean: return GetBoolean() ? "True" : "False";
    case JsonType::Int: return engine::toText(GetInt());
    case JsonType::Long: return engine::toText(GetLong());
    case JsonType::Double: return engine::toText(GetDouble());
    }
    return {};
}
std::string JsonData::ToJson() const {
    JsonWriter writer;
    writer.Validate = false;
    ToJson(writer);
    return writer.ToString();
}
// None becomes null, so a null that was parsed comes out as null again. An object or array must
// not be put into itself, because this walk would then never end.
void JsonData::ToJson(JsonWriter& writer) const {
    switch (GetJsonType()) {
    case JsonType::None: return writer.WriteNull();
    case JsonType::Object:
        writer.WriteObjectStart();
        for (auto& [name, member] : *std::get<std::shared_ptr<Object>>(value_)) {
            writer.WritePropertyName(name);
            member.ToJson(writer);
        }
        return writer.WriteObjectEnd();
    case JsonType::Array:
        writer.WriteArrayStart();
        for (auto& element : *std::get<std::shared_ptr<Array>>(value_)) element.ToJson(writer);
        return writer.WriteArrayEnd();
    case JsonType::String: return writer.Write(GetString());
    case JsonType::Int: return writer.Write(GetInt());
    case JsonType::Long: return writer.Write(GetLong());
    case JsonType::Double: return writer.Write(GetDouble());
    case JsonType::Boolean: return writer.Write(GetBoolean());
    }
}

}  // namespace Mirk
