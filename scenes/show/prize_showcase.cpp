// The host shows the prizes to the party, which never signed up for his show. The grand prize is Rova's mother.
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/idle_hands.hpp"
#include "cutscene/story_scene.hpp"
#include "gfx/fades.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/lettering.hpp"
#include "pictures/stage.hpp"
#include "rooms/show.hpp"
#include "scenes/cover.hpp"
#include "show/stage/audience.hpp"
#include "show/stage/confetti.hpp"
#include "show/stage/funometer.hpp"
#include "show/stage/laugh_track.hpp"
#include "show/stage/mystery_sign.hpp"
#include "show/stage/prize_shine.hpp"
#include "show/stage/spotlight.hpp"
#include "sounds/answers.hpp"
#include "sounds/couch.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/moves.hpp"
#include "sounds/stage.hpp"
#include "text/funnytext.hpp"

// Plays a story scene in which a game-show host drops a sign, names Rova after a cough, unveils
// three prizes, is refused twice and finally wins the party over. The constants hold the places,
// depths and talks. The one object builds its props in prepare(), runs the parts in a fixed order
// from play(), and changes rooms in over(). The parts share the props and the host's cast number.
// Several fades and tilts start from a written-out value, so each part relies on the state the
// part before it left behind.
struct obj_soap_bubble;

