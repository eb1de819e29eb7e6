// What the buttons do: address, swing, become a stool, cry, dig, hand control on.
#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/effects.hpp"
#include "board/enemies/deer.hpp"
#include "board/moves.hpp"
#include "board/piece.hpp"
#include "board/props/block.hpp"
#include "board/props/raft.hpp"
#include "board/sword.hpp"
#include "board/tears.hpp"
#include "board/text_box.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/heroes.hpp"
#include "rooms/board_swords.hpp"
#include "sounds/board_places.hpp"
#include "sounds/board_screens.hpp"
#include "text/writer.hpp"

struct obj_board_treasuremarker;
struct obj_gameshow_battlemanager;
struct obj_quizsequence;

namespace {

constexpr Colour stool_green = rgb(19, 210, 111), sand = rgb(255, 236, 189);

// Pixels that the piece may stand beside a thing and still address it. They are more with the camera, because a miss would take a photo.
constexpr double reach_aside = 10, reach_aside_with_camera = 16;

struct Reach {  // relative to the piece's place
    double left, top, right, bottom;
};
// Indexed by `facing`: down, right, up, left. A piece at (100, 200) that faces right reaches from
// (116, 222) to (148, 230).
constexpr Reach in_front[] = {{8, 20, 24, 44}, {16, 22, 48, 30}, {8, -12, 24, 20}, {-16, 22, 16, 30}};
// Facing down this begins at 40 instead of 20. Widened to the sides, the longer rectangles would
// also find what stands beside the piece and not in front of it.
constexpr Reach ahead[] = {{8, 40, 24, 44}, {40, 22, 48, 30}, {8, -12, 24, -4}, {-16, 22, -8, 30}};  // without things beside the piece

// Works because `facing` goes round in a circle: up is 2, and (2 + 2) % 4 is 0, down.
int opposite(int way) { return (way + 2) % 4; }

}  // namespace

// --- Addressing what stands in front -------------------------------------------------------------------------------------------

static Ref<obj_board_parent> thing_in_front_of(const obj_mainchara_board& piece, double aside) {
    const Reach& reach = aside > 0 ? ahead[piece.facing] : in_front[piece.facing];
    const bool sideways = piece.facing == facing::left || piece.facing == facing::right;
    // The rectangle is widened across the direction faced. With 10 aside, a piece facing right
    // reaches from 12 to 40 below its `y` instead of from 22 to 30.
    const double dx = sideways ? 0 : aside, dy = sideways ? aside : 0, x = piece.x, y = piece.y;
    const auto find = [&]<class T>(T*) {
        return Ref<obj_board_parent>(
            in_rectangle<T>(x + reach.left - dx, y + reach.top - dy, x + reach.right + dx, y + reach.bottom + dy, Precise::box, &piece));
    };
    // The null pointers are never followed; they just tell `find` which type to look for. Solid
    // things are asked first, so one of them wins over a thing that can be walked on.
    const Ref<obj_board_parent> wall = find(static_cast<obj_board_interactable_solid*>(nullptr));
    return wall ? wall : find(static_cast<obj_board_interactable*>(nullptr));
}
Ref<obj_board_parent> obj_mainchara_board::thing_in_front() const { return thing_in_front_of(*this, 0); }

// True if a press would board the raft ahead, or land it at the dock ahead.
static bool can_board_or_land(const obj_mainchara_board& it) {
    const Ref<obj_board_boat> raft = the<obj_board_boat>();
    if (!raft || raft->party_jumps() || raft->is_closed) return false;
    // On board, the question is whether there is a dock ahead; where the raft itself is doesn't
    // matter any more.
    if (it.boat) return static_cast<bool>(raft->dock_ahead());
    const auto [dx, dy] = board::ahead(it.facing);
    // From land, the piece must stand on a dock and have the raft directly ahead.
    return touching<obj_board_dock>(it) && touching_at<obj_board_boat>(it, it.x + dx, it.y + dy);
}

// Walking against a thing doesn't use it. After a second the button for that is shown over the piece's head (piece/look.cpp), at a raft at once.
void obj_mainchara_board::lean() {
    constexpr int a_second = 30;
    // The count is taken out and set to 0 at once, so that every way out of this method begins it
    // anew. Just the last line puts it back, one higher, while the piece still pushes against the
    // thing without moving.
    const int leant_for = std::exchange(lean_frames, 0);
    if (!controlled || global::interact != 0) return;
    const bool can_address = name == "rova" || caninteract, can_lift = has_free_hands() && thing_in_reach();
    if (!can_address && !can_lift && !boat) return;
    const Ref<obj_board_parent> thing = thing_in_front();
    // Jumps straight to the number at which `draw` shows the button.
    if (can_board_or_land(*this)) lean_frames = a_second;
    else if (thing && !thing->lets_swing() && any_direction() && same(x, nowx) && same(y, nowy)) lean_frames = leant_for + 1;
}

