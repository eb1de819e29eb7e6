/*
 * Moves a fish through the states in movecon: on a cell it looks for Rova, then swims on or rams;
 * a ram lasts until a wall or the edge of its field stops it, and the rest after it leads back to
 * choosing. Where the fish was made decides what counts as a wall: in a river only
 * obj_board_boatsolid, elsewhere whatever the base class takes for one. A silver fish sleeps until
 * attack() finds Rova far enough to the left, and its defeat is passed on to the lizards.
 */
#include "board/enemies/fish.hpp"

#include "board/enemies/lizard.hpp"
#include "board/enemies/spawner.hpp"
#include "board/props/raft.hpp"
#include "core/sounds.hpp"
#include "pictures/board.hpp"
#include "rooms/board_swords.hpp"
#include "sounds/board_places.hpp"

namespace {

// A step is two frames.
constexpr int pixels_of_ram = 15, notice_steps = 3, rest_steps = 6, long_rest_steps = 16;
constexpr double wakes_left_of = 7;  // column

struct Looks {
    Sprite blue, silver;
};
const Looks looks[] = {{spr_board_bluefish_r, spr_board_silverfish_r},  // by Way
                       {spr_board_bluefish_u, spr_board_silverfish_u},
                       {spr_board_bluefish_l, spr_board_silverfish_l},
                       {spr_board_bluefish_d, spr_board_silverfish_d}};

// The ponds of the first board, by the spawner's type. This board has no obj_board_boatsolid that would keep the fish in the water.
constexpr Instance::Box ponds[] = {{}, {256, 192, 352, 224}, {160, 192, 352, 192}, {288, 192, 384, 224}};

bool is_early_board() { return world::room() == room_board_1_sword || world::room() == room_board_2_sword; }

Handle fish(obj_board_enemy_spawner& from, bool is_silver) {
    const Ref<obj_board_enemy_bluefish> it = make<obj_board_enemy_bluefish>(from.x, from.y);
    it->silverfish = is_silver;
    it->sprite = is_silver ? looks[it->movedir].silver : looks[it->movedir].blue;
    it->hp = it->maxhp = is_silver ? 5 : 1;
    // On the first board this is an index into ponds, so a type there has to be 0 to 3; 0 means
    // the usual field.
    it->variant = from.type;
    return it.handle();
}
const Spawns blue{6, [](obj_board_enemy_spawner&from) { return fish(from, false); }}, silver{7, [](obj_board_enemy_spawner&from) { return fish(from, true); }};

}  // namespace

obj_board_enemy_bluefish::obj_board_enemy_bluefish() {
    sprite = spr_board_bluefish_r;
    sword_immunity_lv = 2;
    shatters = true;
    hitbox_scale = 1;
}

void obj_board_enemy_bluefish::create() {
    Parent::create();
    frame_speed = 0;
    // Asked once, at the place where the fish is made. The river itself is solid, so the base
    // class's is_wall() would shut such a fish in.
    lives_in_river = static_cast<bool>(touching<obj_board_solid>(*this));  // pieces can't get there
    if (world::room() == room_board_2_sword) sword_immunity_lv = 0;
}

// Skips every second frame.
bool obj_board_enemy_bluefish::skips_frame() { return !toggle_odd_frame(); }

bool obj_board_enemy_bluefish::is_wall(double at_x, double at_y) const {
    return lives_in_river ? static_cast<bool>(touching_at<obj_board_boatsolid>(*this, at_x, at_y)) : Parent::is_wall(at_x, at_y);
}

Instance::Box obj_board_enemy_bluefish::field() const { return world::room() == room_board_1_sword && variant > 0 ? ponds[variant] : Parent::field(); }

void obj_board_enemy_bluefish::act() {
    if (world::room() == room_board_2_sword && rova().sword) aggressive = true;
    const bool is_asleep = silverfish && silverfishcon == 0;
    if (!is_asleep && !is_hurt()) {
        // look_about() changes movecon and the lines below act on it at once, so no step is lost
        // between two cells.
        if (movecon == chooses) look_about();
        if (movecon == swims) swim();
        else if (movecon == rams) ram();
        else if (movecon == rests_on_the_spot) rest_a_while();
    }
    sprite = silverfish ? looks[movedir].silver : looks[movedir].blue;
}

// --- Seeing Rova ---------------------------------------------------------------------------------------------------------------

