// TextWithImage: lines in which words and pictures stand one after another, as a description needs them. Options change what comes
// after them in the same line; each line begins anew.
//
//   text->AddLine({Option::SetFontSize(30), "3 ×", MirkBundleObject("icons/arrow")});
#pragma once
#include <variant>
#include "app/pools/prefabpool.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"

namespace Mirk {

struct TextWithImageLineOption {
    enum class Type { SetColor, BackToDefaultColor, MaxSize, FontSize, ImageSize } OptionType;
    Color color = white;
    vec2 size{0};
    static TextWithImageLineOption SetColor(Color color) { return {Type::SetColor, color}; }
    static TextWithImageLineOption BackToDefaultcolor() { return {Type::BackToDefaultColor}; }
    static TextWithImageLineOption MaxSize(vec2 size) { return {Type::MaxSize, white, size}; }  // of words and pictures
    static TextWithImageLineOption SetFontSize(float size) { return {Type::FontSize, white, vec2(size)}; }
    static TextWithImageLineOption SetImageSize(vec2 size) { return {Type::ImageSize, white, size}; }
};
using TextWithImageElement = std::variant<std::string, MirkBundleObject, TextWithImageLineOption>;

class TextWithImageLine final : public BaseBehaviour {
public:
    Ref<PrefabPool> Texts, Images;              // the pieces of which it is made
    Color DefaultTextColor = white;
    void Set(const std::vector<TextWithImageElement>& elements);
    static void describe(Types&);
};

class TextWithImage final : public BaseBehaviour {
public:
    Ref<PrefabPool> Lines;
    void Clear();
    TextWithImageLine& AddLine(const std::vector<TextWithImageElement>& elements);
    static void describe(Types&);
};

}  // namespace Mirk
