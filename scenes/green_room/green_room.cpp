/*
 * Fills a room according to global::plot and plays the scenes that belong to it. create() places
 * the guests and may request a scene by setting con; other code can request one later in the same
 * way. step() turns a request into running and calls the matching method; the scenes here start
 * with begin() and then queue cutscene verbs. Once the cutscene object is gone, step() calls
 * end(), which frees the player and writes plot_after to global::plot. The guard's talk works
 * differently: it is a Sequence that is stepped while con stays idle.
 */
#include "scenes/green_room/green_room.hpp"

#include "core/border.hpp"
#include "core/controls.hpp"
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"
#include "flags/texts.hpp"
#include "overworld/camera.hpp"
#include "overworld/scenery/musicer.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/people.hpp"
#include "pictures/stage.hpp"
#include "pictures/zezeruv.hpp"
#include "save/chapter_file.hpp"
#include "scenes/cover.hpp"
#include "scenes/show/word_card.hpp"
#include "scenes/shut_doors.hpp"
#include "sounds/moves.hpp"
#include "text/dialoguer.hpp"
#include "text/funnytext.hpp"

struct obj_dw_ch3_dizura_spin;
struct obj_yogurt_break;

namespace {

// --- They arrive ---------------------------------------------------------------------------------------------------------------

const Talk a_place = {"green_arrival_a_place", {{"duzazi", 'E', "* Oh!^1 There are... cushions.^1 And a bar.^1 And nobody is shouting."}}};
// \O0 here and \O1 in relax stand for the funny texts 0 and 1, which arrive() sets up before it
// says either line.
const Talk how_green = {"green_arrival_how_green", {{"darud", "* HOW DO YOU LIKE&MY \\O0!?^1&You can EAT the plant!"}}};
const Talk relax = {"green_arrival_relax", {{"darud", "* Round two isn't wet enough yet!^1 So put your feet up and&\\O1!!"}}};

// --- Later they have doubts ---------------------------------------------------------------------------------------------------------

const Talk get_ready = {"green_later_get_ready", {{"duzazi", '2', "* Well!^1 We'd better get ready for the next round."}}};
const Talk if_you_like = {"green_later_if_you_like", {{"duzazi", 'Q', "* I'm happy as long as Daroz wants to play.^1 In here^1, I can come along."}}};
const Talk says_nothing = {"green_later_says_nothing", {{"daroz", '1', "* ..."}}};
const Talk the_last = {"green_later_the_last",
                       {{"daroz", '1', "* That last one was fun.^1 Like^1, REALLY fun."},
                        {"daroz", 'D', "* But he'll always have one more.^1 Till we can't stand it."},
                        {"daroz", 'V', "* I don't wanna get sick of this.^1 Of US."},
                        {"daroz", 'D', "* Rova.^1 Go tell him^1, over at the stage.^1 The next one's the last."}}};

// --- Dizura --------------------------------------------------------------------------------------------------------------------------

const Talk what_are_you_doing = {"green_dizura",
                                 {{"dizura", '8', "* Ooh la la!^1 Dear friend!^1 How cool you looked on the tiny screen!"},
                                  {"daroz", 'G', "* DIZURA!?^1 What are you doing in HERE?"},
                                  {"daroz", 'C', "* Don't you turn to stone in a place like this?"},
                                  {"dizura", '1', "* Oh^1, but of course!^1 Only not on weekdays."},
                                  {"dizura", '2', "* Dizura has found a JOB!^1 In the games factory!"},
                                  {"duzazi", 'J', "* What do you make there?"},
                                  {"dizura", '7', "* Mistakes!^1 This week he has broken only FOUR controllers!"},
                                  {"dizura", '3', "* Now he must press buttons^1, for pennies!^1 Till the next stages!"}}};

void play_room_music() { start_into_silence("greenroom_detune.ogg", 0.7); }

}  // namespace

// The late room gets neither put_guests() nor put_guard(). If comes_from_behind() is true, the
// function returns before con is set, so no scene starts on that way in.
void obj_room_green_room::create() {
    global::flag[flag_texts_take_their_time] = global::flag[flag_menu_shut] = 0;
    gather_the_party();
    if (global::plot >= plot::alone_with_host) {
        put_late_room();
        if (comes_from_behind()) return stand_behind_the_bar();
        welcome_back();
        return show_the_way();
    }
    point_to_the_stars();
    put_guests();
    put_guard();
    if (comes_from_behind()) return stand_behind_the_bar();
    // Both scenes change the plot through plot_after, and that keeps them from repeating: after
    // the unhappy talk it is had_enough, which fails the test below.
    if (global::plot <= plot::first_round_over) con = arrival;
    else if (global::plot >= plot::concert_over && global::plot < plot::had_enough) con = unhappy_talk;
    welcome_back();
    if (global::plot == plot::cameras_off) make(type_of<obj_yogurt_break>(), 0, 0);
    if (con == idle) return;
    // The cover also tells begin() to put the three at fixed places. The scene itself fades it
    // out.
    white = cover(colour::white, layer::before_the_scene);
    the<obj_border_controller>()->hide_border(1, colour::white);
}

