#include "board/console.hpp"

#include "board/effects.hpp"
#include "board/text_box.hpp"
#include "core/controls.hpp"
#include "core/easing.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "cutscene/verbs.hpp"
#include "flags/overworld.hpp"
#include "overworld/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/shapes.hpp"
#include "sounds/board.hpp"
#include "sounds/stage.hpp"
#include "text/dialoguer.hpp"
#include "text/glyphs.hpp"

namespace {
constexpr int time_to_quit = 15, time_to_walk = 15;  // frames
constexpr double line = 28;
}  // namespace

obj_b3bs_console::obj_b3bs_console() { mask = shape_area; }

void obj_b3bs_console::create() {
    const std::string who = piece;
    player = make<obj_mainchara_board>(playx, playy, [&](obj_mainchara_board& it) {
        it.name = who;
        it.freeroam = it.dontteam = true;
    });
}

void obj_b3bs_console::addressed() {
    if (con != idle || buffer > 0 || cantuse) return;
    con = walks_up;
    walk_up();
}

void obj_b3bs_console::walk_up() {
    global::interact = 1;
    scr_cutscene_make(this);
    const Cast cast = scr_maincharacters_actors();
    const auto stand = [&](int who, double dx, double dy) {
        if (who < 0) return;
        c_sel(who);
        c_walkdirect(controlxpos + dx, controlypos + dy, time_to_walk);
    };
    stand(cast.rova, 0, 0);
    stand(cast.duzazi, -51, 33);
    stand(cast.daroz, 112, 34);
    c_wait(time_to_walk + 1);
    for (const int who : {cast.rova, cast.duzazi, cast.daroz}) {
        if (who < 0) continue;
        c_sel(who);
        c_facing("u");
    }
    c_actortorova();
    c_actortocaterpillar();
    c_terminatekillactors();
}

void obj_b3bs_console::take_controller() {
    con = plays;
    canceltimer = endplay = 0;
    global::interact = 0;
    global::facing = 2;
    global::flag[flag_menu_shut] = 1;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    rova->freeze = rova->fun = 1;
    rova->sprite = spr_rovau_holdcontroller;
    player->controlled = player->canfreemove = true;
    snd_play(snd_board_switch, 1, 1.1);
}

void obj_b3bs_console::put_it_down() {
    if (endplay == 0) snd_play(snd_board_switch, 1, 0.9);
    con = idle;
    buffer = 6;
    player->controlled = false;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    rova->freeze = rova->fun = 0;
    rova->onebuffer = 5;
    global::facing = std::max(0, endplay - 1);
    global::flag[flag_menu_shut] = 0;
    canceltimer = endplay = 0;
}

// Who only runs or digs with it hasn't had enough yet.
bool obj_b3bs_console::holds_cancel() const {
    return global::interact == 0 && player->canfreemove && !button1_h() && !left_h() && !right_h() && !up_h() && !down_h() && !d_ex() && !bw_ex();
}

void obj_b3bs_console::step() {
    if (buffer > 0) buffer--;
    prompts = std::clamp(prompts + (con == plays ? 0.1 : -0.1), 0.0, 1.0);
    if (con == walks_up && !exists<obj_cutscene_master>()) take_controller();
    if (con != plays) return;
    the<obj_mainchara>()->onebuffer = 5;  // confirm is for the piece
    canceltimer = !button2_h() ? 0 : holds_cancel() ? canceltimer + 1 : std::min(canceltimer + 1, time_to_quit - 2);
    if (canceltimer >= time_to_quit || endplay > 0) put_it_down();
}

// "[Z] : Dig", or with a pad the button's picture in place of the name.
static void write_prompt(double right, double top, int input, const std::string& before, const std::string& after) {
    const std::string name = scr_get_input_name(input);
    const bool is_picture = name.starts_with("\\*");
    draw::text(right, top, before + (is_picture ? "   " : name) + after);
    if (!is_picture) return;
    const double left = right - draw::text_width(after) - draw::text_width("   ");
    draw::sprite(scr_getbuttonsprite(name[2]), 0, left, top + 4, {2, 2});
}

void obj_b3bs_console::draw_screen() {
    if (prompts <= 0) return;
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::right;
    const double right = 720 - 100 * scr_ease_out(prompts, ease::cubic);
    write_prompt(right, 408, button::confirm, "", " : " + stringsetloc("Action", "console_action"));
    draw::state().colour = merge_colour(colour::white, colour::red, clamp01(canceltimer / (1.2 * time_to_quit)));
    write_prompt(right, 408 + line, button::cancel, stringsetloc("Hold", "console_hold") + " ", " : " + stringsetloc("Quit", "console_quit"));
}
