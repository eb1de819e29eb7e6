// Rova and Duzazi close their eyes and see Daroz on the stage, with the host, who always plays with both controllers.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/verbs.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"
#include "gfx/fades.hpp"
#include "gfx/markers.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/effects.hpp"
#include "rooms/backstage.hpp"
#include "scenes/cover.hpp"
#include "show/tv_room.hpp"
#include "sounds/crowd.hpp"
#include "sounds/stage.hpp"

namespace {

const Talk so_here = {"closed_eyes_so_here",
                      {{"daroz", '0', "* So this is where you sit when nobody's looking."},
                       {"darud", "* CONTESTANT!^1 The stage is closed!^1 I'm not even LIT!"},
                       {"daroz", '2', "* Your game's too easy."}}};
const Talk two_controllers = {"closed_eyes_two_controllers",
                              {{"daroz", '6', "* ...Why's there a second controller?^1 Who plays that?"},
                               {"darud", "* I do!^1 With the other hand!"},
                               {"darud", "* It's very close^1, some nights."}}};
const Talk silence = {"closed_eyes_silence", {{"daroz", '1', "* ..."}}};
const Talk give_me = {"closed_eyes_give_me",
                      {{"daroz", 'N', "* Scoot over."}, {"darud", "* ...Over?"}, {"daroz", 'Q', "* Not the sticky one.^1 The sticky one's mine."}}};
const Talk nobody_counts = {"closed_eyes_nobody_counts", {"* (They play.^1 Nobody counts the points.)"}};

}  // namespace

// `create` furnishes the room, and the first `step` lines up the whole scene. The calls that begin
// with c_ are put in a queue and carried out one after another later, while the other calls take
// effect at once, before the scene's first command.
struct obj_closed_eyes : Object<obj_closed_eyes> {
    // 0: not started, 1: the scene is lined up. It never goes back to 0, so the scene is lined up
    // once.
    Con con = 0;
    FIELDS(con)

    void create() override {
        if (global::plot >= plot::concert_over) return destroy();  // from then on, nothing is imagined any more
        room = furnish_tv_room();
    }

    void step() override {
        if (con != 0) return;
        con = 1;
        hold_player(*this);
        scr_cutscene_make(this);
        Cast cast = scr_maincharacters_actors();
        // Hidden at once and not by a command, so that the two aren't seen even in the first
        // frame.
        for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.duzazi_actor}) actor->visible = false;
        // Left of the screen's edge, from where Daroz walks in later.
        cast.daroz_actor->put(-70, 340);
        scr_actor_facing(cast.daroz_actor, "r");
        const Ref<obj_marker> black = cover(colour::black, layer::behind_all_boxes);
        c_msgside("top");
        c_var_lerp_instance(black, &obj_marker::alpha, 1, 0.25, 40);  // stays dim, because it is only imagined
        // The fade doesn't hold up the queue. This wait is as long as the fade, so Daroz sets out
        // when it is over.
        c_wait(40);
        // The walks and turns from here on are meant for Daroz, because no one else is selected
        // later.
        c_sel(cast.daroz);
        c_walkdirect_wait(300, 340, 50);
        c_say(so_here);
        c_facing("u");
        c_wait(30);
        c_say(two_controllers);
        c_soundplay(snd_crickets);
        c_wait(50);
        c_facing("r");
        c_say(silence);
        c_say(give_me);
        c_walkdirect_wait(390, 352, 24);
        c_facing("u");
        c_soundplay(snd_console_boot);
        // Queued, so that the screen lights up together with the sound and not when the scene is
        // lined up.
        c_script(switch_on);
        c_wait(40);
        c_say(nobody_counts);
        // Has to start from 0.25, where the first fade ended, or the brightness would jump.
        c_var_lerp_instance(black, &obj_marker::alpha, 0.25, 1, 40);
        // 40 frames for the fade and 5 more in full black, before the room changes.
        c_wait(45);
        // The flag is set here and not at the start, so that it stands for a scene that was played
        // to its end.
        c_script([this] {
            global::flag[flag_looked_after_daroz] = 1;
            make<obj_persistentfadein>();
            enter_room(*this, room_dw_b3bs_interstitial, "A");
        });
        c_wait(60);  // the room ends before this time is over
    }

private:
    TvRoom room;

    // Needs nothing from the object and is therefore static, so that it can be handed to
    // `c_script` by its name.
    static void switch_on() {
        constexpr Colour blue = rgb(63, 72, 204);
        const Ref<obj_marker> picture = scr_marker(tv_glass::left, tv_glass::top, spr_pxwhite);
        // One white pixel sprite is stretched over the glass. White takes on the colour set below
        // unchanged.
        scr_sizeexact(picture, tv_glass::right - tv_glass::left, tv_glass::bottom - tv_glass::top);
        picture->colour = blue;
        picture->depth = layer::tv_glass;
        // The lower depth puts the title in front of the blue picture.
        scr_dark_marker_depth(172, 200, layer::tv_glass - 1, scr_loc_get_sprite("spr_board_game_title"));  // below the text box
    }
};
