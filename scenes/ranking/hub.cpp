/*
 * Builds the hall of ranks from the rank in board_flag() and runs its two scenes. create() places
 * the clerk, the NPCs, the doors and the curtains, and takes the clerk away again once the plot
 * has reached alone_with_host. A scene begins when con holds its value: step() waits for any open
 * dialoguer, holds the player, queues the cutscene, and frees the player when the cutscene master
 * is gone. The clerk's scene also opens the way on the right. open_doors() reads flag_z_way_open,
 * so create() resets that flag first.
 */
#include "scenes/ranking/hub.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "cutscene/verbs.hpp"
#include "flags/board.hpp"
#include "flags/night.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "gfx/shadows.hpp"
#include "gfx/shake.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/people.hpp"
#include "pictures/ranking.hpp"
#include "pictures/studio.hpp"
#include "scenes/backstage_song.hpp"
#include "scenes/ranking/doors.hpp"
#include "show/halls/snow.hpp"
#include "show/ranks.hpp"
#include "sounds/moves.hpp"
#include "text/dialoguer.hpp"
#include "text/writer.hpp"

namespace {

constexpr double clerk_x = 825, clerk_y = 126;
constexpr double seam = 276;    // y at which a lowered curtain joins the one above it, at both ends of the hall
constexpr int goes_up_in = 12;  // frames

const Talk no_letter = {"ranking_z",
                        {"* Welcome to the ABC-Rank rewards room.", "* ...", "* Unfortunately^1, you didn't earn rank A^1, B^1, or C.",
                         "* You..^1. aren't allowed to use any of these doors.", "* ...", "* There is one room..^1. for people like you..."}};

// For a false S-rank: the sign and the doors accept it, but the clerk notices the paint.
const Talk painted_letter = {"ranking_z_painted",
                             {"* Welcome to the ABC-Rank rewards room.", "* RANK S!^1 You're a STAR!^1 You may use every door!", "* ...",
                              "* (The S has left some paint on his hand.)", "* There is one more room..^1. for people who paint..."}};

const Talk it_went_up = {"ranking_z_curtain", {{"daroz", '3', "* People like US^1, huh?"}, {"daroz", 'F', "* ...Dude.^1 The curtain on the right went up."}}};

// --- Rerozi, without Dezoda ---------------------------------------------------------------------------------------------------

const Talk good_evening = {"ranking_rerozi",
                           {"* Good evening^1, good evening^1, and good evening!", "* The green room was taken.^1 By HER.^1 So I shine in here.^1 Can I help?"},
                           {"#Weather#report", "#Nothing"}};
const Talk forecast = {"ranking_rerozi_forecast",
                       {"* Tomorrow: sun!^1 The day after: sun!^1 Sun on all channels!", "* With a little drizzle..^1. in the west..^1. of my face."}};
const Talk sobs = {"ranking_rerozi_sobs", {"* She always did the drizzle!!"}};
const Talk dried_out = {"ranking_rerozi_dried_out",
                        {"* Do you know what a sun does alone?^1 It looks at itself.", "* I have had a sunburn since Tuesday.^1 On the INSIDE."}};
const Talk sobs_again = {"ranking_rerozi_sobs_again", {"* Nobody has called me \"too much\" for DAYS!"}};
const Talk what_now = {"ranking_rerozi_what_now",
                       {"* Without Dezoda my heart is dry^1, and so is my skin.^1 What do you say^1, Rova?"},
                       {"You're#strong and#independent", "Your#forecast is#love"}};
const Talk strong = {"ranking_rerozi_strong", {"* I am!^1 I rise every morning^1, and nobody helps me!", "* And people COMPLAIN!"}};
const Talk love = {"ranking_rerozi_love", {"* Love?^1 What's the chance of that?^1 In percent?", "* ...I'll leave a window open."}};
const Talk thanks = {"ranking_rerozi_thanks", {"* Thanks^1, Rova^1! You shone a little light on my life!"}};

// Makes an invisible-to-the-caller detail explicit: the size is given in pixels, not as a scale.
Ref<obj_solidblock> block(double x, double y, double width, double height) {
    const Ref<obj_solidblock> it = make<obj_solidblock>(x, y);
    scr_sizeexact(it, width, height);
    return it;
}
// Makes a lowered curtain that hangs below the room's own one and shuts the way.
Ref<obj_marker> curtain(double x) { return scr_dark_marker_depth(x, seam, layer::flat, spr_ranking_curtain_closed); }

}  // namespace

