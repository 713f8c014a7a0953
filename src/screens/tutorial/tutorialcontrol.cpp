/*
 * Works out which lessons a level still needs, teaches them one after another and then calls the
 * battle back. Init puts a small object into BattleLessons; its CheckTutorial gathers the numbers
 * with LessonsOf and hands them to Teach, whose routine runs teach for each one. There lesson_ has
 * to be set before the Guard is made, which changes the weapons' rules and undoes that when the
 * routine ends. The lessons are built from shared words such as say, comesTo and aimAt, which work
 * together through he_, told_ and stopped_; onFrame turns stopped_ into a gradual change of the
 * time scale.
 */
#include "screens/tutorial/tutorialcontrol.h"
#include <algorithm>
#include "app/events/eventqueue.h"
#include "app/flow/gamemanager.h"
#include "battle/gamecontrol.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/tables.h"
#include "battle/tutorial/intro.h"
#include "content/texts/languagemanagergenerated.h"
#include "enemies/baseenemy.h"
#include "engine/render/camera.h"
#include "foundation/lists/aggregate.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/level/gamegui.h"
#include "screens/level/gamepausegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/ingameslotgui.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
using Manager = TutorialManager;

// ---- which lessons a day needs

static bool carries(ArrowType kind) {
    // A slot whose arrows are used up doesn't count: the lesson would have nothing to shoot with.
    return std::ranges::any_of(weapons().Slots(), [kind](auto& slot) { return slot->InternalType() == kind && slot->CurrentQuantity() > 0; });
}
// The order of the add calls is the order of teaching: the level's own lesson, the arrows, the
// first and last enemy, then the rest by kind. A number of 0 or less, a learned lesson and a
// repeated one are dropped. If PreTutorial is 7 and the first enemy's lesson is 7 too, it is
// taught once, in front.
std::vector<int> TutorialControl::LessonsOf(const Level& level) {
    std::vector<int> lessons;
    auto add = [&](int id) {
        const bool known = id <= 0 || Manager::IsTutorialCompleted(id) || std::ranges::find(lessons, id) != lessons.end();
        if (known) return;
        if (Tutorials::GetCachedInfo(id)) lessons.push_back(id);
        else log::warning("no lesson has the number " + std::to_string(id) + ": it is passed over");
    };
    auto addEnemy = [&](int kind) {
        // A negative kind stands for no enemy, and must not reach the database.
        if (kind >= 0) add(EnemyDatabase::Instance().Get(kind).TutorialID);
    };
    add(level.PreTutorial);
    if (carries(ArrowType::ArmorPiercing)) add(Manager::Tutorial_ArmorPiercing_ID);
    if (carries(ArrowType::Frozen)) add(Manager::Tutorial_Frost_ID);
    addEnemy(level.Pattern.FirstEnemy);
    addEnemy(level.Pattern.LastEnemy);
    auto& shares = level.Pattern.EnemiesDistribution;
    for (int kind = 0; kind < std::ssize(shares); ++kind)
        if (shares[size_t(kind)] > 0) addEnemy(kind);
    return lessons;
}

void TutorialControl::Init() {
    // Static, because BattleLessons keeps its address after Init has returned.
    static constexpr struct Led final : IBattleLessons {
        int Active() const override { return Manager::activeTutorialID; }
        void CheckTutorial(ICallbackReceiver& then, int methodID, const Level& level) const override {
            if (!Initialized() || !Instance()->lesson_) Manager::Abandon();  // one of the yard that was left
            auto lessons = LessonsOf(level);
            // With nothing to teach, the callback comes at once, before CheckTutorial returns;
            // otherwise teachAll makes the same call at its end.
            if (lessons.empty()) return then.OnCallback(methodID, 0);
            Instance()->Teach(std::move(lessons), &then, methodID);
        }
    } lessons{};
    BattleLessons::Instance = &lessons;
}

// ---- one after the other

