/*
 * Plays the lessons frame by frame: Test lets the pupil act, then reads as a Moment what the
 * lesson shows. When the moment set in Comes has begun often enough, getInto brings the trouble,
 * and Test goes on until that lesson is learned and a later battle has ended. Belongings compares
 * what he owns before and after. Comes, IsTooLate, OnMoment and isOver are static, so all
 * PupilTest steps of a run share them, and a trouble comes in one of them only.
 */
#include "devtools/walks/steps/pupiltest.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/states.h"
#include "battle/tables.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/equipmentdatabase.h"
#include "content/texts/languagetext.h"
#include "devtools/balance/incomesimulator.h"
#include "devtools/walks/steps/doors.h"
#include "economy/shop/equipment.h"
#include "economy/smith/smith.h"
#include "engine/core/random.h"
#include "engine/device/input.h"
#include "engine/engine.h"
#include "engine/ui/controls/selectable.h"
#include "engine/ui/events/screenpoint.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dialogs/androidexitgui.h"
#include "screens/level/gamegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/ingameslotgui.h"
#include "screens/level/specialslotitemgui.h"
#include "screens/tutorial/fingerhintgui.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

Moment Moment::Now() {
    // While a purchase panel is open the moment doesn't count as in battle, even if the battle
    // behind it is still playing.
    const bool inBattle = GameControl::Instance && GameControl::Instance->IsPlaying() && !PurchaseGUIPool::GetLatestActive();
    // Between lessons Lesson stays -1 and Step 0, so such moments differ only in InBattle.
    if (!TutorialManager::HasActiveTutorial()) return {.InBattle = inBattle};
    Moment now{TutorialManager::activeTutorialID, TutorialManager::CurrentStep, inBattle};
    now.Aims = now.InBattle && TutorialControl::Initialized() && TutorialControl::Instance()->Aid().IsArmed();
    // This is the key of the message's text, not the words on the screen. Without a message, or
    // without a key, it stays empty.
    if (MessageGUI::IsVisible()) now.Says = world().find("MessageGUI/Message/Label")->get<LanguageText>()->Key().key.value_or("");
    return now;
}

// ---- what he has

namespace {
// A snapshot of the profile at the time of construction. Gold and the smith's level are read by
// the initialisers; the constructor then adds the rest.
struct Belongings {
    int days = 0;                              // won
    int worth = Profile::Gold();               // with all that he could buy again
    int bows = 0, traps = 0, store = Profile::SmithLevel();

    Belongings() {
        for (auto& map : Profile::Data().MapSettings)
            for (auto difficulty : {LevelDifficulty::Normal, LevelDifficulty::Hard})
                days += int(std::ranges::count_if(map->GetLevelsForDifficulty(difficulty), [](auto& day) { return day->StarCount() > 0; }));
        // A bow counts with its price, so buying one loses nothing: 150 gold less a bow of 100 is
        // 50 + 100, again 150.
        for (int map = 0; map < mapCount; ++map)
            for (int bow = 0; bow < bowsPerMap; ++bow)
                if (Profile::Data().MapSettings[size_t(map)]->Equipments->at(size_t(bow))->Bought) ++bows, worth += EquipmentDatabase::GetEquipmentForSetting(bow, LevelSettingTypeEnum(map)).PriceInt();
        // Arrows still in the smith's queue count like those he has, or an order just paid would
        // look like a loss.
        for (auto* all : {&Profile::Arrows(), &Profile::SmithJobs()})
            for (auto& some : *all) worth += some->Quantity() * ArrowDatabase::Instance().Get(some->InternalType).PriceInt();
        for (auto& kind : Profile::TrapUpgrades()) traps += kind->Quantity;
        for (auto& job : Profile::TrapJobs()) traps += job->Quantity;
    }
    std::string ToString() const { return format("{0} days, a worth of {1}, {2} bows, {3} traps, a store of {4}", days, worth, bows, traps, store); }
    // A lesson gives a bow's price, a trap and a larger store, each once.
    bool follows(const Belongings& before) const {
        // With 2 traps before, 2 or 3 pass and 4 fails. The days aren't compared; they only stand
        // in the message.
        return worth >= before.worth && bows >= before.bows && traps >= before.traps && traps <= before.traps + 1 && store >= before.store && store <= 1;
    }
};
}  // namespace

// ---- his way

constexpr double settles = 1;                  // seconds of real time, until all that a moment shows is there

