// A hall with five lanes that lamps watch. The last lane leads to a chest and a water cooler. Once the chest is open, all lamps are gone.
#include "battle/controller.hpp"
#include "battle/outcomes.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/battle.hpp"
#include "flags/cellar.hpp"
#include "flags/chests.hpp"
#include "flags/studio.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/effects.hpp"
#include "pictures/far_halls.hpp"
#include "pictures/props.hpp"
#include "rooms/backstage.hpp"
#include "show/stealth/searchlight.hpp"
#include "show/stealth/stealth.hpp"
#include "show/stealth/vovazo_arrives.hpp"
#include "show/stealth/zones.hpp"
#include "sounds/answers.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"
#include "text/dialoguer.hpp"

// Runs a hall that the party crosses under moving lamps, with a water cooler that starts a battle
// when touched. create() sets up the props and then the lamps, unless the chest's flag shows that
// the stealth part is over. step() watches flags and Rova's position, and keeps at most one
// sequence running in act: be_caught() sends the party back to the entrance, while wake() leads
// into the battle. The battle's outcome goes to cooler_outcome, which decides what one of the
// bystanders says.
struct obj_treasure_room;

namespace {

// A group of lamps that move alike. Each is `lamp_gap` pixels to the right of the one before, and its timer is `timer_lead` ahead.
struct Lamps {
    double x, y;
    int count;
    // A negative gap puts the next lamp to the left: the group at 526 has its second lamp at 526 -
    // 120 = 406, and the two timers start at -5 and -6.
    double lamp_gap, wally, range, xrange, amplitude, timer, timer_lead, timerrate;
};
// The first group has a gap of 0, so its five lamps share the point 1476, 600 and differ only in
// their timers, which start at 0, 28, 56, 84 and 112.
constexpr Lamps lamps[] = {{1476, 600, 5, 0, 600, 140, 170, 28, 0, 28, 1},    {1852, 560, 1, 0, 600, 140, 0, 60, 0, 0, 1},
                           {1436, 972, 4, 120, 1040, 146, 0, 36, 0, 12, 1},   {466, 136, 1, 0, 200, 120, 0, 15, 12, 0, 1},
                           {526, 688, 2, -120, 720, 160, 0, 20, -5, -1, 1.5}, {1484, 136, 1, 0, 200, 140, 170, 28, 0, 0, 1}};
constexpr double from_the_east = 2100;  // Rova's x on entering; beyond it, the first group circles the other way round
constexpr int in_the_hall = 8;          // entrance H
constexpr int cooler_fights = 139;
// wake() hands the number of this flag to the battle, and wonders reads its value.
const Flag cooler_outcome = flag_encounters + 8;
constexpr Colour stone = rgb(150, 150, 170);

struct Zone {
    // Has to equal the extflag of a stealth area, or catches in that area aren't counted.
    std::string_view tag;
    Flag catches;
};
constexpr Zone zones[] = {{"topleft", flag_zone_catches + 0},
                          {"topright", flag_zone_catches + 1},
                          {"botleft", flag_zone_catches + 2},
                          {"hard1", flag_zone_catches + 3},
                          {"hard2", flag_zone_catches + 4}};

const Talk statue = {"cooler_hall_statue", {"* (A statue of Dedoduv Edi.)", "* (\"I wish there was a statue of Dedoduv Edi 2.\")"}};
const Says spring{room_dw_b3bs_watercooler, "vur", statue};
const Talk no_water = {"cooler_hall_left", {"* Now we's got no water.^1 Only work."}};
const Talk our_cooler = {"cooler_hall_right", {"* Why'd youse wanna recruit our cooler?^1 We told it EVERYTHING."}};
const Talk beaten_up = {"cooler_hall_right_beaten", {"* Why'd youse beat up our cooler?^1 It was the only one who listened."}};
const Says thirsty{room_dw_b3bs_watercooler, "vovazoleft", no_water};
const Says wonders{room_dw_b3bs_watercooler, "vovazoright",
                   [](Addressable&, int) -> Reply { return global::flag[cooler_outcome] == outcome::beaten ? beaten_up : our_cooler; }};
const Talk not_allowed = {"cooler_hall_caught", {"* What the -- you's ain't allowed in here!"}};

}  // namespace

struct obj_b3bs_watercooler : Object<obj_b3bs_watercooler> {
    void create() override {
        visible = false;
        // Comes before the early return below, because step() uses spot even when there are no
        // lamps.
        put_things();
        if (global::flag[flag_ice_door_without_key] == 0) shut_west();
        // If the chest is already open, stealth stays empty and no lamps are made, so step() can't
        // start be_caught().
        if (global::flag[flag_cooler_chest] == 1) return end_stealth();
        stealth = make<obj_b3bs_stealth>();
        for (const Lamps& group : lamps) put_lamps(group);
        scr_stealth_drawmarkers();
    }

