/*
 * Grades a finished round and shows the results in front of moving stars. Challenges register
 * their rows; create() picks the one for the room and takes over the round's counters. From then
 * on draw() drives everything in the order of `con`: the stars drop, a pause, the results, then
 * leave(). During the results, advance() runs a clock that waits at the battles, the points and
 * the challenge until grade_battles() or count() is done with them. These add to one shared
 * `grade`, from which the final rank comes. Finally a second object carries the results into the
 * show room.
 */
#include "show/evaluation.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "flags/board.hpp"
#include "flags/minigames.hpp"
#include "flags/show.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/menu.hpp"
#include "pictures/studio.hpp"
#include "rooms/show.hpp"
#include "show/ranks.hpp"
#include "sounds/answers.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/impacts.hpp"
#include "sounds/menu.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"
#include "sounds/walking.hpp"
#include "text/messages.hpp"

namespace {

// Times of the results' clock. It stands still after each of the first three until that row has been counted.
constexpr double battles_at = 14, points_at = 28, challenge_at = 42, secrets_at = 56, secrets_told = 84, counting_at = 112, complete_at = 126, rank_at = 140,
                 closing_at = 150;
constexpr int drop_time = 60, pause_time = 24;
constexpr Colour pink = rgb(248, 173, 227), shadow = rgb(6, 11, 60), sky = rgb(120, 176, 248);
constexpr double scrolled_away = -175;  // pixels: then only the closing lines are left on the screen
constexpr double above_the_screen = 16;
constexpr double first_row = 56, a_row = 32;                         // pixels: from the top; height of a row
constexpr double complete_y = 245, you_got_y = 303, letter_y = 335;  // y before the scrolling, which moves them to where the big screen writes them
constexpr double thickest_veil = 0.55;                               // of the dark layer over the stars, so that the text can be read

// Indexed by rank, so the order must be that of the ranks, from 0 for Z to 5 for T.
constexpr Text rank_texts[] = {{"Z-RANK", "results_rank_z"}, {"C-RANK", "results_rank_c"}, {"B-RANK", "results_rank_b"},
                               {"A-RANK", "results_rank_a"}, {"S-RANK", "results_rank_s"}, {"T-RANK", "results_rank_t"}};

// The rank is the number of thresholds reached: with {2, 5, 8, 11, 14}, a value of 9 reaches
// three, which is an A. More than five thresholds could lead outside rank_texts.
int rank_from(double value, const std::vector<double>& thresholds) {
    return static_cast<int>(std::ranges::count_if(thresholds, [value](double it) { return value >= it; }));
}
double secret_row_at(std::size_t row) { return secrets_at + 14 * static_cast<double>(row); }
bool is_hurried() { return button1_h() || button3_h(); }

// The list is created on first use, so a Challenge can register itself even while globals are
// still being initialised.
std::vector<ChallengeRow>& challenges() {
    static std::vector<ChallengeRow> all;
    return all;
}
// A room without its own row gets the first one, so at least one must be registered. create()
// keeps a pointer into the list; a row added after that could move the others and leave the
// pointer dangling.
const ChallengeRow& challenge_here() {
    const auto found = std::ranges::find(challenges(), world::room(), &ChallengeRow::room);
    return found == challenges().end() ? challenges().front() : *found;
}

}  // namespace

Challenge::Challenge(ChallengeRow row) { challenges().push_back(std::move(row)); }

// --- The grade --------------------------------------------------------------------------------------------------------------------

void RoundGrade::add_secret() {
    secrets++;
    // A secret lifts a total of up to 24 by 4, and a higher one just to the next limit, so secrets
    // alone never reach 40. From 24, four of them lead to 28, 32, 39 and again 39.
    if (total <= 24) total += 4;
    else if (total < 32) total = 32;
    else if (total <= 38) total = 39;
}

