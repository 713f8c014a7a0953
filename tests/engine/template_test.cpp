/*
 * Parses object trees from markup, copies them into the world and checks that values, references
 * and nested templates arrive intact. The types at the top are described to the type registry,
 * which lets the markup set their fields and call their actions by name. Most tests go from text
 * through a template to a copy and then look at the copy's components; files are written only
 * where one template uses another or a field loads one. Paths in the markup become references to
 * objects, components or interfaces, and those have to point into the copy, not back into the
 * template.
 */
#include "engine/scene/template.h"
#include <filesystem>
#include <fstream>
#include "engine/enginetest.h"
#include "engine/scene/layers.h"
#include "engine/scene/markup.h"

namespace engine {
namespace {

struct IHit {
    virtual int hit(int) = 0;

protected:
    // Not virtual, and therefore protected: nobody can delete an object through this interface.
    ~IHit() = default;
};
// The gap between the numbers shows whether a name is turned into its value or merely into its
// place in the list: Gold must give 4, not 1.
enum class Metal : int { Iron = 1, Gold = 4 };
struct Item {
    int id = -1;
    // Being virtual, it lets a list of Item pointers own a Key as well, and makes the dynamic_cast
    // in the test possible.
    virtual ~Item() = default;
    static void describe(Types& types) { auto d = types.add<Item>("Item"); FIELD(d, id); }
};
struct Key : Item {
    Ref<SceneObject> door;
    static void describe(Types& types) { auto d = types.add<Key, Item>("Key"); FIELD(d, door); }
};
struct Label {
    // Converts from a plain string, as the markup gives the whole label in one attribute and not
    // as an element with a key.
    Label(std::string text = "") : key(std::move(text)) {}
    std::string key;
    static void describe(Types& types) { auto d = types.add<Label>("Label"); FIELD(d, key); }
};
struct Reward {
    int gold = 0;
    std::string text;
    static void describe(Types& types) { auto d = types.add<Reward>("Reward"); FIELD(d, gold); FIELD(d, text); }
};

class Enemy : public Component {
public:
    static void describe(Types& types) { auto d = types.add<Enemy, Component>("Enemy"); FIELD(d, speed); ACTION(d, Die); }
    float speed = 1.5f;
    bool dead = false;

protected:
    // Protected, yet it can be registered, because describe is a member of the same class. Goblin
    // inherits the action.
    void Die() { dead = true; }
};
// With a virtual base, the way from a Goblin to its IHit is looked up at run time, so a reference
// can't be copied by adding a fixed offset. Zone has the same interface as an ordinary base.
class Goblin : public Enemy, public virtual IHit {
public:
    static void describe(Types&);
    // Lowers the health and returns what is left, while a Zone multiplies; the result tells which
    // of the two was hit.
    int hit(int n) override { return health -= n; }
    Ref<IHit> head;
    Ref<Goblin> friendOf;
    std::vector<Ref<SceneObject>> bones;
    Asset<Template> weapon;
    Metal metal = Metal::Iron;
    vec3 aim{0};
    quat turn{1, 0, 0, 0};
    std::vector<int> numbers;
    std::vector<Reward> rewards;
    std::optional<Reward> best;
    std::optional<Label> label;
    std::vector<std::shared_ptr<Item>> items;
    // Health is described below and can be set from markup; shots is not, and changes only through
    // the actions.
    int health = 10, shots = 0;

private:
    std::string title = "goblin";
    void Shoot() { ++shots; }
    void Buy(int n) { shots += n; }
};
void Goblin::describe(Types& types) {
    auto d = types.add<Goblin, Enemy, IHit>("Goblin");
    FIELD(d, head); FIELD(d, friendOf); FIELD(d, bones); FIELD(d, weapon); FIELD(d, metal); FIELD(d, aim); FIELD(d, turn); FIELD(d, numbers);
    FIELD(d, rewards); FIELD(d, best); FIELD(d, label); FIELD(d, items); FIELD(d, health); FIELD(d, title);
    ACTION(d, Shoot); ACTION(d, Buy);
}
class Zone : public Component, public IHit {
public:
    static void describe(Types& types) { auto d = types.add<Zone, Component, IHit>("Zone"); FIELD(d, factor); }
    int hit(int n) override { return n * factor; }
    int factor = 2;
};

class TemplateTest : public EngineTest {
protected:
    TemplateTest() {
        describe<Item, Key, Label, Reward, Enemy, Goblin, Zone>();
        // The slots outlive a single test, so the enum and the interface are registered only if an
        // earlier test in this process hasn't done it.
        if (!enumSlot<Metal>) types.enumeration<Metal>("Metal", {{"Iron", Metal::Iron}, {"Gold", Metal::Gold}});
        if (!typeSlot<IHit>) types.interface<IHit>("IHit");
        Resources::setFolder(folder);
        std::filesystem::create_directories(folder + "/templates");
        std::filesystem::create_directories(folder + "/scenes");
    }
    ~TemplateTest() override { std::filesystem::remove_all(folder); }
    void write(const std::string& path, const char* text) { std::ofstream(folder + "/" + path) << text; }
    static std::shared_ptr<Template> parse(const char* text) { return Template::parse(text, "test.xml"); }
    // The process id keeps test programs that run side by side out of each other's files.
    const std::string folder = testing::TempDir() + "assets" + std::to_string(getpid());
};

TEST_F(TemplateTest, ValuesReferencesAndCopies) {
    // The Goblin names Body and Body/Head before the markup declares them, so paths can be
    // resolved only when the whole tree exists. A path starts at the object that holds the
    // component, and "." is that object itself.
    auto t = parse(R"(<object name="Goblin" layer="8" position="1 2 3">
  <Goblin speed="2.5" health="7" head="Body/Head" friendOf="." bones="Body; Body/Head;." metal="Gold"
          aim="0 1 -2.5" turn="0 90 0" numbers="3 -4 0x10" label="goblin_name">
    <rewards><item gold="5" text="a b"/><item gold="9"/></rewards>
    <best gold="7"/>
    <items><Item id="4"/><Key id="5" door="Body"/></items>
  </Goblin>
  <object name="Body" active="false"><object name="Head"><Zone factor="3"/></object></object>
</object>)");
    auto* original = t->root().get<Goblin>();
    SceneObject& outside = world().create("Outside");
    // This object isn't part of the template. References into the tree are turned towards the
    // copy, but this one must stay as it is.
    original->bones.push_back(&outside);
    SceneObject& copy = t->make();
    SceneObject *body = copy.find("Body"), *head = copy.find("Body/Head");
    t.reset();  // a copy needs nothing of its template

    auto* g = copy.get<Goblin>();
    EXPECT_EQ(copy.layer(), 8);
    EXPECT_EQ(copy.transform().position(), vec3(1, 2, 3));
    EXPECT_FALSE(body->active());
    EXPECT_TRUE(g->speed == 2.5f && g->health == 7 && g->metal == Metal::Gold && g->aim == vec3(0, 1, -2.5f));
    // Three angles in the markup fill a quaternion: 90 degrees about y turn forward, (0, 0, 1),
    // into (1, 0, 0).
    EXPECT_GT(glm::dot(g->turn * vec3(0, 0, 1), vec3(1, 0, 0)), 0.9999f);
    EXPECT_EQ(g->numbers, (std::vector{3, -4, 16}));
    EXPECT_TRUE(g->rewards.size() == 2 && g->rewards[0].text == "a b" && g->rewards[1].gold == 9 && g->best->gold == 7);
    EXPECT_EQ(g->label->key, "goblin_name");
    EXPECT_EQ(g->items[0]->id, 4);
    EXPECT_EQ(dynamic_cast<Key&>(*g->items[1]).door, body);
    EXPECT_EQ(g->friendOf, g);
    // Head's Zone has the factor 3, so hitting it with 2 gives 6.
    EXPECT_EQ(g->head->hit(2), 6);  // through an interface
    EXPECT_EQ(typesThatImplement<IHit>(), (std::vector<const Type*>{typeSlot<Goblin>, typeSlot<Zone>}));
    EXPECT_TRUE(g->bones[0] == body && g->bones[1] == head && g->bones[2] == &copy && g->bones[3] == &outside);

    g->head = g;  // a virtual base: its place differs in each object
    // Copies the whole object under Body and returns the matching component. Body is inactive, so
    // the new object isn't active in the scene either.
    Goblin& second = world().copy(*g, body);
    EXPECT_EQ(second.head.get(), static_cast<IHit*>(&second));
    EXPECT_TRUE(second.object().parent() == body && !second.object().activeInScene());
    // Shoot adds 1 and Buy adds 4, which makes the 5 shots below. Die comes from the base class,
    // and an unknown action returns false instead of throwing.
    EXPECT_TRUE(copy.call("Shoot") && copy.call("Buy", 4) && copy.call("Die") && !copy.call("Nothing"));
    EXPECT_TRUE(g->shots == 5 && g->dead);
}

TEST_F(TemplateTest, TemplatesInsideTemplates) {
    unload();  // what tests without a world have left
    layers().setName(13, "Blades");
    write("templates/Axe.xml", R"(<object name="Axe"><Zone factor="2"/><object name="Edge"><Zone factor="5"/></object></object>)");
    // A component listed inside a use changes the one the template already has, and an at element
    // does the same for an object deeper down. Edge's factor goes from 5 to 7 on the left only.
    write("templates/Armed.xml", R"(<object name="Armed"><Goblin bones="Left;Right" head="Left/Edge"/>
      <use template="Axe" name="Left"><Zone factor="3"/><at path="Edge" active="false" layer="Blades"><Zone factor="7"/></at></use>
      <use template="Axe" name="Right" position="1 0 0"><object name="Ribbon"/></use></object>)");
    // Here the changes reach through two levels. "Left" is looked up from Armed, where the Goblin
    // sits, while "/Armed" starts at the top of this file's tree. Edge has no Goblin yet, so it
    // gets a new one.
    write("templates/Chief.xml", R"(<object name="Chief"><use template="Armed"><Goblin health="99" bones="Left"/>
      <at path="Left/Edge"><Goblin friendOf="/Armed"/></at></use><Goblin weapon="Axe"/></object>)");
    SceneObject& chief = Resources::load<Template>("Chief")->make();
    SceneObject& armed = *chief.find("Armed");
    auto* g = armed.get<Goblin>();
    EXPECT_EQ(armed.find("Left")->get<Zone>()->factor, 3);
    EXPECT_EQ(armed.find("Right")->get<Zone>()->factor, 2);
    // The head was bound to Left/Edge inside Armed, and its Zone now has the factor 7: 1 * 7.
    EXPECT_EQ(g->head->hit(1), 7);
    EXPECT_EQ(armed.find("Left/Edge")->layer(), 13);
    EXPECT_TRUE(!armed.find("Left/Edge")->active() && armed.find("Right/Ribbon") && !armed.find("Left/Ribbon"));
    // A list given again replaces the old one, so Left and Right shrink to Left alone.
    EXPECT_TRUE(g->health == 99 && g->bones.size() == 1 && g->bones[0] == armed.find("Left"));
    EXPECT_EQ(armed.find("Left/Edge")->get<Goblin>()->friendOf, g);
    size_t count = Resources::count();
    Resources::unloadUnused();
    // Chief, Armed and Axe were loaded. Objects don't hold the template they were made from, so
    // two can go, but the weapon field still holds Axe.
    EXPECT_EQ(Resources::count(), count - 2);  // a field holds the third
    EXPECT_EQ(chief.get<Goblin>()->weapon->root().name(), "Axe");
    EXPECT_FALSE(Resources::load<Template>("Missing"));
}

TEST_F(TemplateTest, MistakesNameFileAndLine) {
    write("templates/Loop.xml", "<object><use template='Loop'/></object>");
    const char* cases[][2] = {
        {"<object>\n<Goblin\n speed='1'\n sped='2'/></object>", "test.xml:4: Goblin has no field sped"},
        {"<object>\n<Goblin speed='fast'/></object>", "test.xml:2: not a valid value: fast"},
        {"<object>\n<Goblin metal='Tin'/></object>", "test.xml:2: not a valid value: Tin"},
        {"<object>\n<Goblin aim='1 2'/></object>", "test.xml:2: Vector3 has 3 values, not 2"},
        {"<object>\n\n<Gobln/></object>", "test.xml:3: no such component: Gobln"},
        {"<object>\n<Goblin head='Nose'/></object>", "test.xml:2: no object Nose"},
        {"<object>\n<Goblin friendOf='Nose'/><object name='Nose'/></object>", "test.xml:2: Nose has no Goblin"},
        {"<object>\n<Goblin></object>", "test.xml:2: Start-end tags mismatch"},
        {"<object layer='32'/>", "test.xml:1: layers go from 0 to 31"},
        {"<object>\n<use template='Nothing'/></object>", "test.xml:2: no such template: Nothing"},
        {"<object>\n<use template='Loop'/></object>", "Loop needs itself"},
        {"<object>\n<at/></object>", "test.xml:2: no object "},
        {"<goblin/>", "test.xml:1: expected object, rect or use, not goblin"},
    };
    for (auto& [text, expected] : cases) {
        try {
            parse(text);
            // Reached only if the faulty text was accepted.
            ADD_FAILURE() << text;
        } catch (const std::exception& e) {
            EXPECT_STREQ(e.what(), expected);
        }
    }
    // Loading the nested cases may leave templates in the cache, and they are released before
    // counting. Objects built before a mistake was found must be gone too.
    Resources::unloadUnused();
    EXPECT_EQ(world().count(), 0u);  // nothing of them stays
}

TEST_F(TemplateTest, AFieldSetTwiceHoldsTheLastValue) {
    // The attribute asks for four references and the element after it for one. A and B come later
    // in the text, so the four are still waiting when the element is read, and must not be filled
    // in afterwards.
    auto t = parse(R"(<object><Goblin bones="A;B;A;B"><bones><item value="B"/></bones></Goblin><object name="A"/><object name="B"/></object>)");
    EXPECT_EQ(t->root().get<Goblin>()->bones, std::vector<Ref<SceneObject>>{t->root().find("B")});
}

}  // namespace
}  // namespace engine
