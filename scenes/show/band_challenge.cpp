// The second round's challenge: a concert. The stage rises with three silhouettes, which are lit one after the other.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/minigames.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "minigames/band/band.hpp"
#include "minigames/band/effects.hpp"
#include "minigames/results.hpp"
#include "overworld/walking/members.hpp"
#include "pictures/band.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "show/stage/audience.hpp"
#include "show/stage/laugh_track.hpp"
#include "show/stage/title_card.hpp"
#include "sounds/couch.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"

namespace {

// Runs a concert from its introduction to its result, with step choosing what to do by the state
// in con. The first time, begin queues a long cutscene, and the song starts when that cutscene is
// gone; after a loss, or late enough in the plot, the song starts at once. The cutscene's commands
// are queued in one go and run later, so whatever depends on the moment sits inside c_script or
// c_wait_until. The band object holds the song's state and result, and end reads them to hand over
// to the victory scene or the game-over scene.
constexpr int rise_time = 90;  // frames
constexpr double below_the_view = 960, beside_rova = 402, beside_the_lanes = 600, in_the_wings = 760;
constexpr double murmur = 0.35;  // volume of the waiting audience
// The values are the indexes that spotlight_active takes, 0 to 2, as in the loops of start_song
// and end. This isn't the order of performers(), which begins with Rova, so an index from one
// doesn't fit the other.
enum Light { on_daroz, on_rova, on_duzazi };

// --- The stage comes up -------------------------------------------------------------------------------------------------------

const Talk tonight = {"concert_tonight",
                      {{"darud", "* Put your hands together!^1 And apart!^1 And together!^1 That's CLAPPING!"},
                       {"darud", "* They met in a kitchen^1, and they have ONE song!\\M2"}}};
const Talk on_drums = {"concert_on_drums", {{"darud", "* On the drums:^1 she asked me who she gets to HIT!"}}};
const Talk on_voice = {"concert_on_voice", {{"darud", "* On the microphone:^1 he's already apologized to it!"}}};
const Talk on_guitar = {"concert_on_guitar", {{"darud", "* And on the guitar...!"}, {"darud", "* Who ARE you tonight?"}}};

// The list of messages is empty, so there are only the two choices. Their order matters: in begin,
// the first callback makes the pose cool, and the second makes it glamorous.
const Talk pose = {"concert_pose", {}, {"#Strike a#cool pose", "Strike a#glamorous#pose"}};
const Talk cool = {"concert_cool", {{"darud", "* COOL!^1 Somebody bring me a blanket!\\M2"}}};
const Talk glamorous = {"concert_glamorous",
                        {{"darud", "* I need SUNGLASSES!^1 I need a LAWYER!\\M4"}, {"daroz", '7', "* You've got glitter on you^1, dude."}}};
const Talk instructions = {"concert_instructions",
                           {{"darud", "* Now^1, this challenge is DEADLY!^1 ...Kidding!^1 It's only LIVE.^1 Ready to rock?"}},
                           {"#I need#instructions", "Nobody#needs those#to rock"}};

// --- Instructions: a text for each step of the tutorial --------------------------------------------------------------------------

const Talk lesson[] = {
    {"concert_lesson_buttons", {{"darud", "* This is Rova's lane.^1 Two buttons.^1 Yes^1, I counted TWICE."}}},
    {"concert_lesson_notes", {{"darud", "* When a note touches the line^1, press its button!^1 HOLD the long ones!"}}},
    {"concert_lesson_friends", {{"darud", "* To your left and right are your friends.^1 Ignore them!^1 I always do.\\M1"}}},
    {"concert_lesson_misses", {{"darud", "* Play badly^1, and the lamps go out.^1 That's your POPULARITY leaving the building!"}}},
    {"concert_lesson_rova", {{"darud", "* Keep missing^1, and I pull your plug.^1 It's the yellow one."}}},
    {"concert_lesson_daroz", {{"darud", "* Then we switch off the next one."}, {"daroz", '0', "* Hey."}}},
    {"concert_lesson_silence", {{"darud", "* And then there's nothing.^1 Silence.^1 DEAD AIR."}, {"darud", "* ...We don't talk about dead air."}}},
    {"concert_lesson_over", {{"darud", "* So:^1 hit the notes!^1 Any questions?^1 No?^1 Lovely!\\M2"}}},
};
const Talk soundcheck = {
    "concert_soundcheck",
    {{"duzazi", 'J', "* Excuse me^1, could we try it once^1, quietly?"}, {"darud", "* A SOUND CHECK!^1 How professional!^1 You have 24 seconds."}}};
const Talk check_was_good = {"concert_check_good", {{"duzazi", '2', "* That was...^1 nearly music!"}, {"daroz", '7', "* NEARLY?^1 I hit EVERYTHING."}}};
const Talk check_was_bad = {"concert_check_bad", {{"duzazi", '6', "* ...Weren't the lamps ON when we started?"}, {"daroz", '2', "* Warmed up.^1 Let's go."}}};
const Talk the_words = {"concert_the_words",
                        {{"duzazi", '3', "* Um^1, these lyrics.^1 \"WE BREAK THE LAW\"...?"},
                         {"darud", "* I wrote them MYSELF!^1 Sing what's on the screen!"},
                         {"duzazi", 'D', "* ...I'll sing something that RHYMES with it."}}};
const Talk go = {"concert_go", {{"darud", "* Then^1, live from somebody's living room...^1 ROCK!!!\\M2"}}};

}  // namespace

