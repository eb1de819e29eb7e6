// Between two phases he stands in the middle while the floor brightens. Before the last one he catches fire.
#include "board/board_object.hpp"
#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/flames.hpp"
#include "board/night/reradi_direre/floor.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/reradi_direre.hpp"

namespace {

// Makes a red spark that flies into him.
void gather_spark(const Instance& him) {
    // The spark starts 42 pixels from his middle at a random angle. At 3 pixels a frame it covers
    // 24 of them in its 8 frames, so it goes out before it gets there.
    const double from = chance::whole(0, 360);
    const double x = him.x + 16 + x_towards(42, from), y = him.y + 16 + y_towards(42, from);
    const Ref<obj_board_marker> spark = scr_board_marker(x, y, spr_reradi_direre_spark, 0, him.depth - 1, 3);
    spark->colour = colour::red;
    spark->move_towards(him.x + 16, him.y + 16, 3);
    scr_doom(spark, 8);
}

}  // namespace

Sequence obj_reradi_direre_enemy::change_phase() {
    // The change may have broken off a dash, and break_off() leaves him burning.
    ohmygodimonfire = false;
    glide_to(arena_middle);
    co_await frames(24);
    snd_play(snd_mantle_changes, 1, 0.7);
    if (const Ref<obj_reradi_direre_bg> floor = the<obj_reradi_direre_bg>()) floor->sweep();
    co_await frames(21);
    // Without the fire the idle counter is full, so the next attack is chosen in the next frame.
    if (phase == 4) co_await ignite();
    else attacktimer = 20;
    attack = nothing;
}

Sequence obj_reradi_direre_enemy::ignite() {
    // As this is no longer change, hp isn't held at 4 any more, and a hit does 0.1. It isn't dash
    // either, so he burns without hurting Rova.
    attack = ignition;
    ohmygodimonfire = true;
    show(spr_reradi_direre_dash, 0.5);
    std::vector<Ref<obj_board_marker>> flames;
    for (int frame = 1; frame < 72; frame++) {
        if (frame < 52 && (frame == 1 || frame % 5 == 0)) snd_play(snd_mantle_crackles);
        if (frame < 45 && frame % 2 == 0) gather_spark(*this);
        if (frame > 10 && frame < 52) sprite = frame % 2 == 0 ? spr_reradi_direre_dash : spr_reradi_direre_onfire;
        if (frame == 42) light_spiral();
        // Three flames around his middle, 120 degrees apart. From frame 53 they blink until they
        // are removed below.
        if (frame == 45)
            for (const double way : {87, 207, 327})
                flames.push_back(scr_board_marker(x + 16 + x_towards(24, way), y + 16 + y_towards(24, way), spr_reradi_direre_fire, 0.25, depth - 1));
        if (frame > 52)
            for (const Ref<obj_board_marker>& flame : flames) flame->visible = !flame->visible;
        co_await frames(1);
    }
    for (const Ref<obj_board_marker>& flame : flames) flame->destroy();
    show(spr_reradi_direre_idle, 1 / 3.0);
    ohmygodimonfire = false;
    // The spiral lit in frame 42 lasts much longer than this scene, so he waits until its
    // controller is gone.
    co_await frames(11);
    while (exists<obj_reradi_direre_fire_controller>()) co_await frames(1);
    // Thirty idle frames instead of twenty before the first dash of the last phase.
    attacktimer = -10;
}
