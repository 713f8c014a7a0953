#include "screens/level/minimapgui.h"

namespace Mirk {

void EnemyNode::UpdateProgress(float progress) {
    static_cast<RectTransform&>(transform()).setAnchoredPosition3D({(1 - progress) * WayLength, 0, 0});
}
void EnemyNode::describe(Types& types) {
    auto d = types.add<EnemyNode, BaseBehaviourPoolable>("EnemyNode");
    FIELD(d, Img);
}

void MiniMapGUI::OnPathOpened(int lane) {
    paint(lane);
    Paths.at(size_t(lane))->object().setActive(true);
}
void MiniMapGUI::OnSelectedPathChanged(int lane) {
    int before = std::exchange(faced_, lane);
    paint(before);
    paint(lane);
}
void MiniMapGUI::paint(int lane) const { Paths.at(size_t(lane))->get<Image>()->setColor(lane == faced_ ? Faced : Others); }

int MiniMapGUI::ShowEnemy(int lane, Color color) {
    auto* node = PoolManagement::ObjectPool::Spawn<EnemyNode>("GUI/EnemyNode", vec3(0), &Paths.at(size_t(lane))->object());
    if (!node) return 0;
    node->transform().setLocalScale(1);
    node->Img->setColor(color);
    node->UpdateProgress(0);
    signs_.emplace_back(node);
    return int(signs_.size());
}
PooledRef<EnemyNode> MiniMapGUI::find(int sign) const {
    return sign > 0 && sign <= std::ssize(signs_) ? signs_[size_t(sign) - 1] : PooledRef<EnemyNode>();
}
void MiniMapGUI::MoveEnemy(int sign, float progress) {
    if (auto node = find(sign)) node->UpdateProgress(progress);
}
void MiniMapGUI::HideEnemy(int sign) {
    if (auto node = find(sign)) node->Despawn();
}

void MiniMapGUI::describe(Types& types) {
    auto d = types.add<MiniMapGUI, BaseBehaviour>("MiniMapGUI");
    FIELD(d, Paths);
    FIELD(d, Faced);
    FIELD(d, Others);
}

}  // namespace Mirk
