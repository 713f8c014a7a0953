/*
 * Opens an SDL window with an OpenGL ES 3 context and passes what SDL reports on to an Input. The
 * constructor sets up video, window and context in that order, as each needs the one before, and
 * the destructor undoes them in reverse. poll empties SDL's queue: pointers, keys and text go to
 * the Input, while closing, focus, minimising and uncovering become flags. Places are converted on
 * the way from SDL's, counted from the top, to pixels counted from the bottom, by the drawable
 * size that measure keeps.
 */
#include "engine/device/window.h"
#include <SDL2/SDL.h>
#include <epoxy/gl.h>
#include <png.h>
#include <csignal>
#include <cstdlib>
#include <stdexcept>

#ifdef __SANITIZE_ADDRESS__
// What an unloaded graphics driver still holds would read as a leak.
extern "C" int dlclose(void*) noexcept { return 0; }
#endif

namespace engine {
namespace {

// The reason is copied before SDL_Quit can change it. SDL must be shut down here, because a
// constructor that throws gets no destructor call.
[[noreturn]] void fail(const std::string& what) {
    std::string why = SDL_GetError();
    SDL_Quit();
    throw std::runtime_error(why.empty() ? what : what + " (" + why + ")");
}

Key keyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_KP_ENTER: return Key::Return;
        case SDLK_AC_BACK: return Key::Escape;
        default: return Key(code);  // the names of Key carry the same numbers
    }
}
// Samples that check the plain cast in keyOf: should the numbers of Key and SDL drift apart, the
// build stops.
static_assert(int(Key::F1) == SDLK_F1 && int(Key::F12) == SDLK_F12 && int(Key::Home) == SDLK_HOME && int(Key::PageUp) == SDLK_PAGEUP);
static_assert(int(Key::End) == SDLK_END && int(Key::PageDown) == SDLK_PAGEDOWN && int(Key::Right) == SDLK_RIGHT && int(Key::Up) == SDLK_UP);

// Ctrl+V, also where that key writes no Latin letter.
bool pastes(const SDL_Keysym& key) {
    // The position counts only if the key's own code lies beyond 127, as with Cyrillic letters. On
    // Dvorak that position writes another Latin letter, so there the key that writes v pastes.
    return key.mod & KMOD_CTRL && (key.sym == SDLK_v || (key.scancode == SDL_SCANCODE_V && key.sym > 127));
}

// SDL counts left 1, middle 2, right 3, then 4 and up; here left is 0, right 1, middle 2, and 4
// becomes 3.
int buttonOf(uint8_t button) { return button == SDL_BUTTON_LEFT ? 0 : button == SDL_BUTTON_RIGHT ? 1 : button == SDL_BUTTON_MIDDLE ? 2 : button - 1; }

// SDL ends the game in order when the system asks for it, but knows nothing of a terminal that is closed or a desktop that ends.
void heedHangUp() {
    // SDL's own handler makes a quit event of SIGTERM, so a hang-up takes the same way out. If the
    // signal was ignored before, that is put back.
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);  // under nohup
}

}  // namespace

