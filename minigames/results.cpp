/*
 * Leads from the end of a minigame to what follows, guided by the current room's row in a table
 * that Minigame objects fill. obj_gameover_minigame works from its draw event: the first frame
 * freezes the screen, fade_in() tones the picture, and after_fading() splits the paths. A replay
 * goes to the ranking room through fade_away(). A defeat in the story creates a scene, and its
 * call of leave() starts the countdown and restart or, with other_failure, brings the colours
 * back. The flags that steer this have to be set before the first frame is drawn.
 */
#include "minigames/results.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "flags/overworld.hpp"
#include "fonts.hpp"
#include "gfx/fades.hpp"
#include "gfx/screen_copy.hpp"
#include "gfx/shaders.hpp"
#include "minigames/band/band.hpp"
#include "minigames/banner.hpp"
#include "overworld/doors/doors.hpp"
#include "pictures/tv_world.hpp"
#include "rooms/studio.hpp"
#include "show/evaluation.hpp"
#include "sounds/fanfares.hpp"
#include "text/captions.hpp"
#include "text/dialoguer.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"

namespace {

// Being local to the function, the list is built on first use. Rows are pushed while globals of
// other source files are initialised, in no fixed order, so a plain global vector might not exist
// yet.
std::vector<MinigameRow>& minigames() {
    static std::vector<MinigameRow> all;
    return all;
}
// A room without a row gets the defaults of MinigameRow: no scenes, entrance 0, a countdown and
// praise. Callers need no check for a missing row.
const MinigameRow& minigame_here() {
    static const MinigameRow other;
    const auto found = std::ranges::find(minigames(), world::room(), &MinigameRow::room);
    return found == minigames().end() ? other : *found;
}

}  // namespace

Minigame::Minigame(const MinigameRow& row) { minigames().push_back(row); }

// --- The frozen picture -------------------------------------------------------------------------------------------------------------------

void obj_gameover_minigame::create() { clear_holders(); }

void obj_gameover_minigame::clean_up() {
    if (screenshot) draw::sprite_free(screenshot);
    safe_delete(darud);
}

void obj_gameover_minigame::show(const draw::Surface& picture) { screenshot = draw::sprite_from(picture, {0, 0, camerawidth(), cameraheight()}); }

// Runs in the first draw. A picture that show() has supplied before then is kept, and the screen
// is not copied.
void obj_gameover_minigame::freeze() {
    if (!screenshot) {
        draw::Surface copy;
        copy_screen(copy);
        show(copy);
    }
    if (!replaywin || quitversion || !minigame_here().is_praised) return;
    snd_play(snd_game_clear);
    make<obj_minigame_banner>()->mystring = stringsetloc("GAME CLEAR!", "minigame_clear");
}

void obj_gameover_minigame::draw() {
    if (!has_begun) {
        has_begun = true;
        freeze();
    }
    timer++;
    staticindex += 0.25;
    if (con == fades) fade_in();
    else if (other_failure) bring_back_colours();
    else if (!replayversion) prepare_retry();
    if (darud_arrive) raise_host();
    draw_picture();
    // Read before count_down(), which may set retry_game in this very frame. The wait in
    // try_again() thus starts one frame later.
    const bool restarts = retry_game;
    if (countdown && countdown_timer++ > 0) count_down();  // from the countdown's second frame on
    if (restarts) try_again();
    if (quitcon == quits) return_to_ranking();
}

void obj_gameover_minigame::draw_picture() const {
    const draw::Keep keep;
    const bool is_failure = !quitversion && !replaywin;
    if (is_failure) tone_on(tone_saturation, tone_brightness, tone_factor, rgb(73, 63, 95), rgb(162, 182, 199));
    if (screenshot && !(replaywin && minigame_here().stays_visible)) draw::sprite(screenshot, 0, camerax(), cameray(), {.alpha = picture_alpha});
    if (is_failure) {
        // The tone ends here so that grey, static and black keep their own colours.
        tone_off();
        draw_static();
    }
}

// Draws the static of a television without a channel over the picture. At the end all is black.
void obj_gameover_minigame::draw_static() const {
    const double left = camerax(), top = cameray();
    const auto cover = [&](Colour colour, double alpha) {
        draw::state().colour = colour;
        draw::state().alpha = clamp01(alpha);
        draw::rectangle(left, top, left + camerawidth(), top + cameraheight());
    };
    cover(colour::grey, grayalpha);
    // Two pictures of the static, half an animation frame apart, lie on each other. With
    // staticindex at 0.25 the earlier one would be -0.25 and is held at 0.
    for (const double picture : {staticindex - 0.5, staticindex})
        draw::sprite_tiled(spr_dw_teevie_tv_static, std::max(0.0, picture), left, top, {2, 2, 0, colour::white, clamp01(staticalpha)});
    cover(colour::black, blackalpha);
}

