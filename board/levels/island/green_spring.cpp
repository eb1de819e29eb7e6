// A blocked green spring. Dizura can dig it free.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/grey.hpp"
#include "board/layers.hpp"
#include "board/levels/dizura_digs.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/levels/walls.hpp"
#include "board/props/tree_gate.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/shapes.hpp"
#include "sounds/board.hpp"
#include "sounds/board_places.hpp"
#include "sounds/carrying.hpp"
#include "sounds/couch.hpp"
#include "sounds/moves.hpp"

namespace {

constexpr double dry_surface = 284, full_surface = 164, block_bursts_at = 240;  // y; the last one: at which the block bursts
constexpr Colour glitter_light = rgb(251, 193, 152), glitter_dark = rgb(134, 89, 84), light = rgb(200, 231, 108), green = rgb(131, 188, 25),
                 stone = rgb(196, 96, 83);
constexpr draw::Point block_at{6, 5}, beside_spring{3.5, 4}, entrance_at{112, 128};
// Each leg is straight, and the way starts at entrance_at, where the jump ends. At 4 pixels per
// frame the legs take 12, 16, 72, 56, 32 and 8 frames, 196 in all.
constexpr draw::Point tunnel[] = {{160, 128}, {160, 64}, {448, 64}, {448, 288}, {320, 288}, {320, 256}};
constexpr double dig_pace = 4;  // pixels per frame
constexpr std::string_view dance =
    "still 1 right 17 down-right 3 down 15 down-left 1 left 16 right 30 still 1 left 27 still 2 right 28 still 1 left 27 right 25 left 26 still 1 right 23 still 1 left 9 "
    "up 16 up-left 3 left 10 still 6 right 1 still 33";

const Talk gurgles = {"b2spring_gurgles", {"SOMETHING GURGLES UNDER THIS STONE.", "IF ONLY SOMEBODY LIKED TO DIG."}};
const Talk green_bath = {"b2spring_green_bath", {{"dizura", "IS THAT A GREEN BATH!? LEAVE IT TO ME TO GET IT FREE!"}, {"dizura", "DIG^1^1, DIG^1^1, DIG!"}}};
const Talk green_gold = {"b2spring_green_gold", {{"dizura", "LOOKS LIKE I STRUCK GREEN GOLD^1! TAKE A PICTURE FOR THE AGES!"}}};
const Talk come_on_in = {"b2spring_come_on_in", {{"dizura", "COME ON IN^1! THIS FRESH AND FRUITY JAMBOREE WILL HEAL YOUR HP!"}}};

}  // namespace

// The free spring. It heals and washes pieces that stand in it, and is worth a photo.
struct obj_b2perfumespring_triggerarea : Object<obj_b2perfumespring_triggerarea, obj_board_interactable> {
    int timer = 0;
    Sequence welcome;

    obj_b2perfumespring_triggerarea() {
        mask = shape_cell;
        xscale = 0.75, yscale = 3.8;
        visible = false;
    }
    void photographed() override {
        // The photo counts only the first time.
        if (!std::exchange(photod, true)) take_special_photo(flag_photos + 1, 336, 160, 32);
    }
    void addressed() override {
        // A second press doesn't start the talk again while it is running.
        if (!welcome.over()) return;
        scr_boarddizura_voice();
        welcome = bw_read(*this, come_on_in);
    }

    void step() override {
        welcome.step();
        // The timer advances only while the area is active, and every 15th frame counts. If a
        // text, the camera or a scene is in the way just then, that turn is skipped and not made
        // up for.
        if (!active || ++timer % 15 != 0 || bw_ex() || global::interact != 0 || exists<obj_board_playercamera>()) return;
        bool heals = false;
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
            if (!is_on_trigger(piece, "b2inthesauce")) continue;
            // Has to be asked before the healing, so that the sound comes only if somebody needed
            // it. A piece with 10 of 12 ends at 12, not 13.
            heals = heals || piece.myhealth < piece.maxhealth;
            piece.stink = false;
            piece.myhealth = std::min(piece.myhealth + 3, piece.maxhealth);
        }
        if (heals) snd_play(snd_board_heal);
    }
};

// dig() leads from the blocked spring to the free one. Until then draw() shows the surface that
// dig() raises; afterwards draw() moves it by itself, and each visit begins with Daroz's dance.
struct obj_b2dizurasalsa : Object<obj_b2dizurasalsa, obj_board_event> {
    double surface = dry_surface;
    bool solved = false;
    FIELDS(surface, solved)