// Stands in for the Rerozi NPC during his scene. The shadow is drawn first so that it lies under
// him.
struct obj_lonely_rerozi : Object<obj_lonely_rerozi, obj_marker> {
    void draw() override {
        draw_shadow_of(*this);
        Parent::draw();
    }
};

Flag obj_room_ranking_hub::board_flag() const { return flag_board_rank + ranked_board(); }
// Each board has its own flag: flag_false_rank_1 counts before had_enough and flag_false_rank_2
// after it. From alone_with_host on the result is false, whatever the flags hold.
bool obj_room_ranking_hub::counterfeit_active() const {
    return global::plot < plot::alone_with_host && global::flag[global::plot < plot::had_enough ? flag_false_rank_1 : flag_false_rank_2] > 0;
}

void obj_room_ranking_hub::create() {
    const bool is_over = global::plot >= plot::alone_with_host;
    play_backstage_song();
    scr_setparty(true, true);
    const Ref<obj_marker> counter = scr_dark_marker(800, 240, spr_ranking_counter);
    scr_depth_alt(counter);
    // The depth is taken from the counter's, so scr_depth_alt() has to set that one first.
    vovazo_marker = scr_dark_marker_depth(clerk_x, clerk_y, counter->depth + 10, spr_npc_vovazo_talk);
    // He stands still here; move_the_clerks_mouth() animates him from step().
    vovazo_marker->frame_speed = 0;
    clerk_answers();

    // Rerozi is here only before had_enough, so rerozi_npc is empty at later visits. After that
    // point a flag_z_way_open of 1 goes back to 0 and the curtain hangs again, while a 2, set for
    // the second board, stays.
    if (global::plot < plot::had_enough) rerozi_npc = add_npc(540, 165, "rerozi", spr_npc_rerozi_talk);
    else if (global::flag[flag_z_way_open] == 1) global::flag[flag_z_way_open] = 0;  // it was opened for the first board
    add_npc(650, 170, "vending", spr_dw_tvland_preview_vending)->normalanim = obj_npc_room::never;
    if (is_over) add_npc(850, 170, "vending_exchange", spr_dw_tvland_preview_vending)->normalanim = obj_npc_room::never;
    open_doors(is_over);
    if (!is_over) return;
    start_snowfall(layer::snow, true);
    // The clerk was made above in any case and is removed here. step() copes with that, since
    // move_the_clerks_mouth() returns when his marker is empty.
    safe_delete(vovazo_marker);
    safe_delete(vovazo_readable);
}

// The tag decides which answer a press on the clerk gets. This is called again after his scene,
// because unlock_z_rank() deletes the readable.
void obj_room_ranking_hub::clerk_answers() {
    vovazo_readable = make<obj_readable_room1>(clerk_x + 40, clerk_y + 100);
    vovazo_readable->xscale = vovazo_readable->yscale = 2;
    vovazo_readable->extflag = global::flag[board_flag()] == rank::Z ? "z_rank" : "vovazo";
}

void obj_room_ranking_hub::open_doors(bool is_over) {
    const int earned = static_cast<int>(global::flag[board_flag()]);
    make<obj_dw_ranking_hub_sign>(800, 46)->init_sign(global::plot < plot::had_enough ? "1" : "2",
                                                      counterfeit_active() ? "S" : scr_get_rank_letter(board_flag(), true));
    // Ranks are compared as numbers, so a door opens for its own rank and for any higher value. A
    // false S-rank opens it whatever was earned.
    const auto door = [&](double x, char letter, int worth, bool stays_open) {
        make<obj_dw_ranking_door>(x, 134)->init_door(letter, stays_open && (earned >= worth || counterfeit_active()));
    };
    // Once the plot has reached alone_with_host, doors A and C are locked for every rank, and only
    // B still depends on the rank.
    door(140, 'a', rank::A, !is_over);
    door(280, 'b', rank::B, true);
    door(420, 'c', rank::C, !is_over);

    // The way on the left is free only for rank T, and only before alone_with_host.
    if (earned != rank::T || is_over) {
        curtain(0);
        block(0, 280, 80, 80);
    }
    // Returning here leaves the way on the right open. Before alone_with_host it is enough that
    // the clerk has opened it; later it takes rank Z and a flag_sword_route of at least
    // over_again.
    if (is_over ? earned == rank::Z && global::flag[flag_sword_route] >= night_is::over_again : global::flag[flag_z_way_open] > 0) return;
    // Both are kept in members so that unlock_z_rank() can remove them.
    z_rank_cover = curtain(960);
    z_rank_block = block(960, 120, 40, 240);
}

