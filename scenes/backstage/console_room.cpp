// Behind the scenery, where the next board is being built. Dizura is there, though he ought to be in the audience.
#include "board/console.hpp"
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/verbs.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/plot.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/musicer.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/cast.hpp"
#include "pictures/green_room.hpp"
#include "rooms/backstage.hpp"
#include "scenes/cover.hpp"
#include "scenes/shut_doors.hpp"
#include "sounds/impacts.hpp"
#include "sounds/stage.hpp"
#include "text/dialoguer.hpp"

// The names are enough for `type_of`, so the definitions of these two aren't needed here.
struct obj_musicer_b3bs;
struct obj_savepoint;

namespace {

// Dizura sits at `seat_x` until the scene, in which he moves 60 pixels to the right, to
// `beside_x`. `create` uses the same two places, so he is found where the scene left him.
constexpr double seat_x = 292, beside_x = 352, dizura_y = 260;
constexpr double screen_x = 64, screen_y = 96, screen_width = 512, screen_height = 160;
constexpr double glass_depth = layer::marks - 100;  // in front of the sea, behind the pieces on it

// The talks from here to `a_genius` belong to the scene and are played in this order by
// `daroz_wakes_console`.
const Talk you_again = {"behind_you_again",
                        {{"daroz", 'K', "* So YOU got a controller^1, too."},
                         {"dizura", '8', "* And BOTH hands!^1 Welcome to the games factory^1, dear friends!"},
                         {"duzazi", 'J', "* But this is...^1 the back of the stage.^1 The sky has NAILS in it."},
                         {"dizura", '1', "* One presses HERE^1, and THERE comes out a game!^1 It's called work!"}}};
const Talk it_is_dead = {"behind_it_is_dead",
                         {{"dizura", '7', "* Only today all is dark.^1 And little Dizura turns^1, and turns^1, and turns."},
                          {"dizura", '6', "* He has pressed every button.^1 Some of them twice."},
                          {"daroz", '0', "* Did you turn it on?"},
                          {"dizura", '0', "* ..."}}};
const Talk step_aside = {"behind_step_aside", {{"daroz", '2', "* Step aside.^1 I'm a professional."}}};
const Talk a_genius = {"behind_a_genius",
                       {{"dizura", '3', "* She has REPAIRED it!^1 With the FOOT!"},
                        {"duzazi", '5', "* I think that was a switch^1, and then also a foot."},
                        {"dizura", '2', "* Take the controller^1, quickly!"},
                        {"dizura", '8', "* There is a thing in this sea^1, to be found before the show!"},
                        {"daroz", '6', "* What?"},
                        {"dizura", '1', "* If I knew^1, would I dig?"}}};

// The talks from here to `go_on_digging` are Dizura's answers after the scene. `dizura`, at the
// end, picks one by the plot and by whether he has been talked to before.
const Talk how_it_goes = {"behind_how_it_goes",
                          {{"dizura", '8', "* With the controller there^1, you ARE Dizura!^1 Congratulations!"},
                           {"dizura", '3', "* With one thing he walks!^1 With the other he digs^1, on the red marks!"},
                           {"dizura", '1', "* The things have names.^1 They are not close friends of mine."},
                           {"duzazi", 'K', "* You work here^1, and you don't know the controls?"},
                           {"dizura", '2', "* I press at random^1, like all the great ones!"}}};
const Talk stay_warm = {"behind_stay_warm",
                        {{"daroz", 'K', "* Hey.^1 Don't turn to stone while we're gone."},
                         {"dizura", '3', "* Stone?^1 Feel!^1 Still warm and fluffy!"},
                         {"dizura", '0', "* And if I go stale^1, you would notice^1, no?"}}};
const Talk pasta = {"behind_pasta", {{"dizura", 'D', "* Last time^1, there was pasta.^1 One could go stale for worse."}}};
const Talk on_the_stages = {"behind_on_the_stages", {{"dizura", '1', "* The next game begins!^1 Look for me on the funny stages!"}}};
const Talk go_on_digging = {"behind_go_on_digging", {{"dizura", '1', "* Dig^1, dig!^1 He likes it when it tickles!"}}};

// The ids of this talk and the next are repeated as strings in `create`, where the doors are shut,
// so they have to be changed in both places.
const Talk no_way_left = {"behind_no_way_left", {"* (A door^1, painted on a board.)", "* (It's locked.^1 Somebody painted a key under the mat.)"}};
const Talk no_way_right = {"behind_no_way_right", {"* (\"STAFF ONLY\"^1, it says.)", "* (Below that^1, in pencil:^1 \"WHAT STAFF\".)"}};

}  // namespace

