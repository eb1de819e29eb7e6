/*
 * Builds the dark room around the board and draws the television's light in it. create() reads the
 * room's settings and makes the wall, the floor and the console; room_start() then seats Rova and
 * equips his piece. After that draw() eases screencolor, which the floor and Rova's outline both
 * read, so other code can change the light through this one value. Rova himself is kept invisible
 * and drawn here by hand.
 */
#include "board/night/night_room.hpp"

#include "board/board_object.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"
#include "flags/overworld.hpp"
#include "flags/texts.hpp"
#include "gfx/markers.hpp"
#include "gfx/rim_light.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board_night.hpp"
#include "pictures/heroes.hpp"
#include "pictures/tv_room.hpp"
#include "rooms/green_room.hpp"
#include "show/tv_room.hpp"

// Declared but not defined here, which is why the door is set up below as an obj_doorparent.
struct obj_doorA;
struct obj_night_player_stands_up;

namespace global {
Colour swordscreencolor = colour::black;
int swordboardeath = 0;
GLOBALS(swordscreencolor, swordboardeath)
}  // namespace global

namespace {

constexpr double seat_x = 300, seat_y = 298, floor_begins = 320, dark_from = 380;
constexpr int edge_rows = 14;
constexpr Colour half_lit = rgb(128, 128, 128), unlit = rgb(44, 40, 60);
constexpr Colour dusk = rgb(168, 168, 208);
// As long as the follower's LastSight flickers, so the two numbers belong together.
constexpr int frames_of_flinch = 30;

// Settings of the night's rooms.
const Fact<double> glow_of_screen{"glow"}, falls_dusk{"dusk"}, night_from{"night_from"}, night_door{"night_door"}, sword_level{"sword_level"},
    sword_grows_at{"sword_grows_at"};

// Darkens only the ground, so that the things on it stand out.
void darken_ground() {
    // BOARD_Tiles_alt begins with the same letters and has to be left out by its full name.
    for (Layer& layer : world::layers())
        if (layer.name.starts_with("BOARD_Tiles") && layer.name != "BOARD_Tiles_alt") layer.colour = dusk;
}

// The television's light on the floor, which ends in the dark. Behind all figures, so that their legs don't fade.
struct LitFloor : Object<LitFloor> {
    LitFloor() { depth = layer::tv_glass - 1; }
    void draw() override {
        const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        // Added to what lies below, so a black screencolor leaves the floor as it is.
        draw::sprite(spr_gameshow_swordroute_tvglow, 0, 0, floor_begins, {2, 2, 0, room->screencolor, room->screenalpha});
        draw::state().blend = draw::blend::normal;
        // The 14 rows are drawn at twice their size, so the edge begins at 380 - 28 = 352 and ends
        // at 380.
        draw::sprite(spr_tvroom_night_edge, 0, 0, dark_from - 2 * edge_rows, {2, 2, 0, colour::black});
    }
};

}  // namespace

obj_gameshow_swordroute::obj_gameshow_swordroute() { depth = layer::out_of_the_screen; }

void obj_gameshow_swordroute::create() {
    x = y = 0;
    const double glow = glow_of_screen.here();
    // With -1 this is skipped, and the colour kept from the last room stays.
    if (glow > -1) global::swordscreencolor = static_cast<Colour>(glow);
    if (falls_dusk.here() > 0) darken_ground();
    // Both begin equal, and no fade runs until ease_glow() is called.
    screencolor = newcolor = global::swordscreencolor;
    gameconsole = scr_dark_marker_depth(202, 322, layer::tv_console, spr_tvroom_console);
    gameconsole->colour = half_lit;
    bg = scr_dark_marker_depth(0, 0, layer::tv_wall - 1, spr_tvroom_wall);
    bg->colour = unlit;
    floor = scr_dark_marker_depth(0, 318, layer::tv_wall - 2, spr_tvroom_floor);
    floor->colour = unlit;
    tvframe = scr_dark_marker_depth(96, 0, layer::tv_frame, spr_tvroom_tv);
    tvframe->colour = unlit;
    make<LitFloor>();
    cover_surroundings();
    // Takes the larger value, so entering the room of an earlier night can't set the story back.
    global::plot = std::max<Number>(global::plot, night_from.here());
    global::flag[flag_menu_shut] = 1;
    global::flag[flag_texts_take_their_time] = 0;
}

// In room_start, because all instances of the room exist only now.
void obj_gameshow_swordroute::room_start() {
    stage_rova();
    stage_piece();
    if (night_door.here() > 0) make_way_out();
    make(type_of<obj_night_player_stands_up>(), 0, 0);
}

