// What a crowded battle costs: three enemies, the whole panel, 600 bullets around the soul, and as many afterimages.
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/state.hpp"
#include "gfx/afterimages.hpp"
#include "party/party.hpp"
#include "pictures/suits.hpp"
#include "tests/battle/fighter.hpp"
#include "tests/bench/bench.hpp"

static std::vector<double> crowded(draw::Renderer renderer) {
    constexpr int frames = 600, bullets = 600;
    Fighter fighter(131, 1, renderer);
    draw::Surface seen;
    while (!exists<obj_heart>()) fighter.frame();
    fighter.manner = Fighter::gives_up;  // its thoughts are not the game's
    return bench::times(frames, [&] {
        global::turntimer = 100;
        global::inv = 10;
        for (int missing = bullets - count<obj_collidebullet>(); missing > 0; missing--) {
            const Ref<obj_regularbullet> bullet = make<obj_regularbullet>(chance::below(640), chance::below(300));
            bullet->sprite = spr_diamondbullet;
            bullet->destroyonhit = false;
            bullet->direction = chance::below(360);
            bullet->speed = 3;
        }
        for (int missing = bullets - count<obj_afterimage>(); missing > 0; missing--) scr_afterimage(the<obj_regularbullet>());
        fighter.frame();
        if (renderer == draw::Renderer::null) return;
        draw::copy_frame(seen);
        draw::surface_pixel(seen, 0, 0);  // waits until the frame is finished
    });
}

void bench_battle() {
    const std::vector<double> undrawn = crowded(draw::Renderer::null), drawn = crowded(draw::Renderer::offscreen);
    bench::row("600 bullets, 600 afterimages, without drawing", undrawn[undrawn.size() / 2], "ms", "at most 1");
    bench::row("the slowest of a hundred", undrawn[undrawn.size() * 99 / 100], "ms");
    bench::row("the same, software renderer", drawn[drawn.size() / 2], "ms", "at most 12");
}
