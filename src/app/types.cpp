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
#include "app/routines/coroutinehandler.h"
#include "app/singletons/singleton.h"

namespace Mirk {

void describeJobs(Types&);

void describeApp(Types& types) {
    describeJobs(types);
    BaseBehaviour::describe(types);
    MirkSingletonBehaviour::describe(types);
    CoroutineHandler::describe(types);
    LookAt::describe(types);
    BaseBehaviourPoolable::describe(types);
    GameObjectPool::describe(types);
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
