/*
 * Packs many pictures into one square texture by cutting it again and again into rectangles. Get()
 * only registers a picture; the first Ready() after it is unpacked settles it, which either finds
 * a free rectangle, packs everything anew or leaves the picture to be drawn by itself. The tree of
 * rectangles, the texture and its size belong together and are replaced together in pack(). The
 * map holds one reference to each picture, and those held outside decide what survives the next
 * packing.
 */
#include "content/pictures/runtimeatlas.h"
#include <algorithm>
#include <cstring>
#include "app/flow/gamemanager.h"
#include "engine/core/mainthread.h"

namespace Mirk {

// Cut so that the larger rest stays whole.
RuntimeAtlas::Node* RuntimeAtlas::Node::Insert(int w, int h) {
    // A rectangle that was cut is no longer used itself: only its two parts can still take
    // something.
    if (child[0]) {
        Node* found = child[0]->Insert(w, h);
        return found ? found : child[1]->Insert(w, h);
    }
    if (taken || width < w || height < h) return nullptr;
    if (width == w && height == h) {
        taken = true;
        return this;
    }
    auto cut = [&](int i, Node part) { child[i] = std::make_unique<Node>(std::move(part)); };
    // A picture of 100 by 50 needs 108 by 58. In an empty 1024 square, 916 is left beside it and
    // 966 below, so the first cut makes a strip of 1024 by 58, and the next call cuts 108 off its
    // left end.
    if (width - w > height - h) {
        cut(0, {x, y, w, height});
        cut(1, {x + w, y, width - w, height});
    } else {
        cut(0, {x, y, width, h});
        cut(1, {x, y + h, width, height - h});
    }
    // The first part has one side that fits exactly and is large enough in the other, so this
    // finds a place.
    return child[0]->Insert(w, h);
}

RuntimeAtlas::RuntimeAtlas() {
    // Makes the first tree and texture, which settle() and place() take for granted.
    pack({}, StartAtlasSize);
    betweenScenes_ = GameManager::OnBeforeLevelLoaded.add([this] { Clean(); });
}

std::shared_ptr<AtlasPicture> RuntimeAtlas::Get(const std::string& path) {
    // This makes an empty entry for an unknown path, which has to go again if loading fails.
    auto& known = pictures_[path];
    if (!known) {
        auto texture = Resources::loadOwn<Texture>(path);  // a copy of its own: the shared one gives its pixels away when it is drawn with
        if (!texture) {
            pictures_.erase(path);
            return nullptr;
        }
        known = std::make_shared<AtlasPicture>(texture);
    }
    return known;
}

bool AtlasPicture::Ready() {
    // Settling ends the Loading state for good, so it happens once for each picture.
    if (state_ == Loading && picture->unpacked()) RuntimeAtlas::Instance().settle(*this);
    return state_ != Loading;
}
const Asset<Texture>& AtlasPicture::texture() const { return state_ == Placed ? RuntimeAtlas::Instance().texture_ : picture; }

void RuntimeAtlas::settle(AtlasPicture& picture) {
    // Set before packing, because shown() passes on only placed pictures and this one must be
    // among them.
    picture.state_ = AtlasPicture::Placed;
    if (Node* node = roomFor(picture, *root_)) return place(picture, *node);
    // What nobody shows any more may have left enough room, so the first try keeps the size.
    if (pack(shown(), size_)) return;
    // The failed packing changed nothing, so the others stay valid. This one keeps its full
    // uvRect, and later packings pass it over.
    picture.state_ = AtlasPicture::Alone;
}
void RuntimeAtlas::Clean() { pack(shown(), StartAtlasSize); }

RuntimeAtlas::Node* RuntimeAtlas::roomFor(const AtlasPicture& picture, Node& root) {
    return root.Insert(picture.picture->width() + TEXTURE_PADDING, picture.picture->height() + TEXTURE_PADDING);
}
void RuntimeAtlas::place(AtlasPicture& picture, const Node& node) {
    picture.x_ = node.x + TEXTURE_PADDING / 2;
    picture.y_ = node.y + TEXTURE_PADDING / 2;
    vec2 all(size_, size_), at = vec2(picture.x_, picture.y_) / all, size = picture.picture->size() / all;
    picture.uvRect = {at.x, at.y, size.x, size.y};
    copy(picture);
}

// With its edge repeated around it: at the rim of a picture that is drawn small, the graphics card looks some pixels too far.
void RuntimeAtlas::copy(const AtlasPicture& picture) {
    constexpr int frame = TEXTURE_PADDING / 2;
    Texture& from = *picture.picture;
    const int width = from.width(), height = from.height(), wide = width + 2 * frame, high = height + 2 * frame;
    auto pixels = from.pixels();
    if (pixels.empty()) return;
    std::vector<uint32_t> framed(size_t(wide) * size_t(high));
    for (int y = 0; y < high; ++y) {
        auto* to = &framed[size_t(y) * size_t(wide)];
        // Rows above and below the picture repeat its nearest one: at a height of 50, rows 0 to 3
        // copy row 0 and rows 54 to 57 copy row 49.
        std::memcpy(to + frame, &pixels[size_t(std::clamp(y - frame, 0, height - 1)) * size_t(width) * 4], size_t(width) * 4);
        std::fill_n(to, frame, to[frame]);
        std::fill_n(to + frame + width, frame, to[frame + width - 1]);
    }
    texture_->upload(picture.x_ - frame, picture.y_ - frame, wide, high, {reinterpret_cast<const uint8_t*>(framed.data()), framed.size() * 4});
}

std::vector<AtlasPicture*> RuntimeAtlas::shown() {
    // A count of 1 means that the map is the only holder left.
    std::erase_if(pictures_, [](auto& entry) { return entry.second.use_count() == 1; });
    std::vector<AtlasPicture*> all;
    for (auto& [path, picture] : pictures_)
        if (picture->state_ == AtlasPicture::Placed) all.push_back(picture.get());
    return all;
}
bool RuntimeAtlas::pack(std::vector<AtlasPicture*> pictures, int size) {
    std::ranges::sort(pictures, std::greater(), [](auto* picture) { return picture->picture->width() * picture->picture->height(); });
    // In steps of 300 from 1024, the last size tried is 4024.
    for (; size < MaxSize; size += SizeStep) {
        auto root = std::make_unique<Node>(Node{0, 0, size, size});
        std::vector<Node*> nodes;
        for (auto* picture : pictures)
            if (Node* node = roomFor(*picture, *root)) nodes.push_back(node);
            else break;
        // All or nothing: the current tree and texture stay untouched until every picture has a
        // rectangle.
        if (nodes.size() < pictures.size()) continue;
        root_ = std::move(root);
        size_ = size;
        // The frame that is being drawn may hold the old one already: it goes in the next.
        onMainThread([old = std::exchange(texture_, std::make_shared<Texture>(size_, size_))] {});
        // place() divides by size_ and uploads into texture_, so both must be the new ones by now.
        for (size_t i = 0; i < nodes.size(); ++i) place(*pictures[i], *nodes[i]);
        OnAtlasTextureChanged();
        return true;
    }
    return false;
}

}  // namespace Mirk
