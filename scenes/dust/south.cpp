// The place south of the plateau: nothing but dust, and Zavuvo, who has pictures of what was there before.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/consoles.hpp"
#include "flags/party.hpp"
#include "flags/settings.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/zavuvo.hpp"
#include "rooms/studio.hpp"
#include "sounds/impacts.hpp"
#include "sounds/stage.hpp"
#include "text/slots.hpp"

// Fingers in the dust, held up like a picture frame. They tremble once when Rova steps into it.
struct obj_dw_zavuvo_hand : Object<obj_dw_zavuvo_hand> {
    bool is_vertical = false, wobbled = false;
    FIELDS(is_vertical, wobbled)

    obj_dw_zavuvo_hand() {
        // The hand stands still on its first picture until step() gives it a speed.
        sprite = spr_zavuvo_hands;
        frame_speed = 0;
    }
    void create() override {
        scr_darksize(this);
        scr_depth(this);
    }
    void step() override {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // Without a player, or while the hand is out of view, nothing is marked as done, so the
        // check simply runs again in the next frame.
        if (wobbled || !rova || !scr_onscreen(this)) return;
        // An upright hand measures along y and a level one along x, so only the distance in that
        // one direction counts. With a level hand at x = 300, Rova at 320 gives 20 and sets it
        // off; at 280 it is -20, too far to the left.
        const double from_me = is_vertical ? rova->y - y : rova->x - x;
        if (!between(from_me, -10, 50)) return;
        // Set before anything is played and not taken back here, so each hand makes its sound a
        // single time.
        wobbled = true;
        snd_play(snd_wobble, is_vertical ? 0.1 : 1, is_vertical ? 1 : chance::between(0.8, 1.1));
        // The quicker trembling is for the upright hand alone, and only while simple effects are
        // not switched on. All other cases get 0.2.
        frame_speed = is_vertical && global::flag[flag_simple_effects] != 1 ? 0.334 : 0.2;
    }
};

struct obj_room_teevie_dust_south : Object<obj_room_teevie_dust_south> {
    void create() override {
        visible = false;
        // The same string as in the Says below, which ties this spot to its answers.
        make<obj_npc_room>(600, 200)->extflag = "zavuvo";
    }
};

namespace {

const Talk wilderness = {"dust_south_wilderness",
                         {"* This was wilderness.^1 Then it was a parking lot.^1 Then it was the THEATER.",
                          "* I have all three.^1 They look the same in the dark.", "* Not everybody signed that contract.",
                          "* Those who didn't went to a land far away.", "* Only an old hermit knows the way.^1 He never holds still for a picture."}};
const Talk coolers = {"dust_south_coolers",
                      {"* There were water spirits^1, too.", "* They were bottled.^1 You may have met them.^1 They stand in hallways now."}};

// Zavuvo takes a picture of Rova once the hermit's search has begun, and another one once Rova has the forgotten man's egg.
const Talk hermit = {"dust_south_hermit", {"* You've met the hermit?", "* I believe nothing that isn't on a picture."}};
const Talk astrology = {"dust_south_astrology", {"* Except for astrology.^1 I believe all of that.", "* It says that today I take a picture of the star.\\S0"}};
const Talk grown_up = {
    "dust_south_grown_up",
    {"* Rova.^1 You look grown up.", "* So you made the journey?", "* Then this is the last picture of your youth.^1 Don't smile.^1 It's older that way.\\S0"}};
const Talk our_rova = {"dust_south_our_rova", {"* Our Rova.^1 Hold still.\\S0"}};

// The first talk of a pair is given while `talked` is 0, the second one in every later
// conversation.
const Says zavuvo{room_dw_teevie_dust_south, "zavuvo", [](Addressable&, int talked) -> Reply {
                      // Slot 0 is filled ahead of the choice, so it is ready whichever talk is
                      // returned.
                      global::writersnd[0] = snd_camera_flash;
                      // The later stage is tested first. With both flags above 0, the egg decides
                      // and the talks about the hermit are passed over.
                      if (global::flag[flag_egg_given] > 0) return talked ? our_rova : grown_up;
                      if (global::flag[flag_book] > 0) return talked ? astrology : hermit;
                      return talked ? coolers : wilderness;
                  }};

}  // namespace