// The followers are remade only if somebody was missing. The comma makes joining and came = true
// both part of the if.
void obj_room_green_room::gather_the_party() {
    bool came = false;
    for (const int character : {who::daroz, who::duzazi})
        if (!scr_havechar(character)) scr_getchar(character), came = true;
    if (came) make_followers();
}

void obj_room_green_room::put_guests() {
    if (global::plot >= plot::concert_over) {
        for (obj_npc_room& it : each<obj_npc_room>())
            if (it.extflag == "zezeruv") it.destroy();
        make<obj_dw_ch3_dizura_spin>(1020, 380);
        const auto one_of_three = [](double x, double y, Sprite picture) {
            const Ref<obj_marker> it = scr_dark_marker(x, y, picture);
            it->frame_speed = 0.1;
            scr_depth(it);
        };
        one_of_three(776, 222, spr_npc_dezoda_talk);
        one_of_three(846, 204, spr_npc_rozozi);
        one_of_three(922, 222, spr_npc_rerozi_talk);
        const Ref<obj_readable_room1> all_three = make<obj_readable_room1>(776, 240);
        all_three->extflag = "rozozi";
        // 214 wide from x 776 reaches to 990, so one area answers for all three, the last of whom
        // stands at 922.
        scr_sizeexact(all_three, 214, 100);
        return;
    }
    dezoda = add_moving_npc(798, 220, "dezoda_gaming", spr_npc_dezoda_blush_gaming, 0.1);
    if (global::flag[flag_dezoda_comforted] == 0) gambler = add_moving_npc(890, 214, "zezeruv_gaming", spr_npc_zezeruv_gaming, 0.12);
    if (global::flag[flag_dizura_has_a_job] != 0) return;
    dizura = add_moving_npc(92, 118, "dizura", spr_dizura_rt, 0);
    shut_way = make<obj_solidblock>(0, 160);
    scr_sizeexact(shut_way, 70, 120);
}

// Dizura blocks the exit on the left. True if the player walks against it.
bool obj_room_green_room::walks_into_dizura() const {
    constexpr double at_arms_length = 6;
    // shut_way is tested before it is dereferenced, since it is empty when Dizura isn't here. Up
    // counts as well as left; a gap of 5 starts the scene, one of 6 doesn't.
    return con == idle && shut_way && global::interact == 0 && (left_h() || up_h()) && gap_between(*the<obj_mainchara>(), *shut_way) < at_arms_length;
}

void obj_room_green_room::step() {
    // Comes before all the returns, because the guard's talk runs while con is idle.
    guard_scene.step();
    if (walks_into_dizura()) con = dizura_has_a_job;
    if (con == running && !exists<obj_cutscene_master>()) return end();
    // An open dialogue only postpones a request: con keeps its value and is looked at again in the
    // next step.
    if (con == idle || con == running || d_ex()) return;
    // Covers 40 to 42, so darkens and leaves come here too, step after step, and aren't turned
    // into running.
    if (con >= back_on_air && con <= leaves) return go_back_on_air();
    if (con == alone_to_the_stars && global::interact != 0) return;  // the box still holds the player
    if (con == asks_the_guard) {
        // Cleared at once, as this talk doesn't finish through end(): ask_the_guard() holds the
        // player itself.
        con = idle;
        guard_scene = ask_the_guard();
        return;
    }
    // Kept in a copy, since con has to be running from here on for the check above to notice the
    // end.
    const Con scene = con;
    con = running;
    // By default the plot stays as it is. arrive() and talk_of_the_next_round() overwrite this, so
    // it has to be set before they are called.
    plot_after = global::plot;
    if (scene == arrival) arrive();
    if (scene == unhappy_talk) talk_of_the_next_round();
    if (scene == dizura_has_a_job) meet_dizura();
    if (scene == dezoda_alone) comfort_dezoda();
    if (scene == alone_to_the_stars) go_in_alone();
    c_party_back();
}

void obj_room_green_room::end() {
    con = idle;
    safe_delete(white);  // without it, the next scene begins where the three stand
    free_player(*this);
    global::facing = facing::down;
    the<obj_mainchara>()->onebuffer = 5;
    // A scene that leaves the plot alone, such as Dizura's, ends here without a save. Otherwise
    // the plot is written first, so that the save contains it.
    if (global::plot == plot_after) return;
    global::plot = plot_after;
    play_room_music();
    scr_tempsave();
}

// Has to come first in a scene: it makes the cutscene and fills cast, whose slots the verbs
// select. x and y count only while the white cover exists; arrive() passes 350 and 133, which puts
// Daroz at 296, 117 and Duzazi at 230, 119.
void obj_room_green_room::begin(double x, double y) {
    hold_player(*this);
    global::facing = facing::down;
    scr_cutscene_make(this);
    cast = scr_maincharacters_actors();
    if (!white) return;
    // The two scenes that fade in from white begin with the three at fixed places.
    cast.rova_actor->put(x, y);
    cast.daroz_actor->put(296, y - 16);
    cast.duzazi_actor->put(230, y - 14);
    for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.daroz_actor, cast.duzazi_actor}) scr_actor_facing(actor, "r");
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    setxy(player, x, y);
}

