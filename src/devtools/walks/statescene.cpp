/*
 * Reads a walk's graph from its text file, refuses what couldn't be run, and answers for each node
 * which step it is, with which values, for how long, and what comes next. load() does the reading:
 * it ties the nodes to their graph, checks each, loads the graphs that they name in the same way,
 * and at last gives a place to nodes that have none. The ties are plain pointers to the graph, so
 * a loaded one must not be copied or moved while its nodes are in use. Graphs made by code go
 * through these checks only when they are loaded from their file.
 */
#include "devtools/walks/statescene.h"
#include <algorithm>
#include <charconv>
#include <filesystem>
#include "devtools/walks/uitest.h"
#include "engine/device/folders.h"
#include "foundation/lists/search.h"
#include "persistence/json/jsonmapper.h"

namespace Mirk {

constexpr float StateWidth = 100, StateHeight = 50;  // of a new node's box
constexpr std::string_view limitKey = "Seconds";

// ---- nodes

const engine::Type* statePanel::Type() const {
    auto& all = stateScene::TestFixtures();
    auto found = std::ranges::find(all, FixtureType, &engine::Type::name);
    return found == all.end() ? nullptr : *found;
}
std::vector<std::string_view> statePanel::Results() const {
    const engine::Type* type = Type();
    if (!type) return {};
    // Only an object can tell its outcomes, so one is made for the question and destroyed again.
    // The views are read after that, so a step's Results() must point at literals and not at its
    // own fields.
    auto* test = static_cast<UITest*>(type->create());
    auto results = test->Results();
    type->destroy(test);
    return results;
}
int statePanel::GetInt(std::string_view name) const {
    const std::string* text = GetData(name);
    int number = 0;
    // The whole text has to be a number: "600" gives 600, but "600s" stops at the s and gives 0.
    // Empty text and a number too big for an int give 0 as well.
    return text && std::from_chars(text->data(), text->data() + text->size(), number).ptr == text->data() + text->size() ? number : 0;
}
void statePanel::FillFields(UITest& test) const {
    for (auto& [name, text] : Data) {
        // Seconds is usually no field of the step and is passed over here; Limit() reads it. Other
        // kinds than whole numbers and text keep the value that the step was made with.
        const Field* field = Type()->field(name);
        if (!field) continue;
        void* value = reinterpret_cast<char*>(&test) + field->offset;
        if (field->value->kind == Kind::Int32) *static_cast<int32_t*>(value) = GetInt(name);
        if (field->value->kind == Kind::Text) *static_cast<std::string*>(value) = text;
    }
}
double statePanel::Limit() const {
    const int given = GetInt(limitKey);
    // A missing, unreadable, zero or negative Seconds counts as not given: then a node that holds
    // a graph has 10 seconds and any other has 60.
    return given > 0 ? given : FixtureScene ? 10 : 60;
}
std::string statePanel::Name() const {
    // A node with neither graph nor step goes by its stateName, as in "Start.0". The scene must be
    // set, so this can only be asked after loading.
    const std::string& what = FixtureScene ? FixtureSceneString : FixtureType.empty() ? stateName : FixtureType;
    return what + "." + (scene->isInner ? scene->Name + "." : "") + std::to_string(id);
}

std::vector<statePanel*> statePanel::targets(EventConnectionType type, std::string_view result) const {
    std::vector<statePanel*> found;
    // After "OnVictory", both the edges for "OnVictory" and those without an outcome are followed,
    // in the order of the file. Find() gives no null here, since check() has refused edges to
    // nowhere.
    for (auto& edge : events)
        if (edge.Type == type && (edge.ResultTypeString.empty() || edge.ResultTypeString == result)) found.push_back(scene->Find(edge.targetId));
    return found;
}
std::vector<statePanel*> statePanel::GetNextNodes(bool timedOut, std::string_view result) const {
    return timedOut ? targets(EventConnectionType::Timeout, "") : targets(EventConnectionType::Sequence, result);
}

// ---- graphs

static std::string folder() { return streamingFolder() + "/stateMachine/Scenes/"; }

std::vector<std::string> stateScene::availableScenes() {
    std::vector<std::string> names;
    for (auto& file : std::filesystem::directory_iterator(folder()))
        if (file.path().extension() == ".txt") names.push_back(file.path().stem());
    std::vector<std::string> pieces;
    for (auto& name : names) {
        try {
            auto scene = JSONExtension::FromJson<stateScene>(FileOf(name));
            if (!scene) continue;
            // Nodes without a graph add an empty name, which does no harm, as no file in the list
            // has one. A graph that can't be read stays in the list, and its pieces aren't known.
            for (auto& state : scene->states) pieces.push_back(state.FixtureSceneString);
        } catch (const std::exception&) {}         // it says so itself, once it is asked for
    }
    std::erase_if(names, [&](auto& name) { return Contains(pieces, name); });
    std::ranges::sort(names);
    return names;
}
const std::vector<const Type*>& stateScene::TestFixtures() {
    // Gathered once, at the first call, so all steps must be described before that. A type without
    // create can't be made and is no step.
    static const std::vector<const engine::Type*> all = [] {
        std::vector<const engine::Type*> found;
        for (const engine::Type* type : allTypes())
            if (type->create && type->is(*typeSlot<UITest>)) found.push_back(type);
        return found;
    }();
    return all;
}
std::string stateScene::FileOf(const std::string& name) {
    // Dots and slashes are refused, so a name can't lead out of the folder. The unsigned char
    // matters: isalnum is undefined for negative values.
    auto isPlain = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-'; };
    if (name.empty() || !std::ranges::all_of(name, isPlain)) throw std::runtime_error("no name of a graph: '" + name + "'");
    return folder() + name + ".txt";
}

std::shared_ptr<stateScene> stateScene::LoadScene(const std::string& name) { return load(name, {}); }

std::shared_ptr<stateScene> stateScene::load(const std::string& name, std::vector<std::string> above) {
    const std::string file = FileOf(name);
    // above holds the graphs from the outermost down to the one that asks. Each call has its own
    // copy, so A may hold B twice side by side, but if B holds A, the list is A, B and A is
    // refused; else this would never end.
    if (Contains(above, name)) throw std::runtime_error("graph " + name + " contains itself");
    if (!std::filesystem::exists(file)) {
        std::string known;
        for (auto& other : availableScenes()) known += " " + other;
        throw std::runtime_error("there is no graph " + name + ", but" + known);
    }
    std::shared_ptr<stateScene> scene;
    try {
        scene = JSONExtension::FromJson<stateScene>(file);
    } catch (const JsonException& e) {
        throw std::runtime_error("graph " + name + ": " + e.what());
    }
    if (!scene) throw std::runtime_error("graph " + name + " is empty");
    // The file's name counts, whatever Name the text holds. It is set before check(), which puts
    // it into its messages.
    scene->Name = name;
    scene->isInner = !above.empty();
    above.push_back(name);
    for (statePanel& state : scene->states) {
        state.scene = scene.get();
        scene->check(state);
        if (!state.FixtureSceneString.empty()) state.FixtureScene = load(state.FixtureSceneString, above);
    }
    if (!scene->Find(0)) throw std::runtime_error("graph " + name + " has no node 0 to begin with");
    // Only after all nodes are checked, as it follows each edge without asking whether the target
    // is there.
    scene->arrange();
    return scene;
}

void stateScene::check(const statePanel& state) const {
    auto refuse = [&](const std::string& what) { throw std::runtime_error("graph " + Name + ", node " + std::to_string(state.id) + ": " + what); };
    // The node itself is among those counted, so exactly one is right.
    if (std::ranges::count(states, state.id, &statePanel::id) != 1) refuse("another one has the same id");
    const engine::Type* type = state.Type();
    if (!state.FixtureType.empty() && !type) refuse("there is no step " + state.FixtureType);
    if (type && !state.FixtureSceneString.empty()) refuse("it can't be a step and a graph");
    const auto results = state.Results();
    for (auto& edge : state.events) {
        if (std::ranges::count(states, edge.targetId, &statePanel::id) == 0) refuse("there is no node " + std::to_string(edge.targetId) + " to go to");
        // A node without a step has no outcomes, so on a node that holds a graph an edge with an
        // outcome is refused too.
        if (!edge.ResultTypeString.empty() && !Contains(results, std::string_view(edge.ResultTypeString))) refuse("it has no outcome " + edge.ResultTypeString);
        if (edge.Type < EventConnectionType::Sequence || edge.Type > EventConnectionType::Timeout) refuse("no edge has the type " + std::to_string(int(edge.Type)));
    }
    for (auto& [key, value] : state.Data)
        if (key != limitKey && !(type && type->field(key))) refuse("it has no field " + key);
}

void stateScene::arrange() {
    std::vector<statePanel*> row{Find(0)};
    if (row[0]->location.width == 0) row[0]->location = {0, 0, StateWidth, StateHeight};
    // row is both the queue and the list of who has been met, so circles end. It grows meanwhile,
    // hence the index. From a box at 0, 0 the first new target stands at 140, 0 and the second at
    // 140, 75, each as large as the box that leads to it.
    for (size_t i = 0; i < row.size(); ++i) {
        Rect next = row[i]->location;
        next.x += StateWidth + 40;
        // A copy, so that sorting the edges for the drawing leaves their order in the graph alone.
        auto edges = row[i]->events;
        std::ranges::stable_partition(edges, [](auto& edge) { return edge.Type != EventConnectionType::Parallel; });  // the way on goes straight
        for (auto& edge : edges) {
            statePanel* target = Find(edge.targetId);
            if (Contains(row, target)) continue;
            if (target->location.width == 0) target->location = next;
            next.y += StateHeight + 25;
            row.push_back(target);
        }
    }
}

statePanel* stateScene::Find(int id) {
    auto found = std::ranges::find(states, id, &statePanel::id);
    return found == states.end() ? nullptr : &*found;
}

// ---- made by code

stateScene stateScene::CreateNew() {
    stateScene scene;
    scene.AddState({100, 300, StateWidth, StateHeight}, "Start");
    scene.AddState({250, 300, StateWidth, StateHeight}, "Stop");
    return scene;
}
statePanel& stateScene::AddState(const Rect& place, const std::string& name) {
    // One more than the highest, so gaps stay: after 0, 1 and 7 comes 8. In an empty graph it is
    // 0, which is why CreateNew() must add Start before Stop. The reference handed back holds only
    // until the next AddState(), which may move all states.
    int id = 0;
    for (auto& state : states) id = std::max(id, state.id + 1);
    statePanel& made = states.emplace_back();
    made.location = place;
    made.stateName = name;
    made.id = id;
    return made;
}
void stateScene::Refactor() {
    for (statePanel& state : states) {
        if (state.id == 0) state.FixtureType.clear();
        std::erase_if(state.events, [&](auto& edge) { return !Find(edge.targetId); });
    }
}

void describeGraphs(Types& types) {
    {
        auto d = types.add<FSM_NS::EventConnection>("EventConnection");
        FIELD(d, targetId);
        FIELD(d, Type);
        FIELD(d, ResultTypeString);
    }
    {
        auto d = types.add<statePanel>("statePanel");
        FIELD(d, location);
        FIELD(d, stateName);
        FIELD(d, FixtureType);
        FIELD(d, FixtureSceneString);
        FIELD(d, events);
        FIELD(d, Data);
        FIELD(d, id);
    }
    // Left out are isInner and, in the nodes, scene and FixtureScene, which load() sets, and
    // runState.
    auto d = types.add<stateScene>("stateScene");
    FIELD(d, Name);
    FIELD(d, states);
}

}  // namespace Mirk
