// Draws the chart editor: the lane with its bars and notes, the scroll bar and the readouts.
#include "core/colours.hpp"
#include "core/numbers.hpp"
#include "core/storage.hpp"
#include "fonts.hpp"
#include "minigames/band/beats.hpp"
#include "minigames/band/editor/editor.hpp"
#include "minigames/band/song.hpp"
#include "party/menu/simple_menu.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"

// The x of the lane's centre in pixels. The mouse code in editor_keys.cpp compares with the same
// 320, so the two have to change together.
static constexpr double middle = 320;
static constexpr Sprite walkers[] = {spr_board_rova_walk_down, spr_board_daroz_walk_down, spr_board_duzazi_walk_down};

// Puts the alignment back to the left but leaves the colour as it was set here, so whatever is
// drawn next has to choose its own.
static void words(double x, double y, std::string_view text, Colour colour = colour::white, draw::Align align = draw::Align::left) {
    draw::state().align = align;
    draw::state().colour = colour;
    draw::text(x, y, text);
    draw::state().align = draw::Align::left;
}

// The menu replaces the whole editor, and nothing is drawn until `loadsong` has reached
// `starts_at`. Later calls cover earlier ones, which is why the mouse pointer comes last. The hand
// is shown just while paused, since `read_mouse` accepts edits in no other state.
void obj_rhythmgame_editor::draw() {
    const draw::Keep keep;
    draw::state().font = fnt_main;
    if (song_menu) return draw_menu();
    if (loadsong < starts_at) return;
    draw_chart_of_editor();
    draw_trail();
    if (paused) draw_hand();
    draw_scroll_bar();
    draw_score();
    draw_readouts();
    if (paused) draw::sprite(spr_dovezi_mouse, 0, input::now().mouse_x, input::now().mouse_y);
}

void obj_rhythmgame_editor::draw_menu() const {
    std::vector<std::string> titles;
    for (int i = 0; i < song::count; i++) titles.push_back(fmt::format("{:02} - {}", i, songs[i].title));
    scr_draw_simple_menu(song_id, 220, 50, 16, titles);

    struct Choice {
        int instrument;
        double x;
        std::string_view name;
        Colour colour;
    };
    const bool sings = song_id == song::concert || song_id == song::host_battle;
    for (const Choice& it : {Choice{part::drums, 220, "DRUMS", rgb(234, 121, 200)}, Choice{part::lead, 320, "GUITAR", rgb(0, 162, 232)},
                             Choice{part::vocals, 420, sings ? "VOCALS" : "TAMBOURINE", rgb(181, 230, 29)}}) {
        const bool is_chosen = it.instrument == instrument;
        words(it.x, 250, it.name, is_chosen ? it.colour : merge_colour(it.colour, colour::black, 0.5), draw::Align::centre);
        if (is_chosen) draw::sprite(walkers[it.instrument], 0, it.x - 8, 230);
    }
}

// --- The lane -----------------------------------------------------------------------------------------------------------------

void obj_rhythmgame_editor::draw_chart_of_editor() {
    scr_rhythmgame_draw_backing(notespeed, middle);
    // Truncation gives the current bar. With a meter of 2 s and a position of 7 s that is bar 3,
    // so the loop tries bars 2 to 6 and skips those outside the lane.
    const int bar = static_cast<int>(trackpos / meter);
    for (int i = std::max(bar - 1, 0); i < bar + 4; i++) {
        const double y = height_of(i * meter);
        if (y < bottomy - above_line || y > bottomy + below_line) continue;
        words(middle - 70, y - 8, fmt::format("{}", i), colour::grey, draw::Align::right);
        words(middle + 70, y - 8, fmt::format("{:.2f}", i * meter), colour::grey);
    }
    for (int lane = 0; lane < lanes(); lane++) {
        // A timer at 5 gives pure white and one at 2 a blend of 40 percent; at 0 the line has its
        // own colour.
        const double flash = note_hit_timer[static_cast<std::size_t>(lane)] / 5;
        draw::state().colour = merge_colour(lane == 0 ? colour::magenta : colour::blue, colour::white, flash);
        // On drums, the third lane lies in the middle instead of in a column; `note_below` makes
        // the same exception.
        const double x = instrument == part::drums && lane == 2 ? middle : column(middle, lane);
        draw::rectangle(x - 15, bottomy - 1, x + 15, bottomy + 1);
    }
    for (const Note& it : notes) {
        // A held note reaches upwards from its head, because later times lie higher. At 150 pixels
        // per second, a hold of 0.5 s is 75 pixels long.
        const double y = height_of(it.notetime), length = it.is_held() ? (it.noteend - it.notetime) * notespeed : 0;
        // The first test uses the upper end of the tail, so a held note stays in view after its
        // head has passed the bottom, until the tail is gone too.
        if (y - length > bottomy + below_line || y < bottomy - above_line) continue;
        const Colour colour = it.notealive ? note_color[static_cast<std::size_t>(it.notetype)] : colour::grey;
        // The space between the head and the top of the lane caps the tail, which would otherwise
        // stick out above it.
        const double visible_length = std::min(length, y - (bottomy - above_line));
        if (it.is_held()) scr_rhythmgame_draw_note_long(middle, y, it.notetype, visible_length, colour);
        scr_rhythmgame_draw_note(middle, y, it.notetype, colour);
        if (!it.noteanim) continue;
        draw::state().colour = colour::yellow;
        for (const double side : {-15, 15}) draw::circle(column(middle, it.notetype) + side, y, 3);
    }
    if (rem_pos <= 0) return;
    draw::state().colour = rem_mode ? colour::red : colour::grey;
    draw::line(270, height_of(rem_pos), 360, height_of(rem_pos));
}

