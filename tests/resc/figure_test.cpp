/*
 * Draws figures from recipes and checks single pixels, frame counts and sizes. Some tests read the
 * game's own recipes in assets/figures, so they must run in the project's root; the others write a
 * short recipe into a test folder through `drawn`. Pictures come back in the recipe's order, and a
 * frame holds one letter for each pixel, row by row, with '.' for an empty one.
 */
#include <doctest/doctest.h>

#include <algorithm>

#include "../folder.hpp"
#include "canvas.hpp"
#include "files.hpp"

using namespace resc;

namespace {

// The file's name matters: the test of mistakes at the end expects it in a message.
std::vector<Picture> drawn(const std::string& recipe) {
    const TestFolder folder;
    const path file = folder / "figure_test.fig";
    write_text(file, recipe);
    return draw_figure(file);
}

}  // namespace

TEST_CASE("the heroes' walking pictures have the sizes that followers and walls rely on, and reach the lowest row") {
    const struct {
        const char *recipe, *walk;
        int width, height;
    } heroes[] = {
        {"rova", "spr_rovar_dark", 20, 38},
        {"daroz", "spr_daroz_walk_right_dw", 26, 46},
        {"duzazi", "spr_duzazi_walk_right", 22, 44},
        {"zideza", "spr_zideza_walk_right_dw", 24, 47},
    };
    for (const auto& hero : heroes) {
        CAPTURE(hero.recipe);
        const auto pictures = draw_figure(path("assets/figures") / (std::string(hero.recipe) + ".fig"));
        const auto walk = std::ranges::find(pictures, hero.walk, &Picture::name);
        REQUIRE(walk != pictures.end());
        REQUIRE(walk->frames.size() == 4);
        for (const Canvas& frame : walk->frames) {
            CHECK(frame.w == hero.width);
            CHECK(frame.h == hero.height);
            // The last w letters are the lowest row; a single one that isn't '.' shows that the
            // feet reach the ground.
            CHECK(frame.px.substr(frame.px.size() - static_cast<std::size_t>(frame.w)).find_first_not_of('.') != std::string::npos);
        }
        CHECK(walk->frames[1].px != walk->frames[3].px);  // one leg after the other
    }
}

TEST_CASE("a hand goes where the recipe says, also on a larger picture and looking left") {
    // The same hand is expected at three columns: 8 on the plain picture, 12 + 5 = 17 on the
    // canvas that is shifted by 5, and 10 - 1 - 8 = 1 when the picture of width 10 is mirrored.
    const std::string body = "size 10 20\narms 5 2 1 6 111 WWW\npart body down 4 5\n88\n88\npart body right 4 5\n88\n88\n";
    const auto pictures = drawn(body +
                                "picture plain\nhand right 8 3 over\npicture large\ncanvas 20 20 5 0\nhand right 12 3 over\n"
                                "picture left\nview left\nhand near 8 3 over\n");
    CHECK(pictures[0].frames[0].at(8, 3) == 'W');
    CHECK(pictures[1].frames[0].at(17, 3) == 'W');
    CHECK(pictures[2].frames[0].at(1, 3) == 'W');
}

TEST_CASE("a figure that looks left has its toes on the left, also if it has its own parts for this view") {
    // With only a right part, the left view has to be made from it; with a left part, the figure's
    // own is used. The toes must end up the same.
    for (const std::string part : {"right", "left"}) {
        CAPTURE(part);
        const auto pictures = drawn("size 20 20\nlegs 8 1 2 4 888\nshoes 2 6 WWW\npart body " + part + " 9 5\n88\n88\npicture left\nview left\n");
        CHECK(pictures[0].frames[0].at(6, 18) == 'W');
        // Column 13 is 19 - 6, the toes' mirror image on a picture 20 wide, so it must stay empty.
        CHECK(pictures[0].frames[0].at(13, 18) == '.');
    }
}

TEST_CASE("a tool turns around its grip, wherever the hand is") {
    // The W is 6 pixels from the grip. With the hand at 10 10 the grip lies at 11 11, so the tip
    // is at 11 + 6 = 17 when level and at 11 - 6 = 5 when turned up by 90 degrees.
    const std::string body = "size 20 20\narms 8 2 2 9 111 888\npart body right 9 8\n8\npart tool:stick right 0 0\nkkkkkkW\n";
    const auto pictures = drawn(body +
                                "picture ahead\nview right\nhand near 10 10 over; hold near stick 0\n"
                                "picture up\nview right\nhand near 10 10 over; hold near stick 90\n");
    CHECK(pictures[0].frames[0].at(17, 11) == 'W');
    CHECK(pictures[1].frames[0].at(11, 5) == 'W');
}

TEST_CASE("heroes in battle have enough frames for each pose, and all poses have the same size") {
    // The frame at which the game stops each animation. With too few frames, an animation would restart.
    const struct {
        const char *recipe, *hero;
        std::size_t attack, item, defend, act;
    } heroes[] = {{"rova", "spr_rovab_", 6, 6, 5, 10}, {"daroz", "spr_darozb_", 5, 5, 5, 10}, {"duzazi", "spr_duzazib_", 6, 6, 7, 10}};
    for (const auto& hero : heroes) {
        CAPTURE(hero.recipe);
        const auto pictures = draw_figure(path("assets/figures") / (std::string(hero.recipe) + "_battle.fig"));
        // Stops the test at a missing pose, before its frames are read.
        const auto pose = [&](const char* name) {
            const auto found = std::ranges::find(pictures, hero.hero + std::string(name), &Picture::name);
            REQUIRE(found != pictures.end());
            return *found;
        };
        // Frames count from 0, so stopping at frame 6 takes at least 7 of them.
        CHECK(pose("attack").frames.size() > hero.attack);
        CHECK(pose("item").frames.size() > hero.item);
        CHECK(pose("defend").frames.size() > hero.defend);
        // Here the number itself is enough: 10 frames pass.
        CHECK(pose("act").frames.size() >= hero.act);
        CHECK(pose("hurt").frames.size() == 3);
        // Only the first frame of each pose is compared with idle.
        for (const char* other : {"attack", "item", "defend", "act", "hurt", "defeat", "victory", "normal"}) {
            CHECK(pose(other).frames[0].w == pose("idle").frames[0].w);
            CHECK(pose(other).frames[0].h == pose("idle").frames[0].h);
        }
    }
}

TEST_CASE("a mistake in a recipe is reported with its line") {
    // `legs` stands on the recipe's second line, hence the 2.
    CHECK_THROWS_WITH(drawn("size 10 20\nlegs 5\n"), doctest::Contains("figure_test.fig:2: 'legs' needs more words"));
    CHECK_THROWS_WITH(drawn("size 10 20\npart hed down 1 1\n"), doctest::Contains("'hed' should be one of"));
}
