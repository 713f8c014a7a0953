// MiniMapGUI: the five lanes from above, the tower at their left end, and a sign for each living enemy. Only lanes on which
// somebody has come are shown; the faced one is bright.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "app/pools/pooledref.h"
#include "battle/lanes.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

// An enemy's sign. It is a child of its lane's line.
class EnemyNode : public BaseBehaviourPoolable {
public:
    static constexpr float WayLength = 120;
    Ref<Image> Img;
    void UpdateProgress(float progress);  // from 0, where enemies begin, to 1 at the tower
    static void describe(Types&);
};

class MiniMapGUI : public BaseBehaviour {
public:
    std::vector<Ref<RectTransform>> Paths;  // the lanes' lines
    Color Faced = white, Others = white;

    void OnPathOpened(int lane);
    void OnSelectedPathChanged(int lane);
    int ShowEnemy(int lane, Color color);   // its sign's number, from 1
    void MoveEnemy(int sign, float progress);
    void HideEnemy(int sign);
    static void describe(Types&);

private:
    void paint(int lane) const;
    int faced_ = middleLane;
    PooledRef<EnemyNode> find(int sign) const;
    std::vector<PooledRef<EnemyNode>> signs_;  // of the whole level: a number is never used again
};

}  // namespace Mirk
