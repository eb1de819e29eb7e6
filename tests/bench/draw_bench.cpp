// Measures 2,000 visible sprites from one texture page, in front of a full background. All move and are animated, every fourth one rotates.
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "engine/draw.hpp"
#include "engine/draw/png.hpp"
#include "tests/bench/bench.hpp"
#include "tests/folder.hpp"

// Draws the same kind of frame 99 times and prints the median time. The loop's frame number drives
// all movement, so each run shows the same pictures. Reading a pixel back belongs to the measured
// time, because drawing may otherwise still be going on when the clock stops. If drawing can't be
// opened, no figure is printed.
void bench_drawing() {
    constexpr int sprites = 2000;
    const TestFolder folder;
    Image page(1024, 1024);
    // Each fourth byte is alpha, and OR with 255 makes it opaque: byte 7 is 8 | 255 = 255.
    for (std::size_t i = 0; i < page.rgba.size(); i++) page.rgba[i] = static_cast<std::uint8_t>(i * 37 % 251 | (i % 4 == 3 ? 255 : 0));
    write_png(folder / "page_00.png", page);
    std::ofstream(folder / "pictures.tsv") << "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n"
                                           << "spr_ground\t640\t480\t0\t0\t1\tnone\t0\t0\t0\t0\tpage_00.png\t1,1\n"
                                           << "spr_figure\t20\t30\t10\t15\t2\tnone\t0\t0\t0\t0\tpage_00.png\t700,1;730,1\n";
    if (!draw::open(draw::Renderer::offscreen, "bench", folder)) return;
    draw::Surface frame_copy;
    int frame = 0;
    const double median = bench::median(99, [&] {
        frame++;
        draw::begin_frame();
        draw::sprite(Sprite("spr_ground"), 0, 0, 0);
        for (int i = 0; i < sprites; i++) {
            const double t = i * 0.37 + frame * 0.05;
            // The centres stay within 20 to 620 and 20 to 460, so no figure leaves the 640 x 480
            // background.
            draw::sprite(Sprite("spr_figure"), i + frame * 0.2, 320 + 300 * std::sin(t), 240 + 220 * std::cos(t * 1.3), {1, 1, i % 4 == 0 ? t * 50 : 0});
        }
        draw::end_frame();
        draw::copy_frame(frame_copy);
        draw::surface_pixel(frame_copy, 0, 0);  // waits until the frame is finished
    });
    bench::row("2,000 visible sprites, software renderer", median, "ms", "at most 10");
    frame_copy.free();
    draw::close();
}