void obj_rhythmgame_editor::draw_trail() const {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::state().colour = colour::grey;
    for (const Mark& it : trail) {
        const double y = height_of(it.time), x = column(middle, it.lane);
        if (y < bottomy - above_line || y > bottomy + below_line) continue;
        draw::rectangle(x - 16, y - 1, x + 16, y + 1, true);
        // `end` is -1 while the key is held and 0 after a tap, so this length has a meaning just
        // when the next line finds a positive `end`.
        const double length = std::min((it.end - it.time) * notespeed, y - (bottomy - above_line));
        if (it.end > 0 && instrument != part::drums) draw::rectangle(x - 5, y - length, x + 5, y, true);
    }
}

// Marks where the next click acts.
void obj_rhythmgame_editor::draw_hand() const {
    const input::Devices& now = input::now();
    // The same bounds as `lanes_left` and `lanes_right` in editor_keys.cpp, so that no marker
    // appears where a click would be ignored.
    if (now.mouse_x <= 250 || now.mouse_x >= 380 || scrollcon != idle) return;
    const int lane = lane_below(now.mouse_x), below = note_below(now.mouse_x, now.mouse_y);
    // The marker lies at the snapped time, where the note would land, and not exactly under the
    // pointer.
    const double y = height_of(snapped(now.mouse_y)), half = instrument == part::vocals ? 10 : 15;
    const double x = instrument == part::drums && lane == 2 ? middle : column(middle, lane);
    if (below >= 0 || hand == moves) {
        draw::state().colour = colour::yellow;
        draw::rectangle(x - half - 2, y - 5, x + half + 2, y + 5);
    }
    draw::state().colour = colour::red;
    draw::rectangle(x - half, y - 3, x + half, y + 3, hand == nothing);
    if (hand != stretches) return;
    // `stretches` is set only by a press on a note, so `held_note` is an index here and not -1.
    // Undo, redo and paste drop the hand, because they can shift the indices.
    const Note& held = notes[static_cast<std::size_t>(held_note)];
    const double from = column(middle, held.notetype);
    draw::rectangle(from - 3, y, from + 3, height_of(held.notetime));
}

// --- Scroll bar and readouts --------------------------------------------------------------------------------------------------

void obj_rhythmgame_editor::draw_scroll_bar() const {
    draw::state().colour = colour::red;
    draw::rectangle(616, 20, 620, 460);
    for (const double end : {20, 460}) draw::rectangle(613, end - 5, 623, end + 5);
    // The song starts at the bottom, at 460, and ends at the top, at 20. A playback start at 30 s
    // in a song of 120 s is a share of 0.25 and puts the arrow at 350.
    if (rem_pos > 0) draw::sprite(spr_rovu_bullet_arrow, 0, 602, knob_height(rem_pos / track_length), {.colour = rem_mode ? colour::red : colour::grey});
    // The position also selects the frame, so the figure walks as the song moves on. The clamp
    // keeps it on the bar if the position runs past either end.
    draw::sprite(walkers[instrument], trackpos / notespacing, 610, knob_height(clamp01(trackpos / track_length)) - 8);
}

