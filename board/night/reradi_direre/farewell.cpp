// The beaten boss's farewell. He is delighted, offers Rova the mantle, and rises with it to the screen above.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/floor.hpp"
#include "board/piece.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "pictures/reradi_direre.hpp"
#include "rooms/board_swords.hpp"
#include "sounds/reradi_direre.hpp"

namespace {

const Talk that_flicker = {
    "mantle_that_flicker",
    {"There.^1 That red flicker in your eyes.", "Isn't it beautiful?^1 I could look at it all night.", "Without play,^1 you see,^1 the knife grows dull.",
     "And yours is so sharp now.^1 Shall we...", "...No.^1 We both have work to do."}};
const Talk take_it = {"mantle_take_it", {"So if you want this MANTLE^1, hurry up and take it..."}};
const Talk reach_it = {"mantle_reach_it", {"If you can reach it!"}};

constexpr int flash = 8;

}  // namespace

// Plays the farewell as one sequence that step() advances by a frame, while draw() adds the
// hovering and the white flashes. Both share hurttimer: the story sets it, and draw() counts it
// down.
struct obj_reradi_direre_enemy_outro : Object<obj_reradi_direre_enemy_outro, obj_board_parent> {
    obj_reradi_direre_enemy_outro() {
        sprite = spr_reradi_direre_idle;
        frame_speed = 0.125;
        active = true;
    }
    void create() override { hold_player(*this); }
    void step() override {
        scr_depth_board(this);
        story.step();
    }

    void draw() override {
        // The hovering is added only when drawing, so y stays free for the glides and for the test
        // that ends his rise.
        const double bob = 4 * std::sin(++siner / 8.0);
        draw::sprite(sprite, frame, scr_even(x), scr_even(y + bob), look());
        // Counts down once a draw and shows white on even values: 8, 6, 4 and 2.
        if (hurttimer <= 0 || hurttimer-- % 2 == 1) return;
        const draw::Keep keep;
        draw::state().solid = true;
        draw::sprite(sprite, frame, scr_even(x), scr_even(y + bob), look());
    }

private:
    // Starts full, so he flashes from his first draw, as after a stroke.
    int siner = 0, hurttimer = flash;
    Sequence story = say_farewell();

    Sequence say_farewell() {
        // One cry with four echoes, later and fainter: after 11 frames at 0.6, after 47 at 0.05.
        for (const auto& [after, volume] : {std::pair(1, 1.0), {11, 0.6}, {23, 0.3}, {35, 0.1}, {47, 0.05}})
            snd_play_delay(this, snd_mantle_hurt, after, volume, 0.9);
        for (int frame = 1; frame < 25; frame++) {
            alpha = frame % 2;
            co_await frames(1);
        }
        // The flicker ends on frame 24, which leaves alpha at 0; without this line he would stay
        // invisible.
        alpha = 1;
        co_await frames(30);
        glide_to(arena_middle, 9);
        // The glide takes 9 of these frames, and for the other 40 he stands still.
        co_await frames(49);
        for (int i = 0; i < 3; i++) {
            snd_play(snd_mantle_hurt);
            hurttimer = flash;
            the<obj_reradi_direre_bg>()->brighten();
            // After the third flash he waits just as long as it lasts.
            co_await frames(i < 2 ? 30 : 8);
        }
        // The victory is noted before he speaks; the route follows further down, once he has
        // offered the mantle.
        global::flag[flag_night_boss_beaten] = 1;
        const Sound song = mus_initloop("nightmare_nes.ogg");
        co_await frames(70);

        co_await bw_say(that_flicker, box_at::bottom);
        glide_to({176, 112}, 15);
        co_await frames(30);
        co_await bw_say(take_it, box_at::bottom, 30);
        global::flag[flag_sword_route] = night_is::won;
        // Set off before the last line is said, so that he rises while the text is up. Afterwards
        // the story waits until he is above the board.
        scr_script_delayed(this, 30, [this] { rise(); });
        co_await bw_say(reach_it, box_at::bottom);
        while (y > -32) co_await frames(1);

        snd_play(snd_mantle_leaves, 1, 1.2);
        mus_fade(song, 30);
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        scr_board_instawarp(board_tilex(0), board_tiley(8), rova->x, rova->y + board::height, "none", room_board_prepostreradidirere);
    }

    void glide_to(draw::Point place, int frames) {
        // Both axes start from where he is and share time and easing, so he moves in a straight
        // line.
        scr_lerpvar(this, &Instance::x, x, place.x, frames, ease::quad);
        scr_lerpvar(this, &Instance::y, y, place.y, frames, ease::quad);
    }

    void rise() {
        // Negative gravity pulls him upwards, faster with each frame; the wait for y to reach -32
        // depends on it.
        gravity = -2;
        snd_play(snd_mantle_leaves);
        scr_board_afterimage(this, 0, 10);
        scr_script_repeat(this, 45, 5, [this] { scr_board_afterimage(this, 0, 10); });
    }
};
