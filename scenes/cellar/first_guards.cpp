// The first guard room, where the party learns to sneak: three still lights, a moving one, and a switch that turns all of them off.
#include <vector>

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "flags/studio.hpp"
#include "flags/temporary.hpp"
#include "flags/tv_world.hpp"
#include "gfx/fades.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/cellar.hpp"
#include "pictures/effects.hpp"
#include "pictures/tv_world.hpp"
#include "rooms/backstage.hpp"
#include "show/stealth/guards.hpp"
#include "show/stealth/searchlight.hpp"
#include "show/stealth/stealth.hpp"
#include "show/stealth/vovazo_arrives.hpp"
#include "show/stealth/zones.hpp"
#include "sounds/impacts.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

// 740 lies between the second light at x 606 and the third at 786. 900 lies between the third and
// the last at 966, so it also tells the still lights from the moving one.
constexpr double gives_up_at = 740, below_the_last = 900;  // Rova's x
constexpr double creeping = 2, dashing = 16;               // pixels per frame
constexpr double leaves_the_floor = 160;                   // y of the last light; above it, the floor is dark for two seconds
constexpr int into_the_cage = 4;                           // the entrance D of the room with the cages
constexpr draw::Point snacks{76, 120}, way_on{196, 120};

const Talk sneaking_sucks = {"guards_sneaking_sucks",
                             {{"daroz", 'K', "* Hey^1, uh^1, Rova?"},
                              {"daroz", '1', "* So^1, uh^1, sneaking actually really sucks."},
                              {"daroz", '2', "* Let's just go super fast."},
                              "* (You and Daroz decided to go really really fast in every Stealth Zone.)"}};
const Talk locked = {"guards_locked", {"* (The door is locked by some garbage mechanism.)"}};

const Talk a_switch = {"guards_switch", {"* (Inside the trash...)", "* (..^1. was a switch!)"}};
const Talk what_it_did = {"guards_lights_out",
                          {{"daroz", '6', "* Whoa^1, all the lights went out."}, {"duzazi", 'J', "* And back there^1, those heavy doors went \"clunk\"!"}}};
const Talk pressed_too_far = {"guards_switch_again",
                              {"* (Inside the trash is a switch^1, but it's pressed down too far.)", "* (Reaching it would mean climbing into the trash.)",
                               "* (Also^1, it would turn the lights back on.)"},
                              {"Climb#into the#trash", "#Forget it"}};
const Talk everyone_climbs = {"guards_climb", {"* (Everyone climbed into the trash.)"}};
const Talk no_way = {"guards_climbed", {"* (...)", "* (..^1. there's no way to unpress the switch.)"}};

}  // namespace

struct obj_stealth_mode_scene;

// Builds the room from the flags and then runs one sequence at a time in act: being caught, giving
// up sneaking or trying a locked door. The can with the switch reaches it from outside through
// open_doors.
struct obj_dw_b3bs_vovazo_a : Object<obj_dw_b3bs_vovazo_a> {
    void create() override {
        visible = false;
        stealth = make<obj_b3bs_stealth>();
        // The lights and the locked doors hang on the same flag, so a party that comes back after
        // pressing the switch finds neither.
        if (global::flag[flag_lights_off] == 0) put_lights();
        if (global::flag[flag_ice_door_without_key] == 0) wall_off_the_end();
        scr_dark_marker_depth(344, 142, layer::painted, scr_loc_get_sprite("spr_dw_ch3_b3bs_stealthzone"));
        scr_stealth_drawmarkers();
        scr_dark_marker_depth(snacks.x, snacks.y, layer::painted, spr_b3bs_shop_door);
        scr_dark_marker_depth(way_on.x, way_on.y, layer::painted, spr_b3bs_open_door);
        if (global::flag[flag_lights_off] == 0) lock_doors();
        make<obj_stealth_mode_scene>();
    }

    void step() override {
        stealth->stealthspeed = global::flag[flag_sneaks_fast] == 0 ? creeping : dashing;
        if (act.over()) begin_something();
        act.step();
    }

    // Called by the can when its switch is pressed. Destroys both blocks of each door; with the
    // lock gone too, begin_something can't start find_door_locked any more.
    void open_doors() {
        for (const Ref<>& it : shut) it->destroy();
        shut.clear();
        safe_delete(lock);
    }

private:
    Ref<obj_b3bs_stealth> stealth;
    // Overwritten on each pass of put_lights, so it ends up as the moving light at x 966. Stays
    // empty if the lights are already off.
    Ref<obj_dw__backstagelight> last_light;
    std::vector<Ref<>> shut;  // blocks of the doors to the next room and to the snacks
    Ref<obj_trigger_interact> lock;
    Sequence act;