namespace {

// The prize spot serves three things: the prize marker, its shine 70 pixels higher at y 212, and
// the loose cloth. Move it here and they stay together.
constexpr double prize_x = 330, prize_y = 282, host_x = 540, host_y = 304;
// The slide in host_measures_fun() runs from meter_hidden to meter_shown. It begins at -400
// whatever x the meter was made with, so the x given in prepare() counts only until that slide.
constexpr double meter_hidden = -400, meter_shown = 17, meter_y = 17;
// A smaller depth is drawn in front. Around this value lie four layers: the flying cloth at -1,
// the prize at 0, the sign at +1 and the shine at +2. Keep these gaps free when adding a prop near
// the prize.
constexpr double prize_depth = layer::standing_at(50);
// Both confetti showers land on this floor, the one for the grand prize and the one at the end.
constexpr ConfettiFloor stage_floor{.miny = 238, .maxy = 340, .topdrop = 2, .maxDepth = layer::video_wall - 10000};

// Pictures within the host's texts
enum Word { the_show, fun_o_meter, prizes, grand_prize, rovire };

// --- In the dark -----------------------------------------------------------------------------------------------------------

const Talk that_was_me = {"showcase_that_was_me", {{"darud", "* That was ME!"}, {"darud", "* From my GOOD side!^1 I have SIX!\\M2"}}};
// host_steps_out_of_dark() waits for the fourth box, the one that calls for lights, to make the
// host laugh. Boxes are counted from 1, so adding or removing one here means changing that number
// too.
const Talk reviews = {"showcase_reviews",
                      {{"daroz", '0', "* Half of it was crickets."},
                       {"darud", "* They work for free!"},
                       {"duzazi", 'Q', "* I liked the palm tree."},
                       {"darud", "* He liked the PALM TREE!^1 Zova!^1 LIGHTS!\\M1"}}};

// --- The contestants ---------------------------------------------------------------------------------------------------------

const Talk welcome = {"showcase_welcome", {{"darud", "* I'm Darud^1, you're late^1, and this SHOW..."}}};
// The digit after \\O is a value of Word: \\O0 shows the_show, \\O1 fun_o_meter, and so on up to
// \\O4 for rovire. Boxes 2 and 4 are also cues in host_names_show(), the first for turning back to
// the host, the second for Duzazi's fright.
const Talk the_name = {"showcase_the_name",
                       {{"darud", "* ...is \\O0!\\M2"},
                        {"darud", "* And you must be tonight's CONTESTANTS!"},
                        {"duzazi", '5', "* Oh^1, no^1, we only happened to...^3"},
                        {"darud", "* ...HAPPENED to be tonight's CONTESTANTS!\\M2"}}};
// The second list holds the choices. Their order must match the callbacks given to c_ask(),
// because nothing else ties an answer to its outcome.
const Talk whats_your_name = {
    "showcase_whats_your_name", {{"darud", "* YOU^1, with the little horns!^1 Tell the folks at home your name!"}}, {"#Rova", "#..."}};
const Talk a_cough = {"showcase_a_cough", {{"darud", "* \"Cough\"!^1 What a beautiful name!"}}};
// Only one of this and the next talk is heard. This one follows the first choice, the name, and
// the other follows the silent one.
const Talk about_to_speak = {"showcase_about_to_speak", {"* (You were just about to say it.)"}};
const Talk about_to_be_silent = {"showcase_about_to_be_silent", {"* (You were just about to say nothing.)"}};
const Talk third_row = {"showcase_third_row", {{"daroz", 'K', "* That was somebody in the third row."}, {"darud", "* Too late!^1 It's printed!"}}};
const Talk name_tag = {"showcase_name_tag", {"* (You got a name tag.)", "* (It says: HELLO^1, I AM COUGH.)"}};

// --- The fun meter -------------------------------------------------------------------------------------------------------------

const Talk the_meter = {"showcase_the_meter", {{"darud", "* The \\O1!^1 It knows how much fun you're having!"}}};
const Talk no_fun = {"showcase_no_fun", {{"daroz", '0', "* I'm not having any."}, {"darud", "* Shh!^1 It's MEASURING!\\M1"}}};

// --- The prizes ----------------------------------------------------------------------------------------------------------------

const Talk the_prizes = {"showcase_the_prizes", {{"darud", "* And what's under the cloth?^1 \\O2!"}, {"daroz", '6', "* ...There's prizes?"}}};
const Talk a_couch = {"showcase_a_couch",
                      {{"darud", "* Number three!^1 A brand-new^1, hardly haunted COUCH!\\M2"},
                       {"daroz", 'K', "* We CAME here on a couch."},
                       {"darud", "* Then you know how far they GO!"}}};
const Talk a_portrait = {"showcase_a_portrait",
                         {{"darud", "* Number two!^1 A portrait of your host!^1 By your host!\\M2"},
                          {"daroz", 'A', "* Is it food?"},
                          {"darud", "* ...The frame is.\\M1"},
                          {"daroz", 'L', "* I want it."}}};
const Talk drum_roll = {"showcase_drum_roll", {{"darud", "* And NOW^1, ladies^1, gentlemen and furniture^1, the \\O3!!"}}};
const Talk one_rovire = {"showcase_one_rovire", {{"darud", "* One genuine^1, hand-made^1, slightly sleepy..."}, {"darud", "* ...\\O4!!\\M2"}}};

// --- The party's answer ----------------------------------------------------------------------------------------------------------

const Talk your_mom = {
    "showcase_your_mom",
    {{"daroz", 'F', "* ...Hey^1, Rova."}, {"daroz", 'B', "* That's your mom."}, "* (The grand prize snores.)", {"duzazi", '9', "* G-good evening^1, ma'am."}}};
const Talk found_her = {"showcase_found_her",
                        {{"darud", "* The whole world went dark around her^1, and she didn't even change the CHANNEL!"},
                         {"darud", "* What a FAN!\\M4"},
                         {"daroz", 'J', "* Give her BACK!"},
                         {"darud", "* GIVE?^1 My dear girl^1, prizes are WON!^1 One little show^1, three big smiles..."}}};
// The first choice leads to rova_said_yes and the second to rova_said_no. Swap the labels and
// Daroz would answer the wrong one.
const Talk will_you_play = {"showcase_will_you_play", {{"darud", "* Will you PLAY?"}}, {"#Play", "#Don't play"}};

const Talk rova_said_yes = {"showcase_rova_said_yes",
                            {{"daroz", 'H', "* Rova^1, NO!"}, {"daroz", 'K', "* You don't say yes to a guy with a trumpet on his face!"}}};
const Talk rova_said_no = {"showcase_rova_said_no",
                           {{"daroz", '2', "* You heard Rova."}, {"daroz", '1', "* ...Okay^1, nobody ever HEARS Rova.^1 You saw it^1, though."}}};
const Talk thank_you = {"showcase_thank_you",
                        {{"duzazi", '4', "* We do not play for people^1, sir.^1 It isn't right."}, {"duzazi", 'Q', "* Thank you very much for having us."}}};
const Talk heard_no = {"showcase_heard_no",
                       {{"darud", "* ..."},
                        {"darud", "* I'm sorry.^1 There was a noise on the line.^1 It sounded like \"no\"."},
                        {"daroz", '4', "* It was \"no\"."},
                        {"darud", "* On TELEVISION?"}}};
// The quoted words come from the last box of found_her, so a change to that line has to be made
// here as well.
const Talk once_more = {
    "showcase_once_more",
    {{"darud", "* Nobody says \"no\" on television!^1 I have a man with scissors for that!"}, {"darud", "* Again^1, from \"three big smiles\"!^1 Will you..."}},
    {"#Yes", "#No"}};

// --- The host gives up ---------------------------------------------------------------------------------------------------------------

const Talk out_of_pity = {"showcase_out_of_pity", {{"darud", "* ...No.^1 No^1, don't."}, {"darud", "* You're only saying that because of my face."}}};
const Talk so_short = {"showcase_so_short", {{"darud", "* There it is again."}, {"darud", "* You didn't even ask about the snacks."}}};
const Talk turn_it_off = {"showcase_turn_it_off", {{"darud", "* All right^1, boys.^1 Turn it off."}}};
const Talk crickets_too = {"showcase_crickets_too", {{"darud", "* ...The crickets^1, too."}}};
const Talk static_years = {"showcase_static_years",
                           {{"darud", "* Eleven years of reruns.^1 And tonight^1, real people."}, {"darud", "* One of them liked the palm tree."}}};
const Talk excuse_me = {"showcase_excuse_me",
                        {{"duzazi", 'M', "* Excuse me^1, Mr. Darud?"},
                         {"duzazi", '1', "* If somebody played^1, and if they won..."},
                         {"duzazi", '6', "* ...would you let her go?"},
                         {"darud", "* It's on the card.^1 Under \"grand\"."},
                         {"daroz", 'M', "* Ugh."},
                         {"daroz", '1', "* ...How long's it take?"}}};
// The host's recovery is cut into three talks because his pose changes before each one, and the
// cover also grows lighter before the third.
const Talk one_board = {"showcase_one_board", {{"darud", "* One board."}}};
const Talk maybe_two = {"showcase_maybe_two", {{"darud", "* Maybe two."}}};
const Talk and_a_quiz = {"showcase_and_a_quiz",
                         {{"darud", "* And a quiz!^1 And a KITCHEN!"},
                          {"daroz", '6', "* A kitchen."},
                          {"darud", "* With FOOD in it!"},
                          {"daroz", '2', "* ...Okay^1, we're in."},
                          {"duzazi", '6', "* Rova?^1 She's your mother."}}};
const Talk tag_is_straight = {"showcase_tag_is_straight", {"* (You straighten your name tag.)"}};
const Talk they_said_yes = {"showcase_they_said_yes",
                            {{"darud", "* THEY SAID YES!!\\M2"},
                             {"darud", "* Get it in WRITING!^1 Quick^1, before they THINK!"},
                             {"darud", "* Through the curtain^1, contestants!^1 Mind the staff!^1 They bite when they're hungry!"}}};

}  // namespace

