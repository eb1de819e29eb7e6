// An endless dark place with a prize machine that is still on.
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/show.hpp"
#include "gfx/fades.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/musicer.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/effects.hpp"
#include "pictures/stage.hpp"
#include "pictures/tv_world.hpp"
#include "rooms/studio.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/styles.hpp"
#include "text/talk.hpp"
#include "text/writer.hpp"

// A declaration is enough, because the door is made through its type and then used as an
// obj_doorparent.
struct obj_doorAny;

namespace {

constexpr double left = 640, area_width = 2560, top = 480, area_height = 2880;  // positions wrap around at the edges of this area
// Size of the pattern's tiles. Half the area holds a whole number of them, because the pattern moves half as fast as the view.
constexpr double column = 160, row = 144;
// The player is held for exactly as long as the black cover from create() takes to fade.
constexpr int held_for = 120;

const Talk capsule = {"dark_machine_capsule",
                      {"* You used the machine.", "* A capsule came out.", "* There was something in it^1, hard^1, like lacquer.",
                       "* It was a small^1, dark triangle.", "* You tried to take it.", "* It escaped your hand.", "* And you couldn't find it anymore."}};

}  // namespace

// con runs through its values in order and never goes back. While it is alone, the player can walk
// around and use the machine. After that, step() hands over to lose_hand(), which follows the text
// box, and get_dark() ends the scene.
struct obj_ch3_gachaunknown : Object<obj_ch3_gachaunknown> {
    enum { alone, using_machine, losing_triangle, looking, looking_slowly, looked, darkness, over };
    int con = alone;
    int free = 0, timer = 0;  // frames since the room began; frames since the last text was typed
    FIELDS(con, free, timer)

    obj_ch3_gachaunknown() { depth = layer::behind_all; }

    void create() override {
        scr_setparty();
        gacha = scr_dark_marker(2220, 2286, spr_gacha_unknown);
        scr_depth_alt(gacha);
        scr_musicer("searching.ogg", 0.7, 1, 30, 30);
        if (Layer* guide = world::layer("guidelayer")) guide->visible = false;
        hold_player(*this);
        global::facing = facing::up;
        using enum draw::Factor;
        for (const draw::Blend& blend : {draw::Blend{source_alpha, inverse_source_colour}, draw::blend::add})
            scr_marker_blend(this, 0, 0, spr_pixel_white, blend, world::room_width(), world::room_height(), 0, 0, 0.5, rgb(11, 11, 59), 5);
        cover = scr_marker(0, 0, spr_pixel_white);
        scr_sizeexact(cover, world::room_width(), world::room_height());
        cover->colour = colour::black;
        cover->depth = layer::boxes;
        // Opacity starts at 2, and everything from 1 up is fully black. So the room stays black
        // for about 60 of the 120 frames and appears during the other 60.
        scr_lerpvar(cover, &Instance::alpha, 2, 0, held_for);
    }

    void step() override {
        // Only in the first step: the cover made in create() takes the place of the usual fade.
        if (free == 0) destroy_all<obj_fadein>();
        if (++free == held_for) free_player(*this);
        keep_player_inside();
        if (con != alone) return lose_hand();
        for (const obj_trigger_interact& it : each<obj_trigger_interact>())
            if (it.extflag == "act" && it.myinteract == interaction::on) {
                hold_player(*this);
                say(capsule)->stay = 30;
                con = using_machine;
            }
    }

    void draw() override {
        // The grid starts at half the position of the view, so it has to reach far to the right
        // and down. With the view at x = 2000 it starts at 1000, and its last column stands at
        // 1000 + 13 * 160 = 3080. A jump by the whole area shifts it by 1280 and 1440, which is
        // exactly 8 columns and 10 rows.
        for (int i = 0; i < 14; i++)
            for (int j = 0; j < 15; j++)
                draw::sprite(spr_dw_ch3_gachapatternunk, 0, camerax() / 2 + column * i, cameray() / 2 + row * j, {2, 2, 0, colour::white, 0.25});
    }

private:
    Ref<obj_marker> gacha, cover;

    // Wraps the player around. The view follows and the pattern repeats, so the jump is invisible.
    static void keep_player_inside() {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // The area ends at 640 + 2560 = 3200, so a player at 3205 comes back at 645. What was
        // walked beyond the edge is kept, so the movement doesn't stutter.
        if (player->x > left + area_width) player->x -= area_width;
        if (player->x < left) player->x += area_width;
        if (player->y > top + area_height) player->y -= area_height;
        if (player->y < top) player->y += area_height;
    }

    // The tests stand in the order of the states, so one frame can pass through several of them.
    void lose_hand() {
        const Ref<obj_writer> writer = the<obj_writer>();
        if (con == using_machine && writer) con = losing_triangle;
        // Waits for the last message of the capsule talk, so the music fades while that one is
        // still on the screen.
        if (con == losing_triangle && scr_msgno_end(capsule.message(capsule.size()))) {
            mus_fade(global::currentsong[1], 10);
            con = looking;
        }
        if (con == looking && !d_ex()) {
            scr_speaker("no_name");
            global::typer = style_of::silence;
            msgset(0, stringsetloc("* You couldn't find^1^1^1^1^1^1^1^1^1^1^1&&your hand.", "dark_machine_your_hand"));  // no end mark: the box stays
            // The player can't hurry this line, so the pauses in it are kept.
            d_make()->skippable = 0;
            con = looking_slowly;
        }
        // The writer may not exist yet when the box is made, so its rate is set in a state of its
        // own. The return leaves the test for the end of the text to the next step.
        if (con == looking_slowly && the<obj_writer>()) {
            the<obj_writer>()->rate = 4;
            con = looked;
            return;
        }
        if (con == looked && scr_msgno_end()) con = darkness;
        if (con == darkness) get_dark();
    }

    // Begins when the last line is typed out. Nothing happens for 30 frames, the picture darkens
    // in 5 steps of 5 frames, and after 40 frames of darkness, at 95, the door is made.
    void get_dark() {
        constexpr int begins_at = 30, frames_a_step = 5, steps = 5, frames_of_darkness = 40;
        timer++;
        if (timer == begins_at) {
            cover = scr_marker(camerax(), cameray(), spr_pixel_white);
            scr_sizeexact(cover, draw::frame_width, draw::frame_height);
            cover->colour = colour::black;
            // In front of the letters, because the text box is still open and has to vanish in the
            // dark as well.
            cover->depth = layer::letters - 30;
        }
        // The division in whole numbers makes the steps: at 34 the opacity is still 0, at 35 it is
        // 0.2, and from 55 on it is 1.
        if (timer >= begins_at) cover->alpha = std::min(steps, (timer - begins_at) / frames_a_step) / static_cast<double>(steps);
        if (timer < begins_at + frames_a_step * steps + frames_of_darkness) return;
        // No test in lose_hand() answers to over, so the door is made only once.
        con = over;
        global::flag[flag_machine_was_used] = 1;
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        const Ref<obj_doorparent> way_out = make(type_of<obj_doorAny>(), player->x - 80, player->y - 80).as<obj_doorparent>();
        way_out->doorRoom = room_dw_ranking_b;
        way_out->doorEntrance.assign(1, 'E');
        way_out->doorFadeMusic = true;
        // The door begins up and left of the player and is scaled far beyond the view, so the
        // player is already standing in it, whatever the place.
        way_out->xscale = way_out->yscale = 999;
        free_player(*this);
    }
};
