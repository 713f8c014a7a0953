// Board: the panel over the range. It counts hits and calls the next goblin.
#pragma once
#include "engine/scene/sceneobject.h"

namespace engine {
class Text;
}
namespace range {

class Board : public engine::Component {
public:
    enum Zone { Head, Chest, Leg };
    static void count(Zone zone);         // nothing where no board stands
    void onWake() override;
    static void describe(engine::Types&);

private:
    void NextGoblin();                    // called by its button
    void show();

    engine::Ref<engine::SceneObject> goblin_;
    std::vector<engine::Ref<engine::Text>> lines_;  // one for each zone
    int hits_[3] = {};
    static inline constinit engine::Ref<Board> board_;
};

}  // namespace range
