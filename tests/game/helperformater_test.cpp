/*
 * Compares the generated source of a state controller with the expected text, character by
 * character, so a change of spacing or line order in the generator fails here too. A second check
 * covers the removal of comment lines.
 */
#include <gtest/gtest.h>
#include "devtools/walks/helperformater.h"

namespace Mirk::FSM_NS {

TEST(HelperFormater, WritesAClassWithTwoMethodsForEachNode) {
    // The type is local and unnamed, so the generator can only rely on the two member names, which
    // have to stay as they are.
    struct {
        std::string stateName, FixtureType;
    } states[] = {{"Smith", "OpenSmithTest"}};
    const std::string line = "    //.......................................................................\n";
    EXPECT_EQ(HelperFormater::makeFileUsing("EveningControl", "FirstEvening", states), R"(#include "app/mirklogger.h"
#include "statecontroller.h"
using namespace Mirk::FSM_NS;

class EveningControl : public stateController, public stateControllerInterface
{
public:
    virtual void Start()
    {
        const std::string pushString = HelperFile::getTextFileFromResource("FirstEvening");
        myStateMachine = stateMachine(pushString, *this);
        myStateMachine.jumpToState(startStateID);
    }
    virtual void Update()
    {
        //Your code here
        superUpdate();
    }
    virtual void tickFired()
    {
    }
)" + line + R"(    //OpenSmithTest
    virtual void Entered_State_Smith()
    {
        MIRK_LOG("Entered State Smith");
        //state entered handling code goes here
    }
)" + line + "\n\n" + line + R"(    //OpenSmithTest
    virtual void Left_State_Smith()
    {
        MIRK_LOG("Left State Smith");
        //state left handling code goes here
    }
)" + line + "\n\n\n};\n\n");
    // Lines are joined without a break. The comment line goes, while a lone slash is too short to
    // be one and stays: "/" + "" + "int a;" gives "/int a;".
    const std::string_view lines[] = {"//a comment", "/", "", "int a;"};
    EXPECT_EQ(HelperFormater::stripComments(lines), "/int a;");
}

}  // namespace Mirk::FSM_NS
