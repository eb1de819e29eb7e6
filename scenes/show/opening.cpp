// The first show begins. The contestants appear at their podiums, enter their names, and hear what they have to do.
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/idle_hands.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/show.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/host.hpp"
#include "scenes/cover.hpp"
#include "show/stage/audience.hpp"
#include "show/stage/before_the_light.hpp"
#include "show/stage/confetti.hpp"
#include "show/stage/laugh_track.hpp"
#include "show/stage/name_entry.hpp"
#include "show/stage/podium.hpp"
#include "show/stage/roses.hpp"
#include "show/stage/screen.hpp"
#include "show/stage/screen_wipe.hpp"
#include "show/stage/snap.hpp"
#include "show/stage/star_tiles.hpp"
#include "show/stage/technical_difficulties.hpp"
#include "sounds/couch.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/stage.hpp"
#include "sounds/tv.hpp"

namespace {

constexpr double host_x = 474, host_y = 290, podium_y = 280;
// snap_time is both the life of the snapping figure and the time the host stays hidden.
constexpr int snap_time = 30, card_time = 120;  // frames
constexpr ConfettiFloor stage_floor{.miny = 264, .maxy = 340, .topdrop = 2, .maxDepth = layer::video_wall - 10000};

// --- Good evening --------------------------------------------------------------------------------------------------------------

const Talk good_evening = {
    "opening_good_evening",
    {{"darud", "* GOOOOOD evening^1, and don't get up!\\M2"}, {"darud", "* It's me!^1 It's ME^1, Darud!^1 You there^1, the sandwich can WAIT!\\M1"}}};
const Talk stop_it = {"opening_stop_it", {{"darud", "* Oh^1, stop it!^1 You're too kind!^1 Stop it!"}}};
const Talk not_stop = {"opening_not_stop", {{"darud", "* ...I didn't say STOP."}}};
const Talk something_new = {"opening_something_new",
                            {{"darud", "* Tonight^1, something this show has NEVER had!"},
                             {"darud", "* Not a dog!^1 Not a magician!^1 Not a dog that IS a magician!"},
                             {"darud", "* CONTESTANTS!\\M3"}}};
const Talk by_couch = {"opening_by_couch",
                       {{"darud", "* They came all the way here!^1 By COUCH!\\M2"},
                        {"daroz", 'F', "* We were standing over THERE a second ago."},
                        {"darud", "* That's television!"},
                        {"duzazi", '5', "* I think I left my scarf on the^1- oh.^1 I'm wearing it."}}};
const Talk enter_names = {"opening_enter_names", {{"darud", "* But who ARE they?^1 Contestants^1, hands on your buttons!"}}};

// --- The contestants -------------------------------------------------------------------------------------------------------------

const Talk first_one = {"opening_first_one", {{"darud", "* Contestant number one!^1 He likes palm trees^1, and he says \"please\" to doors!"}}};
const Talk duz = {"opening_duz",
                  {{"darud", "* DUZ!\\M4"}, {"duzazi", 'X', "* I'm so sorry.^1 I ran out of letters."}, {"darud", "* He APOLOGIZES!^1 To a PODIUM!\\M1"}}};
const Talk second_one = {"opening_second_one", {{"darud", "* Contestant number two!^1 She has already eaten my PEN!^1 Her name is..."}}};
const Talk ass = {
    "opening_ass",
    {{"darud", "* ..."}, {"daroz", '8', "* Heh."}, {"darud", "* The parental controls have left the building."}, {"daroz", '2', "* You said three letters."}}};
const Talk last_one = {"opening_last_one", {{"darud", "* And last^1, a person of few words!^1 So far^1, ZERO!^1 Let's hear it for..."}}};

// The host's reactions to Rova's name. The first row is for all other names.
struct Reaction {
    // Compared exactly with the name as entered, or with its English counterpart for a Japanese
    // one.
    std::string_view name;
    Talk said;
    bool cut = false;  // true: the show is interrupted
};
// ~1 stands for the name. It is used where one row serves several names: in the first row, and for
// BAD, which two Japanese names share. The row for TAX is the one that interrupts the show.
const Reaction reactions[] = {
    {"", {"opening_name", {{"darud", "* ~1!^1 Spelled just like it SOUNDS!\\M2"}}}},
    {"AAA", {"opening_name_aaa", {{"darud", "* AAA!^1 Is that a name^1, or did you see the prize?\\M1"}}}},
    {"BAD", {"opening_name_bad", {{"darud", "* ~1!^1 That's not a name^1, that's a REVIEW!\\M1"}}}},
    {"FUN", {"opening_name_fun", {{"darud", "* FUN!^1 FUN IS HERE!^1 Somebody show this to the meter!\\M2"}}}},
    {"DUZ", {"opening_name_duz", {{"darud", "* DUZ!^1 ...Another one?"}, {"duzazi", 'D', "* Rova!^1 I'm...^1 honored?\\M4"}}}},
    {"ASS", {"opening_name_ass", {{"darud", "* ...There are TWO of them."}, {"daroz", '7', "* YEAH!^1 High five!\\M1"}}}},
    {"COF", {"opening_name_cof", {{"darud", "* COF!^1 Short for \"Cough\"!^1 You kept it!^1 They KEPT it!\\M4"}}}},
    {"???", {"opening_name_unknown", {{"darud", "* ...Is it still loading?\\M6"}}}},
    {"...", {"opening_name_dots", {{"darud", "* ..."}, {"darud", "* ...What a talker!\\M1"}}}},
    {"MOM", {"opening_name_mom", {{"darud", "* MOM!^1 No^1, dear.^1 That's what you WIN.\\M1"}}}},
    {"WIN", {"opening_name_win", {{"darud", "* WIN!^1 We don't give that away at the START!\\M1"}}}},
    {"PIE", {"opening_name_pie", {{"darud", "* PIE!\\M2"}, {"daroz", '6', "* WHERE?"}}}},
    {"ROV", {"opening_name_rov", {{"darud", "* ROV!^1 The A is extra!^1 We take cash^1 or buttons!\\M2"}}}},
    {"DAR", {"opening_name_dar", {{"darud", "* DAR!^1 That's the front of ME!^1 I'm flattered.^1 I'm suing.^1 I'm flattered.\\M1"}}}},
    {"YES", {"opening_name_yes", {{"darud", "* YES!!^1 FINALLY!^1 Somebody frame that podium!\\M2"}}}},
    {"NO!", {"opening_name_no", {{"darud", "* ...I was told we were past this."}}}},
    {"HI!", {"opening_name_hi", {{"darud", "* HI!^1 They SPOKE!^1 To ME!\\M4"}}}},
    {"WHO", {"opening_name_who", {{"darud", "* WHO!^1 ...Who?^1 No^1, WHO is it?^1 ...We'll be here all night.\\M1"}}}},
    {"SOS", {"opening_name_sos", {{"darud", "* SOS!^1 Ha ha ha!^1 ...Nobody call anybody.\\M1"}}}},
    {"ZZZ", {"opening_name_zzz", {{"darud", "* Don't you DARE!^1 It's only just begun!\\M1"}}}},
    {"CAT", {"opening_name_cat", {{"darud", "* CAT!^1 Who let it on the BUTTONS!?\\M2"}}}},
    {"VIP", {"opening_name_vip", {{"darud", "* VIP!^1 That seat is TAKEN!^1 By ME!\\M1"}}}},
    {"000", {"opening_name_zero", {{"darud", "* Zero, zero, zero!^1 Hang up^1, quick^1, that's my MOTHER'S number!\\M1"}}}},
    {"TAX", {"opening_name_tax", {{"darud", "* TAX!?^1 Who said TAX!?^1 Cut!^1 CUT!!"}}}, true},
};
const Talk back_again = {"opening_back_again", {{"darud", "* ...and that's why this show has never earned a cent!^1 Hello again!\\M1"}}};

// Japanese names always have ソ in their middle, which looks like ン. The exception is ダメヨ, the podium's own choice after a refusal.
constexpr std::pair<std::string_view, std::string_view> japanese_names[] = {
    {"アソア", "AAA"}, {"ダソク", "BAD"}, {"ダメヨ", "BAD"}, {"アソブ", "FUN"}, {"ドソザ", "DUZ"}, {"クソダ", "ASS"}, {"コソチ", "COF"}, {"マソマ", "MOM"},
    {"キソメ", "WIN"}, {"パソケ", "PIE"}, {"ロソア", "ROV"}, {"ダソド", "DAR"}, {"ウソウ", "YES"}, {"ヤソダ", "NO!"}, {"コソニ", "HI!"}, {"ナソダ", "WHO"},
    {"ピソチ", "SOS"}, {"ネソネ", "ZZZ"}, {"ワソワ", "CAT"}, {"キソグ", "VIP"}, {"デソワ", "000"}, {"ゲソゼ", "TAX"}};

// Finds the host's reaction in two steps: a Japanese name is first exchanged for its English
// counterpart, then looked up. キソメ becomes WIN and gets the row for WIN, while XYZ matches nothing
// and gets the first row. `name` is a copy, so the caller keeps the original spelling; the result
// refers to the table and does not depend on the copy.
const Reaction& reaction_to(std::string name) {
    // Runs on after a match without harm, since the English names do not occur in the left column.
    for (const auto& [japanese, english] : japanese_names)
        if (name == japanese) name = english;
    for (const Reaction& row : reactions)
        if (row.name == name) return row;
    return reactions[0];
}

const Talk confetti = {"opening_confetti", {{"darud", "* And now^1, for all three of them:^1 CONFETTI!!"}}};
const Talk that_was_it = {"opening_that_was_it", {{"darud", "* ...We used up the rest when you came in."}}};

// --- What they have to do ------------------------------------------------------------------------------------------------------------

const Talk the_desert = {"opening_the_desert",
                         {{"darud", "* Tonight^1, these three walk into a DESERT!^1 In those SHOES!\\M3"}, {"duzazi", '3', "* A real one!?"}}};
const Talk with_this = {"opening_with_this", {{"darud", "* With THIS!"}, {"daroz", '0', "* So it's a video game."}}};
const Talk an_adventure = {"opening_an_adventure",
                           {{"darud", "* It's an ADVENTURE!^1 In up to FOUR colors!\\M2"},
                            {"daroz", 'K', "* I've got better ones at home."},
                            {"darud", "* But do you have a GRAND PRIZE at home?"}}};
const Talk a_mother = {"opening_a_mother", {{"daroz", 'M', "* ...Rova does.^1 Usually."}, {"darud", "* Then let's go and GET her!^1 Because it's...!"}}};

}  // namespace