// Without a trouble this ends once Lesson is completed. With one, Lesson isn't asked: the end is
// the first battle that finishes after the trouble's own lesson has been learned.
Routine PupilTest::Test() {
    constexpr double patience = 1200;          // seconds since the start, for one lesson and a battle
    const Trouble trouble = Comes;
    if (trouble.How && std::exchange(isOver, true)) co_return;  // an earlier part of the way has had it
    Belongings before;                         // when the lesson begins
    Moment last;
    int met = 0;
    // None and Closed have nothing to bring about here, so they count as having come and getInto
    // isn't called for them.
    bool came = trouble.How == Trouble::None || trouble.How == Trouble::Closed, begun = false, learned = false, fought = false;
    while (trouble.How ? !fought : !TutorialManager::IsTutorialCompleted(Lesson)) {
        if (trouble.How && time.unscaledNow > patience) throw std::runtime_error("he doesn't come to an end");
        pupil_.act();
        co_await endOfFrame();
        co_await nextFrame();
        const Moment now = Moment::Now();
        if (now != last && OnMoment) OnMoment(now);
        // A moment is counted when it begins, not in each frame that it lasts. With Time 2 it has
        // to begin, give way to another and begin again.
        if (now == trouble.When && now != last) ++met;
        last = now;
        begun = begun || now.Lesson == trouble.When.Lesson;
        // Renewed in each frame until the lesson begins, so that what he earns in earlier battles
        // isn't taken for a gift of this lesson.
        if (trouble.How && !begun) before = Belongings();
        if (!came && met == trouble.Time) {
            came = true;
            co_await getInto(trouble.How);
            if (IsTooLate) co_return;
        }
        const bool fights = GameControl::Instance && GameControl::Instance->IsPlaying();
        // fights_ holds the answer of the frame before, so ended is true just in the frame in
        // which the playing stops.
        const bool ended = std::exchange(fights_, fights) && !fights;
        if (ended && GameControl::Instance && TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Bow_ID)) shop();
        // This must stay above the line that sets learned: a battle that ends in the very frame in
        // which the lesson is first seen as completed doesn't count, and he has to finish another.
        fought = learned && ended;
        // What follows runs once, in the first frame in which the trouble has come and its lesson
        // is completed. Without a trouble it isn't reached.
        if (learned || !trouble.How || !came || !TutorialManager::IsTutorialCompleted(trouble.When.Lesson)) continue;
        learned = true;
        const Belongings after;
        const bool pays = trouble.How == Trouble::WrongTaps || trouble.How == Trouble::OtherArrow;  // for what he takes
        if (!after.follows(before) && !pays) throw std::runtime_error("he had " + before.ToString() + ", and has " + after.ToString());
    }
}

// Fills an empty slot with frozen arrows. The slot is looked for before the order, so nothing is
// ordered that has no place, and an order that isn't accepted ends the shopping without an error.
void PupilTest::shop() {
    IncomeSimulator::Prepare();
    constexpr int ice = int(ArrowType::Frozen);
    auto& slots = Equipment::Instance().Slots();
    const auto free = std::ranges::find_if(slots, [](auto& slot) { return slot->IsEmpty() && slot->Accepts(ice); });
    if (free == slots.end() || Smith::Arrows::TryAddToQueue(ice) != SmithAnswer::Ordered) return;
    Smith::Arrows::Claim(true);
    Equipment::Instance().Equip(**free, ice);
}

static bool isPointed() { return FingerHintGUI::Initialized() && FingerHintGUI::Instance()->IsVisible(); }
// Where the finger points, or the middle of the screen while no finger is shown.
static vec2 shownPlace() { return isPointed() ? middleOf(*world().find("FingerHint/Place")) : input().screenSize() * 0.5f; }
static void press(Key key) {
    input().pressKey(key);
    input().releaseKey(key);
}
// The release comes a frame after the press, unlike in press(), where a key goes down and up
// within one frame.
static Routine tapOn(vec2 place) {
    input().press(Input::mouse, place);
    co_await endOfFrame();
    co_await nextFrame();
    input().release(Input::mouse, place);
}
// He can't wait until he is shown how.
static Routine callForHelp() {
    // Needs a running battle. Even turns try the special ability and odd ones the tower's, ten
    // times each; a turn whose ability isn't active, or is cooling down, only waits.
    for (int tap = 0; tap < 20; ++tap) {
        const bool isTowers = tap % 2 != 0;
        const AbilitySystem& abilities = GameControl::Instance->Shooter->AbilitySystem();
        const IngameAbilitySlot& ability = isTowers ? abilities.TowerAbility : abilities.NonTowerAbility;
        const IngameGUI& display = *GameGUI::Instance()->Ingame;
        const vec2 button = middleOf((isTowers ? display.TarAbility : display.SpecialAbility)->object());
        if (ability.Active() && !ability.IsOnCooldown()) co_await tapOn(button);
        co_await realSeconds(0.1);
    }
}

