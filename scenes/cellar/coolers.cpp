// A quiet room with a cooler, beside the falling lights. After each visit, coolers wait outside, closer to the door each time.
#include "flags/temporary.hpp"
#include "scenes/cellar/coolers.hpp"

#include "battle/controller.hpp"
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "enemies/watercooler/standing.hpp"
#include "flags/tv_world.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/props.hpp"
#include "rooms/backstage.hpp"
#include "rooms/studio.hpp"
#include "scenes/restart_point.hpp"

namespace {

constexpr int closest = 5, fought = 50;

// Positions of the coolers outside, by the number of visits.
const std::vector<draw::Point> places[] = {{{1202, 224}, {1520, 224}},
                                           {{1214, 224}, {1508, 224}},
                                           {{1230, 224}, {1492, 224}},
                                           {{1248, 224}, {1474, 224}},
                                           {{1294, 202}, {1428, 202}, {1328, 232}, {1394, 232}}};

const Talk imprisoned = {"cooler_imprisoned", {"* (A water cooler.^1 There's liquid imprisoned inside.^1 It's let out by the cup.)"}};
const Talk bubbles = {"cooler_bubbles", {"* (It bubbles. Somewhere outside^1, something bubbles back.)"}};
const Says cooler_says{room_dw_teevie_watercooler, "watercooler", [](Addressable&, int talked) -> Reply { return talked ? bubbles : imprisoned; }};
const Says one_who_listens{room_dw_b3bs_vovazo_b, "watercooler", imprisoned};

}  // namespace

// Saves don't contain the temporary flag, so it survives a defeat.
bool lost_to_coolers() { return std::exchange(global::tempflag[temp::coolers_are_fought], Number(0)) == 1 && global::entrance == 0; }

struct obj_lost_coolers : Object<obj_lost_coolers> {
    void create() override {
        visible = false;
        const int visits = static_cast<int>(global::flag[flag_cooler_visits]);
        may_save = visits == 0;
        if (visits < 1 || visits >= fought) return;
        for (const auto& [at_x, at_y] : places[static_cast<std::size_t>(std::min(visits, closest) - 1)]) {
            coolers.push_back({scr_dark_marker(at_x, at_y, spr_watercooler), make<obj_trigger_interact>(at_x, at_y)});
            scr_depth(coolers.back().body);
            scr_copy_hitbox(coolers.back().body, coolers.back().asked);
        }
        act = stand_there();
    }
    void step() override {
        act.step();
        if (!may_save) return;
        for (const obj_doorparent& door : each<obj_doorparent>()) {
            if (door.doorRoom != room_dw_teevie_watercooler || !door.touched) continue;
            may_save = false;
            keep_restart_point();
        }
    }

private:
    struct Cooler {
        Ref<obj_marker> body;
        Ref<obj_trigger_interact> asked;
    };
    std::vector<Cooler> coolers;
    bool may_save = false;
    Sequence act;

    // Returns the cooler that Rova touches or addresses, else none.
    Ref<obj_marker> touched() const {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        for (const auto& [body, asked] : coolers)
            if (asked->myinteract == interaction::on || touch(*body, *rova)) return body;
        return {};
    }

    // Waits until Rova touches a cooler. Only a step away from the door counts, so that the player can still go back inside.
    Sequence stand_there() {
        while (global::interact != 0) co_await frames(1);
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        const double came_x = rova->x, came_y = rova->y;
        const auto comes_nearer = [&] { return rova->y > came_y || !same(rova->x, came_x); };
        while (global::interact != 0 || !comes_nearer() || !touched()) co_await frames(1);
        const Ref<obj_marker> one = touched();
        for (const Cooler& it : coolers) it.asked->destroy();
        co_await wake_cooler(*this, one, flag_coolers_fought);
        global::flag[flag_cooler_visits] = fought;
        global::tempflag[temp::coolers_are_fought] = 1;
        co_await frames(30);
        for (const Cooler& it : coolers)
            if (it.body != one) it.body->destroy();
        while (battle_lasts()) co_await frames(1);
        global::tempflag[temp::coolers_are_fought] = 0;
        safe_delete(one);
    }
};

// The quiet room. It only counts the visits.
struct obj_room_teevie_watercooler : Object<obj_room_teevie_watercooler> {
    void create() override {
        visible = false;
        if (global::flag[flag_cooler_visits] < closest) global::flag[flag_cooler_visits] += 1;
    }
};
