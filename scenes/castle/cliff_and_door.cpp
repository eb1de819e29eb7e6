// The ends of the castle's land: in the west a cliff with a builder on it, in the east the great door with strays in front of it.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/castle.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/walking/player.hpp"
#include "party/recruits.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"
#include "sounds/castle.hpp"
#include "text/dialoguer.hpp"

namespace {

// Passed to recruited() to decide who stands at the door.
constexpr int dovezi = 31, vozova = 32, rodi = 34, manager = 42;  // types of recruits

// --- The western cliff ------------------------------------------------------------------------------------------------------

const Talk rubble = {"cliff_rubble", {"* (Rubble.^1 Somebody has dusted it^1, and polished the big ones.)", "* (Details matter to somebody here.)"}};
const Says debris{room_dw_castle_west_cliff, "rubble", rubble};

const Talk thanks_for_the_city = {
    "cursor_thanks", {{"no_name", "* thx 4 the town! i built 1 too once^1, all blocks"}, {"no_name", "* took 3 weeks. then i sneezed on \"delete\""}}};
const Talk grinding = {"cursor_grinding", {{"no_name", "* brb grinding. need 900 gravel 4 a door"}}};
// The count of earlier talks is 0 the first time, which gives the thanks; any later talk gets the
// second text.
const Says cursor{room_dw_castle_west_cliff, spr_npc_cursor_walk_right,
                  [](Addressable&, int talked) -> Reply { return talked ? grinding : thanks_for_the_city; }};

const Talk society = {"gentleman_society",
                      {{"no_name", "* Oh! A person. Three of them. One moment^1, please."},
                       {"no_name", "* ...There. I have breathed."},
                       {"no_name", "* I wished to thank you. I have practiced it in front of a rock."},
                       {"no_name", "* The rock was moved."},
                       {"no_name", "* You see^1, I am afraid of society."},
                       {"no_name", "* Of the forks^1, above all. There are so MANY forks."},
                       {"no_name", "* And then somebody says \"So what do you do?\""},
                       {"no_name", "* I do THIS. I stand on a cliff."},
                       {"no_name", "* For now^1, I shall go on standing. Up there^1, with the view."},
                       {"no_name", "* But it was nice to meet three people. It can be done."}}};
const Says gentleman{room_dw_castle_west_cliff, spr_npc_mrsociety, [](Addressable&, int) -> Reply {
                         // Set as soon as he is addressed, before his long text has been read.
                         // Talking to him again sets the same value.
                         global::flag[flag_cliff_gentleman] = 1;
                         return society;
                     }};

// --- The great door ------------------------------------------------------------------------------------------------------------

const Talk never_again = {"door_never_again", {"* (The great door is locked.^1 It may never open again.)"}};
const Says great_door{room_dw_castle_east_door, "great_door", never_again};
const Talk no_master = {"stray_vozova", {"* (It has gone stray without its master.^1 It has kept the headphones.)"}};
// The strays are told apart by their sprites, so these have to be the same ones that
// obj_npc_castle_door::create() passes to stray().
const Says stray_vozova{room_dw_castle_east_door, spr_vozova_idle_overworld, no_master};
const Talk squeak = {"stray_rodi", {"* (Squeak.)"}};
const Says stray_rodi{room_dw_castle_east_door, spr_rodi_idle, squeak};
const Talk nomu = {"stray_dovezi", {"* NOMU!"}};
const Says stray_dovezi{room_dw_castle_east_door, spr_npc_dovezi, nomu};
// No text follows, so the horn can sound at once; the loner's howl has to wait for a box to close.
const Says stray_car{room_dw_castle_east_door, spr_traffic_car_side_legs_small_left, [](Addressable&, int) -> Reply {
                         snd_play(snd_small_honk);
                         return nothing;
                     }};

}  // namespace

// A stray animal or car that walks along a path. It is mirrored in place, and its whole sprite can be addressed.
struct obj_stray : Object<obj_stray, obj_readable_room1> {
    bool looks_right = false;
    FIELDS(looks_right)

    obj_stray() {
        // With an empty mask, the sprite itself counts as the area that can be addressed.
        mask = Sprite();
        visible = true;
    }
    void draw() override {
        // Works on a copy of the look, so that turning around changes neither xscale nor x. The
        // path keeps moving x, and the area that can be addressed stays put.
        draw::Look seen = look();
        // The sprites look left by nature. A mirrored one is drawn from its right edge back to the
        // left: at x 280 with a width of 60 it starts at 340 and covers 280 to 340, just as
        // before.
        if (looks_right) seen.xscale = -xscale;
        draw::sprite(sprite, frame, looks_right ? x + width() : x, y, seen);
    }
};

// Puts a loner beside the door. Until the strays' manager is recruited, her recruited animals walk around the door. If there are none, a car on legs
// can take their place.
struct obj_npc_castle_door : Object<obj_npc_castle_door> {
    int howl_con = 0;  // 1: howls as soon as the box has closed
    FIELDS(howl_con)

