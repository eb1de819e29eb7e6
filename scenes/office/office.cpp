/*
 * Runs a room of seated workers who play on a big screen until something sets them free. On entry,
 * the freed flag, the lost-enemy check and the state of the consoles decide what is built: a mower
 * for the screen, a trigger in place of a dead console, or neither. From then on step starts one
 * sequence at a time in `act`, and the runs that free workers end in set_free in parade.cpp. The
 * sequences share the workers array, which pairs a body in the room with a figure on the screen,
 * and steer the view through camx, which end_step applies.
 */
#include "scenes/office/office.hpp"

#include "board/console.hpp"
#include "board/effects.hpp"
#include "board/levels/island/lawnmower.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "flags/show.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/recruits.hpp"
#include "pictures/effects.hpp"
#include "pictures/far_halls.hpp"
#include "pictures/halls.hpp"
#include "pictures/props.hpp"
#include "pictures/tv_world.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/studio.hpp"
#include "scenes/cover.hpp"
#include "sounds/board_places.hpp"
#include "sounds/things.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

struct obj_dw_ch3_b3bs_office_paperstack;

namespace {

constexpr double seat_gap = 78, first_seat = 468, seat_y = 242;
constexpr draw::Point on_screen{12, -78};  // offset of a figure on the screen from its worker
constexpr double mower_x = 1528, mower_y = 224;
constexpr double startles_pyramid = 1090, farthest_right = 1194;
// Any value but 0 counts as freed in is_free, but the answers below compare with 1. This value so
// keeps the talk of shredded contracts out when no worker was there to be freed.
constexpr int never_again = 20;

// The pyramid takes the room of these two seats, so their workers have a figure on the screen but
// an empty body.
bool is_pyramid(int seat) { return seat == 7 || seat == 8; }
bool is_free() { return global::flag[flag_band_freed] != 0; }

// Makes a worker stop playing and turn to the party.
void turn_to_party(Ref<obj_npc_room> worker) {
    // give_up passes every seat before the last one, and seats 7, 8 and 13 have no body.
    if (!worker) return;
    worker->sprite = spr_shadowman_idle_a;
    // set_free looks for this flip by the negative xscale and undoes it before the dance.
    scr_flip(worker, "x");
}

const Talk tried = {"office_tried", {"* (You tried to use the console.)^1 (It didn't even try.)"}};
const Talk nobody_plays = {"office_nobody_plays", {"* (Nobody plays here any more.^1 The game is glad.)"}};
const Talk started_to_leave = {"office_started_to_leave", {"* (You started to leave.)", "* (Everybody else looked at the door^1, as if it were new.)"}};

}  // namespace

obj_dw_teevie_shadow_guys::obj_dw_teevie_shadow_guys() { depth = layer::wall; }

void obj_dw_teevie_shadow_guys::create() {
    console = the<obj_b3bs_console>();
    for (int i = 0; i < seats; i++) {
        const Ref<obj_marker> desk = scr_dark_marker_depth(first_seat - 2 + seat_gap * i, 268, layer::standing_at(300), spr_ch3_dw_b3bs_console_pc);
        desk->frame = 1, desk->frame_speed = 0;
    }
    const Ref<obj_npc_room> zezeruv = make<obj_npc_room>(1726, 238);
    zezeruv->extflag = "pip";
    zezeruv->sprite = spr_npc_zezeruv;
    const bool nobody_left = scr_enemylostcheck("vezuroror"), is_dark = consoles_are_dead();
    if (is_dark) black_out_screen(408, 96, 1280, 160);
    if (is_free() || nobody_left) leave_consoles_alone();
    // Nothing is left to start: either the band is free, or the workers are gone and no mower is
    // made for dead consoles. Returning here leaves pyramid, knock, mower and dead console empty,
    // which is why step tests each of them before use.
    if (is_free() || (nobody_left && is_dark)) {
        destroy_all<obj_dw_ch3_b3bs_office_paperstack>();
        shut_lane();
        return;
    }
    if (!nobody_left) {
        seat_workers();
        put_pyramid();
    }
    if (is_dark) {
        dead_console = make<obj_trigger_interact>();
        // The trigger takes the console's place, so it must copy the hitbox before the console is
        // moved away. The console itself has to stay, because set_free still reads its `con`.
        scr_copy_hitbox(console, dead_console);
        console->cantuse = true;
        console->x = -1000;
        return;
    }
    lawnmower = make<obj_board_lawnmower>(mower_x, mower_y);
    lawnmower->lane = facing::left;  // past all desks, so that all workers are freed
    if (!nobody_left) shine = scr_dark_marker_animated(1494, 290, spr_shine, 0.125);
}

void obj_dw_teevie_shadow_guys::leave_consoles_alone() {
    const Ref<obj_readable_room1> row = make<obj_readable_room1>(first_seat, 290);
    // From 468 the row is 13 * 78 = 1014 wide and ends at 1482, where the console's seat begins,
    // so the console stays outside it.
    scr_sizeexact(row, console_seat * seat_gap, 40);
    row->says = "office_nobody_plays";
}

