// RuntimeAtlas: one large picture that holds all those which the game shows by reference, so that a page full of them is drawn in a
// few goes. A picture gets its place when it is first asked for. When there is no room, those that nobody shows any more go, the
// others are packed anew, the largest first, and the atlas grows if it must.
//
//   picture_ = RuntimeAtlas::Instance().Get("icons/arrow");      // keeps it there
//   if (picture_->Ready()) draw(picture_->texture(), picture_->uvRect);
#pragma once
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>
#include "app/singletons/singleton.h"
#include "engine/core/event.h"
#include "engine/render/texture.h"
#include "foundation/mirk.h"

namespace Mirk {

// A picture in the atlas. It moves when the atlas is packed anew: see RuntimeAtlas::OnAtlasTextureChanged.
class AtlasPicture {
public:
    bool Ready();                           // false: another thread unpacks it, so ask again in the next frame
    const Asset<Texture>& texture() const;  // what it is drawn out of: the atlas, or itself where there was no room for it
    Rect uvRect{0, 0, 1, 1};                // where it lies there
    const Asset<Texture> picture;           // itself: its measures, and its pixels for when it moves

    explicit AtlasPicture(Asset<Texture> texture) : picture(std::move(texture)) {}

private:
    friend class RuntimeAtlas;
    enum { Loading, Placed, Alone } state_ = Loading;
    int x_ = 0, y_ = 0;
};

class RuntimeAtlas final : public BasicSingleton<RuntimeAtlas> {
public:
    static constexpr int StartAtlasSize = 1024, SizeStep = 300, MaxSize = 4096, TEXTURE_PADDING = 8;

    RuntimeAtlas();
    std::shared_ptr<AtlasPicture> Get(const std::string& path);  // null: there is no such picture
    int Size() const { return size_; }
    void Clean();                    // between two scenes: only what is still shown stays, in as little room as it needs
    Event<> OnAtlasTextureChanged;   // all have a new place

private:
    // A rectangle of the atlas: free, taken, or cut into two.
    struct Node {
        int x, y, width, height;
        bool taken = false;
        std::unique_ptr<Node> child[2];
        Node* Insert(int width, int height);
    };
    friend class AtlasPicture;
    void settle(AtlasPicture& picture);
    static Node* roomFor(const AtlasPicture& picture, Node& root);  // null: none is left
    void place(AtlasPicture& picture, const Node& node);
    void copy(const AtlasPicture& picture);
    std::vector<AtlasPicture*> shown();                         // forgets the others
    // In the first size from this one on that has room. False: none has, and all stay where they are.
    bool pack(std::vector<AtlasPicture*> pictures, int size);

    int size_ = StartAtlasSize;
    Asset<Texture> texture_;
    std::unique_ptr<Node> root_;
    std::unordered_map<std::string, std::shared_ptr<AtlasPicture>> pictures_;
    Subscription betweenScenes_;
};

}  // namespace Mirk
