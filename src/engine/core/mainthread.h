// The way back from other threads. Only the main thread may touch the game, so whoever works elsewhere hands over what is to be
// done there: it runs in the coming frame, in the order in which it came.
#pragma once
#include <functional>

namespace engine {

void onMainThread(std::function<void()> action);  // from any thread
void runForMainThread();                          // once in each frame

}  // namespace engine
