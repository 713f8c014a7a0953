// UITest: one step on a player's way through the game. It waits for what he would see, presses what he would press, and may name an
// outcome that decides what comes next. It is a component: when it is over, it goes, and takes its routines and listeners along.
//
//   class OpenSmithTest : public UITest {
//       Routine Test() override { co_await Press("MenuGUI/SmithButton"); }
//   };
//
// Everything goes through the pointer, as a player's hand does: what he can't reach, no step can press.
#pragma once
#include <string_view>
#include "devtools/walks/conditions.h"

namespace Mirk {

class RecentEvents;

class UITest : public Component {
public:
    std::string_view Result;                             // the outcome; empty: none
    virtual std::vector<std::string_view> Results() const { return {}; }  // all outcomes that it can have

    Routine RunAllTests();
    const Condition* Awaited() const { return awaited_.get(); }  // null: it waits for nothing just now
    static void describe(Types& types) { types.add<UITest, Component>("UITest"); }

protected:
    virtual Routine SetUp() { co_return; }
    virtual Routine Test() = 0;
    virtual Routine TearDown() { co_return; }

    // Asked at once, and then at the end of each frame, when everything lies where it is seen.
    //   co_await WaitFor<ObjectAppeared<StoryGUI>>();    co_await WaitFor<LabelTextAppeared>("Panel/Title", "Options");
    template <class C, class... A>
    Routine WaitFor(const A&... what) { return wait(std::make_shared<C>(what...)); }
    RecentEvents& Recent() const;                        // what waits can look back at
    Routine LoadScene(int index);                        // as every change of scenes goes
    Routine AssertLabel(std::string path, std::string text);
    Routine Press(std::string path);
    Routine Press(Ref<SceneObject> button);              // throws when the button doesn't tell it

private:
    Routine wait(std::shared_ptr<Condition> condition);
    Routine reveal(Ref<SceneObject> button);             // in its list
    std::shared_ptr<Condition> awaited_;
};

// The first component of that class whose object has that name.
template <class T>
T* FindUIElementOrNull(std::string_view name) {
    std::vector<T*> all;
    world().findAllActive(all);
    auto found = std::ranges::find_if(all, [&](T* element) { return element->object().name() == name; });
    return found == all.end() ? nullptr : *found;
}
template <class T>
T& FindUIElement(std::string_view name) {
    if (T* found = FindUIElementOrNull<T>(name)) return *found;
    throw std::runtime_error(nameOf(typeid(T)) + " not found: " + std::string(name));
}

}  // namespace Mirk
