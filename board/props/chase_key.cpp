/*
 * Drives a key that flees in straight steps. It rests until the controlled piece comes near,
 * chooses a point, and runs there until it arrives, takes too long or gets stuck; then it rests
 * again. step() moves through these states by moveCon, and run() leaves the reason for giving up
 * in moveTimer. Being held ends the chase, as step() then returns early.
 */
#include "board/props/chase_key.hpp"

#include "board/effects.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sound_restart.hpp"
#include "flags/party.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "pictures/closets.hpp"
#include "pictures/pyramids.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/board_places.hpp"

namespace {

constexpr int the_large_one = 6;  // number of the key's large picture
constexpr double too_near = 128;  // pixels
constexpr double at_hand = 64;    // pixels
constexpr int longest_way = 32;   // steps
// The first row that fits counts, so the rows must go from many corners to few. With stuckcount 3,
// the row for 6 fails and the row for 2 gives pace 6. The last row fits any count, so the search
// in run() finds a row.
constexpr struct {
    int corners;
    double pace;
} tired[] = {{6, 4}, {2, 6}, {0, 8}};
constexpr draw::Point nowhere{9999, 9999};

}  // namespace

obj_b3bs_pointobj::obj_b3bs_pointobj() {
    sprite = spr_closet_scuff;
    alpha = 0.2;
}

obj_b3bs_chasekey::obj_b3bs_chasekey() {
    sprite = spr_board_key;
    frame = the_large_one;
    lift = 1;
    throwdist = 1;
    redirected = true;
    active = true;
}

void obj_b3bs_chasekey::step() {
    scr_depth_board(this);
    stuckbuff--, sndbuff--;
    // Being invisible is the only sign that the key is held. Hiding it for another reason would
    // end the chase, too.
    if (!grabbed && !visible) {  // Daroz holds it
        grabbed = true;
        sprite = spr_b3bs_chasekey_grabbed;
        frame = 0;
        the<obj_board_grabobject>()->throwbuff = 10;
    }
    if (grabbed) return;
    const Ref<obj_mainchara_board> piece = controlled_piece();
    // These are separate tests and not a chain of else, so the key can notice the piece, choose
    // and take its first step in one frame.
    if (moveCon == rests && piece && distance(x, y, piece->x, piece->y) < too_near) moveCon = chooses;
    if (moveCon == chooses && piece) choose(*piece);
    if (moveCon == runs) run();
}

// Chooses the point that is farthest from the piece, among those to which the key is nearer than the piece.
void obj_b3bs_chasekey::choose(const obj_mainchara_board& from) {
    double furthest = -1;
    bool is_first = true;
    for (const obj_b3bs_pointobj& it : each<obj_b3bs_pointobj>()) {
        const double far = distance(it.x, it.y, from.x, from.y);
        // The first point is the fallback if the piece is nearer to all of them than the key is.
        // With no points in the room, the old target stays.
        if (std::exchange(is_first, false)) target = {it.x, it.y};
        if (distance(it.x, it.y, x, y) >= far || far <= furthest) continue;
        furthest = far;
        target = {it.x, it.y};
    }
    moveTimer = 0;
    // No position matches this, so the first step of a new way isn't compared with the way before.
    two_frames_ago = nowhere;
    moveCon = runs;
}

bool obj_b3bs_chasekey::go(int way, double pace) {  // 0 right, 1 up, 2 left, 3 down
    static constexpr draw::Point ways[] = {{1, 0}, {0, -1}, {-1, 0}, {0, 1}};
    const draw::Point& to = ways[(way + 4) % 4];
    if (touching_at<obj_board_solid>(*this, x + pace * to.x, y + pace * to.y)) return false;
    x += pace * to.x, y += pace * to.y;
    return true;
}

void obj_b3bs_chasekey::run() {
    double pace = std::ranges::find_if(tired, [this](const auto& it) { return stuckcount >= it.corners; })->pace;
    if (global::flag[flag_sword_route] > 0) pace = std::min(pace, 6.0);
    const draw::Point before{x, y};
    // A step can jump over the exact point, so near is enough: at pace 8, within 10 pixels.
    if (distance(x, y, target.x, target.y) < pace + 2 || moveTimer > longest_way) {
        moveCon = rests;
    } else {
        constexpr double quarter_turn = 1.5707963267948966;
        // y grows downwards, so its difference is turned round to make up positive. A target
        // straight above gives a quarter turn, so 1, up; one straight below gives -1, which go()
        // turns into 3, down.
        const int ahead = static_cast<int>(std::nearbyint(std::atan2(y - target.y, target.x - x) / quarter_turn));
        // The side is tried only if the way ahead is blocked. If both are, the other side has its
        // turn in the next frame, before the key counts as stuck.
        if (!go(ahead, pace) && !go(moveClockwise ? ahead + 1 : ahead - 1, pace)) moveClockwise = !moveClockwise;
        moveTimer++;
        // At the same place as two frames ago, the key is stuck or runs to and fro.
        if (same(x, two_frames_ago.x) && same(y, two_frames_ago.y)) {
            be_stuck();
            x = before.x, y = before.y;
        }
    }
    two_frames_ago = before;
}

void obj_b3bs_chasekey::be_stuck() {
    // One above the limit, so the next run() ends this way and the key rests.
    moveTimer = longest_way + 1;
    if (stuckbuff <= 0) {
        // Corners within the next 30 frames don't count, or one corner would tire the key several
        // times.
        stuckbuff = 30, stuckcount++;
        suggest_lifting();
    }
    if (sndbuff > 0) return;
    snd_restart(snd_board_bump, 0.35, 1.4 + chance::below(0.2));
    if (++sndcount % 3 == 0) sndbuff = 10;
}

// Shows a sign that Daroz can lift the key, if she only drives it about.
void obj_b3bs_chasekey::suggest_lifting() const {
    const Ref<obj_mainchara_board> piece = controlled_piece();
    if (piece && piece->name == "daroz" && distance(x, y, piece->x, piece->y) < at_hand) board_sign(piece, piece->x, piece->y - 24, spr_board_power);
}

void obj_b3bs_chasekey::struck(int) {
    if (grabbed) return;
    make<obj_board_breakpoof>(x, y);
    global::flag[flag_beaten_on_board] += 1;
    destroy();
}
