// Draws a lane. Passed notes are detected while they are drawn, so that the rules always match the picture.
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "minigames/band/band.hpp"
#include "minigames/band/beats.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "pictures/rhythm.hpp"

static constexpr Colour gold = hexcolor(0xFFED72), orange = hexcolor(0xFFA040);

// --- Colours ------------------------------------------------------------------------------------------------------------------

double obj_rhythmgame_lane::scr_rhythmgame_damage_flash(bool blinks) const {
    // While invc is 0 there is no red. Otherwise hurt_flash sets it: 6 or more is full red, 3 is
    // half. With `blinks` it is at least a third in four of every eight frames, even when
    // hurt_flash has run out.
    if (invc <= 0) return 0;
    const double blink = blinks && invc % 8 < 4 ? 1 / 3.0 : 0;
    return std::max(clamp01(hurt_flash / 6.0), blink);
}

Colour obj_rhythmgame_lane::dimmed(Colour colour) const { return merge_colour(colour::black, colour, brightness); }
// Red goes in before the dimming, so that a dark lane's red is dark as well.
Colour obj_rhythmgame_lane::tinted(Colour colour) const { return dimmed(merge_colour(colour, colour::red, scr_rhythmgame_damage_flash())); }

static void bar(double x1, double y1, double x2, double y2, Colour colour) {
    draw::state().colour = colour;
    draw::rectangle(x1, y1, x2, y2);
}

// --- The lane itself ------------------------------------------------------------------------------------------------------------

void obj_rhythmgame_lane::scr_rhythmgame_draw(double speed, double middle) {
    // Call this once a frame: drawing the chart also counts down the hit lights and marks late
    // notes as missed. A second call would make the lights fade twice as fast.
    scr_rhythmgame_draw_backing(speed, middle);
    scr_rhythmgame_draw_combo(middle);
    scr_rhythmgame_draw_chart(speed, middle);
}

void obj_rhythmgame_lane::scr_rhythmgame_draw_backing(double speed, double middle) const {
    const draw::Keep keep;
    const double left = middle - half_width, right = middle + half_width, top = bottomy - above_line, bottom = bottomy + below_line;
    draw::state().alpha = 0.75;
    bar(left, top, right, bottom, colour::black);
    draw::state().alpha = 1;

    const Colour line = dimmed(colour::grey);
    const double beat = notespacing * speed, time = trackpos - startoffset;
    // fmod moves the lines down with the song. After a beat they jump back by one spacing, which
    // can't be seen because they are alike. Sixteen is a multiple of four, so the thick lines
    // below fall on thin ones. The loop needs a spacing and a speed above 0 to end.
    for (double y = bottomy - 16 * beat + std::fmod(time, notespacing) * speed; y <= bottom; y += beat)
        if (y >= top) bar(left, y, right, y, line);
    for (double y = bottomy - 16 * beat + std::fmod(time, 4 * notespacing) * speed; y + 1 <= bottom; y += 4 * beat)
        if (y - 1 >= top) bar(left, y - 1, right, y + 1, line);

    if (invc > 0 && at_least(fade, 1)) {
        draw::state().blend = draw::blend::add;
        const Colour red = merge_colour(colour::black, colour::red, clamp01(hurt_flash / 6.0) * fade * brightness);
        // The first two colours are the top corners. Black adds nothing in this blend mode, so the
        // red grows from the top towards the bottom.
        draw::rectangle(left, top, right, bottom, {colour::black, colour::black, red, red});
    }
}

void obj_rhythmgame_lane::scr_rhythmgame_draw_border(double middle) const {
    constexpr std::string_view labels[] = {"spr_rhythmgame_label_lead", "spr_rhythmgame_label_drums", "spr_rhythmgame_label_vocals"};
    constexpr double label_x[] = {21, 24, 30};
    const draw::Keep keep;
    const Colour colour = dimmed(merge_colour(note_color[1], colour::red, scr_rhythmgame_damage_flash(true)));
    draw::sprite(scr_loc_get_sprite(labels[instrument]), 0, middle - label_x[instrument], bottomy - 230, {.colour = colour});
    draw::state().colour = colour;
    for (const double edge : {0, 1})
        draw::rectangle(middle - half_width - edge, bottomy - above_line - edge, middle + half_width + edge, bottomy + below_line + edge, true);
}