// What a lesson changes about the game, and gives back.
struct TutorialControl::Guard {
    // Shooting is blocked by separate reasons. The level's own is lifted, as it isn't running yet,
    // and the lesson's is set in its place, so that the aiming can permit a shot when it is
    // wanted.
    explicit Guard(TutorialControl& control) : control_(&control) {
        weapons().EnableShoot(LevelNotRunning);
        weapons().DisableShoot(TutorialHolds);
        weapons().SetArrowCountDecrease(false);
        weapons().SetMultiTouch(false);
        EventQueue::NotifyOnTutorialStarted(int(control.lesson_->Type));
    }
    Guard(const Guard&) = delete;
    // Runs when teach's frame goes, whether the lesson came to its end or its routine was stopped
    // in the middle. Both the control and the battle may be gone by then, so each is tested before
    // it is touched.
    ~Guard() {
        if (control_) {
            control_->aid_.ReleaseTarget();
            control_->letTimeRun();
            control_->he_ = nullptr;
            control_->lesson_ = nullptr;
        }
        MessageGUI::Hide();
        if (Intro::Initialized()) Intro::End();
        Manager::Abandon();  // one that was learned is marked by now
        if (GameControl::Instance && GameControl::Instance->Shooter) {
            weapons().DisableShoot(LevelNotRunning);
            weapons().EnableShoot(TutorialHolds | TutorialShoots);
            weapons().SetArrowCountDecrease(true);
            weapons().SetMultiTouch(true);
        }
        EventQueue::NotifyOnTutorialFinished(int(type_));
    }

private:
    Ref<TutorialControl> control_;
    // Copied at the start, because the destructor clears lesson_ before it reports the type.
    // control_ must stay declared above it: members are initialized in that order, and this one
    // reads through it.
    TutorialTypeEnum type_ = control_->lesson_->Type;
};

void TutorialControl::Teach(std::vector<int> lessons, Ref<ICallbackReceiver> then, int methodID) { startRoutine(teachAll(std::move(lessons), then, methodID)); }
Routine TutorialControl::teachAll(std::vector<int> lessons, Ref<ICallbackReceiver> then, int methodID) {
    ISpawnController& spawner = *GameControl::Instance->SpawnController;
    // Announces the enemies of all lessons together before the first is taught: lessons with 2 and
    // 1 make 3.
    spawner.Expect(Sum(lessons, [](int lesson) { return Tutorials::GetCachedInfo(lesson)->Enemies; }));  // the number of those to come never rises
    GameGUI::Show();                           // the level would do so at its start
    GameGUI::Instance()->MapArrows();
    GamePauseGUI::Show();
    co_await seconds(0.7);                     // until the day's banner has gone
    for (size_t i = 0; i < lessons.size(); ++i) {
        // Waits for the whole lesson, its guard included, so two lessons never share lesson_ or
        // he_.
        co_await teach(lessons[i]);
    }
    spawner.Expect(0);                         // nobody waits for one that hasn't come
    // The receiver may have gone while the lessons ran.
    if (then) then->OnCallback(methodID, 0);
}
Routine TutorialControl::teach(int lesson) {
    Manager::InitializeSequence(lesson);
    lesson_ = Tutorials::GetCachedInfo(lesson);
    // Lives in this routine's frame until the lesson's routine below is over. Made any earlier, it
    // would read an empty lesson_.
    const Guard guard(*this);
    using enum TutorialTypeEnum;
    switch (lesson_->Type) {
    case Usable: co_await UsableTutorial(); break;
    case Enemy: co_await EnemyTutorial(); break;
    case First: co_await Tutorial(); break;
    case FrostArrow: co_await FrostArrowTutorial(); break;
    case ArmorPiercingArrow: co_await ArmorPiercingArrowTutorial(); break;
    case Ben: co_await BenTutorial(); break;
    default: break;                            // those of the yard, and traps: they are taught while they are laid
    }
}

// ---- time

