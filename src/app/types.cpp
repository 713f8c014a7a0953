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

namespace Mirk {

void describeJobs(Types&);

static void nameLayers() {
    using namespace Mirk::Layers;
    constexpr std::pair<int, const char*> names[] = {
        {TRANSPARENTFX_LAYER, "TransparentFX"}, {UI_LAYER, "UI"}, {ENEMY_LAYER, "Enemy"}, {PROJECTILE_LAYER, "Projectile"}, {BODY_LAYER, "Body"}, {GROUND_LAYER, "Ground"},
        {OBJECT_LAYER, "Object"}, {ARMOR_LAYER, "Armor"}, {PIERCING_LAYER, "Piercing"}, {LIGHT_LAYER, "Light"},
        {DESTROYABLEENEMYPROJECTILE_LAYER, "DestroyableEnemyProjectile"}};
    for (auto [layer, name] : names) layers().setName(layer, name);
}

void describeApp(Types& types) {
    nameLayers();
    describeJobs(types);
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
