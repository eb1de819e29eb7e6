/*
 * Lets Rova play a board from a console in the room. A press makes the party walk up in a
 * cutscene; after it Rova takes the controller, the screens may need some frames to wake, and then
 * the piece is controlled until the player quits or `endplay` is set. `step` leads through these
 * states in `con`, with `buffer` as the countdown for waits and for ignoring presses. While
 * `moves_view` is set, the console also writes its own `viewx` and `viewy` to the view.
 */
#include "board/console.hpp"

#include <algorithm>
#include <iterator>
#include <sstream>

#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/grey.hpp"
#include "board/props/water_tile.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/tools/grab.hpp"
#include "core/controls.hpp"
#include "core/easing.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "flags/board.hpp"
#include "flags/night.hpp"
#include "flags/overworld.hpp"
#include "flags/party.hpp"
#include "flags/show.hpp"
#include "flags/tv_world.hpp"
#include "overworld/camera.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/shapes.hpp"
#include "pictures/studio.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/carrying.hpp"
#include "text/button_prompt.hpp"
#include "text/dialoguer.hpp"

namespace {
constexpr int time_to_quit = 15, time_to_walk = 15, time_to_look = 15, time_to_look_back = 8;  // frames
constexpr double line = 28;
constexpr double rova_height = 76;  // pixels from Rova's upper edge to his feet
constexpr int most_controllers = 4;

const Talk nothing_happened = {"console_nothing_happened", {"* (You tried to use the console^1, but nothing happened.)"}};
}  // namespace

obj_b3bs_console::obj_b3bs_console() { mask = shape_area; }

// Extends the console's area down to where Rova stands. After a play Rova looks away from the console, and the next press still has to reach it.
void obj_b3bs_console::create() {
    // Only ever makes the area taller. With `controlypos` 300 and y 296 it has to reach 80 pixels
    // down, so a shape 40 pixels high gets a scale of 2.
    if (controlypos > 0) yscale = std::max(yscale, (controlypos + rova_height - y) / draw::sprite_height(shape_area));
    // A console that keeps its piece shows it before the first play, too.
    if (dontdelete) make_piece(playx, playy);
}

std::vector<std::string> obj_b3bs_console::characters() const {
    std::istringstream names(playerid);
    std::vector<std::string> all{std::istream_iterator<std::string>(names), {}};
    if (!canswitch || only_listed_characters) return all;
    // One entry for each controller given, at most four, so a name can occur several times. With
    // "rova daroz" and two controllers the list is rova, daroz, dizura, dizura.
    all.insert(all.end(), static_cast<std::size_t>(std::clamp(static_cast<int>(global::flag[flag_controllers_given]), 0, most_controllers)), "dizura");
    if (global::flag[flag_tears_controller] == 1) all.emplace_back("dezoda");
    return all;
}

void obj_b3bs_console::make_piece(double at_x, double at_y) {
    const std::vector<std::string> all = characters();
    player = make<obj_mainchara_board>(at_x, at_y, [&](obj_mainchara_board& it) {
        // Wraps around, in case the index is beyond the list. The list has to hold at least one
        // name.
        it.name = all[static_cast<std::size_t>(characterIndex) % all.size()];
        it.freeroam = it.dontteam = true;
        it.sword = sword;
    });
}

// --- Beginning and ending a play ------------------------------------------------------------------------------------------------

bool consoles_are_dead() { return global::flag[flag_sword_route] >= night_is::won; }

void obj_b3bs_console::addressed() {
    // `free_rova` leaves a short `buffer`, so a press right after a play doesn't start the next
    // one.
    if (con != idle || buffer > 0) return;
    if (consoles_are_dead()) {
        clear_holders();
        say(nothing_happened)->free = 1;
        return;
    }
    if (cantuse) return;
    con = walks_up;
    walk_up();
}

