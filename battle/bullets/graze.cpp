// Grazing: bullets that come close to the soul give TP and shorten the turn.
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/layers.hpp"
#include "battle/rules.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "pictures/battle.hpp"

namespace {

constexpr double greatest_factor = 3;  // for TP, time and size
constexpr double frames_a_graze = 30;  // of further grazing, which are worth as much as the first touch
constexpr double last_frames = 10;     // of the turn, which can't be shortened

// The share that each worn piece adds to a factor: two tension_bow add 0.2 to the one for TP.
// Negative shares trade TP and time for size.
constexpr struct {
    int armor;
    double tp, time, size;
} kinds[] = {{armor::tension_bow, 0.1, 0, 0},
             {armor::lode_stone, 0.05, 0, 0},
             {armor::silver_watch, 0, 0.1, 0},
             {armor::pink_ribbon, -0.2, -0.2, 0.2},
             {armor::twin_ribbon, -0.25, -0.25, 0.25}};

}  // namespace

obj_grazebox::obj_grazebox() {
    sprite = spr_grazeappear;
    depth = layer::soul + 1;
    frame_speed = 0;
}

void obj_grazebox::create() {
    for (const auto& kind : kinds) {
        const int worn = scr_armorcheck_equipped_party(kind.armor);
        grazetpfactor += kind.tp * worn;
        grazetimefactor += kind.time * worn;
        grazesizefactor += kind.size * worn;
    }
    grazetpfactor = std::min(grazetpfactor, greatest_factor);
    grazetimefactor = std::min(grazetimefactor, greatest_factor);
    // The scale also enlarges the area that is tested for touches, not just the picture.
    xscale = yscale = grazesizefactor = std::min(grazesizefactor, greatest_factor);
}

// Runs at the end of the step, so that the box follows the soul's movement of the same frame.
void obj_grazebox::end_step() {
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul) return destroy();
    x = soul->centre_x();
    y = soul->centre_y();
    if (invulnerable()) return;
    for (const Ref<obj_collidebullet>& bullet : all_touching<obj_collidebullet>(*this)) {
        // Skips harmless bullets and those marked -1.
        if (!bullet->active || bullet->grazed < 0) continue;
        const bool first = bullet->grazed != 1;
        // A bullet with 6 grazepoints gives 6 at the first touch, then 0.2 per frame, each times
        // the factor.
        const double share = first ? 1 : 1 / frames_a_graze;
        scr_tensionheal(bullet->grazepoints * share * grazetpfactor);
        // Tested per bullet before subtracting: at factor 1, a first graze worth 5 takes the timer
        // from 12 to 7, and further bullets then take nothing.
        if (global::turntimer >= last_frames) global::turntimer -= bullet->timepoints * share * grazetimefactor;
        if (!first) {
            // Continued grazing holds the timer at a low level, so the picture stays visible but
            // fainter than after a first touch. A higher value from a recent first touch is kept.
            grazetimer = std::max(grazetimer, grazetimer < 0 ? 2 : 3);
            continue;
        }
        // Stored in the bullet, so that its fragments made with copy_to() count as grazed too.
        bullet->grazed = 1;
        grazecount++;
        grazetimer = 10;
        if (const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>()) battle->grazenoise = true;
        for (obj_battlerules& rules : each<obj_battlerules>()) rules.grazed();
    }
}

void obj_grazebox::draw() {
    if (grazetimer > 0)
        for (const double scale : {1.0, grazesizefactor}) {
            // The timer starts at 10, so the picture is at full strength down to 6 and then fades
            // by a sixth per frame. The loop draws it at normal size and at the enlarged size, and
            // stops after one pass if the two are equal.
            if (scale > 1 || same(scale, 1)) draw::sprite(sprite, 0, x, y, {scale, scale, 0, colour::white, grazetimer / 6.0});
            draw::sprite(sprite, 3, x, y, {scale, scale, 0, colour::white, std::max(0.0, grazetimer / 6.0 - 0.2)});
            if (same(grazesizefactor, 1)) break;
        }
    // Also counts while nothing is drawn. It thus falls below 0, which end_step() uses to tell a
    // new start from continued grazing.
    grazetimer--;
}
