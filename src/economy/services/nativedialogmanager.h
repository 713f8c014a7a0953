// NativeDialogManager: a question with up to three answers, for whoever knows no screens. Who can show it enters as the factory; without
// one the answer is the cancel, and so it is when the player closes the dialog or another one takes its place.
//
//   NativeDialogManager::CreateNativeDialog({.Title = ..., .Button1Text = ...}, [](NativeDialogResult answer) { ... });
#pragma once
#include <string>
#include "app/answer.h"

namespace Mirk {

enum class NativeDialogResult { Cancel, Button1, Button2, Button3 };

struct NativeDialog {
    std::string Title, Message;
    std::string Button1Text, Button2Text, Button3Text;  // one without a text isn't there
};

class INativeDialogFactory {
public:
    virtual void DisplayDialog(const NativeDialog& dialog, Answer<NativeDialogResult> answer) = 0;

protected:
    ~INativeDialogFactory() = default;
};

class NativeDialogManager {
public:
    static void SetFactory(INativeDialogFactory& factory) { Factory = &factory; }
    static void CreateNativeDialog(const NativeDialog& dialog, Answer<NativeDialogResult> answer) {
        if (Factory) Factory->DisplayDialog(dialog, std::move(answer));
    }

private:
    static inline INativeDialogFactory* Factory = nullptr;
};

}  // namespace Mirk
