/*
 * Draws small portraits from their text form and compares single rows of pixels, where each
 * character is a colour. Every test puts its source together from a common head and a few lines of
 * its own, and drawn() writes it to a file, because the portraits are read from files. The results
 * are pictures in the order of their definition, each with frames numbered by expression.
 */
#include <doctest/doctest.h>

#include "../folder.hpp"
#include "canvas.hpp"
#include "files.hpp"

using namespace resc;

namespace {

// Also writes a shared part next to the portrait; `use portrait_test` in a source refers to it by
// its file name.
std::vector<Picture> drawn(const std::string& source) {
    const TestFolder folder;
    write_text(folder / "portrait_test.part", "extra tear 0 0\nx\n");
    write_text(folder / "portrait_test.face", source);
    return draw_portrait(folder / "portrait_test.face");
}

// A head with two pairs of eyes, on a picture with room for its outline.
const std::string head = "picture spr_face 5 4\npart head 1 1\nLLL\nLLL\npart eyes:open 1 1\nW.W\npart eyes:shut 1 1\nI.I\n";

// In a picture 5 wide, row 2 is the five characters from index 10.
std::string row(const Canvas& face, int y) { return face.px.substr(static_cast<std::size_t>(face.w * y), static_cast<std::size_t>(face.w)); }

}  // namespace

TEST_CASE("a face shows the drawings that its line names, and the first one of every other part") {
    // Extras appear only if the face's line names them, so the first case shows none of them. The
    // tear is drawn as x in its own file; this source puts it at 3, 2 and turns x into t.
    const std::string source = head + "extra blush 1 2\nG\nextra shade 1 1\n---\nuse portrait_test 3 2 x=t\n";
    const struct {
        const char *line, *eyes, *cheeks;
    } cases[] = {
        {"", "1WLW1", "1LLL1"},      {"eyes:shut", "1ILI1", "1LLL1"},
        {"blush", "1WLW1", "1GLL1"}, {"shade eyes:shut", "1IKI1", "1LLL1"},  // `shade` makes any colour below it a step darker
        {"tear", "1WLW1", "1LLt1"},                                          // a shared part, with this speaker's place and colour
    };
    for (const auto& [line, eyes, cheeks] : cases) {
        CAPTURE(line);
        const Canvas face = drawn(source + "face 0 " + line + "\n")[0].frames[0];
        CHECK(row(face, 1) == eyes);
        CHECK(row(face, 2) == cheeks);
    }
}

TEST_CASE("an expression's letter determines its frame in every picture of the speaker") {
    // The small picture shows 3 by 1 pixels of the face from 1, 1 on, which is the row of the eyes
    // without the outline. The head's own picture line is cut off, because this source defines its
    // pictures itself. A follows the digits, so it is frame 10 and there are 11 frames.
    const auto pictures = drawn("picture spr_face 5 4\npicture spr_small 3 1 1 1\n" + head.substr(head.find("part")) + "face 0\nface A eyes:shut\n");
    REQUIRE(pictures.size() == 2);
    REQUIRE(pictures[1].frames.size() == 11);
    CHECK(pictures[1].frames[9].px == "WLW");  // frame 9 isn't drawn, so it shows frame 0
    CHECK(pictures[1].frames[10].px == "ILI");
}

TEST_CASE("a speaking face changes only what is drawn for speaking") {
    const std::string source = "picture spr_face 5 4\nspeaking spr_speaking\n" + head.substr(head.find("part")) +
                               "part mouth:line 1 2\n111\npart mouth:line:speaking 2 2\ne\npart mouth:o 2 2\ne\n";
    const auto pictures = drawn(source + "face 0\nface 2 eyes:shut\n");
    REQUIRE(pictures.size() == 2);
    REQUIRE(pictures[1].frames.size() == 3);
    CHECK(row(pictures[0].frames[2], 1) == "1ILI1");
    CHECK(row(pictures[1].frames[2], 1) == "1ILI1");
    CHECK(row(pictures[0].frames[2], 2) == "11111");
    // The speaking mouth replaces the closed one instead of being drawn over it: the skin L is
    // back on both sides of the e.
    CHECK(row(pictures[1].frames[2], 2) == "1LeL1");
    CHECK_THROWS(drawn(source + "face 0 mouth:o\n"));  // its mouth wouldn't move while it speaks
}

TEST_CASE("a mistake in a portrait is reported with its line") {
    const struct {
        const char *line, *told;
    } cases[] = {
        {"face 0 eyes:wide", "there is no eyes:wide further up"},
        {"face 10", "'10' should be an expression's letter"},
        {"use portrait_test 0 0 ab=c", "'ab=c' should be a change of colours"},
    };
    for (const auto& [line, told] : cases) {
        CAPTURE(line);
        try {
            drawn(head + line + "\n");
            // FAIL throws doctest's own exception, which isn't a std::exception, so the handler
            // below doesn't catch it.
            FAIL("there was no error message");
        } catch (const std::exception& error) {
            // The head takes up eight lines, so the faulty line is the ninth.
            CHECK(std::string(error.what()).find("portrait_test.face:9: " + std::string(told)) != std::string::npos);
        }
    }
}