// The Ref members are filled in prepare() and the cast number in set_the_stage(). Later parts
// change these props and don't make them again, apart from the loose cloth and the confetti, which
// are new each time.
struct obj_ch3_GSA01G : Object<obj_ch3_GSA01G, obj_story_scene> {
    obj_ch3_GSA01G() { begins = plot::tape_over, ends = plot::behind_the_curtain; }

    // Everything the parts refer to has to exist before play(), since set_the_stage() writes
    // straight through lamp. Props that are not wanted yet start hidden or off the stage.
    void prepare() override {
        dark = cover(colour::black, layer::dark);
        make<obj_laugh_track>();
        // The type is only declared above, which is enough for type_of(). The result isn't kept,
        // because no part of the scene refers to it again.
        make(type_of<obj_soap_bubble>(), 0, 0);
        audience = make<obj_ch3_audience>();
        // Starts far above the stage at y -174. host_names_show() lets it down by setting its two
        // drop flags.
        sign = make<obj_dw_tv_mystery_sign>(160, -174);
        meter = make<obj_dw_tv_funometer>(langopt(-80, -90), meter_y);
        meter->depth = layer::marks + 20;
        lamp = make<obj_spotlight>(host_x - 60, 0);
        // One step in front of the black cover, or the beam would be lost behind it while the
        // stage is dark.
        lamp->depth = layer::dark - 1;
        shine = make<obj_prize_shine>(prize_x, prize_y - 70);
        shine->depth = prize_depth + 2;
        sign->depth = prize_depth + 1;  // in front of the shine, so that the show's name stays readable
        shine->max_length = 170;
        // Stays hidden until hold_up() shows it with the first prize.
        shine->visible = false;
        prize = scr_dark_marker_depth(prize_x, prize_y, prize_depth, spr_prize_cloth);
        // Frames are picked by hand, as with the couch at frame 0 and the portrait at frame 1. If
        // the marker animated by itself, the prizes would change in the middle of a talk.
        prize->frame_speed = 0;
        // The place is only a filler. host_names_rova() moves the tag onto Rova before making it
        // visible.
        tag = scr_dark_marker(0, 0, spr_rova_nametag);
        tag->visible = false;
    }