    void begin_something() {
        const double rova_x = the<obj_mainchara>()->x;
        // Comes before the test for a held player or an open text, so that being caught counts
        // even then.
        if (stealth->alert == obj_b3bs_stealth::caught) act = be_caught();
        if (global::interact != 0 || d_ex()) return;
        // The sequence sets this flag at its end, so it doesn't start again although Rova still
        // stands beyond x 740.
        if (global::flag[flag_sneaks_fast] == 0 && rova_x > gives_up_at) act = give_up_sneaking();
        else if (lock && lock->myinteract == interaction::on) act = find_door_locked();
    }

    void put_lights() {
        for (const double at : {426, 606, 786, 966}) {
            // Of the four, just 966 is beyond 900: that light starts lower and goes up and down.
            // 426, 606 and 786 stand still at y 272.5.
            const bool moves = at > below_the_last;
            const Ref<obj_dw__backstagelight> light = make<obj_dw__backstagelight>(at, moves ? 316 : 272.5);
            light->type = obj_dw__backstagelight::beam;
            light->rate = 32;
            light->lane = 40;
            light->movetype = moves ? obj_dw__backstagelight::up_and_down : obj_dw__backstagelight::still;
            light->detecttype = moves ? obj_dw__backstagelight::near_the_wall : obj_dw__backstagelight::whatever_it_lights;
            last_light = light;
        }
    }

    // Puts a wall at the room's end, as dark as the surroundings, with the rim that the floor has everywhere.
    static void wall_off_the_end() {
        // The dark piece starts at x 1440, and the two strips of rim stand before it at 1438 and
        // 1436. All three are solid, so the party is stopped at 1436.
        constexpr double end = 1440, rim = 2, floor_y = 240, floor_height = 122;
        constexpr struct {
            double x, y, width, height;
            Colour colour;
        } walls[] = {{end, 80, 360, 290, rgb(13, 10, 20)},
                     {end - rim, floor_y, rim, floor_height, rgb(140, 100, 68)},
                     {end - 2 * rim, floor_y, rim, floor_height, rgb(56, 36, 28)}};
        for (const auto& it : walls) {
            const Ref<> wall = make<obj_solidblocksized>(it.x, it.y);
            wall->mask = wall->sprite = spr_pxwhite;
            wall->xscale = it.width, wall->yscale = it.height;
            wall->colour = it.colour;
            wall->visible = true;
            wall->depth = layer::painted - 1;
        }
    }

    void lock_doors() {
        for (const auto& [at_x, at_y] : {way_on, snacks}) {
            const Ref<> door = make<obj_solidblocksized>(at_x, at_y);
            door->mask = door->sprite = spr_dw_ch3_b3bs_closeddoor;
            scr_darksize(door);
            door->visible = true;
            // One less than the open door's picture, which create puts at the same point, so the
            // closed door covers it until open_doors removes it.
            door->depth = layer::painted - 1;
            shut.push_back(door);
            shut.push_back(make<obj_solidblocksized>(at_x, 220));  // flush with the wall, so that it doesn't stop a party that sneaks along the wall
            scr_sizeexact(shut.back(), 88, 30);
        }
        // One trigger serves both doors: from x 76 and 206 wide, it reaches 282, and the strip
        // before the second door spans 196 to 284.
        lock = make<obj_trigger_interact>(snacks.x, 205);
        scr_sizeexact(lock, 206, 60);
    }