int RoundGrade::rank() const {
    const bool has_perfect_round = battle_rank == rank::T && point_rank == rank::T && challenge_rank >= rank::S;
    // T needs a total of 40, or 32 with secrets and top ranks to make up for the rest. Without
    // secrets, two battles at T bring 15, the points at most 10 and a challenge at T 15, which is
    // exactly 40.
    if (total >= 40 || (total >= 32 && secrets > 0 && challenge_rank == rank::T) || (total >= 32 && secrets > 1 && has_perfect_round)) return rank::T;
    return total <= 3 ? rank::Z : total <= 7 ? rank::C : total <= 16 ? rank::B : total <= 24 ? rank::A : rank::S;
}

void obj_round_evaluation::create() {
    played = &challenge_here();
    round = played->round_data();
    replayversion = round.is_replay;
    battles.count = static_cast<int>(round.battles.size());
    points.target = totalpoints = global::flag[flag_points_earned];
    challenge.target = physicalchallengepoints = global::flag[flag_challenge_points];
    // Must come after the copies above, which would otherwise be 0.
    global::flag[flag_points_in_battles] = global::flag[flag_points_earned] = global::flag[flag_challenge_points] = 0;
    the<obj_mainchara>()->cutscene = 1;
}

// --- Stars --------------------------------------------------------------------------------------------------------------------------

void obj_round_evaluation::drop_stars() {
    // Skips the rest of the fall: at drop_time the stars are at their final height, and draw()
    // begins the pause in the same frame.
    if (button3_h() && timer > 10) timer = drop_time;
    const double fallen = ease_out_bounce(std::min(timer, drop_time), -640, 640, drop_time);
    stars.frame += 0.5;
    stars.x -= 3;
    for (int column = 0; column < 6; column++)
        for (int row = 0; row < 5; row++)
            draw::sprite(spr_dw_tv_starbgtile, stars.frame, camerax() + stars.x + 160 * column, cameray() + fallen - 320 + 160 * row, {2, 2});
    stars.in_air--;
    if (fallen <= -6) return;
    // Near the end of a bounce the stars count as landed for several frames. A bump is only heard
    // if the last such frame is at least 3 frames ago, and each bump is an eighth softer than the
    // one before.
    if (stars.in_air <= 0) snd_play(snd_bump, std::max(0.0, 1 - ++stars.bounces / 8.0));
    stars.in_air = 3;
}

void obj_round_evaluation::draw_stars() {
    stars.frame += 0.5;
    // Both wrap at a multiple of the 160 pixels between two tiles, so the jump can't be seen.
    stars.x = std::fmod(stars.x - 3, 640);
    stars.y = std::fmod(stars.y + 3, 480);
    draw::sprite_tiled(spr_dw_tv_starbgtile, stars.frame, camerax() + stars.x, cameray() + stars.y, {2, 2});
    stars.veil = std::min(thickest_veil, stars.veil + 0.03);
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = stars.veil;
    fill_view();
}

// --- The clock -----------------------------------------------------------------------------------------------------------------------

void obj_round_evaluation::step_clock() {
    // The clock may pass a mark, but goes no further until that row is counted. Each call asks
    // this anew, so hurrying can't skip a row.
    const bool waits = (rtimer > battles_at && !battles.is_done) || (rtimer > points_at && !points.is_done) || (rtimer > challenge_at && !challenge.is_done);
    if (waits) return;
    const double before = rtimer;
    // The first 14 units take about 84 steps. Then the clock goes by 1 up to 70, by 2 up to 112
    // and by 0.2 after that, which makes 70 steps from 112 to 126. floor() removes the fraction
    // that the sixths leave behind.
    if (rtimer <= battles_at) rtimer += 1 / 6.0;
    else if (rtimer >= 70 && rtimer < counting_at) rtimer += 2;
    else if (rtimer >= counting_at) rtimer += 0.2;
    else rtimer = std::floor(rtimer + 1);
    // True in the one step that reaches a mark or jumps over it. The tolerance keeps a rounding
    // error from setting off the same mark twice.
    const auto passes = [&](double mark) { return before < mark - tolerance && at_least(rtimer, mark); };

    if (same(before, 0)) snd_play(snd_impact), shakes = 12;
    if (passes(7) || passes(complete_at)) snd_play(snd_drumroll);
    if (passes(battles_at) || passes(points_at) || passes(challenge_at)) snd_play(snd_popup);
    // Without secrets the clock jumps from 42 to 112, where it still waits for the challenge to be
    // counted.
    if (passes(challenge_at) && round.secrets.empty()) rtimer = counting_at;
    for (std::size_t i = 0; i < round.secrets.size(); i++) {
        if (!passes(secret_row_at(i))) continue;
        snd_restart(snd_great_shine);
        for (int n = 0; n < round.secrets[i].times; n++) grade.add_secret();
        // After the last secret the clock needn't wait for further rows: with a single one it
        // jumps from 56 to 84. This fits up to three secrets, whose rows come at 56, 70 and 84.
        if (i + 1 == round.secrets.size()) rtimer = secrets_told;
    }
    if (passes(rank_at)) {
        // The rows and secrets have all been added by now, so this rank is final.
        const int rank = grade.rank();
        if (rank <= rank::C) snd_play(snd_wrong), snd_play(snd_crowd_aww);
        else snd_restart(snd_great_shine), snd_play(snd_crowd_cheer);
        if (rank == rank::T) snd_play_pitch(snd_game_clear, 1.2);
        snd_free_all();
        mus_play_ext("nes_intro_extended_part2.ogg", true, 0.7);
    }
    if (passes(closing_at)) snd_play(snd_menu_select);
}

