#include "minigames/street/street.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "minigames/street/armed.hpp"
#include "minigames/street/foes.hpp"
#include "minigames/street/giant.hpp"
#include "minigames/street/roller.hpp"
#include "overworld/camera.hpp"
#include "overworld/walking/player.hpp"

struct obj_car_breakable;
struct obj_zidoduduru_gunzombie;

namespace {

enum Kind { zombie, gunner, vezuroror, bomb, beam, mirrored_beam, boss };

// Buildings have a position in the room. All others begin beside the view, with an x from its left edge.
struct Comer {
    Kind kind;
    double x, y;
    int lower = 0;  // pixels: greatest random distance below y
};
constexpr double from_left = -60, from_right = 700, from_either_side = 0;

struct Arrival {
    int after;  // frames without enemies before it
    std::vector<Comer> who;
    bool opens_way = false;
};
const std::vector<Arrival> waves[] = {
    {
        {1, {{zombie, 653, 266}, {zombie, 668, 296}, {zombie, 686, 259}, {zombie, 699, 296}}},
        {1, {{bomb, -50, 210}, {bomb, -50, 330}, {gunner, -30, 251}, {gunner, -60, 288}, {gunner, -30, 273}}},
        {1, {{beam, 531, 201}}},
        {3,
         {{mirrored_beam, 82, 245},
          {gunner, 668, 229},
          {gunner, 668, 333},
          {zombie, 653, 266},
          {zombie, 668, 296},
          {zombie, 686, 259},
          {zombie, 699, 296},
          {zombie, 714, 259}}},
        {1, {{bomb, 700, 210}, {bomb, 700, 320}}},
        {2, {{bomb, -50, 210}, {bomb, -50, 320}, {zombie, 653, 266}, {zombie, 668, 296}, {zombie, 686, 259}, {zombie, 699, 296}, {zombie, 714, 259}}, true},
    },
    {
        {1, {{vezuroror, from_right, 200, 150}}},
        {1, {{vezuroror, from_left, 200, 50}, {gunner, 668, 229}, {gunner, 668, 333}}},
        {1, {{mirrored_beam, 880, 245}, {beam, 1040, 201}, {zombie, -20, 266}, {zombie, -70, 296}, {zombie, -25, 259}, {zombie, -70, 296}}},
        {1, {{vezuroror, from_either_side, 200, 150}, {vezuroror, from_either_side, 200, 150}, {vezuroror, from_either_side, 200, 150}}},
        {1, {{boss, 1792, 274}}, true},
    },
    {},
};

// The mansion's helpers. These rows come in turn during its attacks. Each time, one of the row's two groups is chosen at random.
const std::vector<Comer> helpers[][2] = {
    {{{gunner, -30, 251}, {gunner, -60, 288}, {gunner, -30, 273}}, {{gunner, 670, 251}, {gunner, 670, 273}}},
    {{{zombie, -20, 266}, {zombie, -70, 296}, {zombie, -25, 259}, {zombie, -70, 296}, {zombie, -50, 259}}, {{mirrored_beam, 1392, 230}, {beam, 1748, 286}}},
    {{{vezuroror, from_either_side, 200, 150}, {vezuroror, from_either_side, 200, 150}},
     {{vezuroror, from_either_side, 200, 150}, {vezuroror, from_either_side, 200, 150}}}};

void send(const Comer& it) {
    const bool is_anywhere = it.kind == vezuroror && same(it.x, from_either_side);
    const double x = camerax() + (is_anywhere ? chance::one_of({from_left, from_right}) : it.x), y = it.y + chance::whole(0, it.lower);
    switch (it.kind) {
        case zombie: make<obj_zidoduduru_zombie>(x, y); return;
        case gunner: make<obj_zidoduduru_gunzombie>(x, y); return;
        case vezuroror: make<obj_zidoduduru_vezuroror>(x, y); return;
        case bomb: make<obj_zidoduduru_roller>(x, y)->px = it.x < 0 ? 6 : -6; return;
        case beam: make<obj_zidoduduru_laser_building>(it.x, it.y); return;
        case mirrored_beam: make<obj_zidoduduru_laser_building>(it.x, it.y)->xscale = -2; return;
        case boss: make<obj_zidoduduru_mansion>(it.x, it.y); return;
    }
}

bool wave_is_blocked() {
    for (const obj_zidoduduru_enemy& it : each<obj_zidoduduru_enemy>())
        if (it.blocks_next_wave) return true;
    return exists<obj_zidoduduru_laser_building>() || exists<obj_zidoduduru_mansion>();
}

bool any_zombie_has_sword() {
    for (const obj_zidoduduru_zombie& it : each<obj_zidoduduru_zombie>())
        if (it.has_sword) return true;
    return false;
}

}  // namespace

