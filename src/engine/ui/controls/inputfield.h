// InputField: one line that the player writes. Editing begins with a press, or with Return when the keys have chosen the
// field, and ends with Return, Escape (the old text comes back) or when something else is selected.
//
// The text lies in a window with a RectMask, from its left edge, and moves when it is longer than that.
#pragma once
#include "engine/ui/controls/boundevent.h"
#include "engine/ui/controls/selectable.h"

namespace engine {

class Text;

enum class InputKind : int32_t { Any, Digits, Number };  // Number: with a sign and one point

class InputField : public Selectable, public virtual IUpdateSelected, public virtual ISubmit {
public:
    BoundEvent<const std::string&> changed;       // with every letter
    BoundEvent<const std::string&> finished;      // when editing ends, also without a change

    const std::string& text() const { return written_; }
    void setText(std::string text);               // tells nobody
    bool editing() const { return editing_; }
    void edit();
    void endEditing(bool keep = true);

    void onPointerDown(PointerEvent& event) override;
    void onUpdateSelected(UiEvent& event) override;
    void onDeselect(UiEvent& event) override;
    void onSubmit(UiEvent& event) override;
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    void type(std::string_view letters);
    void replace(size_t from, size_t to, std::string_view with);
    void show();
    size_t before(size_t place) const;            // the letter's begin there; UTF-8 has letters of several bytes
    size_t behind(size_t place) const;

    Ref<Text> label_;
    Ref<SceneObject> hint_;                       // seen while there is nothing else
    Ref<RectTransform> caret_;
    InputKind kind_ = InputKind::Any;
    int32_t limit_ = 0;                           // letters; 0: none
    std::string written_;

    std::string old_;
    size_t place_ = 0;                            // of the caret, in bytes
    double blinksFrom_ = 0;
    bool editing_ = false;
};

}  // namespace engine