    // The order is part of the logic. The cover goes from 1 to 0, to 0.55, to 0.3 and back to 0,
    // and the meter's angle from 0 to -10, to 0, to -10 and to 0, across several parts. Moving or
    // dropping a part makes the next fixed start value jump.
    void play() override {
        set_the_stage();
        host_steps_out_of_dark();
        host_names_show();
        host_names_rova();
        host_measures_fun();
        host_shows_small_prizes();
        host_shows_grand_prize();
        friends_refuse();
        host_gives_up();
        nothing_happens();
        friends_agree();
    }
    // friends_agree() has already faded the picture out, so the object that fades it in again is
    // made before the room changes.
    void over() override {
        make<obj_persistentfadein>();
        enter_room(*this, room_dw_tv_curtain, "A");
    }

private:
    // The host's number in the cast, for c_sel(). It means nothing until set_the_stage() stores
    // the result of add_host().
    int host = 0;
    Ref<obj_marker> dark, prize, tag;
    Ref<obj_ch3_audience> audience;
    Ref<obj_dw_tv_mystery_sign> sign;
    Ref<obj_dw_tv_funometer> meter;
    Ref<obj_prize_shine> shine;
    Ref<obj_spotlight> lamp;

    // --- Helpers -------------------------------------------------------------------------------------------------------------------

    void hold_up(Sprite picture, double frame) const {
        // The same marker serves for every prize, so a new one is just another sprite and frame.
        // Both are set together, because a frame left over from the last prize could show the
        // wrong picture.
        c_var_instance(prize, &obj_marker::sprite, picture);
        c_var_instance(prize, &obj_marker::frame, frame);
        // Set back to 0 before the shine is made visible, so that each prize starts its own glow
        // and doesn't take over the length reached by the last one.
        c_var_instance(shine, &obj_prize_shine::length, 0);
        c_var_instance(shine, &obj_prize_shine::visible, true);
        c_shakeobj_instance(prize);
        c_soundplay(snd_popup);
    }
    // Makes a second cloth one step in front of the prize, so the marker behind it can change its
    // picture while the cloth leaves. At 22 pixels a frame it rises 660 in its 30 frames, from y
    // 282 to -378. It uses no members and is static, so c_script() can take it directly.
    static void cloth_flies_off() {
        const Ref<obj_marker> cloth = scr_dark_marker_depth(prize_x, prize_y, prize_depth - 1, spr_prize_cloth);
        cloth->frame = 1;
        cloth->frame_speed = 0;
        cloth->vspeed = -22;
        cloth->hspeed = 6;
        scr_doom(cloth, 30);
    }
    // Leaves this actor selected. Select again before giving orders meant for somebody else.
    void startle(int who) const {
        c_sel(who);
        c_shakeobj();
        c_emote("!", 20);
    }
    // The scene uses values from 0 to 1: 0.8, then 0.6, then 0.4 after the refusal, and a slow
    // rise to 1 at the end.
    void have_fun(double fun) const { c_var_instance(meter, &obj_dw_tv_funometer::fun, fun); }

    // --- The parts, in order ---------------------------------------------------------------------------------------------------------

    void set_the_stage() {
        host = add_host(cast, host_x, host_y);
        // The first argument is the number the talks use after \\O. All five pictures have to be
        // set up before the first talk that shows one, which is the_name. They are looked up by
        // name through scr_loc_get_sprite(), so that the lettering can follow the language.
        scr_funnytext_init(the_show, 0, -6, scr_loc_get_sprite("spr_funnytext_tv_time"));
        scr_funnytext_init(fun_o_meter, 0, -6, scr_loc_get_sprite("spr_funnytext_fun_o_meter"));
        scr_funnytext_init(prizes, 0, -6, scr_loc_get_sprite("spr_funnytext_prizes"));
        scr_funnytext_init(grand_prize, 0, -6, scr_loc_get_sprite("spr_funnytext_grand_prize"));
        scr_funnytext_init(rovire, 0, -6, scr_loc_get_sprite("spr_funnytext_rovire"));
        stand({236, 226}, {172, 210}, {112, 214}, "r");
        // Possible only after add_host(), because the host's actor doesn't exist when prepare()
        // makes the lamp.
        lamp->target = the<obj_actor_darud>();
        lamp->offset_y = -60;
    }