Window::Window(const Settings& s) : headless_(s.headless) {
    // The driver hint has to be set before SDL_Init, which chooses the driver.
    if (headless_) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    // With SDL's own conversion too, one touch would arrive twice, as a finger and as a mouse.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // Input itself makes the one out of the other
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    const char* noDisplay = "there is no display; --headless runs without one";
    // Asked before SDL_Init, which could otherwise settle on a driver that shows nothing. A driver
    // named in SDL_VIDEODRIVER gets its try.
    if (!headless_ && !std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY") && !std::getenv("SDL_VIDEODRIVER")) throw std::runtime_error(noDisplay);
    if (SDL_Init(SDL_INIT_VIDEO)) fail(noDisplay);
    heedHangUp();
    std::string_view driver = SDL_GetCurrentVideoDriver();  // the last ones that SDL tries show nothing
    if (!headless_ && (driver == "offscreen" || driver == "dummy" || driver == "evdev")) {
        SDL_Quit();
        throw std::runtime_error(noDisplay);
    }

    // These attributes hold for windows and contexts created afterwards, so they come before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);
    // With high DPI allowed, the drawable may have more pixels than the window's size says;
    // measure asks for the former and toPixels converts.
    Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    if (s.fullscreen && !headless_) flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
    window_ = SDL_CreateWindow(s.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, s.width, s.height, flags);
    if (!window_) fail("the window can't be opened");
    context_ = SDL_GL_CreateContext(window_);
    if (!context_) fail("OpenGL ES 3 is missing");
    SDL_GL_SetSwapInterval(headless_ ? 0 : 1);
    if (!headless_) {
        showIcon(s.icon);
        openGyroscope();
    }
    measure(input());
    askDisplay();
}

Window::~Window() {
    if (gyroscope_) SDL_SensorClose(gyroscope_);
    SDL_GL_DeleteContext(context_);
    SDL_DestroyWindow(window_);
    SDL_Quit();
}

// A device without sensors is no error: poll then leaves the turning out. The search goes on past
// a gyroscope that fails to open.
void Window::openGyroscope() {
    if (SDL_InitSubSystem(SDL_INIT_SENSOR)) return;
    for (int i = 0; i < SDL_NumSensors() && !gyroscope_; ++i)
        if (SDL_SensorGetDeviceType(i) == SDL_SENSOR_GYRO) gyroscope_ = SDL_SensorOpen(i);
}

void Window::measure(Input& input) {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window_, &width, &height);
    // A size of zero is passed over, so the last real one stays, and an unchanged size causes no
    // resize.
    if (width <= 0 || height <= 0 || (width == width_ && height == height_)) return;
    width_ = width;
    height_ = height;
    input.resize(width, height);
}

void Window::askDisplay() {
    SDL_DisplayMode mode{};
    // A window whose display isn't known counts as on display 0. A rate of 0 means unknown, which
    // Pace::rateFor takes as 60.
    refreshRate_ = SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(window_), 0), &mode) ? 0 : mode.refresh_rate;
}

// In a window of 640x360 with 1280x720 pixels, the mouse at (160, 90) becomes (320, 540): both are
// doubled, then y is taken from the height.
vec2 Window::toPixels(float x, float y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(window_, &width, &height);
    return {x * float(width_) / float(std::max(width, 1)), float(height_) - y * float(height_) / float(std::max(height, 1))};
}

void Window::showIcon(const std::string& file) {
    png_image image{.version = PNG_IMAGE_VERSION};
    if (!png_image_begin_read_from_file(&image, file.c_str())) return;  // the desktop shows its own
    image.format = PNG_FORMAT_RGBA;
    std::vector<uint8_t> pixels(PNG_IMAGE_SIZE(image));
    if (!png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr)) return;
    // The surface borrows the pixels instead of copying them, so the vector must live until it is
    // freed. A row is width * 4 bytes, one for each of R, G, B and A.
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), int(image.width), int(image.height), 32, int(image.width) * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window_, icon);
    SDL_FreeSurface(icon);
}

