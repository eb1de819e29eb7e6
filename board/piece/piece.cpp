/*
 * Creates the pieces of the board, dresses them by name and runs their frame. `dress` looks a name
 * up in a table of sprites, and the walking and carrying code picks from the fields it fills.
 * `step` calls the parts of a piece in a fixed order, in which later parts use or override the
 * results of earlier ones. In its first step Rova's piece also takes control, returns to its place
 * from the last board and brings Daroz and Duzazi, which the board controller then refers to.
 */
#include "board/layers.hpp"
#include "board/piece.hpp"

#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/moves.hpp"
#include "core/globals.hpp"
#include "flags/board.hpp"
#include "pictures/board_pieces.hpp"

namespace {

// The sprites of one piece, found by its name. A piece without a picture of its own for something
// repeats another: Dezoda faces right with the picture for down, and Dizura is hurt, sleeps and
// carries with the walking ones.
struct Wardrobe {
    std::string_view name;
    Sprite down, right, up, left, hurt, item, sleep;
    Sprite carry_down, carry_right, carry_up, carry_left;
};
// The rows are filled by position, so a new field in `Wardrobe` needs a new entry at the same
// place in every row.
const Wardrobe wardrobes[] = {
    {"rova", spr_board_rova_walk_down, spr_board_rova_walk_right, spr_board_rova_walk_up, spr_board_rova_walk_left, spr_board_rova_hurt, spr_board_rova_itemget,
     spr_board_rova_sleep, spr_board_rova_walk_down_armsup, spr_board_rova_walk_right_armsup, spr_board_rova_walk_up_armsup, spr_board_rova_walk_left_armsup},
    {"daroz", spr_board_daroz_walk_down, spr_board_daroz_walk_right, spr_board_daroz_walk_up, spr_board_daroz_walk_left, spr_board_daroz_hurt,
     spr_board_daroz_itemget, spr_board_daroz_sleep, spr_board_daroz_walk_down_armsup, spr_board_daroz_walk_right_armsup, spr_board_daroz_walk_up_armsup,
     spr_board_daroz_walk_left_armsup},
    {"duzazi", spr_board_duzazi_walk_down, spr_board_duzazi_walk_right, spr_board_duzazi_walk_up, spr_board_duzazi_walk_left, spr_board_duzazi_hurt,
     spr_board_duzazi_itemget, spr_board_duzazi_sleep, spr_board_duzazi_walk_down_armsup, spr_board_duzazi_walk_right_armsup, spr_board_duzazi_walk_up_armsup,
     spr_board_duzazi_walk_left_armsup},
    {"dizura", spr_board_dizura_down, spr_board_dizura_right, spr_board_dizura_up, spr_board_dizura_left, spr_board_dizura_down, spr_board_dizura_down,
     spr_board_dizura_down, spr_board_dizura_down, spr_board_dizura_right, spr_board_dizura_up, spr_board_dizura_left},
    {"dezoda", spr_board_dezoda_down, spr_board_dezoda_down, spr_board_dezoda_up, spr_board_dezoda_left, spr_board_dezoda_down, spr_board_dezoda_down,
     spr_board_dezoda_down, spr_board_dezoda_down, spr_board_dezoda_down, spr_board_dezoda_up, spr_board_dezoda_left},
};

}  // namespace

// Gives the first piece of that name, or an empty reference if there is none, which callers have
// to expect.
Ref<obj_mainchara_board> board_piece(std::string_view name) {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>())
        if (piece.name == name) return piece;
    return {};
}

// Empty if no piece is controlled, as in some scenes. `switch_piece` takes control from one piece
// before it gives it to the next, so that one at most is found here.
Ref<obj_mainchara_board> controlled_piece() {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>())
        if (piece.controlled) return piece;
    return {};
}

obj_mainchara_board::obj_mainchara_board() {
    mask = spr_board_rova_walk_down;  // all pieces have the same hitbox, whatever their sprite
    depth = layer::board_party;
    lift = lift_of_friends;
}

void obj_mainchara_board::create() {
    dress();
    // Set again by every piece that is created: lifting is off on board 1 and on elsewhere.
    global::flag[flag_daroz_can_lift] = board::number() != 1;
}

void obj_mainchara_board::destroyed() {
    if (scr_debug()) note("{} instance destroyed", name);
}

// A name that isn't in the table leaves the sprite fields as they were. In each case the piece
// ends up with its picture for facing down, so calling this in the middle of an action changes
// what is shown.
void obj_mainchara_board::dress() {
    for (const Wardrobe& suit : wardrobes)
        if (suit.name == name) {
            dsprite = suit.down, rsprite = suit.right, usprite = suit.up, lsprite = suit.left;
            dsprite_carry = suit.carry_down, rsprite_carry = suit.carry_right, usprite_carry = suit.carry_up, lsprite_carry = suit.carry_left;
            hurtsprite = suit.hurt, dsprite_item = suit.item, sleepsprite = suit.sleep;
        }
    sprite = dsprite;
}