    void host_steps_out_of_dark() const {
        c_host(stance::standing);
        c_pause(40);
        c_soundplay(snd_spotlight);
        c_var_instance(lamp, &obj_spotlight::con, 1);
        c_pause(30);
        c_host(stance::pointing_up);
        c_say(that_was_me);
        // c_say_on() lets the scene run on while the text is open. c_wait_box() then holds it
        // until a given box, and c_wait_talk() until the talk is over.
        c_say_on(reviews);
        c_wait_box(reviews.message(4));
        c_host(stance::laughing);
        c_wait_talk();
        c_soundplay(snd_power_up);
        // The cover clears only once the talk has closed, so the host has called for the lights
        // before they come on. The spotlight is switched off with it, as it has no use on a lit
        // stage.
        c_var_lerp_instance(dark, &obj_marker::alpha, 1, 0, 12);
        c_var_instance(lamp, &obj_spotlight::con, 0);
        c_var_instance(lamp, &obj_spotlight::visible, false);
        c_mus_initloop("ch3_tvtime.ogg");
        c_mus_volume(0.7, 0);
        c_pause(30);
        startle(cast.duzazi);
        c_wait(20);
    }

    void host_names_show() const {
        c_host(stance::cheering);
        c_say(welcome);
        c_soundplay(snd_sign_drop);
        // The banner comes first and the sign 14 frames later, each with its own thud. The party
        // looks up only with the second and gets 24 frames to watch before the host laughs.
        c_var_instance(sign, &obj_dw_tv_mystery_sign::banner_drop, true);
        c_wait(14);
        c_soundplay(snd_sign_drop);
        c_var_instance(sign, &obj_dw_tv_mystery_sign::sign_drop, true);
        c_all_look("u");
        c_wait(24);
        c_host(stance::laughing);
        c_say_on(the_name);
        c_wait_box(the_name.message(2));
        c_all_look("r");
        c_host(stance::leaning, spr_darud_point_left);
        c_wait_box(the_name.message(4));
        startle(cast.duzazi);
        c_wait_talk();
    }

    // Before Rova can answer, a guest coughs, and the host takes that for the name.
    void host_names_rova() {
        c_host(stance::listening);
        // Both answers run the same cough and differ only in the line about what Rova wanted to
        // do, so the scene carries on alike after either.
        c_ask(whats_your_name, {[this] { guest_coughs(about_to_speak); }, [this] { guest_coughs(about_to_be_silent); }});
        c_say(third_row);
        c_soundplay(snd_podium_done);
        // The actor's place is read when this step runs, not when the parts are lined up. The tag
        // is a marker of its own and doesn't follow Rova, so Rova may turn but must not walk from
        // here to the end of the scene.
        c_script([this] {
            setxy(tag, cast.rova_actor->x + 12, cast.rova_actor->y + 46);
            tag->depth = cast.rova_actor->depth - 1;
            tag->visible = true;
        });
        c_say(name_tag);
    }

    void guest_coughs(const Talk& what_rova_wanted) const {
        // The music goes down first and comes back only after the second pause, so that the cough
        // falls into silence.
        c_mus_volume(0, 6);
        c_sel(cast.rova);
        c_facing("d");
        c_pause(40);
        c_soundplay(snd_crowd_cough);
        c_pause(45);
        c_mus_volume(0.7, 6);
        c_host(stance::laughing);
        c_say(a_cough);
        c_say(what_rova_wanted);
    }

    void host_measures_fun() const {
        c_soundplay(snd_popup);
        c_var_lerp_instance(meter, &obj_dw_tv_funometer::x, meter_hidden, meter_shown, 12, ease::quad, ease::out);
        // Two frames longer than the slide, so the meter has come to rest before the host leans
        // and everyone looks.
        c_wait(14);
        c_host(stance::leaning, spr_darud_point_left);
        c_all_look("l");
        c_say_on(the_meter);
        have_fun(0.8);
        c_wait_talk();
        c_all_look("r");
        // Drops from 0.8 just before Daroz says she isn't having any, so the needle seems to agree
        // with her.
        have_fun(0.6);
        c_host(stance::laughing);
        c_say(no_fun);
    }

