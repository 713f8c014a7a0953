// Settings: values of one kind for the whole game, from settings/<path>.xml. Its attributes and elements are the
// described fields of the class; the root's name is free.
//
//   class Sounds : public Settings<Sounds> { ... static void describe(Types&); };
//   Asset<Sounds> sounds = Resources::load<Sounds>("Sounds");      // empty when there is no such file
#pragma once
#include "engine/core/resource.h"
#include "engine/scene/markup.h"

namespace engine {

template <class T>
class Settings : public Resource {
public:
    static std::shared_ptr<T> load(const std::string& path) {
        std::string file = "settings/" + path + ".xml", text;
        if (!Resources::read(file, text)) return nullptr;
        auto made = std::make_shared<T>();
        Markup markup(std::move(text), file);
        markup.fill(*typeSlot<T>, made.get(), markup.root());
        return made;
    }
};

}  // namespace engine
