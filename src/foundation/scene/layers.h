// The game's layers by number, and the masks by which casts choose them.
#pragma once
#include <cstdint>

namespace Mirk {

template <class... Layers>
constexpr uint32_t GetMask(Layers... layers) { return (0u | ... | (1u << (unsigned(layers) % 32))); }

namespace Layers {
constexpr int ENEMY_LAYER = 8;
constexpr int PROJECTILE_LAYER = 9;
constexpr int BODY_LAYER = 10;
constexpr int GROUND_LAYER = 11;
constexpr int OBJECT_LAYER = 12;
constexpr int ARMOR_LAYER = 13;
constexpr int PIERCING_LAYER = 14;
constexpr int HOME_LAYER = 16;   // archer, tower and arrows: they keep their colours while time is slowed
constexpr int LIT_LAYER = 17;    // of whom somebody speaks: he stays bright
constexpr int LIGHT_LAYER = 19;
constexpr int DESTROYABLEENEMYPROJECTILE_LAYER = 23;

constexpr uint32_t GROUND_LAYERMASK = GetMask(GROUND_LAYER);
// What arrows hit. Those that pierce pass through armour.
constexpr uint32_t PIERCING_LAYER_HIT_MASK_3D = GetMask(3, 6, 7, BODY_LAYER, GROUND_LAYER, LIGHT_LAYER, 20, 21, 22,
                                                        DESTROYABLEENEMYPROJECTILE_LAYER, 24, 27, 28, 29, 30, 31);
constexpr uint32_t PROJECTILE_LAYER_HIT_MASK_3D = PIERCING_LAYER_HIT_MASK_3D | GetMask(ARMOR_LAYER);

// What every scene knows.
constexpr int DEFAULT_LAYER = 0, TRANSPARENTFX_LAYER = 1, IGNORE_RAYCAST_LAYER = 2, WATER_LAYER = 4, UI_LAYER = 5;
constexpr uint32_t DEFAULT_LAYERMASK = GetMask(DEFAULT_LAYER), TRANSPARENTFX_LAYERMASK = GetMask(TRANSPARENTFX_LAYER),
                   IGNORE_RAYCAST_LAYERMASK = GetMask(IGNORE_RAYCAST_LAYER), WATER_LAYERMASK = GetMask(WATER_LAYER),
                   UI_LAYERMASK = GetMask(UI_LAYER);
}  // namespace Layers

}  // namespace Mirk
