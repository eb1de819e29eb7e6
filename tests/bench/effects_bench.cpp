#include "engine/engine.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/shaders.hpp"
#include "pictures/palettes.hpp"
#include "pictures/town_places.hpp"
#include "rooms/menus.hpp"
#include "tests/bench/bench.hpp"
#include "tests/bench/game.hpp"
#include "tests/frame.hpp"

// Measures a palette swap of a whole picture: each pixel is looked up in a palette of 48 colours.
static void bench_evening() {
    const Game game(room_intro_ch3, draw::Renderer::offscreen);
    draw::Surface frame_copy;
    const double median = bench::median(99, [&] {
        draw::begin_frame();
        pal_swap_set(spr_palette_evening, 1);
        draw::sprite(spr_shelter_way, 0, 0, 0, {2, 2});
        pal_swap_reset();
        draw::end_frame();
        draw::copy_frame(frame_copy);
        draw::surface_pixel(frame_copy, 0, 0);  // waits until the frame is finished
    });
    bench::row("a whole picture in other colours, software renderer", median, "ms", "at most 5");
    frame_copy.free();
}

// Measures afterimages: pictures that fade, grow and move, as many as a busy battle leaves behind.
void bench_effects() {
    bench_evening();
    constexpr int pictures = 500;
    TestWorld world;
    const double median = bench::median(99, [&] {
        while (count<obj_afterimage>() + count<obj_afterimage_grow>() < pictures) {
            Ref<> copy;
            if (chance::whole(0, 1)) copy = make<obj_afterimage>(320, 240);
            else copy = make<obj_afterimage_grow>(320, 240);
            copy->sprite = Sprite("spr_test4");
            copy->direction = chance::below(360);
            copy->speed = 3;
        }
        world.run();
    });
    bench::row("500 fading pictures, undrawn", median, "ms", "at most 1");
}
