// Two rooms with cages. After being caught, the party wakes up in one of them, among other prisoners.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/timed.hpp"
#include "core/until.hpp"
#include "cutscene/speak_up.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/temporary.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/arena.hpp"
#include "pictures/cellar.hpp"
#include "pictures/effects.hpp"
#include "pictures/people.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/backstage.hpp"
#include "scenes/cellar/jails.hpp"
#include "show/stealth/searchlight.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace {

// Matches the lower edge of the cup's block: both rooms put the cup at y 206, and 206 + 33 + 20 =
// 259. A cup at another height needs another depth.
constexpr double behind_the_head = layer::standing_at(259);
constexpr int in_the_cage = 1;  // the entrance A

const Talk his_tail = {"jail_tail", {"* (Nobody talks to the tail.)"}};
const Talk his_tail_again = {"jail_tail_again", {"* (Are you listening?)"}};
const Talk chimney = {"jail_chimney", {{"duzazi", 'K', "* Daroz?^1 There's a chimney in your hair."}, {"daroz", 'L', "* Souvenir."}}};
// Refers to Daroz's earlier line "Let's hit the wall".
const Talk hit_the_wall = {
    "jail_hit_the_wall",
    {{"duzazi", 'J', "* The lamps light the floor^1, Daroz.^1 Right at the wall it was dark."}, {"daroz", 'A', "* So hit the WALL^1, Rova.^1 Like I said."}}};
const Talk up_and_down = {"jail_up_and_down",
                          {{"duzazi", 'J', "* The last lamp goes up and down.^1 When its light leaves the floor..."}, {"daroz", '2', "* ...we RUN."}}};

// Puts a very long cup: its head, which can be addressed, and the rest behind it.
void long_cup(double x, double y, const char* tag) {
    scr_dark_marker_depth(x, y - 56, behind_the_head, spr_b3bs_long_cup);
    const Ref<obj_npc_room> head = add_npc(x, y, tag, spr_npc_gildedtwinFaceOnly);
    head->depthcancel = 1;
    head->depth = behind_the_head - 1;
    scr_sizeexact(make<obj_solidblocksized>(x + 24, y + 33), 352, 20);  // up to the tail's end
}

void shade_cage(double x) {
    const Ref<obj_marker> shade = scr_marker(x, 170, spr_pxwhite);
    scr_size(shade, 280, 100);
    shade->colour = colour::black;
    shade->alpha = 0.45;
    shade->depth = layer::painted - 1;
}

void put_lamp(double x, double y, double height) { make<obj_dw__backstagelight>(x, y)->lightpos = height; }

// Lines the party up if it has just been put into the cage. Otherwise returns false.
bool line_up(double cage_x, double daroz_x, double duzazi_x) {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    // Nothing else tells how the party came in: standing at cage_x counts as having been put into
    // the cage, so this number has to match the place of the entrance.
    if (!same(rova->x, cage_x)) return false;
    place_party({cage_x, rova->y}, {daroz_x, rova->y - 16}, {duzazi_x, rova->y - 12}, facing::down);
    return true;
}

}  // namespace

struct obj_roof_on_her_head : Object<obj_roof_on_her_head> {
    Ref<obj_caterpillarchara> wearer;

    // Runs in the end step, after Daroz has moved in the same frame, so that the roof doesn't
    // trail behind her. Without a wearer, it leaves the roof to its own speed.
    void end_step() override {
        if (!wearer) return;
        x = wearer->x - 8, y = wearer->y - 14;
        depth = wearer->depth - 1;
    }
    void draw() override { draw::sprite_part(spr_zidoduduru_house, 0, {0, 0, 28, 13}, x, y, {2, 2}); }
    void fly_off() {
        // Lets go of Daroz, as end_step would otherwise put the roof back on her head in each
        // frame.
        wearer = {};
        // The roof rises for about 10 frames, until gravity has used up the 9, and then falls. In
        // its 60 frames it drifts 240 pixels to the right.
        vspeed = -9, hspeed = 4, gravity = 0.9;
        scr_doom(this, 60);
    }
};

