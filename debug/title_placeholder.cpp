// A plain menu for development that leads to all parts of the game. It exists only in its own room. N opens the sprite browser instead.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/platform.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/plot.hpp"
#include "flags/temporary.hpp"
#include "gfx/markers.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/walking/followers.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/studio.hpp"
#include "rooms/menus.hpp"
#include "save/chapter_file.hpp"
#include "save/completion.hpp"
#include "save/heart_menu.hpp"
#include "save/summaries.hpp"
#include "sounds/menu.hpp"

// Draws a short list of destinations and goes to the one chosen. `step` handles the N key first
// and leaves the menu alone while the sprite browser exists; otherwise `choose` works on
// `choice_index` and `go` acts on it. `draw` hides the menu under the same condition but keeps the
// version number visible. Values such as `global::darkzone` and `global::plot` are set before the
// room change that needs them.
struct obj_sprite_browser;

namespace {
// The position in this list is the case number in `go`, so both have to be reordered together.
constexpr std::string_view choices[] = {"Go to Main Menu", "Go to Debug Room", "Quick Load", "File Menu", "Credits"};
constexpr double text_x = 240, text_y = 160, row_height = 40;
constexpr double heart_x = 220, heart_y = 175;
}  // namespace

struct obj_title_placeholder : Object<obj_title_placeholder> {
    int choice_index = 0;
    FIELDS(choice_index)

    obj_title_placeholder() { depth = layer::cards - 1; }  // in front of the sprite browser
    void create() override {
        if (system_in_use() == System::mac) snd_play(snd_menu_select);  // shows that sounds work there
        global::cinstance = {};
        scr_dark_marker_animated(camerax() + world::view().width / 2 - 40, 320, spr_dw_tv_prize_car, 0.15);
    }

    void step() override {
        // Read before N is handled. On the frame that closes the browser this is still true, so
        // the menu takes no input until the next one.
        const bool shows_pictures = exists<obj_sprite_browser>();
        if (tavik_kb_check_pressed('N')) {
            if (shows_pictures) destroy_all<obj_sprite_browser>();
            else make<obj_sprite_browser>();
        }
        if (shows_pictures) return;
        // The L shortcut is tested only when nothing was chosen, so one frame can't both run `go`
        // and load through L.
        if (choose(choice_index, std::size(choices), 1.2)) go();
        else if (scr_debug() && tavik_kb_check_pressed('L')) scr_load();
    }

    void draw() override {
        const draw::Keep keep;
        if (!exists<obj_sprite_browser>()) draw_menu();
        scr_loc_set_draw_font("small");
        draw::state().align = draw::Align::right;
        draw::state().valign = draw::Valign::bottom;
        draw::state().colour = colour::white;
        draw::text(640, 480, global::versionno);
    }

private:
    void draw_menu() const {
        const double x = camerax(), y = cameray();
        scr_loc_set_draw_font("mainbig");
        draw::state().align = draw::Align::centre;
        draw::text(x + world::view().width / 2, y + 80, "Chapter 3");
        draw::state().align = draw::Align::left;
        for (std::size_t i = 0; i < std::size(choices); i++) {
            draw::state().colour = static_cast<int>(i) == choice_index ? colour::yellow : colour::white;
            draw::text(x + text_x, y + text_y + static_cast<double>(i) * row_height, choices[i]);
        }
        // Follows the text rows with the same `row_height`: for choice 2 the heart is at 175 + 2 *
        // 40 = 255, 15 below the top of its text at 240, and 20 to the left of it.
        draw::sprite(spr_heart_centered, 0, x + heart_x, y + heart_y + choice_index * row_height);
    }

    void go() {
        // An index without a case does nothing, so a new line in `choices` has no effect until it
        // gets one here.
        switch (choice_index) {
            case 0: return to_main_menu();
            case 1: return world::go_to(room_after(world::room()));
            case 2: scr_load(); return;
            case 3: return world::go_to(PLACE_MENU);
            case 4: global::darkzone = 0; return world::go_to(room_ed);
        }
    }

    static void to_main_menu() {
        global::darkzone = 0;
        // Without a completed chapter 3 in any slot, this goes to the intro and leaves the flag
        // and the plot as they are. Only the way to `PLACE_MENU` sets them, and it does so before
        // leaving.
        if (!scr_completed_chapter_any_slot(3)) return world::go_to(room_intro_ch3);
        global::tempflag[temp::came_from_the_menu] = 1;
        global::plot = plot::begins;
        world::go_to(PLACE_MENU);
    }
};
