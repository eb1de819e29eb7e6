/*
 * Draws small scenes with the drawing module and compares the resulting pixels with pictures
 * written as rows of letters. A Drawing builds a folder of tiny files, opens the module on it and
 * closes it again at the end, so a test needs one alive before it draws, and only one at a time. A
 * scene usually goes onto a Surface while an Onto is in scope. The surface is then saved as a PNG,
 * read back and turned into letters. The tests go on from plain pictures to blends, masks,
 * shaders, perspective and text, and some run without a display, where only sizes and shapes are
 * checked.
 */
#include <doctest/doctest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <optional>
#include <random>

#include "engine/draw.hpp"
#include "engine/draw/png.hpp"
#include "engine/log.hpp"
#include "tests/folder.hpp"

namespace {

// Pictures are rows of letters. '.' is transparent, '?' any other colour.
constexpr std::pair<char, Colour> letters[] = {{'R', colour::red}, {'G', colour::lime}, {'B', colour::blue}, {'W', colour::white}, {'K', colour::black}};

// These names must match the rows and files that Drawing writes.
constexpr Sprite spr_flag("spr_flag"), spr_two("spr_two"), spr_unmade("spr_unmade"), spr_middle("spr_middle");
constexpr Font fnt_bars("fnt_bars");

// A character that isn't in the table leaves its pixel as it was, which is how '.' stays
// transparent in a new image.
void paint(Image& page, int left, int top, const std::vector<std::string>& rows) {
    for (std::size_t y = 0; y < rows.size(); y++)
        for (std::size_t x = 0; x < rows[y].size(); x++)
            for (const auto& [letter, colour] : letters)
                if (letter == rows[y][x]) {
                    std::uint8_t* pixel = page.at(left + static_cast<int>(x), top + static_cast<int>(y));
                    // A Colour holds red in its lowest byte, so shifting by 0, 8 and 16 bits gives
                    // the bytes in the order of the pixel.
                    for (int i = 0; i < 3; i++) pixel[i] = static_cast<std::uint8_t>(colour >> 8 * i);
                    pixel[3] = 255;
                }
}

// A folder of built files with a page, a tile set, and a font whose letters a, b, c are bars of 1, 2 and 3 pixels.
class Drawing {
public:
    // All files have to be complete before draw::open() reads them at the end. The streams are
    // temporaries that close with their statements.
    explicit Drawing(draw::Renderer renderer = draw::Renderer::offscreen) {
        Image page(16, 16);
        // The pictures lie apart on the page, at the places given in the table below. The flag has
        // a hole in its second row and the second frame of spr_two has one in its last pixel, so
        // that tests can see what shows through.
        paint(page, 1, 1, {"RGB", "W.K"});
        paint(page, 1, 5, {"RR", "RR"});
        paint(page, 5, 5, {"BB", "B."});
        write_png(folder / "page_00.png", page);
        // spr_unmade has a size, an origin and a shape but no page, so it can be measured though
        // there is nothing to draw.
        std::ofstream(folder / "pictures.tsv") << "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n"
                                               << "spr_flag\t3\t2\t0\t0\t1\tnone\t0\t0\t2\t1\tpage_00.png\t1,1\n"
                                               << "spr_middle\t3\t2\t1\t1\t1\tnone\t0\t0\t2\t1\tpage_00.png\t1,1\n"
                                               << "spr_two\t2\t2\t0\t0\t2\texact\t0\t0\t1\t1\tpage_00.png\t1,5;5,5\n"
                                               << "spr_unmade\t30\t20\t5\t6\t3\tbox\t1\t2\t28\t17\t-\t\n";
        Image tiles(16, 8);  // the second tile has transparent edges
        // Here the braces mean eight equal rows, since 8 can't be a string. Each tile is 8 pixels
        // wide: the first is opaque in red and green, the second blue.
        paint(tiles, 0, 0, {8, "RRRRGGGG.BBBBBB."});
        write_png(folder / "tilesets/floor.png", tiles);
        Image bars(8, 8);
        paint(bars, 0, 0, {"W.WW.WWW", "W.WW.WWW"});
        write_png(folder / "fonts/fnt_bars.png", bars);
        // After the character code come the place and size of the bar in the image. The last
        // number is how far the text moves on: 2 for a, 3 for b and 4 for c, one more than the
        // bar's width.
        std::ofstream(folder / "fonts/fnt_bars.tsv")
            << "2\t2\t3\n32\t0\t0\t0\t0\t0\t0\t2\n97\t0\t0\t1\t2\t0\t0\t2\n98\t2\t0\t2\t2\t0\t0\t3\n99\t5\t0\t3\t2\t0\t0\t4\n";
        REQUIRE(draw::open(renderer, "test", folder));
    }
    // The body of a destructor runs before the members go, so drawing is closed while the folder
    // still exists.
    ~Drawing() { draw::close(); }

