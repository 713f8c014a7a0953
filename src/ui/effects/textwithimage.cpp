/*
 * Builds a line from a list of words, pictures and options, walking it once from front to back.
 * Options only change local values, which are written to each piece that comes after them. Pieces
 * come from two pools, which are reset first, so setting a line again replaces what it showed.
 */
#include "ui/effects/textwithimage.h"
#include "engine/ui/layout/layoutgroup.h"

namespace Mirk {

void TextWithImageLine::Set(const std::vector<TextWithImageElement>& elements) {
    Texts->Reset();
    Images->Reset();
    Color color = DefaultTextColor;
    float fontSize = Texts->Prefab->get<Text>()->fontSize();
    // Both start anew with each line: pictures at the size their prefab prefers, words with -1 as
    // their width until a MaxSize option comes.
    vec2 textSize(-1), imageSize = Images->Prefab->get<LayoutElement>()->preferred();
    using Type = TextWithImageLineOption::Type;
    for (auto& element : elements) {
        if (auto* option = std::get_if<TextWithImageLineOption>(&element)) {
            switch (option->OptionType) {
            case Type::SetColor: color = option->color; break;
            case Type::BackToDefaultColor: color = DefaultTextColor; break;
            // Sets both, and a later ImageSize changes the pictures alone: after MaxSize 200 x 40
            // and ImageSize 30 x 30, words keep the width 200 while pictures get 30 x 30.
            case Type::MaxSize: textSize = imageSize = option->size; break;
            case Type::FontSize: fontSize = option->size.x; break;
            case Type::ImageSize: imageSize = option->size; break;
            }
        } else if (auto* words = std::get_if<std::string>(&element)) {
            SceneObject& piece = Texts->Take();
            Text& text = *piece.get<Text>();
            // Size, text, colour and width are written every time, so nothing that the piece
            // showed before can shine through.
            text.setFontSize(fontSize);
            text.setText(*words);
            text.setColor(color);
            // Axis 0 is the width. The height given with MaxSize has no effect on words.
            piece.get<LayoutElement>()->setPreferred(0, textSize.x);
        } else {
            SceneObject& piece = Images->Take();
            piece.get<RuntimeImage>()->SetTextureObj(std::get<MirkBundleObject>(element));
            piece.get<LayoutElement>()->setPreferred(imageSize);
        }
    }
}
void TextWithImageLine::describe(Types& types) {
    auto d = types.add<TextWithImageLine, BaseBehaviour>("TextWithImageLine");
    FIELD(d, Texts);
    FIELD(d, Images);
    FIELD(d, DefaultTextColor);
}

void TextWithImage::Clear() { Lines->Reset(); }
TextWithImageLine& TextWithImage::AddLine(const std::vector<TextWithImageElement>& elements) {
    auto& line = *Lines->Take().get<TextWithImageLine>();
    line.Set(elements);
    return line;
}
void TextWithImage::describe(Types& types) {
    auto d = types.add<TextWithImage, BaseBehaviour>("TextWithImage");
    FIELD(d, Lines);
}

}  // namespace Mirk