    void create() override {
        Parent::create();
        visible = true;
        depth = layer::board_marks + 1;
        block = board_wall(*this, block_at.x, block_at.y, spr_board_b2_dizurahint);
        // The words lie on the same cell as the block, and dig() removes both together.
        words_on_block = readable_wall(block->x, block->y, 1, 1, gurgles);
        for (int column = 4; column <= 8; column++) {
            const auto [to_x, to_y] = board_place(*this, column, 6);
            scr_board_marker(to_x, to_y, spr_board_b2_goo, 1 / 16.0, layer::board_doors);
        }
    }

    void entered() override {
        duzazi->follow = true;
        // On later visits only the dance comes back, because daroz_drinks() remembers that its
        // joke has been told.
        if (solved) return void(story = daroz_drinks());
        daroz->sleepy = true;
        scr_pathfind_to_point("daroz", beside_spring.x, beside_spring.y, facing::down);
        // The first visit without Dizura brings the complaint, later ones the hint.
        if (!carries_dizura()) story = complained ? hint() : complain();
    }

    void shown() override {
        // siner is counted up in draw(), so a bubble rises every sixth frame while the screen is
        // active.
        if (solved && siner % 6 == 0) bubble();
        pose_for_photo();
        if (!solved && is_grey() && darudhere() && !std::exchange(was_called_grey, true))
            remark("darud", {"Sorry, the \"grey\" spring is blocked up.", "b2spring_grey"}, 70);
        if (solved || !carries_dizura() || global::interact != 0) return;
        // Returns at the first piece it finds, so two pieces on the trigger don't start the
        // digging twice.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>())
            if (is_on_trigger(piece, "b2dizurasalsa")) return void(story = dig());
    }

    void draw() override {
        if (!active) return;
        siner++;
        if (carries_dizura() && block) draw_glittering_l(block->x, block->y, siner, glitter_light, glitter_dark);
        // Once free, the surface swings between 156 and 172, with about 50 frames to a full swing.
        if (solved) surface = full_surface + 8 * std::sin(siner / 8.0);
        // Before the digging the surface is at its lowest, and there is nothing to draw.
        if (surface >= dry_surface) return;
        const auto [left, above] = board_place(*this, 6, 0);  // it moves with the board
        // The difference to board_tiley(0) is how far the board has shifted. If it has moved up by
        // 32 pixels, the top and the bottom of the liquid move up by 32 too.
        const double top = above - board_tiley(0) + scr_even(surface), bottom = above - board_tiley(0) + dry_surface - 1;
        const draw::Keep keep;
        draw::state().colour = light;
        draw::rectangle(left + 4, top, left + 27, bottom);
        draw::state().colour = green;
        draw::rectangle(left + 6, top, left + 25, bottom);
        draw::sprite(spr_b2perfumeblast, siner / 4, left - 6, top, {2, 2});
        draw::sprite(spr_b2perfumeblast, siner / 4 + 1, left + 38, top, {-2, 2});
        // Dizura rides 16 pixels above the surface, both while it rises and while it swings.
        if (he) he->y = top - 16;
    }

private:
    Ref<> block, words_on_block;
    Ref<obj_board_marker> he, dug;  // Dizura, and the last hole that he has left
    bool complained = false, joked = false, was_called_grey = false;
    int siner = 0;

    void bubble() const {
        // Bubbles start at an even height between 252 and 284 and end at most 31 pixels below the
        // surface. They are removed in the frame in which they arrive.
        const double from = dry_surface - 2 * chance::whole(0, 16);
        const int rise_frames = chance::whole(10, 20);
        const Ref<obj_board_marker> it = scr_board_marker(326 + 2 * chance::whole(0, 8), from, spr_pixel_white, 0, depth - 1, chance::one_of({2, 4}));
        it->colour = light;
        scr_lerpvar(it, &Instance::y, from, surface + chance::below(32), rise_frames);
        scr_doom(it, rise_frames);
    }

    static bool is_grey() {  // on a photo
        for (const obj_board_trigger& it : each<obj_board_trigger>())
            if (it.active && it.extflag == "b2inthesauce" && touching<obj_board_grayregion>(it)) return true;
        return false;
    }

    // Pauses Daroz's dance while the player aims the camera.
    void pose_for_photo() {
        // A reference, so the assignments below change Daroz's own recording. Only playing and
        // pausing are swapped; any other state is left alone.
        int& dance = daroz->boardrecordcon;
        if (dance == BoardRecording::plays && is_photographed()) dance = BoardRecording::pauses;
        else if (dance == BoardRecording::pauses && !is_photographed()) dance = BoardRecording::plays;
    }
    static bool is_photographed() { return exists<obj_board_playercamera>(); }
    static Sequence dancing(int length) {
        // Frames with the camera out add 0, so the remarks stay in time with the paused dance.
        for (int danced = 0; danced < length; danced += !is_photographed()) co_await frames(1);
    }

