/*
 * Paints one league's tile from the table and the profile, and starts its run. The table entry
 * decides whether the league is open, and that answer picks the colours and the groups of objects
 * on view. LeagueIndex is the key to it all: table entry, score, name and picture. The start goes
 * by way of the smith.
 */
#include "screens/menu/survivalselectionelementgui.h"
#include "content/pictures/images.h"
#include "content/tables/survivaldatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menustatgui.h"
#include "screens/menu/survivalselectiongui.h"

namespace Mirk {
namespace {
// The checked access throws if LeagueIndex lies outside the table.
const SurvivalData& entry(int league) { return SurvivalDatabase::Instance().Entries.at(size_t(league)); }
}  // namespace

bool SurvivalSelectionElementGUI::Enabled() const { return entry(LeagueIndex).IsUnlocked(); }

void SurvivalSelectionElementGUI::Setup(bool isNewest) {
    const SurvivalData& league = entry(LeagueIndex);
    const bool open = Enabled();
    // The index becomes part of the text key: league 2 reads "survival_league_2".
    NameText->setText(LanguageManager::Get(FastString::Format("survival_league_{0}", LeagueIndex)));
    const int best = WexaDataController::SurvivalLeagueScores().at(size_t(LeagueIndex));
    // A best score of 0 counts as none, and the text for a new league stands in its place.
    BestScoreText->setText(best ? LanguageManager::GetFormat(LanguageManagerGenerated::survival_best, best) : std::string(LanguageManagerGenerated::get_survival_new()));
    Prize->SetTextureObj(Images::Instance().GetSpriteForSurvivalMode(LeagueIndex));
    // Null takes the gray off again, so a tile can be set up anew after its league has opened.
    Prize->setMaterial(open ? nullptr : Images::Instance().GrayscaleMaterial);
    Cloth->setColor(open ? league.Color : SurvivalDatabase::Instance().DisabledColor);
    for (auto& object : OpenObjects) object->setActive(open);
    for (auto& object : ClosedObjects) object->setActive(!open);
    Next->setActive(isNewest);
    Shine->setActive(isNewest);

    // The key ends in the name of the required map, and the day is put into the text.
    RequirementText->setText(LanguageManager::GetFormat("survival_requirement_" + std::string(mapKeys[int(league.RequiredSetting)]), league.RequiredDay));
}

// The run starts from the smith, so there is time to fill the quiver.
void SurvivalSelectionElementGUI::OnStartButton() {
    // The order matters: a locked league must not close the page, and if the page refuses to hide,
    // nothing is selected.
    if (!Enabled() || !SurvivalSelectionGUI::Instance()->hide()) return;
    // Selected before going to the smith, because the card there reads the profile when it is
    // shown.
    WexaDataController::SelectLeague(LeagueIndex, entry(LeagueIndex).RequiredSetting);
    MenuStatGUI::Instance()->ShowRight(true);
    MainMenuControl::Current->GotoSmith();
}

void SurvivalSelectionElementGUI::describe(Types& types) {
    auto d = types.add<SurvivalSelectionElementGUI, BaseBehaviour>("SurvivalSelectionElementGUI");
    FIELD(d, LeagueIndex);
    FIELD(d, NameText);
    FIELD(d, BestScoreText);
    FIELD(d, RequirementText);
    FIELD(d, Prize);
    FIELD(d, Cloth);
    FIELD(d, OpenObjects);
    FIELD(d, ClosedObjects);
    FIELD(d, Next);
    FIELD(d, Shine);
    ACTION(d, OnStartButton);
}

}  // namespace Mirk