bool Window::fullscreen() const { return SDL_GetWindowFlags(window_) & SDL_WINDOW_FULLSCREEN_DESKTOP; }
void Window::setFullscreen(bool on) {
    if (!headless_) SDL_SetWindowFullscreen(window_, on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}
void Window::swap() {
    if (headless_) glFinish();  // no display holds back who draws faster than the pictures get done: they would pile up
    SDL_GL_SwapWindow(window_);
}

// Acts on the calling thread. A context can be current in one thread at a time, so it must be let
// go here before another can take it.
void Window::setDrawing(bool on) { SDL_GL_MakeCurrent(window_, on ? context_ : nullptr); }

// Returns early when an event comes; the null pointer leaves it in the queue for poll. Parts of a
// millisecond are cut off, so 0.0009 doesn't wait at all.
void Window::wait(double seconds) { SDL_WaitEventTimeout(nullptr, int(seconds * 1000)); }
// Asking also clears the flag, so one uncovering is answered once.
bool Window::takeUncovered() { return std::exchange(uncovered_, false); }

void Window::poll(Input& input) {
    // SDL gives fingers as shares of the window from its top: y 0.25 at a height of 720 becomes
    // 540.
    auto finger = [&](const SDL_TouchFingerEvent& e) { return vec2(e.x * float(width_), (1 - e.y) * float(height_)); };
    bool withControl = false;  // the last key: where it writes no Latin letter, its text comes along all the same
    SDL_Event e;
    while (SDL_PollEvent(&e)) {
        switch (e.type) {
            case SDL_QUIT: closing_ = true; break;
            case SDL_WINDOWEVENT:
                switch (e.window.event) {
                    case SDL_WINDOWEVENT_SIZE_CHANGED: measure(input); break;
                    case SDL_WINDOWEVENT_EXPOSED: uncovered_ = true; break;
                    case SDL_WINDOWEVENT_FOCUS_GAINED: focused_ = true, askDisplay(); break;
                    case SDL_WINDOWEVENT_DISPLAY_CHANGED: askDisplay(); break;
                    // Keys let go while another window has the focus may never be reported here,
                    // so the Input is told now.
                    case SDL_WINDOWEVENT_FOCUS_LOST: focused_ = false, input.letGo(); break;
                    case SDL_WINDOWEVENT_MINIMIZED: minimised_ = true; break;
                    case SDL_WINDOWEVENT_RESTORED:
                    case SDL_WINDOWEVENT_MAXIMIZED: minimised_ = false; break;
                }
                break;
            case SDL_MOUSEMOTION: input.move(Input::mouse, toPixels(float(e.motion.x), float(e.motion.y))); break;
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP: {
                int button = buttonOf(e.button.button);
                bool down = e.type == SDL_MOUSEBUTTONDOWN;
                vec2 at = toPixels(float(e.button.x), float(e.button.y));
                // The left button is a pointer with a place, like a finger; the others go by
                // number alone, and from 8 on they are dropped.
                if (button == 0) down ? input.press(Input::mouse, at) : input.release(Input::mouse, at);
                else if (button < 8) down ? input.pressButton(button) : input.releaseButton(button);
                break;
            }
            case SDL_MOUSEWHEEL: input.turnWheel({e.wheel.preciseX, e.wheel.preciseY}); break;
            case SDL_FINGERDOWN: input.press(e.tfinger.fingerId, finger(e.tfinger)); break;
            case SDL_FINGERMOTION: input.move(e.tfinger.fingerId, finger(e.tfinger)); break;
            case SDL_FINGERUP: input.release(e.tfinger.fingerId, finger(e.tfinger)); break;
            case SDL_TEXTINPUT:
                if (!withControl) input.type(e.text.text);
                break;
            case SDL_KEYDOWN:
                withControl = e.key.keysym.mod & KMOD_CTRL;
                if (e.key.keysym.sym == SDLK_F11 || (e.key.keysym.sym == SDLK_RETURN && e.key.keysym.mod & KMOD_ALT)) {
                    // Holding the key down repeats the event, which would switch back and forth.
                    if (!e.key.repeat) setFullscreen(!fullscreen());
                } else if (pastes(e.key.keysym)) {
                    char* copied = SDL_GetClipboardText();
                    input.type(copied);
                    // SDL allocates the copied text, and the caller has to free it with SDL_free.
                    SDL_free(copied);
                } else {
                    input.pressKey(keyOf(e.key.keysym.sym));
                }
                break;
            case SDL_KEYUP: input.releaseKey(keyOf(e.key.keysym.sym)); break;
        }
    }
    inView() ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();  // while it waits in the background, the screen may go dark and lock
    // Read after the loop, since polling the events also updates the sensors. The three floats are
    // written from rate.x on, so x, y and z must lie side by side; a failed read turns nothing.
    if (vec3 rate(0); gyroscope_ && !SDL_SensorGetData(gyroscope_, &rate.x, 3)) input.turnDevice(rate);
}

}  // namespace engine