void obj_rhythmgame_lane::scr_rhythmgame_draw_combo(double middle) const {
    if (combo <= 0) return;
    constexpr double opacity = 0.25;
    constexpr Colour dark = hexcolor(0x666666), light = hexcolor(0xBBBBBB), lighter = hexcolor(0xDDDDDD);
    const draw::Keep keep;
    scr_loc_set_draw_font("main");
    draw::state().align = draw::Align::centre;
    const std::string number = combo > 999 ? stringsetloc("BIG", "band_combo_big") : fmt::format("{}", combo);
    draw::text(middle + 2, bottomy - 121, number, {.xscale = combo < 100 ? 5 : 3.5, .yscale = 5}, {dark, dark, light, light}, opacity);
    draw::text(middle + 2, bottomy - 60, stringsetloc("COMBO", "band_combo"), {.xscale = 2, .yscale = 2}, {light, light, lighter, lighter}, opacity);
}

// --- Light at the hit line --------------------------------------------------------------------------------------------------------

double obj_rhythmgame_lane::column(double middle, int lane) const { return instrument == part::vocals ? middle - 30 + 30 * lane : middle - 20 + 40 * lane; }

void obj_rhythmgame_lane::draw_hits(double middle) {
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    // The lights stand still once the band has lost. Otherwise they fade with the pitch: at a
    // pitch of 1, a timer of 5 lasts five frames.
    const double pace = band->lose_con == band->is_lost ? 0 : band->pitch;
    const Colour white = tinted(colour::white), golden = dimmed(gold);
    if (instrument == part::drums)
        for (int k = 0; k < 2; k++)
            draw::sprite(spr_rhythmgame_button, 4, column(middle, k), bottomy, {.colour = tinted(note_color[static_cast<std::size_t>(k)])});
    for (int k = 0; k < 2; k++) {
        double& timer = note_hit_timer[static_cast<std::size_t>(k)];
        if (timer <= 0) continue;
        // The beam narrows faster than the light fades: at a timer of 2.5, `left` is 0.5 but
        // `beam` only 0.25.
        const double left = timer / 5, beam = left * left, side = k == 0 ? -1 : 1, x = column(middle, k);
        // Only the lead lane reads its recorded scores. Another lane counts as 100 points while it
        // plays automatically and as 0 otherwise, which gives it golden or white light.
        const double points = instrument == part::lead ? note_hit_score[static_cast<std::size_t>(k)] : auto_play == 1 ? 100 : 0;
        const bool great = points >= 100;
        if (instrument == part::drums) draw::sprite(spr_rhythmgame_button, 3, x, bottomy, {.colour = white, .alpha = left});
        if (band->fame >= obj_rhythmgame::max_fame && points > 0)
            draw::sprite(spr_rhythmgame_note_hit, (1 - beam) * 2.9, x + side * (1 - left) * 2, bottomy,
                         {2 - beam, 2 - beam, 0, merge_colour(white, great ? golden : white, 1 - left), left});
        if (great) {
            draw::sprite(spr_whitegradientdown_rhythm, 1, x, bottomy, {.xscale = beam, .colour = golden});
            draw::sprite(spr_whitegradientdown_rhythm, 2, x, bottomy, {.xscale = beam, .colour = white});
        } else {
            draw::sprite(spr_whitegradientdown_rhythm, 0, x, bottomy, {.xscale = beam, .colour = white});
        }
        timer -= pace;
    }
}

void obj_rhythmgame_lane::draw_sung(double middle) {
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    bar(middle - half_width, bottomy - 2, middle + half_width, bottomy + 2, colour::black);
    bar(middle - half_width, bottomy - 1, middle + half_width, bottomy + 1, tinted(orange));
    draw::state().colour = colour::white;
    for (int k = 0; k < 3; k++) {
        double& timer = note_hit_timer[static_cast<std::size_t>(k)];
        if (timer > 0) {
            const double beam = 0.75 * timer * timer / 25;
            draw::sprite(spr_whitegradientdown_rhythm, 1, column(middle, k), bottomy, {.xscale = beam, .colour = dimmed(gold)});
            draw::sprite(spr_whitegradientdown_rhythm, 2, column(middle, k), bottomy, {.xscale = beam, .colour = tinted(colour::white)});
            // While the arrow is still fully visible, a note further left makes it start 6 pixels
            // to the right of the new column and slide in. A note further right puts it there at
            // once, and so does any note once the arrow is fading.
            if (k != last_note && cooldown > 1) notex = 6 * std::clamp(last_note - k, 0, 1);
            else if (cooldown <= 1) notex = 0;
            last_note = k;
            cooldown = 2;
        }
        timer -= band->lose_con == band->is_lost ? 0 : band->pitch;
    }
    if (cooldown <= 0) return;
    // cooldown falls from 2 to 0 in about 30 frames. The arrow is yellow while a note lights it,
    // then white, and it fades only in the second half, because clamp01 cuts off what is above 1.
    const Colour colour = tinted(at_least(cooldown, 2) ? colour::yellow : colour::white);
    draw::sprite(spr_custommenu_arrow, 0, column(middle, last_note) + notex, bottomy + 10, {1, 2, 180, colour, clamp01(cooldown)});
    notex = scr_approach(notex, 0, 4);
    cooldown -= 1 / 15.0;
}

