// Tests which figure confirm talks to on a board.
#include <doctest/doctest.h>

#include "board/moves.hpp"
#include "board/piece.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "rooms/tests.hpp"
#include "tests/game.hpp"

namespace {

// Counts how often it is addressed instead of just noting it, so that one press which talks twice
// is noticed.
struct obj_test_neighbour : Object<obj_test_neighbour, obj_board_interactable_solid> {
    int asked = 0;
    void addressed() override { asked++; }
};

}  // namespace

TEST_CASE("on a board, confirm talks to the figure ahead, else to one a little aside, but never to one beside or behind the piece") {
    struct Neighbour {
        std::string stands;
        double ahead, to_the_right;  // pixels, in the piece's own direction
        bool answers;                // if the piece faces no other figure
    };
    // The distances are turned with the piece, so one row serves for four directions. Half a cell
    // aside is still near enough if the figure is one cell ahead; a whole cell aside without being
    // ahead is not.
    const Neighbour neighbours[] = {{"ahead, half a cell to the right", 32, 16, true},
                                    {"ahead, half a cell to the left", 32, -16, true},
                                    {"a cell further", 64, 0, false},
                                    {"on the right", 0, 32, false},
                                    {"on the left", 0, -32, false},
                                    {"behind", -32, 0, false}};
    const Game game;
    // This makes 2 * 4 * 6 * 2 = 96 situations, each in a game begun anew, so no figure or camera
    // frame is left from the one before.
    for (const bool camera : {false, true})
        for (const int way : {facing::down, facing::right, facing::up, facing::left})
            for (const Neighbour& it : neighbours)
                for (const bool somebody_is_faced : {false, true}) {
                    INFO(it.stands, ", facing ", way, ", camera ", camera, ", somebody else is faced ", somebody_is_faced);
                    game.begin();
                    world::go_to(room_battletest);
                    world::run_frame();
                    const auto [left, top] = board::corner();
                    const Ref<obj_mainchara_board> rova =
                        make<obj_mainchara_board>(left + 160, top + 128, [](obj_mainchara_board& piece) { piece.dontteam = true; });
                    // With dx, dy as one pixel ahead, the piece's right is -dy, dx, because y
                    // grows downwards. Facing down, that is 0, 1, so a figure 32 ahead and 16 to
                    // the right stands at x - 16, y + 32: to the left on the screen.
                    const auto neighbour = [&](double ahead, double to_the_right) {
                        const auto [dx, dy] = board::ahead(way, 1);
                        return make<obj_test_neighbour>(rova->x + dx * ahead - dy * to_the_right, rova->y + dy * ahead + dx * to_the_right);
                    };
                    // An empty reference means that nobody stands directly ahead; the checks below
                    // ask for that.
                    const Ref<obj_test_neighbour> faced = somebody_is_faced ? neighbour(32, 0) : Ref<obj_test_neighbour>();
                    const Ref<obj_test_neighbour> other = neighbour(it.ahead, it.to_the_right);
                    world::run_frame();
                    // Set after the first frame, so nothing that happens in that frame can replace
                    // the direction or the camera under test.
                    rova->camera = camera;
                    rova->facing = way;
                    global::interact = 0;
                    scr_play_recording("rova", "010W");
                    for (int frame = 0; frame < 4; frame++) world::run_frame();
                    // The count is compared with 0 or 1, so being asked twice fails as well. A
                    // figure directly ahead takes the talk away from one that is aside.
                    CHECK(other->asked == (it.answers && !somebody_is_faced));
                    if (faced) CHECK(faced->asked == 1);
                    // Confirm opens the camera's frame only when nobody was there to talk to. With
                    // the camera and a lone figure behind the piece, for example, the frame must
                    // appear.
                    CHECK(exists<obj_board_playercamera>() == (camera && !faced && !it.answers));
                }
}
