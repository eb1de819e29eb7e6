/*
 * Gives Daroz something to do by herself: she pulls the tufts of grass on the board one by one, or
 * laughs on the couch. pull_grass takes its next goal from nearest_grass before each walk, and
 * ends when that returns nothing.
 */
#include "board/levels/partners.hpp"

#include "board/props/grass.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/props.hpp"
#include "sounds/couch.hpp"

struct obj_chaseenemy_board;
struct obj_quizchaser;

namespace {

constexpr int look_frames = 5, pull_frames = 40;
constexpr std::string_view button_1 = "01010W";

Ref<obj_board_grabbablegrass> nearest_grass() {
    Ref<obj_board_grabbablegrass> nearest;
    const Ref<obj_mainchara_board> daroz = board_piece("daroz");
    // The empty reference makes pull_grass end at once, without a walk.
    if (!daroz || global::flag[flag_daroz_can_lift] != 1) return nearest;
    const auto far = [&](const Instance& it) { return std::hypot(it.x - daroz->x, it.y - daroz->y); };
    for (obj_board_grabbablegrass& tuft : each<obj_board_grabbablegrass>())
        if (tuft.active && tuft.con == obj_board_grabbablegrass::grows && (!nearest || far(tuft) < far(*nearest))) nearest = tuft;
    return nearest;
}

}  // namespace

bool is_hunted() { return exists<obj_chaseenemy_board>() || exists<obj_quizchaser>(); }

Sequence pull_grass(obj_board_event& screen) {
    // Each search starts from where Daroz stands now. A tuft drops out only when it is inactive or
    // its con is no longer grows; until then she goes back to it.
    while (const Ref<obj_board_grabbablegrass> tuft = nearest_grass()) {
        co_await screen.walk("daroz", tuft->x, tuft->y, facing::down);
        co_await frames(look_frames);
        scr_play_daroz_recording(button_1);
        co_await frames(pull_frames);
    }
}

void laugh(const obj_board_event& screen) {
    constexpr int laughs_for = 42;  // frames
    snd_play(snd_laugh);
    screen.daroz_real->sprite = spr_darozr_dark_laugh;
    screen.daroz_real->frame_speed = 0.16;
    // 42 frames at 0.16 play 6.72 pictures; then the speed is 0, but the sprite stays.
    scr_delay_var(screen.daroz_real, &Instance::frame_speed, 0, laughs_for);
}
