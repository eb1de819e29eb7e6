// What pieces do with their hands: Daroz lifts and throws, Rova takes photos.
#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/effects.hpp"
#include "board/grey.hpp"
#include "board/moves.hpp"
#include "board/props/chase_key.hpp"
#include "board/props/grass.hpp"
#include "board/props/water_tile.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/tools/grab.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "sounds/answers.hpp"

struct obj_gameover_minigame;

namespace {

constexpr int cell = board::cell;

struct Reach {  // relative to the piece's place
    double left, top, right, bottom;
};
// Indexed by `facing`, so the order is fixed: below, right, above, left. A piece at (100, 100)
// with facing 1 reaches from 118 to 147 across and from 116 to 127 down.
constexpr Reach in_hand[] = {{8, 20, 23, 47}, {18, 16, 47, 27}, {8, -16, 23, 11}, {-17, 16, 14, 27}};

}  // namespace

// --- Daroz ---------------------------------------------------------------------------------------------------------------------

bool obj_mainchara_board::has_free_hands(bool is_asked) const {
    // A request gets past a held player and a piece that can't act. It doesn't replace the name,
    // the flag or the idle board.
    return name == "daroz" && global::flag[flag_daroz_can_lift] == 1 && ((global::interact == 0 && canfreemove) || is_asked) && board_idle();
}

void obj_mainchara_board::use_hands() {
    // Takes the request back at once, even if it is then refused, so that it can't come true at
    // some later moment.
    const bool is_asked = std::exchange(doagrab, false);
    if (!(press_1 || is_asked) || !has_free_hands(is_asked)) return;
    // While she pulls grass, `grab` can be set without a marker. Then neither branch runs, and the
    // press does nothing.
    if (grab && grabmarker) {
        // While all pots are being cleared, it is enough that the pot is carried; can_throw() may
        // say no.
        if (!grabmarker->can_throw() && !(graballpots && grabmarker->con == obj_board_grabobject::carried)) return;
        canfreemove = false;
        grabmarker->throw_now();
    } else if (!grab) {
        lift_what_is_near();
    }
}

Ref<obj_board_parent> obj_mainchara_board::thing_in_reach() const {
    const Reach& reach = in_hand[facing];
    // During clear_pots() only a lift of exactly 5 counts, so that nothing else near a pot is
    // picked up by mistake.
    const auto is_meant = [this](const obj_board_parent& it) {  // only the player can lift other pieces
        return graballpots ? it.lift == lift_of_pots : it.lift > 0 && (controlled || it.lift != lift_of_friends);
    };
    const Ref<obj_board_parent> rova = board_piece("rova");  // only a refusal: anything else in reach comes first
    // The lowest lift wins, so a pot with 5 comes before a friend with 6. Of equal ones, the first
    // found stays.
    Ref<obj_board_parent> best;
    for (const Ref<obj_board_parent>& it :
         all_in_rectangle<obj_board_parent>(x + reach.left, y + reach.top, x + reach.right, y + reach.bottom, Precise::box, this))
        if (is_meant(*it) && (!best || best == rova || it->lift < best->lift)) best = it;
    return best;
}

// Returns the nearest tuft on which she stands.
Ref<obj_board_grabbablegrass> obj_mainchara_board::tuft_underfoot() const {
    // Measured from a point a quarter of a cell below the piece's y, not from its own place.
    const auto distance_to = [this](const Instance& it) { return std::hypot(it.x - x, it.y - y - cell / 4.0); };
    Ref<obj_board_grabbablegrass> nearest;
    for (const Ref<obj_board_grabbablegrass>& it : all_touching<obj_board_grabbablegrass>(*this))
        if (it->con == obj_board_grabbablegrass::grows && (!nearest || distance_to(*it) < distance_to(*nearest))) nearest = it;
    return nearest;
}

// Draws corners around the tuft that she can pull out now, because it is easy to miss by a cell, and around a running key that she can lift.
void obj_mainchara_board::draw_around_tuft() const {
    if (!controlled || grab || !has_free_hands()) return;
    const Ref<obj_board_parent> thing = thing_in_reach();
    // Follows the order of lift_what_is_near(): a thing in reach comes before a tuft. If that
    // thing isn't the key, nothing is marked, even with a tuft underfoot, because the button would
    // not pull it.
    const Ref<> find = thing ? Ref<>(thing.as<obj_b3bs_chasekey>()) : Ref<>(tuft_underfoot());
    if (find) draw::sprite(spr_board_throw_reticle, 0, scr_even(find->x), scr_even(find->y), {2, 2});
}

void obj_mainchara_board::lift_what_is_near() {
    const Ref<obj_board_parent> best = thing_in_reach();
    if (!best) {
        const Reach& reach = in_hand[facing];
        if (const Ref<obj_board_grabbablegrass> tuft = tuft_underfoot()) tuft->pull(this);
        else if (const auto laid = in_rectangle<obj_board_bridge_placed>(x + reach.left, y + reach.top, x + reach.right, y + reach.bottom, Precise::box))
            scr_board_blcon(this, laid->x, laid->y - 24, spr_board_nophoto);  // a plank in the water stays there
        return;
    }
    if (const Ref<obj_mainchara_board> piece = best.as<obj_mainchara_board>()) {
        // Leaves before anything has changed, so a refused piece can go on walking.
        if (piece->name == "rova" || global::flag[flag_lifts_no_pieces] == 1) return scr_board_blcon(this, piece->x, piece->y - 24, spr_board_nophoto);
        piece->canfreemove = false;
    } else {
        // Frees the thing's cell in the grid. This comes before board_lift(), while its x and y
        // still tell where it stood.
        global::grid.clear(static_cast<int>(best->x) / cell, static_cast<int>(best->y) / cell);
    }
    board_lift(this, best);
}