    // Goes through a PNG file, which is written over at each call.
    Image read(const draw::Surface& surface) const {
        REQUIRE(draw::save_png(surface, folder / "seen.png"));
        return read_png(folder / "seen.png");
    }
    // A letter needs full alpha and the exact colour. Anything half transparent or slightly off
    // becomes '?', so a small error in a blend can't pass as the right colour.
    std::string rows(const draw::Surface& surface) const {
        const Image image = read(surface);
        std::string all;
        for (int y = 0; y < image.height; y++, all += '\n')
            for (int x = 0; x < image.width; x++) {
                const std::uint8_t* pixel = image.at(x, y);
                char seen = pixel[3] == 0 ? '.' : '?';
                for (const auto& [letter, colour] : letters)
                    if (pixel[3] == 255 && rgb(pixel[0], pixel[1], pixel[2]) == colour) seen = letter;
                all += seen;
            }
        return all;
    }

    TestFolder folder;
};

// Ends each row with a line break, as Drawing::rows() does, so that the two can be compared as
// text.
std::string joined(const std::vector<std::string>& rows) {
    std::string all;
    for (const std::string& row : rows) all += row + '\n';
    return all;
}

}  // namespace

TEST_CASE("Pictures and shapes cover exactly their pixels") {
    using namespace draw;
    struct Case {
        const char* name;
        // A plain function pointer, so a case can't capture anything and works on the global
        // drawing state alone.
        void (*draw)();
        std::vector<std::string> expected;
    };
    // clang-format off
    const Case cases[] = {
        {"plain", [] { sprite(spr_flag, 0, 1, 1); }, {"......", ".RGB..", ".W.K..", "......"}},
        {"half a pixel goes left", [] { sprite(spr_flag, 0, 0.5, 0.5); }, {"RGB...", "W.K...", "......", "......"}},
        {"mirrored", [] { sprite(spr_flag, 0, 4, 1, {-1, 1}); }, {"......", ".BGR..", ".K.W..", "......"}},
        {"upside down", [] { sprite(spr_flag, 0, 1, 3, {1, -1}); }, {"......", ".W.K..", ".RGB..", "......"}},
        {"doubled", [] { sprite(spr_flag, 0, 0, 0, {2, 2}); }, {"RRGGBB", "RRGGBB", "WW..KK", "WW..KK"}},
        {"a quarter turn", [] { sprite(spr_flag, 0, 1, 3, {1, 1, 90}); }, {".BK...", ".G....", ".RW...", "......"}},
        {"a quarter turn back", [] { sprite(spr_flag, 0, 3, 0, {1, 1, -90}); }, {".WR...", "..G...", ".KB...", "......"}},
        {"half a turn about the origin", [] { sprite(spr_middle, 0, 3, 2, {1, 1, 180}); }, {"......", ".K.W..", ".BGR..", "......"}},
        {"frames wrap and lose their fraction", [] { sprite(spr_two, 5.9, 0, 0), sprite(spr_two, -2, 3, 0); }, {"BB.RR.", "B..RR.", "......", "......"}},
        {"a part", [] { sprite_part(spr_flag, 0, {1, 0, 2, 1}, 1, 1); }, {"......", ".GB...", "......", "......"}},
        {"a part beyond the frame keeps its place", [] { sprite_part(spr_flag, 0, {-1, -1, 3, 9}, 0, 0); }, {"......", ".RG...", ".W....", "......"}},
        {"a mirrored part", [] { sprite_part(spr_flag, 0, {1, 0, 5, 2}, 5, 0, {-1, 1}); }, {"...BG.", "...K..", "......", "......"}},
        {"stretched", [] { sprite_stretched(spr_flag, 0, 0, 1, 6, 2); }, {"......", "RRGGBB", "WW..KK", "......"}},
        {"tiled", [] { sprite_tiled(spr_two, 1, 1, 1); }, {".B.B.B", "BBBBBB", ".B.B.B", "BBBBBB"}},
        {"corners", [] { sprite_corners(spr_two, 0, {{1, 0}, {4, 0}, {4, 4}, {1, 4}}); }, {".RRR..", ".RRR..", ".RRR..", ".RRR.."}},
        {"tinted", [] { sprite(spr_flag, 0, 0, 0, {.colour = colour::red}); }, {"RKK...", "R.K...", "......", "......"}},
        {"rectangle", [] { rectangle(3, 2, 1, 1); }, {"......", ".WWW..", ".WWW..", "......"}},
        {"outline", [] { rectangle(0, 0, 4, 3, true); }, {"WWWWW.", "W...W.", "W...W.", "WWWWW."}},
        {"one pixel", [] { point(5, 3), rectangle(0, 0, 0, 0), rectangle(2, 2, 2, 2, true); }, {"W.....", "......", "..W...", ".....W"}},
        {"thin lines", [] { line(0, 0, 3, 3), line(5, 0, 5, 2); }, {"W....W", ".W...W", "..W..W", "...W.."}},
        {"a thick line", [] { line(1, 1, 4, 1, 3); }, {".WWWW.", ".WWWW.", ".WWWW.", "......"}},
        {"within some pixels", [] { const Within outer(1, 1, 9, 9), inner(0, 0, 3, 2); rectangle(0, 0, 5, 3); }, {"......", ".WWW..", ".WWW..", "......"}},
        {"solid colour", [] { state().solid = true, state().solid_colour = colour::blue, sprite(spr_flag, 0, 0, 0); }, {"BBB...", "B.B...", "......", "......"}},
    };
    // clang-format on
    Drawing drawing;
    for (const Case& it : cases) {
        CAPTURE(it.name);
        Surface target(6, 4);
        {
            // Some cases change the drawing state, and this keeps the change from reaching the
            // next case. The block also ends before the target is read, when it is no longer being
            // drawn on.
            const Keep keep;
            const Onto onto(target);
            it.draw();
        }
        CHECK(drawing.rows(target) == joined(it.expected));
    }
}

