/*
 * Draws the pictures named in pictures.txt twice, once through the shared atlas and once without
 * it, and compares the bytes; further tests cover sprites in a world, references by GUID and the
 * helpers that scale, trim and write images. RuntimeAtlas is one instance for the whole process,
 * so the test that counts its changes exactly has to empty it first.
 */
#include <sstream>
#include "app/types.h"
#include "content/pictures/assetbundles.h"
#include "content/pictures/guidresolvers.h"
#include "content/pictures/imagetools.h"
#include "content/pictures/runtimeimage.h"
#include "content/pictures/runtimesprite.h"
#include "content/types.h"
#include "engine/device/folders.h"
#include "engine/render/graphics.h"
#include "engine/scene/template.h"
#include "engine/scene/world.h"
#include "engine/ui/uitest.h"
#include "persistence/records/types.h"

namespace Mirk {
namespace {

class Pictures : public engine::WithUi<engine::Graphics> {
protected:
    static constexpr int width = 600, height = 600, side = 40;
    Pictures() : WithUi(width, height) {
        // The fixture is built for each test while the described types outlive it, so one name of
        // each group tells whether that group is there already.
        if (!engine::findType("BaseBehaviour")) describeApp(types);
        if (!engine::findType("WexaData")) describeRecords(types);
        if (!engine::findType("RuntimeImage")) describeContent(types);
        Resources::setFolder(engine::programFolder() + "/assets");
    }
    std::vector<uint8_t> draw() {
        frame();
        auto target = RenderTexture::temporary(width, height);
        engine::renderer().setTarget(target.get());
        engine::renderer().clear({});
        engine::ui().drawOverlay();
        engine::renderer().setTarget(nullptr);
        return target->read();
    }
    static std::vector<std::string> all() {
        std::vector<std::string> names;
        std::string text, line;
        Resources::read("pictures.txt", text);
        // A name ends at the first space; without one, find gives npos and substr keeps the whole
        // line.
        for (std::istringstream lines(text); std::getline(lines, line);) names.push_back(line.substr(0, line.find(' ')));
        return names;
    }
};

TEST_F(Pictures, LookTheSameOutOfTheAtlasWhileItGrows) {
    engine::time.steady = true;
    auto& sheet = canvas();
    int sizes = 0;
    auto grown = RuntimeAtlas::Instance().OnAtlasTextureChanged.add([&] { ++sizes; });
    // Indexed by the bool below: seen[1] came through the atlas, seen[0] did not.
    std::vector<uint8_t> seen[2];
    for (bool atlas : {true, false}) {
        auto& page = rect(&sheet.object(), vec2(width, height)).object();
        int i = 0;
        for (const auto& name : all()) {
            auto& made = engine::Template::parse("<rect anchors=\"0 0 0 0\" pivot=\"0 0\"><RuntimeImage preserveAspect=\"true\" UseAtlas=\"" + std::string(atlas ? "true" : "false") + "\"/></rect>", "test")
                             ->make(&page);
            auto& place = *RectTransform::of(made);
            place.setSizeDelta(vec2(side - 10));
            // Fifteen cells of 40 fit across 600, so picture 16 lands in column 1 of row 1, at
            // (40, 40); its side of 30 leaves a gap.
            place.setAnchoredPosition(vec2(i % (width / side), i / (width / side)) * float(side));
            made.get<RuntimeImage>()->SetTextureObj(MirkBundleObject(name));
            ++i;
        }
        seen[atlas] = draw();
        // The second pass would otherwise draw over the first.
        engine::world().destroyNow(page);
    }
    // Unless the atlas changes several times, the comparison says nothing about growing.
    EXPECT_GT(sizes, 2);
    size_t different = 0, visible = 0;
    for (size_t i = 0; i < seen[0].size(); ++i) {
        different += std::abs(seen[0][i] - seen[1][i]) > 6;
        visible += seen[0][i] > 0;
    }
    // Two blank images would be equal as well, so more than a tenth of the bytes must hold
    // something.
    EXPECT_GT(visible, seen[0].size() / 10);
    EXPECT_EQ(different, 0u);
}

// Asked for its picture while the frame is put together, a sprite may make the atlas grow; those before it are in the list already.
TEST_F(Pictures, StayWhereTheFrameHasFoundThem) {
    engine::time.steady = true;
    RuntimeAtlas::Instance().Clean();
    engine::world().create("Camera").add<engine::Camera>();
    for (const char* name : {"results/peaks", "yard/branches"}) {
        auto& sprite = engine::world().create(name).add<RuntimeSpriteRenderer>();
        sprite.transform().setLocalPosition({0, 0, 20});
        sprite.SetTextureObj(MirkBundleObject(std::string(name)));
    }
    auto first = RuntimeAtlas::Instance().Get("results/peaks");
    Ref<Texture> drawn;
    int moves = 0;
    auto moved = RuntimeAtlas::Instance().OnAtlasTextureChanged.add([&] {
        // The first change notes the texture that the first sprite is on; at the second it must
        // still exist. The Ref only watches: it turns false below once the texture is gone.
        if (moves++) EXPECT_TRUE(drawn);
        else drawn = first->texture().get();
    });
    engine::frame(engine::Draw::Yes);
    EXPECT_EQ(moves, 2);
    EXPECT_TRUE(drawn);
    engine::frame(engine::Draw::Yes);
    EXPECT_FALSE(drawn) << "nobody needs it any more";
}

TEST_F(Pictures, AreFoundByWhoeverKnowsThem) {
    struct ByManifest final : IGUIDResolver {
        Asset<Texture> ResolveSpriteGUID(const EditorFileReference& reference) const override {
            return AssetBundles::LoadAsset<Texture>(MirkBundleObject(reference.GUID.value_or("")));
        }
    };
    MirkSpriteRef arrow;
    arrow.GUID = "icons/arrow";
    // A GUID alone is not enough: the reference counts as empty until it also names a resolver
    // that has been added.
    EXPECT_TRUE(arrow.IsEmpty());
    GUIDResolvers::Add("manifest", std::make_shared<ByManifest>());
    arrow.ResolverGUID = "manifest";
    EXPECT_FALSE(arrow.IsEmpty());
}

TEST_F(Pictures, AreCutAndWritten) {
    // The longer side becomes 64 and the other keeps the ratio: 100 * 64 / 200 = 32.
    EXPECT_EQ(ImageHelper::GetScaledSize(200, 100, 64), glm::ivec2(64, 32));
    EXPECT_EQ(ImageHelper::GetScaledSize(100, 200, 64), glm::ivec2(32, 64));

    Texture drawn(8, 8);
    const uint8_t two[]{10, 20, 30, 255, 40, 50, 60, 255};
    // Two pixels in the last row, columns 5 and 6, are all that trimming may keep; a texture that
    // nothing was uploaded to gives null.
    drawn.upload(5, 7, 2, 1, two);
    auto cut = ImageHelper::CreateTrimmed(drawn);
    ASSERT_EQ(cut->size(), vec2(2, 1));
    EXPECT_TRUE(std::ranges::equal(cut->pixels(), two));
    EXPECT_FALSE(ImageHelper::CreateTrimmed(*std::make_shared<Texture>(4, 4)));

    std::ostringstream file;
    const Color32 colors[]{{10, 20, 30, 255}, {40, 50, 60, 255}};
    BmpEncoder::Encode(2, 1, file, colors);
    std::string bytes = file.str();
    // 54 bytes of header, 6 of colour and 6 zeros make 66, the 0x42 in the size field. Colours are
    // stored blue first and without alpha: 10, 20, 30 becomes 1e 14 0a.
    EXPECT_EQ(bytes.size(), 66u);
    EXPECT_EQ(bytes.substr(0, 6), std::string("BM\x42\0\0\0", 6));
    EXPECT_EQ(bytes.substr(54), std::string("\x1e\x14\x0a\x3c\x32\x28\0\0\0\0\0\0", 12));
    EXPECT_THROW(BmpEncoder::Encode(2, 2, file, colors), std::invalid_argument);
}

}  // namespace
}  // namespace Mirk
