/*
 * Furnishes the dressing room to suit the plot, and runs the scenes of Davi, who guards a door,
 * and of Zezeruv, who jokes or sells a hint. create() puts people and readable places into the
 * room and gives many of them a tag, by which the answers at the end are found. After that, step()
 * turns requests and presses into two sequences, one for each of the two speakers, and advances
 * them every frame. What Davi has done is kept in two flags, so that he stands in the right place
 * on the next visit, while davi_is_moved tells the answers the same during this one.
 */
#include "scenes/green_room/changing_room.hpp"

#include "board/night/console.hpp"
#include "board/points.hpp"
#include "core/controls.hpp"
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/battle.hpp"
#include "flags/board.hpp"
#include "flags/night.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "party/equipment.hpp"
#include "party/gifts.hpp"
#include "pictures/dozadov.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/people.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/green_room.hpp"
#include "scenes/shut_doors.hpp"
#include "show/ranks.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/slots.hpp"
#include "text/writer.hpp"

namespace {

// Davi's x while he guards the door, his x when he has made way, and his y in both cases.
constexpr double guards_at = 260, aside_at = 134, davi_y = 156;
constexpr double mouth_speed = 0.125;
constexpr int bunny = 13;  // in flag_recruits

bool all_have_left() { return global::plot >= plot::studio_empties; }
bool night_boss_beaten() { return global::flag[flag_night_boss_beaten] > 0; }
// Changes what Davi says about the door and how Zezeruv greets Rova. The flag is kept for each
// ranked board, so being let in on the first board doesn't count on the second.
bool came_from_below() { return global::flag[flag_let_in_to_the_stars + ranked_board()] == 0; }  // through the guarded door, without being let in

// --- Davi explains -----------------------------------------------------------------------------------------------------------------

const Talk big_shot = {"changing_davi_big_shot", {"* Well^1, look who's got a dressing room!^1 A real big shot!"}};
const Talk my_door = {"changing_davi_my_door", {"* Well^1, look who comes out of MY door!^1 A real big shot!"}};
const Talk not_much = {
    "changing_davi_not_much",
    {"* Between you^1, me and the wall^1: his show isn't much of a game^1, is it?", "* I saw your face up there.^1 You were being polite^1, kid."}};
const Talk the_real_game = {
    "changing_davi_the_real_game",
    {"* The one you've been playing?^1 He's been at it with scissors.", "* It used to have corners^1, kid.^1 It had places where nothing happened at all.",
     "* Now it's a straight line.^1 It goes from A to B^1, and he stands at B and waves.", "* But I've known you since you were shorter than my cord.",
     "* You never wanted B.^1 You wanted to see what's behind A.", "* You want FREEDOM."}};
const Talk behind_this_door = {"changing_davi_behind_this_door", {"* And backstage^1, behind this door^1, they keep the old one.^1 Uncut."}};
const Talk you_found_it = {"changing_davi_you_found_it", {"* And you've found the old one^1, all by yourself.^1 Uncut!"}};
const Talk no_arrows = {"changing_davi_no_arrows", {"* No arrows.^1 No letters.^1 Nobody who claps."}};
const Talk you_decide = {"changing_davi_you_decide", {"* In there^1, YOU decide what to do."}};
const Talk you_decided = {"changing_davi_you_decided", {"* In there^1, YOU decided what to do.^1 It's off for tonight."}};
const Talk two_ends = {"changing_davi_two_ends", {"* I've got one end here and one at the bar.^1 I'll hear the host coming."}};
const Talk there_you_go = {"changing_davi_there_you_go", {"* There you go.^1 And not a word to the host^1, hear me?"}};

// --- Zezeruv has a joke, and later a hint --------------------------------------------------------------------------------------------

const Talk s_rank = {"changing_zezeruv",
                     {"* An S-Rank^1, eh?^1 (He winks^1, with all of his dots.)", "* They say there's an even higher one.^1 For folks who truly love TV.",
                      "* I call them TV Losers."}};
// joke() fills ~1 with the letter of Rova's rank.
const Talk in_here = {"changing_zezeruv_in_here",
                      {"* ~1-Rank^1, and in HERE?^1 (He winks^1, with all of his dots.)",
                       "* You're after the S^1, eh?^1 They say there's an even higher one.^1 For folks who truly love TV.", "* I call them TV Losers."}};
const Talk why_so_red = {"changing_zezeruv_why_so_red", {"* ...Why are you looking at your shoes?"}};
const Talk from_the_host = {"changing_zezeruv_from_the_host",
                            {"* Oh.^1 OH.^1 You've GOT the T-Rank.", "* Let me guess.^1 The host pressed it into your hand himself^1, and cried."}};
const Talk likes_gambling = {"changing_zezeruv_gambling", {"* Psst^1, Rova.^1 Do you like gambling?"}, {"#Yes", "#No"}};
const Talk likes_cheating = {"changing_zezeruv_cheating", {"* That's not true.^1 You just like cheating."}};
const Talk no_guts = {"changing_zezeruv_no_guts", {"* Where are your GUTS?^1 Go and raise them^1, they're right below your Magic!"}};
// Started by its number, 1256, in joke(), so the two numbers have to agree. Choice 0 is "Yes".
const Dialogue gambling{1256, likes_gambling, [](int choice) -> Reply { return choice == 0 ? likes_cheating : no_guts; }};

// sell_hint() takes choice 0 as the wish to pay, so the order of the answers matters.
const Talk hint_for_sale = {"changing_zezeruv_hint", {"* Hey, want a hint about ZIVO REDIVI? It's only 1 POINT..."}, {"#Pay", "#Don't"}};
const Talk thanks = {"changing_zezeruv_thanks", {"* Thanks!^1 I'll double it^1, or I won't."}};
const Talk for_free = {"changing_zezeruv_for_free", {"* Fine^1, I'll tell you anyway."}};
const Talk hint = {"changing_zezeruv_timing",
                   {"* ZIVO REDIVI's that big thing Daroz does with her ax.^1 Right before it hits^1, press ~1!",
                    "* Then it hurts them more.^1 It's all in the wrist^1, and you don't even need a wrist.", "* You'll hear it when it works.",
                    "* Use it if you ever HAVE to fight.^1 Me^1, I'd rather run a tab."}};

// Makes a place that can be examined. The tag has to be the one that a Says for this room carries,
// for example "schedule".
void to_read(const char* tag, double x, double y, double width, double height) {
    const Ref<obj_readable_room1> it = make<obj_readable_room1>(x, y);
    it->extflag = tag;
    scr_sizeexact(it, width, height);
}

}  // namespace