    void step() override {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // Both conditions must hold: with Rova at 1200, 600 the cooler stays hidden.
        if (cooler) cooler->visible = rova->x > 1080 && rova->y > 840;
        // Waits until d_ex() is false, so that the impact and the shaking don't break into a text.
        if (west && global::flag[flag_ice_door_without_key] != 0 && !d_ex()) open_west();
        if (stealth && global::flag[flag_cooler_chest] == 1 && !d_ex()) end_stealth();
        // Both sequences wait for act to be over, so a catch can't cut wake() short, and the
        // cooler can't interrupt a catch.
        if (act.over() && stealth && stealth->alert == obj_b3bs_stealth::caught) act = be_caught();
        // has_woken is never reset here, so the cooler wakes at most once for each time the room
        // is built.
        if (act.over() && !has_woken && global::interact == 0 && (spot->myinteract == interaction::on || touch(*spot, *rova))) act = wake();
        act.step();
    }

private:
    Ref<obj_b3bs_stealth> stealth;
    Ref<obj_marker> cooler, dark;
    // Also the sign that the way is still shut: step() calls open_west() only while this exists.
    Ref<> west;
    Ref<obj_trigger_interact> spot;
    bool has_woken = false;
    Sequence act;

    void put_things() {
        cooler = scr_dark_marker(1242, 936, spr_watercooler);
        scr_depth(cooler);
        spot = make<obj_trigger_interact>(1236, 996);
        scr_sizeexact(spot, 160, 80);
        make<obj_treasure_room>(1146, 980);
        const Ref<obj_marker> statue = scr_dark_marker(884, 684, spr_teevie_spring);
        statue->frame_speed = 0;
        statue->colour = stone;
        scr_depth(statue);
        const Ref<obj_readable_room1> plate = make<obj_readable_room1>(884, 684);
        // The tag under which spring answers with the statue's text.
        plate->extflag = "vur";
        scr_sizeexact(plate, 80, 96);  // the whole statue, so that it can be read from all sides
    }

    static void put_lamps(const Lamps& group) {
        // The first group is recognised by its five lamps. Another group with a count of 5 would
        // be turned too.
        const bool turned = the<obj_mainchara>()->x > from_the_east && group.count == 5;
        for (int i = 0; i < group.count; i++) {
            const Ref<obj_dw__backstagelight> it = make<obj_dw__backstagelight>(group.x + group.lamp_gap * i, group.y);
            it->type = obj_dw__backstagelight::beam;
            it->movetype = obj_dw__backstagelight::ellipse;
            it->detecttype = obj_dw__backstagelight::below_the_wall;
            it->drawlamp = false;
            it->wally = group.wally;
            it->range = group.range, it->xrange = turned ? -group.xrange : group.xrange;
            it->amplitude = group.amplitude;
            it->timer = group.timer + group.timer_lead * i, it->timerrate = group.timerrate;
        }
    }

    // --- The way in from the west ---------------------------------------------------------------------------------------------------

    void shut_west() {
        west = make<obj_solidblocksized>(0, 40);
        scr_size(west, 2, 6);
        dark = scr_marker(0, 40, spr_pxwhite);
        scr_size(dark, 80, 240);
        dark->colour = colour::black;
        dark->depth = layer::painted - 1;
    }
    void open_west() {
        safe_delete(west);
        safe_delete(dark);
        snd_play(snd_impact);
        scr_shakescreen();
    }

    // --- A caught party starts again in the hall ---------------------------------------------------------------------------------------

    Sequence be_caught() {
        const Ref<obj_b3bs_stealtharea> lane = touching<obj_b3bs_stealtharea>(*the<obj_mainchara>());
        // Found before the guard jumps out and kept as a copy, since both the guard and the
        // counters below need it. The lane can be empty, so it is tested before its extflag is
        // read.
        const std::string zone = lane ? lane->extflag : "";
        const Ref<obj_vovazo_arrives> guard = vovazo_jumps_out(36, zone);
        while (!guard->landed) co_await frames(1);
        co_await frames(12);
        co_await say(not_allowed);
        // A catch in "hard1", for example, adds 1 to flag_zone_catches + 3.
        for (const Zone& it : zones)
            if (it.tag == zone) global::flag[it.catches] += 1;
        send_party_to(world::room(), in_the_hall);
        // Never ends, so act isn't over and step() can't start a second catch or the cooler while
        // the party is being sent away.
        for (;;) co_await frames(60);
    }

    // --- The cooler, which fights when it is touched ---------------------------------------------------------------------------------------

    Sequence wake() {
        has_woken = true;
        hold_player(*this);
        snd_play_pitch(snd_refuse, 0.8);
        scr_emote(cooler, "!", 20);
        // Together with the 30 frames further down, this puts 64 frames between the touch and the
        // battle.
        co_await frames(34);
        snd_play(snd_splash);
        snd_play_delay(this, snd_splash, 8, 1, 1.1);
        co_await frames(30);
        cooler->depth = layer::boxes - 1;
        // Must be set before scr_battle(), so that the battle knows where its outcome goes. It
        // holds the flag's number, not its value.
        global::flag[flag_outcome_goes_to] = cooler_outcome.number;
        scr_battle(cooler_fights, battle_end::runs_back, {cooler});
    }
};