// Sets up the room for the current plot and runs the scene in which the console starts. Addressing
// Dizura sets `con` to 1, `step` then lines up the scene, and when that is over, `step` moves the
// plot on and releases the console. What `create` builds for `console_dead` must look like the end
// of the scene, or things would jump when the player comes back.
struct obj_ch3_GSA07 : Object<obj_ch3_GSA07> {
    // 0: nothing is going on, 2: the scene is running.
    Con con = 0;  // 1: Dizura has been addressed
    FIELDS(con)

    void create() override {
        if (global::plot < plot::island_open) start_into_silence("greenroom_detune.ogg", 0.25, 0.75);  // muffled by the scenery
        if (global::plot < plot::encore_off) {
            shut_doors(room_dw_b3bs_jail1, "behind_no_way_left");
            shut_doors(room_dw_b3bs_vovazo_a, "behind_no_way_right");
        }
        // From `console_dead` on, the console can be used, even if the name sounds like the
        // opposite: the scene sets this plot value when it ends.
        const bool works = global::plot >= plot::console_dead;
        the<obj_b3bs_console>()->cantuse = !works;
        if (global::plot >= plot::guests_leave) {
            let_all_play();
            make(type_of<obj_savepoint>(), 140, 280);
            make(type_of<obj_musicer_b3bs>(), 0, 0);
        }
        glass = scr_dark_marker_depth(screen_x, screen_y, glass_depth, spr_whitepx);
        // A white sprite stretched over the whole screen and tinted black. Its alpha alone decides
        // how much of the sea can be seen.
        scr_size(glass, screen_width, screen_height);
        glass->colour = colour::black;
        // Dead consoles come first and are fully black, even if this one has worked before.
        // Otherwise it is clear once it works, and before that 0.9, so that the sea can just be
        // made out. The scene's first flash starts from the same 0.9.
        glass->alpha = consoles_are_dead() ? 1 : works ? 0 : 0.9;
        // After this, `dizura` stays empty. The scene, which needs him, can't start then, because
        // it is he who sets it off.
        if (global::plot >= plot::island_open) return;
        dizura = make<obj_npc_room>(works ? beside_x : seat_x, dizura_y);
        // Has to match the name in `dizura` at the end, through which his answers are found.
        dizura->extflag = "dizura";
        // At exactly `console_dead` he still faces up, as at the end of the scene; later he faces
        // down.
        dizura->sprite = global::plot > plot::console_dead ? spr_dizura_dt : spr_dizura_ut;
        scr_depth(dizura);
    }

    void step() override {
        if (con == 1) {
            // Set before the scene is lined up, so that it isn't lined up again in the next frame.
            con = 2;
            daroz_wakes_console();
        }
        // In the frame in which the scene starts, this is reached too, but the cutscene's object
        // has just been made and ends the step here.
        if (con != 2 || exists<obj_cutscene_master>()) return;
        con = 0;
        // Not set until the scene is over, because `create` and Dizura's answers take this value
        // as proof that the console is running.
        global::plot = plot::console_dead;
        // `create` locked the console and won't run again while the player stays in the room, so
        // the lock has to be lifted here as well.
        the<obj_b3bs_console>()->cantuse = false;
        free_player_after_press(*this);
    }

private:
    Ref<obj_npc_room> dizura;
    Ref<obj_marker> glass;

    // Makes this a console like the others, which all three can play. Dizura's work on it is done.
    static void let_all_play() {
        const Ref<obj_b3bs_console> console = the<obj_b3bs_console>();
        console->playerid = "rova daroz duzazi";
        console->canswitch = true;
        console->dontdelete = false;
        safe_delete(console->player);
    }