void obj_dw_teevie_shadow_guys::seat_workers() {
    for (int i = 0; i < seats; i++) {
        if (i == console_seat) continue;
        Worker& it = workers[static_cast<std::size_t>(i)];
        const double seat_x = first_seat + seat_gap * i;
        it.figure = scr_board_marker(seat_x + on_screen.x, seat_y + on_screen.y, spr_dw_b3bs_sadvezurorors, i % 2 ? 0.05 : 0.06, layer::tv_glass + 50);
        it.figure->active = true;
        if (is_pyramid(i)) continue;
        it.body = make<obj_npc_room>(seat_x, seat_y);
        it.body->extflag = "sadshad";
        it.body->sprite = spr_shadowman_playgamesad;
    }
}

void obj_dw_teevie_shadow_guys::put_pyramid() {
    pyramid = make<obj_shadow_pyramid>(1030, 98);
    knock = make<obj_trigger_interact>(1016, 308);
    knock->issolid = true;
    scr_sizeexact(knock, 154, 36);
}

// --- Every frame --------------------------------------------------------------------------------------------------------------

void obj_dw_teevie_shadow_guys::begin_step() {
    if (lawnmower) lawnmower->active = true;  // there is no board camera here that does it
}

void obj_dw_teevie_shadow_guys::step() {
    // Each act removes what started it, the mower or the dead console, so it can't start again
    // once it is over. The pyramid is made only together with the workers, and so tells the two
    // runs apart.
    if (act.over() && lawnmower && lawnmower->movingtimer > 0) act = pyramid ? mow() : mow_without_workers();
    if (act.over() && dead_console && dead_console->myinteract == interaction::on) act = give_up();
    // Swings between 0.25 and 1.25 and is back at its lowest about every 94 frames (30 times pi).
    if (shine) shine->alpha = 0.25 + std::abs(std::sin(++siner / 30.0));
    if (shine && console->con != obj_b3bs_console::idle) shine->destroy();
    if (knock && knock->myinteract == interaction::on) {
        knock->myinteract = interaction::off;
        free_player(*this);
        scr_script_repeat_stop(this);  // the notes of the last answer that are still to come
        for (const Sound it : {snd_sax_1, snd_sax_2, snd_sax_3}) snd_stop(it);
        if (pyramid) pyramid->tip_hats();
        // Seven notes, 4 frames apart, with delays from 1 to 25. Each is softer and higher than
        // the one before, from volume 1 and pitch 1 down to 0.8 and up to 1.4.
        for (int i = 0; i < 7; i++) snd_play_delay(this, chance::one_of({snd_sax_1, snd_sax_2, snd_sax_3}), 1 + 4 * i, 1 - i / 30.0, 1 + i / 15.0);
    }
    act.step();
}

void obj_dw_teevie_shadow_guys::end_step() {
    if (!camcontrol) return;
    the<obj_mainchara>()->cutscene = 1;
    world::view().x = scr_even(std::clamp(camx, 0.0, world::room_width() - camerawidth()));
}
void obj_dw_teevie_shadow_guys::hold_view(double at) {
    camx = at;
    camcontrol = true;
}

void obj_dw_teevie_shadow_guys::draw() { draw::sprite(spr_office_screen, 0, 392, 80, {2, 2}); }

// --- The mower's run ------------------------------------------------------------------------------------------------------------

Sequence obj_dw_teevie_shadow_guys::mow() {
    global::flag[flag_band_freed] = 1;
    hold_player(*this);
    console->endplay = facing::down + 1;
    hold_view(camerax());
    const double end = the<obj_board_trigger>()->x;
    // Keeps the mower's last place, since the loop can end because the mower is gone, and the puff
    // after it still needs a position.
    double at = lawnmower->x;
    // The run also counts if the mower is stopped early.
    while (lawnmower && lawnmower->movingtimer > 0 && lawnmower->x > end + 32) {
        hold_player(*this);
        at = lawnmower->x;
        for (int i = 0; i < left_behind; i++) {
            const Worker& it = workers[static_cast<std::size_t>(i)];
            // Startles a worker when the mower comes closer than 38 pixels to the right of him:
            // seat 12 is at 468 + 78 * 12 = 1404, so his turn comes below 1442. The changed sprite
            // keeps it from happening again in the next frame.
            if (!it.body || it.body->sprite != spr_shadowman_playgamesad || it.body->x + 38 <= at) continue;
            it.body->sprite = spr_shadowman_playgameSurprised;
            scr_shakeobj(it.body);
            it.figure->sprite = spr_dw_b3bs_sadvezurorors_surprised;
            it.figure->frame_speed = 0;
        }
        if (at <= startles_pyramid && !pyramid->has_jumped) pyramid->jump();
        // Having the old camx in the minimum lets the view move only left. With the mower at 1528
        // the limit of 1194 holds, since 1528 - 320 = 1208; at 1400 the view goes to 1080.
        // end_step stops it at 0.
        camx = std::min({camx, at - 320, farthest_right});
        co_await frames(1);
    }
    board_puff(at, mower_y, colour::yellow);
    for (const double pitch : {1.0, 0.8}) snd_play(snd_vault, 0.7, pitch);
    destroy_all<obj_dw_ch3_b3bs_office_paperstack>();
    safe_delete(lawnmower);
    co_await frames(20);
    co_await set_free(false);
}