void obj_room_ranking_hub::step() {
    move_the_clerks_mouth();
    remark.step();
    // con stays at running as long as the cutscene master exists. Its absence is the sign that the
    // queue has come to its end.
    if (con == running && !exists<obj_cutscene_master>()) {
        con = idle;
        free_player(*this);
        // unlock_z_rank() leaves a facing in looks. It is used up here and down is put back, so
        // the next scene doesn't inherit it.
        global::facing = std::exchange(looks, facing::down);
        // Keeps the press that closed the last text from counting as a new one on whatever Rova
        // faces.
        the<obj_mainchara>()->onebuffer = 5;
    }
    if (con == idle || con == running || d_ex()) return;
    // The wanted scene is copied before con becomes running, as the two checks below still need
    // it.
    const Con scene = con;
    con = running;
    hold_player(*this);
    // Has to come before the c_ calls, which only queue commands for this cutscene. They are
    // carried out after this step() has returned.
    scr_cutscene_make(this);
    if (scene == z_talk) clerk_tells_of_z_rank();
    if (scene == rerozi_alone) talk_with_rerozi();
    c_terminatekillactors();
}

void obj_room_ranking_hub::move_the_clerks_mouth() const {
    if (!vovazo_marker) return;
    // running alone isn't enough, because Rerozi's scene uses it too; a lonely that exists means
    // that he is the one talking.
    const bool is_his = vovazo_readable && (vovazo_readable->myinteract != interaction::off || con == running) && !lonely;
    move_mouth(*vovazo_marker, is_his ? 0.2 : 0);
}

void obj_room_ranking_hub::clerk_tells_of_z_rank() {
    c_say(counterfeit_active() ? painted_letter : no_letter);
    // Queued as a script so that the curtain goes up after the clerk's words and not while the
    // queue is being filled. The wait of 15 frames outlasts the 12 that the curtain needs.
    c_script([this] { unlock_z_rank(); });
    c_wait(15);
    c_script([this] {
        // 1 stands for the first board and 2 for the second, which is how create() can tell an old
        // opening from a current one.
        global::flag[flag_z_way_open] = global::plot < plot::had_enough ? 1 : 2;
        remark = friends_notice();
    });
}

// Started inside the cutscene, but it waits until step() has freed the player. Only then does the
// clerk get a new readable in place of the deleted one.
Sequence obj_room_ranking_hub::friends_notice() {
    while (global::interact != 0) co_await frames(1);
    clerk_answers();
    clear_holders();
    say(it_went_up)->free = 1;
}

// Needs the curtain and the block that open_doors() made. A second curtain is put in the same
// place to be animated, so the real one and its block can go at once.
void obj_room_ranking_hub::unlock_z_rank() {
    snd_play(snd_thud);
    scr_shakescreen();
    const Ref<obj_marker> goes_up = curtain(z_rank_cover->x);
    // Moves the curtain up by its own height, from the seam to entirely above it, in 12 frames.
    // scr_doom() removes it one frame later.
    scr_lerpvar(goes_up, &Instance::y, seam, seam - goes_up->height(), goes_up_in, ease::quad, ease::in);
    scr_doom(goes_up, goes_up_in + 1);
    safe_delete(z_rank_cover);
    safe_delete(z_rank_block);
    safe_delete(vovazo_readable);
    looks = facing::right;
}

// --- The talk with Rerozi -------------------------------------------------------------------------------------------------------

