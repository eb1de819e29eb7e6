// Dezoda and Rerozi work below the stages: they cry into a television. The cook watches over them until he is fought.
// Afterwards only a controller is left there.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "flags/cooking_show.hpp"
#include "flags/plot.hpp"
#include "flags/tv_world.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/depth.hpp"
#include "party/keyitems.hpp"
#include "pictures/chef.hpp"
#include "pictures/couch.hpp"
#include "pictures/effects.hpp"
#include "pictures/lovers.hpp"
#include "pictures/people.hpp"
#include "pictures/shapes.hpp"
#include "pictures/vezuroror.hpp"
#include "rooms/backstage.hpp"
#include "scenes/cellar/rematch.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/slots.hpp"

namespace {

constexpr double lovers_stop_working = 210, lovers_rest = plot::tower_climbed;  // values of global::plot
constexpr double below_the_screen = layer::standing_at(200), on_the_console = layer::standing_at(300);

}  // namespace

// The room in which Dezoda and Rerozi work.
struct obj_ch3_GSC04B : Object<obj_ch3_GSC04B> {
    void create() override {
        visible = false;
        // Both conditions must be met before the pair is gone: with plot at 210 but the cook not
        // yet fought, they go on crying.
        if (global::plot < lovers_stop_working || global::flag[flag_cook_fought] == 0) return add_crying_pair();
        // Once the controller is taken the room stays bare, so sparkle stays unset and the list
        // controller empty.
        if (global::flag[flag_tears_controller] != 0) return;
        // The name "controller" ties this glint to the Says of that name below, and so to dialogue
        // 1278.
        sparkle = add_moving_npc(344, 250, "controller", spr_shine, 0.1);
        sparkle->mask = shape_area;  // not solid, so that it can be addressed over the console
        sparkle->depthcancel = 1;
        sparkle->depth = on_the_console;
        // A higher depth is drawn further back, so the controller at +1 lies behind the glint and
        // the glitter at -1 in front of it. The list begins with the controller so that one loop
        // can remove everything.
        controller = {scr_dark_marker_depth(322, 236, on_the_console + 1, spr_lovers_controller)};
        // Each glitter has its own pace, so the three don't flicker in step.
        for (const auto& [from_left, from_top, pace] : {std::tuple{310, 226, 0.12}, {366, 216, 0.17}, {370, 250, 0.14}}) {
            controller.push_back(scr_dark_marker_animated(from_left, from_top, spr_couch_sparkle, pace));
            controller.back()->depth = on_the_console - 1;
        }
    }

    // Called by about_controller while its talk is still open. It needs the sparkle, which
    // create() sets up only when the controller is lying there.
    void take_controller() {
        global::flag[flag_tears_controller] = 1;
        sparkle->visible = false;  // not destroyed, because its talk isn't over yet
        // Hiding alone would leave shape_area as the mask for addressing, so that is taken away as
        // well.
        sparkle->mask = Sprite();
        // Destroyed first and cleared after, so that no reference to a removed marker is kept.
        for (const Ref<>& it : controller) it->destroy();
        controller.clear();
        // Guards against a second copy of the key item if the party has it already.
        if (!scr_keyitemcheck(key::vad_oduvuzuruz)) scr_keyitemget(key::vad_oduvuzuruz);
    }

private:
    Ref<obj_npc_room_animated> sparkle;
    std::vector<Ref<>> controller;  // the controller and its glitter

    // Static, since no figure is kept for later: their answers come from the Says entries with the
    // same names.
    static void add_crying_pair() {
        const Ref<obj_npc_room> rozozi = add_npc(238, 174, "rozozi", spr_npc_rozozi_chef_up);
        rozozi->normalanim = obj_npc_room::second_pose;
        rozozi->depthcancel = 1;
        rozozi->depth = below_the_screen;
        add_moving_npc(337, 164, "dezoda", spr_npc_dezoda_gaming_up, 0.1);
        add_moving_npc(428, 160, "rerozi", spr_npc_rerozi_gaming_up, 0.15);

        // A musician who is paid to play something sad.
        scr_depth(scr_dark_marker(475, 276, spr_shadowman_sax_a));
        // The marker above is only the picture. This readable makes the musician addressable,
        // under the name "shadow", and the solid further down blocks the way.
        const Ref<obj_readable_room1> musician = make<obj_readable_room1>(505, 316);
        musician->extflag = "shadow";
        scr_size(musician, 3, 4);
        scr_sizeexact(make<obj_soliddark>(500, 358), 40, 34);
    }
};

// The next room, where Dezoda and Rerozi rest after work. The party can fight them there again.
struct obj_ch3_GSC04C : Object<obj_ch3_GSC04C> {
    void create() override {
        // Until plot reaches lovers_rest nobody is placed here, and this object goes away either
        // way, as it is only needed for setting up.
        if (global::plot >= lovers_rest) {
            const Ref<obj_weather_rematch> rematch = make<obj_weather_rematch>();
            // The rematch is given both figures, which are therefore made only together with it.
            rematch->dezoda = add_npc(325, 95, "dezoda", spr_npc_dezoda_blush_talk);
            rematch->rerozi = add_npc(418, 97, "rerozi", spr_npc_rerozi_blush_talk);
            scr_flip(rematch->dezoda, "x");
        }
        destroy();
    }
};

