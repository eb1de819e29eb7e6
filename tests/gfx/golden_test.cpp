// Compares effects with reference pictures in tests/golden, which were checked by eye. After an intended change, write them again and check them:
//     GOLDEN=new build/mossgrove-tests -tc="*golden*"
#include <doctest/doctest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "engine/draw/png.hpp"
#include "gfx/markers.hpp"
#include "gfx/masks.hpp"
#include "gfx/outlines.hpp"
#include "gfx/palettes.hpp"
#include "gfx/perspective.hpp"
#include "gfx/quads.hpp"
#include "gfx/screen_copy.hpp"
#include "gfx/shaders.hpp"
#include "gfx/shapes.hpp"
#include "gfx/sprites.hpp"
#include "gfx/tiling.hpp"
#include "gfx/waves.hpp"
#include "show/halls/snow.hpp"
#include "tests/folder.hpp"

namespace {

// Each name here must match a row of the pictures.tsv that Painting writes, because that folder is
// the one draw::open gets. spr_figure and spr_tiles are cut from the same place on the page.
constexpr Sprite spr_figure("spr_figure"), spr_tiles("spr_tiles"), spr_colours("spr_colours");
constexpr int width = 64, height = 48;  // pixels of one effect; a view is always 4 to 3
constexpr int close = 24;               // smaller differences between two bytes are ignored
// The share is taken over a whole sheet and not over one effect. A sheet of seven effects has 7 *
// 64 * 48 = 21504 pixels, so up to 215 of them may differ.
constexpr double few = 0.01;            // share of pixels that may differ more, because graphics cards round edges differently

// The test has its own figure, so that new art doesn't change these pictures.
constexpr std::string_view figure[] = {"..rrrr..", ".rwwwwr.", ".rwkwkr.", ".rwwwwr.", "..rrrr..", ".gggggg.",
                                       "gggggg.g", "g.gggg.g", "..gggg..", "..g..g..", "..b..b..", "..bb.bb."};
// The order matters as well as the letters: entry i becomes row i of the left column of
// spr_colours, next to others[i] in the right column. Both lists therefore need five entries. A
// letter without an entry, such as the dot, leaves its pixel unpainted.
constexpr std::pair<char, Colour> colours[] = {
    {'r', rgb(200, 60, 72)}, {'w', rgb(246, 244, 236)}, {'k', rgb(13, 10, 20)}, {'g', rgb(76, 154, 88)}, {'b', rgb(44, 72, 168)}};
constexpr Colour others[] = {rgb(248, 216, 120), rgb(160, 220, 255), rgb(120, 30, 90), rgb(200, 100, 230), rgb(240, 130, 20)};

using Figure = Ref<obj_marker>;

// Draws a room's two layers, a picture and an animated tile, in the evening's colours.
void draw_evening(Figure it) {
    world::add_layer({.name = "far", .picture = spr_figure});
    world::add_layer({.name = "near",
                      .columns = 1,
                      .rows = 1,
                      .tile_width = 4,
                      .tile_height = 6,
                      .tiles = {{.set = spr_tiles, .animation = 1}},
                      .animations = {{{{1, 0}}}}});
    // The object is made after the two layers and before anything is drawn. The drawing below
    // reads the sprites back from the layers instead of naming spr_figure and spr_tiles, so that a
    // sprite exchanged in a layer is the one that appears.
    make<obj_bg_palette_swap>(0, 0, [](obj_bg_palette_swap& hour) { hour.palette_sprite = spr_colours, hour.plot_begin = 0; });
    draw::sprite(world::layer("far")->picture, 0, it->x - 16, it->y, {3, 3});
    // The part 4, 0, 4, 6 is the second tile in the top row of the 8 by 12 sheet. At scale 3 it is
    // 12 pixels wide and begins 36 pixels from the left, clear of the figure, which ends at 28.
    draw::sprite_part(world::layer("near")->tiles[0].set, 0, {4, 0, 4, 6}, it->x + 16, it->y, {3, 3});
}

// One entry makes one sheet, and its effects become cells from left to right in this order. Adding
// or moving an effect shifts the later cells, so the reference picture has to be written again.
// The effects are plain function pointers, so the lambdas can't capture anything.
struct Golden {
    const char* file;
    std::vector<void (*)(Figure)> effects;  // each in a cell of its own, over a striped ground
};

// An effect gets a marker at 20, 6 with scale 3. The 8 by 12 figure then covers 24 by 36 pixels
// and fits into the cell, and its middle is at it->x + 12, it->y + 18, the point that the circles
// below use.
const Golden all[] = {
    {"sprites",
     {
         [](Figure it) { draw_sprite_part_ext_rot(spr_figure, 0, 0, 5, 24, 36, it->x, it->y, 3, 3, 20, colour::white, 1); },
         [](Figure it) { scr_drawpart_crop(it, it->x + 4, it->y + 4, it->x + 16, it->y + 30); },
         [](Figure it) { it->angle = 90, draw_sprite_center_pivot(it, spr_figure, 0, it->x, it->y); },
         [](Figure it) { draw_sprite_ext_centerscale(it, spr_figure, 0, it->x, it->y, 4, 2, 0, colour::white, 0.5); },
         [](Figure it) { draw_self_flash(it, colour::yellow, 0.8); },
         [](Figure it) { draw_sprite_ext_glow(spr_figure, 0, it->x, it->y, 3, 3, 0, colour::white, 1, 0.5); },
         [](Figure it) { draw_sprite_ext_glow(spr_figure, 0, it->x, it->y, 3, 3, 0, colour::white, 1, 0.5, colour::blue); },
     }},
    {"outlines",
     {
         [](Figure it) { scr_draw_outline(it, 2, colour::yellow, 0.5), it->draw_self(); },
         [](Figure it) { it->angle = 30, scr_draw_outline(it, 2, colour::yellow, 1), it->draw_self(); },
         [](Figure it) { scr_draw_hard_outline(spr_figure, 0, it->x, it->y, 3, 3, 15, colour::yellow, 0.5, 2); },
         [](Figure it) { it->draw_self(), scr_draw_self_silhouette(it, 3, 0, colour::black, 1); },
         [](Figure it) { it->xscale = it->yscale = 2, it->draw_self(), scr_draw_self_silhouette_plus(it); },
     }},
    {"masks",
     {
         [](Figure it) {
             // What is drawn before scr_draw_in_mask_begin shapes the mask, and what follows is
             // drawn against it, so these calls can't change places. The circle of radius 12 is as
             // wide as the figure but leaves 6 pixels above and below it, which makes the edge of
             // the mask visible.
             scr_draw_set_mask(true), draw::circle(it->x + 12, it->y + 18, 12), scr_draw_in_mask_begin(), it->draw_self(), scr_draw_in_mask_end();
         },
         [](Figure it) {
             scr_draw_set_mask(false, true), draw::circle(it->x + 12, it->y + 18, 12), scr_draw_in_mask_begin(), it->draw_self(), scr_draw_in_mask_end();
         },
         [](Figure it) {  // a half-transparent mask, which must not affect the second figure
             scr_draw_set_mask(true), draw::sprite(spr_figure, 0, it->x, it->y, {3, 3, 0, colour::white, 0.5});
             scr_draw_in_mask_begin(), draw::rectangle(it->x, it->y, it->x + 40, it->y + 40), scr_draw_in_mask_end();
             // This figure is drawn after the mask has ended. It covers x from 20 to 28, while the
             // masking figure ends at 24, so a mask that was still in force would cut it.
             draw::sprite(spr_figure, 0, it->x + 20, it->y);
         },
     }},
    {"shapes",
     {
         [](Figure it) { scr_draw_circle_width(it->x + 12, it->y + 18, 18, 5), scr_draw_circle_width_radius(it->x + 12, it->y + 18, 10, 6, 4); },
         [](Figure it) { draw_circle_pie(it->x + 12, it->y + 18, 0.3, 1, colour::yellow, 18, 1); },
         [](Figure it) { scr_draw_beam_color(it->x, it->y + 34, 36, 30, 45, colour::white, colour::blue, 1, true); },
         [](Figure it) { draw_rectangle_pos(it->x, it->y, it->x + 30, it->y + 6, it->x + 20, it->y + 36, it->x - 6, it->y + 24, colour::red, 0.5); },
         [](Figure it) { draw::state().alpha = 0.5, draw::circle(it->x + 12, it->y + 18, 21); },
     }},
    {"quads",
     {
         [](Figure it) { draw_sprite_pos_fixed(spr_figure, 0, it->x, it->y, it->x + 30, it->y + 10, it->x + 30, it->y + 24, it->x, it->y + 36, 1); },
         [](Figure it) { draw_sprite_rotated_ext(spr_figure, 0, it->x, it->y, 3, 3, colour::white, 1, 50, 0.4); },
         [](Figure it) { draw_sprite_skew(it, spr_figure, 0, 4, 0); },
         [](Figure it) { draw_sprite_skew_ext_cute(spr_figure, 0, it->x, it->y, 3, 3, 0, colour::white, 1, 5, 0); },
         [](Figure it) { it->yscale = 2, scr_perspective_shadow_ext(it, it->x - 10, it->y - 30, it->y + 24, colour::black, 100), it->draw_self(); },
         [](Figure it) { scr_draw_sprite_tiled_area(spr_figure, 0, it->x + 5, it->y + 3, it->x, it->y, it->x + 30, it->y + 30, 2, 1); },
         [](Figure it) { draw_sprite_part_parallax(it, spr_figure, 0, 3, -2, 1); },
     }},
    {"shaders",
     {
         [](Figure it) { tone_on(0.1, 1, 0.5, rgb(73, 63, 95), rgb(162, 182, 199)), it->draw_self(), tone_off(); },
         [](Figure it) { pal_swap_set(spr_colours, 1), it->draw_self(), pal_swap_reset(); },
         [](Figure it) { pal_swap_set(spr_colours, 0.5), it->draw_self(), pal_swap_reset(); },
         [](Figure it) {
             chromakey_mask_begin(colour::lime, 5), it->colour = colour::lime, it->draw_self(), chromakey_mask_end();
             // The marker above is drawn between mask_begin and mask_end before the tiled sprite
             // goes between on and off. The two pairs depend on that order and don't overlap.
             chromakey_on(), draw::sprite_tiled(spr_figure, 0, it->x, it->y), chromakey_off();
         },
     }},
    {"screen",
     {
         [](Figure it) {
             // The figure has to be drawn before copy_screen, because a copy holds what is on the
             // screen at that moment. The copy is local, so it ends with this cell.
             it->draw_self();
             draw::Surface copy;
             copy_screen(copy);
             scr_draw_surface_zoom(copy, it->x + 12, it->y + 6, 3, 3, 1);
         },
         [](Figure it) {
             it->draw_self();
             const auto wobbler = make<obj_screen_wobbler>();
             wobbler->strength = 15;
             wobbler->helix = true;
             // No frames run in this test, so the object is drawn by a direct call, after its
             // fields have been set.
             wobbler->draw();
         },
     }},
    {"rooms",
     {
         draw_evening,
         [](Figure) {
             const auto snow = make<obj_dw_ch3_tvsnow>();
             for (int i = 0; i < 6; i++) snow->draw();  // repeated, because it is faint
         },
     }},
};

// Owns the drawing setup of the test: a folder of made-up art, the open renderer and the view.
// These work on global state, so two Paintings must not exist at the same time. paint can be
// called repeatedly and resets the drawing state for each effect.
class Painting {
public:
    Painting() {
        Image page(32, 32);
        // The lowest byte of the colour goes into the first channel: 0x483CC8 becomes 200, 60, 72.
        // Alpha is set to 255 here, so painted pixels are opaque.
        const auto paint = [&page](int x, int y, Colour colour) {
            for (int i = 0; i < 3; i++) page.at(x, y)[i] = static_cast<std::uint8_t>(colour >> 8 * i);
            page.at(x, y)[3] = 255;
        };
        for (int y = 0; y < 12; y++)
            for (int x = 0; x < 8; x++)
                for (const auto& [letter, colour] : colours)
                    if (figure[y][static_cast<std::size_t>(x)] == letter) paint(1 + x, 1 + y, colour);
        // This fills columns 16 and 17 of rows 1 to 5, which is the 2 by 5 area that the row for
        // spr_colours names as 16,1.
        for (int i = 0; i < 5; i++) paint(16, 1 + i, colours[i].second), paint(17, 1 + i, others[i]);
        write_png(folder / "page_00.png", page);
        // The columns right and bottom are inclusive, so a width of 8 gives 7 and a height of 12
        // gives 11. The stream is a temporary that closes at the end of this statement, so the
        // rows are on disk before draw::open is called.
        std::ofstream(folder / "pictures.tsv") << "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n"
                                               << "spr_figure\t8\t12\t0\t0\t1\tnone\t0\t0\t7\t11\tpage_00.png\t1,1\n"
                                               << "spr_colours\t2\t5\t0\t0\t1\tnone\t0\t0\t1\t4\tpage_00.png\t16,1\n"
                                               << "spr_tiles\t8\t12\t0\t0\t1\tnone\t0\t0\t7\t11\tpage_00.png\t1,1\n"
                                               << "spr_green_snow\t8\t12\t0\t0\t1\tnone\t0\t0\t7\t11\tpage_00.png\t1,1\n";
        // If this fails, the exception leaves the constructor, so the destructor's body doesn't
        // run, but the folder member is still destroyed.
        REQUIRE(draw::open(draw::Renderer::offscreen, "test", folder));
        world::view() = {0, 0, width, height};
    }
    ~Painting() {
        // Markers, layers and objects that the effects leave behind stay until here. World and
        // view are global, so both are put back for the tests that follow.
        world::clear();
        world::view() = View();
        draw::close();
    }

