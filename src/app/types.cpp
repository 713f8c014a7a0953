#include "app/types.h"
#include "app/behaviours/basebehaviour.h"
#include "app/pools/poolable.h"
#include "app/singletons/singleton.h"

namespace Mirk {

void describeJobs(Types&);

void describeApp(Types& types) {
    describeJobs(types);
    BaseBehaviour::describe(types);
    MirkSingletonBehaviour::describe(types);
    BaseBehaviourPoolable::describe(types);
}

}  // namespace Mirk
