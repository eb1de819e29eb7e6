// Duzazi's castle: the garden, the great hall with the cauldron, and the upper floor.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/castle.hpp"
#include "flags/earlier_chapters.hpp"
#include "overworld/answers/npc_facing.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "party/recruits.hpp"
#include "pictures/cast.hpp"
#include "pictures/castle_people.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"
#include "sounds/castle.hpp"
#include "text/smallfaces.hpp"

namespace {

// --- The garden ---------------------------------------------------------------------------------------------------------------

constexpr double second_night = 200;  // global::plot

const Talk on_a_roll = {"ball_on_a_roll", {{"no_name", "* New home! I'm so nervous^1, I could bounce!"}, {"no_name", "* I'm a ball. I always could."}}};
// A Says with a plain Talk gives the same boxes however often one talks. The two balls of the
// garden share a room and differ by picture, so the picture decides which of them tells about the
// wig.
const Says ball{room_dw_duzazi_castle_front, spr_ballperson, on_a_roll};
const Talk well_rounded = {"ball_well_rounded",
                           {{"no_name", "* Money has changed me. I used to be well-rounded."}, {"no_name", "* It's all from Zizevi! Ask about the wig!"}}};
const Says rich_ball{room_dw_duzazi_castle_front, spr_npc_ballperson_wig, well_rounded};
const Talk behind_the_hedge = {"hat_behind_the_hedge", {{"no_name", "* Psst! Somebody scary is about! Small^1, silent^1, with HORNS!"}}};
const Says hat{room_dw_duzazi_castle_front, spr_npc_jackperson_hat, behind_the_hedge};
const Talk retires = {
    "zizevi_retires",
    {{"no_name", "* I'm retired! Who needs a yacht? You^1? Here's a yacht!"}, {"no_name", "* I've two left^1, and then I can finally sleep."}}};
const Says zizevi{room_dw_duzazi_castle_front, spr_npc_zizevi, retires};
const Talk room_inside = {"can_room_inside",
                          {{"no_name", "* Hi! I'm a can! I've got so much room in me!"}, {"no_name", "* For FRIENDS! ...Or a banana peel. To begin with."}}};
// The answer belongs to spr_npc_trashy, the picture that obj_npc_trashy below gives itself. The
// text needs no check of the plot, since that object removes itself before the second night.
const Says can{room_dw_duzazi_castle_front, spr_npc_trashy, room_inside};

// --- The great hall --------------------------------------------------------------------------------------------------------------

const Talk second_floor = {"hall_sign_up", {"* (\"2F: WHO LIVES HERE.\")"}};
const Says sign_up{room_dw_duzazi_castle_1f, "sign_up", second_floor};
const Talk basement = {"hall_sign_down", {"* (\"B1: WHO HAS TO.\")"}};
const Says sign_down{room_dw_duzazi_castle_1f, "sign_down", basement};
const Talk locked = {"hall_locked", {"* (The door is locked.)"}};
const Says door{room_dw_duzazi_castle_1f, "locked", locked};

// The limit counts as reached: a plot of 14 still gives the chocolate text, 15 gives the
// strawberry one.
constexpr double room_warming = 15;  // global::plot
const Talk cooks_here = {"cauldron_cooks_here",
                         {{"duzazi", 2, "* And this is where I cook!"},
                          {"daroz", 'K', "* You make EVERYTHING in a witch's pot?"},
                          {"duzazi", 'H', "* It's very practical! There's only one thing to wash!"}}};
const Talk chocolate_next = {"cauldron_chocolate_next",
                             {{"daroz", 7, "* Okay, now a CHOCOLATE one!"}, {"duzazi", 'Q', "* First you have to see what's upstairs."}}};
const Talk strawberry_next = {"cauldron_strawberry_next",
                              {{"daroz", 7, "* I want a strawberry cake! To warm my room!"},
                               {"duzazi", 'Q', "* There's one in your fridge, Daroz."},
                               {"daroz", 'M', "* That's FRIDGE cake. I want POT cake."}}};
// The flag is tested first, so cooks_here comes even at a late plot value as long as the kitchen
// has not been seen. Examining the cauldron doesn't set the flag, so the same talk repeats until
// other code does. The count of earlier examinations is ignored in both later cases, too.
const Says cauldron{room_dw_duzazi_castle_1f, spr_castle_cauldron, [](Addressable&, int) -> Reply {
                        if (global::flag[flag_duzazis_kitchen_seen] == 0) return cooks_here;
                        return global::plot >= room_warming ? strawberry_next : chocolate_next;
                    }};

// --- Upstairs ------------------------------------------------------------------------------------------------------------------------

const Talk whats_up_there = {"stairs_whats_up_there",
                             {{"daroz", 0, "* What's up there?"},
                              {"duzazi", 2, "* More rooms! I'm still renovating."},
                              {"daroz", 2, "* YOUR room, too?"},
                              {"duzazi", 'Q', "* Yes, but it isn't dusted yet."},
                              {"daroz", 2, "* It's okay. Nobody needs to see your glasses collection."}}};
const Talk in_progress = {"stairs_in_progress", {{"duzazi", 8, "* I'm sorry! It's a work in progress!"}}};
// Here the count matters and the plot doesn't: the long talk comes when read is 0, the short
// apology from then on.
const Says stairs{room_dw_duzazi_castle_2f, "stairs", [](Addressable&, int read) -> Reply { return read ? in_progress : whats_up_there; }};

const Talk last_piece = {"ruduvora_last_piece",
                         {{"no_name", "* Um. I was looking for the place where I fit. It's the hall again."}, {"no_name", "* It's always the hall."}}};
const Says ruduvora{room_dw_duzazi_castle_2f, spr_veravivi_idle, last_piece};

// The four pictures stand for down, right, up and left, in this order. Keep it when one is
// exchanged, or she turns the wrong side to somebody who talks to her.
const FacingNpcPictures dizirs_looks{
    room_dw_duzazi_castle_2f, "", facing::up, {spr_dizir_talk_down, spr_dizir_talk_right, spr_dizir_talk_up, spr_dizir_talk_left}};
const Talk new_room = {"dizir_new_room",
                       {{"queen", 0, "* Duzazi Darling The Room Is Adorable"},
                        {"queen", 0, "* I Shall Need It Four Times As Large"},
                        {"queen", 0, "* And That Wall Somewhere Else For Example Away"},
                        {"duzazi", 'Q', "* That wall is holding up Daroz."},
                        {"queen", 1, "* Then She Can Hold It"},
                        {"duzazi", 'M', "* ...I'll ask her."}}};
const Talk regards = {"dizir_regards", {{"queen", 0, "* Give My Regards To Zideza She Types So Softly"}, {"queen", 0, "* And Dazaze A Firm Pat From Above"}}};
// From the second night on, she talks about the room that she has got.
const Talk own_room = {"dizir_own_room",
                       {{"queen", 0, "* This Is My Room"},
                        {"queen", 0, "* It Has One Wall Fewer Than Yesterday"},
                        {"queen", 1, "* Over There Is The Place For Zideza"},
                        {"queen", 0, "* I Made It Exactly As Large As She Is"},
                        {"queen", 0, "* She Said It Was Very Nice And Went Home"},
                        {"queen", 2, "* So I Talk To The Place"},
                        {"queen", 1, "* It Has Her Manners"}}};
const Talk homework = {"dizir_homework", {{"queen", 0, "* Quiet Please The Place Is Doing Its Homework"}}};
// The \\f0 at the end of the last box shows small face 0, which the function of dizir has to fill
// before it returns this text.
const Talk own_castle = {"dizir_own_castle",
                         {{"queen", 1, "* So Everybody Has Moved Into My Room"},
                          {"duzazi", 'Q', "* Um, this is the corridor."},
                          {"queen", 1, "* Yes My Room Has A Corridor"},
                          {"queen", 9, "* And Four Towers And You"},
                          {"queen", 'D', "* The Rent Is Due On Monday\\f0"}}};
const Talk wipe_your_feet = {
    "dizir_wipe_your_feet",
    {{"queen", 1, "* Kindly Wipe Your Feet Before You Enter The Castle"}, {"queen", 'D', "* And Before You Leave It I Clean On Both Sides"}}};
// Three situations, tested from the most special to the most general. At plot 200 with 9 recruits
// she has the castle, even if flag_dizir_misses_zideza is 1. With fewer, that flag or a count of 0
// leads to the text about her own room. Everything else falls through to new_room: any plot below
// 200, but also plot 200 with 5 recruits and the flag at 0.
const Says dizir{room_dw_duzazi_castle_2f, "dizir", [](Addressable&, int talked) -> Reply {
                     // king.cpp has a constant of its own with the same value and compares it with
                     // the same count. Change both if the two scenes are to agree on when the town
                     // is full.
                     constexpr int nearly_all = 9;
                     const int recruits = scr_get_total_recruits(2);
                     if (global::plot >= second_night && recruits >= nearly_all) {
                         // Leaves before the small face is set up, because wipe_your_feet has no
                         // \\f code that would show it.
                         if (talked) return wipe_your_feet;
                         scr_smallface(0, "dizura", 1, 375.0, "bottom", stringsetloc("Dizura pays#in holes!", "dizir_own_castle_dizura"));
                         return own_castle;
                     }
                     // The order inside the condition matters: the plot is required for both
                     // reasons in the brackets. Without the brackets, the flag alone would bring
                     // this text before the second night.
                     if (global::plot >= second_night && (recruits == 0 || global::flag[flag_dizir_misses_zideza] == 1)) return talked ? homework : own_room;
                     return talked ? regards : new_room;
                 }};

// Four boxes pass before \\f0 in the fifth brings in the small face, so the remark about the
// drinks arrives as an answer to the last lesson.
const Talk lessons = {"dizura_lessons",
                      {{"dizura", 1, "* Dear friend! The lady teaches Dizura to RELAX!"},
                       {"dizura", 2, "* Lesson one: the chair comes to YOU."},
                       {"dizura", 1, "* Lesson two: somebody brings a drink."},
                       {"dizura", 2, "* Lesson three: somebody takes it away, it was the WRONG drink."},
                       {"dizura", 3, "* Dizura is already at lesson three!\\f0"}}};
const Talk sinks_deeper = {"dizura_sinks_deeper", {{"dizura", 1, "* Do not wake Dizura. He is practicing.\\f0"}}};
const Says relaxes{room_dw_duzazi_castle_2f, spr_dizura_dark_relax, [](Addressable&, int talked) -> Reply {
                       // Both texts end with \\f0 and both use slot 0, so the slot has to be
                       // filled anew in either case. Otherwise the second talk could not show its
                       // own remark.
                       if (!talked) scr_smallface(0, "duzazi", 22, "right", "bottom", stringsetloc("I bring#the drinks.", "dizura_lessons_duzazi"));
                       else scr_smallface(0, "queen", 12, 380.0, "bottom", stringsetloc("Deeper", "dizura_sinks_dizir"));
                       return talked ? sinks_deeper : lessons;
                   }};

}  // namespace

