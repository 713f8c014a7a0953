/*
 * Edits one line of UTF-8 text, with the caret kept as a byte offset that moves by whole letters.
 * Keys and typed text go through replace(), which moves the caret and tells of the change; show()
 * then brings label, hint and caret up to date. edit() keeps the old text, and endEditing() puts
 * it back if the new one isn't wanted.
 */
#include "engine/ui/controls/inputfield.h"
#include <algorithm>
#include <cmath>
#include "engine/core/time.h"
#include "engine/device/input.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/text/text.h"

namespace engine {
namespace {
bool continues(char c) { return (c & 0xC0) == 0x80; }  // a later byte of a letter
}  // namespace

// Steps back over later bytes to the one that begins the letter: in "aé", three bytes long, from 3
// to 1. At 0 it stays, so Backspace there removes nothing.
size_t InputField::before(size_t place) const {
    while (place > 0 && continues(written_[--place])) {}
    return place;
}
size_t InputField::behind(size_t place) const {
    if (place < written_.size()) ++place;
    while (place < written_.size() && continues(written_[place])) ++place;
    return place;
}

// Neither the kind nor the limit is checked here; they hold for typing only.
void InputField::setText(std::string text) {
    written_ = std::move(text);
    place_ = written_.size();
    show();
}
void InputField::replace(size_t from, size_t to, std::string_view with) {
    // Keys that find nothing to delete, and frames without typed text, end here and tell nobody.
    if (from == to && with.empty()) return;
    written_.replace(from, to - from, with);
    place_ = from + with.size();
    changed(written_);
}

void InputField::type(std::string_view letters) {
    // Collected first and put in at once, so that several letters in a frame make one change.
    std::string fitting;
    auto count = [](std::string_view s) { return std::count_if(s.begin(), s.end(), [](char c) { return !continues(c); }); };
    for (size_t i = 0, end; i < letters.size(); i = end) {
        for (end = i + 1; end < letters.size() && continues(letters[end]); ++end) {}
        char c = letters[i];
        bool digit = c >= '0' && c <= '9';
        // A minus fits only at the very front and only once, a point only if neither the text nor
        // the letters collected so far have one.
        bool sign = kind_ == InputKind::Number && ((c == '-' && place_ == 0 && fitting.empty() && !written_.starts_with('-')) ||
                                                   (c == '.' && (written_ + fitting).find('.') == std::string::npos));
        // Without the cast the bytes of longer letters could be negative, and would be dropped as
        // control characters.
        if (static_cast<unsigned char>(c) < ' ' || (kind_ != InputKind::Any && !digit && !sign)) continue;
        // Counted in letters, not bytes: with a limit of 5, "xyz" typed behind "abc" leaves
        // "abcxy".
        if (limit_ > 0 && count(written_) + count(fitting) >= limit_) break;
        fitting += letters.substr(i, end - i);
    }
    replace(place_, place_, fitting);
}

// ---- editing

void InputField::edit() {
    // The flag is set in the same step that asks for it, so a second call doesn't overwrite the
    // old text.
    if (!interactable() || std::exchange(editing_, true)) return;
    old_ = written_;
    place_ = written_.size();
    blinksFrom_ = time.unscaledNow;
    show();
}
void InputField::endEditing(bool keep) {
    // Cleared before anybody is told: a listener that ends the editing again, or disables the
    // field, finds nothing left to do.
    if (!std::exchange(editing_, false)) return;
    if (!keep && written_ != old_) {
        written_ = old_;
        changed(written_);
    }
    show();
    finished(written_);
}

void InputField::onPointerDown(PointerEvent& event) {
    Selectable::onPointerDown(event);
    if (event.button != PointerButton::Primary || !interactable()) return;
    edit();
    // Without a label, or a point on it, the caret stays at the end, where edit() puts it.
    auto point = label_ ? toLocal(label_->transform(), event.position, event.pressCamera()) : std::nullopt;
    if (!point) return;
    float x = point->x - label_->rect().x;
    place_ = 0;  // before the letter whose middle lies beyond the finger
    while (place_ < written_.size()) {
        size_t next = behind(place_);
        // The mean of the widths without and with the next letter is that letter's middle. With
        // letters 10 wide and a press at 14, the middles are 5 and 15, so the caret goes behind
        // the first.
        if ((label_->widthOf(written_.substr(0, place_)) + label_->widthOf(written_.substr(0, next))) / 2 > x) break;
        place_ = next;
    }
    show();
}

void InputField::onUpdateSelected(UiEvent& event) {
    if (!editing_) return;
    event.used = true;  // the keys belong to the text
    for (Key key : input().keysDown()) {
        switch (key) {
            case Key::Left: place_ = before(place_); break;
            case Key::Right: place_ = behind(place_); break;
            case Key::Home: place_ = 0; break;
            case Key::End: place_ = written_.size(); break;
            case Key::Backspace: replace(before(place_), place_, ""); break;
            case Key::Delete: replace(place_, behind(place_), ""); break;
            case Key::Return:
            case Key::Escape:
                if (!input().keyDown(key)) continue;  // still held since it began the editing
                // Leaves before type(), so text typed in the same frame is not taken.
                return endEditing(key == Key::Return);
            default: continue;
        }
        // The caret starts its blinking anew and is seen while it moves; keys not handled here
        // skip this.
        blinksFrom_ = time.unscaledNow;
    }
    // After the keys, so that the letters go in where the caret has moved.
    type(input().text());
    // In every frame, as the blinking needs it even without input.
    show();
}
void InputField::onDeselect(UiEvent& event) {
    endEditing();
    Selectable::onDeselect(event);
}
void InputField::onSubmit(UiEvent&) { edit(); }
void InputField::onEnable() {
    Selectable::onEnable();
    show();
}
void InputField::onDisable() {
    // Before the base class, so that listeners hear of the end of the editing first.
    endEditing();
    Selectable::onDisable();
}

void InputField::show() {
    // The text may have become shorter, as when the old one comes back.
    place_ = std::min(place_, written_.size());
    if (hint_) hint_->setActive(written_.empty() && !editing_);
    if (!label_) return;
    label_->setText(written_);
    float at = label_->widthOf(written_.substr(0, place_)), shift = 0;
    if (auto* window = label_->object().parent() ? RectTransform::of(*label_->object().parent()) : nullptr; window && editing_)
        shift = std::min(0.f, window->size().x - at - 4);
    auto& place = label_->rectTransform();
    place.setAnchoredPosition({shift, place.anchoredPosition().y});
    if (!caret_) return;
    // Lit for the first .6 of each second, in unscaled time.
    bool lit = editing_ && std::fmod(time.unscaledNow - blinksFrom_, 1) < .6;
    caret_->object().setActive(lit);
    caret_->setAnchoredPosition({at + shift, caret_->anchoredPosition().y});
}

void InputField::describe(Types& types) {
    types.enumeration<InputKind>("InputKind", {{"any", InputKind::Any}, {"digits", InputKind::Digits}, {"number", InputKind::Number}});
    auto d = types.add<InputField, Selectable, IUpdateSelected, ISubmit>("InputField");
    d.field("changes", &InputField::changed, &BoundEvent<const std::string&>::calls);
    d.field("finishes", &InputField::finished, &BoundEvent<const std::string&>::calls);
    d.field("label", &InputField::label_);
    d.field("hint", &InputField::hint_);
    d.field("caret", &InputField::caret_);
    d.field("kind", &InputField::kind_);
    d.field("limit", &InputField::limit_);
    d.field("text", &InputField::written_);
}

}  // namespace engine