    // Paints the effects one by one on surfaces of their own and then joins them in one row. An
    // effect that draws beyond its edges is cut off there and can't spoil its neighbour, and one
    // that copies the screen sees just its own cell.
    Image paint(const Golden& golden) const {
        const draw::Surface sheet(width * static_cast<int>(golden.effects.size()), height);
        for (std::size_t i = 0; i < golden.effects.size(); i++) {
            const draw::Surface picture(width, height);
            {
                // Drawing goes to the picture as long as this object lives. The inner braces end
                // it before the picture itself is drawn onto the sheet.
                const draw::Onto onto(picture);
                draw::clear(rgb(73, 52, 96));
                draw::state() = draw::State();
                draw::state().colour = rgb(111, 85, 136);
                // The stripes give see-through and distorted effects something to show against.
                // The state is reset afterwards, so that the ground's colour doesn't tint the
                // effect.
                for (int y = 0; y < height; y += 8) draw::rectangle(0, y, width, y + 3);
                draw::state() = draw::State();
                const Figure it = scr_marker(20, 6, spr_figure);
                it->xscale = it->yscale = 3;
                golden.effects[i](it);
                // An effect must put back the blend mode and the writing of red. Other fields may
                // stay changed, as alpha does after the half-transparent circle, because the state
                // is reset before the next drawing.
                CHECK(draw::state().blend == draw::blend::normal);
                CHECK(draw::state().write_red);
            }
            const draw::Onto onto(sheet);
            draw::state() = draw::State();
            // The sheet is never cleared, so the picture has to replace its pixels, not mix with
            // them. Cell i begins at i * 64.
            draw::state().blending = false;
            draw::surface(picture, static_cast<double>(i) * width, 0);
        }
        draw::state() = draw::State();
        REQUIRE(draw::save_png(sheet, folder / "seen.png"));
        Image seen = read_png(folder / "seen.png");
        // share_that_differs doesn't look at alpha. This matters for the files written from the
        // result, which would otherwise have see-through places.
        for (std::size_t i = 3; i < seen.rgba.size(); i += 4) seen.rgba[i] = 255;  // the frame's alpha channel is never visible
        return seen;
    }

private:
    TestFolder folder;
};

// Counts a pixel once, however many of its channels differ: 200 against 223 is ignored, 200
// against 224 counts. Both images must have the same size, because b is read at a's coordinates.
double share_that_differs(const Image& a, const Image& b) {
    int differ = 0;
    for (int y = 0; y < a.height; y++)
        for (int x = 0; x < a.width; x++) {
            const std::uint8_t *one = a.at(x, y), *other = b.at(x, y);
            differ += std::abs(one[0] - other[0]) >= close || std::abs(one[1] - other[1]) >= close || std::abs(one[2] - other[2]) >= close;
        }
    return static_cast<double>(differ) / (a.width * a.height);
}

}  // namespace

TEST_CASE("effects look like their golden pictures") {
    const Painting painting;
    const std::filesystem::path folder = "tests/golden";  // `check` runs the tests in the project's folder
    for (const Golden& golden : all) {
        CAPTURE(golden.file);
        const std::string file = folder / (std::string(golden.file) + ".png");
        const Image seen = painting.paint(golden);
        // The file is written before it is read, so with GOLDEN set the comparison is between the
        // new picture and itself. The variable's value doesn't matter, as any setting of it
        // counts.
        if (std::getenv("GOLDEN")) write_png(file, seen);
        const Image expected = read_png(file);
        // REQUIRE ends the whole test here, since the comparison below needs equal sizes. A
        // different number of effects shows up as a different width.
        REQUIRE(expected.width == seen.width);
        REQUIRE(expected.height == seen.height);
        if (share_that_differs(seen, expected) <= few) continue;
        const std::string here = std::filesystem::temp_directory_path() / (std::string(golden.file) + ".png");
        write_png(here, seen);
        // FAIL_CHECK lets the loop go on, so one run reports all sheets that changed.
        FAIL_CHECK("looks different now: " << here);
    }
}
