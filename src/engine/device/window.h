// Window: where the game shows, with its OpenGL context, and the source of the player's input.
// Without a display it draws into memory, by the same OpenGL.
#pragma once
#include <memory>
#include <string>
#include "engine/device/input.h"

struct SDL_Window;
struct _SDL_Sensor;

namespace engine {

class Window {
public:
    struct Settings {
        std::string title, icon;                // icon: a PNG file
        int width = 1280, height = 720;
        bool fullscreen = false, headless = false;
    };
    explicit Window(const Settings& settings);  // throws when there is no display or no OpenGL ES 3
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    int width() const { return width_; }        // in pixels
    int height() const { return height_; }

    bool fullscreen() const;
    void setFullscreen(bool on);
    void swap();                                // shows what was drawn
    void setDrawing(bool on);                   // off: for everybody else there is no OpenGL

    void poll(Input& input);                    // takes what has happened since the last call
    void wait(double seconds);                  // until something happens, at most so long
    bool takeUncovered();                       // once after each time that what it showed is lost
    bool wantsToClose() const { return closing_; }  // also after a signal that asks the program to end
    bool inView() const { return focused_ && !minimised_; }
    int refreshRate() const { return refreshRate_; }  // of the display that it is on; 0: unknown

private:
    void measure(Input& input);
    void askDisplay();
    void showIcon(const std::string& file);
    void openGyroscope();                       // most desktops have none
    vec2 toPixels(float x, float y) const;      // from window coordinates, y down
    SDL_Window* window_ = nullptr;
    void* context_ = nullptr;
    _SDL_Sensor* gyroscope_ = nullptr;
    int width_ = 0, height_ = 0, refreshRate_ = 0;
    bool headless_ = false, closing_ = false, focused_ = true, minimised_ = false, uncovered_ = false;
};

}  // namespace engine