// Both are created through type_of() alone, for which a declaration is enough.
struct obj_horn_nose;
struct obj_podium_bells;

// The scene is queued in two halves. play() brings it up to the entry of the names and ends in
// c_waitcustom(); step() notices when the names are complete and queues the rest. The second half
// cannot be queued earlier, because it depends on the name the player has chosen and on podiums
// that are created in the first half.
struct obj_ch3_GSA02 : Object<obj_ch3_GSA02, obj_story_scene> {
    // go_to_board() writes `ends` into the plot when the scene is over.
    obj_ch3_GSA02() { begins = plot::behind_the_curtain, ends = plot::names_known; }

    void prepare() override {
        dark = cover(colour::black, layer::dark);
        card = make<obj_dw_technical_difficulties>();
        make<obj_laugh_track>();
        make(type_of<obj_horn_nose>(), 0, 0);
        stars_behind = make_stars(behind_the_stage);
        stars_before = make_stars(before_the_stage);
        stars_before->floor = 262;
        // Current and desired brightness are both zero, so these stars start out invisible instead
        // of fading from view.
        stars_before->alpha = stars_before->desiredImageAlpha = 0;
    }

    void play() override {
        screen = the<obj_dw_gameshow_screen>();
        audience = the<obj_ch3_audience>();
        screen->screen_state = "tv_logo";
        host = add_host(cast, host_x, host_y);
        // The heroes belong to the cast from the start but stay hidden until place_contestant()
        // puts them behind their podiums.
        for (const Ref<obj_actor> actor : {cast.rova_actor, cast.daroz_actor, cast.duzazi_actor}) actor->visible = false;
        title();
        host_greets();
        host_snaps_for_contestants();
        contestants_enter_names();
        c_waitcustom();
    }

