// The band's game at its simplest: one passage, two buttons, and a guitar that is silent after a missed note. When the song restarts, so does the room.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "fonts.hpp"
#include "minigames/band/notes.hpp"
#include "minigames/band/stems.hpp"
#include "pictures/host.hpp"
#include "sounds/band.hpp"

namespace {

constexpr double begins_at = 13, looped_below = 9;        // seconds
constexpr double window = 0.12;                           // seconds around a note in which a press counts for it
constexpr double perfect = 1.6, good = 2.4;               // steps between the press and the note
constexpr int press_lasts = 3, used_up = 4, lockout = 2;  // steps
constexpr double pixels_a_second = 150, judge_line = 360, lane_left = 280, lane_width = 40;
constexpr Colour orange = rgb(255, 160, 64), dark = rgb(0x0d, 0x0a, 0x14), edge = rgb(0x6f, 0x54, 0x88);

// The times must ascend, because the loops over the notes stop at the first one that is too far
// ahead.
constexpr ChartNote passage[] = {{16.1, 0, 0},  {16.3, 1, 0},  {16.56, 0, 0}, {16.87, 0, 0}, {17.21, 1, 0}, {17.46, 0, 0}, {17.73, 1, 0},
                                 {18, 0, 0},    {18.21, 1, 0}, {18.39, 0, 0}, {18.69, 1, 0}, {19.04, 0, 0}, {19.3, 0, 0},  {19.52, 0, 0},
                                 {19.69, 1, 0}, {21.04, 1, 0}, {21.39, 1, 0}, {21.6, 0, 0},  {21.73, 1, 0}, {22.12, 0, 0}, {22.17, 1, 0},
                                 {22.34, 1, 0}, {22.64, 1, 0}, {22.95, 0, 0}, {23.04, 1, 0}, {23.13, 0, 0}};

}  // namespace

// Reads the song's position once in each step and measures presses, misses and the drawing against
// it, so that the notes follow the sound and not a count of steps. `judge` takes notes that are
// hit, and `pass_notes` then takes those that are too old. Both switch the guitar's volume.
struct obj_rhythmgame_example : Object<obj_rhythmgame_example> {
    double trackpos = 0;
    int hits = 0, missed = 0;
    FIELDS(trackpos, hits, missed)

    obj_rhythmgame_example() {
        sprite = spr_darud_pose;
        xscale = yscale = 2;
    }
    void create() override {
        for (const ChartNote& note : passage) notes.scr_rhythmgame_addnote(note);
    }
    void clean_up() override { stems.close(); }

    void step() override {
        playtimer++;
        // The tracks are opened, started and moved to second 13 in separate steps. The game itself
        // begins with step 6, about three seconds of song before the first note.
        if (playtimer == 1) stems.open("ch3_karaoke_example_noguit.ogg", "ch3_karaoke_example_guit_only.ogg");
        if (playtimer == 4) stems.start(true);
        if (playtimer == 5) stems.seek(begins_at);
        if (playtimer > 5) play();
    }

