// SpriteUVAnimator: shows pictures in turn, on a sprite or on an image of the ui: flames, eyes that blink.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/render/texture.h"

namespace Mirk {

class SpriteUVAnimator final : public BaseBehaviour {
public:
    std::vector<Asset<Texture>> Sprites;
    float Speed = 1;  // seconds for all of them
    void onEnable() override;
    void onFrame() override;
    static void describe(Types&);

private:
    int shown_ = -1;
    float clock_ = 0;
};

}  // namespace Mirk
