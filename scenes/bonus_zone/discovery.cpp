// The host discovers the thieves in his secret bonus zone.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/far_halls.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/host.hpp"
#include "scenes/bonus_zone/zone.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"
#include "sounds/walking.hpp"

namespace {

constexpr double discovered_at = 1430;
constexpr int one_prize = 60;  // frames

const Talk my_noise = {"bonus_my_noise", {{"darud", "\\s0* WHO'S making that rummaging noise!? That's MY rummaging noise!"}}};
const Talk so_secret = {"bonus_so_secret", {{"darud", "* My bonus zone! It was so SECRET! It had a SIGN that said so!"}}};
const Talk my_car = {"bonus_my_car", {{"darud", "* HEY! That's my CAR!"}, {"darud", "* Oh^1, nobody was going to WIN it! I asked the WHEEL!"}}};
const Talk test_drive = {"bonus_test_drive", {{"darud", "* I only take it for a daily test drive! To the FRIDGE!"}}};
const Talk rip_off = {"bonus_rip_off", {{"darud", "* You RIP-OFF artists! Those are my COOKIES!"}}};
const Talk contract = {"bonus_contract", {{"darud", "* You all have a television CONTRACT! I have it right HERE!"}}};
const Talk pizza = {"bonus_pizza", {{"darud", "* ...This is a menu.^1 For pizza."}, {"darud", "* Where did I put the contracts!? Who MOWED in here!?"}}};
const Talk do_not_care = {"bonus_do_not_care", {{"darud", "* ..."}, {"darud", "* You know what!? I don't CARE! Take it! Take the GUM!"}}};
const Talk something_big = {"bonus_something_big", {{"darud", "* I have something BIGGER! VERY secret! And THAT you'll never get!"}}};
const Talk laughs = {"bonus_laughs", {{"darud", "* Ha! Ha ha! HAAA!"}}};

}  // namespace

// over() sets the flag, so the scene isn't due a second time.
bool obj_room_teevie_bonus_zone::due() const { return global::flag[flag_bonus_zone_found] == 0; }
bool obj_room_teevie_bonus_zone::ready() { return global::interact == 0 && the<obj_mainchara>()->x >= discovered_at; }

// The flight and the thefts are sequences of their own, stepped beside the script so that they go
// on while the host talks. Without these steps, the wait for fleeing.over() in party_hides() would
// never end.
void obj_room_teevie_bonus_zone::step() {
    obj_story_scene::step();
    fleeing.step();
    stealing.step();
}

Sequence obj_room_teevie_bonus_zone::all_run() {
    for (const Ref<obj_dw_zezeruv_rummage>& it : diggers) it->pause();
    co_await frames(30);
    for (const Ref<obj_dw_zezeruv_rummage>& it : diggers) it->look_out();
    // A Zezeruv inside a chest ducks for 14 frames before leaping out, so this one sound falls on
    // the leap of them all.
    co_await frames(14);
    snd_play(snd_jump);
    co_await frames(65);
}

// Steals the prizes from the last to the first, then the chests, until `goes_on` is false.
Sequence obj_room_teevie_bonus_zone::all_steal() {
    goes_on = true;
    // The index is unsigned, so it is tested before it is lowered: four entries give 3, 2, 1, 0,
    // and an empty list is skipped.
    for (const auto* list : {&shown, &chests})
        for (std::size_t i = list->size(); i-- > 0;) {
            // Tested before a theft, not during one: clearing goes_on stops the next theft and
            // lets the current one finish.
            if (!goes_on) co_return;
            (*list)[i]->start_stealing();
            co_await frames(one_prize);
        }
}

// Writes the scene as a script of c_ calls, which play out later. What has to happen at a certain
// point of it, such as the start of all_run(), is therefore wrapped in c_script().
void obj_room_teevie_bonus_zone::play() {
    // The host starts 200 pixels left of the view and comes in during host_sees_theft(). The actor
    // can be looked up only after add_host().
    host = add_host(cast, camerax() - 200, cameray() + 260);
    darud = the<obj_actor_darud>();
    darud->sprite = spr_darud_grasp;
    c_say(my_noise);
    c_msgside("bottom");
    c_soundplay(snd_alert);
    for (const int who : {cast.rova, cast.daroz, cast.duzazi}) {
        // A negative number means that this member is not in the party.
        if (who < 0) continue;
        c_sel(who);
        c_emote("!", 30);
        c_facing("l");
    }
    c_script([this] { fleeing = all_run(); });
    c_wait(30);
    party_hides();
    host_sees_theft();
    host_runs_out_of_words();
    party_comes_back();
}