void obj_room_ranking_hub::rerozi_says(const Talk& words) const {
    c_var_instance(lonely, &Instance::frame_speed, 0.2);
    c_say(words);
    c_var_instance(lonely, &Instance::frame_speed, 0);
    c_var_instance(lonely, &Instance::frame, 0);
}
// Leaves the sobbing sprite on him. Whoever calls this has to put the talking one back, through
// rerozi_sniffs() or directly.
void obj_room_ranking_hub::rerozi_sobs(const Talk& words) const {
    c_soundplay(snd_splash);
    c_var_instance(lonely, &Instance::sprite, spr_npc_rerozi_sob);
    c_var_instance(lonely, &Instance::frame_speed, 0.2);
    c_shakeobj_instance(lonely);
    c_say(words);
    c_var_instance(lonely, &Instance::frame_speed, 0);
    c_var_instance(lonely, &Instance::frame, 0);
}
// Follows rerozi_sobs(), whose sprite is still shown for the first 61 frames (16 + 45) before he
// returns to the talking one.
void obj_room_ranking_hub::rerozi_sniffs() const {
    c_wait(16);
    c_var_instance(lonely, &Instance::frame, 1);
    c_soundplay_x(snd_splash, 1, 0.5);
    c_shakeobj_instance(lonely);
    c_wait(45);
    c_var_instance(lonely, &Instance::sprite, spr_npc_rerozi_talk);
    c_var_instance(lonely, &Instance::frame, 0);
    c_wait(15);
}

void obj_room_ranking_hub::talk_with_rerozi() {
    // Kept in a member because the answers to the questions use it after this method has returned.
    cast = scr_maincharacters_actors();
    rerozi_npc->visible = false;
    lonely = make<obj_lonely_rerozi>(rerozi_npc->x, rerozi_npc->y);
    lonely->sprite = rerozi_npc->sprite;
    lonely->xscale = lonely->yscale = 2;
    lonely->depth = rerozi_npc->depth;
    lonely->frame_speed = 0;
    // Builds the action for one answer to what_now. The reference to the text stays valid because
    // strong and love are constants of the file; `how` is stored as 1 or 2.
    const auto advised = [this](const Talk& answer, int how) {
        return [this, &answer, how] {
            global::flag[flag_rerozi_advised] = how;
            rerozi_says(answer);
            rerozi_says(thanks);
            c_pannable(true);
            c_panobj(cast.rova_actor, 20);
            c_wait(30);
            c_pannable(false);
        };
    };
    c_msgside("bottom");  // he stands at the top
    // Only the first choice, the weather report, has an action. The commands after the question
    // tidy up for either choice.
    c_ask(good_evening, {[this, advised] {
              const std::tuple<int, double, double> places[] = {{cast.rova, 559, 264}, {cast.duzazi, 501, 247}, {cast.daroz, 604, 252}};
              const auto each_one = [&places](auto does) {
                  // A negative actor number means that this member isn't in the party, so it is
                  // skipped.
                  for (const auto& [who, to_x, to_y] : places)
                      if (who >= 0) c_sel(who), does(to_x, to_y);
              };
              // Everyone starts the same move at once. Each wait is one frame longer than the walk
              // before it: 9 after 8, then 16 after 15.
              each_one([](double, double y) { c_walkdirect(0, y, 8); });
              c_wait(9);
              each_one([](double x, double y) { c_walkdirect(x, y, 15); });
              c_wait(16);
              c_all_look(cast, "u");
              c_wait(30);
              rerozi_says(forecast);
              c_wait(30);
              rerozi_sobs(sobs);
              rerozi_sniffs();
              rerozi_says(dried_out);
              rerozi_sobs(sobs_again);
              // rerozi_sobs() has left the sobbing sprite on, and no sniffing follows this time.
              c_var_instance(lonely, &Instance::sprite, spr_npc_rerozi_talk);
              c_ask(what_now, {advised(strong, 1), advised(love, 2)});
          }});
    c_script([this] {
        // With lonely gone, the clerk's mouth can move again in later scenes.
        safe_delete(lonely);
        rerozi_npc->visible = true;
    });
    c_actortorova();
    c_actortocaterpillar();
}