// Test calls this in the frame in which the moment has begun. Input is let go and the pupil
// replaced first, so that nothing he had half done mixes with the trouble.
Routine PupilTest::getInto(Trouble::Kind trouble) {
    constexpr const char* pause = "GamePauseGUI/Debug/Pause";
    input().letGo();
    pupil_ = Pupil();
    if (trouble == Trouble::Menu || trouble == Trouble::Again) co_await Press(pause);
    if (trouble == Trouble::Doors || trouble == Trouble::Away || trouble == Trouble::OtherButtons) co_await realSeconds(settles);
    // Pressing pause or letting the screen settle takes time, and the moment may pass meanwhile.
    // Then the trouble is left out, and Test ends the step as soon as it sees IsTooLate.
    IsTooLate = Moment::Now() != Comes.When;
    if (IsTooLate) co_return;
    switch (trouble) {
    case Trouble::Menu:
        co_await Press("PauseGUI/Pause/Background/Buttons/MenuButton");
        co_await Press("Buttons/Yes");
        break;
    case Trouble::Again:
        co_await Press("PauseGUI/Pause/Background/Buttons/RestartButton");
        co_await Press("Buttons/Yes");
        break;
    case Trouble::Lost: GameControl::Instance->EndCurrentGame(LevelEndType::Defeat); break;
    case Trouble::WrongTaps: co_await tapWrongly(); break;
    case Trouble::Doors:
        // Each way of closing is checked by itself, so a hint that gets lost is noticed right
        // after the way that lost it.
        for (auto how : {Closes::ByButton, Closes::FromBeside, Closes::ByBackKey}) {
            co_await goesOnAfter(LookAround(how));
        }
        break;
    case Trouble::Away: co_await goesOnAfter(lookAway()); break;
    case Trouble::None:
    case Trouble::Closed: break;
    case Trouble::Return:
        // The waits add up: the presses come at about 0, 1 and 1.15 seconds.
        for (double after : {0., settles, 0.15}) {  // at once, in peace, and again as if that had been one press
            co_await realSeconds(after);
            press(Key::Return);
        }
        break;
    case Trouble::ArrowKeys:
        for (Key arrow : {Key::Right, Key::Down, Key::Left, Key::Up}) {
            press(arrow);
            press(Key::Return);
            co_await realSeconds(settles);
        }
        break;
    case Trouble::OtherButtons:
        // The mouse is moved there beforehand because pressButton takes no place.
        input().move(Input::mouse, shownPlace());
        for (int button : {1, 2}) {
            input().pressButton(button);
            input().releaseButton(button);
            co_await realSeconds(settles);
        }
        break;
    case Trouble::BackKey:
        press(Key::Escape);
        co_await realSeconds(settles);
        if (!AndroidExitGUI::IsVisible()) press(Key::Escape);  // nothing heard it while all was moving
        break;
    case Trouble::OtherArrow: {
        const auto& slots = weapons().Slots();
        // The slot after the selected one, and after the last the first: with 4 slots and 3
        // selected, (3 + 1) % 4 is 0.
        const size_t other = (size_t(weapons().SelectedSlotIndex()) + 1) % slots.size();
        co_await tapOn(middleOf(GameGUI::Instance()->Ingame->Slots.at(other)->object()));
        break;
    }
    case Trouble::Ability: co_await callForHelp(); break;
    }
}

// Half of his taps fall anywhere, the others on something that can be pressed; none where the finger points.
Routine PupilTest::tapWrongly() {
    constexpr double aMinute = 60;
    constexpr float near = 80;                 // pixels
    const double end = time.unscaledNow + aMinute;
    while (time.unscaledNow < end) {
        std::vector<vec2> places{input().screenSize() * vec2(random.range(0.f, 1.f), random.range(0.f, 1.f))};
        if (random.chance(0.5f))
            for (auto& control : Selectable::all())
                if (control && control->reachable()) places.push_back(middleOf(control->object()));
        // The first place is the one anywhere on the screen. If controls were added the index
        // starts at 1 and so falls on one of them: with two controls it is 1 or 2, with none it is
        // 0.
        const vec2 place = places[size_t(random.range(places.size() > 1 ? 1 : 0, int(places.size())))];
        const SceneObject* shown = world().find("FingerHint/Place");
        // A tap too near the shown place could be the right one, so it is dropped, not moved
        // elsewhere. The minute runs on all the same.
        if (!shown || !shown->activeInScene() || glm::distance(place, middleOf(*shown)) > near) co_await tapOn(place);
        co_await realSeconds(0.1);
    }
}

// ---- what leaves no trace

Routine PupilTest::goesOnAfter(Routine distraction) {
    constexpr double patience = 10;            // seconds of real time
    const Moment shown = Moment::Now();
    const bool pointed = isPointed();
    co_await distraction;
    auto isShown = [&] {
        const Moment now = Moment::Now();
        // Having gone on is as good as being shown the same: another lesson, another step, or a
        // different message in the same step. A message that has merely vanished is neither, so
        // the wait continues.
        const bool isFurther = now.Lesson != shown.Lesson || now.Step != shown.Step || (now != shown && !now.Says.empty());
        return isFurther || (now == shown && isPointed() == pointed);
    };
    const double end = time.unscaledNow + patience;
    // If neither a finger nor a message was there before, nothing can be missed, and there is no
    // wait.
    while (!isShown() && (pointed || !shown.Says.empty())) {
        if (time.unscaledNow > end) throw std::runtime_error("he isn't shown any more what he was: " + shown.Says);
        co_await endOfFrame();
        co_await nextFrame();
    }
    co_await realSeconds(settles);
}
Routine PupilTest::lookAway() {
    input().press(Input::mouse, shownPlace());
    co_await realSeconds(0.2);
    pauseGame(true);                           // his finger is still on the glass
    pauseGame(false);
    // The new size and the silence aren't taken back here, so the lesson goes on with them.
    input().resize(960, 720);
    Profile::SetMusic(0);
    Profile::SetSound(0);
    co_await realSeconds(1);
}

}  // namespace Mirk
