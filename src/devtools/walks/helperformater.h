// The source of a class that follows a graph: for each node one method when it is entered and one when it is left, to be filled by
// hand. Its base, in statecontroller.h, is up to who uses it.
//
//   FSM_NS::HelperFormater::makeFileUsing("EveningControl", "FirstEvening", scene.states);
#pragma once
#include <span>
#include <string>
#include <string_view>

namespace Mirk::FSM_NS {

class HelperFormater {
public:
    static std::string sectionHeader(const std::string& controllerName);
    static std::string sectionLoadFSM(const std::string& definitionFile);
    static std::string sectionStartAndUpdate(const std::string& definitionFile);
    template <class States>
    static std::string sectionStateCallBacks(const States& states) {  // each with its stateName and its FixtureType
        std::string text;
        for (auto& state : states) text += callBack("Entered", state.stateName, state.FixtureType) + callBack("Left", state.stateName, state.FixtureType);
        return text;
    }
    static std::string sectionEnd() { return "\n};\n\n"; }

    template <class States>
    static std::string makeFileUsing(const std::string& controllerName, const std::string& definitionFile, const States& states) {
        return sectionHeader(controllerName) + sectionStartAndUpdate(definitionFile) + sectionStateCallBacks(states) + sectionEnd();
    }
    static std::string stripComments(std::span<const std::string_view> lines);  // all others, in one

private:
    static std::string callBack(const std::string& when, const std::string& stateName, const std::string& fixture);
};

}  // namespace Mirk::FSM_NS
