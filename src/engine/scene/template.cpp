/*
 * Turns markup into trees of scene objects, for templates and for whole scenes. The loader goes
 * through the nodes depth first, makes or copies an object for each, and fills its fields at once,
 * except for references. Those are gathered and resolved when the whole file has its objects, as
 * they may point forwards. Only then are the top objects told that their fields are set, and
 * handed over. If anything throws before that, the trees made so far are deleted. A Template keeps
 * its one tree as an original to copy from.
 */
#include "engine/scene/template.h"
#include <map>
#include <stdexcept>
#include "engine/core/stopwatchprofiler.h"
#include "engine/scene/copy.h"
#include "engine/scene/layers.h"
#include "engine/scene/markup.h"
#include "engine/scene/world.h"

namespace engine {

// Good for a single load(): it hands tops_ away at the end, and references_ keeps plain pointers
// into the objects made.
class TemplateLoader : public Markup {
public:
    TemplateLoader(std::string text, std::string file, bool scene) : Markup(std::move(text), std::move(file)), scene_(scene) {}

    std::vector<SceneObject*> load() {
        try {
            if (scene_) {
                if (std::string_view(root().name()) != "scene") fail(root(), "expected scene, not " + std::string(root().name()));
                for (pugi::xml_node n : root().children())
                    if (n.type() == pugi::node_element) object(n, nullptr);
            } else {
                object(root(), nullptr);
            }
            for (auto& r : references_) resolve(r);
        } catch (...) {
            // The tops are enough, since discard() goes down through the children. No hooks run.
            for (auto* top : tops_) world().discard(*top);
            throw;
        }
        // After resolve(), so that whoever is told finds the references in place.
        for (auto* top : tops_) top->tellFields();
        return std::move(tops_);
    }

private:
    // A reference to be set later. `from` is where a relative path begins, `place` the spot in the
    // markup that an error is reported at, and `record` and `name` say which field of which
    // component asked for it.
    struct Later {
        SceneObject* from;
        const ValueType* type;
        RefBase* field;
        std::string path;
        const char* place;
        const void* record;      // a field that is set once more drops what it held
        std::string_view name;
    };

    SceneObject& object(pugi::xml_node n, SceneObject* parent) {
        std::string_view kind = n.name();
        SceneObject* o;
        if (kind == "object" || kind == "rect") {
            const Type* transform = kind == "object" ? typeSlot<Transform> : findType("RectTransform");
            if (!transform) fail(n, "there are no rectangles here");
            o = &world().raw(kind == "object" ? "Object" : "Rect", *transform);
        } else if (kind == "use") {
            auto a = n.attribute("template");
            auto original = Resources::load<Template>(a.value());
            if (!original) fail(a ? a.name() : n.name(), std::string("no such template: ") + a.value());
            // A copy, so the changes made below leave the loaded original as it is for other
            // users.
            o = &Copy().make(original->root());
        } else {
            fail(n, "expected object, rect or use, not " + std::string(kind));
        }
        // Before change(), which may throw: load() can only clean up what hangs below a top.
        if (parent) o->link(parent, nullptr);
        else tops_.push_back(o);
        // The name given here is the attribute to skip. That it isn't empty also tells change()
        // that the object may have components to reuse.
        change(*o, n, kind == "use" ? "template" : "");
        return *o;
    }

    // Attributes, components and children of a node, put into an object that may have them already.
    void change(SceneObject& o, pugi::xml_node n, std::string_view known) {
        // References start from the object being filled. change() calls itself for children and
        // for at, so the outer object is put back at the end.
        SceneObject* outer = std::exchange(current_, &o);
        for (pugi::xml_attribute a : n.attributes()) {
            std::string_view name = a.name();
            if (name == known) continue;
            if (name == "name") o.name_ = a.value();
            else if (name == "active") read(valueType<bool>, &o.active_, a.value(), a.name());
            else if (name == "layer") setLayer(o, a);
            else fillAttribute(o.transform_->type(), o.transform_, a);
        }
        // In file order: an at finds objects that came with the template, and also those written
        // above it.
        for (pugi::xml_node child : n.children()) {
            if (child.type() != pugi::node_element) continue;
            std::string_view kind = child.name();
            if (kind == "object" || kind == "rect" || kind == "use") {
                object(child, &o);
            } else if (kind == "at") {
                auto path = child.attribute("path");
                SceneObject* inner = o.find(path.value());
                if (!inner || !path) fail(path ? path.name() : child.name(), std::string("no object ") + path.value());
                change(*inner, child, "path");
            } else {
                const Type* type = findType(kind);
                if (!type || !typeSlot<Component> || !type->is(*typeSlot<Component>)) fail(child, "no such component: " + std::string(kind));
                Component* component = nullptr;
                // In a use or an at, an element changes the component of exactly that type, the
                // last one if there are several. In a plain object nothing is looked up, so two
                // equal elements make two components.
                if (!known.empty())
                    for (auto* c : o.components_)
                        if (&c->type() == type) component = c;
                if (!component) component = &o.attach(*type);
                for (pugi::xml_attribute a : child.attributes()) {
                    // A type with a field of its own called enabled gets the value there, not in
                    // the component's switch. For other fields setting() must come first, since
                    // reference() takes record_ and field_ from it.
                    if (std::string_view(a.name()) == "enabled" && !type->field("enabled")) read(valueType<bool>, &component->enabled_, a.value(), a.name());
                    else setting(component, a.name()), fillAttribute(*type, component, a);
                }
                for (pugi::xml_node e : child.children())
                    if (e.type() == pugi::node_element) setting(component, e.name()), fillElement(*type, component, e);
            }
        }
        current_ = outer;
    }

