// BaseEnumList: items of a described class or settings file, read by the values of an enumeration.
#pragma once
#include <vector>
#include "engine/core/type.h"

namespace Mirk {

template <class T>
struct BaseEnumList {
    std::vector<T> List;

    const T& operator[](auto value) const { return List.at(size_t(value)); }
    int Count() const { return int(List.size()); }

    static void describe(engine::Types& types, std::string_view name) {
        auto d = types.add<BaseEnumList>(name);
        FIELD(d, List);
    }
};

}  // namespace Mirk
