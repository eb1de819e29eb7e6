// Measures a crowded battle: three enemies, the whole panel, 600 bullets around the soul, and 600 afterimages.
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/enemy.hpp"
#include "battle/roaming/roaming.hpp"
#include "battle/state.hpp"
#include "enemies/darud/on_air.hpp"
#include "enemies/deveda/attacks/star.hpp"
#include "gfx/afterimages.hpp"
#include "party/party.hpp"
#include "pictures/suits.hpp"
#include "tests/battle/fighter.hpp"
#include "tests/bench/bench.hpp"

// Returns one time for each of the 600 frames. The refilling is part of the measured time, but it
// only replaces what has gone since the frame before.
static std::vector<double> crowded(draw::Renderer renderer) {
    constexpr int frames = 600, bullets = 600;
    Fighter fighter(131, 1, renderer);
    draw::Surface frame_copy;
    while (!exists<obj_heart>()) fighter.frame();
    fighter.manner = Fighter::gives_up;  // leaves out the automatic player's own computing time
    return bench::times(frames, [&] {
        // Set again before each frame, so that the turn doesn't run out however long the
        // measurement takes.
        scr_turntimer(100);
        global::inv = 10;
        // Tops up instead of making all anew: with 580 bullets left it makes 20. The encounter's
        // own bullets count too, and if there are more than 600 the number is negative and the
        // loop makes none.
        for (int missing = bullets - count<obj_collidebullet>(); missing > 0; missing--) {
            const Ref<obj_regularbullet> bullet = make<obj_regularbullet>(chance::below(640), chance::below(300));
            bullet->sprite = spr_diamondbullet;
            // Bullets that touch the soul stay, which keeps the crowd steady and the refilling
            // small.
            bullet->destroyonhit = false;
            bullet->direction = chance::below(360);
            bullet->speed = 3;
        }
        // Comes after the bullets, because the afterimages are taken from one of them.
        for (int missing = bullets - count<obj_afterimage>(); missing > 0; missing--) scr_afterimage(the<obj_regularbullet>());
        fighter.frame();
        // With the null renderer nothing is drawn, so reading a picture back would only add cost
        // of its own.
        if (renderer == draw::Renderer::null) return;
        draw::copy_frame(frame_copy);
        draw::surface_pixel(frame_copy, 0, 0);  // waits until the frame is finished
    });
}

// Measures splinters that dash at the soul, each with its trail.
static double storm_of(int splinters, draw::Renderer renderer) {
    constexpr int knight = 115, frames = 300;
    Fighter fighter(knight, 1, renderer);
    draw::Surface frame_copy;
    while (!exists<obj_heart>()) fighter.frame();
    fighter.manner = Fighter::gives_up;
    // Gives back only the median, as the caller subtracts one run from another and a few slow
    // frames would blur the difference.
    return bench::median(frames, [&] {
        scr_turntimer(100);
        global::inv = 10;
        // With 0 splinters this loop makes none, and the same battle serves as the baseline.
        for (int missing = splinters - count<obj_deveda_pointing_starchild>(); missing > 0; missing--) {
            const Ref<obj_deveda_pointing_starchild> it = make<obj_deveda_pointing_starchild>(chance::below(640), chance::below(300));
            it->delay = 1;
            // Puts each splinter straight into its dash, so that new ones add to the load at once.
            it->con = obj_deveda_pointing_starchild::dashes;
        }
        fighter.frame();
        if (renderer == draw::Renderer::null) return;
        draw::copy_frame(frame_copy);
        draw::surface_pixel(frame_copy, 0, 0);
    });
}

// Measures one of the host's games, from his leap until it is over. The view zooms into his mouth, and out again.
static std::vector<double> host_plays(double game) {
    Fighter fighter(121, 1, draw::Renderer::offscreen);
    draw::Surface frame_copy;
    destroy_all<obj_chaseenemy>();  // the test room's roaming enemies don't belong in the studio
    // Set before the wait, so that the choice is already made when the host picks his game. It is
    // put back to -1 below, or the next battle would still be bound to this one.
    global::onlyattack = game;
    while (!exists<obj_darud_zoom>()) fighter.frame();
    // The clock starts when the zoom appears, and the frames before it don't count. Each of the
    // 330 samples is a single frame with its read-back included, unlike the arena's samples of
    // ten.
    std::vector<double> times = bench::times(330, [&] {
        Fighter::set_party_hp(900);
        fighter.frame();
        draw::copy_frame(frame_copy);
        draw::surface_pixel(frame_copy, 0, 0);
    });
    global::onlyattack = -1;
    return times;
}

void bench_battle() {
    // The two runs follow one another, each with a Fighter of its own that is gone before the next
    // begins.
    const std::vector<double> undrawn = crowded(draw::Renderer::null), drawn = crowded(draw::Renderer::offscreen);
    bench::row("600 bullets, 600 afterimages, without drawing", undrawn[undrawn.size() / 2], "ms", "at most 1");
    // Index 594 of 600 sorted times, so the five slowest frames are left out.
    bench::row("the slowest of a hundred", undrawn[undrawn.size() * 99 / 100], "ms");
    bench::row("the same, software renderer", drawn[drawn.size() / 2], "ms", "at most 12");
    constexpr auto offscreen = draw::Renderer::offscreen;
    bench::row("600 of the knight's splinters and their trails", storm_of(600, draw::Renderer::null), "ms", "at most 3");
    // The difference of two medians: the frame with 600 splinters minus the same battle without
    // them. It includes the work of moving them as well as drawing them.
    bench::row("what they add to the software renderer's frame", storm_of(600, offscreen) - storm_of(0, offscreen), "ms", "at most 3");
    for (const double game : {150.0, 160.0, 161.0, 162.0, 163.0, 164.0}) {
        const std::vector<double> times = host_plays(game);
        // The formatted string is a temporary that lives until the end of this statement, so row()
        // may read the pointer during the call but must not keep it.
        bench::row(fmt::format("the host's game {}, software renderer", game).c_str(), times[times.size() / 2], "ms", "at most 3");
    }
}
