// One counter of the stat bar: its number runs after the value, and its plate is always as wide as it needs.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "app/motion/tween.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class MenuStatSection : public BaseBehaviour, public Listens<IWexaDataStateListener> {
public:
    Ref<engine::Text> Text;
    float Margin = 0;                                  // beside the number

    // What the bar gives: when its counters may run, and whom they tell that they begin, and that they have arrived.
    void Initialize(std::function<bool()> mayCount, std::function<void()> onChanged, std::function<void()> onFinished);
    bool IsTweenFinished() const { return !tween_->IsRunning(); }

    void OnWexaDataLoaded(WexaData*) override { jump(); }
    void onDestroy() override;
    static void describe(Types&);

protected:
    virtual void listen() = 0;
    virtual int value() const = 0;
    virtual void repaint(int shown);
    virtual void fit(int width);                       // of the number
    void count(int amount);

private:
    void jump();                                       // to the value, without counting
    Pooled<IntTween> tween_;
    std::function<void()> onChanged_;
    int previousSize_ = -1;
};

class MenuStatGoldGUI final : public MenuStatSection, public Listens<IGoldListener> {
public:
    void OnGoldChanged(int amount, int) override { count(amount); }
    static void describe(Types&);

private:
    void listen() override { Listens<IGoldListener>::Join(); }
    int value() const override;
};

class MenuStatGemGUI final : public MenuStatSection, public Listens<IGemListener> {
public:
    void OnGemChanged(int amount, int) override { count(amount); }
    static void describe(Types&);

private:
    void listen() override { Listens<IGemListener>::Join(); }
    int value() const override;
};

class MenuStatStatGUI final : public MenuStatSection, public Listens<ITotalEnemyKilledListener> {
public:
    void OnTotalEnemyKilledChanged(int amount, int) override { count(amount); }
    static void describe(Types&);

private:
    void listen() override { Listens<ITotalEnemyKilledListener>::Join(); }
    int value() const override;
};

// The level, and how much of the experience it takes is there.
class MenuStatXPGUI final : public MenuStatSection, public Listens<IXPListener> {
public:
    Ref<engine::Text> LevelNumberText, LevelMaxNumberText;
    Ref<Image> LevelPercentage;
    Ref<RectTransform> LevelPercentageTransform;
    void OnXPChanged(int amount, int) override { count(amount); }
    static void describe(Types&);

private:
    void listen() override { Listens<IXPListener>::Join(); }
    int value() const override;
    void repaint(int shown) override;
    void fit(int width) override;
};

}  // namespace Mirk