void obj_room_teevie_bonus_zone::party_hides() {
    // The three walk at the same time, and the delays count from a common start. Rova takes 10
    // frames, then 10 from frame 11, then 10 from frame 22, and is there at 32. Duzazi, with time
    // 22, arrives at 34 + 16 = 50.
    for (const auto& [who, behind, y, time] : {std::tuple{cast.rova, 1674.0, 128.0, 10}, {cast.daroz, 1714.0, 120.0, 16}, {cast.duzazi, 1774.0, 120.0, 22}}) {
        if (who < 0) continue;
        c_sel(who);
        c_walkdirect(1574, 0, time);
        c_delaywalkdirect(time + 1, 1574, y, 10);
        c_delaywalkdirect(time + 12, behind, y, std::min(time, 16));
    }
    // Rova passes 1610 on the last leg, from 1574 to 1674, so the sliding sound comes with the
    // dive behind the chest.
    c_wait_until([this] { return cast.rova_actor->x >= 1610; });
    c_soundplay(snd_slide_start);
    c_wait_until([this] { return fleeing.over(); });
    c_wait(20);
}

void obj_room_teevie_bonus_zone::host_sees_theft() {
    const double comes_to = camerax() + 120;
    c_sel(host);
    c_soundplay(snd_impact);
    c_var_lerp_to_instance(darud, &Instance::x, comes_to, 15, ease::back, ease::out);
    c_wait(30);
    c_shakeobj();
    c_host(stance::grasping);
    c_say(so_secret);
    // Needs at least four prizes in the list. all_steal() comes by this one again later, where
    // start_stealing() ignores it.
    c_script([this] { shown[3]->start_stealing(); });
    c_wait(60);
    c_host(stance::shivering, spr_darud_grasp);
    c_shakeobj();
    c_wait(15);
    c_say(my_car);
    c_host(stance::laughing);
    c_say(test_drive);
}

void obj_room_teevie_bonus_zone::host_runs_out_of_words() {
    // Runs in the background during the host's lines, with a new theft about every 60 frames.
    c_script([this] { stealing = all_steal(); });
    c_wait(30);
    c_host(stance::shivering, spr_darud_grasp_b);
    c_say(rip_off);
    c_host(stance::pointing_up);
    c_say(contract);
    c_host(stance::at_rest);
    c_say(pizza);
    c_host(stance::grasping_wildly);
    c_wait(15);
    c_host(stance::at_rest);
    c_say(do_not_care);
    c_host(stance::laughing);
    // The automatic depth has to be off first, or it would replace the fixed one.
    c_autodepth(false);
    c_depth(layer::foreground - 1010);  // in front of the chest behind which the party hides
    // Comes before clean_up_zone(), so that no new theft begins while the zone is being cleared.
    c_script([this] { goes_on = false; });
    c_wait(5);
    c_say(something_big);
    c_var_lerp_to_instance(darud, &Instance::x, camerax() + camerawidth() + 100, 30, ease::cubic, ease::in);
    c_say(laughs);
    c_script([this] { clean_up_zone(); });
}

void obj_room_teevie_bonus_zone::party_comes_back() {
    c_wait(60);
    // Back the same way and again at the same time. The last leg starts at 2 * time + 2 and takes
    // 24 frames: Rova arrives at 66 and Duzazi at 90, which the wait of 95 covers.
    for (const auto& [who, stands, y, time] : {std::tuple{cast.rova, 1350.0, 190.0, 20}, {cast.daroz, 1400.0, 176.0, 26}, {cast.duzazi, 1460.0, 180.0, 32}}) {
        if (who < 0) continue;
        c_sel(who);
        c_walkdirect(1574, 124, time);
        c_delaywalkdirect(time + 1, 1574, y, time);
        c_delaywalkdirect(2 * time + 2, stands, y, 24);
    }
    c_wait(95);
    c_sel(cast.rova);
    c_facing("d");
    c_pannable(true);
    c_panobj(cast.rova_actor, 15);
    c_wait(16);
    c_pannable(false);
    c_party_back();
}

void obj_room_teevie_bonus_zone::over() {
    global::flag[flag_bonus_zone_found] = 1;
    global::facing = facing::down;
    treasure_large->depth = layer::standing_at(200);
}