// Davi and the late door exclude each other, so davi_npc is set only before Rova is alone with the
// host. Zezeruv stays longer than Davi does, until the fountain has been seen.
void obj_room_changing_room::create() {
    if (global::plot < plot::alone_with_host) put_davi();
    else put_late_door();
    if (global::plot < plot::fountain_seen) put_zezeruv();
    put_stars();

    for (const Flag pass : {flag_false_rank_1, flag_false_rank_2}) {
        // Only a pass with the value 1 is used up. 0 stays 0, and a used one stays 2 and doesn't
        // give Rova the dark picture again.
        if (global::flag[pass] != 1) continue;
        global::flag[pass] = 2;  // a false rank works only once
        the<obj_mainchara>()->usprite = spr_rovau_dark;
    }
}

void obj_room_changing_room::put_davi() {
    const bool second_board = global::plot >= plot::concert_over;
    const Number door = global::flag[flag_davi_and_the_door];
    // On the first board, 1 means that Davi has made way. From the end of the concert on, that 1
    // is an old one, so he guards the door again until the flag is 2 or the second flag is set.
    // When all have left, he starts in front of the door whatever the flags say.
    davi_is_moved = !all_have_left() && (second_board ? door == 2 || global::flag[flag_davi_aside_again] > 0 : door == 1);
    davi_npc = make<obj_npc_room>(davi_is_moved ? aside_at : guards_at, davi_y);
    davi_npc->extflag = "davi";
    davi_npc->sprite = spr_npc_davi_clean;
    scr_depth(davi_npc);
    // A Davi who has made way leaves the door free: it gets neither the solid block nor the
    // readable part.
    if (davi_is_moved) return;
    door_blocker = make<obj_soliddark>(190, 150);
    scr_sizeexact(door_blocker, 100, 90);       // down to Davi's feet
    // Ends at x 290, like the solid block: 222 + 68 = 190 + 100.
    to_read("guarded_door", 222, 170, 68, 70);  // only the right part of the door, because Davi slides to the left
}

