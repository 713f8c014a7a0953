/*
 * Gives the scene's layers their names and contacts, then puts the types of the app layer on
 * record. One call to describeApp does both: setUpLayers fills the shared layer table, and the
 * describe functions after it write into the one registry that is passed in. Nothing is kept here,
 * so a further type needs just one more call in describeApp.
 */
#include "app/types.h"
#include "app/behaviours/basebehaviour.h"
#include "app/flow/applicationstate.h"
#include "app/flow/control.h"
#include "app/flow/loadingscreen.h"
#include "app/flow/logo.h"
#include "app/flow/loadinghandler.h"
#include "app/motion/lookat.h"
#include "app/pools/componentpool.h"
#include "app/pools/effectpool.h"
#include "app/pools/poolable.h"
#include "app/pools/prefabpool.h"
#include "app/routines/coroutinehandler.h"
#include "app/singletons/singleton.h"
#include "engine/scene/layers.h"
#include "foundation/scene/layers.h"
#include "foundation/scene/transformvalue.h"
#include "foundation/space/vectors.h"

namespace Mirk {

void describeJobs(Types&);

static void setUpLayers() {
    using namespace Mirk::Layers;
    constexpr std::pair<int, const char*> names[] = {
        {TRANSPARENTFX_LAYER, "TransparentFX"}, {UI_LAYER, "UI"}, {ENEMY_LAYER, "Enemy"}, {PROJECTILE_LAYER, "Projectile"}, {BODY_LAYER, "Body"}, {GROUND_LAYER, "Ground"},
        {OBJECT_LAYER, "Object"}, {ARMOR_LAYER, "Armor"}, {PIERCING_LAYER, "Piercing"}, {HOME_LAYER, "Home"}, {LIGHT_LAYER, "Light"},
        {DESTROYABLEENEMYPROJECTILE_LAYER, "DestroyableEnemyProjectile"}};
    for (auto [layer, name] : names) layers().setName(layer, name);

    // Who touches whom. Arrows find enemies by casts, and what is thrown at the archer must not burst on the ground below it.
    constexpr std::pair<int, uint32_t> touches[] = {
        {ENEMY_LAYER, 0}, {BODY_LAYER, 0}, {ARMOR_LAYER, 0}, {GROUND_LAYER, GetMask(OBJECT_LAYER)}, {OBJECT_LAYER, GetMask(GROUND_LAYER)},
        {PROJECTILE_LAYER, GetMask(PIERCING_LAYER, DESTROYABLEENEMYPROJECTILE_LAYER)},
        {PIERCING_LAYER, GetMask(PROJECTILE_LAYER)}, {DESTROYABLEENEMYPROJECTILE_LAYER, GetMask(PROJECTILE_LAYER)}};
    // A row settles its layer against all 32 layers, so a mask of 0 leaves it touching none. Bit
    // number "other" of the mask is the answer for that pair. Contacts stand in both rows, Ground
    // with Object and Object with Ground: change both sides together, or the later row may undo
    // the earlier one.
    for (auto [layer, others] : touches)
        for (int other = 0; other < 32; ++other) layers().setTouch(layer, other, others >> other & 1);
}

void describeApp(Types& types) {
    setUpLayers();
    Vector2Range::describe(types);
    Vector3Range::describe(types);
    TransformValue::describe(types);
    describeJobs(types);
    // A base comes before what derives from it: BaseBehaviour here, then MirkSingletonBehaviour. A
    // new class belongs below its base.
    BaseBehaviour::describe(types);
    MirkSingletonBehaviour::describe(types);
    CoroutineHandler::describe(types);
    LookAt::describe(types);
    BaseBehaviourPoolable::describe(types);
    GameObjectPool::describe(types);
    PrefabPool::describe(types);
    EffectPool::describe(types);
    GlobalPool::describe(types);
    WexaAppControlBehaviour::describe(types);
    types.interface<IPreload>("IPreload");
    types.interface<ILoadingGUI>("ILoadingGUI");
    LoadingGUIInternal::describe(types);
    Logo::describe(types);
    ApplicationStateManager::describe(types);
    AndroidInputChecker::describe(types);
}

}  // namespace Mirk
