/*
 * Keeps a table of screens by type and runs the one that a menu object asks for. The object makes
 * its screen in its first free step, and from then on the grid menu reads the presses and draws
 * before the screen does.
 */
#include "party/menu/town_menu.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"
#include "text/dialoguer.hpp"

namespace {
// Screens register while static objects are still being initialised, in no fixed order across
// files. A static inside a function exists from its first use on.
std::map<int, MakeTownScreen>& screens() {
    static std::map<int, MakeTownScreen> all;
    return all;
}
}  // namespace

void know_town_screen(int type, MakeTownScreen make) { screens()[type] = make; }

void obj_fusionmenu::step() {
    // Waits for the first step because `type` is set after the object is made. An unknown type
    // destroys the object.
    if (!screen) {
        if (d_ex()) return;  // the box of the question before closes first
        const auto found = screens().find(type);
        if (found == screens().end()) return destroy();
        screen = found->second();
        xx = camerax();
        yy = cameray();
        screen->set_up(*this);
        scr_custommenu_optionxy();
        heartX = menus[0].x;
        heartY = menus[0].y;
    }
    Parent::step();
    screen->step(*this);
}

void obj_fusionmenu::draw() {
    if (!screen) return;
    Parent::draw();
    screen->draw(*this);
}

grid::Menu yes_or_no(const obj_fusionmenu& on, const std::string& question) {
    return {.options = {{.text = stringsetloc("Yes", "town_menu_yes"), .effect = grid::custom},
                        {.text = stringsetloc("No", "town_menu_no"), .effect = grid::cancel}},
            .width = 2,
            .height = 1,
            .page_size = 2,
            .horizontal = grid::wrap,
            .x = on.xx + 350,
            .y = on.yy + 400,
            .spacing_y = 0,
            .x1 = -10,
            .y1 = 375,
            .x2 = 650,
            .y2 = 490,
            .headers = {{question, 60, 400}}};
}
