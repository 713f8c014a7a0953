// Copy: the making of one copied tree. Described fields are copied; references into the tree turn to the copy.
#pragma once
#include <unordered_map>
#include "engine/core/type.h"

namespace engine {

class SceneObject;

// A described value or record, member by member; references and assets stay shared.
void copyValue(const ValueType& type, const void* from, void* to);
void copyRecord(const Type& type, const void* from, void* to);

class Copy {
public:
    SceneObject& make(const SceneObject& original);  // stands nowhere yet, no hook has run
    Object* copyOf(const Object& original) const;    // null for what lies outside the tree

private:
    SceneObject& shape(const SceneObject& from);
    void fields(const SceneObject& from, SceneObject& to);
    void turn(const ValueType& type, void* value) const;
    std::unordered_map<uint32_t, std::pair<const Object*, Object*>> moved_;  // by slot of the original
};

}  // namespace engine
