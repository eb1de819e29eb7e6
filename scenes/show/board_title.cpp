// The title of the first board appears, and the host waits for the player to press a button.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/overworld.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/board.hpp"
#include "show/bubbles.hpp"
#include "show/console_starter.hpp"
#include "show/tv_room.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/stage.hpp"

namespace {

// The music fades for fade_time frames, and step() waits 30 more before it changes the room.
constexpr int console_after = 15, gives_up_after = 610, fade_time = 30;  // frames

struct Remark {
    int frame;  // frames since the greeting began
    std::string_view who;
    Text text;
    int lifetime;
};
// A remark is over by the time the next one begins: 130 + 60 = 190, where the third starts. The
// last ends at 530 + 78 = 608, just before gives_up_after, so a longer list needs a later limit as
// well.
const Remark remarks[] = {
    {30, "darud", {"Welcome to...#the TITLE SCREEN!", "board_title_welcome"}, 90},
    {130, "daroz", {"It's a title.", "board_title_a_title"}, 60},
    {190, "darud", {"Isn't it? Take your time!#It took ME weeks!", "board_title_weeks"}, 100},
    {300, "duzazi", {"It's a very calm screen.", "board_title_calm"}, 80},
    {390, "darud", {"...You can press something.", "board_title_press"}, 70},
    {470, "darud", {"Anything.", "board_title_anything"}, 50},
    {530, "darud", {"I have a finger, too,#you know.", "board_title_finger"}, 78},
};

}  // namespace

// con goes from waiting to greeting to leaving, and both changes set timer back to 0, so timer
// counts the frames of the current state.
struct obj_GSA02_B0 : Object<obj_GSA02_B0> {
    enum { waiting, greeting = 2, leaving };
    int con = waiting;
    int timer = 0;
    FIELDS(con, timer)

    void create() override {
        hold_player(*this);
        global::flag[flag_menu_shut] = 1;
        global::facing = facing::up;
        snd_free_all();
        furnish_tv_room();
        the<obj_mainchara>()->cutscene = 1;
    }

    void step() override {
        // seated turns true in the first step, so the call is made just once, after create() has
        // furnished the room.
        if (!std::exchange(seated, true)) scr_resetgameshowcharacter("all");
        timer++;
        if (con == waiting) switch_on();
        if (con == greeting) greet();
        if (con == leaving && timer == fade_time + 30) world::go_to(room_board_intro);
    }

private:
    Ref<obj_swordroute_consolestarter> starter;
    bool seated = false;

    void switch_on() {
        if (timer == console_after) {
            starter = make<obj_swordroute_consolestarter>();
            starter->standalone = 2;
            starter->con = obj_swordroute_consolestarter::starting;
        }
        // Before frame 15 there is no starter, and afterwards the greeting waits until the starter
        // has reached parked by itself.
        if (!starter || starter->con != obj_swordroute_consolestarter::parked) return;
        con = greeting;
        timer = 0;
        mus_initloop("nes_intro_extended_part2.ogg");
        starter->drawboxcolor = true;
    }

    void greet() {
        constexpr Colour dark_blue = rgb(27, 32, 99), light_blue = rgb(47, 56, 176);
        // The step that begins the greeting gets here with timer 0, so the first colours are
        // black. At 24 the share is a half, and at 48 it reaches 1, just as the target changes to
        // light blue.
        if (timer % 8 == 0) {  // the screen brightens in steps, as on old consoles
            const double share = std::min(1.0, timer / 48.0);
            starter->drawcolor = merge_colour(colour::black, timer < 48 ? dark_blue : light_blue, share);
            starter->logocolor = merge_colour(colour::black, colour::white, share);
        }
        for (const Remark& remark : remarks) {
            if (timer != remark.frame) continue;
            scr_couchtalk(remark.text(), remark.who, obj_couchwriter::same_speaker, remark.lifetime);
            if (const Ref<obj_actor_darud> host = the<obj_actor_darud>(); remark.who == "darud") host->bounce = 1;
        }
        if (button1_p() || button2_p() || button3_p() || timer >= gives_up_after) start_the_board();
    }

    // Runs in greet(), after the remarks, so a remark that begins in the same frame is removed
    // too. The starter can go because con is now leaving, and neither switch_on() nor greet() runs
    // again.
    void start_the_board() {
        con = leaving;
        timer = 0;
        snd_play(snd_podium_done);
        snd_play(snd_board_start);
        mus_volume(global::currentsong[1], 0, fade_time);
        destroy_all<obj_couchwriter>();
        starter->destroy();
    }
};