    void step() override {
        obj_story_scene::step();
        // customcon is raised when the cutscene reaches c_waitcustom(). While an
        // obj_gameshow_nameentry exists, somebody is still entering a name.
        if (customcon == 0 || exists<obj_gameshow_nameentry>()) return;
        // Lowered before the second half is queued, so that the next step does not queue it again.
        customcon = 0;
        c_waitcustom_end();
        host_introduces_duzazi();
        host_introduces_daroz();
        host_introduces_rova();
        one_piece_of_confetti();
        host_explains();
        go_to_board();
    }

private:
    // A larger depth lies further back: one field of stars is behind the video wall, the other can
    // cover it.
    static constexpr double behind_the_stage = layer::video_wall + 5000, before_the_stage = layer::video_wall - 5000;
    static constexpr double still = 0, calm = 0.7, wild = 2;  // speed of the stars, pixels per frame

    int host = 0;
    Ref<obj_marker> dark;
    Ref<obj_dw_technical_difficulties> card;
    Ref<obj_dw_gameshow_screen> screen;
    Ref<obj_ch3_audience> audience;
    Ref<obj_dw_tv_starbgtile> stars_behind, stars_before;
    Ref<obj_quiz_podium> rovas, darozs, duzazis;
    // Keeps throw_roses() going; clearing it ends the shower at its next call.
    bool more_roses = false;

