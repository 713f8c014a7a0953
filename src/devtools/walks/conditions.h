// Conditions: what a step of a walk can wait for. Its text says what that is; of a control it says what is in the way.
#pragma once
#include <functional>
#include <string>
#include <vector>
#include "engine/scene/world.h"
#include "foundation/mirk.h"

namespace Mirk {

class Condition {
public:
    Condition(std::string objectName, std::string param) : objectName_(std::move(objectName)), param_(std::move(param)) {}
    explicit Condition(std::string param = "") : param_(std::move(param)) {}
    virtual ~Condition() = default;
    virtual bool Satisfied() = 0;
    virtual std::string ToString() const;
    virtual std::string Why() const { return ""; }  // it isn't so, where the text doesn't say it
    virtual std::vector<Ref<SceneObject>> Concerns() const { return {}; }  // what a picture of the failure must show

protected:
    std::string objectName_, param_;  // a path in the scene; the expected value
};

// An object by its path, ObjectAppeared<>("MenuGUI/SmithButton"), or a component by its class, ObjectAppeared<StoryGUI>().
template <class T = void>
class ObjectAppeared : public Condition {
public:
    bool Satisfied() override {
        if constexpr (std::is_base_of_v<Component, T>) return world().findActive<T>();
        else return bool(T::Instance);  // a battle stands beside its scene
    }
};
template <>
class ObjectAppeared<void> : public Condition {
public:
    explicit ObjectAppeared(std::string path) : Condition(std::move(path), "") {}
    bool Satisfied() override;        // also larger than nothing
    std::string ToString() const override { return "ObjectAppeared(" + objectName_ + ")"; }
    std::string Why() const override;

protected:
    Ref<SceneObject> o_;
};

template <class T = void>
class ObjectDisappeared : public ObjectAppeared<T> {
public:
    bool Satisfied() override { return !ObjectAppeared<T>::Satisfied(); }
};
template <>
class ObjectDisappeared<void> : public ObjectAppeared<void> {
public:
    using ObjectAppeared::ObjectAppeared;
    bool Satisfied() override { return !ObjectAppeared::Satisfied(); }
    std::string ToString() const override { return "ObjectDisappeared(" + objectName_ + ")"; }
    std::string Why() const override { return ""; }
};

// A pointer in its middle presses it: it stands still, and nothing lies over it. Ask once a frame, at the end.
class ButtonAccessible : public Condition {
public:
    explicit ButtonAccessible(Ref<SceneObject> button) : button_(button) {}
    bool Satisfied() override;
    std::string ToString() const override;
    std::vector<Ref<SceneObject>> Concerns() const override { return {button_, cover_}; }

private:
    std::string message();            // empty: accessible
    Ref<SceneObject> button_, cover_;
    std::string message_ = "it hasn't been looked at yet";
    vec2 place_{-1};
    int still_ = 0;                   // frames at that place
};

class LabelTextAppeared : public Condition {
public:
    using Condition::Condition;       // path, text
    bool Satisfied() override { return ToString().empty(); }
    std::string ToString() const override;
};

class SceneLoaded : public Condition {
public:
    using Condition::Condition;       // its name
    bool Satisfied() override;
};

class ObjectAnimationPlaying : public Condition {
public:
    using Condition::Condition;       // path, clip
    bool Satisfied() override;
};

class BoolCondition : public Condition {
public:
    BoolCondition(std::string what, std::function<bool()> getter) : Condition(std::move(what)), getter_(std::move(getter)) {}
    bool Satisfied() override { return getter_ && getter_(); }
    std::string ToString() const override { return "BoolCondition(" + param_ + ")"; }

private:
    std::function<bool()> getter_;
};

}  // namespace Mirk
