/*
 * Moves pieces, found by name, in two ways: set_out gives a piece a target and marks it as moving,
 * and a recording gives it presses to replay. The scr_pathfind functions share set_out and differ
 * in what they change around it, such as following, facing and diagonals. The two caterpillar
 * functions move nobody; they rewrite the remembered positions between Rova and a follower, so
 * that following goes on without a jump.
 */
#include "board/moves.hpp"

#include "board/controller.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"

namespace {

// Acts on each piece with that name. If there is none, nothing happens and nothing is reported.
template <class Act>
void for_each_named(std::string_view name, Act act) {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>())
        if (piece.name == name) act(piece);
}

draw::Point middle_of(double x, double y) {  // of a cell, or of a cell-sized thing at these pixels
    // Both values must be small: 3, 5 is a cell and gives its middle, 16 pixels in from its
    // corner, while 300, 5 is taken as pixels and gives 316, 21.
    const bool is_cell = x < board::columns && y < board::rows;
    return is_cell ? draw::Point{board_tilex(x) + 16, board_tiley(y) + 16} : draw::Point{x + 16, y + 16};
}

void set_out(obj_mainchara_board& piece, draw::Point target) {
    piece.stop_following();
    piece.is_moving_timer = 0;
    piece.is_moving = true;
    piece.path_target_x = target.x, piece.path_target_y = target.y;
}

}  // namespace

void scr_pathfind_to_point(std::string_view name, double x, double y, int facing, int diagonals) {
    for_each_named(name, [&](obj_mainchara_board& piece) {
        set_out(piece, middle_of(x, y));
        piece.follow = false;
        // With keep or -1 the piece retains what an earlier call has set.
        if (facing != facing::keep) piece.path_end_facing = facing;
        if (diagonals != -1) piece.allow_diagonals = diagonals;
    });
}

void scr_pathfind_to_point_face(std::string_view name, double x, double y, int facing) {
    for_each_named(name, [&](obj_mainchara_board& piece) {
        set_out(piece, middle_of(x, y));
        // Other pieces keep their follow as it was, unlike in scr_pathfind_to_point, which clears
        // it for whoever is named.
        if (name == "duzazi") piece.follow = false;
        piece.path_end_facing = facing;
    });
}

void scr_pathfind_end(std::string_view name) {
    for_each_named(name, [](obj_mainchara_board& piece) {
        // set_out also sets is_moving, so it has to come before the line that clears it. It is
        // used here to drop the old target.
        set_out(piece, {-1, -1});
        piece.is_moving = false;
    });
}

void scr_pathfind_follow(std::string_view name) {
    // The target -1, -1 stands for no fixed place, and is_moving stays true.
    for_each_named(name, [](obj_mainchara_board& piece) { set_out(piece, {-1, -1}); });
}

void scr_pathfind_to_closest_point_32x32(std::string_view name, double x, double y, int facing, bool diagonals) {
    const auto [cx, cy] = middle_of(x, y);
    const struct {
        // The places to stand around the thing, each with the direction that looks at it. For a
        // middle of 100, 100 they are 102, 68 above, 134, 100 to the right, 68, 100 to the left
        // and 102, 130 below.
        double x, y;
        int facing;
    } sides[] = {{cx + 2, cy - 32, facing::down}, {cx + 34, cy, facing::left}, {cx - 32, cy, facing::right}, {cx + 2, cy + 30, facing::up}};
    for_each_named(name, [&](obj_mainchara_board& piece) {
        piece.allow_diagonals = diagonals;
        const Instance::Box box = piece.box();
        // Measures from the nearest point of the piece's box, not from its corner. For a box from
        // 0 to 32 on both axes, the point 50, 16 is 18 away, and a point inside is 0 away.
        const auto distance_to = [&](double to_x, double to_y) {
            return std::hypot(to_x - std::clamp(to_x, box.left, box.right), to_y - std::clamp(to_y, box.top, box.bottom));
        };
        double best = HUGE_VAL;
        for (const auto& side : sides) {
            // The distance is compared first, so a way is searched only for a side that is nearer
            // than the best so far. Each better side overwrites the last target, and of two
            // equally near ones the earlier in the list stays.
            if (distance_to(side.x, side.y) >= best || global::grid.way({piece.x + 16, piece.y + 16}, {side.x, side.y}, diagonals).points.empty()) continue;
            best = distance_to(side.x, side.y);
            set_out(piece, {side.x, side.y});
            if (facing == facing::keep) piece.grab_dir = side.facing;
            piece.path_end_facing = piece.grab_dir;
            if (name == "duzazi") piece.follow = false;
        }
        // best is still infinite if no side could be reached. The piece then has no new target and
        // goes on with what it was doing.
        if (std::isinf(best) && scr_debug()) note("{} finds no way to a side of {}, {}", name, cx, cy);
    });
}