// Exists only from the second night on.
struct obj_npc_trashy : Object<obj_npc_trashy, obj_npc_room_animated> {
    obj_npc_trashy() { sprite = spr_npc_trashy; }
    void create() override {
        obj_npc_room_animated::create();
        // The plot is compared once, on creation: at 199 the can goes, at 200 it stays. If the
        // plot passes 200 later, a can that was removed doesn't come back until it is created
        // again.
        if (global::plot < second_night) destroy();
    }
};

// A painting without a text. It makes a noise when it is examined for the first time.
struct obj_bluhpainting : Object<obj_bluhpainting, obj_interactablesolid> {
    bool bluh = false;  // true: it has made the noise
    FIELDS(bluh)

    obj_bluhpainting() { sprite = spr_castle_painting, frame_speed = 0; }
    // The inherited create runs first, and the scaling is added to it.
    void create() override {
        Parent::create();
        scr_darksize(this);
    }
    // std::exchange stores true and hands back the old value. The first call gets false and goes
    // on to the noise, later ones get true and leave at once. Frame 1 then stays, because the
    // constructor has set frame_speed to 0.
    void addressed() override {
        if (std::exchange(bluh, true)) return;
        frame = 1;
        snd_play(snd_bluh);
    }
    // Deliberately empty: it replaces the inherited step, so nothing that obj_interactablesolid
    // does per frame happens here. The King in king.cpp calls that step himself.
    void step() override {}
};