// Counts each battle's letter up from F to its rank, one after the other.
void obj_round_evaluation::grade_battles() {
    if (battles.is_done || rtimer <= battles_at) return;
    if (battles.graded >= battles.count) {
        battles.is_done = true;
        // Without battles this is reached at once. The total holds nothing but the battles' share
        // yet, because the clock can't get to the points before is_done is set.
        battles.rank = rank_from(grade.total, {2, 5, 8, 11, 14});
        cue(grade.battle_rank);
        return;
    }
    const std::size_t i = static_cast<std::size_t>(battles.graded);
    battles.letters.resize(i + 1, -1);
    // Acts on every second call: a climb of 2, 4, 6 and 8 shows F, Z, C and B. Each letter above Z
    // adds 1 to the total, or 1.5 if there are two battles, so a battle that ends at B brings 2 or
    // 3.
    if (++battles.climb < 2 || battles.climb % 2 != 0) return;
    const int reached = battles.climb / 2 - 2;  // -1: F
    if (reached <= round.battles[i]) {
        battles.letters[i] = reached;
        snd_restart(snd_menu_move);
        if (reached > rank::Z) {
            grade.total += battles.count == 2 ? 1.5 : 1;
            grade.battle_rank = reached;
        }
    }
    // The climb has to go one letter beyond the battle's rank before the next battle's turn. T has
    // no letter above it, so it ends at once.
    if (reached <= round.battles[i] && reached < rank::T) return;
    battles.graded++;
    battles.climb = 0;
}

void obj_round_evaluation::cue(int rank) {
    if (rank <= rank::C) snd_play(snd_wrong);
    else if (rank <= rank::A) snd_play(snd_right);
    else snd_play(snd_popup), snd_restart(snd_great_shine);
}

void obj_round_evaluation::count(Row& row, double step, double tick, int& rank, const std::vector<double>& thresholds, double worth) {
    if (row.is_done) return;
    const double before = row.shown;
    // A negative target is shown immediately and ends the count in this call; others are
    // approached without overshooting.
    row.shown = row.target < 0 ? row.target : std::min(row.target, row.shown + step);
    // Clicks when a multiple of `tick` is passed: steps of 20 with a tick of 100 click every fifth
    // time.
    if (std::floor(row.shown / tick) > std::floor(before / tick)) snd_restart(snd_menu_move);
    const int now = rank_from(row.shown, thresholds);
    // Pays only for newly gained ranks, and a negative rank counts as 0. So the sum doesn't depend
    // on the pace: points that end at A add 2 * 3 = 6, whether the ranks come one by one or all
    // together.
    grade.total += worth * (now - std::max(rank, 0));
    rank = now;
    if (row.shown < row.target) return;
    row.is_done = true;
    cue(rank);
}