// --- Notes ----------------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame_lane::scr_rhythmgame_draw_note(double middle, double y, int lane, Colour colour) const {
    // column() would put a third drum column at middle + 60, outside the lane's half width of 40,
    // so this note is a bar across the lane instead.
    if (instrument == part::drums && lane == 2) bar(middle - 45, y - 1, middle + 45, y + 1, colour);
    else draw::sprite(instrument == part::vocals ? spr_rhythmgame_heldnote : spr_rhythmgame_note, 0, column(middle, lane), y, {.colour = colour});
}

void obj_rhythmgame_lane::scr_rhythmgame_draw_note_long(double middle, double y, int lane, double length, Colour colour, bool held) const {
    const double x = column(middle, lane);
    Colour head = colour, end = colour;
    if (held) {
        head = dimmed(colour::yellow);
        // Below 40 pixels the far end turns from orange to the head's yellow: at 10 pixels it is
        // only a quarter orange.
        end = merge_colour(head, dimmed(orange), clamp01(length / 40));
    }
    draw::rectangle(x - 3, y - length, x + 3, y, {end, end, head, head});
    if (instrument != part::vocals) return;
    draw::sprite(spr_rhythmgame_heldnote, 0, x, y, {.colour = head});
    draw::sprite(spr_rhythmgame_heldnote, 0, x, y - length, {.colour = end});
}

double obj_rhythmgame_lane::scr_rhythmgame_noteloop(double time) const {
    // Rounded to the beat, so that the other round's notes stay on the grid. If both lengths are
    // 100, a note at 2 seconds appears at 102, and one at 98 appears at -2.
    const double length = scr_round_to_beat(track_length, bpm);
    return time < track_length / 2 ? time + length : time - length;
}

void obj_rhythmgame_lane::draw_notes(double speed, double middle) {
    constexpr double seam = 4;  // seconds around a song's restart in which notes of two rounds are visible
    const bool restarts = (loop && !(instrument == part::lead && the<obj_rhythmgame>()->tutorial == tutorial_step::how_to_play)) ||
                          (chart_end > track_length && !notes.empty() && notes[0].notetime < chart_start);
    const std::size_t count = notes.size();
    // Starts eight notes back, so that missed notes stay visible while they scroll out. minnote is
    // unsigned, hence the comparison before the subtraction.
    const bool reaches_top = draw_round(notes.minnote > still_seen ? notes.minnote - still_seen : 0, speed, middle, false);
    if (!restarts || count == 0) return;
    // Just after a restart, the previous round's last notes are still leaving the view. Just
    // before one, the next round's first notes come in, but only if this round has no note left
    // above the view.
    if (reaches_top && trackpos < seam && count > still_seen + 1) draw_round(count - still_seen, speed, middle, true);
    if (!reaches_top && trackpos > track_length - seam) draw_round(0, speed, middle, true);
}

// Draws the notes from `first` on. Returns true if there is one that is still above the view. Notes of another round are only drawn, never missed.
bool obj_rhythmgame_lane::draw_round(std::size_t first, double speed, double middle, bool other_round) {
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    const double cut_off = trackpos - (instrument == part::lead && band->hardmode ? 2.6 / 30 : late);
    for (std::size_t i = first; i < notes.size(); i++) {
        if (other_round && instrument == part::lead && notes[i].notetime < band->loop_start) continue;  // the next round leaves it out
        Note seen = as_seen(i, other_round);
        const double y = bottomy - (seen.notetime - trackpos) * speed;
        // Times ascend, so the first note more than 20 pixels above the view ends the loop: the
        // later ones are higher still.
        if (y < cameray() - 20) return true;
        if (i < notes.minnote && seen.notescore > 0 && !(other_round && seen.notealive)) continue;
        // Passed notes come here again in later frames, and pass() then changes nothing. `seen` is
        // a copy, so it is marked too, to turn grey in this very frame.
        if (!other_round && seen.notetime < cut_off) {
            pass(i);
            seen.notealive = false;
        }
        // Once a note is no longer alive, points hide it, while a miss (0) or a hold that was let
        // go (below 0) stays visible in grey.
        if (seen.notealive || seen.notescore <= 0) draw_note(seen, y, speed, middle);
    }
    return false;
}