// Draws one pixel over a known ground with each blend. For max, 51 over 100 gives 51 + 100 * (1 -
// 51 / 255) = 131, so it isn't simply the larger of the two. Subtract keeps what the drawn colour
// leaves of the ground: 100 * (1 - 51 / 255) = 80.
TEST_CASE("Blends work on colour and alpha") {
    using namespace draw;
    // With a target alpha of 51 of 255, a fifth comes from the drawn colour: red is 200 * 0.2 = 40
    // and blue is 200 * 0.8 = 160. Alpha follows the same rule, 51 + 40.8, which rounds to 92.
    const Blend by_target{Factor::target_alpha, Factor::inverse_target_alpha, Factor::target_alpha, Factor::inverse_target_alpha};
    // The last value takes the drawn colour away from the ground instead of adding it: 100 - 50 is
    // 50, and 100 - 150 stops at 0. The factors for alpha leave the target's own alpha alone.
    const Blend difference{Factor::one, Factor::one, Factor::zero, Factor::one, true};
    struct Colours {
        int red, green, blue, alpha;
    };
    struct Case {
        const char* name;
        Blend blend;
        Colours drawn, under, expected;
    };
    const Case cases[] = {
        {"normal", blend::normal, {200, 100, 0, 128}, {0, 100, 200, 255}, {100, 100, 100, 255}},
        {"normal over nothing", blend::normal, {200, 100, 0, 128}, {0, 0, 0, 0}, {100, 50, 0, 128}},
        {"add", blend::add, {200, 100, 0, 128}, {200, 100, 50, 255}, {255, 150, 50, 255}},
        {"max", blend::max, {255, 0, 51, 255}, {100, 100, 100, 255}, {255, 100, 131, 255}},
        {"subtract", blend::subtract, {255, 0, 51, 255}, {100, 100, 100, 255}, {0, 100, 80, 0}},
        {"difference", difference, {50, 0, 150, 255}, {100, 100, 100, 255}, {50, 100, 0, 255}},
        {"by the target's alpha", by_target, {200, 100, 0, 255}, {0, 100, 200, 51}, {40, 100, 160, 92}},
    };
    Drawing drawing;
    for (const Case& it : cases) {
        CAPTURE(it.name);
        Surface target(1, 1);
        {
            const Keep keep;
            const Onto onto(target);
            // The ground is laid before the blend is set, so that it has exactly the values of the
            // case.
            clear(rgb(it.under.red, it.under.green, it.under.blue), it.under.alpha / 255.0);
            state().colour = rgb(it.drawn.red, it.drawn.green, it.drawn.blue);
            state().alpha = it.drawn.alpha / 255.0;
            state().blend = it.blend;
            point(0, 0);
        }
        const Image seen = drawing.read(target);
        const int expected[] = {it.expected.red, it.expected.green, it.expected.blue, it.expected.alpha};
        for (int i = 0; i < 4; i++) {
            CAPTURE(i);
            // One step of tolerance for rounding: 128 of 255 isn't exactly half, so 200 comes out
            // as 100.4.
            CHECK(std::abs(seen.rgba[static_cast<std::size_t>(i)] - expected[i]) <= 1);
        }
    }
}

