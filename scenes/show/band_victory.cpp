// After the concert: the band quarrels, and the host asks for the results.
#include "board/battles/grade.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/board.hpp"
#include "flags/minigames.hpp"
#include "flags/party.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "minigames/band/band.hpp"
#include "pictures/band.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "rooms/challenges.hpp"
#include "show/evaluation.hpp"
#include "show/stage/audience.hpp"
#include "sounds/host.hpp"

namespace {

// Stages the scene after a won concert and supplies the numbers for its results. The scene shows
// the band as still markers until no other cutscene is running, then queues its own: the band
// quarrels, and the host calls for the results and leaps out of the view. When that is over, step
// moves the plot on and makes the evaluation. The functions at the end collect secrets, battle
// ranks and note counts for that evaluation, which finds them through the Challenge entry for this
// room.
constexpr double band_depth = layer::standing_at(298), host_depth = layer::standing_at(250);

const Talk loved_it = {"concert_won_loved_it",
                       {{"duzazi", 'H', "* Wow^1, they loved it^1! I'm starting to feel like a real rocker!"},
                        {"daroz", '9', "* Yeah^1, that was sick^1! Though^1, uh..."},
                        {"daroz", 'L', "* Lucky I was carrying you guys. We barely passed."}}};
const Talk serious = {"concert_won_serious", {{"duzazi", 'K', "* D-Daroz...? Are you serious right now...?"}}};
const Talk drama = {"concert_won_drama", {{"darud", "* Wow^1, looks like the band's already splitting up due to drama!"}}};
const Talk results = {"concert_won_results",
                      {{"darud", "* That's how you know we've got a REAL winner on our hands^1, folks!"},
                       {"darud", "* Anyway^1, BOARD'S OVER^1! So without further ado..."},
                       {"darud", "* Let's see those RESULTS!!!"}}};

}  // namespace

struct obj_victory_rhythm : Object<obj_victory_rhythm> {
    // The path is waits, talking, may_end, over. The value of may_end follows from talking and is
    // 4.
    enum { waits, talking = 3, may_end, over = -1 };
    Con con = waits;
    // Only read in this class: step waits for it to become 1, and c_waitcustom is the cutscene's
    // last command.
    int customcon = 0;
    FIELDS(con, customcon)

    obj_victory_rhythm() { depth = layer::spotlight; }

    void create() override {
        // The positions and sprites are the same as in place_band. They have to be changed
        // together, or the band would jump when the actors take over.
        still = {scr_dark_marker_depth(280, 316, band_depth, spr_rova_rock_2), scr_dark_marker_depth(56, 281, band_depth, spr_daroz_drum),
                 scr_dark_marker_depth(486, 304, band_depth, spr_duzazi_rock_1)};
        seat_audience();
    }

    void step() override {
        if (con == waits && !exists<obj_cutscene_master>()) begin();
        if (con == may_end && customcon == 1 && !exists<obj_dialoguer>()) show_results();
    }
    // Comes 30 frames after begin, while the cutscene is still going on. It's customcon and the
    // closed dialogue that hold the results back until the end.
    void alarm0() override { con = may_end; }

private:
    std::array<Ref<obj_marker>, 3> still;
    Ref<obj_ch3_audience> audience;
    Cast cast;
    int host = 0;  // the host's slot
    Ref<obj_actor_darud> host_actor;

    void begin() {
        con = talking;
        alarm[0] = 30;
        scr_cutscene_make(this);
        place_band();
        band_talks();
        host_wants_results();
        host_leaps();
    }
    void show_results() {
        // Leaves may_end at once, so that the plot is set and the evaluation is made a single
        // time.
        con = over;
        global::plot = plot::concert_won;
        scr_script_delayed(this, 30, [] { snd_free_all(); });
        make<obj_round_evaluation>(0, 100);
    }

    void seat_audience() {
        audience = make<obj_ch3_audience>(0, 0);
        audience->audience_active = true;
        audience->blend_mode = hexcolor(0x3967D2);
        // Starts 300 below the view's lower edge. The crowd is active from here on, but
        // audience_show is set only when place_band's commands run.
        audience->base_y_pos = cameray() + cameraheight() + 300;
        audience->rose_throw_full_width = true;
        audience->roses_land_at = 390;
    }

    // The actor stays selected afterwards, so later commands for the host need a c_sel(host) of
    // their own.
    static void pose(int who, Sprite sprite) {
        c_sel(who);
        c_sprite(sprite);
    }
    // Makes an actor stand exactly like its marker. Automatic walking, facing and depth are
    // switched off, as they could replace the sprite or the depth given here.
    static void place(int who, double x, double y, Sprite sprite) {
        c_sel(who);
        c_visible(true);
        c_autowalk(false);
        c_autofacing(false);
        c_sprite(sprite);
        c_imagespeed(0);
        c_setxy(x, y);
        c_autodepth(false);
        c_depth(band_depth);
    }