Note obj_rhythmgame_lane::as_seen(std::size_t i, bool other_round) const {
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    Note seen = notes[i];
    if (instrument != part::drums && band->song_id == song::concert) {
        seen.notetime = band->scr_rhythmgame_noteskip(notes[i].notetime);
        if (seen.is_held()) seen.noteend = band->scr_rhythmgame_noteskip(notes[i].noteend);
    } else if (other_round) {
        seen.notetime = scr_rhythmgame_noteloop(notes[i].notetime);
        if (seen.is_held()) seen.noteend = scr_rhythmgame_noteloop(notes[i].noteend);
        // Early notes were moved behind the track's end and late ones before its start, so the
        // half tells the rounds apart: the next round's notes are alive and unplayed, the previous
        // round's are over.
        seen.notealive = seen.notetime > track_length / 2;
        // Must match `first` in remember_last_scores: with 20 notes and 5 scores it is 15, so note
        // 17 reads last_score[2]. Older notes keep their current score.
        const std::size_t before_last = notes.size() - std::min(notes.size(), last_score.size());
        if (seen.notealive) seen.notescore = 0;
        else if (i + last_score.size() >= notes.size()) seen.notescore = last_score[i - before_last];
    }
    return seen;
}

// Marks a note as passed. If it hasn't been hit, it is a miss.
void obj_rhythmgame_lane::pass(std::size_t i) {
    Note& note = notes[i];
    // draw_round passes the same note in several frames, so notealive has to be checked here
    // before it is cleared below. Otherwise one note would be missed again and again. A lane that
    // isn't fully audible misses nothing.
    if (note.notescore <= 0 && note.notealive && at_least(fade, 1)) {
        missnotecon = note_missed;
        if (instrument == part::lead) miss++;
    }
    note.notealive = false;
    // draw_round starts before minnote, so without max an older note would move it back.
    notes.minnote = std::max(notes.minnote, i + 1);
}

void obj_rhythmgame_lane::draw_note(const Note& seen, double y, double speed, double middle) const {
    const Colour colour = tinted(seen.notealive ? note_color[static_cast<std::size_t>(seen.notetype)] : colour::grey);
    // A hold of 2 seconds that was let go after 0.5 has a score of -0.5: its head moves up by 0.5
    // * speed, and 1.5 * speed of its length remains.
    const double let_go = !seen.notealive && seen.is_held() ? -seen.notescore : 0;  // of a hold that was let go, only the rest is visible
    const double head = y - let_go * speed;
    scr_rhythmgame_draw_note(middle, head, seen.notetype, colour);
    if (seen.is_held()) scr_rhythmgame_draw_note_long(middle, head, seen.notetype, (seen.noteend - seen.notetime - let_go) * speed, colour);
}

void obj_rhythmgame_lane::draw_held(double speed, double middle) const {
    for (int k = 0; k < (instrument == part::lead ? 2 : 3); k++) {
        const double end = hold_end[static_cast<std::size_t>(k)];
        if (end <= 0) continue;
        // The head is pinned to the hit line and the length is what is left of the hold, so the
        // tail shrinks to 0 as trackpos reaches the end.
        scr_rhythmgame_draw_note_long(middle, bottomy, k, (end - trackpos) * speed, orange, true);
        scr_rhythmgame_draw_note(middle, bottomy, k, tinted(colour::yellow));
    }
}

void obj_rhythmgame_lane::scr_rhythmgame_draw_chart(double speed, double middle) {
    const draw::Keep keep;
    draw::state().colour = colour::white;
    if (instrument == part::vocals) draw_sung(middle);
    else draw_hits(middle);
    const draw::Within lane(middle - half_width, bottomy - above_line, middle + half_width, bottomy + below_line);
    draw_notes(speed, middle);
    draw_held(speed, middle);
}