// First only alpha is written, 0 everywhere and then 1 in columns 1 to 3. Next the picture is
// drawn by the target's alpha, so it shows in these columns alone. At the end alpha is filled up
// again.
TEST_CASE("A mask in the alpha channel confines what is drawn") {
    using namespace draw;
    Drawing drawing;
    Surface target(6, 4);
    {
        const Keep keep;
        const Onto onto(target);
        clear(colour::lime);
        // Without blending, the alpha of the state is stored as it is. Blended, a rectangle with
        // alpha 0 would change nothing.
        state().blending = false;
        state().write_red = state().write_green = state().write_blue = false;
        state().alpha = 0;
        rectangle(0, 0, 5, 3);
        state().alpha = 1;
        rectangle(1, 0, 3, 3);
        // A fresh state turns blending and the colour channels back on for the picture.
        state() = State();
        // The picture's own alpha has no part in these factors, and the last two leave the mask in
        // the target unchanged.
        state().blend = {Factor::target_alpha, Factor::inverse_target_alpha, Factor::zero, Factor::one};
        // Since the blend ignores the picture's alpha, its transparent pixels would be painted
        // over the ground. The test drops them.
        state().alpha_test = 1;
        sprite(spr_flag, 0, 0, 0, {2, 2});  // the picture's hole leaves the ground unchanged
        state() = State();
        state().blending = false;
        state().write_red = state().write_green = state().write_blue = false;
        // Sets alpha back to full on the whole target, because rows() gives a letter only to
        // opaque pixels.
        rectangle(0, 0, 5, 3);
    }
    CHECK(drawing.rows(target) == joined({"GRGGGG", "GRGGGG", "GWGGGG", "GWGGGG"}));
}

