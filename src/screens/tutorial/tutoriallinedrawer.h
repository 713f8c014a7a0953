// TutorialLineDrawer: the green line on which a newcomer shall lay his own. It ends before the ring around its target, so that he is seen.
#pragma once
#include "app/singletons/singleton.h"
#include "engine/render/linerenderer.h"

namespace Mirk {

class TutorialLineDrawer final : public MirkSingleton<TutorialLineDrawer> {
public:
    static constexpr SingletonOptions options{.PrefabName = "Battle/TutorialLine"};
    static constexpr float Width = 0.125f, ValidWidth = 0.2f;

    void SetTutorialLine(vec3 force, vec3 target);  // the way of that shot
    void SetValidTutorialLine(bool valid);     // the player's pull is right: it lies over his
    static void ForceClear();
    static void describe(Types& types) { types.add<TutorialLineDrawer, MirkSingletonBehaviour, ISingleton>("TutorialLineDrawer"); }
};

}  // namespace Mirk