void obj_gameshow_swordroute::stage_rova() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    rova->freeze = rova->fun = rova->cutscene = 1;
    rova->sprite = spr_rovau_holdcontroller;
    rova->visible = false;  // this room draws him
    setxy(rova, seat_x, seat_y);
    global::facing = facing::up;
    highlight = make<obj_sprhighlight>();
    highlight->target = rova;
    // Rova is invisible and the outline has a depth of its own, so it must not take either from
    // its target.
    highlight->match_depth = highlight->mustbevisible = false;
    highlight->outline_only = true;
    highlight->depth = layer::boxes;
}

void obj_gameshow_swordroute::stage_piece() {
    const int level = static_cast<int>(sword_level.here());
    lilrova = the<obj_mainchara_board>();
    // A room may have no piece on its board; lilrova then stays empty.
    if (!lilrova) return;
    // Comes before the return below, so it applies even when Rova already carries the sword.
    if (const int beaten = static_cast<int>(sword_grows_at.here()); beaten > 0) lilrova->xptolevel = beaten;
    if (level <= 0 || lilrova->sword) return;  // in the wood Rova already has the sword from the room before
    lilrova->sword = true;
    lilrova->swordlv = level;
    lilrova->facing = facing::up;
}

void obj_gameshow_swordroute::make_way_out() {
    // The walls leave a strip from y 328 to 376, closed on the left at x 0. The door reaches from
    // 320 to 380 and so covers the full height of the strip.
    const auto wall = [](double x, double y, double width, double height) { scr_sizeexact(make<obj_solidblocksized>(x, y), width, height); };
    wall(0, 308, 1000, 20);
    wall(0, 376, 1000, 20);
    wall(-34, 348, 34, 20);
    const Ref<obj_doorparent> door(make<obj_doorA>(620, 320).handle());
    scr_sizeexact(door, 40, 60);
    door->doorRoom = room_dw_console_room;
    door->doorFadeMusic = true;
}

void obj_gameshow_swordroute::ease_glow(Colour to, int frames) {
    // draw() carries out the change. A call during a fade starts from the colour reached so far,
    // because screencolor itself is overwritten on the way.
    newcolor = to;
    colorchange = colorchangetime = frames;
}

void obj_gameshow_swordroute::step() {
    // Already set by stage_rova(), and repeated so that it holds if other code clears it.
    the<obj_mainchara>()->cutscene = 1;
    hide_followers();  // Rova is alone at night
}

void obj_gameshow_swordroute::draw() {
    // The count falls after its use: over 4 frames the present colour keeps a share of 1, 0.75,
    // 0.5 and 0.25. The test also keeps a colorchangetime of 0 out of the division.
    if (colorchange > 0) screencolor = merge_colour(newcolor, screencolor, static_cast<double>(colorchange--) / colorchangetime);
    const draw::Keep keep;
    draw::state().colour = colour::black;
    if (is_off) draw::rectangle(tv_glass::left, tv_glass::top, tv_glass::right - 1, tv_glass::bottom - 1);
    if (drawshadow) draw_rova();
    draw::state().colour = colour::black;
    // Follows draw_rova(), because it has to cover the part of his reflection that reaches beyond
    // the lit floor.
    draw::rectangle(camerax() - 20, cameray() + dark_from, camerax() + 660, cameray() + 500);
    // Copied in each frame, so that the outline follows a fade.
    highlight->colour = screencolor;
    highlight->alpha = screenalpha / 2;
}

// Draws Rova dark except for his upper edge, and his reflection on the floor.
void obj_gameshow_swordroute::draw_rova() const {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    const auto draw = [&](double dy, double yscale, Colour colour, double alpha) {
        draw::sprite(rova->sprite, rova->frame, rova->x, rova->y + dy, {rova->xscale, yscale, 0, colour, alpha});
    };
    draw(2 * rova->height() - 4, -rova->yscale, colour::black, 0.8 * rovahadow);  // the reflection begins below his feet
    draw(0, rova->yscale, colour::white, 1);
    // Lies two pixels lower than the bright copy and leaves a thin strip of it at the top. With
    // rovahadow at 0 this copy and the reflection vanish, and he is fully bright.
    draw(2, rova->yscale, half_lit, rovahadow);
}

void obj_gameshow_swordroute::flinch() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    hold_player(*this);
    scr_shakeobj(rova, 4);
    rova->sprite = spr_rovau_holdcontroller_slightright;
    scr_script_delayed(this, frames_of_flinch, [this, rova] {
        rova->sprite = spr_rovau_holdcontroller;
        end_hold(*this);  // his piece may have fallen meanwhile
    });
}

// Undoes what create() set, so that the menu doesn't stay shut after the night's rooms.
void obj_gameshow_swordroute::room_end() { global::flag[flag_menu_shut] = 0; }