// Pieces that an opaque picture covers aren't drawn, unless a pixel is read in between. Each scene is drawn with a read after each piece, and without any.
TEST_CASE("a frame looks the same, whether or not a pixel is read while it is drawn") {
    using namespace draw;
    Drawing drawing;
    // Nothing is drawn on this surface. Reading its pixel is enough to have the waiting pieces
    // drawn.
    const Surface probe(1, 1);
    const auto shown = [&](unsigned scene, bool looks) {
        // Seeded with the scene's number, so both calls roll the same scene. Nothing that depends
        // on `looks` may roll the dice, or the two scenes would differ.
        std::mt19937 dice(scene);
        const auto any = [&dice](int from, int to) { return from + static_cast<int>(dice() % static_cast<unsigned>(to - from + 1)); };
        begin_frame();
        for (int i = 0; i < 12; i++) {
            const Keep keep;
            // Three pieces in four are opaque, and only an opaque one can hide what lies below it.
            const Look look{.colour = rgb(any(0, 255), any(0, 255), any(0, 255)), .alpha = any(0, 3) > 0 ? 1 : 0.5};
            state().colour = look.colour;
            if (any(0, 5) == 0) state().blend = blend::add;
            // With a channel left unwritten, even a picture over the whole frame doesn't cover
            // what is below it. The same holds for added colours.
            if (any(0, 5) == 0) state().write_red = false;
            if (any(0, 5) == 0) state().blending = false;
            // Declared outside the condition so that the limits last until the piece is drawn. It
            // ends before `keep` does, as locals go in reverse order.
            std::optional<Within> part;
            if (any(0, 5) == 0) part.emplace(any(0, 300), any(0, 200), any(301, 639), any(201, 479));
            switch (any(0, 9)) {
                case 0: sprite_stretched(spr_two, 0, 0, 0, 640, 480, look); break;
                // The left half. Together with the next case it can cover the whole frame, though
                // neither does so alone.
                case 1: sprite_stretched(spr_two, 0, 0, 0, 320, 480, look); break;
                case 2: sprite_stretched(spr_two, 0, 320, 0, 320, 480, look); break;
                case 3: sprite_stretched(spr_two, 1, 0, 0, 640, 480, look); break;  // this frame has a hole
                // When this starts at row 1, the top row stays uncovered and what lies there must
                // still be seen.
                case 4: rectangle(0, any(0, 1), 639, 479); break;
                case 5: sprite(spr_flag, 0, any(0, 600), any(0, 400), {90, 70, any(0, 3) * 90.0, look.colour, look.alpha}); break;
                // The thirds and quarters put the edges between pixels, where it is easy to count
                // a pixel as covered that isn't.
                case 6: sprite_stretched(spr_two, 0, any(0, 999) / 3.0, any(0, 999) / 4.0, any(200, 400), any(150, 300), look); break;
                case 8:
                    // The tile set floor.png is drawn under this name. The part is either the
                    // opaque tile or the one with transparent edges.
                    sprite_part(Sprite("tiles_floor"), 0, {any(0, 1) * 8.0, 0, 8, 8}, any(0, 400), any(0, 300), {30, 20, 0, look.colour, look.alpha});
                    break;
                case 7: sprite_stretched(spr_flag, 0, any(100, 500), any(100, 400), 20, 10, look); break;
                default: {
                    // Made, filled and shown in the middle of the frame, then gone at the end of
                    // this block, so what was drawn from it must not depend on it any longer.
                    const Surface small(40, 30);
                    {
                        const Onto onto(small);
                        rectangle(0, 0, 39, 29);
                        sprite(spr_flag, 0, 0, 0, {9, 9});
                    }
                    surface(small, any(0, 600), any(0, 400), {4, 4});
                }
            }
            if (looks) surface_pixel(probe, 0, 0);
        }
        end_frame();
        REQUIRE(save_frame_png(drawing.folder / "frame.png"));
        return read_png(drawing.folder / "frame.png").rgba;
    };
    for (unsigned scene = 0; scene < 60; scene++) {
        CAPTURE(scene);
        // The second pair of parentheses makes this a single bool for doctest, which then doesn't
        // take apart two whole frames.
        CHECK((shown(scene, true) == shown(scene, false)));
    }
}