    void place_band() {
        cast = scr_maincharacters_actors();
        // This happens at once, while the c_ commands below wait for their turn in the queue.
        // Until then the markers are still visible, so the band doesn't vanish in between.
        for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.daroz_actor, cast.duzazi_actor}) actor->visible = false;
        host = add_host(cast, camerax() + 720, cameray() + 392);
        // Has to come after add_host, which brings the host's actor into the scene.
        host_actor = the<obj_actor_darud>();
        host_actor->sprite = spr_darud_laugh_pose;
        host_actor->preset = stance::unchanged;
        for (const Ref<obj_marker>& one : still) c_var_instance(one, &Instance::visible, false);
        place(cast.rova, 280, 316, spr_rova_rock_2);
        place(cast.daroz, 56, 281, spr_daroz_drum);
        place(cast.duzazi, 486, 304, spr_duzazi_rock_1);
        c_sel(host);
        c_autodepth(false);
        c_depth(host_depth);
        c_mus_initloop("dazaze_audience.ogg");
        c_var_instance(audience, &obj_ch3_audience::audience_show, true);
        c_var_instance(audience, &obj_ch3_audience::rose_throw, true);
        c_wait(30);
    }

    void band_talks() {
        pose(cast.duzazi, spr_duzazi_sing_clap);
        // Doesn't wait for the talk to end, so the poses can change along with the text. Messages
        // count from 1: at message(2) Daroz begins to speak, and at message(3) he boasts and
        // Duzazi looks surprised.
        c_say_on(loved_it);
        c_wait_box(loved_it.message(2));
        pose(cast.daroz, spr_daroz_drum_ready);
        c_wait_box(loved_it.message(3));
        pose(cast.daroz, spr_daroz_drum);
        pose(cast.duzazi, spr_duzazi_rock_surprise);
        c_wait_talk();
        c_wait(30);
        c_say(serious);
        pose(cast.duzazi, spr_duzazi_rock_1);
    }

    void host_wants_results() {
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, 334, 10, ease::quad, ease::out);
        c_say(drama);
        c_darud_preset(stance::pointing_at_screen);
        // This talk is still open when the method ends. host_leaps waits for its third message, so
        // it has to be queued right after this method.
        c_say_on(results);
        c_wait_box(results.message(2));
        c_darud_preset(stance::unchanged);
        c_darud_sprite(spr_darud_hooray);
        c_mus_volume(0, 30);
        c_var_instance(audience, &obj_ch3_audience::rose_throw, false);
        c_var_instance(audience, &obj_ch3_audience::audience_hide, true);
    }

    // The host leaps towards the camera, then falls out of the view.
    void host_leaps() {
        c_wait_box(results.message(3));
        c_soundplay(snd_host_leap);
        c_darud_preset(stance::at_rest);
        c_sel(host);
        c_sprite(spr_darud_hooray_armsup);
        host_flies_over_camera();
        c_wait_talk();
        c_waitcustom();
    }

    // Two movements in a row: up to 355 in 8 frames, then down to 900 in 8 more. The scale grows
    // to 3 over 16 frames, across both of them.
    void host_flies_over_camera() {
        c_var_instance(host_actor, &obj_actor_darud::scaled_bounce, true);
        c_var_lerp_to<Instance>(&Instance::xscale, 3, 16, ease::sine, ease::out);
        c_var_lerp_to<Instance>(&Instance::yscale, 3, 16, ease::sine, ease::out);
        c_var_lerp_to<Instance>(&Instance::y, 355, 8, ease::sine, ease::out);
        // One frame longer than the way up, so the two lerps of y don't overlap.
        c_wait(9);
        // Changes at the top of the leap. Until now the host stood at 250, behind the band at 298;
        // at 500 he falls in front of it.
        c_depth(layer::standing_at(500));
        c_var_lerp_to<Instance>(&Instance::y, 900, 8, ease::sine, ease::in);
    }
};

// --- The results ----------------------------------------------------------------------------------------------------------------------

static std::vector<Round::Secret> concert_secrets() {
    constexpr int all_photos = 4;
    std::vector<Round::Secret> found;
    // Adds up the flags' values: the antlion photo and three others at 1 make 4, which is enough,
    // while a sum of 3 gives no secret.
    double photos = global::flag[flag_antlion_photo];
    for (int i = 0; i < flag_photos.count; i++) photos += global::flag[flag_photos + i];
    if (photos >= all_photos) found.push_back({{"EXTRA PHOTO!", "results_photo"}});
    if (global::flag[flag_moss_eaten] == 1) found.push_back({{"ATE MOSS!", "results_moss"}});
    return found;
}
static std::vector<Round::Statistic> notes_of(const obj_rhythmgame& band) {
    constexpr Colour missed = rgb(255, 51, 150);
    return {{{"MISSED NOTES", "results_missed"}, static_cast<double>(band.miss), missed},
            {{"NORMAL NOTES", "results_normal"}, static_cast<double>(band.good)},
            {{"GOLD NOTES", "results_gold"}, static_cast<double>(band.great), colour::yellow},
            {{"LONGEST COMBO", "results_combo"}, static_cast<double>(band.max_combo)}};
}
static Round concert_round() {
    Round it;
    it.battles = ranks_of_board(2, static_cast<int>(global::flag[flag_board_2_battles]));
    it.secrets = concert_secrets();
    // Without a band object, the round keeps its default is_replay and has no note counts, but
    // battles and secrets are still filled in.
    if (const Ref<obj_rhythmgame> band = the<obj_rhythmgame>()) {
        it.is_replay = band->replayversion;
        it.statistics = notes_of(*band);
    }
    return it;
}
// Holds concert_round itself and not its result. This entry is built at program start, and the
// flags and the band have to be read when the round is evaluated. The thresholds rise from left to
// right: a score of 23000 has passed the first three.
static const Challenge evaluated{{.room = room_dw_rhythm,
                                  .round_data = concert_round,
                                  .name = {"CONCERT SCORE", "results_concert"},
                                  .title = {"CONCERT RESULTS", "results_concert_title"},
                                  .thresholds = {14500, 18000, 22000, 25000, 28000},
                                  .step = 200,
                                  .tick = 400,
                                  .points = 860,
                                  .zero_has_rank = false,
                                  .secrets_leave_first = true,
                                  .score = flag_concert_score,
                                  .rank = flag_concert_rank,
                                  .round_rank = flag_board_rank + 1,
                                  .trophy = trophy_for::the_concert}};