// It stops for whoever speaks or aims. Only here is it written, so no two wishes meet.
void TutorialControl::onFrame() {
    constexpr float toStop = 0.5f, toGo = 0.2f;  // seconds of real time
    aid_.Follow();
    const float before = halt_;
    // Counts in unscaled time, since scaled time would stand still at a full stop and never start
    // again. A frame of 0.05 seconds adds 0.1 while stopping and takes off 0.25 while starting, so
    // the whole way lasts 0.5 or 0.2 seconds.
    halt_ = std::clamp(halt_ + (stopped_ ? time.unscaledDelta / toStop : -time.unscaledDelta / toGo), 0.f, 1.f);
    if (halt_ != before) GameControl::SetTimeScale(1 - halt_, TimeKey::Lesson);
}
void TutorialControl::onDisable() {
    Leave();
    // onFrame won't bring halt_ back once this object is disabled, so the scale is restored in one
    // go, and only if it had been changed.
    if (std::exchange(halt_, 0.f) > 0) GameControl::SetTimeScale(1, TimeKey::Lesson);  // the next scene has its own
}

// ---- words

void TutorialControl::send(int kind, float progress, int lane) { he_ = GameControl::Instance->SpawnController->SpawnEnemy(kind, lane, progress); }
void TutorialControl::sendIn(int kind) {
    send(kind, 0);
    auto isSeen = [this](float progress) {
        const float across = Camera::main()->worldToViewport(he_->PositionAt(progress)).x;
        return across > 0 && across < 1;
    };
    // Moves his start along the path in steps of 0.01 until the point 0.06 ahead of him would be
    // within the picture's left and right edges. If the path comes into view at 0.2, he starts at
    // about 0.14. If it isn't seen before isInThePicture, the search ends near 0.32, so he still
    // has a little way to walk.
    constexpr float hisWidth = 0.06f;
    float place = 0;
    while (place + hisWidth < isInThePicture && !isSeen(place + hisWidth)) place += 0.01f;
    he_->SetPosition(place);
}
void TutorialControl::tell(int message) {
    // A number outside the list, -1 included, clears the message instead of reading past the end.
    const bool isThere = message >= 0 && message < std::ssize(lesson_->Messages);
    isThere ? MessageGUI::Instance()->Show(lesson_->Messages[size_t(message)]) : MessageGUI::Hide();
}
// What hangs below a message, such as a new ability, flies to its place.
static Routine fly(Ref<RectTransform> thing, Ref<Transform> to) {
    constexpr double length = 0.5;             // seconds of real time
    const vec3 from = thing->position();
    // Real time, because say has stopped the game's. The target is read anew in each frame, so the
    // thing arrives even if its place moves.
    const double begin = time.unscaledNow;
    while (time.unscaledNow < begin + length) {
        thing->setPosition(glm::mix(from, to->position(), float((time.unscaledNow - begin) / length)));
        co_await nextFrame();
    }
    // Put back under its message while it is hidden; say shows it again when the message has
    // faded, so the return isn't seen.
    thing->object().setActive(false);
    thing->setAnchoredPosition(vec2(0));
}
Routine TutorialControl::say(int message, Ref<Transform> thingFliesTo) {
    // A lesson may have fewer messages than its routine asks for; the missing ones are skipped
    // without a stop.
    if (message >= std::ssize(lesson_->Messages)) co_return;
    // Remembered so that a message in the middle of a standstill doesn't set time going: stopped_
    // returns to what it was, not simply to false.
    const bool wasStopped = stopped_;
    told_ = false;
    stopTime();
    MessageGUI::Instance()->Show(lesson_->Messages[size_t(message)], {*this, [this](bool) { told_ = true; }}, he_ && he_->IsAlive() ? &he_->object() : nullptr);
    co_await until([this] { return told_; });
    Ref<RectTransform> thing = MessageGUI::Instance()->AdditionalImageFrameTransform;
    if (thingFliesTo) co_await fly(thing, thingFliesTo);
    MessageGUI::Hide();
    stopped_ = wasStopped;
    // Holds the lesson until the message has faded and time is back at full speed, so that the
    // next word doesn't begin in slow motion. If time was stopped before, the second wait falls
    // away.
    co_await until([this] { return MessageGUI::Instance()->Share() <= 0 && (stopped_ || halt_ <= 0); });
    thing->object().setActive(true);
}

