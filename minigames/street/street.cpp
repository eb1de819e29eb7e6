#include "minigames/street/street.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "minigames/street/armed.hpp"
#include "minigames/street/foes.hpp"
#include "minigames/street/giant.hpp"
#include "overworld/walking/player.hpp"

struct obj_car_breakable;
struct obj_zidoduduru_gunzombie;

namespace {

enum Kind { zombie, gunner, vezuroror, bomb, beam, mirrored_beam, boss };
constexpr double screen = 640;

// Places count from the left edge of the wave's screen. A stage comes when the one before is beaten.
struct Comer {
    Kind kind;
    double x, y;
};
const std::vector<std::vector<Comer>> waves[] = {
    {
        {{zombie, 653, 266}, {zombie, 668, 296}, {zombie, 686, 259}, {zombie, 699, 296}},
        {{bomb, -50, 210}, {bomb, -50, 330}, {gunner, -30, 251}, {gunner, -60, 288}, {gunner, -30, 273}},
        {{beam, 531, 280}},
        {{mirrored_beam, 82, 300}, {gunner, 668, 229}, {gunner, 668, 333}, {zombie, 653, 266}, {zombie, 668, 296}, {zombie, 686, 259}, {zombie, 699, 296}},
        {{bomb, 700, 210}, {bomb, 700, 320}, {bomb, -50, 210}, {bomb, -50, 320}, {zombie, 653, 266}, {zombie, 668, 296}, {zombie, 686, 259}},
    },
    {
        {{vezuroror, 700, 270}},
        {{vezuroror, -60, 230}, {gunner, 668, 229}, {gunner, 668, 333}},
        {{mirrored_beam, 140, 300}, {beam, 500, 280}, {zombie, -20, 266}, {zombie, -70, 296}, {zombie, -25, 259}},
        {{vezuroror, -60, 220}, {vezuroror, 700, 280}, {vezuroror, 700, 340}},
    },
    {{{boss, 512, 274}}},
};
const std::vector<Comer> helpers[] = {{{gunner, -30, 251}, {gunner, -60, 288}, {gunner, -30, 273}},
                                      {{zombie, -20, 266}, {zombie, -70, 296}, {zombie, -25, 259}, {zombie, -50, 259}},
                                      {{vezuroror, -60, 230}, {vezuroror, 700, 300}}};

void send(const Comer& it, double left) {
    const double x = left + it.x;
    switch (it.kind) {
        case zombie: make<obj_zidoduduru_zombie>(x, it.y); return;
        case gunner: make<obj_zidoduduru_gunzombie>(x, it.y); return;
        case vezuroror: make<obj_zidoduduru_vezuroror>(x, it.y); return;
        case bomb: make<obj_zidoduduru_roller>(x, it.y)->px = it.x < 0 ? 6 : -6; return;
        case beam: make<obj_zidoduduru_laser_building>(x, it.y); return;
        case mirrored_beam: make<obj_zidoduduru_laser_building>(x, it.y)->xscale = -2; return;
        case boss: make<obj_zidoduduru_mansion>(x, it.y); return;
    }
}

bool somebody_is_there() { return exists<obj_zidoduduru_enemy>() || exists<obj_zidoduduru_laser_building>() || exists<obj_zidoduduru_mansion>(); }

}  // namespace

void obj_zidoduduru_controller::create() {
    mus_initloop("minigame_kart.ogg");
    if (const Ref<obj_mainchara> rova = the<obj_mainchara>()) {
        rova->cutscene = 1;
        rova->visible = false;
    }
}

void obj_zidoduduru_controller::step() {
    if (!opens && !somebody_is_there()) send_stage();
    if (opens) scroll();
    if (mansion) reinforce();
    send_cars();
}

void obj_zidoduduru_controller::send_stage() {
    const auto& stages = waves[wave];
    if (stage < static_cast<int>(stages.size())) {
        for (const Comer& it : stages[static_cast<std::size_t>(stage)]) send(it, screen * wave);
        stage++;
        mansion = the<obj_zidoduduru_mansion>();
    } else if (wave + 1 < static_cast<int>(std::size(waves))) {
        opens = true;
    }
}

// The view goes where she pushes it, and never back. Whoever takes too long is hounded.
void obj_zidoduduru_controller::scroll() {
    constexpr double behind_her = 240, pace = 9;
    constexpr int patience = 900;
    const double goal = screen * (wave + 1), wanted = std::min(goal, the<obj_zidoduduru>()->x - behind_her);
    double& left = world::view().x;
    if (left < wanted) left = std::min(wanted, left + pace);
    if (++dawdles > patience && !exists<obj_zidoduduru_zombie>()) make<obj_zidoduduru_zombie>(left - 25, 259)->has_sword = true;
    if (left < goal) return;
    opens = false;
    dawdles = stage = 0;
    wave++;
}

void obj_zidoduduru_controller::reinforce() {
    const bool is_due = (mansion->pattern == obj_zidoduduru_mansion::tracking && mansion->patterntimer == 100) ||
                        (mansion->pattern == obj_zidoduduru_mansion::line && mansion->patterntimer == 120);
    if (!is_due) return;
    for (const Comer& it : helpers[reinforcements]) send(it, camerax());
    reinforcements = (reinforcements + 1) % static_cast<int>(std::size(helpers));
}

// One lane to the right, one to the left; on the last screen nobody drives any more.
void obj_zidoduduru_controller::send_cars() {
    constexpr int every[] = {500, 500};
    constexpr double pace = 4, lanes[] = {212, 294};
    if (wave == 2) return;
    for (const int lane : {0, 1}) {
        if (++cars[lane] < every[lane]) continue;
        cars[lane] = 0;
        const Ref<> car = make(type_of<obj_car_breakable>(), lane == 0 ? camerax() - 60 : camerax() + screen + 60, lanes[lane]);
        car->hspeed = lane == 0 ? pace : -pace;
        car->xscale = lane == 0 ? 2 : -2;
    }
}
