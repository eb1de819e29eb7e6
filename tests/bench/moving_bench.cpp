// Measures how many moving figures fit into a frame. They turn back at the edges. love/main.lua is the same scene for LÖVE; against_love.sh runs both.
#include <filesystem>
#include <fstream>

#include "engine/draw/png.hpp"
#include "engine/engine.hpp"
#include "tests/bench/bench.hpp"
#include "tests/folder.hpp"

namespace {

constexpr int wide = 20, high = 30;
constexpr double budget = 1000.0 / world::frames_per_second;  // milliseconds

struct obj_walking_figure : Object<obj_walking_figure> {
    obj_walking_figure() {
        sprite = Sprite("spr_figure");
        hspeed = chance::between(-4, 4);
        vspeed = chance::between(-4, 4);
    }
    void step() override {
        if (x < 0 || x > draw::frame_width - wide) hspeed = x < 0 ? std::abs(hspeed) : -std::abs(hspeed);
        if (y < 0 || y > draw::frame_height - high) vspeed = y < 0 ? std::abs(vspeed) : -std::abs(vspeed);
    }
};

}  // namespace

void bench_moving() {
    const TestFolder folder;
    Image page(wide, high);
    for (int i = 0; i < wide * high; i++) {
        const double dx = (i % wide + 0.5) / wide - 0.5, dy = (i / wide + 0.5) / high - 0.5;
        const bool is_inside = dx * dx + dy * dy < 0.25;  // round, as bullets are, so that no figure hides another one completely
        for (int channel = 0; channel < 4; channel++)
            page.at(i % wide, i / wide)[channel] = static_cast<std::uint8_t>(channel == 3 ? 255 * is_inside : i * 37 % 251);
    }
    write_png(folder / "page_00.png", page);
    std::ofstream(folder / "pictures.tsv") << "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n"
                                           << "spr_figure\t20\t30\t0\t0\t1\tnone\t0\t0\t0\t0\tpage_00.png\t0,0\n";
    if (!draw::open(draw::Renderer::offscreen, "bench", folder)) return;
    draw::Surface frame_copy(1, 1);
    int figures = 1000;
    for (int round = 0; round < 8; round++) {  // each round tries the number that would just have fitted into the last one's frame
        while (count<obj_walking_figure>() < figures) make<obj_walking_figure>(chance::below(600), chance::below(440));
        const double took = bench::median(15, [&] {
            world::run_frame();
            draw::copy_frame(frame_copy);
            draw::surface_pixel(frame_copy, 0, 0);  // waits until the frame is finished
        });
        figures = static_cast<int>(count<obj_walking_figure>() * budget / took);
        if (figures < count<obj_walking_figure>()) destroy_all<obj_walking_figure>();
    }
    bench::row("moving figures in a frame, software renderer", figures, "");
    frame_copy.free();
    world::clear();
    draw::close();
}
