// TestAds: two networks without a single customer. Their advert is a card that can be watched to its end, skipped or broken; a button
// in the workshop's column says whether they have one, or what else goes wrong.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "economy/services/iadservice.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class TestAds final : public IAdService {
public:
    enum Manner { Shows, HasNone, Breaks, NeverAnswers };
    static void Initialize();                        // from now on there are adverts
    static void Become(Manner how);                  // who still waits for an answer hears no

    TestAds(int id, std::string_view name) : id_(id), name_(name) {}
    int ID() const override { return id_; }
    std::string_view Name() const override { return name_; }
    bool HasRewardedVideo(std::string_view) const override { return HasInterstitial(); }
    void ShowRewardedVideo(std::string_view place, Answer<AdResult> end) override { show(place, std::move(end)); }
    bool HasInterstitial() const override { return how_ != HasNone; }
    void ShowInterstitial(Answer<AdResult> end) override { show("video", std::move(end)); }

private:
    void show(std::string_view place, Answer<AdResult> end);
    int id_;
    std::string_view name_;
    static inline Manner how_ = Shows;
    static inline Answer<AdResult> kept_;            // and never given
};

// It runs in real time, since the game may stand still behind it.
class TestAdGUI final : public MirkSingleton<TestAdGUI>, public virtual ICallbackReceiver {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "Devtools/TestAdGUI"};
    static constexpr float Seconds = 5;

    void Show(std::string_view title, Answer<AdResult> end);
    bool IsVisible() const { return object().activeInScene(); }
    void OnCallback(int, float share) override;
    static void describe(Types&);

private:
    void OnSkip() { close(AdResult::Skipped); }      // pressed
    void OnBreak() { close(AdResult::Failed); }
    void OnDone() { close(AdResult::Watched); }
    void close(AdResult result);

    Ref<Text> Title;
    Ref<Image> Progress;
    Ref<SceneObject> Running, Over;                  // the buttons, until the end and then
    Answer<AdResult> end_;
    JobCancellationToken running_;
};

}  // namespace Mirk