    static Ref<obj_dw_tv_starbgtile> make_stars(double depth) {
        const Ref<obj_dw_tv_starbgtile> stars = make<obj_dw_tv_starbgtile>();
        stars->depth = depth;
        stars->xscrollspeed = stars->yscrollspeed = 0;
        return stars;
    }

    // --- Helpers -------------------------------------------------------------------------------------------------------------------

    // Changes the speed and the brightness of the stars. At full brightness, `stars_before` hide the video wall.
    void drift(const Ref<obj_dw_tv_starbgtile>& stars, double speed, double brightness) const {
        constexpr int beat = 4;
        c_var_lerp_to_instance(stars, &obj_dw_tv_starbgtile::xscrollspeed, -speed, beat);
        c_var_lerp_to_instance(stars, &obj_dw_tv_starbgtile::yscrollspeed, speed, beat);
        c_var_instance(stars, &obj_dw_tv_starbgtile::desiredImageAlpha, brightness);
    }
    void show(const std::string& picture) const { c_var_instance(screen, &obj_dw_gameshow_screen::screen_state, picture); }

    // --- The parts, in order ---------------------------------------------------------------------------------------------------------

    void title() const {
        c_host(stance::standing);
        c_wait(20);
        c_in_the_dark(early::crowd);
        c_title_card();
    }

    void host_greets() {
        c_mus_initloop("ch3_tvtime.ogg");
        c_mus_volume(0.8, 0);
        c_var_lerp_instance(dark, &obj_marker::alpha, 1, 0, 8);
        drift(stars_behind, calm, 0.3);
        c_host(stance::cheering);
        c_pause(40);
        // Does not wait for the end of the conversation, so he can bow when the second message
        // appears.
        c_say_on(good_evening);
        c_wait_box(good_evening.message(2));
        c_host(stance::bowing);
        c_wait_talk();

        // The flag has to be set before the call, which would otherwise return at once.
        c_script([this] { more_roses = true, throw_roses(); });
        c_pause(30);
        c_host(stance::laughing);
        c_say(stop_it);
        c_script([this] { more_roses = false; });
        c_pause(50);
        c_host(stance::standing);
        c_soundplay(snd_crowd_cough);
        c_pause(40);
        c_say(not_stop);
        // Starts a new chain of calls. The previous one has ended by now, since the pauses since
        // the flag was cleared are far longer than its 4 frames; with both alive, twice as many
        // roses would fly.
        c_script([this] { more_roses = true, throw_roses(); });
        c_pause(50);
        c_script([this] { more_roses = false; });
        c_host(stance::pointing_up);
        c_say(something_new);
    }

    // Throws one rose and calls itself again 4 frames later, until the flag is cleared or the host
    // is gone.
    void throw_roses() {
        const Ref<obj_actor_darud> darud = the<obj_actor_darud>();
        if (!more_roses || !darud) return;
        // Roses start up to 200 pixels to either side of the middle, in even steps, and are aimed
        // at a spot near the host's place at that moment.
        const Ref<obj_darudrose> rose = make<obj_darudrose>(camerax() + 320 + 2 * chance::whole(-100, 100), cameray() + 366);
        rose->endx = darud->x + chance::whole(-100, 80);
        rose->endy = darud->y + chance::whole(10, 30);
        rose->fadein = true;
        rose->alpha = 0;
        rose->jumpspeed = 13 + chance::whole(0, 5);
        scr_script_delayed(this, 4, [this] { throw_roses(); });
    }