void obj_mainchara_board::address() {
    listener.step();
    // Renewed as long as something holds the board, so that afterwards it tells which way the
    // piece faced when the talk ended. A piece that has turned since may take its photo.
    if (global::interact != 0) faced_in_talk = facing;
    // This also clears the flag in every frame. `take_photo` and `swing_sword` run later in the
    // step and would otherwise go by an old press.
    has_addressed = camera && press_1 && listener.talk_is_just_over() && facing == faced_in_talk;  // after a talk, one press too many takes no photo
    const bool asks =
        press_1 && board_idle() && controlled && onebuffer <= 0 && swordbuffer <= 0 && global::interact == 0 && !mycam && (name == "rova" || caninteract);
    if (asks) {
        // With the subtraction at the end of this method, presses in the next five frames are
        // ignored: 6 becomes 5 in this frame, and the sixth frame after it finds 0.
        onebuffer = 6;
        Ref<obj_board_parent> it = thing_in_front();
        // The wider search comes second, so that something straight ahead is preferred. With the
        // sword it is left out: a press beside a thing is meant as a swing.
        if (!it && !sword) it = thing_in_front_of(*this, camera ? reach_aside_with_camera : reach_aside);
        const auto [dx, dy] = board::ahead(facing);
        const Ref<obj_board_boat> raft = the<obj_board_boat>();
        if (boat && raft) has_addressed = static_cast<bool>(raft->dock_ahead());                                // this press lands, and takes no photo
        else if (!it) it = Ref<obj_board_parent>(touching_at<obj_board_boat>(*this, x + dx, y + dy).handle());  // the raft is a jump away
        if (listener.has_just_talked(it)) {
            has_addressed = true;  // the sword isn't swung, either
            onebuffer = 0;         // so that the next press is checked in the same way
        } else if (it) {
            listener.who = it;
            // The thing turns towards the piece: if the piece faces up, it faces down.
            it->facing = opposite(facing);
            it->addressed();
            // Things that let the player swing leave the press unused, and the sword follows in
            // the same frame.
            has_addressed = !(sword && it->lets_swing());
        }
    }
    onebuffer--;
}

// --- The sword --------------------------------------------------------------------------------------------------------------------

void obj_mainchara_board::swing_sword() {
    // On the raft `canfreemove` may be off, and a swing is still possible.
    const bool is_free = (global::interact == 0 || interactoverride) && (canfreemove || boat);
    if (press_1 && sword && controlled && name == "rova" && swordbuffer <= 0 && is_free && board_idle() && !has_addressed) {
        // The swing is a countdown. It is 7 by the end of this block's frame, the hitbox appears
        // at 6, the direction is settled at 4, and the piece is free again at 0.
        swordbuffer = 8;
        swordfacing = facing;
        canfreemove = false;
        snd_play(snd_board_swing, 1, chance::one_of({0.9, 1.0, 1.1}));
    }
    if (swordbuffer <= 0) return;
    swordbuffer--;
    // The direction can change from 7 to 4, and again at 0 for the way the piece faces afterwards.
    // From 3 to 1 it is fixed. The tests overwrite each other, so with up and right held the swing
    // goes right.
    if (swordbuffer == 0 || swordbuffer >= 4) {  // the swing follows the held direction
        if (press_d) swordfacing = facing::down;
        if (press_u) swordfacing = facing::up;
        if (press_r) swordfacing = facing::right;
        if (press_l) swordfacing = facing::left;
        // The hitbox was made two frames earlier, so it has to be moved if the player has turned
        // since.
        if (swordbuffer == 4 && swordhitbox) {
            swordhitbox->facing = swordfacing;
            swordhitbox->place_again();
        }
    }
    static constexpr Sprite strikes[] = {spr_board_rova_strike_down, spr_board_rova_strike_right, spr_board_rova_strike_up, spr_board_rova_strike_left};
    // Indexed by the countdown, so it is read from right to left: picture 0 at 7 and 6, picture 1
    // from 5 to 3, picture 2 at 2, then 0 again.
    static constexpr int pictures[] = {0, 0, 2, 1, 1, 1, 0, 0};
    facing = swordfacing;
    sprite = strikes[swordfacing];
    frame = pictures[swordbuffer];
    if (swordbuffer == 0) canfreemove = true;
    // Waits for the frame in which the direction is settled, so that the ice of a following deer
    // goes the same way as the sword.
    if (swordbuffer == 4)
        for (obj_board_enemy_deer& deer : each<obj_board_enemy_deer>())
            if (deer.follow) deer.cast_ice(facing);
    if (swordbuffer == 6) {
        // An earlier hitbox is removed first, so that one swing can't strike with two.
        destroy_all<obj_board_swordhitbox>();
        swordhitbox = make<obj_board_swordhitbox>(x, y);
        swordhitbox->facing = facing;
        swordhitbox->swordlv = swordlv;
        swordhitbox->parentid = this;
    }
}

