/*
 * Holds a thing over its carrier's head and brings it down somewhere. board_lift() hides the real
 * thing and parks it off the board, while this object draws the picture that take_look() copied.
 * step() works out the landing place while con is carried; throw_now() freezes that aim,
 * begin_flight() sets off, and land() puts the thing down, frees the carrier and calls landed().
 * put_back() is the way out without a throw. In blocked, a value other than 0 means that the place
 * will do.
 */
#include "board/tools/grab.hpp"

#include "board/camera.hpp"
#include "board/layers.hpp"
#include "board/moves.hpp"
#include "board/props/water_tile.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "engine/fact.hpp"
#include "flags/party.hpp"
#include "pictures/board.hpp"
#include "pictures/shapes.hpp"
#include "sounds/carrying.hpp"

namespace {

constexpr double above_carrier = 26, arc = 32, to_ground = 18;

bool is_piece(const Ref<>& it) { return is<obj_mainchara_board>(it); }
// Cells at the screen's edge on which nothing lands; below 0: things can fly beyond the edge.
const Fact<double> outer_ring{"outer_ring", 1};
// Above 0, planks may go to the rows at the edge of the shown part; otherwise rows 1 to 6 are the
// limit.
const Fact<double> planks_to_edge{"planks_to_edge"};

}  // namespace

obj_board_grabobject::obj_board_grabobject() {
    sprite = mask = shape_cell;  // as high as figures on the board, so that it has the right depth when it flies past them
    xscale = yscale = 1;
    depth = layer::board_things;
}

Ref<obj_board_grabobject> board_lift(Ref<obj_mainchara_board> carrier, Ref<obj_board_parent> thing) {
    const Ref<obj_board_grabobject> held = make<obj_board_grabobject>(carrier->x, carrier->y, [&](obj_board_grabobject& it) {
        // sourcex and sourcey are read before the thing is parked below, because put_back()
        // returns it there.
        it.grabdaddy = carrier, it.grabbedid = thing;
        it.sourcex = thing->x, it.sourcey = thing->y;
    });
    carrier->grab = 1;
    carrier->grabbed = thing;
    carrier->grabmarker = held;
    snd_play(snd_grab);
    thing->visible = false;
    thing->x = board_tilex(-1), thing->y = board_tiley(-1);
    if (const Ref<obj_mainchara_board> friend_of_hers = thing.as<obj_mainchara_board>()) {
        friend_of_hers->canfreemove = false;
        scr_pathfind_end(friend_of_hers->name);
    } else {
        scr_board_gridreset();
    }
    if (is_piece(thing) || thing->sprite == spr_board_duzazi_surfboard) global::flag[flag_friends_carried] += 1;  // Duzazi is a surfboard now and then
    return held;
}

void obj_board_grabobject::take_look() {
    picture = grabbedid->sprite, picture_frame = grabbedid->frame;
    picture_xscale = grabbedid->xscale, picture_yscale = grabbedid->yscale;
}

// --- Where it would land ----------------------------------------------------------------------------------------------

obj_board_grabobject::Place obj_board_grabobject::cell_ahead(int cells) const {
    const obj_mainchara_board& her = *grabdaddy;
    const Box feet = her.box();
    Place start{board::round_to_cell(her.x), board::round_to_cell(feet.top)};
    if (start.y >= feet.bottom) start.y -= board::cell;  // her box ends above this cell
    if (her.facing == ::facing::left || her.facing == ::facing::right) start.y = her.covered_row_y();
    // Rounding can put the start behind her. If she faces right and stands 10 pixels past a cell's
    // edge, the start is 10 pixels back, so it moves on by a cell, and the landing place is at
    // least one full cell away.
    if (throwdist == 1) {  // never behind her
        if (her.facing == ::facing::down && start.y < her.y) start.y += board::cell;
        if (her.facing == ::facing::right && start.x < her.x) start.x += board::cell;
        if (her.facing == ::facing::up && start.y > her.y) start.y -= board::cell;
        if (her.facing == ::facing::left && start.x > her.x) start.x -= board::cell;
    }
    const auto [dx, dy] = board::ahead(her.facing, cells * board::cell);
    return {start.x + dx, start.y + dy};
}