struct obj_dw_b3bs_jail1 : Object<obj_dw_b3bs_jail1> {
    void create() override {
        visible = false;
        add_npc(220, 184, "freezezeruv", spr_npc_zezeruv);
        long_cup(306, 206, "vur");
        add_npc(360, 160, "vezuroror", spr_shadowman_sax_a)->normalanim = obj_npc_room::never;
        add_npc(466, 180, "jailzezeruv", spr_npc_zezeruv);
        put_lamp(254, 272, 180);
        if (global::flag[flag_ravorezodo_recruited] > 0) {
            add_npc(808, 192, "ravorezodo", spr_npc_originalravorezodo);
            put_lamp(840, 258, 150);
        }
        // line_up moves the party as well as testing, so the other arrival is looked at just when
        // Rova isn't in the cage.
        if (line_up(570, 524, 608)) {
            delay_first_step();
            // Taken and cleared at once, so the hint is given a single time after each capture. 1
            // stands for a still light and 2 for the moving one; 0 means no hint.
            const int lamp = static_cast<int>(std::exchange(global::tempflag[temp::lit_by], 0));
            if (lamp > 0) act = speak_up(*this, lamp == 1 ? hit_the_wall : up_and_down);
        } else if (std::exchange(global::tempflag[temp::left_with_the_houses], 0) == 1 && global::entrance == entrance_number("F")) {
            // The flag is cleared before the entrance is compared, so arriving outside the cage by
            // an entrance other than F uses it up too.
            act = daroz_comes_running();
        }
        shade_cage(356);
        tail = make<obj_trigger_interact>(656, 246);
        scr_size(tail, 1.7, 2.2);
    }

    void step() override {
        if (tail->myinteract == interaction::on && act.over()) act = talk_to_tail();
        act.step();
    }

private:
    static void delay_first_step() {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        rova->freeze = 1;
        scr_delay_var(rova, &obj_mainchara::freeze, 0, 8);
    }

    Ref<obj_trigger_interact> tail;
    bool was_talked_to = false;
    Sequence act;

    // Daroz, who had stayed with the houses, comes running with the roof of the last one on her head.
    Sequence daroz_comes_running() {
        constexpr int run_time = 30, laugh_time = 10;                     // frames
        constexpr double start_behind_place = 260, runs_past_place = 46;  // up to the save point
        const Ref<obj_caterpillarchara> daroz = follower_named("daroz");
        // If Daroz isn't among the followers, the scene is dropped, and its flag has been used up
        // all the same.
        if (!daroz) co_return;
        const double place = the<obj_mainchara>()->x, top = the<obj_mainchara>()->y;
        place_party({place, top}, {place + runs_past_place, top - 16}, {place - 36, top - 12}, facing::right);
        // She already stands at her final place, so she's hidden until the run begins.
        daroz->visible = false;
        while (exists<obj_tvturnoff_reroriz>() || global::interact != 0) co_await frames(1);
        hold_player(*this);
        // Takes her out of the line, so that following Rova doesn't disturb the run. Both values
        // are put back after the talk.
        daroz->follow = 0, daroz->fun = 1;
        daroz->visible = true;
        daroz->sprite = daroz->rsprite, daroz->frame_speed = 0.34;
        scr_lerpvar(daroz, &Instance::x, place - start_behind_place, place + runs_past_place, run_time);
        // Sets the start at once, or she and the roof could show at the far end for a frame,
        // before the first step of the movement.
        daroz->x = place - start_behind_place;
        const Ref<obj_roof_on_her_head> roof = make<obj_roof_on_her_head>();
        roof->wearer = daroz;
        co_await frames(run_time + 1);
        daroz->sprite = daroz->lsprite;
        daroz->frame = daroz->frame_speed = 0;
        co_await frames(laugh_time);
        co_await say(chimney);
        roof->fly_off();
        daroz->follow = 1, daroz->fun = 0;
        daroz->turn(facing::keep);
        free_player(*this);
    }

    Sequence talk_to_tail() {
        hold_player(*this);
        // The exchange gives the old value: the first talk finds false and chooses his_tail, the
        // later ones find true. It's a member and not a flag, so a new object for the room begins
        // with the first text again.
        co_await say(std::exchange(was_talked_to, true) ? his_tail_again : his_tail);
        tail->myinteract = interaction::off;
        free_player(*this);
    }
};

void obj_b3bs_jail2::create() {
    visible = false;
    long_cup(220, 206, "SuilverVur");
    shade_cage(270);
    add_npc(292, 182, "Zezeruv", spr_npc_zezeruv);
    add_npc(666, 244, "Vovazo", spr_npc_vovazo);
    line_up(426, 370, 474);
}

void obj_b3bs_jail2::step() {
    // Once has_confessed is set, this waits until the box is closed. Clearing it before the party
    // is sent makes that happen a single time.
    if (!has_confessed || d_ex()) return;
    has_confessed = false;
    send_party_to(room_dw_b3bs_jail2, in_the_cage);
}
