// While Rozozi's red dot is on the screen, space records the mouse's path. Pressed again, it plays the path back. The path is then in
// laserpointerplayback.ini, one step per frame: "x450y189o".
#include "core/keyboard.hpp"
#include "core/storage.hpp"
#include "enemies/rozozi/pointer_dot.hpp"

using Dot = obj_rozozi_laser_pointer_controller;

static void show(Dot& dot, Dot::Route route) {
    std::string steps;
    for (const draw::Point& at : route) steps += fmt::format("x{:.0f}y{:.0f}o", at.x, at.y);
    ossafe_ini_open("laserpointerplayback.ini");
    ini_write("Laser Pointer Playback Info", "default", steps);
    ossafe_ini_close();
    dot.frames_per_point = 1;
    dot.go(std::move(route));
}

void pointer_recorder() {
    constexpr int space = 32;
    static Dot::Route route;
    static bool records = false;
    const Ref<Dot> dot = the<Dot>();
    if (!dot) {
        records = false;
        return;
    }
    if (tavik_kb_check_pressed(space)) {
        records = !records;
        if (!records) return show(*dot, std::exchange(route, {}));
        route.clear();
    }
    if (records) route.push_back({input::now().mouse_x, input::now().mouse_y});
}