    void create() override {
        // The two sprites of the loner also choose his texts, as he has one Says for each. With
        // the manager recruited he stands alone in the first, and no stray is made.
        if (recruited(manager)) {
            make<obj_npc_room>(115, 185)->sprite = spr_blockguy_pants3;
            return;
        }
        // From here on the manager is missing. Each of the three animals depends only on its own
        // type, so any mixture of them can turn up.
        make<obj_npc_room>(115, 205)->sprite = spr_blockguy_pants4;
        if (recruited(vozova)) stray(280, 370, spr_vozova_idle_overworld, 0);
        if (recruited(rodi)) stray(290, 320, spr_rodi_idle, 0.2);
        if (recruited(dovezi)) stray(300, 260, spr_npc_dovezi, 0.4);
        // One recruited animal is enough to keep the car away. Otherwise it comes if fewer than 3
        // cars have been sent home and flag_car_on_legs is exactly 1.
        const bool alone = !recruited(vozova) && !recruited(rodi) && !recruited(dovezi);
        if (alone && global::flag[flag_cars_sent_home] < 3 && global::flag[flag_car_on_legs] == 1) stray(280, 330, spr_traffic_car_side_legs_small_left, 0);
    }

    void step() override {
        // Runs in each step, since the path turns the strays all the time and they pass both in
        // front of the player and behind.
        for (obj_stray& it : each<obj_stray>()) look_ahead(it);
        // The request is made while the loner's text is being chosen, so it has to wait here until
        // the box has closed. It is cleared before the sound, which therefore plays once.
        if (howl_con == 1 && !d_ex()) {
            howl_con = 0;
            snd_play(snd_howl);
        }
    }

private:
    static constexpr double pace = 2, walking_frame_speed = 0.25;  // pixels per frame; pictures per frame
    static constexpr double in_front_of_the_player_from = 350;     // y of the tall animal; the others are sorted by their feet

    static void stray(double x, double y, Sprite looks, double part_of_the_way) {
        // Built at the first call and shared by all the strays after that. The first and the last
        // point are the same, so one round runs into the next without a jump.
        static const Path round_the_door = curve({{0, 0}, {-70, -30}, {-60, -80}, {20, -100}, {110, -70}, {90, -10}, {0, 0}});
        const Ref<obj_stray> it = make<obj_stray>(x, y);
        it->sprite = looks;
        it->frame_speed = walking_frame_speed;
        scr_darksize(it);
        it->follow(round_the_door, pace, true, true);
        // A share of the whole path, from 0 to 1. The animals get 0, 0.2 and 0.4, so they walk
        // spread out instead of in step.
        it->path_position = part_of_the_way;
    }
    static void look_ahead(obj_stray& it) {
        // Directions are in degrees, with 0 to the right and 180 to the left. Between the two
        // ranges nothing changes: a stray that walks up at 90 or down at 270 keeps the side it
        // had, and doesn't flicker where the path is steep.
        if (it.direction >= 136 && it.direction <= 225) it.looks_right = false;
        else if (it.direction >= 306 || it.direction <= 45) it.looks_right = true;
        // May be missing, in which case the tall animal is sorted like the others.
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // A smaller depth is nearer to the viewer. At y 370 the tall animal gets the player's
        // depth - 100 and covers him; at 350 or less it gets + 100 and passes behind him.
        if (it.sprite == spr_vozova_idle_overworld && player) it.depth = player->depth + (it.y > in_front_of_the_player_from ? -100 : 100);
        else scr_depth(&it);
    }
};

namespace {

const Talk lone_wolves = {"loner_lone_wolves",
                          {{"no_name", "* There were strays here. They lived like me. ALONE."},
                           {"no_name", "* We stood here together^1, alone."},
                           {"no_name", "* Nobody talked. It was the best talk I've ever had."},
                           {"no_name", "* They even howled like me."}}};
const Talk dojo_for_one = {"loner_dojo_for_one",
                           {{"no_name", "* A dojo? With OTHERS in it? Pah."}, {"no_name", "* I'm building my own. It has one mat^1, and a lock."}}};
const Says loner{room_dw_castle_east_door, spr_blockguy_pants3, [](Addressable&, int talked) -> Reply {
                     // The memory of the strays is told only in the first talk, and only if the
                     // total for chapter 2 isn't 0. In all other cases he talks about his dojo.
                     if (talked || scr_get_total_recruits(2) == 0) return dojo_for_one;
                     // Relies on the door's object, which made the loner in its create(). The howl
                     // follows from its step().
                     the<obj_npc_castle_door>()->howl_con = 1;
                     return lone_wolves;
                 }};
const Talk training = {"loner_training", {{"no_name", "* I'm training. Don't ask for what."}, {"no_name", "* Ask me for what!"}}};
const Talk stronger = {"loner_stronger", {{"no_name", "* ...Do I look stronger? From over there?"}}};
// The loner as he looks until the manager is recruited.
const Says trainee{room_dw_castle_east_door, spr_blockguy_pants4, [](Addressable&, int talked) -> Reply { return talked ? stronger : training; }};

}  // namespace