// Lifts and throws all pots on the screen, one after the other.
void obj_mainchara_board::clear_pots() {
    enum { chooses, goes_there, throws };  // graballpots_con
    // Whenever she can't act, the steps and their timer pause here and later go on from the same
    // place. As a throw clears canfreemove, the frames counted below are only those in which she
    // is free.
    if (!graballpots || global::flag[flag_daroz_can_lift] == 0 || global::interact != 0 || !canfreemove) return;
    // The cast limits the reset to the recorded walk, which would otherwise press buttons against
    // the planned way. Her other state stays.
    static_cast<BoardRecording&>(*this) = {};
    if (graballpots_con == chooses) {
        Ref<obj_board_parent> nearest;
        const auto distance_to = [&](const Instance& it) { return std::hypot(it.x - x, it.y - y); };
        for (obj_board_parent& it : each<obj_board_parent>())
            if (it.lift == lift_of_pots && it.active && it.visible && (!nearest || distance_to(it) < distance_to(*nearest))) nearest = it;
        graballpots_timer = 0;
        // The way out: with no pot left, the request ends. graballpots_con is still `chooses`, so
        // a new request begins with a search.
        if (!nearest) return void(graballpots = false);
        scr_pathfind_to_closest_point_32x32(name, nearest->x, nearest->y, facing::keep, true);
        graballpots_con = goes_there;
    } else if (graballpots_con == goes_there && !is_moving) {
        // A grab_dir of -1 becomes 0, as in_hand has no entry for -1. The pot is then lifted by
        // use_hands(), through the same request that scenes use.
        if (++graballpots_timer == 1) facing = std::max(0, grab_dir), doagrab = true;
        if (graballpots_timer == 10) graballpots_timer = 0, graballpots_con = throws;
    } else if (graballpots_con == throws) {
        if (++graballpots_timer == 1) {
            turn_to_wall();
            // Overrides the direction that turn_to_wall() has just found, so it has to come after
            // it.
            if (x > board_tilex(10) - 1) facing = facing::left, sprite = lsprite;  // too narrow to throw
        }
        // Two frames after the turn, so that she already faces the wall when use_hands() throws.
        if (graballpots_timer == 3) doagrab = true;
        // The wait is 20 frames after the first pot and 5 after each later one.
        if (graballpots_timer >= firstpotwait) {
            graballpots_timer = 0;
            graballpots_con = chooses;
            firstpotwait = 5;
        }
    }
}

// Turns towards a wall, because a pot breaks when it is thrown against something on this screen.
void obj_mainchara_board::turn_to_wall() {
    // Begins with the present direction. If no wall is found within three cells on any side, four
    // turns have brought facing back to where it was, for example 2, 3, 0, 1 and 2 again, and the
    // sprite is unchanged.
    for (int tried = 0; tried < 4; tried++, facing = (facing + 1) % 4)
        for (int cells = 1; cells <= 3; cells++) {
            const auto [dx, dy] = board::ahead(facing, cells * board::cell);
            // Tests from the rounded place, so that a piece standing between two cells doesn't
            // touch a wall beside its row.
            if (!touching_at<obj_board_solid>(*this, board::round_to_cell(x) + dx, board::round_to_cell(y) + dy)) continue;
            sprite = walk_sprite(facing);
            return;
        }
}

// --- Rova's camera ----------------------------------------------------------------------------------------------------------------

void obj_mainchara_board::take_photo() {
    if (!camera) return;
    // A busy board sets this to 2. The first idle call lowers it to 1, which still refuses, and
    // the second to 0. A press that ends something else thus doesn't open the camera at once.
    cambuff = !board_idle() ? 2 : std::max(0, cambuff - 1);
    const bool is_free = canfreemove || (boat && !mycam);
    // Unlike doagrab, a takephoto request isn't lost here: it stays set until all the conditions
    // hold.
    if (!(press_1 || takephoto) || name != "rova" || !controlled || !is_free || global::interact != 0 || has_addressed || cambuff > 0 || mycam) return;
    if (exists<obj_gameover_minigame>()) return;
    // Cleared before the check for a forbidden place, else a request would repeat the sign and the
    // sound in each frame.
    takephoto = false;
    if (touching<obj_board_camsolid>(*this)) {
        board_sign(this, x, y - 24, spr_board_nophoto);
        snd_restart(snd_refuse);
        return;
    }
    canfreemove = false;
    // The corner lies two cells to the left of the rounded place and one above it.
    mycam = make<obj_board_playercamera>(board::round_to_cell(x) - 2 * cell, board::round_to_cell(y) - cell);
    mycam->camwidth = camwidth, mycam->camheight = camheight;
    mycam->stay_on_board();
}