    void host_snaps_for_contestants() {
        c_sel(host);
        c_visible(false);
        // A separate figure snaps its fingers at the host's place while he is invisible. The two
        // bursts of confetti are aimed as mirror images, 15 and 165 degrees, and are prepared now
        // so that they can be fired at the snap.
        c_script([] {
            const Ref<obj_darud_snap> snap = make<obj_darud_snap>(host_x, host_y);
            snap->con = 1;
            scr_doom(snap, snap_time);
            for (const auto& [x, aim] : {std::pair{camerax() - 10, 15.0}, {camerax() + 650, 165.0}})
                scr_confetti_preload(x, cameray() + 300, aim, 30, stage_floor);
        });
        // The moment of the snap: contestants, confetti and audience all appear in the same frame.
        c_wait(21);
        c_script([this] {
            rovas = place_contestant(cast.rova_actor, "rova", 100, 82, 158);
            darozs = place_contestant(cast.daroz_actor, "daroz", 184, 160, 138);
            duzazis = place_contestant(cast.duzazi_actor, "duzazi", 268, 248, 142);
            destroy_all<obj_horn_nose>();
            make(type_of<obj_podium_bells>(), 0, 0);
            scr_confetti_fire();
            snd_play(snd_confetti);
            audience->audience_active = audience->audience_show = true;
        });
        // The remaining 9 of the 30 frames; the host comes back just when the snapping figure is
        // removed.
        c_wait(snap_time - 21);
        c_sel(host);
        c_visible(true);
        c_host(stance::cheering);
        for (const int who : {cast.daroz, cast.duzazi}) {
            c_sel(who);
            c_emote("!", 20);
            c_shakeobj();
        }
        c_pause(30);
        c_say(by_couch);
    }

    // Moves the hidden actor behind a new podium and shows him or her facing the viewer. The
    // caller has to keep the returned podium, because reveal() needs it later.
    static Ref<obj_quiz_podium> place_contestant(const Ref<obj_actor>& actor, const std::string& name, double podium_x, double x, double y) {
        actor->put(x, y);
        actor->visible = true;
        scr_actor_facing(actor, "d");
        const Ref<obj_quiz_podium> podium = make<obj_quiz_podium>(podium_x, podium_y);
        podium->name = name;
        podium->frame = 1;
        return podium;
    }

    void contestants_enter_names() {
        c_host(stance::leaning, spr_darud_point_left);
        c_say(enter_names);
        c_show_audience(audience, false);
        c_mus_volume(0.45, 20);
        c_host(stance::standing);
        // Asks each podium to take a name.
        c_script([] {
            for (obj_quiz_podium& podium : each<obj_quiz_podium>()) podium.nameentry = true;
        });
        // Gives the podiums a few frames before the cutscene reaches c_waitcustom(). If step()
        // looked before a name entry existed, it would take the names as complete.
        c_wait(3);
    }

    // Hides the video wall behind stars, stops the music and reveals a name.
    void reveal(const Talk& announcement, Ref<obj_quiz_podium> obj_ch3_GSA02::*podium, const std::string& name) {
        c_show_audience(audience, false);
        drift(stars_before, wild, 1);
        // The command after the announcement is not reached before its text is closed, so the
        // stars race for as long as he talks and stop with the drumroll.
        c_host(stance::pointing_up);
        c_say(announcement);
        c_mus_volume(0, 6);
        c_soundplay(snd_drumroll);
        drift(stars_before, still, 0.1);
        c_wait(45);
        // Read while queueing, not while playing. This works because step() calls it after the
        // script that creates the podiums has run; from play() the reference would still be empty.
        const Ref<obj_quiz_podium> it = this->*podium;
        c_var_lerp_instance(it, &obj_quiz_podium::screen_alpha, 0, 1, 5);
        c_wait(5);
        // Exchanged at the peak of screen_alpha, after 5 frames of rising and before 5 of falling,
        // so the change falls into the flash.
        c_var_instance(it, &obj_quiz_podium::mystring, name);
        c_var_lerp_instance(it, &obj_quiz_podium::screen_alpha, 1, 0, 5);
        c_soundplay(snd_podium_done);
        c_wait(20);
        drift(stars_before, still, 0);
    }
    void applaud() const {
        c_mus_volume(0.8, 4);
        c_show_audience(audience, true);
    }

    void host_introduces_duzazi() {
        reveal(first_one, &obj_ch3_GSA02::duzazis, show_name_of("duzazi"));
        applaud();
        c_host(stance::cheering);
        c_say(duz);
    }