// After the show, the door isn't guarded any more. It is locked, or open and dark.
void obj_room_changing_room::put_late_door() {
    // Before that state of the route, the doors to the console room are shut with their own text,
    // and nothing below is done.
    if (global::flag[flag_sword_route] < night_is::over_again) return void(shut_doors(room_dw_console_room, "changing_door_blocked"));
    // A single white pixel, stretched over the doorway and coloured black, makes it look dark.
    const Ref<obj_marker> dark = scr_marker(194, 54, spr_pxwhite);
    scr_sizeexact(dark, 76, 148);
    dark->colour = colour::black;
    scr_depth(dark);
    for (obj_doorparent& door : each<obj_doorparent>())
        if (door.doorRoom == room_dw_console_room) door.doorPreset = -1;  // it makes no sound
}

void obj_room_changing_room::put_zezeruv() {
    // Zezeruv has no tag and no Says. step() reads his myinteract itself, because his answer is a
    // sequence with a moving mouth and a payment.
    zezeruv_npc = make<obj_trigger_interact>(824, 130);
    zezeruv_npc->sprite = spr_npc_zezeruv;
    zezeruv_npc->mask = Sprite();
    zezeruv_npc->visible = zezeruv_npc->issolid = true;
    scr_darksize(zezeruv_npc);
    scr_depth(zezeruv_npc);
}

void obj_room_changing_room::put_stars() {
    to_read("curtain_right", 1436, 160, 160, 40);
    const auto corkboard_right = [] { to_read("corkboard_right", 1220, 164, 120, 40); };
    // Both tags belong to the same place on the wall. The schedule hangs there until all have
    // left, and the caricatures after that.
    to_read(all_have_left() ? "corkboard_left" : "schedule", 700, 164, 160, 40);
    if (all_have_left()) {
        corkboard_right();
    } else if (!night_boss_beaten()) {
        if (global::plot >= plot::had_enough) {
            corkboard_right();
        } else {
            // Rozozi stands at x 1258, in front of the corkboard, which reaches from 1220 to 1340.
            // So the board becomes readable only when he isn't there.
            const Ref<obj_npc_room_animated> rozozi = make<obj_npc_room_animated>(1258, 108);
            rozozi->sprite = spr_npc_rozozi_makeup;
            rozozi->frame_speed = 0.1;
            rozozi->extflag = "rozozi";
            scr_depth(rozozi);
        }
    }
    // The bunny is here if it has been recruited, or in any case when all have left. Whatever is
    // added below this line depends on that, too.
    if (global::flag[flag_recruits + bunny] <= 0 && !all_have_left()) return;
    const Ref<obj_npc_room> dusty = make<obj_npc_room>(1360, 200);
    // The beaten boss is asked about first, so that the scared bunny also wins when all have left.
    // The picture below follows the same test.
    dusty->extflag = night_boss_beaten() ? "varidev_mantle" : all_have_left() ? "varidev_empty" : "varidev_default";
    dusty->sprite = night_boss_beaten() ? spr_varidev_enemy_hurt : spr_npc_varidev_clean;
    scr_depth(dusty);
}

void obj_room_changing_room::step() {
    hide_followers();  // only stars may be here
    // Reads the request and clears it in one go, so that the explanation starts once and not anew
    // in every frame.
    if (std::exchange(davi_explain, false)) davi_scene = explain();
    // This request can wait: it is kept until Rova is free and no box is open, so that Davi
    // doesn't slide away during a talk.
    if (davi_move_start && global::interact == 0 && !d_ex()) {
        davi_move_start = false;
        davi_scene = step_aside();
    }
    davi_scene.step();
    // Zezeruv is missing late in the plot, so he is tested first. His interaction is switched off
    // before the sequence starts, or the same press would start it again in the next frame.
    if (zezeruv_npc && zezeruv_npc->myinteract == interaction::on) {
        zezeruv_npc->myinteract = interaction::off;
        zezeruv_scene = answer_as_zezeruv();
    }
    zezeruv_scene.step();
}

// --- Davi ----------------------------------------------------------------------------------------------------------------------------

