// Measures the steps and collisions of many instances.
#include <filesystem>
#include <fstream>

#include "engine/draw/png.hpp"
#include "engine/engine.hpp"
#include "tests/bench/bench.hpp"
#include "tests/folder.hpp"

namespace {

// Times whole frames under three loads: instances that only step, a soul and bullets that look for
// collisions among resting walls, and the soul's search alone while the walls move. The soul and
// the walls stay for the third load, but the steppers and bullets are destroyed after their own.
// The pictures must be written before drawing opens, since it is given their folder. Hits are only
// counted, to show at the end that there was something to find.
constexpr Sprite block("spr_block"), ball("spr_ball"), soul("spr_soul");
constexpr int columns = 125, rows = 80;  // of walls: 10,000, each 32 x 32

int walls_hit = 0, souls_hit = 0;

struct obj_stepper : Object<obj_stepper> {
    void step() override { x += 1; }
};

struct obj_wall : Object<obj_wall> {
    obj_wall() {
        sprite = block;
        visible = false;
    }
};

struct obj_soul : Object<obj_soul> {
    obj_soul() { sprite = soul; }
    void step() override {
        // The tests form a grid of 10 x 10 places, 7 pixels apart: i = 23 tests at x + 21, y + 14.
        for (int i = 0; i < 100; i++)
            if (touching_at<obj_wall>(*this, x + i % 10 * 7, y + i / 10 * 7)) walls_hit++;
    }
};

// Circles around the soul at a distance of 20 to 79 pixels. The nearest ones are so close that their pixels have to be tested.
struct obj_bullet : Object<obj_bullet> {
    double turn = 0;
    obj_bullet() { sprite = ball; }
    void step() override {
        turn += 3;
        // The start position serves as extra distance and first direction, not as a place: the
        // bullet made with i = 61 has xstart 1 and ystart 427, so it circles at 21 pixels.
        x = 320 + x_towards(20 + xstart, turn + ystart);
        y = 240 + y_towards(20 + xstart, turn + ystart);
        angle = turn;
    }
    void hit(obj_soul&) { souls_hit++; }
    static void collisions(Touch<obj_bullet>& when) { when.touches<&obj_bullet::hit>(); }
};

struct obj_scroll : Object<obj_scroll> {
    void step() override {
        // The sign changes every 20 frames, so the walls swing by 480 pixels. The field is 4,000
        // pixels wide, so the soul stays among them.
        const int way = world::frame() / 20 % 2 ? 24 : -24;
        for (obj_wall& wall : each<obj_wall>()) wall.x += way;
    }
};

void time_frames(const char* what) { bench::row(what, bench::median(99, world::run_frame), "ms", "at most 1"); }

}  // namespace

void bench_collisions() {
    const TestFolder folder;
    Image page(64, 32);
    for (int i = 0; i < 32 * 32; i++)
        if (const double from_middle = std::hypot(i % 32 - 15.5, i / 32 - 15.5); from_middle < 16 && from_middle > 13) page.at(i % 32, i / 32)[3] = 255;
    // Cuts off the lower right corner: column 10 in row 12 adds up to 22 and is transparent.
    for (int i = 0; i < 16 * 16; i++) page.at(32 + i % 16, i / 16)[3] = i % 16 + i / 16 < 22 ? 255 : 0;
    write_png(folder / "page_00.png", page);
    std::ofstream(folder / "pictures.tsv") << "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n"
                                           << "spr_block\t16\t16\t0\t0\t1\tbox\t0\t0\t15\t15\t-\t\n"
                                           << "spr_ball\t32\t32\t16\t16\t1\texact\t0\t0\t31\t31\tpage_00.png\t0,0\n"
                                           << "spr_soul\t16\t16\t8\t8\t1\texact\t0\t0\t15\t15\tpage_00.png\t32,0\n";
    draw::open(draw::Renderer::null, "bench", folder);

    for (int i = 0; i < 10000; i++) make<obj_stepper>();
    time_frames("10,000 stepping instances, the whole frame");
    destroy_all<obj_stepper>();

    for (int i = 0; i < columns * rows; i++) {
        const Ref<obj_wall> wall = make<obj_wall>(i % columns * 32 - 1000, i / columns * 32 - 1000);
        wall->xscale = wall->yscale = 2;
    }
    make<obj_soul>(320, 240);
    for (int i = 0; i < 600; i++) make<obj_bullet>(i % 60, i * 7);
    time_frames("600 exact bullets, 100 tests in 10,000 walls");
    destroy_all<obj_bullet>();
    make<obj_scroll>();
    time_frames("100 tests while all 10,000 walls move");
    if (!walls_hit || !souls_hit) fmt::print("there were no collisions: the figures above mean nothing\n");

    world::clear();
    draw::close();
}
