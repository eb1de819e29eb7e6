// The show should end after the second round, but the host invents a bonus round.
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/host.hpp"
#include "rooms/green_room.hpp"
#include "scenes/cover.hpp"
#include "scenes/show/round_stage.hpp"
#include "show/stage/standing_host.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/impacts.hpp"

namespace {

constexpr double beside_the_screen = 550;

const Talk round_two = {"bonus_round_two",
                        {{"darud", "* ROUND TWO^1, COMPLETE!^1 My ears are still RINGING!^1 I don't have EARS!\\M2"},
                         {"darud", "* And look at the news!^1 We ARE the news!^1 I own the channel!\\M1"}}};
const Talk the_prize = {"bonus_the_prize",
                        {{"duzazi", 'J', "* Mr. Darud^1, that was the last round on the poster."}, {"daroz", '2', "* So^1, the prize.^1 And then home."}}};
// Each of these lines lowers the fun meter.
const Talk home[] = {
    {"bonus_home_1", {{"darud", "* Home?^1 Ha ha!^1 Ha.^1 ...Home where?"}}},
    {"bonus_home_2", {{"duzazi", 'b', "* It's late^1, Mr. Darud.^1 They have school.^1 They have a Festival."}}},
    {"bonus_home_3", {{"darud", "* Late!^1 It's television!^1 It's always eight o'clock!"}}},
    {"bonus_home_4", {{"daroz", 'K', "* You can watch something else^1, dude."}}},
    {"bonus_home_5", {{"darud", "* I AM something else."}}},
    {"bonus_home_6", {{"darud", "* When the last round is over^1, somebody gets up.^1 They say \"well\"."}}},
    {"bonus_home_7", {{"darud", "* And then they look for the remote..."}}},
};
// The host says this after the music has faded out and the crickets have been heard.
const Talk wait = {"bonus_wait", {{"darud", "* ..."}, {"darud", "* ...Wait.^1 WAIT!^1 Nobody touch ANYTHING!"}}};
const Talk bonus = {"bonus_bonus", {{"darud", "* What's this on my screen!?^1 A BONUS ROUND!?\\M3"}, {"daroz", '8', "* You just wrote that."}}};
const Talk cancelled = {
    "bonus_cancelled",
    {{"duzazi", 'J', "* But now your screen says..."}, {"darud", "* CANCELED!^1 Far too short!^1 This one has no END!^1 ...date!^1 No end DATE!\\M1"}}};
const Talk confirmed = {"bonus_confirmed",
                        {{"darud", "* Confirmed!^1 By me!^1 Thank you^1, me!\\M2"}, {"darud", "* Off to the green room with you!^1 Rest!^1 Eat the plant!"}}};
// Daroz means this sarcastically.
const Talk so_happy = {
    "bonus_so_happy", {{"daroz", '0', "* Wow.^1 A bonus round.^1 I could cry."}, "* (She could cry.^1 What do you do?)"}, {"#Cry, too", "#Look for#a hanky"}};
const Talk a_tear = {"bonus_a_tear", {"* (You try very hard.^1 There is one tear.)"}};
const Talk a_hanky = {"bonus_a_hanky", {"* (You find a hanky.^1 You hold it under her nose.)"}};
const Talk sarcasm = {
    "bonus_sarcasm", {{"daroz", '3', "* Dude.^1 That was sarcasm.^1 Obviously.^1 And what was THAT?"}}, {"#Sarcasm", "#Everything#I say is#serious"}};
const Talk a_pro = {"bonus_a_pro", {{"daroz", '6', "* With THAT face?"}, {"daroz", '2', "* You're a PRO."}}};
const Talk says_nothing = {"bonus_says_nothing", {{"daroz", 'K', "* You never SAY anything."}, {"duzazi", 'Q', "* And one can always rely on it."}}};
const Talk nobody_asked = {"bonus_nobody_asked", {{"duzazi", 'Q', "* ...One more round wouldn't hurt^1, would it?"}, {"daroz", 'K', "* ...You^1, too?"}}};

}  // namespace

// play() puts the whole scene together in one go. The c_ calls queue steps that run later, one
// after the other, so anything that has to happen at a certain moment of the scene is wrapped in
// c_script instead of being done directly.
struct obj_ch3_GSB03 : Object<obj_ch3_GSB03, obj_round_scene> {
    obj_ch3_GSB03() { begins = plot::concert_won, ends = plot::concert_over; }

    void play() override {
        set_the_stage();
        // Made at once, but with an opacity of 0, so it stays invisible through the whole scene
        // until fade_to_green_room() raises it. That is why the reference is kept in a member.
        white = cover(colour::white, layer::before_the_scene, 0);
        screen_takes_over();
        friends_want_to_go_home();
        host_invents_bonus_round();
        fade_to_green_room();
    }

private:
    Ref<obj_marker> white;

