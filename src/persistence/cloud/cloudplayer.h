// What the cloud asks of those who stand above it: who the player is, and what he wants where his two profiles differ.
#pragma once
#include <string>
#include "app/answer.h"

namespace Mirk {

class WexaData;

class ICloudPlayer {
public:
    virtual std::string Key() const = 0;  // his secret; empty: he isn't signed in
    virtual void KeepKey(const std::string& key) = 0;

protected:
    ~ICloudPlayer() = default;
};

enum class ProfileChoice { Later, Ours, Theirs };

class ICloudQuestions {
public:
    virtual void Choose(const WexaData& theirs, Answer<ProfileChoice> answer) = 0;  // the server's, or the one on this computer
    virtual std::string Syncing() const = 0;  // what the loading screen says meanwhile

protected:
    ~ICloudQuestions() = default;
};

}  // namespace Mirk