struct obj_ch3_GSB02 : Object<obj_ch3_GSB02> {
    // The usual path is begins, is_introduced, band_plays, is_over. A retry or a replay goes from
    // begins straight to band_plays, and song_is_selected is reached by the debug key alone.
    enum { begins, is_introduced, song_is_selected, band_plays = 40, is_over = 99 };
    Con con = begins;
    FIELDS(con)

    void step() override {
        // The checks aren't joined by else, so a new state can be acted on within the same step.
        // Right after begin has queued the cutscene, the next line looks for obj_cutscene_master.
        // It must exist by then, or the song would start over the introduction.
        if (con == begins) begin();
        if (con == is_introduced && !exists<obj_cutscene_master>()) start_concert();
        if (con == song_is_selected && button1_p()) start_song();
        if (rises) keep_band_on_stage();
        // A finished song isn't enough: while obj_minigame_quit_ui exists, the result has to wait.
        if (con == band_plays && band->song_done && !exists<obj_minigame_quit_ui>()) end();
    }

private:
    Ref<obj_rhythmgame> band;
    // Set by set_the_stage for the introduction, or by audience_cheers after a won replay. When
    // the introduction is skipped, it stays unset during the song.
    Ref<obj_ch3_audience> audience;
    std::array<Ref<obj_marker>, 2> instruments;
    Cast cast;
    int host = 0;
    bool rises = false;

    void begin() {
        hold_player(*this);
        hide_party();
        band = make<obj_rhythmgame>(0, below_the_view);
        instruments = {scr_dark_marker_depth(230, 300, band->depth - 8, spr_band_amplifier),
                       scr_dark_marker_depth(470, 300, band->depth - 12, spr_band_microphone)};
        band->performer->marker = instruments[0];
        band->vocals->performer->marker = instruments[1];
        // This path goes to start_song without start_concert, so song_id, hardmode and
        // replayversion aren't set here.
        if (scr_debug() && tavik_kb_check('T')) {  // all songs can be played
            band->freeplay = obj_rhythmgame::story_after_choice;
            con = song_is_selected;
            return;
        }
        // One of the two conditions is enough. Since end adds 1 to flag_band_losses, a single
        // failure makes the next visit skip the introduction.
        const bool again = global::flag[flag_band_losses] > 0 || global::plot >= plot::concert_over;
        if (again) {  // without the introduction
            band->palette_active = false;
            start_concert();
            return;
        }
        con = is_introduced;
        make<obj_laugh_track>();
        set_the_stage();
        stage_comes_up();
        c_ask(pose, {[this] { rova_strikes_a_pose(true); }, [this] { rova_strikes_a_pose(false); }});
        // The second callback is empty: whoever refuses the instructions goes straight on to
        // host_starts_concert, without the tutorial and without the sound check.
        c_ask(instructions, {[this] { host_explains(); }, [] {}});
        host_starts_concert();
        // Has to stay the last command, because step starts the concert as soon as the cutscene's
        // master is gone.
        c_terminatekillactors();
    }

    // --- The parts, in order ----------------------------------------------------------------------------------------------------------