void obj_gameover_minigame::fade_in() {
    const Ref<obj_gameover_minigame> self = this;
    if (timer == 1) {
        scr_lerpvar(self, &obj_gameover_minigame::tone_saturation, 1, 0.1, 30, ease::quad);
        scr_lerpvar(self, &obj_gameover_minigame::tone_factor, 0, 0.5, 30, ease::quad);
    }
    if (timer == 2) scr_lerpvar(self, &obj_gameover_minigame::staticalpha, 0, 0.015, 15);
    if (timer == 3) scr_lerpvar(self, &obj_gameover_minigame::grayalpha, 0, 0.35, 15);
    // Replays have no host, so darud stays null there. In the story he exists from frame 5, well
    // before the scene that needs him is created.
    if (timer == 5 && !replayversion && !quitversion) hide_host_below();
    const int faded = exists<obj_rhythmgame>() ? 90 : 30;
    // The test for equality makes this happen once, although timer runs on while a scene plays and
    // con is still `fades`.
    if (timer == faded) after_fading();
}

void obj_gameover_minigame::after_fading() {
    if (replayversion) {
        con = leaves;
        // The callback captures a bare `this`, so this object must still exist when the evaluation
        // calls it.
        if (replaywin && !quitversion) make<obj_round_evaluation>()->over = [this] { fade_away(); };
        else fade_away();
        return;
    }
    // other_failure takes precedence over the room's own scene. With neither, the retry begins at
    // once.
    Type* const scene = other_failure ? other_failure : minigame_here().failure;
    if (!scene) return leave();
    const Ref<obj_gameover_scene> talks = make(*scene, 0, 0).as<obj_gameover_scene>();
    // The flag has to include the present defeat already: 1 gives sequence 1, while 2 or more
    // gives 2. A scene from other_failure keeps its default of 1.
    if (minigame_here().losses && !other_failure) talks->gameover_sequence = global::flag[*minigame_here().losses] > 1 ? 2 : 1;
}

// Waits until the host exists, then sets `over` and `darud` before host_talks(), whose scene may
// use both. The scene starts in the same frame as his rise, not after it.
void obj_gameover_talk::step() {
    if (!over) {
        const Ref<obj_gameover_minigame> it = the<obj_gameover_minigame>();
        if (!it->darud) return;
        over = it;
        darud = it->darud;
        over->darud_arrive = true;
        scene = host_talks();
    }
    scene.step();
}

void obj_gameover_talk::pose(Sprite sprite, int preset) const {
    darud->preset = preset;
    darud->sprite = sprite;
}

Sequence obj_gameover_talk::says(const Talk& talk) { co_await until_read(say(talk)); }

// Waits until the line is over, at least `between_lines` frames.
Sequence obj_gameover_talk::until_read(Ref<obj_dialoguer> box, int stay) {
    box->side = box_at::top;
    box->stay = stay;
    co_await frames(between_lines);
    co_await box;
}

// Restarting the timer lets prepare_retry() and bring_back_colours() count from 1 in the next
// frame, however long the scene took.
void obj_gameover_minigame::leave() {
    con = leaves;
    timer = 0;
}

// --- The host comes up from below the screen, and goes again ------------------------------------------------------------------------------------

void obj_gameover_minigame::hide_host_below() {
    darud = make<obj_actor_darud>(camerax() + 320, cameray() + 760);
    darud->depth = depth - 10;
    darud->auto_depth = 0;
    darud->dropshadow = true;
    darud->preset = stance::pointing_up;
}

void obj_gameover_minigame::raise_host() {
    darud_arrive_timer++;
    // Direction 270 is down, so negative gravity pulls him up. prepare_retry() uses the same
    // direction with a positive value to drop him again.
    if (darud_arrive_timer == 1) darud->gravity_direction = 270, darud->gravity = -1.5;
    if (darud_arrive_timer == 19) {
        // Without clearing vspeed, too, he would glide on at the speed he has gained.
        darud->gravity = darud->vspeed = 0;
        darud->bounce = 1;
    }
    if (darud_arrive_timer == 30) darud_arrive = false;
}

// The game goes on in the picture that was frozen.
void obj_gameover_minigame::bring_back_colours() {
    constexpr int begins_at = 20, time = 15;
    // Starts from the current values, so the colours return without a jump even if the scene has
    // changed them.
    if (timer != begins_at) return;
    const Ref<obj_gameover_minigame> self = this;
    scr_lerpvar(self, &obj_gameover_minigame::tone_saturation, tone_saturation, 1, time);
    scr_lerpvar(self, &obj_gameover_minigame::tone_factor, tone_factor, 0, time);
    scr_lerpvar(self, &obj_gameover_minigame::staticalpha, staticalpha, 0, time);
    scr_lerpvar(self, &obj_gameover_minigame::grayalpha, grayalpha, 0, time);
}

// --- The next try -------------------------------------------------------------------------------------------------------------------------------------