// Blocks the lane, so that a figure without a mower can't leave the view.
void obj_dw_teevie_shadow_guys::shut_lane() { make<obj_board_solid>(1160, mower_y); }

// The mower's run after the workers were beaten up. They don't come back.
Sequence obj_dw_teevie_shadow_guys::mow_without_workers() {
    global::flag[flag_band_freed] = never_again;
    shut_lane();
    while (lawnmower->movingtimer > 0 && lawnmower->x > the<obj_board_trigger>()->x + 32) co_await frames(1);
    board_puff(lawnmower->x, mower_y, colour::yellow);
    snd_play(snd_vault, 0.7);
    lawnmower->destroy();
}

// After the night the screen is dark. Rova tries the console and gives up, and so do the workers.
Sequence obj_dw_teevie_shadow_guys::give_up() {
    hold_player(*this);
    dead_console->destroy();  // once is enough
    hold_view(camerax());
    scr_lerpvar(this, &obj_dw_teevie_shadow_guys::camx, camx, farthest_right, 15);
    party_steps_up();
    while (exists<obj_cutscene_master>()) co_await frames(1);
    global::facing = facing::up;
    co_await frames(5);
    co_await say(tried);
    co_await frames(15);
    global::facing = facing::down;
    // Not awaited, so that the sequence can watch the message number and turn the workers as the
    // second message, number 1, appears. If the talk closes earlier, d_ex ends the wait.
    say(started_to_leave);
    while (d_ex() && scr_getmsgno_d() != 1) co_await frames(1);
    global::facing = facing::left;
    for (int i = 0; i < left_behind; i++) turn_to_party(workers[static_cast<std::size_t>(i)].body);
    while (d_ex()) co_await frames(1);
    global::flag[flag_band_freed] = 1;
    co_await set_free(true);
}

void obj_dw_teevie_shadow_guys::party_steps_up() {
    scr_cutscene_make(this);
    const Cast cast = scr_maincharacters_actors();
    const auto step_up = [](int who, draw::Point to, int frames) {
        if (who < 0) return;
        c_sel(who);
        c_walkdirect(to.x, to.y, frames);
    };
    step_up(cast.rova, rova_waits, 15);
    step_up(cast.duzazi, duzazi_waits, 30);
    step_up(cast.daroz, daroz_waits, 30);
    c_wait(31);
    c_party_back("u");
}

Reply answer_with_a_note(Addressable& it, int) {
    scr_shakeobj(&it.body());
    scr_emote(&it.body(), "note", 20);
    // Cuts off the last note, so that quick repeated talks don't pile up. In this loop `it` is the
    // sound and hides the parameter.
    for (const Sound it : {snd_sax_1, snd_sax_2, snd_sax_3}) snd_stop(it);
    snd_play(chance::one_of({snd_sax_1, snd_sax_2, snd_sax_3}), 1, chance::between(0.9, 1));
    return nothing;
}

// --- Texts ------------------------------------------------------------------------------------------------------------------------

namespace {

// Matches the extflag that seat_workers gives, as "pip" below matches the one from create.
const Says player{room_dw_teevie_shadow_guys, "sadshad", answer_with_a_note};

const Talk contracts = {"office_contracts", {"* They signed to play JAZZ.^1 Read the back.^1 Now they play whatever the host wants."}};
const Talk towers = {"office_towers", {"* (Contracts^1, up to the ceiling.^1 On the front it says JAZZ.)", "* (On the back it doesn't.)"}};
const Talk fled = {"office_fled", {"* Somebody beat them up^1, so they ran.", "* All those chairs.^1 I sit in a different one each hour."}};
const Talk spared_them_work = {"office_spared_them_work", {"* Well.^1 At least you spared them some work."}};
const Talk shut_down = {
    "office_shut_down",
    {"* The whole system's down.", "* They still sit there.^1 Nobody has told them what to do.", "* I'd tell them^1, but nobody has told ME."}};
const Talk shredded = {"office_shredded", {"* You shredded the contracts!^1 With a LAWNMOWER!", "* Is that legal?^1 ...Don't ask me.^1 I signed as a chair."}};
const Talk why_should_they = {"office_why_should_they", {"* If the game doesn't work^1, why should they?"}};
const Says watches{room_dw_teevie_shadow_guys, "pip", [](Addressable&, int talked) -> Reply {
                       const bool dark = consoles_are_dead();
                       // The order matters: freed workers come first, whether the consoles are
                       // dead or not. After a run without workers the flag is 20, so it falls
                       // through to the tests below, where a repeated talk about the lost workers
                       // gets the other line.
                       if (global::flag[flag_band_freed] == 1) return dark ? why_should_they : shredded;
                       if (dark) return shut_down;
                       if (scr_enemylostcheck("vezuroror")) return talked ? spared_them_work : fled;
                       return contracts;
                   }};

}  // namespace