    Sequence says(const Talk& talk) {
        // Just holds the player. The caller has to free them afterwards, as find_door_locked does,
        // or send the party away, as be_caught does.
        hold_player(*this);
        co_await say(talk);
    }
    Sequence be_caught() {
        const Ref<obj_vovazo_arrives> guard = vovazo_jumps_out();
        while (!guard->landed) co_await frames(1);
        co_await frames(12);
        co_await says(guard_not_allowed);
        // Tells the cage room which hint to give: 1 for a still light, 2 for the moving one.
        // Caught at x 800, Rova gets 1; at 950 she gets 2.
        global::tempflag[temp::lit_by] = the<obj_mainchara>()->x < below_the_last ? 1 : 2;
        send_party_to(room_dw_b3bs_jail1, into_the_cage);
        // Doesn't end, so act.over() stays false and begin_something can't start this sequence
        // again while the room is being left.
        for (;;) co_await frames(60);
    }
    Sequence give_up_sneaking() {
        hold_player(*this);
        // Not awaited yet, so that the lamp can be moved while the text is open. The box is waited
        // for after the loop.
        const Ref<obj_dialoguer> box = say(sneaking_sucks);
        // During the talk, the last lamp moves on until its light leaves the floor. So the party gets past it if the player runs at once.
        double before = 0;
        // Ends in the frame in which the light crosses y 160 on its way up: before at 163 and y at
        // 159 stops it. A light that is already above, say at 150, has to come down and rise
        // again, because before starts at 0 and then holds 150.
        while (last_light && (before <= leaves_the_floor || last_light->y > leaves_the_floor)) {
            before = last_light->y;
            last_light->timer += 2;  // faster than usual, to keep the wait short
            co_await frames(1);
        }
        co_await box;
        global::flag[flag_sneaks_fast] = 1;
        free_player(*this);
    }
    Sequence find_door_locked() {
        co_await says(locked);
        // Reset after the text; otherwise begin_something would find the lock still on and start
        // over at once.
        lock->myinteract = interaction::off;
        free_player(*this);
    }
};

// --- The can with the switch ----------------------------------------------------------------------------------------------------

struct obj_dw_ch3_b3bs_vovazoa_trashswitch : Object<obj_dw_ch3_b3bs_vovazoa_trashswitch, obj_interactablesolid> {
    bool is_done = false;  // the party has climbed into it
    FIELDS(is_done)

    obj_dw_ch3_b3bs_vovazoa_trashswitch() { sprite = spr_b3bs_trashcan; }
    void create() override {
        Parent::create();
        scr_darksize(this);
        scr_depth(this);
        frame_speed = 0;
        frame = global::flag[flag_lights_off] == 0 ? 0 : 1;
    }
    void addressed() override {
        // Ignores the player while a sequence runs and after everyone has climbed in.
        if (is_done || !act.over()) return;
        frame = 1;
        hold_player(*this);
        myinteract = interaction::on;
        act = global::flag[flag_lights_off] == 0 ? find_switch() : look_again();
    }
    void step() override {
        act.step();
        remark.step();
    }

private:
    // remark is separate because find_switch ends right after starting it, while the remark still
    // has to wait its 5 frames.
    Sequence act, remark;

    Sequence find_switch() {
        co_await say(a_switch);
        snd_play(snd_impact);
        scr_shakescreen();
        destroy_all<obj_dw__backstagelight>();
        the<obj_dw_b3bs_vovazo_a>()->open_doors();
        global::flag[flag_lights_off] = 1;
        release_player(*this);
        remark = notice_doors();
    }
    // Tells the player about the doors, which are out of sight.
    static Sequence notice_doors() {
        co_await frames(5);  // until just before confirm works again, so that the can isn't searched first
        clear_holders();
        say(what_it_did)->free = 1;
    }
    Sequence look_again() {
        co_await say(pressed_too_far);
        if (global::choice == 0) co_await climb_in();
        release_player(*this);
    }
    Sequence climb_in() {
        constexpr int fades_for = 30;
        const Ref<obj_marker> black = scr_marker(camerax() - 10, cameray() - 10, spr_pxwhite);
        scr_size(black, camerawidth() + 20, cameraheight() + 20);
        black->colour = colour::black;
        black->depth = layer::veil;
        black->alpha = 0;
        scr_lerpvar(black, &Instance::alpha, 0, 1, fades_for);
        say(everyone_climbs);
        // One frame more than the fade takes, so the screen is fully black before the end of the
        // text is waited for.
        co_await frames(fades_for + 1);
        while (d_ex()) co_await frames(1);
        co_await frames(15);
        // Not awaited, because the loop below watches which text is showing: the black starts to
        // clear with that one, while the box is still open.
        say(no_way);
        while (d_ex() && scr_getmsgno_d() != no_way.message(2)) co_await frames(1);
        scr_lerpvar(black, &Instance::alpha, 1, 0, fades_for);
        scr_doom(black, fades_for + 1);
        co_await frames(fades_for);
        while (d_ex()) co_await frames(1);
        is_done = true;
    }
};
