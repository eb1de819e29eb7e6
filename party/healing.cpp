/*
 * Raises hit points toward a member's maximum, finding the member through the place in
 * global::party. scr_heal() does the arithmetic and the sound, while scr_healitem() adds a rising
 * green number. The functions for the whole party skip empty places.
 */
#include "party/healing.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sound_restart.hpp"
#include "core/view.hpp"
#include "party/panel.hpp"
#include "party/party.hpp"
#include "sounds/items.hpp"
#include "text/messages.hpp"

// A number that rises and fades.
struct obj_healwriter : Object<obj_healwriter> {
    double healamt = 12;
    FIELDS(healamt)

    obj_healwriter() {
        depth = layer::letters;
        alpha = 1.5;  // above 1: it begins to fade a little later
        vspeed = -6;
        friction = 0.2;
    }
    void draw() override {
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        draw::state().colour = colour::lime;
        draw::state().alpha = std::min(alpha, 1.0);
        draw::text(x, y, stringsetsubloc("+~1", "healed_amount", healamt));
        // Fades once per drawing, so the first few drawings, down to alpha 1, look equally strong.
        alpha -= 0.1;
        if (alpha < 0) destroy();
    }
};

double scr_heal(int slot, double amount) {
    const auto id = static_cast<std::size_t>(global::party[static_cast<std::size_t>(slot)]);
    double& hp = global::hp[id];
    const double before = hp, most = global::maxhp[id];
    // Hit points above the maximum stay as they are, where min() alone would cut them.
    if (hp <= most) hp = std::min(hp + amount, most);
    // With a maximum of 125, a member at -30 who is healed by 40 reaches 10 and is lifted to 21.
    // Healed by 20, the member stays down at -10.
    if (before <= 0 && hp >= 0) hp = std::max(hp, std::ceil(most / 6));
    snd_restart(snd_heal);
    return hp - before;
}

void scr_healall(double amount) {
    for (int slot = 0; slot < 3; slot++)
        if (global::party[static_cast<std::size_t>(slot)] != who::nobody) scr_heal(slot, amount);
}

void scr_healitem(int slot, double amount) {
    scr_heal(slot, amount);
    // Shows the amount asked for, even if the maximum let the member gain less.
    make<obj_healwriter>(camerax() + scr_charbox_x(slot) + 70, cameray() + 430)->healamt = amount;
}

void scr_healitem_all(double amount) {
    for (int slot = 0; slot < 3; slot++)
        if (global::party[static_cast<std::size_t>(slot)] != who::nobody) scr_healitem(slot, amount);
}

void restore_heroes() {
    for (const std::size_t it : {who::rova, who::daroz, who::duzazi}) global::hp[it] = global::maxhp[it];
}