void obj_b3bs_console::walk_up() {
    hold_player(*this);
    // A negative `camx` leaves the view where it is.
    if (camx >= 0) glide_to(camx, camy, time_to_look);
    scr_cutscene_make(this);
    const Cast cast = scr_maincharacters_actors();
    const auto stand = [&](int who, double dx, double dy) {
        // Someone who isn't in the party has a negative number and is skipped.
        if (who < 0) return;
        c_sel(who);
        c_walkdirect(controlxpos + dx, controlypos + dy, time_to_walk);
    };
    stand(cast.rova, 0, 0);
    c_autofacing(false);  // he steps back without turning away from the console
    c_facing("u");
    stand(cast.daroz, 30, 30);
    if (cast.duzazi_actor) {  // he turns down first, so that he passes in front of Daroz if she is in his way
        c_var_lerp_to_instance(cast.duzazi_actor, &Instance::x, controlxpos - 35, time_to_walk);
        c_var_lerp_to_instance(cast.duzazi_actor, &Instance::y, controlypos + 33, time_to_walk, ease::cubic, ease::out);
    }
    // One frame longer than the walk, so that everyone has arrived before they turn to the screen.
    // `step` waits for the whole cutscene to be over.
    c_wait(time_to_walk + 1);
    c_all_look(cast, "u");
    c_party_back();
}

void obj_b3bs_console::take_controller() {
    canceltimer = endplay = 0;
    // The hold from `walk_up` ends here; from now on `freeze` and `fun` keep Rova in his pose
    // until `free_rova`.
    free_player(*this);
    global::facing = facing::up;
    global::flag[flag_menu_shut] = 1;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    rova->freeze = rova->fun = 1;
    const bool is_cool = global::flag[flag_false_rank_1] == 1 || global::flag[flag_false_rank_2] == 1;
    rova->sprite = is_cool ? spr_rovau_holdcontroller_cool : spr_rovau_holdcontroller;
    con = wakes;
    buffer = wake_screens();
    // Without screens to wake the play begins in this same step; otherwise `step` begins it once
    // `buffer` has run out.
    if (buffer == 0) begin_play();
}

void obj_b3bs_console::begin_play() {
    con = plays;
    // Comes before the piece is made, because the sound depends on whether there was one already.
    snd_play(snd_board_switch, 1, player ? 1.1 : 0.8);
    if (!player) {
        make_piece(playx, playy);
        board_puff(player->x, player->y);
    }
    player->controlled = player->canfreemove = true;
}

void obj_b3bs_console::put_controller_down() {
    // A play that is ended through `endplay` makes no sound here.
    if (endplay == 0) snd_play(snd_board_switch, 1, dontdelete ? 0.9 : 0.8);
    player->controlled = false;
    if (!dontdelete) {
        for (obj_board_grabobject& held : each<obj_board_grabobject>()) held.put_back();  // a carried plank goes back to its place
        // A piece that is a stool takes over the stool's place first, so that the puff and the
        // remembered place below are right.
        if (player->stoolforme) {
            player->x = player->stool->x;
            player->y = player->stool->y;
            player->stool->destroy();
        }
        board_puff(player->x, player->y);
        // The next play then begins where this one ended.
        if (!returns_to_start) playx = player->x, playy = player->y;
        player->destroy();
    }
    destroy_all<obj_board_grayregion>();
    destroy_all<obj_board_playercamera>();
    global::flag[flag_menu_shut] = 0;
    // If the view was never moved, there is nothing to glide back and Rova is free at once.
    if (!moves_view) return free_rova();
    con = looks_back;
    buffer = time_to_look_back;
    // Takes half of the wait, and the target is kept within the room.
    glide_to(std::clamp<double>(the<obj_mainchara>()->x - 301, 0, world::room_width() - camerawidth()), 0, time_to_look_back / 2);
}

void obj_b3bs_console::free_rova() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    rova->freeze = rova->fun = 0;
    rova->onebuffer = 5;
    // Only a console that moved the view has set `cutscene`, so only then is it cleared.
    if (std::exchange(moves_view, false)) rova->cutscene = 0;
    // `endplay` holds a facing plus one: 3 gives 2. Quitting leaves it at 0, which gives facing 0.
    global::facing = std::max(0, endplay - 1);
    canceltimer = endplay = 0;
    con = idle;
    buffer = 6;
}