    void setLayer(SceneObject& o, pugi::xml_attribute a) {
        // Names go first, numbers second: "8" is read as layer 8 only if no layer bears the name
        // "8".
        o.layer_ = layers().named(a.value());
        if (o.layer_ < 0) read(valueType<int32_t>, &o.layer_, a.value(), a.name());
        if (o.layer_ < 0 || o.layer_ > 31) fail(a.name(), "layers go from 0 to 31");
    }
    // Notes which field comes next and forgets references still waiting for it. If head is set to
    // "Body" and further down in the same file to "Body/Head", only the second is resolved.
    void setting(const void* record, std::string_view field) {
        record_ = record;
        field_ = field;
        std::erase_if(references_, [&](const Later& r) { return r.record == record && r.name == field; });
    }

    // Fields stay where they are, and wait until the whole file has its objects.
    void reference(const ValueType& type, RefBase& field, std::string_view path, const char* place) override {
        // Cleared even for an empty path, so that a use can take away a reference that its
        // template had set.
        field.clear();
        if (!path.empty()) references_.push_back({current_, &type, &field, std::string(path), place, record_, field_});
    }

    // Finds the object first, then what the field wants of it: the object itself or one of its
    // components.
    void resolve(const Later& r) {
        std::string_view path = r.path;
        SceneObject* o = r.from;
        if (path.starts_with('/')) {
            path.remove_prefix(1);
            o = tops_[0];
            if (scene_) {
                size_t cut = path.find('/');
                std::string_view top = path.substr(0, cut);
                // In a scene the first part names a top object: "/Goblin/Body" gives top "Goblin"
                // and path "Body", while "/Goblin" leaves an empty path, which means the top
                // itself. In a template there is one top, and the path starts below it.
                path = cut == path.npos ? "" : path.substr(cut + 1);
                o = nullptr;
                // With several tops of the same name the last one wins.
                for (auto* t : tops_)
                    if (t->name_ == top) o = t;
            }
        } else {
            // Each round goes up one parent and cuts three characters, or the two that are left:
            // "../Shield" becomes "Shield", seen from the parent. Going up beyond a top gives null
            // and ends in the error below.
            while (path.starts_with("..")) {
                o = o ? o->parent_ : nullptr;
                path.remove_prefix(std::min<size_t>(path.size(), 3));
            }
            if (path == ".") path = "";
        }
        if (o) o = o->find(path);
        if (!o) fail(r.place, "no object " + r.path);
        Type* const* wanted = r.type->type;
        if (wanted == &typeSlot<SceneObject>) return r.field->set(*o, o);
        // The first component that can be cast is taken. raw() attaches the transform before
        // others, so it comes first.
        for (auto* c : o->components_)
            if (void* found = c->type().cast(c, wanted)) return r.field->set(*c, found);
        fail(r.place, r.path + " has no " + (*wanted ? std::string((*wanted)->name) : "component of that type"));
    }

    bool scene_;
    std::vector<SceneObject*> tops_;
    SceneObject* current_ = nullptr;
    const void* record_ = nullptr;
    std::string_view field_;
    std::vector<Later> references_;
};

// discard() and not destroy(), as the root has never woken. root_ is still null if parse() threw
// on the way.
Template::~Template() {
    if (root_) world().discard(*root_);
}
SceneObject& Template::make(SceneObject* parent) const { return world().copy(*root_, parent); }
SceneObject& Template::make(vec3 position, quat rotation, SceneObject* parent) const { return world().copy(*root_, position, rotation, parent); }

std::shared_ptr<Template> Template::parse(std::string text, const std::string& file) {
    TemplateLoader loader(std::move(text), file, false);
    auto made = std::make_shared<Template>();
    made->root_ = loader.load().at(0);
    return made;
}

namespace {
// Made at first use and never deleted, so sources can be added from static initialisers in
// whatever order they run.
std::map<std::string, Template::Source>& sources() {
    static auto* sources = new std::map<std::string, Template::Source>;
    return *sources;
}
}  // namespace
// A source added for the same beginning replaces the earlier one.
void Template::addSource(std::string beginning, Source source) { sources()[std::move(beginning)] = source; }

std::shared_ptr<Template> Template::load(const std::string& path) {
    // Beginnings are tried in sorted order and the first match decides: with "Rigs/" and
    // "Rigs/Big/", the path "Rigs/Big/A" goes to "Rigs/" as "Big/A". If that source returns null,
    // no file is tried.
    for (auto& [beginning, source] : sources())
        if (path.starts_with(beginning)) return source(path.substr(beginning.size()));
    std::string file = "templates/" + path + ".xml", text;
    return Resources::read(file, text) ? parse(std::move(text), file) : nullptr;
}

std::vector<SceneObject*> loadSceneObjects(std::string_view name) {
    StopwatchProfiler mark("loading a scene");
    std::string file = "scenes/" + std::string(name) + ".xml", text;
    try {
        if (!Resources::read(file, text)) throw std::runtime_error("no such scene: " + std::string(name));
        return TemplateLoader(std::move(text), file, true).load();
    } catch (const std::exception& error) {
        // Reported and thrown on: the caller still has to cope with having no objects.
        Resources::damaged(error.what());
        throw;
    }
}

}  // namespace engine