void obj_gameover_minigame::prepare_retry() {
    const Ref<obj_gameover_minigame> self = this;
    if (timer == 1) scr_lerpvar(self, &obj_gameover_minigame::staticalpha, staticalpha, 1, 60, ease::quad, ease::in);
    // Black needs 30 frames from here and is complete in frame 38, when the countdown starts.
    if (timer == 8) {
        darud->gravity_direction = 270;
        darud->gravity = 1.5;
        scr_lerpvar(self, &obj_gameover_minigame::blackalpha, 0, 1, 30);
    }
    if (timer == 38) {
        countdown = true;
        // With 0, the first call of next_number() already ends the wait, so a room without a
        // countdown pauses for 30 frames in silence. The sound for the 3 is played here because
        // next_number() sounds only the numbers after it.
        countdown_text = minigame_here().counts_down ? 3 : 0;
        if (minigame_here().counts_down) snd_play(snd_countdown);
    }
}

void obj_gameover_minigame::count_down() {
    // The countdown's first frame leaves countdown_timer at 1, so the number changes at 31, 61 and
    // 91: 3 becomes 2, then 1, then the game restarts.
    if ((countdown_timer - 1) % 30 == 0) next_number();
    // next_number() may just have ended the countdown; a 0 is not drawn.
    if (!countdown || !minigame_here().counts_down) return;
    const draw::Keep keep;
    draw::state().font = fnt_main;
    draw::state().align = draw::Align::centre;
    draw::text(camerax() + camerawidth() / 2, cameray() + cameraheight() / 2 - 50, fmt::format("{}", countdown_text), {.xscale = 6, .yscale = 6});
}

void obj_gameover_minigame::next_number() {
    if (--countdown_text > 0) {
        snd_play(snd_countdown, 1, 1 + orchhit_pitch++ / 16.0);
        return;
    }
    if (minigame_here().counts_down) snd_play(snd_whistle);
    countdown = false;
    retry_game = true;
}

void obj_gameover_minigame::try_again() {
    if (++retry_timer < 30) return;
    free_player(*this);
    world::restart_room();
}

// --- Back to where replays begin --------------------------------------------------------------------------------------------------------------------------

void obj_gameover_minigame::fade_away() {
    mus_fade(global::currentsong[1], 30);
    scr_fadeout(30)->depth = layer::before_everything - 1;  // in front of the results
    quitcon = quits;
}

void obj_gameover_minigame::return_to_ranking() {
    // Two frames more than the fade-out takes, so the room changes behind a covered screen. `!=`
    // lets this run once although drawing goes on.
    if (++quittimer != 32) return;
    snd_free_all();
    make<obj_persistentfadein>();
    clear_holders(player_is::leaving_the_room);
    global::flag[flag_menu_shut] = 0;  // a minigame that was quit has left the menu shut
    global::facing = facing::down;
    // Has to be read before the room changes, since minigame_here() looks up the current room.
    global::entrance = minigame_here().entrance;
    world::go_to(room_dw_ranking_a);
}

// --- Won --------------------------------------------------------------------------------------------------------------------------------------------

void obj_victory_minigame::create() {
    clear_holders();
    if (minigame_here().victory) make(*minigame_here().victory, 0, 0);
}

// --- Quitting a replay ------------------------------------------------------------------------------------------------------------------------------

void obj_minigame_quit_ui::step() {
    // Letting go drains the timer three times as fast as holding fills it: after 30 frames of
    // holding, it is back at 0 in 10.
    canceltimer = button3_h() ? canceltimer + 1 : std::max(0, canceltimer - 3);
    if (canceltimer < canceltime) return;
    // The band game ends itself through quit(). For other games the end is created here, with both
    // flags set before its first draw reads them.
    if (const Ref<obj_rhythmgame> band = the<obj_rhythmgame>()) {
        band->quit();
    } else {
        const Ref<obj_gameover_minigame> over = make<obj_gameover_minigame>();
        over->replayversion = over->quitversion = true;
    }
    destroy();
}

void obj_minigame_quit_ui::draw() {
    const draw::Keep keep;
    scr_loc_set_draw_font("main");
    // The hint ages only while canceltimer is 0, so holding the button does not use up its time.
    if (canceltimer > 0) draw_progress();
    else if (++age < hint_lasts) draw_hint();
}

void obj_minigame_quit_ui::draw_progress() const {
    // Opaque from 10 frames on. A dot is added every 12 frames, which makes three at 36, the most
    // before 45 is reached.
    draw::state().alpha = clamp01(canceltimer / 10.0);
    draw_text_outline(camerax() + 16, cameray() + 12,
                      stringsetloc("QUITTING", "minigame_quitting") + std::string(static_cast<std::size_t>(canceltimer / 12), '.'));
}

void obj_minigame_quit_ui::draw_hint() const {
    constexpr double fade_time = 20;  // frames
    const double left = camerax() + 16, top = cameray() + 12;
    // Opaque up to age 130, then fading: at 140 it is 10 / 20 = 0.5.
    draw::state().alpha = clamp01((hint_lasts - age) / fade_time);
    if (!pad_mode()) return draw_text_outline(left, top, stringsetsubloc("Hold ~1 to quit", "minigame_hold_to_quit", scr_get_input_name(button::menu)));
    draw::sprite(scr_getbuttonsprite(global::input_g[button::menu]), 0, left, top - 8, {2, 2, 0, colour::white, draw::state().alpha});
    draw_text_outline(left + langopt(36, 30), top, stringsetloc("Hold to quit", "minigame_hold_button_to_quit"));
}