// Each part sees what the ones before it have done in this frame: a hazard finds the piece where it has just walked.
void obj_mainchara_board::step() {
    // Done in the first step and not in `create`, and it dresses the piece again, so that a name
    // given in between still counts.
    if (!std::exchange(is_set_up, true)) set_up();
    if (!ignoredepth) scr_depth_board(this);
    // The place before walking. `lean` compares with it to see that a wall stopped the piece, and
    // `animate_walk` to see that it moved.
    nowx = x, nowy = y;
    take_presses();
    walk();
    take_hits();
    be_knocked();
    animate_walk();
    lean();
    // Must come before `swing_sword`, which doesn't swing if this press has already been used up
    // by addressing something.
    address();
    clear_pots();
    use_hands();
    take_photo();
    if (controlled) leave_by_edge();  // first, or a swing in each free frame would keep the player on the screen
    swing_sword();
    be_stool();
    switch_piece();
    shoot_hook();
    wait_for_battle_or_quiz();
    weep();
    dig();
    // Must come after `leave_by_edge`, which has to see how far the piece is beyond the edge
    // before it is put back.
    stay_on_screen();
    follow_way();
    gain_sword_level();
    notice_doorway();
    doze();
    if (!controlled) stay_behind_player();
    // Following can leave a piece between two pixels; at rest it is put on a whole one.
    if (!controlled && !is_moving) x = std::round(x), y = std::round(y);
    emit_stink();
}

// Keeps the player's own piece visible if another one is on nearly the same spot, and Rova's in scenes that control none.
void obj_mainchara_board::stay_behind_player() {
    constexpr double same_spot = 12;  // pixels
    Ref<obj_mainchara_board> player = controlled_piece();
    if (!player) player = board_piece("rova");
    if (player == Ref<obj_mainchara_board>(this)) return;
    // A greater depth lies further back. With the player at 100 and both others at 99 on the same
    // spot, Daroz gets 100.5 and Duzazi 101, so the three don't flicker.
    if (player && std::abs(x - player->x) < same_spot && std::abs(y - player->y) < same_spot) depth = std::max(depth, player->depth);
    depth += name == "duzazi" ? 1 : 0.5;
}

// Ends all that the piece was doing, so that it comes along.
void obj_mainchara_board::screen_left() {
    sleepy = false;
    sleepytimer = fun = grab = 0;
    graballpots = runawayfromdaroz = false;
    graballpots_con = graballpots_timer = 0;
    scr_pathfind_end(name);
    // `notice_doorway` sets it again once the piece has walked away from the edge of the new
    // screen.
    if (name == "rova") leftdoorway = false;
}

void obj_mainchara_board::set_up() {
    dress();
    if (name != "rova") return;
    if (const Ref<obj_board_controller> controller = the<obj_board_controller>()) controller->rova_object = this;  // some consoles' boards have none
    controlled = true;
    // A left of 0 or less means that no place was kept, and the piece stays where the room put it.
    if (const auto [left, top] = place_from_last_board(name); left > 0) x = left, y = top;
    if (!dontteam && !scr_swordroom()) bring_party();
    // Comes last, because `bring_party` still asks for the places of the other two.
    forget_last_board();
}

void obj_mainchara_board::bring_party() {
    const auto bring = [&](std::string who, double dx) {
        const Ref<obj_mainchara_board> piece = make<obj_mainchara_board>(x + dx, y, [&](obj_mainchara_board& it) { it.name = who; });
        if (const auto [left, top] = place_from_last_board(who); left > 0 && top > 0) piece->x = left, piece->y = top;
        // `x` and `y` are Rova's here, not those of the new piece: its trail begins where she
        // stands.
        piece->fill_trail(x, y);
        return piece;
    };
    // A controller must exist here, unlike in `set_up`, because the new pieces are entered in it.
    const Ref<obj_board_controller> controller = the<obj_board_controller>();
    controller->daroz_object = bring("daroz", board::cell);
    controller->duzazi_object = bring("duzazi", -board::cell);
    controller->duzazi_object->follow = true;
}

Sprite obj_mainchara_board::walk_sprite(int way) const {
    // Any value but down, right and up gives the left picture.
    return way == facing::down ? dsprite : way == facing::right ? rsprite : way == facing::up ? usprite : lsprite;
}
Sprite obj_mainchara_board::carry_sprite(int way) const {
    return way == facing::down ? dsprite_carry : way == facing::right ? rsprite_carry : way == facing::up ? usprite_carry : lsprite_carry;
}

// Overwrites the whole trail with one point, so that no place from before a jump is left in it to
// be walked to.
void obj_mainchara_board::fill_trail(double at_x, double at_y, int way) { remx.fill(at_x), remy.fill(at_y), facingdir.fill(way); }