void obj_b3bs_console::glide_to(double to_x, double to_y, int frames) {
    the<obj_mainchara>()->cutscene = 1;
    moves_view = true;
    // Starts from where the camera is now, so that the view doesn't jump when `step` begins to set
    // it.
    viewx = camerax(), viewy = cameray();
    scr_lerpvar(this, &obj_b3bs_console::viewx, viewx, to_x, frames);
    scr_lerpvar(this, &obj_b3bs_console::viewy, viewy, to_y, frames);
}

// --- Playing --------------------------------------------------------------------------------------------------------------------

// True while the piece is a stool, holds something or takes a photo. The character can't be switched then.
bool obj_b3bs_console::is_at_something() const { return exists<obj_board_playercamera>() || exists<obj_board_grabobject>() || (player && player->stoolforme); }
bool obj_b3bs_console::may_switch() const { return canswitch && buffer <= 0 && global::interact == 0 && !is_at_something() && !bw_ex(); }

void obj_b3bs_console::switch_to(std::string_view name) {
    // Does nothing outside a play or if the character is already this one. An unknown name is
    // ignored below, and of several equal names the first is taken.
    if (con != plays || player->name == name) return;
    const std::vector<std::string> all = characters();
    const auto one = std::ranges::find(all, name);
    if (one != all.end()) switch_to_index(static_cast<int>(one - all.begin()));
}

void obj_b3bs_console::switch_to_index(int index) {
    // Blocks `may_switch` for a moment after each switch.
    buffer = 3;
    characterIndex = index;
    // Kept before the old piece is destroyed, because the new one takes its place.
    const double at_x = player->x, at_y = player->y;
    player->destroy();
    make_piece(at_x, at_y);
    player->controlled = true;
    board_puff(at_x, at_y);
    // The sounds rise with the place in the list: index 2 gives 1.3 here and 0.4 below.
    snd_play(snd_board_switch, 1, 1.1 + characterIndex / 10.0);
    snd_play(snd_board_switch, 1, 0.2 + characterIndex / 10.0);
    snd_play(snd_grab, 0.4, 0.8);
}

// True if Daroz holds something that she can still put down. A plank can only be put into water: without a free gap it doesn't
// count, because she would hold it for good.
static bool daroz_can_put_thing_down() {
    const Ref<obj_board_grabobject> held = the<obj_board_grabobject>();
    if (!held) return false;
    if (held->aim != BoardThrow::plank) return true;
    for (const obj_board_watertile& water : each<obj_board_watertile>())
        if (water.active && !water.occupied) return true;
    return false;
}

// True if holding cancel means quitting now: the piece is free, and neither confirm nor a direction is held.
bool obj_b3bs_console::may_quit() const {
    // The board has to be at rest as well, so a play can't be quit in the middle of a scroll or
    // warp.
    return global::interact == 0 && player->canfreemove && !button1_h() && !left_h() && !right_h() && !up_h() && !down_h() && !d_ex() && !bw_ex() &&
           board_idle() && !daroz_can_put_thing_down();
}

// Returns false while the piece is in a wall that only a photo has opened: the next play would begin inside the wall. Just before
// the play ends there, the piece is moved out.
bool obj_b3bs_console::is_clear_of_photo_walls() {
    if (!touching<obj_board_camsolid>(*player)) {
        // Remembers the latest place outside such walls, to return to it on quitting.
        way_out = {player->x, player->y};
        return true;
    }
    // `step` holds the timer at 13 inside a wall. There the piece is moved out; the next step
    // finds it clear, counts to 14, and the one after that quits at 15.
    if (canceltimer == time_to_quit - 2 && may_quit()) player->x = way_out.x, player->y = way_out.y;
    return false;
}

