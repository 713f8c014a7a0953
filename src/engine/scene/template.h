// Templates and scenes are text: objects, components and field values.
//
//   <object name="Goblin" layer="8">                         attributes: name, active, layer (number or name),
//                                                            position, rotation, scale
//     <Goblin speed="2.5" head="Body/Head" health="7"/>      a component and its fields
//     <object name="Body" position="0 1 0">
//       <use template="Weapons/Axe" name="Axe">              a template inside, changed where it differs:
//         <Weapon sharpness="3"/>                            fields of a component that it has (or one more component)
//         <at path="Blade/Edge" active="false"><Glow color="Gold"/></at>
//       </use>
//     </object>
//     <rect name="Label" size="200 40"/>                     an object with a rectangle, for the ui
//   </object>
//
// References: "Body/Head" below the own object, "." itself, "../Shield" beside it, "/Body" from the file's top.
// (Another template is an Asset<Template>: its path.) A scene file holds several objects in <scene>. Mistakes name
// file and line.
#pragma once
#include "engine/core/resource.h"
#include "engine/scene/sceneobject.h"

namespace engine {

// templates/<path>.xml. Its root is a scene object that never wakes: copies of it do.
class Template : public Resource {
public:
    ~Template() override;
    SceneObject& root() const { return *root_; }
    SceneObject& make(SceneObject* parent = nullptr) const;
    SceneObject& make(vec3 position, quat rotation, SceneObject* parent = nullptr) const;
    static std::shared_ptr<Template> load(const std::string& path);
    static std::shared_ptr<Template> parse(std::string text, const std::string& file);

    // Templates that are made from something else than markup, by the beginning of their path: "Rigs/".
    using Source = std::shared_ptr<Template> (*)(const std::string& path);  // the rest of it; null: there is none
    static void addSource(std::string beginning, Source source);

private:
    SceneObject* root_ = nullptr;
};

// scenes/<name>.xml: its top objects, which stand nowhere yet. Throws when the file is missing or wrong.
std::vector<SceneObject*> loadSceneObjects(std::string_view name);

}  // namespace engine