    void screen_takes_over() const {
        show_results("2", "round_complete_2", "breaking");
        c_say(round_two);
        // The meter comes in at 0.9, so the first value in friends_want_to_go_home(), 0.8, is
        // already a loss.
        bring_the_meter(0.9);
        c_host(stance::listening);
        c_say(the_prize);
    }

    void friends_want_to_go_home() const {
        // Holds one level for each talk in home, seven of both. The loop takes its length from
        // home, so a talk added there needs a level here.
        static constexpr double fun[] = {0.8, 0.75, 0.7, 0.65, 0.6, 0.5, 0.4};
        c_mus_volume(0.3, 60);
        c_script([this] { audience->audience_pause = true; });
        // The meter moves before the line is said. In the fifth round, i = 4, the host slumps
        // first, then the meter goes to 0.6, and then he says that he IS something else.
        for (std::size_t i = 0; i < std::size(home); i++) {
            if (i == 4) c_host(stance::slumped, spr_darud_sad);
            have_fun(fun[i]);
            c_say(home[i]);
        }
        // The music is turned down and not stopped, so host_invents_bonus_round() can bring it
        // back by raising the volume.
        c_mus_volume(0, 30);
        c_soundplay(snd_crickets);
        c_wait(60);
        c_say(wait);
    }

    // Undoes the silence step by step: the drumroll plays for 40 frames, then the screen changes,
    // the meter jumps to 1, the music returns within 4 frames and the audience moves again. The
    // screen always changes before the talk that mentions it.
    void host_invents_bonus_round() const {
        c_soundplay(snd_drumroll);
        c_host(stance::grasping);
        c_wait(40);
        c_var_instance(screen, &obj_dw_gameshow_screen::screen_sub_state, "bonus_board");
        have_fun(1);
        c_mus_volume(0.7, 4);
        c_script([this] {
            audience->audience_pause = false;
            audience->audience_bounce = true;
        });
        c_host(stance::pointing_up);
        c_say(bonus);
        c_soundplay(snd_impact);
        // Set together with the impact, 20 frames before anyone speaks, so that the player can see
        // the change before Duzazi points it out.
        c_var_instance(screen, &obj_dw_gameshow_screen::cancelled, true);
        c_wait(20);
        c_say(cancelled);
        c_var_instance(screen, &obj_dw_gameshow_screen::screen_state, "bonus_confirmed");
        c_script(small_hosts_dance);
        c_host(stance::cheering);
        // The slide below acts on the selected actor, so the host has to be selected first.
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, beside_the_screen, 12, ease::quad, ease::out);
        // As long as the slide takes. The next script copies the host's position, and with a
        // shorter wait the laughing figure would appear short of beside_the_screen.
        c_wait(12);
        c_script(host_shakes_with_laughter);
        c_say(confirmed);
        c_script([this] {
            audience->audience_pause = true;
            audience->audience_hide_slow = true;
        });
        c_wait(40);
        // The replies stand in the order of the choices: crying gives a_tear, looking for a hanky
        // gives a_hanky. Both ways lead on to the second question.
        c_ask(so_happy, {[] { c_say(a_tear); }, [] { c_say(a_hanky); }});
        // Sarcasm gives a_pro, being serious gives says_nothing, and nobody_asked follows either
        // of them.
        c_ask(sarcasm, {[] { c_say(a_pro); }, [] { c_say(says_nothing); }});
        c_say(nobody_asked);
    }

    static void small_hosts_dance() {  // along the lower edge of the screen
        for (const double from : {150, 330}) make<obj_ch3_latenitesign>(from, 240)->mode = obj_ch3_latenitesign::dancing;
    }
    // The laughing host is an object of its own. It takes over position and depth, and the actor
    // is hidden, because otherwise both would be seen in the same place.
    static void host_shakes_with_laughter() {
        const Ref<obj_actor_darud> host = the<obj_actor_darud>();
        const Ref<obj_darud_shimmyarms> laughing = make<obj_darud_shimmyarms>(host->x, host->y);
        laughing->rate = 3;
        laughing->depth = host->depth;
        host->visible = false;
    }

    // Border, music and white cover all take the same 30 frames. The wait of 40 leaves 10 frames
    // of full white before the room changes.
    void fade_to_green_room() {
        constexpr int time = 30;  // frames
        // The border wants its share per frame, here 1/30. The 1.0 matters, as 1 / time in whole
        // numbers would be 0.
        c_script([] { the<obj_border_controller>()->hide_border(1.0 / time, colour::white); });
        c_mus_volume(0, time);
        c_var_lerp_instance(white, &obj_marker::alpha, 0, 1, time);
        c_wait(time + 10);
        c_leave_for(room_dw_green_room, snd_free_all);
    }
};