    // Here the applause is held back: silence, a cough and the whole conversation come first, and
    // the music returns with the audience.
    void host_introduces_daroz() {
        reveal(second_one, &obj_ch3_GSA02::darozs, show_name_of("daroz"));
        c_host(stance::standing);
        c_pause(40);
        c_soundplay(snd_crowd_cough);
        c_pause(50);
        c_say(ass);
        applaud();
        c_wait(10);  // until the audience has risen
        c_var_instance(audience, &obj_ch3_audience::audience_bounce, true);
        c_pause(50);
    }

    void host_introduces_rova() {
        // The name is read while this part is being queued, which is why it has to wait until the
        // entry is finished.
        const std::string name = scr_gameshowname();
        const Reaction& reaction = reaction_to(name);
        reveal(last_one, &obj_ch3_GSA02::rovas, name);
        applaud();
        c_host(reaction.cut ? stance::grasping : stance::laughing);
        // `name` is passed in the player's own spelling, not in the English one used for the
        // lookup.
        c_say(reaction.said, {name});
        if (reaction.cut) cut_to_the_card();
        // Keeps a copy of the name, character by character, and the language it was entered in. As
        // a script it runs after the host's reaction, not while the scene is being queued.
        c_script([] {
            for (int i = 0; i < flag_show_name.count; i++) global::flag[flag_show_name_as_chosen + i] = global::flag[flag_show_name + i];
            global::flag[flag_show_name_is_japanese] = global::lang == "ja" ? 1 : 0;
        });
    }

    // Covers the stage with the card for 120 frames. The music is paused rather than stopped, so
    // it goes on from the same place, and the looping noise has to end before it resumes. The
    // card's type is set before con starts it; -1 sends it away.
    void cut_to_the_card() const {
        c_mus_pause();
        c_loopsfx(snd_technical);
        c_var_instance(card, &obj_dw_technical_difficulties::type, 1);
        c_var_instance(card, &obj_dw_technical_difficulties::con, 0);
        c_var_instance(audience, &Instance::visible, false);
        c_wait(card_time);
        c_var_instance(card, &obj_dw_technical_difficulties::con, -1);
        c_var_instance(audience, &Instance::visible, true);
        c_loopsfx_stop();
        c_mus_resume();
        c_host(stance::bowing);
        c_say(back_again);
    }

    void one_piece_of_confetti() const {
        c_host(stance::cheering);
        c_say(confetti);
        c_mus_volume(0, 2);
        c_show_audience(audience, false);
        c_host(stance::standing);
        c_script([] {
            // A single piece without any speed of its own, let go from a height of 260 into the
            // silence.
            const Ref<obj_confetti_overworld> piece = make<obj_confetti_overworld>(camerax() + 360, cameray() + 250);
            piece->height = 260;
            piece->speed = piece->fallspeed = 0;
        });
        // Looks at all pieces, so remains of the earlier confetti would have to land as well. With
        // no piece left the condition holds at once, and the scene cannot hang here.
        c_wait_until([] {  // until it has landed
            for (const obj_confetti_overworld& piece : each<obj_confetti_overworld>())
                if (piece.airborne) return false;
            return true;
        });
        c_soundplay(snd_twinkle);
        c_pause(40);
        c_say(that_was_it);
        c_mus_volume(0.8, 4);
        c_show_audience(audience, true);
    }

    // Each picture is put on the big screen before the line that refers to it, and stays there
    // until the next one.
    void host_explains() const {
        c_host(stance::leaning, spr_darud_point_left);
        show("desert_board");
        c_say(the_desert);
        c_host(stance::pointing_up);
        show("game_controller");
        c_say(with_this);
        c_host(stance::laughing);
        show("desert_board");
        c_say(an_adventure);
        c_host(stance::standing);
        c_say(a_mother);
    }

    void go_to_board() const {
        drift(stars_before, wild, 1);
        c_host(stance::cheering);
        c_mus_volume(0, 10);
        // The plot advances in the same script that starts the change of rooms, not when the scene
        // is queued; an earlier value would mark the show as seen while it is still playing.
        c_script([this] {
            global::plot = ends;
            audience->audience_active = false;
            // Clears any wipe that is still there, so that the new one is alone in changing the
            // room.
            destroy_all<obj_ch3_screen_wipe>();
            make<obj_ch3_screen_wipe>()->start = true;
        });
        c_wait(60);  // the room changes before this wait ends
        c_terminatekillactors();
    }
};