    void host_shows_small_prizes() const {
        c_var_instance(audience, &obj_ch3_audience::audience_active, true);
        c_show_audience(audience, true);
        c_host(stance::cheering);
        c_say_on(the_prizes);
        c_wait_box(the_prizes.message(2));
        startle(cast.daroz);
        c_wait_talk();
        // The loose cloth has to appear before hold_up() changes the picture, or the couch would
        // show with nothing flying off it. The portrait that follows simply takes the couch's
        // place, with no cloth.
        c_script(cloth_flies_off);
        hold_up(spr_prize_sheet, 0);
        c_host(stance::leaning, spr_darud_point_left);
        c_say(a_couch);
        hold_up(spr_prize_sheet, 1);
        c_host(stance::bowing);
        c_say(a_portrait);
    }

    void host_shows_grand_prize() {
        // Covers the prize again. The shine has to go first, and the frame must return to 0, since
        // the portrait left it at 1.
        c_var_instance(shine, &obj_prize_shine::visible, false);
        c_var_instance(prize, &obj_marker::sprite, spr_prize_cloth);
        c_var_instance(prize, &obj_marker::frame, 0);
        c_mus_volume(0, 10);
        c_soundplay(snd_drumroll);
        c_host(stance::pointing_up);
        c_say(drum_roll);
        c_script([] {
            cloth_flies_off();
            // The two cannons mirror each other. At -10 and 650 they stand ten pixels outside a
            // view 640 wide, and 165 is 180 - 15, so both fire inwards at the same slant with 40
            // pieces each.
            for (const auto& [x, aim] : {std::pair{camerax() - 10, 15.0}, {camerax() + 650, 165.0}}) scr_confetti_ext(x, cameray() + 300, aim, 40, stage_floor);
            snd_play(snd_confetti);
        });
        hold_up(spr_prize_capsule, 0);
        c_mus_volume(1, 0);
        c_var_instance(audience, &obj_ch3_audience::audience_bounce, true);
        c_host(stance::cheering);
        c_pause(30);
        c_say(one_rovire);

        // Music and audience stop together for the moment of recognition. Both start again below,
        // so a step added to this pause belongs before the audience is released.
        c_mus_volume(0, 4);
        c_var_instance(audience, &obj_ch3_audience::audience_pause, true);
        c_all_look("r");
        c_pause(35);
        // This second picture of the capsule lasts exactly as long as your_mom. Frame 0 returns
        // before the host speaks.
        c_var_instance(prize, &obj_marker::frame, 1);
        c_say(your_mom);
        c_var_instance(prize, &obj_marker::frame, 0);
        c_var_instance(audience, &obj_ch3_audience::audience_pause, false);
        c_mus_volume(0.7, 10);
        c_host(stance::laughing);
        c_say_on(found_her);
        // The third box is Daroz's demand, so the shake and the sound fall on her words and not on
        // the host's.
        c_wait_box(found_her.message(3));
        c_sel(cast.daroz);
        c_shakeobj();
        c_soundplay(snd_shock);
        c_wait_talk();
    }

    // Daroz and Duzazi refuse, whatever Rova answers.
    void friends_refuse() const {
        c_host(stance::grasping);
        // Daroz turns towards the host after a yes and down after a no. daroz_says() turns her
        // right again at the end, so both ways leave the party alike for thank_you.
        c_ask(will_you_play, {[this] { daroz_says("r", rova_said_yes); }, [this] { daroz_says("d", rova_said_no); }});
        c_say_on(thank_you);
        c_wait_box(thank_you.message(2));
        // The show dies on Duzazi's second box, not after it. From here the music stays at 0 until
        // friends_agree() brings it back, so the sounds and pauses in between play into silence.
        c_mus_volume(0, 3);
        c_soundplay(snd_wrong);
        c_var_instance(sign, &obj_dw_tv_mystery_sign::is_animated, false);
        c_show_audience(audience, false);
        c_wait_talk();
        c_host(stance::standing);
        c_pause(50);
        have_fun(0.4);
        // Takes 60 frames, so the meter is still sinking while the host begins to speak.
        c_var_lerp_instance(meter, &obj_dw_tv_funometer::angle, 0, -10, 60);
        c_say(heard_no);
    }
    void daroz_says(Facing facing, const Talk& talk) const {
        c_sel(cast.daroz);
        c_facing(facing);
        c_say(talk);
        c_facing("r");
    }

