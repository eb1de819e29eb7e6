// After the first round: the judges have a rank for it, and the host has another board.
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/board.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/green_room.hpp"
#include "scenes/cover.hpp"
#include "scenes/show/round_stage.hpp"
#include "scenes/show/word_card.hpp"
#include "show/ranks.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/impacts.hpp"
#include "sounds/tv.hpp"

namespace {

const Talk what_a_round = {"first_round_what_a_round",
                           {{"darud", "* ROUND ONE^1, COMPLETE!^1 You came^1, you saw^1, you COOKED!\\M2"},
                            {"daroz", '2', "* I burned stuff.^1 On purpose."},
                            {"duzazi", 'X', "* I made a pie.^1 Daroz made it a torch."}}};
const Talk the_judges = {"first_round_the_judges",
                         {{"darud", "* Our judges have argued for NINE whole seconds!"}, {"darud", "* And for those who can't READ^1, it's...!"}}};
// In this text and the next two, ~1 is the place for the rank's letter, which judges_give_rank()
// passes to c_say().
const Talk poor_letter = {"first_round_poor_letter",
                          {{"darud", "* ~1!^1 It's...^1 a letter!\\M5"},
                           {"darud", "* We don't get many of those!^1 We had to cut it out of a cereal box!\\M1"},
                           {"duzazi", '3', "* Is it... a good one?"},
                           {"daroz", 'K', "* There was cereal in it."}}};
const Talk fair_letter = {"first_round_fair_letter",
                          {{"darud", "* ~1!^1 Frame it!^1 Hang it in the bathroom^1, where guests have TIME!\\M2"},
                           {"darud", "* A letter like that^1, you bring home to your MOTHER!"},
                           {"daroz", '0', "* We're TRYING to bring home the mother."}}};
const Talk great_letter = {"first_round_great_letter",
                           {{"darud", "* ~1!!^1 ~1!!^1 Somebody check that machine!\\M3"},
                            {"darud", "* ...They checked it!^1 It wants your AUTOGRAPH!\\M2"},
                            {"daroz", '2', "* Obviously."}}};

const Talk the_mother = {"first_round_the_mother",
                         {{"duzazi", 'J', "* So we won^1, Mr. Darud?^1 Rova's mother can go home?"},
                          {"darud", "* She can!^1 She absolutely^1, positively CAN!"},
                          {"darud", "* After ROUND TWO!\\M2"}}};
const Talk you_said = {"first_round_you_said",
                       {{"daroz", '4', "* You said ONE board."},
                        {"darud", "* \"Maybe two\"!^1 I said \"maybe two\"!^1 It's on the TAPE!"},
                        {"darud", "* ...I've watched it six times already."},
                        {"darud", "* Zova!^1 The lights!"}}};
const Talk next = {"first_round_next", {{"darud", "* ...NEXT!!\\M3"}}};
const Talk an_ocean = {"first_round_an_ocean",
                       {{"darud", "* A whole SEA!^1 It has a PLUG!^1 Nobody touch the PLUG!\\M2"},
                        {"duzazi", '5', "* I can't swim^1, I'm mostly wing."},
                        {"darud", "* Then you've got until it's FULL!^1 My people are still carrying buckets!\\M1"}}};
const Talk your_room = {"first_round_your_room",
                        {{"darud", "* Till then^1, my stars^1, you get your own ROOM!^1 It's GREEN!^1 It has a DOOR!"},
                         {"daroz", '6', "* Is there food?"},
                         {"darud", "* And YOU out there^1, stay where you are!^1 Don't touch that dial!"},
                         {"darud", "* ...Please don't."}}};

}  // namespace

// The methods called by play() queue the scene in the order in which it is seen; screen, audience
// and dark are then changed through that queue.
struct obj_ch3_GSA06 : Object<obj_ch3_GSA06, obj_round_scene> {
    obj_ch3_GSA06() { begins = plot::kitchen_won, ends = plot::first_round_over; }

    void play() override {
        set_the_stage();
        // Ten behind the black cover's layer, so that the audience is darkened along with the
        // stage.
        audience->depth = layer::behind_all_boxes + 10;
        // Starts fully transparent and stays for the whole scene; dim() changes its opacity when
        // the light has to go.
        dark = cover(colour::black, layer::behind_all_boxes, 0);
        host_praises_round();
        judges_give_rank();
        host_reveals_next_board();
        stay_tuned();
    }

private:
    Ref<obj_marker> dark;