Sequence obj_room_changing_room::explain() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    davi_npc->remanimspeed = 0.2;
    // step_aside() sets fun back to 0 and gives Rova a picture to face down, so this scene has to
    // end there.
    rova->fun = 1;
    rova->frame = rova->frame_speed = 0;
    co_await say(came_from_below() ? my_door : big_shot);
    // With Davi at 260, this holds from x 240 on. He then slides to 210, and Rova turns left to
    // look at him. The 60 frames are 20 for the slide and 40 of silence.
    if (rova->x >= davi_npc->x - 20) {  // Davi slides in front of the door
        snd_play(snd_slide_start);
        scr_lerpvar(davi_npc, &Instance::x, davi_npc->x, davi_npc->x - 50, 20, ease::quad, ease::out);
        rova->sprite = rova->lsprite;
        co_await frames(60);
    }
    say(not_much)->stay = 3;
    while (d_ex()) co_await frames(1);
    // Collects the texts for one long box, which d_make() opens at the end: six from here and one
    // from each go_on(), ten in all. Two of them depend on how Rova got in and on whether the old
    // game can be played tonight.
    the_real_game.set_messages();
    go_on(came_from_below() ? you_found_it : behind_this_door);
    go_on(no_arrows);
    go_on(plays_tonight() ? you_decide : you_decided);
    go_on(two_ends);
    d_make()->stay = 3;
    while (d_ex()) co_await frames(1);
    co_await step_aside();
}

// Makes Davi clear the door. It runs either as the end of explain() or by itself, after a request
// in davi_move_start. He slides from wherever he is, so both 260 and 210 work as a start.
Sequence obj_room_changing_room::step_aside() {
    constexpr int slides_for = 40;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    hold_player(*this);
    snd_play(snd_slide_start);
    scr_lerpvar(davi_npc, &Instance::x, davi_npc->x, aside_at + 1, slides_for, ease::quart, ease::in);
    co_await frames(slides_for);

    // A reference, so that the assignment below changes the flag itself.
    Number& door = global::flag[flag_davi_and_the_door];
    // Has to come before the flag is changed, because 0 shows that Davi makes way for the first
    // time.
    if (door == 0) say(there_you_go)->side = box_at::bottom;
    const bool second_board = global::plot >= plot::concert_over;
    // Examples: on the first board, 0 becomes 1. On the second board, a 1 from the first becomes
    // 2, but a 0 becomes 1. When all have left, it is 3.
    door = all_have_left() ? 3 : second_board && door == 1 ? 2 : 1;
    // Needed for the case in which the flag went from 0 to 1 on the second board. put_davi() would
    // take that for the 1 of the first board and put Davi back in front of the door.
    if (second_board) global::flag[flag_davi_aside_again] = 1;
    while (d_ex()) co_await frames(1);

    // From here on, the readable part of the door, which stays in the room, gives no answer any
    // more.
    davi_is_moved = true;
    davi_npc->myinteract = interaction::off;
    // Opens the way, after the slide and the last words, so that Rova can't walk through while
    // Davi is still talking.
    safe_delete(door_blocker);
    rova->fun = 0;
    rova->sprite = rova->dsprite;
    global::facing = facing::down;
    // The press that closed the last box must not count as a new one, or Rova would examine
    // something at once.
    free_player_after_press(*this);
}

// --- Zezeruv -------------------------------------------------------------------------------------------------------------------------

// Waits until the box is closed. Zezeruv moves while letters appear.
Sequence obj_room_changing_room::zezeruv_speaks() {
    // A box has to be open before this is called, since without one the loop ends at once. The
    // mouth is set back to its first picture afterwards, so that it doesn't stay half open.
    for (; d_ex(); co_await frames(1)) move_mouth(*zezeruv_npc, mouth_speed);
    zezeruv_npc->frame = zezeruv_npc->frame_speed = 0;
}

Sequence obj_room_changing_room::answer_as_zezeruv() {
    begin_talk();
    if (global::plot >= plot::had_enough) co_await sell_hint();
    else co_await joke();
    // Counted after the talk, so that joke() and sell_hint() see the number of earlier talks,
    // which is 0 the first time. It counts both kinds of talk together.
    zezeruv_talked++;
    free_player_after_press(*this);
}

// Gathers texts according to the rank and the number of talks, then opens one box for whichever
// branch was taken. With a T on the first board, the first talk gets an extra remark and each
// later one is about the host. With another rank, the later talks are about gambling.
Sequence obj_room_changing_room::joke() {
    const bool loves_tv = global::flag[flag_board_rank + 0] == rank::T;
    if (zezeruv_talked == 0) {
        // The usual greeting suits those who were let in, and those who came from below but have
        // an S. Others hear their own rank's letter.
        if (!came_from_below() || has_s_rank()) go_on(s_rank);
        else go_on(in_here, {scr_get_rank_letter(flag_board_rank + ranked_board())});
        if (loves_tv) go_on(why_so_red);
    } else if (loves_tv) {
        go_on(from_the_host);
    } else {
        scr_text(1256);
    }
    d_make();
    co_await zezeruv_speaks();
}

