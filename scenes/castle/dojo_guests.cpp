// The guests of the castle's dojo. Its keeper is in dojo.cpp.
#include "overworld/answers/says.hpp"
#include "party/recruits.hpp"
#include "pictures/cast.hpp"
#include "pictures/props.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/castle.hpp"
#include "text/slots.hpp"

namespace {

// Gives four figures in the dojo their words. Three of them have a fixed text that is the same on
// each visit. The referee's text is picked by a function when she is addressed, from the number of
// earlier talks and from whether one particular recruit has joined.
constexpr Room here = room_dw_castle_dojo;
constexpr int dorozudivive = 40;  // type of a recruit

// Clover: three sisters on one stem. Their battle is in enemies/dojo/zariri.cpp.
const Talk new_dojo = {"referee_new_dojo", {"\\m2* A DOJO! In OUR room!&\\m1I like the mats.&\\m3Where's the bed?"}};
const Talk who_is_oldest = {"referee_who_is_oldest", {"\\m2* I'm the OLDEST!&\\m1By a minute!&\\m3I'm in the middle."}};
const Talk look_at_him = {"referee_look_at_him", {"\\m2* Look at HIM! He's huge!&\\m1He's so ANGRY!&\\m3He's fluffy."}};
const Talk his_neck = {"referee_his_neck", {"\\m3* Can we touch his neck?&\\m2NO! He BITES!", "\\m1* I've touched it. It's warm.&\\m2WHEN!? We share ARMS!"}};
// The mini faces are set up before the choice, because all four texts switch speakers with \\m1 to
// \\m3. The recruit decides the pair of texts, and talked the half of it: with recruit 40, a first
// talk gives look_at_him and later ones his_neck. If he joins after the first talk, talked is
// already 1 and look_at_him is skipped.
const Says referee{here, spr_clubs_idle, [](Addressable&, int talked) -> Reply {
                       scr_miniface_init_clover();
                       if (recruited(dorozudivive)) return talked ? his_neck : look_at_him;
                       return talked ? who_is_oldest : new_dojo;
                   }};

const Talk up_his_sleeve = {"dojo_up_his_sleeve",
                            {{"no_name", "* Psst. I'd train^1, but I've got a card up my sleeve. And a cup. And a sleeve."},
                             {"no_name", "* My friends fold quickly. You don't want to see what into."}}};
const Says gambler{here, spr_npc_zezeruv, up_his_sleeve};
const Talk spared = {"dojo_spared",
                     {{"no_name", "* YOU! You SPARED me! In front of EVERYBODY!"}, {"no_name", "* FIGHT ME! ...They said I should sit. I'm SITTING!"}}};
const Says wants_to_fight{here, spr_dorozudivive_idle, spared};
const Talk on_the_bench = {
    "dojo_on_the_bench",
    {{"no_name", "* I used to be IN the fights. Now I'm only in the way."}, {"no_name", "* You could say I'm a shadow of my former shelf. I was a shelf."}}};
const Says spectator{here, spr_blockguy_idleFriendly, on_the_bench};

}  // namespace