Routine TutorialControl::comesTo(float progress) {
    // His death ends the wait as well, or the lesson would hang. Time is then stopped all the
    // same, and what follows, such as aimAt, has to let it run.
    co_await until([this, progress] { return !he_ || !he_->IsAlive() || he_->TimeDelta() >= progress; });
    stopTime();
    co_await until([this] { return standsStill(); });
}
Routine TutorialControl::aimAt(HitTypeEnum zone, int message) {
    if (!he_ || !he_->IsAlive()) co_return letTimeRun();  // the shot before was better than expected
    tell(message);
    aid_.SetTarget(*he_, zone, lesson_->Messages.at(size_t(message)).Text);
    // Ends with the shot or with his death, whichever is first; the cleanup below is the same for
    // both.
    co_await until([this] { return aid_.HasShot() || !he_ || !he_->IsAlive(); });
    aid_.ReleaseTarget();
    MessageGUI::Hide();
    letTimeRun();
}
Routine TutorialControl::aimFreely(int message) {
    tell(message);
    // Without a target any place will do. There is no enemy whose death could end this, so only a
    // shot leads on.
    aid_.SetTarget();
    co_await until([this] { return aid_.HasShot(); });
    aid_.ReleaseTarget();
    MessageGUI::Hide();
    letTimeRun();
}
Routine TutorialControl::press(Ref<SceneObject> button, int message, Step step) {
    co_await until([&button] {                 // an offer that he has opened can be answered first: the step would hold it, too
        const PurchaseGUI* offer = PurchaseGUIPool::GetLatestActive();
        return !offer || offer->BuyButton.get() == button.get();
    });
    // The number is taken before the element is put down, and the wait compares against it. The
    // step is over when the manager has moved on, or when no lesson is active any more, as after a
    // last step.
    const int number = Manager::CurrentStep;
    TutorialElement::Put(*button, lesson_->ID, {.Step = number, .Message = message, .Final = step == IsLast});
    co_await until([number] { return Manager::CurrentStep != number || !Manager::HasActiveTutorial(); });
}
Routine TutorialControl::select(ArrowType kind, int message) {
    auto& slots = weapons().Slots();
    const auto slot = std::ranges::find(slots, kind, [](auto& s) { return s->InternalType(); });
    const int index = int(slot - slots.begin());
    // Nothing to press if no slot holds the kind or it is selected already. The test for the end
    // comes before index is used on the list of buttons.
    if (slot == slots.end() || weapons().SelectedSlotIndex() == index) co_return;
    Ref<IngameSlotGUI> button = GameGUI::Instance()->Ingame->Slots.at(size_t(index));
    co_await press(&button->object(), message);
    // Settles the selection whatever the button's own handler has done, so the lesson can rely on
    // it.
    weapons().SelectSlot(index);
}

Routine TutorialControl::AskBloodMode() {
    // Kept in the routine's frame: if the lesson is stopped before an answer, the destructor still
    // closes the dialog and frees the time.
    struct Question {                          // it goes with the lesson
        PooledRef<PurchaseGUI> dialog = PurchaseGUIPool::Get(OverlayLayer::Dialog);
        Question() { GameManager::AddTimeScaleModifier(TimeKey::BloodQuestion, 0); }
        Question(const Question&) = delete;
        ~Question() {
            if (dialog) dialog->Hide();
            GameManager::RemoveTimeScaleModifier(TimeKey::BloodQuestion);
        }
    } question;
    PurchaseGUI* dialog = question.dialog.get();
    // Cleared before the dialog is drawn, or an answer from an earlier call would end the wait at
    // once.
    answered_ = false;
    // Builds the action for one button. Both store their choice first and then set answered_,
    // which the wait below looks at.
    auto answer = [this](bool blood) {
        return [=, this] {
            Profile::SetBloodMode(blood);
            answered_ = true;
        };
    };
    dialog->SetCancelText(LanguageManagerGenerated::get_no());
    dialog->SetDescription(LanguageManagerGenerated::get_ask_bloodmode());
    dialog->CancelAction = answer(false);
    dialog->YesAction = answer(true);
    dialog->Draw();
    co_await until([this] { return answered_; });
}

}  // namespace Mirk