namespace {

// --- At work ----------------------------------------------------------------------------------------------------------------------

const Talk key_card = {"pond_rozozi", {{"rozozi", 3, "* A key card?^1 Try the next room.^1 This one is for crying."}}};
const Says rozozi{room_dw_b3bs_rozozi_zedovu, "rozozi", key_card};

const Talk how_long = {"pond_dezoda",
                       {{"no_name", "* How long do I have to cry^1, Rozozi?"},
                        {"rozozi", 0, "* Until every pool in this place is full!"},
                        {"rozozi", 3, "* The thirsty shall gather round them!"},
                        {"rozozi", 4, "* They shall ask whose water it is."},
                        {"rozozi", 1, "* \"ROZOZI'S!\"^1 shall they say!^1 And then..."},
                        {"rozozi", 6, "* ...Then cometh the second half of the plan.^1 Keep crying."}}};
const Talk something_else = {"pond_dezoda_again", {"* Maybe we can play something else later.^1 Something dry."}};
// The long exchange is heard while talked is 0; later talks get the short line.
const Says dezoda{room_dw_b3bs_rozozi_zedovu, "dezoda", [](Addressable&, int talked) -> Reply { return talked ? something_else : how_long; }};

const Talk not_crying = {"pond_rerozi",
                         {{"no_name", "* I'm not crying!^1 I'm the sun!^1 It's... dew!"},
                          {"rozozi", 0, "* Do NOT cry^1, Sun Guy!"},
                          {"rozozi", 4, "* First rule of love: one cries^1, one holds the towel!"},
                          {"rozozi", 6, "* And thy tears dry up before they land."}}};
const Talk cant_help_it = {"pond_rerozi_again", {"* She rains^1, and I get all misty.^1 I can't help it."}};
const Says rerozi{room_dw_b3bs_rozozi_zedovu, "rerozi", [](Addressable&, int talked) -> Reply { return talked ? cant_help_it : not_crying; }};

const Says musician{room_dw_b3bs_rozozi_zedovu, "shadow", nothing};

// --- What they left -----------------------------------------------------------------------------------------------------------------

const Talk take_it = {"pond_controller", {"* (It's Dezoda's controller. Take it?)"}, {"#Yes", "#No"}};
const Talk can_play = {"pond_controller_yes", {"* (\\S0You can now play as Dezoda.)"}};
const Talk just_take_it = {"pond_controller_no",
                           {{"daroz", 4, "* Rova.^1 Just take it."}, {"no_name", "* (\\S0You were forced to unlock playing as Dezoda.)"}}};

// Refers to the dialogue by its number, which works although about_controller is defined only
// after it.
const Says controller{room_dw_b3bs_rozozi_zedovu, "controller", 1278};
const Dialogue about_controller{1278, take_it, [](int choice) -> Reply {
                                    // Runs before the choice is looked at, so "#No" takes the
                                    // controller as well; the choice only decides which text
                                    // follows.
                                    the<obj_ch3_GSC04B>()->take_controller();
                                    // Set before the answer is returned, as both texts carry the
                                    // mark \\S0 that goes with slot 0.
                                    global::writersnd[0] = snd_item;
                                    return choice == 0 ? can_play : just_take_it;
                                }};

// --- After work -----------------------------------------------------------------------------------------------------------------------

bool has_a_present(int talked) { return talked == 0 && global::flag[flag_tears_controller] == 0; }

const Talk thank_you = {"lovers_rest_dezoda",
                        {"* Thank you for fighting.^1 It cleared the air.", "* You need a key card^1, don't you?^1 Try the rooms south of here.",
                         "* And my controller is still in the room to the left.", "* Take it.^1 I've rained enough for one week."}};
// thank_you is heard only at the first talk and only if the controller hasn't been taken. A party
// that already has it gets dialogue 1510 at once.
const Says dezoda_rests{room_dw_b3bs_rozozi_boss, "dezoda", [](Addressable&, int talked) -> Reply {
                            if (has_a_present(talked)) return thank_you;
                            return 1510;
                        }};

const Talk thanks_too = {"lovers_rest_rerozi", {"* Thanks!^1 I haven't shone like this since Tuesday!", "* Ask Dezoda!^1 She has something for you!"}};
// Uses the same test as dezoda_rests, so both stop hinting at the controller once its flag is set.
const Says rerozi_rests{room_dw_b3bs_rozozi_boss, "rerozi", [](Addressable&, int talked) -> Reply {
                            if (has_a_present(talked)) return thanks_too;
                            return 1512;
                        }};

}  // namespace
