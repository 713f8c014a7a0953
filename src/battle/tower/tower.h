// Tower: where all lanes end. It has its health, knows who has climbed onto it, and falls in the way of whoever brings it down.
#pragma once
#include <span>
#include "app/behaviours/basebehaviour.h"
#include "foundation/lists/bufferedlist.h"

namespace Mirk {

class BaseEnemy;
class HPBarGUI;
class IShooter;
enum class TowerDestroyTypeEnum : int;

class Tower : public BaseBehaviour {
public:
    static constexpr int BaseHP = 100;

    void Initialize(IShooter& shooter);
    int HP() const { return hp_; }
    void OnDamage(int damage, TowerDestroyTypeEnum type);  // nothing more happens to a destroyed one
    void OnTowerDestroy(TowerDestroyTypeEnum type);
    Ref<Transform> HPTransform;                            // over which its bar floats; absent: over its foot
    HPBarGUI* HPGUI();                                     // it has one from then on; null: there is no display
    void FreeHPGUI();

    // ---- those on it, in the order in which they came
    std::span<const Ref<BaseEnemy>> EnemiesOnTower() const { return enemies_; }
    virtual void AddTowerEnemy(BaseEnemy& enemy);          // a running ability takes it instead
    void RemoveTowerEnemy(BaseEnemy& enemy);
    void ClearTowerEnemies();

    virtual void HitAnimation() {}                         // somebody knocks at its door
    static void describe(Types&);

protected:
    virtual void OnNormalDeath() {}
    virtual void OnOrcDeath() {}
    virtual void OnBomberDeath();                          // everybody near it goes with it
    void takeIn(BaseEnemy& enemy);                         // at the first free place
    void tellCount() const;
    Ref<IShooter> shooter_;
    BufferedList<Ref<BaseEnemy>> enemies_;

private:
    int hp_ = BaseHP;
    Ref<HPBarGUI> hpGUI_;
};

}  // namespace Mirk