    // Queues the fade without waiting for it, so sounds and poses can go on while the light
    // changes.
    void dim(double to, int frames) const { c_var_lerp_to_instance(dark, &obj_marker::alpha, to, frames); }
    // Goes through the queue, so the roses start and stop between the texts and not when the scene
    // is built.
    void throw_roses(bool more) const { c_var_instance(audience, &obj_ch3_audience::rose_throw, more); }

    void host_praises_round() const {
        show_results("1", "round_complete");
        throw_roses(true);
        c_say(what_a_round);
        bring_the_meter(0.8);
        throw_roses(false);
    }

    void judges_give_rank() const {
        // Read while the scene is being queued, so the pose, the text and the roses below all
        // follow from the same value.
        const int rank = static_cast<int>(global::flag[flag_board_rank + 0]);
        // Up to and including C is poor, above C up to and including A is fair, and only what lies
        // above A is great. A rank of exactly A therefore gets fair_letter, and no roses further
        // down.
        const Talk& comment = rank <= rank::C ? poor_letter : rank <= rank::A ? fair_letter : great_letter;
        c_host(stance::listening);
        c_say(the_judges);
        // The music sinks to 0.2 under the drumroll and comes back to 0.7 just before the letter
        // is read out.
        c_mus_volume(0.2, 10);
        c_soundplay(snd_drumroll);
        c_wait(45);
        c_mus_volume(0.7, 4);
        c_host(rank <= rank::C ? stance::leaning : stance::cheering);
        // The roses were stopped at the end of host_praises_round(), so for lower ranks they stay
        // off here.
        if (rank > rank::A) c_script([this] { audience->audience_bounce = audience->rose_throw = true; });
        c_say(comment, {scr_get_rank_letter(flag_board_rank + 0)});
        // Ends the roses of a great rank; for the others it changes nothing.
        throw_roses(false);
    }

    // Darkens the stage, then shows the next round's number on the screen.
    void host_reveals_next_board() const {
        c_host(stance::laughing);
        c_say(the_mother);
        // c_emote acts on the selected actor, so each of the two has to be selected first.
        for (const int who : {cast.daroz, cast.duzazi}) {
            c_sel(who);
            c_emote("!", 20);
        }
        c_host(stance::bowing);
        c_say(you_said);
        // Music and light go down together in 10 frames. The wait of 45 that follows leaves about
        // 35 frames of drumroll in the dark.
        c_mus_volume(0, 10);
        dim(0.75, 10);
        c_host(stance::grasping);
        c_soundplay(snd_drumroll);
        c_wait(45);
        // The screen changes while the cover is still at 0.75. The light returns afterwards within
        // 4 frames, together with the impact, and so uncovers the new picture.
        c_var_instance(screen, &obj_dw_gameshow_screen::screen_sub_state, "next_board_2");
        c_soundplay(snd_impact);
        dim(0, 4);
        // The music was only turned down to 0, not stopped, so raising the volume is enough to
        // bring it back.
        c_mus_volume(0.7, 4);
        // A great rank has already set this in judges_give_rank(); for other ranks the audience
        // starts to bounce here.
        c_script([this] { audience->audience_bounce = true; });
        c_host(stance::pointing_up);
        c_say(next);
        c_host(stance::cheering);
        c_say(an_ocean);
        c_host(stance::leaning);
        c_say(your_room);
    }

    void stay_tuned() {
        // Shared by the border, the music and the wait, so that all three are finished together.
        // The border gets 1.0 / 30, about 0.033 per frame.
        constexpr int time = 30;  // frames
        c_script([this] {
            // Pausing and hiding the audience comes first, at the same moment as the border starts
            // to fade to white.
            audience->audience_pause = audience->audience_hide = true;
            the<obj_border_controller>()->hide_border(1.0 / time, colour::white);
        });
        c_mus_volume(0, time);
        c_wait(time);
        c_soundplay(snd_channel_change);
        // Wrapped in a script so that the card is made when the queue arrives here, after the
        // fade, and not while the scene is being built.
        c_script([] { WordCard{layer::before_the_scene}; });
        c_wait(60);
        // The card has had 60 frames by the time the room is left.
        c_leave_for(room_dw_green_room, snd_free_all);
    }
};