TEST_CASE("Surfaces, copies and new pictures") {
    using namespace draw;
    Drawing drawing;
    begin_frame();
    view(100, 50, 320, 240);  // each pixel of the room is four of the frame
    rectangle(101, 51, 101, 51);
    // `copy` starts without a size and gets one from copy_frame().
    Surface inner(2, 2), outer(4, 2), copy;
    {
        const Onto onto(outer);
        clear(colour::red);
        {
            // When this ends, `outer` is the target again and not the frame, so the blue square
            // lands in its right half.
            const Onto nested(inner);
            clear(colour::blue);
        }
        surface(inner, 2, 0);
        // Takes the current target, which is `outer` here. The white pixel that follows must be
        // missing from the copy but present when `outer` is drawn later.
        copy_frame(copy);
        point(0, 0);  // after the copy
    }
    CHECK(drawing.rows(copy) == joined({"RRBB", "RRBB"}));
    surface(outer, 102, 51);  // the view is active again
    Surface frame;
    copy_frame(frame);
    REQUIRE(frame.width() == 640);
    // The upper left corner is enough. The view starts at (100, 50), so the white pixel at (101,
    // 51) covers 2 to 3 both ways. The surface at (102, 51) starts at column 4 with its own white
    // pixel, doubled, followed by red.
    Surface corner(8, 6);
    {
        const Onto onto(corner);
        surface(frame, 0, 0);
    }
    CHECK(drawing.rows(corner) == joined({"KKKKKKKK", "KKKKKKKK", "KKWWWWRR", "KKWWWWRR", "KKKKRRRR", "KKKKRRRR"}));

    // Takes R and B from the first row, which is W, R, B, B by now. With its origin at 1, the
    // picture drawn at x = 1 starts at column 0.
    const Sprite made = sprite_from(outer, {1, 0, 2, 1}, 1, 0);
    // Freed before the picture is drawn, to show that the picture has its own pixels.
    outer.free();
    CHECK(sprite_width(made) == 2);
    Surface target(3, 1);
    {
        const Onto onto(target);
        sprite(made, 0, 1, 0);
    }
    CHECK(drawing.rows(target) == joined({"RB."}));
    sprite_free(made);
    CHECK_FALSE(sprite_exists(made));
    end_frame();
}

TEST_CASE("A shader's values are those at the time of drawing") {
    using namespace draw;
    Drawing drawing;
    // Red comes from one uniform, green and blue from a texture. `other_rect` tells where the
    // frame lies on its page, and the small offset reads just inside its first pixel.
    const ShaderRef shader = draw::shader(
        "uniform float red; uniform sampler2D other; uniform vec4 other_rect;"
        "vec4 shade(vec4 texel, vec4 tint, vec2 uv) { return vec4(red, texture(other, other_rect.xy + 0.01).gb, 1); }");
    // The first point takes red 0 and the blue frame and is blue. The second takes red 1 and the
    // red frame and is red. If the values were read only at the end, both would be red. The third
    // is drawn without the shader and is plain white.
    Surface target(3, 1);
    {
        const Keep keep;
        const Onto onto(target);
        state().shader = shader;
        uniform(shader, "other", spr_two, 1);  // blue
        uniform(shader, "red", 0);
        point(0, 0);
        uniform(shader, "other", spr_two, 0);  // red
        uniform(shader, "red", 1);
        point(1, 0);
        state().shader = nullptr;
        point(2, 0);
    }
    CHECK(drawing.rows(target) == joined({"BRW"}));
}

TEST_CASE("Perspective is divided out for each pixel") {
    using namespace draw;
    Drawing drawing;
    Surface target(6, 2);
    {
        const Onto onto(target);
        // A wall whose right edge is twice as far away, so its centre is at two thirds of the width.
        const Vertex corners[] = {{0, 0, colour::white, 1, 0, 0, 1},
                                  {6, 0, colour::white, 1, 0.5, 0, 0.5},
                                  {0, 2, colour::white, 1, 0, 1, 1},
                                  {6, 2, colour::white, 1, 0.5, 0.5, 0.5}};
        // The corners carry their texture places already multiplied by the last value, 1 on the
        // left and 0.5 on the right. Dividing again in each pixel puts the end of R at x = 3 and
        // the end of G at 4.8. Evenly spread, each letter would get two columns.
        vertices(Shape::strip, corners, spr_flag, 0);
    }
    CHECK(drawing.rows(target) == joined({"RRRGGB", "WWW..K"}));
    {
        const Onto onto(target);
        // Fully transparent, so that nothing of the wall can be taken for the post.
        clear(colour::black, 0);
        // A post that leans back and reaches beyond the upper edge.
        const Vertex corners[] = {{0, -2, colour::white, 1, 0.1, 0, 1},
                                  {6, -2, colour::white, 1, 0.1, 0, 1},
                                  {0, 2, colour::white, 1, 0.05, 0.5, 0.5},
                                  {6, 2, colour::white, 1, 0.05, 0.5, 0.5}};
        // The centre of the first visible row is at 2.5 of 4 in height. There the texture's height
        // is 0.3125 / 0.6875, about 0.45, which is still the red row. Spread evenly it would be
        // 0.625 and both rows would be white.
        vertices(Shape::strip, corners, spr_flag, 0);
    }
    CHECK(drawing.rows(target) == joined({"RRRRRR", "WWWWWW"}));
}