    void host_gives_up() const {
        c_host(stance::grasping);
        c_var_lerp_instance(meter, &obj_dw_tv_funometer::angle, -10, 0, 10);  // the host has hope again
        // Either answer ends in host_slumps(), which tilts the meter back to -10. friends_agree()
        // counts on that angle when it sets the meter straight.
        c_ask(once_more, {[this] { host_slumps(out_of_pity); }, [this] { host_slumps(so_short); }});
        c_say(turn_it_off);
        c_soundplay(snd_power_down);
        c_var_instance(sign, &obj_dw_tv_mystery_sign::gray_mode, true);
        c_var_instance(shine, &obj_prize_shine::visible, false);
        // Only half dark, so the actors can still be seen. The lightening in friends_agree()
        // starts from this same 0.55; change both together.
        c_var_lerp_instance(dark, &obj_marker::alpha, 0, 0.55, 50);
        c_pause(50);
    }
    void host_slumps(const Talk& talk) const {
        c_sel(host);
        c_darud_preset(stance::slumped);
        c_var_lerp_instance(meter, &obj_dw_tv_funometer::angle, 0, -10, 60);
        c_say(talk);
    }

    // Told mostly through pauses of 50, 35 and 30. Duzazi's walk is finished before excuse_me
    // begins, so the question comes from the new place.
    void nothing_happens() const {
        c_soundplay(snd_crickets);
        c_pause(50);
        c_say(crickets_too);
        c_pause(35);
        c_say(static_years);
        c_pause(30);
        c_sel(cast.duzazi);
        c_walkdirect_wait(136, 0, 12);
        c_say(excuse_me);
    }

    void friends_agree() const {
        c_wait(10);
        c_sel(host);
        c_darud_preset(stance::standing);
        c_say(one_board);
        c_wait(14);
        c_host(stance::listening);
        c_say(maybe_two);
        c_var_lerp_instance(dark, &obj_marker::alpha, 0.55, 0.3, 10);
        c_host(stance::pointing_up);
        c_say(and_a_quiz);
        c_sel(cast.rova);
        c_facing("d");
        c_pause(30);
        // Adds to the present y, because the tag's height was worked out from Rova's place. It
        // sinks 2 pixels in 4 frames, and the text about straightening it follows 20 frames after
        // the nudge begins.
        c_var_lerp_add_instance(tag, &obj_marker::y, 2, 4);
        c_wait(20);
        c_say(tag_is_straight);
        c_wait(20);

        c_soundplay(snd_power_up);
        // Fades from whatever the cover has now, 0.3 after the step above. From here on, the
        // lights, sign, meter, shine, audience and music all come back at once, undoing what
        // friends_refuse() and host_gives_up() shut down.
        c_var_lerp_to_instance(dark, &obj_marker::alpha, 0, 6);
        c_var_instance(sign, &obj_dw_tv_mystery_sign::is_animated, true);
        c_var_instance(sign, &obj_dw_tv_mystery_sign::recovery_mode, true);
        c_var_lerp_instance(meter, &obj_dw_tv_funometer::angle, -10, 0, 4);
        c_var_lerp_to_instance(meter, &obj_dw_tv_funometer::fun, 1, 20);
        c_var_instance(shine, &obj_prize_shine::length, 0);
        c_var_instance(shine, &obj_prize_shine::visible, true);
        c_show_audience(audience, true);
        c_mus_volume(1, 0);
        c_script([] {
            // The same pair of mirrored cannons as for the grand prize, with 30 pieces each where
            // that had 40.
            scr_confetti_ext(camerax() - 10, cameray() + 300, 15, 30, stage_floor);
            scr_confetti_ext(camerax() + 650, cameray() + 300, 165, 30, stage_floor);
        });
        c_host(stance::cheering);
        c_wait(20);
        c_say(they_said_yes);
        c_mus_volume(0, 30);
        c_fadeout(30);
        // Four frames longer than the two fades, so the picture is dark and the music silent
        // before the music is freed. The actors go last, when nobody can see them vanish.
        c_wait(34);
        c_mus_free_all();
        c_terminatekillactors();
    }
};