void obj_board_grabobject::aim_flight() {
    // Counts the free cells ahead up to the first solid, so nothing is thrown across one. With
    // throwdist 3 and a solid in the third cell it becomes 2, and the aim is cell 2; at 0 the aim
    // is her own cell. Without snap it stays 0 and the aim is left alone.
    blocked = 0;
    if (!snap) return;
    for (int cells = 1; cells <= throwdist; cells++) {
        const Place to = cell_ahead(cells);
        if (touching_at<obj_board_solid>(*this, to.x, to.y)) break;
        blocked = cells;
    }
    const auto [x0, y0] = cell_ahead(blocked);
    aimx = x0, aimy = y0;
    if (redirected)
        if (const Ref<obj_board_aimoverwrite> area = touching_at<obj_board_aimoverwrite>(*this, aimx, aimy)) aimx = area->aimx, aimy = area->aimy;
    if (const int ring = static_cast<int>(outer_ring.here()); ring >= 0) {
        const auto [left, top] = board::corner();
        // The aim is a cell's corner, hence the extra cell on the far side: a ring of 1 takes one
        // cell off the left and two off the right.
        aimx = std::clamp(aimx, left + ring * board::cell, left + board::width - (1 + ring) * board::cell);
        aimy = std::clamp(aimy, top + ring * board::cell, top + board::height - (1 + ring) * board::cell);
    }
    if (throwdist == 1) return;
    const obj_mainchara_board& her = *grabdaddy;
    // Measured after the area and the ring may have moved the aim, in the order of facing: down,
    // right, up, left. A throw of one cell has returned above and keeps its count.
    const double ahead[] = {aimy - her.y, aimx - her.x, her.y - aimy, her.x - aimx};
    if (ahead[her.facing] < board::cell) blocked = 0;  // the thing would land on Daroz
}

void obj_board_grabobject::aim_plank() {
    Place to = cell_ahead(1);
    to.x = board::round_to_cell(to.x - xoff);
    const Box shown = shown_part_of_board();
    to.y = planks_to_edge.here() > 0 ? std::clamp(to.y, shown.top, shown.bottom - board::cell) : std::clamp(to.y, board_tiley(1), board_tiley(6));
    for (int i = 0; i < 2; i++) {
        const Ref<obj_board_watertile> water = touching_at<obj_board_watertile>(*this, to.x + i * board::cell, to.y);
        fits[i] = water && !water->occupied;
    }
    blocked = fits[0] && (size == 1 || fits[1]);
    aimx = to.x, aimy = to.y;
}

void obj_board_grabobject::aim_floor() {
    const Place to = cell_ahead(1);
    aimx = to.x, aimy = std::clamp(to.y, board_tiley(1), board_tiley(6));
    blocked = !touching_at<obj_board_solid>(*this, aimx, aimy);
}

// --- The throw ----------------------------------------------------------------------------------------------------------

void obj_board_grabobject::throw_now() {
    // From here on step() no longer aims, so aimx and aimy stay, also the ones that
    // scr_board_forcethrow() has written.
    con = thrown;
    grabdaddy->canfreemove = false;
    snd_play(snd_throw);
}

void obj_board_grabobject::begin_flight() {
    if (aim == BoardThrow::tossed) {
        free_carrier();
        // Kept before she turns round, because tossed_away() gets the way of the throw. The thing
        // is on its own from there, and landed() isn't called here.
        const int way = grabdaddy->facing;
        if (way == ::facing::up) grabdaddy->facing = ::facing::down;
        grabbedid->x = x, grabbedid->y = y - board::cell;
        grabbedid->visible = true;
        if (auto* tossed = dynamic_cast<BoardThrow*>(&*grabbedid)) tossed->tossed_away(way);
        return destroy();
    }
    con = in_flight;
    timer = 0;
    safe_delete(shadow);  // of a flight that scr_board_forcethrow() has cut short
    const auto [dx, dy] = board::ahead(grabdaddy->facing, board::cell / 4);
    // Two paths start here: x and y go along the ground for the shadow and the depth, imagex and
    // imagey lead the picture from over her head to the same aim.
    fromx = grabdaddy->x + dx, fromy = grabdaddy->y + dy;
    imagefromx = imagex, imagefromy = imagey;
    shadow = scr_board_marker(fromx, fromy, spr_board_shadow, 0, layer::board_things);  // on the ground, below all figures
    shadow->frame = 1;
    shadow->visible = false;
}

void obj_board_grabobject::step() {
    if (!grabbedid) {
        free_carrier();
        return destroy();
    }
    // The throw's settings are read in the first step, just before the first aim. A thing that is
    // no BoardThrow leaves the defaults.
    if (lifetimer++ == 0) {
        if (const auto* how = dynamic_cast<const BoardThrow*>(&*grabbedid))
            aim = how->aim, throwdist = how->throwdist, snap = how->snap, redirected = how->redirected, xoff = how->xoff, size = how->size;
    }
    if (throwbuff > 0) throwbuff--;
    if (con == carried && grabdaddy) {
        if (aim == BoardThrow::flies) aim_flight();
        if (aim == BoardThrow::plank) aim_plank();
        if (aim == BoardThrow::laid) aim_floor();
        if (aim == BoardThrow::tossed) blocked = 1;
    } else if (con == thrown) {
        begin_flight();
    } else if (con == in_flight) {
        // timer goes up first, so the last step has done at exactly 1 and ends on the aim.
        const double done = static_cast<double>(++timer) / throwtime;
        imagex = std::lerp(imagefromx, aimx, done), imagey = std::lerp(imagefromy, aimy, done);
        // A parabola: 0 at both ends, 24 at a quarter of the way, 32 in the middle.
        height_above = arc * (1 - (2 * done - 1) * (2 * done - 1));
        x = std::lerp(fromx, aimx, done), y = std::lerp(fromy, aimy, done);
        if (timer >= throwtime) land();
    }
}