void obj_round_evaluation::advance() {
    for (int i = 0; i < (is_hurried() ? 5 : 1); i++) step_clock();
    for (int i = 0; i < (button3_h() ? 5 : 1); i++) grade_battles();
    // If played->points is 540, two battles make this 1000, and the ranks from C to T begin at
    // 420, 500, 660, 800 and 1000 points. 700 points then reach three thresholds, an A.
    const double all = played->points + 230 * battles.count;
    if (rtimer > points_at) count(points, button3_h() ? 100 : 20, 100, grade.point_rank, {0.42 * all, 0.5 * all, 0.66 * all, 0.8 * all, all}, 2);
    if (rtimer <= challenge_at) return;
    const bool was_ranked = grade.challenge_rank > rank::Z;
    count(challenge, played->step * (button3_h() ? 10 : 1), played->tick, grade.challenge_rank, challenge_thresholds(), 3);
    // The rank can't fall while the number climbs, so this happens once, when the rank first rises
    // above Z, even if the count is still running.
    if (!was_ranked && grade.challenge_rank > rank::Z) report_challenge();
}

void obj_round_evaluation::report_challenge() const {
    if (played->trophy) report_trophy(*played->trophy);
}

std::vector<double> obj_round_evaluation::challenge_thresholds() const {
    // A list of zeros, as long as the real one: any count from 0 up reaches all of them and gets
    // the best rank straight away.
    return round.has_best_rank ? std::vector<double>(played->thresholds.size()) : played->thresholds;
}

// --- The board -------------------------------------------------------------------------------------------------------------------------

void obj_round_evaluation::write(double text_x, double row, std::string_view text, draw::Align align, Colour colour) const {
    const draw::Keep keep;
    // `shakes` loses 1 per frame, so its parity changes the side: 12 pixels to the right, 11 to
    // the left, 10 to the right, and so on until the text stands still.
    const double aside = static_cast<int>(shakes) % 2 == 0 ? shakes : -shakes;
    const double left = camerax() + text_x + (shakes > 0 ? aside : 0);
    const double from_top = first_row + a_row * row + yyscroll, top = cameray() + from_top;
    // Invisible at 16 pixels from the top, half visible at 32, and fully from 48 on.
    const double shows = clamp01((from_top - above_the_screen) / 32);  // rows fade out at the top, so that the screen's frame never cuts them
    draw::state().align = align;
    draw::state().colour = shadow;
    draw::state().alpha = 0.65 * shows;
    draw::text(left + 2, top + 2, text);
    // The text has one colour at its top and another at its bottom: white turns to sky, and any
    // other colour starts lighter and ends as itself.
    const Colour lit = colour == colour::white ? colour : merge_colour(colour, colour::white, 0.7), below = colour == colour::white ? sky : colour;
    draw::text(left, top, text, {}, {lit, lit, below, below}, shows);
}

void obj_round_evaluation::write_title(double row, std::string_view title) const {
    constexpr double line = 80, gap = 10;
    write(320, row, title, draw::Align::centre);
    // The width depends on the current font, so draw_rows() has to set the font before it calls
    // this.
    const double half = draw::text_width(title) / 2, line_y = cameray() + first_row + langopt(6, 12) + a_row * row + yyscroll;
    for (const double from : {320 - half - gap - line, 320 + half + gap}) draw::rectangle(camerax() + from, line_y, camerax() + from + line - 1, line_y + 1);
}

// Writes the final rank, in gold.
void obj_round_evaluation::write_letter(double middle, double from_top, std::string_view text, double size) {
    // Unlike write(), this takes pixels from the top of the view and neither fades nor shakes. The
    // caller adds the scrolling.
    const draw::Keep keep;
    draw::state().align = draw::Align::centre;
    draw::state().colour = shadow;
    draw::state().alpha = 0.65;
    draw::text(camerax() + middle + 2, cameray() + from_top + 2, text, {size, size});
    draw::text(camerax() + middle, cameray() + from_top, text, {size, size}, {colour::yellow, colour::yellow, colour::white, colour::white}, 1);
}

