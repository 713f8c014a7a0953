// What the player is asked or told while the loading screen stands: which of two saved games goes on, and that this version is too old.
#pragma once
#include "persistence/cloud/cloudplayer.h"

namespace Mirk {

class CloudQuestions final : public ICloudQuestions {
public:
    void Choose(const WexaData& theirs, Answer<ProfileChoice> answer) override;
    std::string Syncing() const override;
    // "The Heath, day 7, 21/12 18:30": tells one profile from another.
    static std::string GetFormattedDataSelectorString(const WexaData& profile);
};

void ShowVersionWarning();

}  // namespace Mirk
