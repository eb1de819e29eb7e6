// Debug keys for the boards at night: invulnerability, the sword's XP, the colour of the television's light.
#include <fmt/format.h>

#include "board/enemies/deer.hpp"
#include "board/night/night_room.hpp"
#include "board/night/reradi_direre/minion.hpp"
#include "board/piece.hpp"
#include "board/props/raft.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "fonts.hpp"
#include "rooms/board_swords.hpp"
#include "sounds/board_screens.hpp"
#include "text/captions.hpp"

struct obj_board_shadowspotlight;

namespace {

constexpr int enter = 13, backspace = 8, pad_9 = 105;
bool god = false;

bool pressed(int key) { return tavik_kb_check_pressed(key); }

// Shows Rova's XP and the XP that the next level needs. Q opens it.
struct obj_sword_numbers : Object<obj_sword_numbers> {
    obj_sword_numbers() { depth = layer::cards; }
    void draw() override {
        const Ref<obj_mainchara_board> rova = the<obj_mainchara_board>();
        if (!rova) return;
        const draw::Keep keep;
        draw::state().font = fnt_small;
        draw::state().colour = colour::yellow;
        draw_text_outline(132, 66, fmt::format("XP={} XPtolevel={}", rova->xp, rova->xptolevel));
    }
};

// Asks for the colour of the television's light as six hex digits, RRGGBB. W and C open it, Enter confirms.
struct obj_glow_prompt : Object<obj_glow_prompt> {
    std::string digits;

    obj_glow_prompt() { depth = layer::cards; }
    void step() override {
        for (const char letter : input::now().typed)
            if (std::isxdigit(static_cast<unsigned char>(letter)) && digits.size() < 6) digits += static_cast<char>(std::toupper(letter));
        if (pressed(backspace) && !digits.empty()) digits.pop_back();
        if (!pressed(enter)) return;
        if (digits.size() == 6) {
            const int value = std::stoi(digits, nullptr, 16);
            the<obj_gameshow_swordroute>()->screencolor = rgb(value >> 16, value >> 8 & 255, value & 255);
        }
        destroy();
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().font = fnt_small;
        draw::state().colour = colour::yellow;
        draw_text_outline(132, 84, "Screen hex Value: " + digits);
    }
};

// Gives Rova the sword level or the deer that a player has at the place that W and V lead to (board_keys.cpp).
void equip(obj_mainchara_board& rova) {
    if (world::room() == room_board_dungeon_2 && !exists<obj_board_enemy_deer>()) make<obj_board_enemy_deer>(rova.x, rova.y)->follow = true;
    const int level = world::room() == room_board_2_sword ? 2 : world::room() == room_board_1_sword_trees ? 4 : 0;
    if (level > 0) rova.sword = true, rova.swordlv = level;
}

void lift_darkness() {
    const Ref<> dark(the<obj_board_shadowspotlight>().handle());
    if (!dark) return;
    for (const auto& [frame, alpha] : {std::pair{10, 0.75}, {20, 0.5}, {30, 0.0}}) scr_delay_var(dark, &Instance::alpha, alpha, frame);
    scr_doom(dark, 50);
}

template <class Tool>
void toggle() {
    if (exists<Tool>()) destroy_all<Tool>();
    else make<Tool>();
}

}  // namespace

// If H is held when a board at night begins, the board starts as after a defeat.
void night_debug_room() {
    if (scr_swordroom() && tavik_kb_check('H')) global::swordboardeath = 1;
}

void night_debug_keys() {
    const Ref<obj_mainchara_board> rova = the<obj_mainchara_board>();
    if (!rova || exists<obj_glow_prompt>()) return;
    const bool with_w = tavik_kb_check('W');
    if (god) rova->myhealth = rova->maxhealth;
    if (pressed('P')) {
        god = !god;
        note("GOD MODE: {}", god);
        snd_play(snd_board_switch, 1, god ? 0.87 : 1.2);
    }
    if (pressed('Q')) toggle<obj_sword_numbers>();
    if (with_w && pressed('C')) toggle<obj_glow_prompt>();
    if (with_w && pressed('B') && world::room() == room_board_2_sword) make<obj_board_boat>(rova->x, rova->y)->active = true;
    if (with_w && pressed('V')) equip(*rova);
    if (pressed('F')) lift_darkness();
    if (pressed(pad_9))
        for (obj___& boots : each<obj___>()) boots.hunts = true;
}