void obj_round_evaluation::draw_rows() {
    using enum draw::Align;
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("8bit_mixed");
    const auto rank_of_row = [&](double row, int rank, bool done) {
        write(560, row, rank < 0 ? "?-RANK" : rank_texts[rank](), right, done ? pink : colour::white);
    };
    write_title(0, stringsetloc("EVALUATION", "results_title"));
    if (rtimer > battles_at) {
        write(80, 1, stringsetloc("BATTLES", "results_battles"));
        // The letters are 20 pixels apart. Three battles start at 374 - 24 = 350. From seven on
        // the second term is smaller and keeps the last letter at 432: eight battles start at 292.
        const int first_letter = std::min(374 - 8 * battles.count, 452 - 20 * battles.count);  // many letters end before the row's rank
        for (std::size_t i = 0; i < battles.letters.size(); i++)
            write(first_letter + 20 * static_cast<double>(i), 1, battles.letters[i] < 0 ? "F" : rank::letter(battles.letters[i]));
        rank_of_row(1, battles.rank, battles.is_done);
    }
    if (rtimer > points_at) {
        write(80, 2, stringsetloc("POINTS GAINED", "results_points"));
        write(374, 2, fmt::format("{}", points.shown), centre);
        rank_of_row(2, grade.point_rank, points.is_done);
    }
    if (rtimer > challenge_at) {
        write(80, 3, played->name());
        write(374, 3, fmt::format("{}", challenge.shown), centre);
        rank_of_row(3, grade.challenge_rank, challenge.is_done);
    }
    for (std::size_t i = 0; i < round.secrets.size() && rtimer > secret_row_at(i); i++) {
        // Such secrets vanish as soon as the scrolling begins, instead of moving up with the other
        // rows.
        if (played->secrets_leave_first && yyscroll < 0) break;
        const double row = 4 + static_cast<double>(i);
        write(120, row, stringsetloc("SECRET BONUS", "results_secret"));
        write(560, row, round.secrets[i].text() + (round.secrets[i].times > 1 ? fmt::format(" x{}", round.secrets[i].times) : ""), right);
    }
    // These lines stay. In the end they are where the big screen shows them, beside the host.
    const double middle = 320 - langopt(48, 18) * aside;
    if (rtimer > complete_at) {
        // write() expects a row, so the y is converted: (245 - 56) / 32 is about 5.9, which
        // write() turns back into 245. After scrolling by -175 the line is at 70.
        write(middle, (complete_y - first_row) / a_row, stringsetloc("ROUND COMPLETE!!", "results_complete"), centre);
        write(middle, (you_got_y - first_row) / a_row, stringsetloc("YOU GOT", "results_you_got"), centre);
    }
    if (rtimer > rank_at) {
        const std::string line = stringsetsubloc("~1-RANK!!", "results_your_rank", rank::letter(grade.rank()));
        write_letter(middle, letter_y + yyscroll, line, 2);
    }
    if (rtimer > closing_at && con < results_leave) {
        blink = (blink + 1) % 30;
        if (blink < 20) draw::sprite(spr_custommenu_arrow_nooutline, 0, camerax() + 544, cameray() + 432, {2, 2});
    }
}

void obj_round_evaluation::draw() {
    if (shakes > 0) shakes--;
    if (con < pause) {
        timer++;
        drop_stars();
        if (timer >= drop_time) con = pause, timer = 0;
        return;
    }
    draw_stars();
    if (con < results) {
        // A button sets the timer to 23, so the results begin in the next frame.
        if (++timer >= pause_time) con = results;
        else if ((button1_p() && timer > 2) || (button3_h() && timer > 6)) timer = pause_time - 1;
        return;
    }
    if (replayversion) return replay_results();
    // Nothing is counted once the results leave, so the rank that leave() stores stays the one on
    // the screen.
    if (con < results_leave) advance();
    draw_rows();
    if (con < results_leave && rtimer > closing_at && button1_p()) {
        // `con` changes with the press, so the score is filed once and the clock's closing arrow
        // disappears.
        con = results_leave;
        snd_play(snd_menu_select);
        file_best_score();
    }
    if (con >= results_leave) leave();
    if (tv_vignette_alpha > 0) draw::sprite(spr_dw_gameshow_screen_vignette, 0, camerax() + 124, cameray() + 48, {.alpha = tv_vignette_alpha});
    if (white_overlay_alpha <= 0) return;
    const draw::Keep keep;
    draw::state().alpha = white_overlay_alpha;
    fill_view();
}

