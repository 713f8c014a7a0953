// The fixture for tests of panels, dialogs and lists: the real templates, the shared event system, and a finger.
#pragma once
#include "content/tables/types.h"
#include "content/types.h"
#include "engine/render/render.h"
#include "engine/scene/template.h"
#include "persistence/stored.h"
#include "tap.h"
#include "ui/canvas/sharedeventsystem.h"
#include "ui/panels/common.h"
#include "ui/types.h"

class GuiTest : public Stored {
protected:
    GuiTest() {
        if (!engine::findType("LanguageManager")) Mirk::describeTables(types);
        if (!engine::findType("AudioManager")) Mirk::describeContent(types);
        if (!engine::findType("FadeablePanel")) Mirk::describeGui(types);
        engine::renderer().setScreen(1280, 720);
        Mirk::SharedEventSystem::Initilize();
    }
    ~GuiTest() override { Mirk::Common::ActivateUI(); }
    // Made of a template's text, as if it stood in a file.
    static engine::SceneObject& make(const std::string& text) { return engine::Template::parse(text, "test")->make(); }
};
