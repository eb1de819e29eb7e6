// The square of the castle's town. The enemies that the party has spared live here.
#include "core/globals.hpp"
#include "flags/castle.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "party/party.hpp"
#include "party/recruits.hpp"
#include "pictures/cast.hpp"
#include "pictures/dozadov.hpp"
#include "pictures/effects.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"

namespace {

// Gives the townspeople and signs of one room their words. Each Says ties the room and a sprite or
// a name to a fixed Talk, to a dialogue number, or to a function that picks the reply when
// somebody is addressed. The functions choose by position, by whether there was an earlier talk,
// by recruits and by global flags, and the one thing they write is jpspecial. No Says is named
// again after its definition, so its whole effect comes from being constructed.
constexpr Room here = room_dw_castle_town;
constexpr int dadudozaver = 35;   // type of a recruit
constexpr int many_recruits = 4;  // number of recruits of the journey before this one

const Talk bakery_sign = {"square_bakery_sign", {{"no_name", "* (\"WELCOME^1, BOSS!\")"}, {"no_name", "* (\"OUR BREAD HAS RISEN TO THE TOP OF ITS CLASS.\")"}}};
// Matched by a string and not by a sprite. The guard in checkpoint.cpp shows the counterpart: its
// extflag holds the same string as its Says, so renaming one side alone breaks the link.
const Says bakery{here, "bakery_sign", bakery_sign};
// 1234 is the number of the Dialogue `topics` in to_read.cpp, which holds the manual's question
// and its answers. The two numbers have to change together.
const Says manual{here, spr_castle_book_pillar, 1234};

// --- Around the star ----------------------------------------------------------------------------------------------------------

const Talk welcome_home = {"ruroza_welcome_home",
                           {{"no_name", "* Welcome home^1, boss! We've polished the star. Twice."}, {"no_name", "* Everybody here has heard of ~1!"}}};
// Stands in for the name in welcome_home as long as global::truename is empty.
const Text you = {"you", "ruroza_you"};
const Talk keep_dreaming = {"ruroza_keep_dreaming", {{"no_name", "* Keep dreaming^1, boss!"}, {"no_name", "* I do it standing up. Like this."}}};
const Talk next_door = {
    "ruroza_next_door",
    {{"no_name", "* See my neighbor? Free for one day^1, and already has a holiday."}, {"no_name", "* I've been free for YEARS. Where's my cake?"}}};
const Talk gossip = {"ruroza_gossip", {{"no_name", "* My neighbor says he fought you with lasers."}, {"no_name", "* He says they were very small lasers."}}};
// One entry serves all objects with this sprite in the room, so the function tells them apart by
// x. One at x 399 talks about the neighbor, while one at x 400 gives the greeting.
const Says ruroza{here, spr_diamond_overworld, [](Addressable& it, int talked) -> Reply {
                      // Tested before `talked`, so the ones on the left never reach keep_dreaming.
                      // Their text depends on the recruit alone and changes from next_door to
                      // gossip as soon as recruited(35) is true, even between two talks.
                      if (it.body().x < 400) return recruited(dadudozaver) ? gossip : next_door;
                      if (talked) return keep_dreaming;
                      // The cast is to a reference, so it throws std::bad_cast if the addressed
                      // object isn't an obj_npc_room. Only the greeting needs the setting, because
                      // keep_dreaming contains no name.
                      dynamic_cast<obj_npc_room&>(it).jpspecial = 1;  // the name may be written in kana
                      // The list beside the Talk fills its placeholders in order, here just ~1 in
                      // the second line.
                      return {welcome_home, {global::truename.empty() ? you() : global::truename}};
                  }};

const Talk on_the_rim = {"rozozi_on_the_rim",
                         {{"rozozi", 0, "* What a town! Lanterns^1, bakeries^1, honest work!"},
                          {"rozozi", 2, "* And not ONE villain on the payroll!"},
                          {"rozozi", 6, "* Who ties people to the rails? Who LAUGHS at them?"},
                          {"rozozi", 1, "* I have left my card at the castle."},
                          {"rozozi", 6, "* (It's a birthday card. It came with a candle.)"}}};
const Talk household = {"rozozi_household",
                        {{"rozozi", 0, "* I serve in the household of one Dizura."},
                         {"rozozi", 5, "* Today I ironed a playing card. It was HIM."},
                         {"rozozi", 6, "* That lady upstairs^1, with the screen... is she hiring?"}}};
// `talked` is only tested for zero. The first talk, with 0, gives on_the_rim, and any other value
// gives household, so that text repeats from then on.
const Says rozozi{here, spr_durid_idle, [](Addressable&, int talked) -> Reply { return talked ? household : on_the_rim; }};

// The speaker is set per line, so two people can share one Talk: duzazi asks and dizura answers,
// whichever of them was addressed.
const Talk rotten_egg = {
    "dizura_rotten_egg",
    {{"duzazi", 'K', "* Dizura^1, what are you racing? Nobody else is running."}, {"dizura", 2, "* And the last one here is a ROTTEN EGG!"}}};
const Talk sit_on_it = {"dizura_sit_on_it", {{"dizura", 1, "* Do not push^1, dear friend. Dizura is sitting on an idea!"}}};
const Says dizura{here, spr_dizura_rt, [](Addressable&, int talked) -> Reply { return talked ? sit_on_it : rotten_egg; }};

// --- Between the trees and the bakery -------------------------------------------------------------------------------------------

const Talk likes_it_here = {"vadar_likes_it_here",
                            {{"no_name", "* (Vadar likes it here.)"}, {"no_name", "* (Vadar has hugged the tree. The tree is new to this.)"}}};
const Talk is_forgiven = {"vadar_is_forgiven", {{"no_name", "* (Vadar likes it here.)"}, {"no_name", "* (Vadar looks at you for a while^1, and lets it go.)"}}};
const Talk bed_inspector = {"vadar_bed_inspector",
                            {{"no_name", "* (Vadar likes it here.)"},
                             {"no_name", "* (Vadar has heard that somebody here inspects beds.)"},
                             {"no_name", "* (Vadar has made his. He made it into a heart.)"}}};
const Talk many_faces = {
    "vadar_many_faces",
    {{"no_name", "* (Vadar is happy about the many new faces.)"}, {"no_name", "* (He calls it a change of heart. He means hearts of change.)"}}};
// The tests run from the strongest to the weakest, and the first that holds hides the rest. With 4
// recruits and both flags at 1 the reply is many_faces; with 3 recruits and the same flags it is
// bed_inspector. The count of talks is ignored, so the text changes only when the recruits or the
// flags do.
const Says vadar{here, spr_heartenemy_overworld, [](Addressable&, int) -> Reply {
                     if (scr_get_total_recruits(2) >= many_recruits) return many_faces;
                     if (global::flag[flag_inspects_beds] == 1) return bed_inspector;
                     // Only the value 1 counts as forgiven. Any other value, including an unset 0,
                     // falls back to likes_it_here, so there is a reply in every case.
                     return global::flag[flag_vadar_forgives] == 1 ? is_forgiven : likes_it_here;
                 }};

const Talk holiday = {"deveda_holiday", {{"no_name", "* Happy Getting-Out Day!!"}, {"no_name", "* It's on every day^1, until somebody stops me!"}}};
// A Talk given directly needs no function: the reply is the same at every talk and depends on no
// flag.
const Says deveda{here, spr_daimond_deveda_idle, holiday};
const Talk three_lives = {"dadudozaver_three_lives", {{"no_name", "* REMEMBER OUR FIGHT? I HAD 3 LIVES."}, {"no_name", "* GOOD TIMES. I'VE STILL GOT THE 0."}}};
const Says outlaw{here, spr_dadudozaver_idle, three_lives};

// --- In front of the houses ---------------------------------------------------------------------------------------------------------

const Talk clean_start = {"varidev_clean_start",
                          {{"no_name", "* A clean start! No dust^1, no past^1, no idea where my keys are!"}, {"no_name", "* Fwish-a-fwish!"}}};
const Says varidev{here, spr_npc_varidev_clean, clean_start};
const Talk for_fun = {"varidev_for_fun", {{"no_name", "* These gentlemen sweep for FUN! I thought I was alone!"}, {"no_name", "* Fwish-a-fwish!"}}};
const Says sweeping_varidev{here, spr_npc_varidev_sweep, for_fun};
// The lines are bare strings here, without a speaker for each. Talk accepts this form as well as
// the one with braces around speaker and text.
const Talk whole_floor = {
    "vavevodara_whole_floor",
    {"* A whole town of floor^1, boss. You are generous.", "* A clean heart begins at the doorstep. We do doorsteps until six.", "* Fwish^1, as they say."}};
const Says sweepers{here, spr_npc_vavevodara_sweep, whole_floor};

const Talk good_block = {"blockler_good_block",
                         {{"no_name", "* HELLO BLOCK. BLOCK FINE. HOW BLOCK?"}, {"no_name", "* BLOCK LIKE WEATHER. WEATHER IS ALSO BLOCK."}}};
const Talk which_block = {"blockler_which_block", {{"no_name", "* BLOCK SAID THAT. OR YOU SAID BLOCK."}, {"no_name", "* NOW NOBODY KNOWS WHO IS BLOCK."}}};
const Says block{here, spr_blockler_b, [](Addressable&, int talked) -> Reply { return talked ? which_block : good_block; }};

const Talk hangs_about = {
    "varurivo_hangs_about",
    {{"no_name", "* You got her off the throne. Thanks... it was tense."}, {"no_name", "* I've a new shape now. It's a lamp. But it's MY lamp."}}};
const Says varurivo{here, spr_npc_varurivo, hangs_about};
const Talk first_aid = {
    "plug_first_aid",
    {{"no_name", "* This town saved my LIFE! I was on the way to save YOURS!"}, {"no_name", "* Eating over there? I'll wait outside. With the stretcher."}}};
const Says plug{here, spr_npc_davi_static_outline, first_aid};

}  // namespace
