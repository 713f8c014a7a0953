// MiniMapGUI: the five lanes from above, the tower at their left end, and a sign for each living enemy and each trap. Only lanes
// that are in play are shown; the faced one is bright.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "app/pools/pooledref.h"
#include "battle/lanes.h"
#include "content/pictures/runtimeimage.h"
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

// A place for a trap, upright on its lane's line. They stand side by side: true distances would lay one over the other.
class TrapNode : public BaseBehaviourPoolable {
public:
    static constexpr float Nearest = 34, Distance = 26;  // along the line
    Ref<Image> CircleImage;                 // fills while the trap loads
    Ref<RuntimeImage> TrapImage;            // drains with its charges
    Ref<SceneObject> EmptyObject;
    Color EmptyBorderColor = white, ReadyColor = white, LoadingColor = white;

    void Setup(int lane, int which);
    void Fill(const MirkBundleObject* trap);  // null: it is free
    void Percentage(float loaded);
    void SetUsage(float left) { TrapImage->setFillAmount(left); }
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
    int ShowTrapPlace(int lane, int which);
    PooledRef<TrapNode> Trap(int sign) const { return find(traps_, sign); }
    static void describe(Types&);

private:
    void paint(int lane) const;
    int faced_ = middleLane;
    template <class T>
    static PooledRef<T> find(const std::vector<PooledRef<T>>& signs, int sign) {
        return sign > 0 && sign <= std::ssize(signs) ? signs[size_t(sign) - 1] : PooledRef<T>();
    }
    std::vector<PooledRef<EnemyNode>> signs_;  // of the whole level: a number is never used again
    std::vector<PooledRef<TrapNode>> traps_;
};

}  // namespace Mirk