void obj_board_grabobject::land() {
    if (playsound) snd_play(snd_put_down);
    put_down(aimx, aimy);
    free_carrier();
    // Copied, so that nothing of this object is needed after destroy(). landed() comes last and
    // finds the thing in place and the carrier free.
    const Ref<obj_board_parent> thing = grabbedid;
    destroy();
    thing->landed();
}

void obj_board_grabobject::put_down(double to_x, double to_y) {
    grabbedid->x = to_x, grabbedid->y = to_y;
    grabbedid->visible = true;
    if (const Ref<obj_mainchara_board> piece = grabbedid.as<obj_mainchara_board>()) {
        piece->canfreemove = true;
        piece->sleepytimer = 0;
        if (piece->follow) scr_board_caterpillar_interpolate(piece);  // Duzazi waits there until Rova walks on
    } else {
        scr_board_gridreset();
    }
}

void obj_board_grabobject::free_carrier() {
    if (!grabdaddy) return;
    grabdaddy->grabbed = {};
    grabdaddy->grab = 0;
    grabdaddy->canfreemove = true;
}

void obj_board_grabobject::put_back() {
    if (!grabbedid) return;
    // A friend is put down where the carrier stands now, since the place of the lift may belong to
    // a screen that has been left.
    if (grabdaddy && is_piece(grabbedid)) put_down(grabdaddy->x, grabdaddy->y);
    else put_down(sourcex, sourcey);
    free_carrier();
    destroy();
}

// Daroz holds a friend up until the next screen is shown.
void obj_board_grabobject::screen_left() {
    comes_along = con == carried && grabdaddy && is_piece(grabbedid);
    if (!comes_along) return put_back();
    visible = true;
    grabdaddy->grab = 1;  // her own screen_left() has lowered her arms
}

// Puts the friend down just before the next screen's event, which may lift him again.
void obj_board_grabobject::begin_step() {
    if (comes_along && board_idle()) put_back();
}

void obj_board_grabobject::end_step() {
    if (shadow) {
        setxy(shadow, scr_even(x), scr_even(y) + to_ground);
        // The arc is at least 10 high from about 9 to 91 percent of the flight; outside that the
        // shadow is hidden.
        shadow->visible = playsound && height_above >= 10;
    }
    if (con != carried || !grabdaddy) {
        scr_depth_board(this);
        return;
    }
    x = grabdaddy->x, y = grabdaddy->y;
    imagex = x, imagey = y - above_carrier;
    depth = grabdaddy->depth - 100;
}

void obj_board_grabobject::draw() {
    const draw::Look twice{2, 2, 0, colour::white, 1};
    const bool is_free = grabdaddy && (grabdaddy->canfreemove || grabdaddy->graballpots);
    const bool shows_aim = drawreticle && con == carried && lifetimer > 2 && is_free;
    // The plank's mark is drawn whether it fits or not, with frame 0 where it does; the other mark
    // appears only where the thing can land.
    if (shows_aim && aim == BoardThrow::plank) {
        for (int i = 0; i < size; i++) draw::sprite(spr_board_bridge_reticle, blocked ? 0 : 1, aimx + i * board::cell, aimy, twice);
    } else if (shows_aim && blocked && aim != BoardThrow::tossed) {
        draw::sprite(spr_board_throw_reticle, 0, aimx, aimy, twice);
    }
    if (picture) draw::sprite(picture, picture_frame, scr_even(imagex), scr_even(imagey - height_above), {picture_xscale, picture_yscale, 0, colour::white, 1});
}

void obj_board_grabobject::destroyed() {
    // The shadow is an object of its own and would outlast the hold.
    if (shadow) shadow->destroy();
}

void scr_board_forcethrow() {
    const Ref<obj_mainchara_board> daroz = board_piece("daroz");
    const Ref<obj_board_grabobject> held = the<obj_board_grabobject>();
    if (!daroz || !held) return;
    const double column = std::clamp(std::round((daroz->x - board_tilex(0)) / board::cell), 1.0, 10.0);
    const double row = std::clamp(std::round((daroz->y - board_tiley(0)) / board::cell), 1.0, 6.0);
    // This is what remains if all four neighbours are solid: she faces up and the thing lands on
    // her own place. Otherwise the first free side wins, in the order left, right, up, down.
    daroz->facing = ::facing::up;
    held->aimx = daroz->x, held->aimy = daroz->y;
    for (const int way : {::facing::left, ::facing::right, ::facing::up, ::facing::down}) {
        const auto [dx, dy] = board::ahead(way);
        const double to_x = board_tilex(column) + dx, to_y = board_tiley(row) + dy;
        if (touching_at<obj_board_solid>(*held, to_x, to_y)) continue;
        daroz->facing = way;
        held->aimx = to_x, held->aimy = to_y;
        break;
    }
    held->throw_now();
}
