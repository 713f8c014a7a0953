// FieldTracker: knows what lies on the lanes and acts on those who come there: fields, traps, the edges of gaps. Twenty times a
// second it asks each of them about every living enemy of its lane; what follows from that, they do themselves.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"
#include "enemies/fields/ienemycollisionchecker.h"
#include "enemies/zones.h"
#include "foundation/lists/bufferedlist.h"

namespace Mirk {

class FieldTracker final : public BaseGameController, public ICallbackReceiver {
public:
    static constexpr float UpdateInterval = 0.05f;

    void Track(IEnemyCollisionChecker& field, FieldType type, int lane);  // asks it at once
    void UnTrack(IEnemyCollisionChecker& field);

    // These ask, too: whoever lies there may act meanwhile, even kill.
    bool Query(BaseEnemy& enemy, FieldType type);
    int Query(BaseEnemy& enemy);                                          // all kinds that it stands in, as bits

    void OnCallback(int methodID, float time) override;

private:
    struct FieldEntity {
        Ref<IEnemyCollisionChecker> Receiver;
        FieldType Type;
        int Lane;
    };
    void OnRelease() override;
    void ask(FieldEntity field);
    bool isTracked(const FieldEntity& field) const;
    BufferedList<FieldEntity> fields_;
    JobCancellationToken OnUpdateToken;
};

}  // namespace Mirk