void obj_round_evaluation::file_best_score() const {
    // An equal score changes nothing, so the stored rank stays as well.
    if (physicalchallengepoints <= global::flag[played->score]) return;
    global::flag[played->score] = physicalchallengepoints;
    global::flag[played->rank] = std::max(0, grade.challenge_rank);
    if (played->on_best_score) played->on_best_score();
}

// --- Onto the big screen ------------------------------------------------------------------------------------------------------------------

// Darkens everything around the results, changes to the show room, where they are visible through the big screen, and brightens the stage again.
struct obj_round_evaluation_fg : Object<obj_round_evaluation_fg> {
    enum { falls = 1, lifts };
    int darknesscon = falls;
    double darknessalpha = -1;
    FIELDS(darknesscon, darknessalpha)

    obj_round_evaluation_fg() {
        depth = layer::last_curtain;
        // It has to survive the change of room, because it brightens the stage only afterwards.
        persistent = true;
    }
    void draw() override {
        constexpr double behind_the_set = layer::video_wall + 101;
        const Ref<obj_round_evaluation> results = the<obj_round_evaluation>();
        // The value goes beyond 0 and 1 and is clamped for drawing. From -1 to 2 it takes about 60
        // frames: 20 without any effect, 20 that darken, 20 in full darkness. After the change of
        // room it stays dark for another 20 before the stage appears.
        darknessalpha += darknesscon == falls ? 0.05 : -0.05;
        draw_stage();
        if (darknesscon == falls && darknessalpha >= 2) {
            darknesscon = lifts;
            results->depth = behind_the_set;
            world::go_to(room_ch3_gameshowroom);
        }
        if (darknesscon != lifts || darknessalpha > tolerance) return;
        // leave() made the results persistent for the change of room. From here on they belong to
        // the show room and end with it.
        results->persistent = false;
        results->show_vignette(8);
        destroy();
    }

private:
    // Draws the dark stage: only the big screen with the results is lit, behind the silhouettes of the heroes.
    void draw_stage() const {
        const draw::Keep keep;
        draw::state().solid = true;
        draw::state().solid_colour = colour::black;
        const double alpha = clamp01(darknessalpha), top = cameray();
        draw::sprite(spr_dw_gameshow_bg, 0, 0, top, {.xscale = 2, .yscale = 2, .alpha = alpha});
        draw::sprite(spr_rovau_dark, 0, 82, top + 240, {.xscale = 2, .yscale = 2, .alpha = alpha});
        draw::sprite(spr_darozu_dark_scene, 0, 165, top + 238, {.xscale = 2, .yscale = 2, .alpha = alpha});
        draw::sprite(spr_duzazi_up_scene, 0, 249, top + 244, {.xscale = 2, .yscale = 2, .alpha = alpha});
    }
};

void obj_round_evaluation::leave() {
    // draw() goes on calling this after the scrolling; the check keeps a second curtain from being
    // made. At 8 pixels a frame the way takes 22 frames, and std::max ends it exactly at the
    // limit.
    if (yyscroll <= scrolled_away) return;
    if (played->round_rank) global::flag[*played->round_rank] = grade.rank();
    yyscroll = std::max(scrolled_away, yyscroll - 8);
    if (yyscroll > scrolled_away) return;
    make<obj_round_evaluation_fg>(x, y);
    // Without this, the results would be gone after the change of room, although the new object
    // still needs them there.
    persistent = true;
    _lettergrade = rank::letter(grade.rank());
}

// Starts a gradual change and returns; draw() lays the overlay above the results as soon as its
// alpha is more than 0.
void obj_round_evaluation::show_overlay(int frames) { scr_lerpvar(this, &obj_round_evaluation::white_overlay_alpha, 0, 1, frames); }
void obj_round_evaluation::show_vignette(int frames) { scr_lerpvar(this, &obj_round_evaluation::tv_vignette_alpha, 0, 1, frames); }