bool obj_board_enemy_bluefish::sees_rova() const {
    const obj_mainchara_board& it = rova();
    if (it.atdoorway) return false;
    // Goes by the middle of a figure, so one that overlaps two rows counts for the row that holds
    // its centre.
    const auto cell = [](double at) { return std::floor((at + 16) / board::cell); };
    // In its row a peaceful fish only notices Rova while it swims. In a column every fish only notices a better sword.
    const bool in_row = (aggressive || movecon == swims) && same(cell(y), cell(it.y));
    const bool in_column = same(cell(x), cell(it.x)) && it.swordlv > 1;
    if (!in_row && !in_column) return false;
    // The strip runs from centre to centre and keeps a little inside the fish's own row or column,
    // so walls beside it don't block the view. With the fish at x = 256 and Rova at 352 in the
    // same row, it reaches from 272 to 368.
    const double left = in_row ? std::min(x, it.x) + 16 : x + 1, right = in_row ? std::max(x, it.x) + 16 : x + 31;
    const double top = in_row ? y + 2 : std::min(y, it.y) + 16, bottom = in_row ? y + 30 : std::max(y, it.y) + 16;
    if (lives_in_river) return !in_rectangle<obj_board_boatsolid>(left, top, right, bottom);
    return !in_rectangle<obj_board_solid>(left, top, right, bottom);
}

void obj_board_enemy_bluefish::turn_to_rova() {
    const double dx = rova().x - x, dy = rova().y - y;
    movedir = std::abs(dx) > std::abs(dy) ? (dx > 0 ? right : left) : (dy > 0 ? down : up);
}

void obj_board_enemy_bluefish::begin_to_ram() {
    turn_to_rova();
    movecon = rams;
    frame = 1;
    in_sight = 0;
    snd_play(snd_board_swing, 0.4, 1.2);
}

void obj_board_enemy_bluefish::look_about() {
    if (sees_rova()) return begin_to_ram();
    choose_way();
    movecon = swims;
}

// --- Moving ----------------------------------------------------------------------------------------------------------------------

void obj_board_enemy_bluefish::swim() {
    // Counts steps in sight without a gap: one step without sight starts again from 0, and the
    // third in sight begins the ram.
    in_sight = rova().swordlv > 1 && sees_rova() ? in_sight + 1 : 0;
    if (in_sight >= notice_steps) {
        begin_to_ram();
        return ram();
    }
    if (walk_on()) movecon = chooses;
}

// Rushes on until a wall stops it, then rests.
void obj_board_enemy_bluefish::ram() {
    const Box water = field();
    for (int pixel = 0; pixel < pixels_of_ram; pixel++) {
        const double to_x = x + steps[movedir].x, to_y = y + steps[movedir].y;
        // Once stopped, the fish is rounded to a cell, because walk_on() can only finish on a
        // whole cell.
        if (is_wall(to_x, to_y) || to_x < water.left || to_x > water.right || to_y < water.top || to_y > water.bottom) {
            (movedir == right || movedir == left ? x : y) = board::round_to_cell(movedir == right || movedir == left ? x : y);
            movecon = rests_on_the_spot;
            rest = is_early_board() ? long_rest_steps : rest_steps;
            return;
        }
        x = to_x, y = to_y;
        // A step that arrives on a cell ends there, even after 2 of its 15 pixels. movecon stays
        // at rams, so the rush goes on in the next step.
        const double along = movedir == right || movedir == left ? x : y;
        if (same(along, board::round_to_cell(along))) return;  // at most to the next cell in one step
    }
}

void obj_board_enemy_bluefish::rest_a_while() {
    rest--;
    // begin_to_ram() has set frame to 1. In a rest of 16 steps it goes back to 0 after eight, in
    // one of 6 only at the end.
    if (rest == 0 || rest == long_rest_steps / 2) frame = 0;
    if (rest == 0) movecon = chooses;
}

// --- The silver one ----------------------------------------------------------------------------------------------------------------

void obj_board_enemy_bluefish::attack() {
    // This also runs while the fish sleeps. It stays awake even if Rova goes back to the right.
    if (silverfish && rova().x < board_tilex(wakes_left_of)) silverfishcon = 1;
}

void obj_board_enemy_bluefish::destroyed() {
    // With hp left it wasn't beaten but went in another way, for example with the screen or
    // through ice; the lizards then stay as they are.
    if (!silverfish || hp > 0) return;
    for (obj_board_enemy_lizard& lizard : each<obj_board_enemy_lizard>()) lizard.state = dies;
}