void obj_zidoduduru_controller::create() {
    hold_player(*this);  // so that no menu opens over the city
    mus_initloop("TV_GAME.ogg");
    if (const Ref<obj_mainchara> rova = the<obj_mainchara>()) {
        rova->cutscene = 1;
        rova->visible = false;
    }
}

void obj_zidoduduru_controller::room_end() { free_player(*this); }

void obj_zidoduduru_controller::step() {
    if (!wave_is_blocked()) send_stage();
    if (way_is_free && !camera_is_shaking()) scroll();  // a shake puts the view back to where it began
    if (mansion) reinforce();
    send_cars();
    keys();
}

void obj_zidoduduru_controller::send_stage() {
    const std::vector<Arrival>& arrivals = waves[wave];
    const auto next = static_cast<std::size_t>(stage);
    if (next >= arrivals.size() || ++calm < arrivals[next].after) return;
    const Arrival& now = arrivals[next];
    for (const Comer& it : now.who) send(it);
    calm = 0;
    stage++;
    if (const Ref<obj_zidoduduru_mansion> it = the<obj_zidoduduru_mansion>()) mansion = it;
    way_is_free = now.opens_way;
}

// The view follows Daroz to the right, and never moves back. If she takes too long, a zombie with a sword comes.
void obj_zidoduduru_controller::scroll() {
    constexpr double behind_daroz = 240, pace = 4, close_enough = 7;
    const double wanted = the<obj_zidoduduru>()->x - behind_daroz;
    double& left = world::view().x;
    if (left < wanted) left = wanted - left <= close_enough ? wanted : left + pace;
    if (left <= goal()) {
        dawdle_time = same(left, goal()) ? 0 : dawdle_time + 1;
        if (dawdle_time >= patience && !any_zombie_has_sword()) make<obj_zidoduduru_zombie>(left - 25, 259)->has_sword = true;
        return;
    }
    left = goal();
    way_is_free = false;
    dawdle_time = stage = calm = 0;
    wave++;
}

void obj_zidoduduru_controller::reinforce() {
    const bool is_due = (mansion->pattern == obj_zidoduduru_mansion::tracking && mansion->patterntimer == 100) ||
                        (mansion->pattern == obj_zidoduduru_mansion::linear_tracker && mansion->patterntimer == 120);
    if (!is_due) return;
    for (const Comer& it : chance::one_of(helpers[next_helpers])) send(it);
    next_helpers = (next_helpers + 1) % static_cast<int>(std::size(helpers));
}

// One lane leads to the right, one to the left. If Daroz is on the last screen when a lane's next car is due, no more cars come in that lane.
void obj_zidoduduru_controller::send_cars() {
    constexpr int frames_between_cars = 500, chance_of_second_car = 3;  // of eleven
    constexpr double pace = 4, upper_lane = 212, lower_lane = 294;
    const auto drive = [](double x, double y, double speed) {
        const Ref<> car = make(type_of<obj_car_breakable>(), camerax() + x, y);
        car->hspeed = speed;
        car->xscale = speed > 0 ? 1 : -1;
    };
    const bool may_come = the<obj_zidoduduru>()->x < 2 * screen;
    for (const int lane : {0, 1}) {
        if (++since_last_car[lane] != frames_between_cars || !may_come) continue;
        since_last_car[lane] = 0;
        if (lane == 1) drive(700, lower_lane, -pace);
        if (lane == 1) continue;
        drive(-60, upper_lane, pace);
        if (chance::whole(0, 10) < chance_of_second_car) drive(-120, upper_lane, pace);
    }
}

// V: creates a mansion, but only one; then fires a salvo of it. B: creates a vezuroror. H (debug mode only): shows the hitboxes. J: changes the window's size.
void obj_zidoduduru_controller::keys() {
    if (input::key_held('V') && mansion) mansion->begin_salvo();
    else if (input::key_held('V') && mansion == Ref<obj_zidoduduru_mansion>()) mansion = make<obj_zidoduduru_mansion>(320, 240);
    if (input::key_pressed('B')) send({vezuroror, from_either_side, 200, 150});
    if (input::key_pressed('J')) is_large = !is_large, draw::window_scale(is_large ? 2 : 1);
    if (scr_debug() && input::key_pressed('H')) {
        show_hitboxes = !show_hitboxes;
        note("Zidoduduru hitboxes {}", show_hitboxes ? "enabled" : "disabled");
    }
}