    // Queued, so that he turns between two talks. If the sprite were set directly, he would turn
    // while the scene is being lined up, before the first word.
    void turn_dizura(Sprite way) const { c_var_instance(dizura, &Instance::sprite, way); }

    void daroz_wakes_console() {
        hold_player(*this);
        scr_cutscene_make(this);
        const Cast cast = scr_maincharacters_actors();
        c_msgside("top");  // the party is below the screen
        // The first two walks don't hold up the queue, and only Rova's does. As all three have the
        // same 20, they set out together and the scene goes on when they have arrived.
        c_sel(cast.daroz);
        c_walkdirect(210, 290, 20);
        c_sel(cast.duzazi);
        c_walkdirect(400, 292, 20);
        c_sel(cast.rova);
        c_walkdirect_wait(300, 336, 20);
        c_facing("u");
        c_sel(cast.duzazi);
        c_facing("l");
        c_sel(cast.daroz);
        c_facing("r");
        c_emote("!", 20);
        c_wait(24);
        turn_dizura(spr_dizura_dt);
        // Unlike `c_say`, this lets the queue go on while the box is open, so that the script
        // below can still reach the box. `c_wait_talk` then does the waiting.
        c_say_on(you_again);
        c_script([] {
            if (const Ref<obj_dialoguer> box = the<obj_dialoguer>()) box->stay = 2;  // the box stays open, because Dizura's next talk follows at once
        });
        c_wait_talk();
        turn_dizura(spr_dizura_ut);
        c_say(it_is_dead);
        c_wait(30);
        c_say(step_aside);
        turn_dizura(spr_dizura_rt);
        // Dizura is no actor with a walk of his own: his position and his animation are set
        // separately. He needs 12 frames to step aside and Daroz 16 to come up, so he has already
        // arrived when `scr_halt` ends his movement.
        c_var_instance(dizura, &Instance::frame_speed, 0.33);
        c_var_lerp_instance(dizura, &Instance::x, seat_x, beside_x, 12);
        c_walkdirect_wait(262, 262, 16);
        c_script([this] { scr_halt(dizura); });
        c_facing("u");
        c_soundplay(snd_impact);
        c_shakestep(0, -8);
        c_imagespeed(0);
        c_wait(6);
        c_soundplay(snd_console_boot);
        // The screen flashes up within 3 frames, stays at 0.3 for the rest of the 12, then falls
        // back to 0.8 and clears slowly. Both waits are longer than the fades before them, so two
        // fades never work on `alpha` at once. It ends at 0, the value that `create` gives a
        // working console.
        c_var_lerp_instance(glass, &obj_marker::alpha, 0.9, 0.3, 3);
        c_wait(12);
        c_var_lerp_instance(glass, &obj_marker::alpha, 0.8, 0, 20);
        c_wait(30);
        turn_dizura(spr_dizura_dt);
        c_say(a_genius);
        turn_dizura(spr_dizura_ut);
        c_sel(cast.daroz);
        c_autowalk(true);
        c_walkdirect_wait(230, 300, 12);
        c_party_back();
    }
};

// Chosen anew each time he is addressed. The plot is checked from early to late, so each condition
// can rely on the ones above it having failed.
static const Says dizura{room_dw_b3bs_intro, "dizura", [](Addressable&, int talked) -> Reply {
                             if (global::plot < plot::console_dead) {
                                 // Only asks for the scene: the next `step` of the room's object
                                 // starts it, and `scene` is returned in place of a text.
                                 the<obj_ch3_GSA07>()->con = 1;
                                 return scene;
                             }
                             // While the board is being played, the first talk explains the
                             // controls, and later ones just send the player back to digging.
                             if (global::plot < plot::key_card_lost) return talked ? go_on_digging : how_it_goes;
                             if (talked) return on_the_stages;
                             if (global::flag[flag_dizura_got_pasta] > 0) {
                                 // The pasta talk is returned and comes first, and `stay_warm`
                                 // follows it. Without the pasta, `stay_warm` is the whole answer.
                                 go_on(stay_warm);
                                 return pasta;
                             }
                             return stay_warm;
                         }};