// Half a dial, whose needle moves from the left to the right, and the score below it.
void obj_rhythmgame_editor::draw_score() const {
    constexpr double x = 535, y = 400, below = 24, radius = 48, at_first = 5000, full = 25000;
    // An angle of 180 degrees points left and 0 points right. A score of 0 gives 5000 / 25000 =
    // 0.2 and a needle at 144 degrees; 7500 puts it upright at 90, and from 20000 on it rests at
    // 0.
    const double score = total_score + hold_score, needle = 180 - std::min(1.0, (at_first + score) / full) * 180;
    const auto at = [](double away, double angle) { return draw::Point{x + x_towards(away, angle), y + y_towards(away, angle)}; };
    draw::state().colour = colour::white;
    for (int angle = 0; angle < 180; angle += 15) {
        const draw::Point from = at(radius, angle), to = at(radius, angle + 15);
        draw::line(from.x, from.y, to.x, to.y, 4);
    }
    const draw::Point tip = at(radius - 6, needle), left = at(4, needle + 90), right = at(4, needle - 90);
    draw::triangle(tip.x, tip.y, left.x, left.y, right.x, right.y);

    const draw::Keep keep;
    draw::state().align = draw::Align::centre;
    draw::state().valign = draw::Valign::middle;
    draw::state().colour = colour::red;
    draw::text(x, y + below, fmt::format("{:.0f}", score), {.xscale = score_scale, .yscale = score_scale});
    if (note_streak > 0) draw::text(middle, y + below, fmt::format("{}", note_streak), {.xscale = 2, .yscale = 2});
}

void obj_rhythmgame_editor::draw_readouts() const {
    double line = 20;
    for (const std::string& text : {fmt::format("{:.2f} s", trackpos), fmt::format("bar {:.2f}", trackpos / meter), fmt::format("{} notes", notes.size()),
                                    fmt::format("first note: {:.2f} s", notes.empty() ? 0 : notes[0].notetime)}) {
        words(20, line, text, colour::red);
        line += 20;
    }
    if (paused) draw::sprite(spr_rovu_playback, 1, 40, 120, {2, 2});

    std::vector<std::string_view> said;
    // The order of these cases matters: the reminder of unsaved changes comes last, so an open
    // question hides it. The warning about overwriting needs both an existing save file and a
    // chart for which `from_file` is false.
    if (savecon == save && ossafe_file_exists(file()) && !from_file)
        said = {"Do you want to save this track?", "This will OVERWRITE current save file", "Z: I want this, X: Do not"};
    else if (savecon == save) said = {"Do you want to save this track?", "Unsaved changes will be saved", "Z: I want this, X: Do not"};
    else if (savecon == saved) said = {"Track has been saved.", "", "Z/X: Cool"};
    else if (savecon == load)
        said = {"What do you want to load?", "Unsaved changes will vanish forever.", "1/Z: Manual Save, 2: Auto-Save", "3: Exported chart, 4/X: Nevermind"};
    else if (savecon == loaded) said = {"Track has been loaded.", "", "Z/X: Cool"};
    else if (chart.changesmade) said = {"You have unsaved changes!"};
    line = 180;
    // `exchange` hands over the old height and stores the next one, so the lines stand at 180,
    // 196, 212 and so on.
    for (const std::string_view text : said) words(10, std::exchange(line, line + 16), text, colour::yellow);

    static constexpr std::string_view help[] = {"LMB: Write",
                                                "RMB: Erase",
                                                "Shift+LMB on existing note: Extend",
                                                "Alt: Snap to thirds",
                                                "Space/P: Pause/Play",
                                                "-/+ (=): Zoom in/out",
                                                "W/E: Disable/Enable guitar stem",
                                                "T: Refresh notes",
                                                "V: Set playback start",
                                                "B: Toggle playback start",
                                                "N: Return to playback start",
                                                "Backspace: Clear note memory",
                                                "Q: Autoplay",
                                                "U: Save",
                                                "I: Load",
                                                "Tab: Hide tooltips"};
    line = 20;
    if (!tooltips) return words(600, line, "Tab: Show tooltips", colour::white, draw::Align::right);
    for (const std::string_view text : help) words(600, std::exchange(line, line + 16), text, colour::white, draw::Align::right);
}