    Sequence complain() {
        // Set before the host is looked for, so a visit without him also counts as the first.
        complained = true;
        if (!darudhere()) co_return;
        co_await frames(45);
        co_await said("darud", {"Oh no! the green spring is blocked up!", "b2spring_blocked"}, 80);
        pose(*this, "daroz", daroz_real->rsprite, 90);
        remark("daroz", {"Guess we'll have to squeeze Duzazi into a green smoothie.", "b2spring_smoothie"}, 90);
        // Duzazi is startled after 65 of the remark's 90 frames, before Daroz has quite finished.
        co_await frames(65);
        scr_shakeobj(duzazi_real);
        snd_play(snd_shock);
        pose(*this, "duzazi", spr_duzazi_surprised_left_walk, 90);
        remark("duzazi", {"H-huh?! Make smoochies, not smoothies...", "b2spring_smoochies"}, 90);
    }
    Sequence hint() {
        co_await frames(60);
        remark("duzazi", {"We'll need something to get out that green liquid...", "b2spring_something"}, 90);
    }

    // The player is held from here until the spring works. The order matters: Dizura has to be out
    // before he digs, and the block bursts only when the liquid has reached it.
    Sequence dig() {
        take_player();
        he = dizura_comes_out(spr_board_dizura_spin);
        he->frame_speed = 0.5;
        snd_play(snd_jump);
        scr_jump_to_point_board(he, entrance_at.x, entrance_at.y, 12, 12);
        co_await frames(26);
        he->sprite = spr_board_dizura_down;
        he->frame = he->frame_speed = 0;
        scr_boarddizura_voice();
        co_await bw_say(green_bath, box_at::bottom);

        const Sound song = digging_song();
        he->sprite = spr_board_dizura_dug;
        he->depth = layer::board_marks;
        for (const draw::Point turn : tunnel) co_await dig_to(turn);
        snd_stop(song);

        he->sprite = spr_board_dizura_floatate;
        scr_lerpvar(this, &obj_b2dizurasalsa::surface, dry_surface, full_surface, 30, ease::quad, ease::out);
        while (surface > block_bursts_at) co_await frames(1);
        if (block) block->destroy(), words_on_block->destroy();
        scr_board_gridreset();
        board_puff(board_tilex(block_at.x), board_tiley(block_at.y), stone);
        snd_play(snd_break);
        co_await frames(30);
        // From now on draw() sets the surface itself. The rise takes 30 frames and has ended
        // during the wait above, so the two don't get in each other's way.
        solved = true;
        back_to_board_song(song);
        scr_boarddizura_voice();
        co_await say(green_gold);
        make<obj_b2perfumespring_triggerarea>(324, 158)->active = true;
        free_player();
        co_await daroz_drinks();
    }

    Sequence dig_to(draw::Point there) {
        const double dx = there.x - he->x, dy = there.y - he->y;
        // The longer side sets the time: 48 pixels take 12 frames. Two equal points give 0 frames,
        // so the loop, and with it the division, is skipped.
        const int time = static_cast<int>(std::max(std::abs(dx), std::abs(dy)) / dig_pace);
        for (int i = 0; i < time; i++) {
            he->x += dx / time, he->y += dy / time;
            leave_tunnel();
            if (i % 4 == 0) snd_restart(snd_board_dig, 0.6, 0.85);
            co_await frames(1);
        }
    }

    void leave_tunnel() {  // in the walls; the floor closes behind him
        const double at_x = board::round_to_cell(he->x), at_y = board::round_to_cell(he->y);
        // Leaves no hole outside the walls, nor a second one while he is still in the same cell.
        // Only the last hole is remembered for that.
        if (!at_point<obj_board_solid>(at_x + 16, at_y + 16) || (dug && same(dug->x, at_x) && same(dug->y, at_y))) return;
        dug = scr_board_marker(at_x, at_y, spr_pixel_white, 0, layer::board_floor, board::cell);
        dug->colour = colour::black;
    }

    // Runs at the end of dig() and on each later visit. The waits go through dancing(), so that
    // aiming the camera holds up the talk as well as the dance.
    Sequence daroz_drinks() {
        co_await walk("daroz", beside_spring.x, beside_spring.y, facing::right);
        co_await dancing(10);
        scr_play_daroz_recording(walk_of(dance));
        co_await dancing(40);
        if (std::exchange(joked, true)) co_return;
        remark("daroz", {"Mmm, I'm drinking it!", "b2spring_drinking"}, 80);
        co_await dancing(60);
        remark("duzazi", {"You're not drinking it!", "b2spring_not_drinking"}, 80);
    }
};
