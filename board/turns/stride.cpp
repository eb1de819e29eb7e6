/*
 * Chooses the pictures for figures on foot, and runs their sword swings. Both functions are meant
 * to be called once per frame and keep their progress between calls, in the Stride and in the
 * BoardSword.
 */
#include "board/turns/stride.hpp"

#include "board/sword.hpp"
#include "core/sounds.hpp"
#include "pictures/board_pieces.hpp"
#include "sounds/board_places.hpp"

namespace {
constexpr int frames_a_swing = 8, strikes_at = 5;
constexpr double walktimer_a_picture = 10;
}  // namespace

// A figure that stops shows its first picture, and goes on with the next one.
int Stride::picture(bool walked) {
    if (walked) walkbuffer = 6;
    // After the last step the buffer falls by 0.75 per frame. The walk goes on for three more
    // frames, holds its picture for four, and then the figure stands.
    if (walkbuffer > 3) walktimer = std::fmod(walktimer + 1.5, 4 * walktimer_a_picture);
    const int shown = static_cast<int>(walktimer / walktimer_a_picture);
    const bool stands = walkbuffer <= 0;
    // Stopping at picture 1 sets the timer to 19.5, and the next step makes it 21, which is
    // picture 2. Repeating this while standing changes nothing.
    if (stands) walktimer = (shown + 1) * walktimer_a_picture - 0.5;
    walkbuffer -= 0.75;
    return stands ? 0 : shown;
}

bool swing_on_foot(obj_board_parent& who, BoardSword& sword, bool& canfreemove, bool begins) {
    static const Sprite strikes[] = {spr_board_rova_strike_down, spr_board_rova_strike_right, spr_board_rova_strike_up, spr_board_rova_strike_left};
    static constexpr int pictures[] = {0, 0, 2, 1, 1, 1, 0, 0};  // by the frames that are left
    if (begins && sword.swordbuffer <= 0) {
        sword.swordbuffer = frames_a_swing;
        sword.swordfacing = who.facing;
        canfreemove = false;
        snd_play(snd_board_swing, 1, chance::one_of({0.9, 1.0, 1.1}));
    }
    if (sword.swordbuffer <= 0) return false;
    sword.swordbuffer--;
    // Undoes any turn made during the swing.
    who.facing = sword.swordfacing;
    if (sword.swordbuffer == strikes_at) {
        const Ref<obj_board_swordhitbox> hit = make<obj_board_swordhitbox>(who.x, who.y);
        hit->facing = who.facing;
        hit->swordlv = sword.swordlv;
        hit->parentid = who;
    }
    if (sword.swordbuffer == 0) {
        canfreemove = true;
        return false;
    }
    who.sprite = strikes[who.facing];
    who.frame = pictures[sword.swordbuffer];
    return true;
}
