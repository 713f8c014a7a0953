// GameCenterService: a place where players are signed in and compare what they have reached. A stand-in: there is none, so nobody is
// signed in, and nothing is reported.
#pragma once
#include <string_view>

namespace Mirk {

class GameCenterService {
public:
    static void ReportProgress(std::string_view /*achievement*/, float /*percentage*/) {}
};

}  // namespace Mirk