void obj_room_green_room::arrive() {
    begin(350, 133);
    camerax_set(the<obj_mainchara>()->view_place().x);  // else the card would jump with the view's first move
    const WordCard card(layer::before_the_scene - 2);
    const int host = add_host(cast, 1300, 276);
    plot_after = plot::rested;
    c_msgside("bottom");
    c_wait(20);
    // The script runs after arrive() has returned, so it takes the card by value.
    c_script([card] {
        card.destroy();
        the<obj_border_controller>()->show_border(1);
    });
    c_var_lerp_instance(white, &obj_marker::alpha, 1, 0, 12);
    c_wait(30);
    c_say(a_place);
    c_soundplay(snd_slide_start);
    c_sel(host);
    c_walkdirect_wait(500, 276, 10);
    c_host(stance::cheering);
    for (const int who : {cast.daroz, cast.duzazi}) {
        c_sel(who);
        c_emote("!", 20);
    }
    c_wait(15);
    c_script([] {
        scr_funnytext_init(0, 0, langopt(-14, -20), scr_loc_get_sprite("spr_funnytext_green_room"));
        scr_funnytext_init(1, 0, -20, scr_loc_get_sprite("spr_funnytext_relax"));
    });
    c_say(how_green);
    c_host(stance::pointing_up);
    c_say(relax);
    c_soundplay(snd_slide_start);
    c_sel(host);
    c_walkdirect_wait(1100, 276, 30);
    c_wait(30);
    c_sel(cast.rova);
    c_facing("d");
}

void obj_room_green_room::talk_of_the_next_round() {
    begin(360, 134);
    plot_after = plot::had_enough;
    c_msgside("bottom");
    c_sel(cast.daroz);
    c_facing("darozunhappy");
    for (const int who : {cast.daroz, cast.duzazi}) {
        c_sel(who);
        c_facing("d");
    }
    // Still under the full white, so the turns before it aren't seen.
    c_wait(2);
    c_script([] { the<obj_border_controller>()->show_border(); });
    c_var_lerp_instance(white, &obj_marker::alpha, 1, 0, 30);
    c_wait(60);
    for (const int who : {cast.daroz, cast.duzazi}) {
        c_sel(who);
        c_facing("r");
    }
    c_wait(15);
    c_sel(cast.rova);
    c_facing("l");
    c_say(get_ready);
    c_wait(30);
    c_say(if_you_like);
    c_say(says_nothing);
    c_sel(cast.daroz);
    c_facing("d");
    c_wait(20);
    // Messages count from 1: Daroz turns left at the third and right at the fourth, while the talk
    // goes on.
    c_say_on(the_last);
    c_wait_box(the_last.message(3));
    c_facing("l");
    c_wait_box(the_last.message(4));
    c_facing("r");
    c_wait_talk();
    c_sel(cast.rova);
    c_facing("d");
}

void obj_room_green_room::meet_dizura() {
    begin(0, 0);
    c_sel(cast.rova);
    c_walkdirect(204, 138, 14);
    c_sel(cast.daroz);
    c_walkdirect(170, 98, 12);
    c_sel(cast.duzazi);
    // At 16 frames this is the longest of the three walks, so waiting for it waits for all of
    // them.
    c_walkdirect_wait(242, 102, 16);
    c_all_look(cast, "l");
    c_wait(5);
    // 14 pixels up and down again, 4 frames each way. The numbers start from the y of 118 that
    // put_guests() gives Dizura and have to change along with it. The way down isn't waited for.
    const auto hop = [this] {
        c_var_lerp_instance(dizura, &Instance::y, 118, 104, 4);
        c_wait(4);
        c_var_lerp_instance(dizura, &Instance::y, 104, 118, 4);
    };
    c_soundplay(snd_jump);
    hop();
    c_say_on(what_are_you_doing);
    c_wait_box(what_are_you_doing.message(2));
    c_sel(cast.daroz);
    c_emote("!", 20);
    c_wait_box(what_are_you_doing.message(5));
    c_soundplay(snd_jump);
    hop();
    c_wait_box(what_are_you_doing.message(7));
    for (const Sprite turn : {spr_dizura_dt, spr_dizura_lt, spr_dizura_ut, spr_dizura_rt}) {
        c_var_instance(dizura, &Instance::sprite, turn);
        c_wait(3);
    }
    c_wait_talk();
    c_soundplay(snd_slide_start);
    c_script([this] { dizura->sprite = spr_dizura_lt, dizura->frame_speed = 0.2; });
    c_var_lerp_instance(dizura, &Instance::x, 92, -60, 60, ease::quad, ease::out);
    c_wait(60);
    // The flag keeps Dizura and the block out of later visits. Deleting shut_way opens the exit
    // and stops walks_into_dizura() from asking for the scene again.
    c_script([this] {
        global::flag[flag_dizura_has_a_job] = 1;
        safe_delete(dizura);
        safe_delete(shut_way);
    });
}
