#include "core/border.hpp"

#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "pictures/borders.hpp"
#include "rooms/backstage.hpp"
#include "rooms/board.hpp"
#include "rooms/board_swords.hpp"
#include "rooms/castle.hpp"
#include "rooms/challenges.hpp"
#include "rooms/couch.hpp"
#include "rooms/green_room.hpp"
#include "rooms/menus.hpp"
#include "rooms/puzzle_closets.hpp"
#include "rooms/show.hpp"
#include "rooms/studio.hpp"
#include "rooms/town.hpp"

namespace global {
// They belong to the player, not to the story: a new game leaves them alone.
bool screen_border_active = true;
std::string screen_border_id;
}  // namespace global

namespace {

constexpr double full_width = 1920, full_height = 1080;  // the window in which the art has its own size
constexpr double pixel = 2;                              // how wide a pixel of the art is there

struct Chapter {
    double plot;
    Sprite art;
};
constexpr Chapter story[] = {{0, border_cushions},  {70, border_curtain},   {120, border_studio}, {122, border_cushions},
                             {160, border_studio},  {230, border_static},   {250, border_city},   {290, border_cushions},
                             {308, border_curtain}, {310, border_cushions}, {340, border_grove}};

// Rooms with a border of their own.
struct Place {
    Sprite art;
    std::initializer_list<Room> rooms;
};
const Place places[] = {
    {border_castle,
     {room_dw_castle_town, room_castle_tutorial, room_dw_castle_area_1, room_dw_castle_cafe, room_dw_castle_dojo, room_dw_castle_dungeon,
      room_dw_castle_east_door, room_dw_castle_restaurant, room_dw_castle_rooms_daroz, room_dw_castle_rooms_rova, room_dw_castle_west_cliff,
      room_dw_duzazi_castle_1f, room_dw_duzazi_castle_2f, room_dw_duzazi_castle_front, room_cc_dizura}},
    {border_cushions,
     {room_dw_couch_overworld_intro, room_dw_nondescript_field, room_board_1_sword, room_town_church, room_town_shelter, room_board_2_sword, room_board_3_sword,
      room_dw_inbetweenhall, room_dw_b3bs_camerareminder, room_dw_snow_zone, room_dw_teevie_dust, room_chapter_continue, room_dw_backstage,
      room_dw_teevie_dust_south, room_dw_b3bs_vovazo_c}},
    {border_curtain, {room_dw_tv_curtain, room_dw_b3bs_varidev_a, room_dw_snow_zone_east_door}},
    {border_board, {room_dw_ranking_c, room_dw_rhythm_empty, room_board_intro, room_board_1, room_board_2}},
    {border_studio, {room_ch3_gacharoom_unknown, room_dw_b3bs_template, room_dw_ranking_z_hallway}},
    {border_stars, {room_dw_ranking_b, room_dw_b3bs_varidev_b, room_board_3, room_dw_puzzlecloset_2, room_dw_puzzlecloset_3}},
    {border_city, {room_dw_teevie_intro, room_dw_teevie_chef, room_dw_b3bs_jail1, room_dw_teevie_rhythm}},
    {border_night, {room_ed}},
    {border_maze, {room_dw_zidoduduru, room_dw_teevie_lightmaze}},
    {border_grove, {room_town_rovayard_dark}},
};
// Where the story would put cushions around something that has none.
const Place without_cushions[] = {
    {border_curtain, {room_ch3_opening_stage, room_ch3_gameshowroom, room_dw_rhythm}},
    {border_studio, {room_dw_green_room, room_dw_b3bs_interstitial, room_dw_b3bs_intro, room_dw_teevie_preview, room_dw_ranking_a}},
    {border_stars, {room_dw_changing_room, room_dw_inbetween}},
};
// Before the story and after a defeat: a television that somebody left in the woods.
const Place menus{border_grove, {room_intro_ch3, PLACE_MENU, PLACE_FAILURE}};
constexpr double encore_begins = 280;  // the studio is closed, and its red lights are on

void scr_draw_background_ps4(Sprite art, double x, double y, double window_width, double alpha) {
    const double scale = window_width / full_width;
    draw::sprite(art, 0, x * scale, y * scale, {pixel * scale, pixel * scale, 0, colour::white, alpha});
}

void draw_around(int width, int height) {
    const Ref<obj_border_controller> border = the<obj_border_controller>();
    if (!border || !global::screen_border_active) return;
    const double y = (height * full_width / width - full_height) / 2;  // in the middle of a window that is higher
    draw::state().smooth = true;                                       // its pixels seldom fit the window's
    scr_draw_background_ps4(border->art, 0, y, width, 1);
    if (border->leaving_share > 0) scr_draw_background_ps4(border->leaving, 0, y, width, border->leaving_share);
    draw::state().colour = border->hidden_by;
    draw::state().alpha = 1 - border->shown;
    draw::rectangle(0, 0, width, height);
}

}  // namespace

Sprite scr_get_border(Room room) {
    for (const Place& place : places)
        if (std::ranges::find(place.rooms, room) != place.rooms.end())
            return place.art == border_studio && global::plot >= encore_begins ? border_encore : place.art;
    const Chapter* now = story;
    for (const Chapter& chapter : story)
        if (global::plot >= chapter.plot) now = &chapter;
    return now->art;
}

void scr_enable_screen_border(bool on) {
    if (on == global::screen_border_active) return;
    global::screen_border_active = on;
    if (exists<obj_border_controller>()) the<obj_border_controller>()->end_change();
}

void choose_border(std::string_view word) {
    for (const Text& choice : border_choices)
        if (word == choice.english || word == choice()) global::screen_border_id = choice.english;
    scr_enable_screen_border(global::screen_border_id != "None");
}

obj_border_controller::obj_border_controller() {
    visible = false;
    persistent = true;
    draw::surround(draw_around);
}

Sprite obj_border_controller::usual() const {
    if (global::screen_border_id == "Simple") return border_simple;
    const auto lies_in = [](const Place& place) { return std::ranges::find(place.rooms, world::room()) != place.rooms.end(); };
    if (lies_in(menus)) return menus.art;
    const Sprite art = scr_get_border(world::room());
    const Place* place = std::ranges::find_if(without_cushions, lies_in);
    return art == border_cushions && place != std::end(without_cushions) ? place->art : art;
}

void obj_border_controller::turn_to(Sprite next, double frames) {
    if (next == art) return;
    leaving = std::exchange(art, next);
    leaving_share = leaving && frames > 1 ? 1 : 0;
    leaving_rate = 1 / std::max(1.0, frames);
}

void obj_border_controller::set_border(Sprite next, double frames) {
    set_by_scene = true;
    turn_to(next, frames);
}
void obj_border_controller::show_border(double at_rate) {
    goal = 1;
    rate = at_rate;
}
void obj_border_controller::hide_border(double at_rate, Colour behind) {
    goal = 0;
    rate = at_rate;
    hidden_by = behind;
}
void obj_border_controller::init_border() {
    set_by_scene = false;
    turn_to(usual(), 1);
}

void obj_border_controller::room_end() {
    set_by_scene = false;
    show_border();
}

void obj_border_controller::end_step() {
    if (!set_by_scene) turn_to(usual(), 30);  // the story may have gone on
    leaving_share = scr_approach(leaving_share, 0, leaving_rate);
    shown = scr_approach(shown, goal, rate);
}

void obj_border_controller::clean_up() { draw::surround(nullptr); }
