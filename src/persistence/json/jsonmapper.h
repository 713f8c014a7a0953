// Records as JSON text and back, by the descriptions of their types: {"Gold":5,"Name":{"pattern":false,"key":"arrow"}}.
//
// Members that the text lacks keep what a new record has; what no member wants is passed over. Numbers and texts turn into each
// other where a member wants the other one. Missing texts, lists and records are null; below ten levels all is.
#pragma once
#include <memory>
#include "engine/core/type.h"
#include "persistence/json/jsonwriter.h"

namespace Mirk::JsonMapper {

std::string ToJson(const engine::Type& type, const void* object, bool pretty = false);
// False: the text is empty. Throws where it is no JSON, or a value doesn't fit its member.
bool ToObject(std::string_view text, const engine::Type& type, void* into);

}  // namespace Mirk::JsonMapper

namespace Mirk::JSONExtension {

template <class T>
std::string ToJson(const T& object) { return JsonMapper::ToJson(*engine::typeSlot<T>, &object); }

template <class T>
std::shared_ptr<T> FromJsonString(std::string_view json) {  // null: the text is empty
    auto made = std::make_shared<T>();
    return JsonMapper::ToObject(json, *engine::typeSlot<T>, made.get()) ? made : nullptr;
}

}  // namespace Mirk::JSONExtension
