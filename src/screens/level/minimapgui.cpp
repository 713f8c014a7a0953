/*
 * Draws the lanes and the signs on them. Each sign is a pooled node under its lane's line, and its
 * number is its position in a list plus one. 0 means that no node could be had; find answers it
 * with an empty reference, so later calls with it do nothing. The lists only grow, which keeps
 * older numbers valid after a sign is gone.
 */
#include "screens/level/minimapgui.h"

namespace Mirk {

void EnemyNode::UpdateProgress(float progress) {
    // The tower is at 0: progress 0.25 puts the sign at 90 of 120.
    static_cast<RectTransform&>(transform()).setAnchoredPosition3D({(1 - progress) * WayLength, 0, 0});
}
void EnemyNode::describe(Types& types) {
    auto d = types.add<EnemyNode, BaseBehaviourPoolable>("EnemyNode");
    FIELD(d, Img);
}

void TrapNode::Setup(int lane, int which) {
    transform().setLocalScale(1);
    transform().setLocalRotation(turnAbout({0, 0, 1}, LaneYaw(lane)));
    // Places 0, 1 and 2 lie at 34, 60 and 86.
    static_cast<RectTransform&>(transform()).setAnchoredPosition3D({Nearest + Distance * float(which), 0, 0});
    Fill(nullptr);
}
void TrapNode::Fill(const MirkBundleObject* trap) {
    EmptyObject->setActive(!trap);
    TrapImage->object().setActive(trap);
    if (trap) TrapImage->SetTextureObj(*trap);
    // Usage and circle are reset, so nothing remains of the trap that was here before or of the
    // node's last use.
    SetUsage(1);
    CircleImage->setFillAmount(1);
    CircleImage->setColor(trap ? ReadyColor : EmptyBorderColor);
}
void TrapNode::Percentage(float loaded) {
    CircleImage->setFillAmount(loaded);
    CircleImage->setColor(loaded < 1 ? LoadingColor : ReadyColor);
}
void TrapNode::describe(Types& types) {
    auto d = types.add<TrapNode, BaseBehaviourPoolable>("TrapNode");
    FIELD(d, CircleImage); FIELD(d, TrapImage); FIELD(d, EmptyObject);
    FIELD(d, EmptyBorderColor); FIELD(d, ReadyColor); FIELD(d, LoadingColor);
}

void MiniMapGUI::OnPathOpened(int lane) {
    paint(lane);
    Paths.at(size_t(lane))->object().setActive(true);
}
void MiniMapGUI::OnSelectedPathChanged(int lane) {
    // faced_ must change before the painting, since paint compares with it: the old lane then
    // turns to Others, the new one to Faced.
    int before = std::exchange(faced_, lane);
    paint(before);
    paint(lane);
}
void MiniMapGUI::paint(int lane) const { Paths.at(size_t(lane))->get<Image>()->setColor(lane == faced_ ? Faced : Others); }

int MiniMapGUI::ShowEnemy(int lane, Color color) {
    auto* node = PoolManagement::ObjectPool::Spawn<EnemyNode>("GUI/EnemyNode", vec3(0), &Paths.at(size_t(lane))->object());
    if (!node) return 0;
    // A node from the pool may still carry its last scale, colour and position.
    node->transform().setLocalScale(1);
    node->Img->setColor(color);
    node->UpdateProgress(0);
    signs_.emplace_back(node);
    return int(signs_.size());
}
void MiniMapGUI::MoveEnemy(int sign, float progress) {
    if (auto node = find(signs_, sign)) node->UpdateProgress(progress);
}
void MiniMapGUI::HideEnemy(int sign) {
    if (auto node = find(signs_, sign)) node->Despawn();
}
int MiniMapGUI::ShowTrapPlace(int lane, int which) {
    auto* node = PoolManagement::ObjectPool::Spawn<TrapNode>("GUI/TrapNode", vec3(0), &Paths.at(size_t(lane))->object());
    if (!node) return 0;
    node->Setup(lane, which);
    traps_.emplace_back(node);
    return int(traps_.size());
}

void MiniMapGUI::describe(Types& types) {
    auto d = types.add<MiniMapGUI, BaseBehaviour>("MiniMapGUI");
    FIELD(d, Paths);
    FIELD(d, Faced);
    FIELD(d, Others);
}

}  // namespace Mirk
