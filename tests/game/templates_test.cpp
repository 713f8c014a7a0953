// Every template of the interface, in each language and on narrow and wide screens: nothing is missing, every text has room for
// its smallest letters, and every control can be reached.
#include <filesystem>
#include <set>
#include "content/texts/languagemanager.h"
#include "devtools/types.h"
#include "engine/scene/template.h"
#include "engine/ui/controls/scrollview.h"
#include "engine/ui/controls/selectable.h"
#include "engine/ui/text/text.h"
#include "game/battle/battletest.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/panels/herpelement.h"

namespace Mirk {
namespace {

// Gives the names as Resources::load takes them: the path below the templates' folder, without the
// ending. They are sorted because a directory is listed in no fixed order, and a failing run
// should be comparable with the last one.
std::vector<std::string> templatesBelow(const std::string& folder) {
    std::vector<std::string> names;
    std::filesystem::path root = Resources::folder() + "/templates";
    for (auto& file : std::filesystem::recursive_directory_iterator(root / folder))
        if (file.path().extension() == ".xml") names.push_back(file.path().lexically_relative(root).replace_extension().string());
    std::sort(names.begin(), names.end());
    return names;
}

struct TemplatesTest : Player {
    // The types are described once for the whole program, and another test may have done it
    // already, so each group is added just when one of its types is unknown.
    TemplatesTest() {
        engine::Game game = Mirk::game();
        if (!findType("LevelScene")) game.describe(types);
        if (!findType("DebugUI")) describeDevtools(types);
        LanguageManager::Init();
        SharedEventSystem::Initilize();
    }
    ~TemplatesTest() override { LanguageManager::SetLanguage(LanguageManager::DefaultLanguageID); }

    // Switches on all that the template keeps for later, so that it is looked at, too.
    static void showAll(SceneObject& object) {
        // Goes through a copy of the list, as switching objects on may change the children while
        // they are visited.
        for (SceneObject* child : std::vector(object.children())) showAll(*child);
        if (RectTransform::of(object)) object.setActive(true);
        if (auto* element = object.get<HerpElement>()) element->forceShow();
    }
    // Looks at the sheet as it stands now, so the caller has to play a frame after each change of
    // language or size.
    void check(SceneObject& sheet, const std::string& where) {
        std::vector<Text*> texts;
        sheet.getAllInChildren(texts);
        for (Text* text : texts)
            EXPECT_TRUE(text->text().empty() || text->fits()) << where << ": no room for \"" << text->text() << "\" at " << text->object().path();
        std::vector<Selectable*> controls;
        sheet.getAllInChildren(controls);
        for (Selectable* control : controls) {
            vec2 at = middleOf(control->object());
            // What lies in a scroll view may be outside the screen, since the player can bring it
            // in.
            bool scrolled = control->getInParents<ScrollView>();
            EXPECT_TRUE(scrolled || (at.x > 0 && at.y > 0 && at.x < float(input().width()) && at.y < float(input().height())))
                << where << ": out of reach: " << control->object().path();
        }
    }
};

TEST_F(TemplatesTest, HaveRoomForEveryLanguageOnEveryScreen) {
    std::set<int> languages;
    for (auto& entry : LanguageManager::Instance().Entries) languages.insert(entry.LanguageID);
    // If the table of languages failed to load, the loops below would pass without having looked
    // at anything.
    ASSERT_GE(languages.size(), 8u);
    for (const char* folder : {"GUI", "Gallery", "Devtools"})
        for (const std::string& name : templatesBelow(folder))
            for (vec2 screen : {vec2(1280, 720), vec2(1600, 720), vec2(1024, 768)}) {
                input().resize(int(screen.x), int(screen.y));
                play(1);
                Canvas& canvas = ScreenSpaceCanvas::Get(PanelLayer::Panel);
                auto original = Resources::load<Template>(name);
                ASSERT_TRUE(original) << name;
                // Without a rectangle at its root it is no part of the interface and has no place
                // on a canvas.
                if (!RectTransform::of(original->root())) continue;
                SceneObject& made = original->make(&canvas.object());
                showAll(made);
                // A panel may be kept small until it opens, which would draw the middles of its
                // controls together and hide those out of reach.
                made.transform().setLocalScale(1);
                for (int language : languages) {
                    LanguageManager::SetLanguage(language);
                    play(2);
                    check(made, name + " in " + std::to_string(language) + " at " + std::to_string(int(screen.x)));
                }
                // Each screen gets a newly made sheet, so nothing of the last one covers it.
                scenes().clear();
            }
}

}  // namespace
}  // namespace Mirk