Sequence obj_room_changing_room::sell_hint() {
    if (zezeruv_talked == 0) {  // from the second time on, the hint is free
        say(hint_for_sale);
        co_await zezeruv_speaks();
        // Rova needs at least one point. Choosing to pay without one leads to the same words as
        // refusing, and the hint follows in each case.
        if (global::choice == 0 && global::flag[flag_points] >= 1) {
            say(thanks);
            co_await zezeruv_speaks();
            const Ref<obj_mainchara> rova = the<obj_mainchara>();
            // Shows the price of -1 near Rova, outside the board. The reference becomes empty when
            // the display is gone, and the loop below waits for that before Zezeruv speaks again.
            const Ref<obj_board_pointsGetDisplay> price = make<obj_board_pointsGetDisplay>(rova->x + 17, rova->y - 12);
            price->amount = -1;
            price->outofboard = true;
            while (price) co_await frames(1);
            co_await frames(15);
        } else {
            say(for_free)->stay = 2;
            co_await zezeruv_speaks();
        }
    }
    // The button's name is looked up when the hint is told and takes the place of ~1.
    say(hint, {scr_get_input_name(button::confirm)});
    co_await zezeruv_speaks();
}

namespace {

// --- The door, and what hangs on the walls ---------------------------------------------------------------------------------------------

const Talk door_blocked = {"changing_door_blocked", {"* (It's locked.^1 Nobody guards it anymore.)"}};
// While Davi is in the way, examining the door is the same as speaking to him. davi_npc exists
// here, because put_davi() makes both him and this readable part.
const Says guarded_door{room_dw_changing_room, "guarded_door", [](Addressable&, int) -> Reply {  // Davi answers for the door
                            const Ref<obj_room_changing_room> here = the<obj_room_changing_room>();
                            return here->davi_is_moved ? nothing : answer_by(here->davi_npc);
                        }};
const Talk is_loading = {"changing_console",
                         {"* (A screen as wide as a wall.^1 The old one was pushed out to the left.)",
                          "* (\"LOADING\"^1, says a note on it.^1 Somebody is painting a bar below.^1 It's at three percent.)"}};

const Talk mirror = {"changing_mirror", {"* (The mirror is signed^1, by the mirror.)"}};
const Talk other_mirror = {"changing_other_mirror", {"* (A list hangs on this mirror.^1 \"SMILE.^1 SURPRISED.^1 SMILE.^1 LUNCH.\")"}};
const Talk costumes = {"changing_costumes", {"* (Costumes for the next board.^1 One is for the cactus.)"}};
const Talk schedule = {"changing_schedule", {"* (It's the schedule for this week.^1 On every day^1, it says \"TONIGHT\".)"}};
const Says schedule_board{room_dw_changing_room, "schedule", schedule};
const Talk caricatures = {"changing_corkboard_left", {"* (Somebody drew the host.^1 Many times.^1 Never kindly.)", "* (In one of them he's a toaster.)"}};
const Says corkboard_left{room_dw_changing_room, "corkboard_left", caricatures};
const Talk needles = {"changing_corkboard_right",
                      {"* (There are cactus needles in this board.)", "* (They hold up a list.^1 \"PEOPLE I HAVE HUGGED\".^1 It's empty.)"}};
const Says corkboard_right{room_dw_changing_room, "corkboard_right", needles};

// --- The right curtain, which is always occupied -----------------------------------------------------------------------------------------

const Talk a_push = {"changing_curtain",
                     {"* (You reach for the curtain.^1 It pushes you away.)", "* \"OCCUPIED!\"^1 says the curtain.^1 \"...Take this^1, and GO!\"",
                      "* (Something very prickly is put into your hand.)"}};
const Talk a_saber = {"changing_curtain_saber", {"\\S0* (You got the Saber10.)"}};
const Talk shuts_tighter = {"changing_curtain_tighter", {"* (The curtain shuts tighter.)"}};
const Talk which_hat = {"changing_curtain_voice",
                        {"* \"Is it evening^1?\" says somebody behind the curtain.", "* \"I'm not dressed for evening!^1 I'm barely dressed for noon!\"",
                         "* \"Tell them I'm on my way!\""}};
const Talk silence = {"changing_curtain_silence", {"* (Silence.^1 Then a zipper.)"}};
const Talk looked_after_you = {
    "changing_curtain_looked_after_you",
    {"* (The curtain is open^1, by the width of an eye.)", "* (Somebody keeps an eye on you^1, all the way to the door.)", "* (Now it's shut again.)"}};
const Talk unspoken = {"changing_curtain_unspoken", {"* (Somebody behind the curtain takes a breath^1, as if to ask you something.)", "* (They don't.)"}};
const Talk shut = {"changing_curtain_shut", {"* (The curtain is shut.)"}};

// Gives the saber once. The flag keeps that beyond this visit, so the number of talks isn't needed
// here.
Reply push_away() {
    if (global::flag[flag_curtain_gave_saber] != 0) return shuts_tighter;
    // Tries to hand over the saber and learns from the result whether there was room. Without
    // room, the flag stays 0, so Rova can come back for it with some space.
    if (scr_itemget_anytype(weapon::saber10, "weapon").noroom) return a_push;
    global::flag[flag_curtain_gave_saber] = 1;
    // The code \S0 at the start of a_saber plays this sound, so it has to be in place 0 before the
    // text appears.
    global::writersnd[0] = snd_item;
    // Puts the curtain's words first, and the returned text about the saber follows them.
    go_on(a_push);
    return a_saber;
}
// The latest stage of the plot is asked about first, because it would pass the second test as
// well. After the concert, push_away() isn't reached any more, so the saber can be had only before
// that.
const Says curtain_right{room_dw_changing_room, "curtain_right", [](Addressable&, int talked) -> Reply {
                             if (all_have_left()) return talked ? shut : night_boss_beaten() ? looked_after_you : unspoken;
                             if (global::plot >= plot::concert_over) return talked ? silence : which_hat;
                             return push_away();
                         }};

// --- The other stars ---------------------------------------------------------------------------------------------------------------------

const Talk get_in_line = {
    "changing_rozozi",
    {{"rozozi", 8, "* HALT!^1 Who goes there?"}, {"rozozi", 1, "* Ah^1, an autograph!^1 Then get thee in line!^1 It begins in the hallway!"}}};
const Talk in_makeup = {
    "changing_rozozi_later",
    {{"rozozi", 8, "* HALT!^1 Who goes there^1, AGAIN?"}, {"rozozi", 9, "* Disturb me not!^1 I am powdering my nose^1, and have yet to find it."}}};
// No test of the plot is needed: put_stars() puts Rozozi here only while these two answers suit
// him.
const Says rozozi{room_dw_changing_room, "rozozi", [](Addressable&, int talked) -> Reply { return talked ? in_makeup : get_in_line; }};

const Talk autograph = {"changing_bunny", {"* Is this the line for autographs?"}};
const Talk stuck_to_you = {"changing_bunny_later",
                           {"* I came along on your clothes.^1 You're a very soft ride.", "* You'll take me back to Castle Town^1, won't you?"}};
const Talk feels_good = {"changing_bunny_dusting", {"* Dust^1, dust^1, dust.^1 Oh^1, does that feel good!"}};
// The bunny's three tags are chosen in create(), so each answer has to deal only with its own
// time. This one still covers two: once the host has had enough, the dusting replaces both earlier
// texts, no matter how often Rova has asked.
const Says bunny_waits{room_dw_changing_room, "varidev_default", [](Addressable&, int talked) -> Reply {
                           if (global::plot >= plot::had_enough) return feels_good;
                           return talked ? stuck_to_you : autograph;
                       }};
const Talk left_in_dust = {"changing_bunny_alone", {"* They've all gone.^1 They left me in the dust.", "* ...It's very good dust^1, though."}};
const Talk some_makeup = {"changing_bunny_alone_later", {"* Maybe I'll dust some makeup."}};
const Says bunny_alone{room_dw_changing_room, "varidev_empty", [](Addressable&, int talked) -> Reply { return talked ? some_makeup : left_in_dust; }};
const Talk too_scared = {"changing_bunny_scared", {"* I was too scared to move.^1 Something has happened to Davi!"}};
const Talk went_past = {"changing_bunny_scared_later", {"* Didn't you already go past here?"}};
const Says bunny_scared{room_dw_changing_room, "varidev_mantle", [](Addressable&, int talked) -> Reply { return talked ? went_past : too_scared; }};

}  // namespace