bool scr_board_checklocation(std::string_view name, double x, double y, double tolerance) {
    const Ref<obj_mainchara_board> piece = board_piece(name);
    if (!piece) {
        if (scr_debug()) note_once("no piece on the board is named {}", name);
        return false;
    }
    constexpr double least_pixels = 12;  // on both axes: a smaller value is a cell
    // Each axis is decided by itself, and the corner is compared, not the middle: 3, 156 means
    // column 3 and pixel 156.
    const double at_x = x < least_pixels ? board_tilex(x) : x, at_y = y < least_pixels ? board_tiley(y) : y;
    // The tolerance itself is already too far: with 4, a piece 3.9 pixels off counts as there and
    // one 4 pixels off doesn't.
    return std::abs(piece->x - at_x) < tolerance && std::abs(piece->y - at_y) < tolerance;
}

void scr_play_recording(std::string_view name, std::string_view presses) {
    // The cast assigns just the recording part of the piece and leaves its place and state alone.
    // A recording that is still playing is replaced.
    for_each_named(name, [&](obj_mainchara_board& piece) { static_cast<BoardRecording&>(piece) = {std::string(presses), BoardRecording::plays}; });
}

void scr_stop_recording(std::string_view name) {
    for_each_named(name, [](obj_mainchara_board& piece) { static_cast<BoardRecording&>(piece) = {}; });
}

void scr_board_caterpillar_interpolate(Ref<> who) {
    const Ref<obj_mainchara_board> piece = who.as<obj_mainchara_board>(), rova = board_piece("rova");
    if (!piece || !rova) return;
    for (std::size_t k = 0; k < BoardTrail::memory; k++) {
        // With a duzazi_target of 12, entry 3 lies a quarter of the way from Rova to the follower,
        // and entries from 12 on are all the follower's own place.
        const double share = std::min(1.0, static_cast<double>(k) / piece->duzazi_target);  // the follower continues from its place
        piece->remx[k] = std::lerp(rova->x, piece->x, share);
        piece->remy[k] = std::floor(std::lerp(rova->y, piece->y, share));  // rounded down: a fraction of a pixel lower, the follower would hide Rova
    }
    // Puts back Rova's exact y, which the loop has rounded down.
    piece->remx[0] = rova->x, piece->remy[0] = rova->y;
}

void scr_board_caterpillar_interpolate_duzazi(Ref<> caller) {
    const Ref<obj_board_controller> controller = the<obj_board_controller>();
    const Ref<obj_mainchara_board> duzazi = controller->duzazi_object, rova = controller->rova_object;
    if (!duzazi || !rova) return;
    // Fills the whole trail first, since the loop below overwrites only the entries before
    // duzazi_target. In the other order the line to Rova would be wiped out.
    duzazi->fill_trail(duzazi->x, duzazi->y);
    const double direction = direction_to(duzazi->x, duzazi->y, caller->x, caller->y);
    // Angles run from right over up to left and down. The quarter for right lies across 0, hence
    // its two tests: 350 and 20 are right, 45 is already up, and 300 is left over for down.
    const int facing = direction < 45 || direction >= 315 ? facing::right : direction < 135 ? facing::up : direction < 225 ? facing::left : facing::down;
    for (int a = 0; a < duzazi->duzazi_target; a++) {
        const std::size_t step = static_cast<std::size_t>(a);
        // Stays below 1: the entry at duzazi_target itself is Duzazi's own place, already written
        // by fill_trail.
        const double share = static_cast<double>(a) / duzazi->duzazi_target;
        duzazi->remx[step] = std::lerp(rova->x, duzazi->x, share);
        duzazi->remy[step] = std::lerp(rova->y, duzazi->y, share);
        duzazi->facingdir[step] = facing;
    }
}
