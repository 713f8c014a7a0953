// Records as JSON text and back, by the descriptions of their types: {"Gold":5,"Name":{"pattern":false,"key":"arrow"}}.
//
// Members that the text lacks keep what a new record has; what no member wants is passed over. Numbers and texts turn into each
// other where a member wants the other one, and a text becomes any record that is made from one: "Name":"arrow". Missing texts,
// lists and records are null; below ten levels all is.
#pragma once
#include <functional>
#include <memory>
#include "engine/core/type.h"
#include "foundation/files/filehelper.h"
#include "persistence/json/jsonwriter.h"

namespace Mirk::JsonMapper {

void ToJson(const engine::ValueType& type, const void* value, JsonWriter& writer);
void ToJson(const engine::Type& type, const void* record, JsonWriter& writer);
// The next value of the reader; false: there is none, or null. Throws where it is no JSON, or a value doesn't fit its member.
bool ToObject(JsonReader& reader, const engine::ValueType& type, void* into);
bool ToObject(JsonReader& reader, const engine::Type& type, void* into);

// Another way from a text, a flag or a number to a type, in place of the mapper's own; the last one for both counts.
//
//   JsonMapper::RegisterImporter<CurrencyType>(JsonToken::String, [](const JsonReader& name) { return currencyOf(name.Text()); });
using Importer = std::function<void(const JsonReader& from, void* into)>;
void RegisterImporter(JsonToken from, const engine::ValueType& to, Importer importer);
template <class Value>
void RegisterImporter(JsonToken from, Value (*importer)(const JsonReader&)) {
    RegisterImporter(from, engine::valueType<Value>, [importer](auto& reader, void* into) { *static_cast<Value*>(into) = importer(reader); });
}
void UnregisterImporters();

}  // namespace Mirk::JsonMapper

namespace Mirk::JSONExtension {

// Records, lists, sets and dictionaries; in the middle of a text also single values, vectors and colours.
template <class T>
void ToJson(const T& object, JsonWriter& writer) { JsonMapper::ToJson(engine::valueType<T>, &object, writer); }
template <class T>
std::string ToJson(const T& object) {
    JsonWriter writer;
    ToJson(object, writer);
    return writer.ToString();
}
template <class T>
std::string ToJsonPretty(const T& object) {  // in readable lines
    JsonWriter writer;
    writer.PrettyPrint = true;
    ToJson(object, writer);
    return writer.ToString();
}

template <class T>
std::shared_ptr<T> FromJson(JsonReader& reader) {  // null: a null stands there, or a list or an object ends
    auto made = std::make_shared<T>();
    return JsonMapper::ToObject(reader, engine::valueType<T>, made.get()) ? made : nullptr;
}
template <class T>
std::shared_ptr<T> FromJsonString(std::string_view json) {  // null: the text is empty
    JsonReader reader(json);
    return FromJson<T>(reader);
}
template <class T>
std::shared_ptr<T> FromJson(const std::string& filename) { return FromJsonString<T>(FileHelper::ReadAllText(filename)); }

}  // namespace Mirk::JSONExtension