void obj_b3bs_console::step() {
    if (buffer > 0) buffer--;
    prompts = d_ex() ? 0 : std::clamp(prompts + (con == plays ? 0.1 : -0.1), 0.0, 1.0);
    if (view_follows_piece && moves_view && con == plays) {
        constexpr double view_ahead = 128;
        // Keeps 128 pixels visible on either side of the piece and leaves the view alone in
        // between. With a camera of 640 and the piece at 900, the view stays within 420 and 772,
        // so 300 becomes 420. The camera has to be at least 288 wide for the limits to be in
        // order.
        const double seen = std::clamp(viewx, player->x + board::cell + view_ahead - camerawidth(), player->x - view_ahead);
        viewx = std::clamp<double>(seen, 0, world::room_width() - camerawidth());
    }
    if (moves_view && !camera_is_shaking()) world::view().x = scr_even(viewx), world::view().y = scr_even(viewy);
    if (con == walks_up && !exists<obj_cutscene_master>()) take_controller();
    if (con == wakes && buffer <= 0) begin_play();
    if (con == looks_back && buffer <= 0) free_rova();
    if (con == wakes || con == plays) the<obj_mainchara>()->onebuffer = 5;  // confirm belongs to the piece, not to Rova before the console
    if (con != plays) return;
    if (button3_p() && may_switch()) switch_to_index((characterIndex + 1) % static_cast<int>(characters().size()));
    else if (button3_p() && canswitch && is_at_something()) snd_play(snd_refuse);
    // The wall test comes first because it also records the way out, which has to happen even when
    // quitting isn't allowed.
    const bool counts = is_clear_of_photo_walls() && may_quit();
    // Letting go of cancel starts over. If quitting isn't possible now, the timer still fills but
    // stops at 13, so the player sees it react.
    canceltimer = !button2_h() ? 0 : counts ? canceltimer + 1 : std::min(canceltimer + 1, time_to_quit - 2);
    // `endplay` ends the play at once, without asking `may_quit`.
    if (canceltimer >= time_to_quit || endplay > 0) put_controller_down();
}

// One or two words: a longer prompt would cover the friends beside Rova.
static std::string confirm_does(const Ref<obj_mainchara_board>& piece) {
    if (piece && piece->stoolforme) return stringsetloc("Get up", "console_get_up");
    if (piece && piece->name == "duzazi") return stringsetloc("Sit down", "console_sit_down");
    const bool lifts = piece && piece->name == "daroz" && !piece->grab && global::flag[flag_daroz_can_lift] == 1;
    return lifts ? stringsetloc("Lift", "console_lift") : stringsetloc("Action", "console_action");
}

void obj_b3bs_console::draw_screen() {
    if (prompts <= 0 || d_ex()) return;  // a text box uses the same corner
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::right;
    // The prompts slide in from the right edge: at 0 they begin at 720, fully shown at 620.
    const double right = 720 - 100 * scr_ease_out(prompts, ease::cubic);
    // A third prompt needs one more line, so the block starts 28 pixels higher.
    double top = canswitch ? 408 - line : 408;
    draw_button_prompt(right, top, button::confirm, "", " : " + confirm_does(player));
    top += line;
    // Divided by 18 rather than 15, so the text is not quite red, about 0.83, when the play ends.
    draw::state().colour = merge_colour(colour::white, colour::red, clamp01(canceltimer / (1.2 * time_to_quit)));
    const double quit_left = draw_button_prompt(right, top, button::cancel, stringsetloc("Hold", "console_hold"), " : " + stringsetloc("Quit", "console_quit"));
    const double gone = static_cast<double>(canceltimer) / time_to_quit;
    // The picture's frames run backwards while cancel is held. At 6 of 15 frames `gone` is 0.4,
    // which gives frame 16.4 and an opacity of 0.75.
    draw::sprite(spr_quiz_hud_timer, 28 - 29 * gone, quit_left - 36, top + 3, {1, 1, 0, draw::state().colour, clamp01(canceltimer / 8.0)});
    // Grey in the situations in which `may_switch` refuses because the piece is busy.
    draw::state().colour = is_at_something() ? colour::grey : colour::white;
    if (canswitch) draw_button_prompt(right, top + line, button::menu, "", " : " + stringsetloc("Switch Characters", "console_switch"));
}