void obj_mainchara_board::gain_sword_level() {
    static constexpr int needed[] = {3, 24, 15, 14, 68}, needed_in_dungeon_2[] = {4, 4, 11, 14, 68};
    if (name != "rova" || xp < xptolevel) return;
    // Surplus points are lost: each level begins at 0.
    xp = 0;
    swordlv = std::clamp(swordlv + 1, 1, 5);
    snd_restart(snd_board_level);
    // Uses the level just reached: going from 1 to 2 sets `needed[1]`, 24 points. The clamp keeps
    // the index from 0 to 4; at level 5 the last number applies again.
    xptolevel = (world::room() == room_board_dungeon_2 ? needed_in_dungeon_2 : needed)[swordlv - 1];
}

// --- Duzazi is a stool -------------------------------------------------------------------------------------------------------------

void obj_mainchara_board::be_stool() {
    if (name != "duzazi") return;
    if (stoolbuff > 0) stoolbuff--;
    const bool moves_on = !board_idle();
    // When the screen stops being idle, the stool stands up so that Duzazi can come along, unless
    // the flag keeps it there.
    if (stoolforme && moves_on && global::flag[flag_stool_stays] == 0) return rise_from_stool();
    const bool by_hand = controlled && global::interact == 0 && stoolbuff <= 0;
    // Returns at once, or the same press would go on to the next test and end the stool again.
    if (!stoolforme && !moves_on && ((by_hand && press_1) || (goStoole && stoolbuff <= 0))) return become_stool();
    // A scene's `unstoole` doesn't wait for `stoolbuff`; a press does.
    if (stoolforme && ((by_hand && (press_1 || press_2)) || unstoole)) {
        snd_play(snd_board_stool, 0.6, 0.7);
        rise_from_stool();
        scr_board_caterpillar_interpolate_duzazi(the<obj_board_controller>()->rova_object);
    }
}

void obj_mainchara_board::become_stool() {
    goStoole = false;
    // The block has to stand exactly on a cell, so the piece is moved onto the grid before the
    // block is made.
    x = board::round_to_cell(x), y = covered_row_y();
    stool = Ref<>(make<obj_pushableblock_board>(x, y).handle());
    stool->sprite = spr_duzazi_board_stoolforme;
    board_puff(x, y, stool_green);
    snd_play(snd_board_stool, 0.6);
    // From here the block takes the place of the piece, which stays hidden and held until
    // `rise_from_stool`.
    canfreemove = visible = false;
    // Ignores presses for two frames: `be_stool` counts down to 2 and 1 first, and finds 0 in the
    // third.
    stoolbuff = 3;
    stoolforme = is_stool;
}

void obj_mainchara_board::rise_from_stool() {
    unstoole = false;
    // The block may have been pushed, so the piece gets up where the block is now. If the block is
    // gone, it gets up at its own place.
    if (stool) {
        x = stool->x, y = stool->y;
        stool->destroy();
    }
    board_puff(x, y, stool_green);
    canfreemove = visible = true;
    stoolforme = no_stool;
    stoolbuff = 3;
}

// --- Dizura and Dezoda ------------------------------------------------------------------------------------------------------------------

void obj_mainchara_board::dig() {
    if (name != "dizura" || !controlled) return;
    if (press_1 && global::interact == 0 && !digfreeze) {
        // Looks at a square of 20 pixels that begins 10 below the piece's `y`. Digging where
        // nothing is buried still shows the movement.
        const Ref<obj_board_parent> ground(in_rectangle<obj_board_treasuremarker>(x - 10, y + 10, x + 10, y + 30, Precise::box, this).handle());
        if (ground) {
            snd_restart(snd_board_dig);
            board_puff(ground->x, ground->y, sand);
            ground->dug();
        }
        digcon = digs;
        // A press during the movement begins it anew.
        digtime = 0;
        // Keeps `animate_walk` from putting the walking sprite back in the next frames.
        fun = 1;
        sprite = spr_board_dizura_dig;
        frame = 0;
        canfreemove = false;
    }
    if (digcon != digs) return;
    digtime++;
    if (digtime == 4) frame = 1;
    if (digtime < 8) return;
    digcon = digs_no_more;
    fun = digtime = 0;
    // If `digfreeze` was set during the digging, the piece stays held.
    canfreemove = !digfreeze;
    facing = facing::left;
}