    void set_the_stage() {
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        // The band's own performers show the three on stage, so visible actors would double them.
        for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.daroz_actor, cast.duzazi_actor}) actor->visible = false;
        host = add_host(cast, camerax() + in_the_wings, cameray() + 392);
        c_sel(host);
        c_autodepth(false);
        // A smaller depth is nearer to the viewer. With the band at 100, the host is at 93, the
        // amplifier at 92 and the microphone at 88, so he passes behind both. Automatic depth is
        // switched off first, to let this value stand.
        c_depth(band->depth - 7);  // behind the band

        audience = make<obj_ch3_audience>();
        audience->audience_active = true;
        audience->blend_mode = hexcolor(0x3967D2);
        audience->base_y_pos = cameray() + 780;
        for (const Ref<obj_rhythmgame_performer>& one : performers()) one->silhouette = true;
        rises = true;
    }
    std::array<Ref<obj_rhythmgame_performer>, 3> performers() const { return {band->performer, band->drums->performer, band->vocals->performer}; }
    // Runs in each step while rises is true. As camera_lerp goes from 0 to 1, the band's y goes
    // from 960, through 480 at one half, to 0. The others add this offset to ystart and not to
    // their current y, or it would pile up from step to step. An instrument with a ystart of 300
    // comes up from 1260 to 300.
    void keep_band_on_stage() {
        band->y = below_the_view * (1 - band->camera_lerp);
        for (const Ref<obj_rhythmgame_performer>& one : performers()) one->y = one->ystart + band->y;
        for (const Ref<obj_marker>& one : instruments) one->y = one->ystart + band->y;
    }

    void stage_comes_up() {
        c_wait(20);
        c_title_card();
        c_soundplay(snd_drumroll);
        c_var_lerp_instance(band, &obj_rhythmgame::camera_lerp, 0, 1, rise_time, ease::quad, ease::out);
        // The lerp doesn't hold up the queue, so this wait of the same length keeps the next
        // script from ending the rise early.
        c_wait(rise_time);
        // Once rises is false, step no longer moves the band, so its y is set to the exact end
        // value here.
        c_script([this] {
            rises = false;
            band->y = 0;
            band->effects->con = obj_rhythmgame_effects::stage_is_up;
        });
        c_var_instance(audience, &obj_ch3_audience::audience_show, true);
        play_murmur();
        c_wait(20);
        c_say(tonight);
        introduce(on_drums, on_daroz, band->drums->performer);
        introduce(on_voice, on_duzazi, band->vocals->performer);
        introduce(on_guitar, on_rova, band->performer);
    }
    // Plays the sound of the waiting audience instead of music.
    void play_murmur() const {
        c_mus_initloop("dazaze_audience.ogg");
        c_mus_volume(murmur, 0);
    }
    // Lights one member of the band after the words about them. The script runs long after this
    // method has returned, which is why light and who are captured by value.
    void introduce(const Talk& words, Light light, const Ref<obj_rhythmgame_performer>& who) {
        c_say(words);
        c_script([this, light, who] {
            snd_play(snd_spotlight);
            band->effects->spotlight_active(light, obj_rhythmgame_spotlight_solo::lit);
            who->silhouette = false;
            audience->audience_bounce = true;
            // Must be cleared before the wait below. Otherwise the true left by the previous
            // introduction would end that wait at once.
            audience->audience_bounce_stop = false;
        });
        c_wait_until([this] { return audience->audience_bounce_stop; });
    }

    void rova_strikes_a_pose(bool is_cool) {
        c_script([this, is_cool] {
            band->performer->sprite = is_cool ? spr_rova_rock_1 : spr_rova_rock_2;
            band->performer->strike();
            audience->audience_bounce = true;
            snd_play(snd_crowd_cheer);
        });
        c_wait(50);
        host_enters();
        c_say(is_cool ? cool : glamorous);
    }
    void host_enters() const {
        host_goes_to(beside_rova);
        c_host(stance::cheering);
        c_wait(8);
    }

    void host_explains() {
        c_mus_free_all();
        c_script([] { mus_initloop("ch3_tvtime.ogg"); });
        c_host(stance::leaning, spr_darud_point_left);
        c_script([this] { audience->audience_hide = true; });
        host_goes_to(beside_the_lanes);
        c_msgside("bottom");
        // Each text takes one step of the tutorial, so the eight entries call next_tutorial_step
        // eight times. A text added or removed here changes that number. The wait comes first, so
        // a step can't begin before the band is ready for it.
        for (const Talk& line : lesson) {
            c_wait_until([this] { return band->tutorial_ready; });
            c_script([this] { band->next_tutorial_step(); });
            c_say(line);
        }
        // Lets the step of the last text finish before the host moves on.
        c_wait_until([this] { return band->tutorial_ready; });
        c_wait(60);
        c_mus_free_all();
        play_murmur();
        host_goes_to(beside_rova);
        c_msgside("top");  // the lanes are hidden, and the band is visible again
        check_the_sound();
    }
    void host_goes_to(double place) const {
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, place, 12, ease::quad, ease::out);
        c_wait(12);
    }

    // Plays a short song inside the cutscene. It calls the band's start_song and not the one of
    // this class, so con stays at is_introduced, and step doesn't take the end of the sound check
    // for the end of the concert.
    void check_the_sound() {
        c_say(soundcheck);
        host_goes_to(in_the_wings);
        c_mus_free_all();
        c_script([this] {
            band->song_id = song::soundcheck;
            band->start_song();
        });
        c_wait_until([this] { return band->song_done; });
        c_script([this] {
            // The result and the fame are read before reset, which would otherwise clear what the
            // next lines need.
            const bool good = band->game_won;
            const double fame = band->fame;
            band->reset();
            band->fame = fame;  // the lamps stay as they are while the band talks about them
            // The text depends on how the song went, which isn't known while the cutscene is being
            // queued. So it's chosen inside the script, and c_wait_talk further down waits for it.
            say(good ? check_was_good : check_was_bad);
        });
        play_murmur();
        c_wait_talk();
        // Takes the starting fame from a fresh BandPerformance, so a bad sound check doesn't cost
        // lamps in the concert.
        c_script([this] { band->fame = BandPerformance().fame; });
        host_goes_to(beside_rova);
    }

    void host_starts_concert() {
        c_say(the_words);
        c_host(stance::cheering);
        c_say(go);
        host_goes_to(in_the_wings);
        // After the instructions the audience has been told to hide already, but a player who
        // refused them still has it on the screen.
        c_script([this] { audience->audience_hide = true; });
        c_mus_volume(0, 20);
        // As long as the fade, so the music isn't cut off before it's silent.
        c_wait(20);
        c_mus_free_all();
    }

    // --- The song ------------------------------------------------------------------------------------------------------------------------

    void start_concert() {
        band->replayversion = global::plot >= plot::concert_over;
        band->freeplay = band->replayversion ? obj_rhythmgame::free_play : obj_rhythmgame::story;
        band->hardmode = global::band_difficulty == 1;
        // The difficulty holds for one concert. It's cleared after hardmode has been read from it,
        // and the other way round hardmode would always be false.
        global::band_difficulty = 0;
        band->song_id = song::concert;
        start_song();
    }
    void start_song() {
        con = band_plays;
        hold_player(*this);
        hide_party();
        band->start_song();
        for (int i = 0; i < 3; i++) band->effects->spotlight_active(i, obj_rhythmgame_spotlight_solo::sways);
    }

    void end() {
        // Set first, so that step can't call end a second time for the same song.
        con = is_over;
        // Copied because reset follows for a won song. The lines below still read replayversion
        // and replayquit from the band after that, so reset must leave those two alone.
        const bool won = band->game_won;
        for (int i = 0; i < 3; i++) band->effects->spotlight_active(i, obj_rhythmgame_spotlight_solo::dark);
        if (won && band->replayversion) audience_cheers();
        // A lost song isn't reset here but counted, in a replay as well as in the story.
        if (won) band->reset();
        else global::flag[flag_band_losses] += 1;
        if (won && !band->replayversion) {
            for (const Ref<obj_rhythmgame_performer>& one : performers()) one->visible = false;  // actors take their places
            make<obj_victory_minigame>();
            return;
        }
        // Reached by a loss and also by a won replay; replaywin tells the two apart. Only a win in
        // the story has returned above.
        const Ref<obj_gameover_minigame> over = make<obj_gameover_minigame>();
        over->replayversion = band->replayversion;
        over->quitversion = band->replayquit;
        over->replaywin = won;
    }

    // Makes two cheering crowds. The second one is lower in the view, in front of the first one.
    void audience_cheers() {
        const double view_top = cameray(), view_bottom = view_top + cameraheight();
        const auto call = [&](double from) {
            const Ref<obj_ch3_audience> crowd = make<obj_ch3_audience>();
            crowd->blend_mode = hexcolor(0x3967D2);
            crowd->base_y_pos = from;
            crowd->audience_active = crowd->audience_show = true;
            return crowd;
        };
        // Both crowds start below the view. If the view goes from 0 to 480, this one starts at
        // 630, and the front one starts at 980 and has its target at 540.
        audience = call(view_bottom + 150);
        const Ref<obj_ch3_audience> front = call(view_bottom + 500);
        front->depth = audience->depth - 100;
        front->target_y_pos = view_top + 540;
        snd_play(snd_crowd_cheer);
    }
};
