// The bedrooms that Duzazi has made for his friends, and the one of Clover with the three heads.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/castle.hpp"
#include "flags/party.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "party/party.hpp"
#include "party/route.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "pictures/tv_world.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/castle.hpp"
#include "text/smallfaces.hpp"

namespace {

constexpr int rovas_bed = 0, darozs_bed = 1, dizuras_bed = 2, clovers_bed = 3;  // indices in flag_beds_inspected
// The beds have consecutive flags, so Dizura's is flag_beds_inspected + 2, and reordering the
// constants would change which flag belongs to which bed. Inspecting a bed again just writes the
// same 1.
void inspect(int bed) { global::flag[flag_beds_inspected + bed] = 1; }
// Asked anew at each answer, so the replies follow the party as it is at that moment.
bool with_daroz() { return scr_havechar(who::daroz); }

// --- Rova's ---------------------------------------------------------------------------------------------------------------

const Talk clothes = {"rovas_clothes", {"* (All kinds of clothes.^1 You could wear anything.)", "* (You wear what you're wearing.)"}};
// An answer is found by room and name together, which is why "clothes", "bed" and "manual" can
// turn up again in Daroz's room with other texts. A Talk has to stand above the Says that uses it,
// as C++ initialises these objects in the order they are written.
const Says wardrobe{room_dw_castle_rooms_rova, "clothes", clothes};
const Talk empty_shelf = {"rovas_empty_shelf", {"* (A shelf for keepsakes.^1 It's empty.)", "* (Somebody has dusted the emptiness.)"}};
const Says shelf{room_dw_castle_rooms_rova, "shelf", empty_shelf};
const Talk trash_can = {
    "rovas_trash_can",
    {"* (It's a trash can.)", {"duzazi", 3, "* In case I make another manual for you^1, Rova!"}, {"duzazi", 3, "* Then you won't have to carry it so far."}}};
const Talk reading_stand = {"rovas_reading_stand",
                            {"* (A stand for your Manual.)", {"duzazi", 2, "* So you can read it whenever you like! Or look at the cover!"}}};
// With no manual or one tossed away there is a reading stand; from the second one on it is a trash
// can. The flag is read at each look, so the choice isn't fixed when the object is built.
const Says stand{room_dw_castle_rooms_rova, "manual",
                 [](Addressable&, int) -> Reply { return global::flag[flag_manuals_tossed] >= 2 ? trash_can : reading_stand; }};
const Talk for_an_inspector = {"rovas_inspectors_bed", {"* (A bed fit for a bed inspector.)", "* (The corners are folded by law.)"}};
const Talk soft_bed = {"rovas_soft_bed", {"* (It's your bed.)", "* (It's as soft as falling asleep in the car.)"}};
// The bed counts as inspected before the text is chosen, so it makes no difference which of the
// two the player reads. Only a flag of exactly 1 gives the inspector's version.
const Says bed{room_dw_castle_rooms_rova, "bed", [](Addressable&, int) -> Reply {
                   inspect(rovas_bed);
                   return global::flag[flag_inspects_beds] == 1 ? for_an_inspector : soft_bed;
               }};
const Talk moss = {"rovas_moss", {"* (Decorative moss.^1 It looks delicious.)"}};
const Talk why_moss = {"rovas_moss_daroz", {"* (Decorative moss.^1 It looks delicious.)", {"daroz", 'K', "* Why does ROVA get moss?"}}};
// Both versions open with the same line about the moss; the one with Daroz just adds her question.
// A change to that line has to be made in both.
const Says decoration{room_dw_castle_rooms_rova, "moss", [](Addressable&, int) -> Reply { return with_daroz() ? why_moss : moss; }};
const Talk wrong_cushion = {"rovas_cushion", {"* (A cushion.^1 It has come to the wrong room^1, and sits down anyway.)"}};
// The cushion is recognised by its sprite instead of a name, so it answers only as long as it
// keeps this picture.
const Says cushion{room_dw_castle_rooms_rova, spr_dw_frosti_cushion, wrong_cushion};

// --- Daroz's ----------------------------------------------------------------------------------------------------------------

const Talk spikes = {"darozs_spikes",
                     {{"daroz", 7, "* A bed of SPIKES!"}, {"daroz", 'L', "* It stabs me all night."}, {"daroz", 2, "* FINALLY, some comfort."}}};
// She has one text for the bed, but it still needs a function, because reading it must also set
// her bed's flag.
const Says spike_bed{room_dw_castle_rooms_daroz, "bed", [](Addressable&, int) -> Reply {
                         inspect(darozs_bed);
                         return spikes;
                     }};
const Talk everything = {"darozs_everything",
                         {{"daroz", 7, "* Dude. It's got EVERYTHING."},
                          {"daroz", 2, "* Chalk. Gravel. A belt."},
                          {"daroz", 'A', "* Soap! The GOOD soap!"},
                          {"daroz", 1, "* ...And some bread, I guess."}}};
const Talk my_snacks = {"darozs_snacks", {{"daroz", 4, "* Eyes off my snacks."}}};
// read is 0 at the first look and gives the long list; any other value gives the short warning.
const Says cupboard{room_dw_castle_rooms_daroz, "food", [](Addressable&, int read) -> Reply { return read ? my_snacks : everything; }};
const Talk bedtime_story = {"darozs_manual",
                            {{"duzazi", 2, "* I put a Manual here, for Daroz."},
                             {"duzazi", 8, "* She never got to finish it. Or to open it."},
                             {"daroz", 'L', "* No, it's great. I'll read it in bed."},
                             {"daroz", 2, "* Two pages, and I'm GONE."}}};
const Says manual{room_dw_castle_rooms_daroz, "manual", bedtime_story};
const Talk fighting_clothes = {
    "darozs_clothes", {"* (A drawer full of spiky clothes.)", "* (They're tearing each other up.^1 The socks are winning.)", {"daroz", 2, "* Jealous?"}}};
const Says drawer{room_dw_castle_rooms_daroz, "clothes", fighting_clothes};

const Talk her_statue = {"darozs_statue", {{"daroz", 9, "* It's ME! In STONE!"}, {"daroz", 'K', "* ...Do I stand like that?"}}};
const Talk alone_with_statue = {"darozs_statue_alone", {"* (Daroz in stone.^1 Her fists are the cleanest part.)"}};
// Her two lines make sense only if she is there to say them, so without her the statue gets a
// description.
const Says statue{room_dw_castle_rooms_daroz, spr_dw_daroz_statue, [](Addressable&, int) -> Reply { return with_daroz() ? her_statue : alone_with_statue; }};
const Talk her_doll = {"darozs_doll",
                       {{"daroz", 0, "* That's the doll you gave me."},
                        {"daroz", 1, "* It just sits there. I don't talk to it."},
                        {"duzazi", 'J', "* But at night I always hear...\\f0"}}};
const Talk still_sits = {"darozs_doll_later", {{"duzazi", 2, "* It has a better chair than you."}, {"daroz", 5, "* It was tired."}}};
const Talk alone_with_doll = {"darozs_doll_alone", {"* (A small Daroz.^1 It's been hugged flat on one side.)"}};
// The party is checked first, so without Daroz the doll gives the same description however often
// it is looked at. With her, talked separates the first conversation from the later ones.
const Says doll{room_dw_castle_rooms_daroz, spr_dw_daroz_plush, [](Addressable&, int talked) -> Reply {
                    if (!with_daroz()) return alone_with_doll;
                    if (talked) return still_sits;
                    // The last line of her_doll ends in \f0, which calls up small face 0. That
                    // face therefore has to be set up under the same index, 0, before the text is
                    // returned. It is her shout that cuts into Duzazi's sentence.
                    scr_smallface(0, "daroz", 17, "rightmid", "bottom", stringsetloc("NO YOU DON'T!", "darozs_doll_shout"));
                    return her_doll;
                }};

// --- Dizura's: he has brought his hole along -----------------------------------------------------------------------------------------

const Talk better_than_a_hole = {"dizuras_bed",
                                 {{"dizura", 0, "* The room is better than Dizura remembers it!"},
                                  {"dizura", 1, "* He has a BED now, dear friends!"},
                                  {"dizura", 3, "* No more sleeping in the hole!"},
                                  {"duzazi", 'K', "* But I gave you a bed when you moved in."},
                                  {"dizura", 3, "* That one was for the bike."}}};
const Talk no_bike = {"dizuras_bed_alone", {{"no_name", "* (It's a bed.^1 There's no bike in it.)"}}};
// Whether Dizura is at home is found out by looking through the room's characters for his sprite.
// The first match brings the conversation with him; if the loop ends without one, the bed is
// described alone. The bed counts as inspected either way.
const Says bikeless{room_cc_dizura, "bed", [](Addressable&, int) -> Reply {
                        inspect(dizuras_bed);
                        for (const obj_npc_room& it : each<obj_npc_room>())
                            if (it.sprite == spr_dizura_dt) return better_than_a_hole;
                        return no_bike;
                    }};
const Talk for_fun = {"dizuras_hole", {"* (It's a hole.^1 Somebody dug it for fun^1, by the look of it.)"}};
const Says hole{room_cc_dizura, "hole", for_fun};
// The reply is a number here, not a Talk like that of its neighbours, so its text can't be edited
// in this place.
const Says music{room_cc_dizura, "music", 430};
const Talk shovel = {"dizuras_shovel", {"* (It's what one digs with^1, if one has to.)"}};
const Says digs{room_cc_dizura, "shovel", shovel};
const Talk twenty_coins = {"dizuras_coins", {"* (There are twenty coins in the hole.)", "* (They're from a country that nobody here has heard of.)"}};
const Says savings{room_cc_dizura, "coins", twenty_coins};
const Talk recreation = {"dizuras_other_hole", {"* (A hole^1, made recreationally.)"}};
// The second hole needs a name of its own, since "hole" in this room already has an answer.
const Says other_hole{room_cc_dizura, "other_hole", recreation};
const Talk salsa = {"dizuras_salsa", {"* (Somebody has buried salsa.^1 It's growing.)"}};
const Says sauce{room_cc_dizura, "salsa", salsa};

const Talk out_of_breath = {"dizura_out_of_breath",
                            {{"daroz", 9, "* Dizura! You okay?"},
                             {"dizura", 3, "* Hah... hoo... Dizura has RUN here, dear friends!"},
                             {"daroz", 'K', "* From where? It's your room."},
                             {"dizura", 2, "* From the DOOR! So from now on, he travels in the bag."},
                             {"dizura", 3, "* With the ITEMS! Next to something soft!"},
                             {"daroz", 'A', "* Sure. Don't eat the other stuff."}}};
const Talk first_ride = {"dizura_first_ride", {{"dizura", 3, "* Daroz! Will you CARRY Dizura? Nobody ever has!"}}};
// Only the opening line of a ride varies; what follows is the same piggyback for both.
const Talk another_ride = {"dizura_another_ride", {{"dizura", 3, "* Daroz! Once more around the hole, on your back?"}}};
const Talk piggyback = {"dizura_piggyback",
                        {{"daroz", 'Y', "* Hop ON, you little goblin!"},
                         {"dizura", 1, "* WHEEEEE!"},
                         {"duzazi", 'J', "* ..."},
                         {"daroz", 'H', "* Rova! There's no LINE for this!"}}};
// The first talk explains why he is out of breath and returns at once. Each later talk has two
// parts: go_on() gets the opening line, then the shared ending is returned. A phase above 0 picks
// first_ride, and 0 or less picks another_ride, so the test looks reversed at first sight but
// matches the names in this order.
const Says dizura{room_cc_dizura, spr_dizura_dt, [](Addressable&, int talked) -> Reply {
                      if (!talked) return out_of_breath;
                      go_on(scr_sideb_get_phase() > 0 ? first_ride : another_ride);
                      return piggyback;
                  }};

// --- Clover's room, with a party that doesn't end ---------------------------------------------------------------------------------------

const Talk for_three = {"clovers_bed", {"* (A bed for three people^1, or for one with three heads.)"}};
const Says three_pillows{room_cc_clover, "bed", [](Addressable&, int) -> Reply {
                             inspect(clovers_bed);
                             return for_three;
                         }};
// Unlike the bed in Clover's room, this one only gives the text and doesn't call inspect(), so
// reading it leaves the flag for Clover's bed as it was.
const Says three_pillows_in_the_dojo{room_dw_castle_dojo, "bed", for_three};
const Talk giant_baseball = {"clovers_baseball", {"* (A giant baseball^1, for parties.)"}};
const Talk painted_over = {"clovers_soccer_ball", {"* (It's a soccer ball.^1 Somebody has painted it over.)", "* (A baseball is easier to draw.)"}};
// The first look describes a baseball, and from the second on the paint is noticed; the second
// text relies on the first having been read.
const Says ball{room_cc_clover, "ball", [](Addressable&, int read) -> Reply { return read ? painted_over : giant_baseball; }};
const Talk party_tree = {"clovers_tree", {"* (A tree^1, for parties.)"}};
const Says tree{room_cc_clover, "tree", party_tree};
const Talk boombox = {"clovers_boombox", {"* (Clubs music.)&* (It goes \"club\"^1, over and over.)"}};
const Says loud{room_cc_clover, spr_cc_boombox, boombox};

const Talk party = {"clover_party",
                    {"* You're LATE! ...No^1, you're EARLY! ...Hi!&* Give us your COATS!", "* There is FOOD! ...It's MINE! ...We share a STOMACH!",
                     "* Now let's play a GAME! ...No! ...Yes! ...That WAS the game!"}};
const Talk it_hurt = {"clover_hurt",
                      {"* You HURT us! ...It still stings. ...Let it go^1, both of you.", "* The door is THERE! ...It's also nice from outside."}};
// Only a flag of exactly 1 brings the hurt version; with any other value the party goes on. There
// is no check for earlier talks, so the same text is repeated each time.
const Says host{room_cc_clover, spr_clubs_idle, [](Addressable&, int) -> Reply { return global::flag[flag_clover_hurt] == 1 ? it_hurt : party; }};
const Talk first_member = {"clover_first_member", {"* I'm the party's first member. I'm its Vice Balloon."}};
const Says guest{room_cc_clover, spr_npc_zezeruv, first_member};
const Talk healer = {
    "clover_healer",
    {"* (Vadar is the party's healer^1, and brings the snacks.)", "* (There was a cake.)", "* (Vadar put it down^1, and a party happened to it.)"}};
const Talk shrug = {"clover_healer_later", {"* (Vadar shrugs about the cake. It's a whole-body shrug.)"}};
// The story of the cake is told once, and afterwards, while talked isn't 0, there is just the
// shrug, which refers back to it.
const Says caterer{room_cc_clover, spr_heartenemy_overworld, [](Addressable&, int talked) -> Reply { return talked ? shrug : healer; }};

}  // namespace
