// Debug keys for the overworld: walking through walls, jumps to other rooms, and drawing of the player's hitboxes.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "engine/engine.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/castle.hpp"
#include "rooms/menus.hpp"
#include "rooms/tests.hpp"
#include "rooms/town.hpp"
#include "text/captions.hpp"

namespace {

enum Key { key_shift = 16, key_ctrl = 17, key_alt = 18, key_home = 36, key_insert = 45, key_delete = 46 };

// Home leads to these rooms while the digit is held.
struct Shortcut {
    char digit;
    Room room;
    int darkzone;
    double plot = -1;  // -1: unchanged
};
constexpr Shortcut shortcuts[] = {
    {'2', room_rovaroom, 0, 0}, {'3', room_dw_castle_area_1, 1, 7}, {'7', room_legend_neo, 1}, {'8', room_battletest, 1}, {'9', room_bullettest, 1}};

// True if the button is pressed while a left and a right shoulder button are held on the same gamepad.
bool pad_chord(int button) {
    for (int pad = 0; pad < input::pads; pad++) {
        const bool left = input::pad_held(pad, input::shoulder_left) || input::pad_held(pad, input::trigger_left);
        const bool right = input::pad_held(pad, input::shoulder_right) || input::pad_held(pad, input::trigger_right);
        if (left && right && input::pad_pressed(pad, button)) return true;
    }
    return false;
}
bool chord(int key, int button) { return (tavik_kb_check(key_shift) && tavik_kb_check(key_ctrl) && tavik_kb_check_pressed(key)) || pad_chord(button); }

}  // namespace

void obj_mainchara::debug_keys() {
    if (chord('N', input::face4)) noclip = !noclip;
    if (chord('0', input::select)) free_player(*this);
    for (const auto& [key, places] : {std::pair{key_insert, 1}, std::pair{key_delete, -1}})
        if (tavik_kb_check_pressed(key))
            if (const Room room = room_after(world::room(), places)) world::go_to(room);
    if (!tavik_kb_check_pressed(key_home) || floorheight != 0) return;
    for (const Shortcut& shortcut : shortcuts) {
        if (!tavik_kb_check(shortcut.digit)) continue;
        global::darkzone = shortcut.darkzone;
        if (shortcut.plot >= 0) global::plot = shortcut.plot;
        world::go_to(shortcut.room);
    }
}

// Draws the area in which confirm looks for an object, in battle mode 4 the player's hitbox, and after Ctrl, Alt and I the player's floor height.
void obj_mainchara::draw_debug() {
    const draw::Keep keep;
    if (button1_p()) {
        const Box here = in_front();
        draw::state().colour = colour::red;
        draw::rectangle(here.left, here.top, here.right, here.bottom, true);
    }
    if (battlemode == 4) {
        const double left = x + heart_x, top = y + heart_y;
        draw::state().colour = colour::lime;
        draw::state().alpha = 0.5;
        draw::rectangle(left, top, left + 15, top + 9);
        draw::triangle(left, top + 9, left + 14, top + 9, left + 7, top + 17);
        draw::state().alpha = 1;
    }
    if (tavik_kb_check(key_ctrl) && tavik_kb_check(key_alt) && tavik_kb_check_pressed('I')) drawdebug = !drawdebug;
    if (!drawdebug) return;
    scr_loc_set_draw_font("small");
    draw::state().colour = colour::white;
    draw_text_outline(x + width(), y, fmt::format("floorheight={}", floorheight));
}