void obj_mainchara_board::weep() {
    if (name != "dezoda" || !controlled) return;
    const bool anew = press_1 && global::interact == 0;
    if (anew && !cry) {
        cry = true;
        canfreemove = false;
        // One press gives three bursts of tears, at 15, 10 and 5. The first comes one frame after
        // the press, because 16 isn't a multiple of 5.
        crybuffer = 16;
    }
    if (!cry) return;
    fun = 1;
    sprite = spr_board_dezoda_cry;
    if (crybuffer > 0 && crybuffer % 5 == 0) {
        // While the button is held, the count is put back by 5, so a burst follows every five
        // frames without an end. The frame of a new press is left out, since the press itself sets
        // the count below.
        if (button1_h() && !press_1) crybuffer += 5;
        snd_restart(snd_board_cry, 0.8, 1);
        shed_tears(*this, {22, 0}, {4, 0});
    }
    crybuffer--;
    // A new press while crying brings the next burst in the following frame and the full three
    // again.
    if (press_1) crybuffer = 15;
    if (crybuffer > 0) {
        frame += 0.25;
        return;
    }
    fun = 0;
    cry = false;
    canfreemove = true;
    facing = facing::down;
}

// --- Switching to another piece ------------------------------------------------------------------------------------------------------------

void obj_mainchara_board::switch_piece() {
    if (!switchchar) return;
    // Also counts in pieces that aren't controlled. A text on the screen holds it at 10, so that
    // the button that closes the text doesn't switch as well.
    switchbuff = bw_ex() || exists<obj_writer>() ? 10 : switchbuff - 1;
    // A stool has `canfreemove` off, so it is named separately; otherwise control could never
    // leave it.
    if (switchbuff > 0 || !controlled || global::interact != 0 || !button3_p() || !(canfreemove || stoolforme)) return;
    // Every piece gets this, or the next one, if its step comes later in this frame, would see the
    // same press and pass control on again.
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.switchbuff = 2;
    // Goes round from Rova to Daroz, Duzazi and back to Rova. Any other piece hands on to Daroz.
    Ref<obj_mainchara_board> next = board_piece(name == "daroz" ? "duzazi" : name == "duzazi" ? "rova" : "daroz");
    if (next && next == Ref<obj_mainchara_board>(grabbed.as<obj_mainchara_board>())) next = board_piece("rova");  // a carried piece can't be steered
    if (!next) return;
    // Taken away before it is given, so that a piece stays controlled if it turns out to be its
    // own successor.
    controlled = false;
    next->controlled = true;
    if (follow) scr_board_caterpillar_interpolate(this);  // Duzazi waits here until Rova walks on
    snd_play(snd_board_switch);
    // A stool's piece is hidden and may be elsewhere, so the sign appears over the block.
    const Ref<> place = next->stool ? Ref<>(next->stool) : Ref<>(next);
    board_sign(next, place->x, place->y - 24, spr_board_controlledicon, 15);
}

// --- Waiting for a battle or a quiz ----------------------------------------------------------------------------------------------------------

void obj_mainchara_board::wait_for_battle_or_quiz() {
    const auto wait_for = [&](bool& mode, bool still_runs) {
        if (!mode) return;
        // Written just while the mode is on, so other reasons for holding the piece aren't touched
        // at other times.
        canfreemove = !still_runs;
        if (still_runs) return;
        // A mode must not be set before its battle or quiz exists: this would end it in the same
        // frame and tell everything on the board that the screen is shown.
        mode = false;
        for (obj_board_parent& it : each<obj_board_parent>()) it.screen_shown();
    };
    wait_for(battlemode, exists<obj_gameshow_battlemanager>());
    wait_for(quizmode, exists<obj_quizsequence>());
}

// --- In debug mode ---------------------------------------------------------------------------------------------------------------------------

void obj_mainchara_board::draw_reach() const {
    // Shows the exact reach, without the wider search of `address`.
    const Reach& reach = in_front[facing];
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::state().colour = colour::red;
    draw::rectangle(x + reach.left, y + reach.top, x + reach.right, y + reach.bottom, true);
}

// Draws the reach of Rova's piece, and while F is held, the place of Duzazi's stool.
void obj_mainchara_board::draw_debug() const {
    if (name == "rova" && controlled && !sword && button1_h()) draw_reach();
    // Uses the same rounding and row as `become_stool`, so the pale picture lies where the block
    // would appear.
    if (name == "duzazi" && tavik_kb_check('F'))
        draw::sprite(spr_duzazi_board_stoolforme, 0, board::round_to_cell(x), covered_row_y(), {2, 2, 0, colour::white, 0.5});
}