    void draw() override {
        draw_self();
        const draw::Keep keep;
        draw::state().colour = dark;
        draw::rectangle(lane_left - 8, 0, lane_left + 2 * lane_width - 3, 479);
        draw::state().colour = edge;
        for (const double x : {lane_left - 8, lane_left + lane_width - 6, lane_left + 2 * lane_width - 4}) draw::rectangle(x, 0, x + 1, 479);
        const auto line = [&](double from, double to, Colour tint, int lane) {
            // A press that hits nothing turns the line white, since 2 / (0 + 1) is cut to 1. A hit
            // sets the timer to 4, which leaves only 2 / 5 of white.
            draw::state().colour = merge_colour(tint, colour::white, std::min(1.0, 2.0 / (pressedtimer[lane] + 1)));
            draw::rectangle(from, judge_line, to, judge_line + 2);
        };
        line(0, 319, rgb(255, 0, 255), 0);
        line(320, 639, colour::blue, 1);
        for (std::size_t i = notes.minnote; i < notes.size(); i++) {
            const Note& note = notes[i];
            // A note that is one second ahead stands 150 pixels above the line, at 210.
            const double y = judge_line - (note.notetime - trackpos) * pixels_a_second, left = lane_left + lane_width * note.notetype;
            // The notes after this one are later and so even higher.
            if (y < -20) break;
            // A hit gives 100, 60 or 40 points, and the last two share orange.
            draw::state().colour = note.notealive ? colour::white : note.notescore >= 100 ? colour::yellow : note.notescore >= 30 ? orange : colour::grey;
            draw::rectangle(left, y - 6, left + 29, y - 1);
        }
        draw::state().colour = colour::red;
        draw::state().font = fnt_main;
        double row = 0;
        for (const double seconds : {trackpos, before[3], notes.front().notetime}) draw::text(16, 16 + 30 * row++, fmt::format("{:.2f}", seconds));
    }

private:
    void play() {
        trackpos = audio::position(stems.track1_instance);
        // Average length of a step in seconds. It has to be taken before the shift below, while
        // `before[2]` is still the position of three steps ago. The zeros at the start make it too
        // long for three steps, but no note is near then.
        const double step = (trackpos - before[2]) / 3;
        std::copy_backward(before.begin(), before.end() - 1, before.end());
        before[0] = trackpos;
        // The song was started at second 13, so a position below 9 means that it has gone back to
        // its beginning.
        if (trackpos < looped_below) return world::restart_room();
        for (const int lane : {0, 1}) {
            pressedtimer[lane]++;
            buffer[lane]--;
            // After a press the lane ignores the button in the next step, when `buffer` is 1, and
            // takes it again in the one after.
            if ((lane == 0 ? button1_p() : button2_p()) && buffer[lane] <= 0) {
                pressedtimer[lane] = 0;
                buffer[lane] = lockout;
            }
            // A press counts in its own step and the two after it, so one that comes slightly
            // early can still meet its note.
            if (pressedtimer[lane] < press_lasts) judge(lane, step);
        }
        pass_notes();
    }

    void judge(int lane, double step) {
        for (std::size_t i = notes.minnote; i < notes.size() && notes[i].notetime < trackpos + window; i++) {
            Note& note = notes[i];
            const double beside = std::abs(note.notetime - trackpos);
            if (note.notetype != lane || !note.notealive || beside > window) continue;
            // With steps of 1/30 second, up to about 0.053 seconds beside the note give 100, up to
            // 0.08 give 60, and the rest of the window 40.
            note.notescore = beside < perfect * step ? 100 : beside < good * step ? 60 : 40;
            note.notealive = false;
            hits++;
            snd_play(snd_drum_hit, 0.5, note.notescore >= 100 ? 1.5 : 1);
            // 4 is beyond `press_lasts`, so this press can't take another note in the following
            // steps.
            pressedtimer[lane] = used_up;
            stems.volume(1, 1);
        }
    }

    // Counts missed notes. Each one silences the guitar until the next hit, and turns grey before it disappears.
    void pass_notes() {
        while (notes.minnote < notes.size() && notes[notes.minnote].notetime < before[4]) notes.minnote++;
        // A note is missed once it lies before the position of three steps ago. In the next step
        // that position has moved to `before[4]`, and the loop above drops the note.
        for (std::size_t i = notes.minnote; i < notes.size() && notes[i].notetime < before[3]; i++) {
            Note& note = notes[i];
            if (!note.notealive) continue;
            note.notealive = false;
            missed++;
            snd_play(snd_guitar_miss1, 0.6, 0.9);
            stems.volume(1, 0);
        }
    }

    Notes notes;
    Stems stems;
    std::array<double, 5> before{};  // the song's position in the last steps, the newest first
    // Starting at 10 keeps the lanes from acting as if a button had just been pressed.
    std::array<int, 2> pressedtimer{10, 10}, buffer{};
    int playtimer = 0;
};
