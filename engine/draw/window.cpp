// The window, and how a finished frame is scaled into it.
#include "window.hpp"

#include <SDL.h>
#include <epoxy/gl.h>

#include <algorithm>

#include "../log.hpp"
#include "batch.hpp"
#include "pictures.hpp"
#include "seen.hpp"
#include "shader.hpp"
#include "surfaces.hpp"
#include "text.hpp"

namespace draw {

namespace {

SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;
bool is_visible = false, fills_screen = false;
// Not reset by close(), so it also serves a window that is opened later.
void (*draw_surroundings)(int width, int height) = nullptr;
Target larger;  // the frame at a whole scale, for windows that need a fractional one

struct Box {
    int x, y, width, height;
};

// The frame's place in the window: centred, at the largest whole scale, or at the exact fit if too much space would be left.
Box frame_box(int width, int height) {
    constexpr double least_share = 7 / 8.0;  // of the exact fit
    const double exact = std::min(static_cast<double>(width) / frame_width, static_cast<double>(height) / frame_height);
    // For a frame of 320 by 240, a window of 1000 by 800 fits 3.125 times; 3 is close enough and
    // gives 960 by 720 at (20, 40). One of 600 by 480 fits 1.875 times, where 1 would waste too
    // much, so the box is 600 by 450. Below 1, the exact fit is used, too.
    const double times = std::floor(exact) < least_share * exact ? exact : std::floor(exact);
    const int w = static_cast<int>(frame_width * times), h = static_cast<int>(frame_height * times);
    return {(width - w) / 2, (height - h) / 2, w, h};
}

// The window's rows count from its bottom, the frame's from its top.
void show(const Target& target, const Box& box, int height) {
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, target.buffer);
    // At a whole scale the pixels stay sharp. At others they are smoothed, or some would look
    // wider than their neighbours.
    const bool is_even = box.width % target.texture.width == 0;
    // The rows are given in reverse, which turns the picture over: in a window 800 high, a box at
    // 40 with a height of 720 goes from 760 up to 40.
    glBlitFramebuffer(0, 0, target.texture.width, target.texture.height, box.x, height - box.y, box.x + box.width, height - box.y - box.height,
                      GL_COLOR_BUFFER_BIT, is_even ? GL_NEAREST : GL_LINEAR);
}

// Enlarges the frame by a whole number. Scaled down from that, all its pixels keep the same size.
const Target& enlarged(int times) {
    const int width = frame_width * times, height = frame_height * times;
    // Kept between frames and made again when the scale changes. The width is enough to tell, as
    // the height follows from the same scale.
    if (larger.texture.width != width) {
        release(larger);
        larger = make_target(width, height);
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame().buffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, larger.buffer);
    glBlitFramebuffer(0, 0, frame_width, frame_height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    return larger;
}

void show_surroundings(int width, int height) {
    static Target whole;  // static, because the batch keeps a pointer to it
    // The buffer 0 is the window itself, so the batch draws straight into it.
    whole = {{0, width, height}, 0};
    // The game's colours, shader and blending must not affect the surroundings.
    state() = State();
    batch::onto(&whole);
    batch::view(0, height, width, -height);  // the window's rows count from its bottom
    draw_surroundings(width, height);
    // Has to be drawn before show() puts the frame into the same window.
    batch::flush();
}

int biggest_scale() {
    SDL_Rect screen;
    // The index is negative if SDL can't tell the display; the first one is used then.
    if (SDL_GetDisplayUsableBounds(std::max(SDL_GetWindowDisplayIndex(window), 0), &screen) != 0) return 1;
    return std::max(1, std::min(screen.w / frame_width, screen.h / frame_height));
}

bool open_window(const std::string& title) {
    // Lets the game run where there is no display. The override also beats the environment
    // variable.
    if (!is_visible) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    // A driver chosen through the environment is accepted, even if it shows nothing.
    if (is_visible && !std::getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy")) {
        SDL_SetError("there is no display");  // otherwise the game would run invisibly for ever
        return false;
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    const unsigned flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | (is_visible ? SDL_WINDOW_ALLOW_HIGHDPI : SDL_WINDOW_HIDDEN);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, frame_width, frame_height, flags);
    context = window ? SDL_GL_CreateContext(window) : nullptr;
    // A window without a context is left for close(), which open() calls on failure.
    if (!context) return false;
    // Waits for the screen's refresh if there is something to see; otherwise frames may follow
    // each other at full speed.
    SDL_GL_SetSwapInterval(is_visible ? 1 : 0);
    return true;
}

}  // namespace

bool open(Renderer renderer, const std::string& title, const std::string& assets) {
    close();
    // Pictures and fonts are opened before the null renderer returns, so they are available
    // without a window, too.
    open_pictures(assets);
    open_fonts(assets);
    if (renderer == Renderer::null) return true;
    is_visible = renderer == Renderer::window;
    if (!open_window(title)) {
        note("the window can't be opened: {}", SDL_GetError());
        close();
        return false;
    }
    // Has to come before the surfaces, whose start_frame() already sets the batch's target, clip
    // and view.
    batch::open();
    open_surfaces();
    if (is_visible) window_scale(std::min(biggest_scale(), 2));
    return true;
}

// Also runs at the start of open() and after a failure, so it must cope with nothing or only a
// part being open. The batch goes first: surfaces destroyed later find it closed and make no
// OpenGL calls. The context goes after everything that was made in it.
void close() {
    batch::close();
    close_surfaces();
    close_pictures();
    close_fonts();
    forget_programs();
    state() = State();
    larger = {};
    fills_screen = false;
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    if (window) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    context = nullptr;
    window = nullptr;
}

void begin_frame() {
    state() = State();
    // Frames are counted without a display as well, since the ages in kept_pictures() depend on
    // it.
    count_frame();
    forget_seen();
    if (!batch::is_open()) return;
    start_frame();
    clear(colour::black);
}

void view(double x, double y, double width, double height) { batch::view(x, y, width, height); }

void skip_drawing(Skipped wanted) { batch::skip_drawing(wanted); }

void end_frame() {
    if (!batch::is_open()) return;
    // Needed for a hidden window, too, so that the frame's pixels are complete when they are read.
    batch::flush();
    if (!is_visible) return;
    int width = 0, height = 0;
    // In real pixels, which on dense displays are more than the window's size.
    SDL_GL_GetDrawableSize(window, &width, &height);
    const Box box = frame_box(width, height);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glColorMask(true, true, true, true);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    if (draw_surroundings && (box.width < width || box.height < height)) show_surroundings(width, height);
    // Rounded up: with a frame 320 wide, a box of 600 gives 2, so the frame is enlarged to 640 and
    // then smoothly reduced to 600. Whole scales, and boxes no larger than the frame, are shown
    // directly.
    const int times = (box.width + frame_width - 1) / frame_width;
    show(times == 1 || box.width % frame_width == 0 ? frame() : enlarged(times), box, height);
    SDL_GL_SwapWindow(window);
}

void window_title(const std::string& title) {
    if (window) SDL_SetWindowTitle(window, title.c_str());
}

void full_screen(bool wanted) {
    // Remembered without a window, too, so is_full_screen() returns what was asked for.
    fills_screen = wanted;
    if (window && is_visible) SDL_SetWindowFullscreen(window, wanted ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

bool is_full_screen() { return fills_screen; }

void window_scale(int times) {
    if (!window || !is_visible) return;
    SDL_SetWindowSize(window, frame_width * times, frame_height * times);
    SDL_SetWindowPosition(window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

void surround(void (*draw)(int width, int height)) { draw_surroundings = draw; }

// Turns a position in the window, in the window's own units and not in drawable pixels, into one
// in the frame. With the box at 20, 960 wide, and a frame 320 wide, 500 becomes 160. Positions
// beside the box give values below zero or beyond the frame's size.
Point in_frame(int x, int y) {
    if (!window) return {};
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const Box box = frame_box(width, height);
    return {static_cast<double>(x - box.x) * frame_width / box.width, static_cast<double>(y - box.y) * frame_height / box.height};
}

}  // namespace draw