// A wrap of -1 means no limit. With a limit of 8, "a b" is 2 + 2 + 3 = 7 wide and c moves to the
// next line. "ccc" is wider than its limit of 5 but isn't broken, so the width is 12. A character
// that the font lacks still adds 1. Empty text has no width but the height of a line.
TEST_CASE("Text is measured without a display as it is drawn with one") {
    using namespace draw;
    struct Case {
        const char* text;
        double wrap, width, height;
    };
    const Case cases[] = {{"", -1, 0, 3}, {"abc", -1, 9, 3}, {"a\nbb", -1, 6, 6}, {"a b c", 8, 7, 6}, {"ccc a", 5, 12, 6}, {"a\xe3\x81\x82", -1, 3, 3}};
    for (const Renderer renderer : {Renderer::null, Renderer::offscreen}) {
        Drawing drawing(renderer);
        const Keep keep;
        state().font = fnt_bars;
        for (const Case& it : cases) {
            CAPTURE(it.text);
            CHECK(same(text_width(it.text, it.wrap), it.width));
            CHECK(same(text_height(it.text, it.wrap), it.height));
        }
        // Without a display there are no pixels to compare, so only the measures are checked.
        if (renderer == Renderer::null) continue;
        Surface target(9, 5);
        {
            const Onto onto(target);
            text(0, 0, "ab");
            state().align = Align::right;
            state().colour = colour::red;
            // Each line ends at x = 9, counting the space after the last letter, so c covers 5 to
            // 7. The second line starts at y = 5, just below the target, and isn't seen.
            text(9, 2, "c\na");
        }
        CHECK(drawing.rows(target) == joined({"W.WW.....", "W.WW.....", ".....RRR.", ".....RRR.", "........."}));
    }
}

TEST_CASE("sizes and shapes are known without a display; a missing picture is drawn as a box and logged once") {
    using namespace draw;
    {
        // Lives in a block of its own, so that it is closed before the next Drawing opens the
        // module with a display.
        Drawing drawing(Renderer::null);
        sprite(spr_flag, 0, 0, 0);
        CHECK(sprite_width(spr_unmade) == 30);
        CHECK(sprite_yorigin(spr_unmade) == 6);
        CHECK(sprite_mask(spr_unmade).right == 28);
        const Mask& exact = sprite_mask(spr_two);
        REQUIRE(exact.kind == Mask::exact);
        // Frame 1 row by row: two solid pixels, then one solid and the hole.
        CHECK(exact.solid->at(1) == std::vector<bool>{true, true, true, false});
        const Surface surface(10, 10);
        CHECK(surface);
        CHECK(sprite_height(sprite_from(surface, {0, 0, 4, 5})) == 5);
    }
    Drawing drawing;
    Surface target(40, 30);
    // The log may already hold lines about this picture from earlier, so only the difference
    // counts.
    const int before = logbook::count("spr_unmade");
    {
        const Onto onto(target);
        // Three draws with different frames must leave a single line in the log.
        for (int i = 0; i < 3; i++) sprite(spr_unmade, i, 5, 6);
    }
    CHECK(logbook::count("spr_unmade") == before + 1);
    const Image seen = drawing.read(target);
    // Drawn at its own origin, the box of 30 by 20 starts at (0, 0). Its last pixel is (29, 19),
    // and the column after it stays empty.
    CHECK(seen.at(29, 19)[3] == 255);
    CHECK(seen.at(30, 19)[3] == 0);
}
