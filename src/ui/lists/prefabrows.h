// Rows that are filled with copies of one object, such as the days of a map: <MultiHorizontalLayoutGroup Prefab="Tile"
// Groups="Row0; Row1" ElementsInRows="6 6"/>. And a row of buttons through which the keys go round.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "engine/ui/controls/button.h"

namespace Mirk {

class MultiHorizontalLayoutGroup : public BaseBehaviour {
public:
    Ref<SceneObject> Prefab;
    std::vector<Ref<SceneObject>> Groups;
    std::vector<int32_t> ElementsInRows;
    void MirkAwake() override;
    static void describe(Types&);

protected:
    virtual void OnNewElement(SceneObject& /*element*/, int /*row*/, int /*column*/, int /*number*/) {}
};

// One of its buttons is always selected, so that keys and pads never lose their place.
class ButtonGroup final : public BaseBehaviour {
public:
    int32_t DefaultSelection = 0;
    void Refresh();                          // selects the one that was selected last
    static void SetActiveLast();             // in the group that was used last
    void onEnable() override;
    void onLate() override;
    static void describe(Types&);

private:
    std::vector<Ref<Button>> buttons_;
    int current_ = 0;
    static inline constinit Ref<ButtonGroup> lastInstance;
};

}  // namespace Mirk
