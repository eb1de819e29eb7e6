// A glass roof that pieces can't step onto. What Daroz throws there lands in its middle: a key, or a friend.
#include "board/layers.hpp"
#include "board/levels/partners.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/tower/ahead.hpp"
#include "board/props/pot.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/minigames.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/tower.hpp"
#include "rooms/show.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/carrying.hpp"
#include "sounds/couch.hpp"
#include "sounds/doors.hpp"
#include "sounds/things.hpp"

namespace {
// Plays a screen whose upper part is closed: while clamper is set, end_step keeps pieces and the
// carried thing from going above y 176, and shown() watches for a throw aimed beyond that edge,
// which lifts the clamp. Whatever then touches the trigger marked b3bfinale starts the ending. A
// thing leads straight to break_through, a piece goes through be_stuck first, which ends in the
// same break_through. There the plot value is set and the room is changed.
constexpr double edge_of_glass = 176, floor_y = 180;
}  // namespace

struct obj_b3bfinale : Object<obj_b3bfinale, AheadScreen> {
    bool clamper = false;  // no piece or carried thing gets beyond the edge
    FIELDS(clamper)

    void entered() override {
        Parent::entered();
        daroz->x = board_tilex(5.5);
        clamper = true;
    }
    Sequence go_ahead() override {
        co_await frames(9);
        remark("darud", {"A glass roof! And no door!#Whatever will they do!?", "tower_whatever"}, 68);
        co_await frames(10);
        co_await set_out({4, 5, facing::up}, 10, {7, 5, facing::up});
        co_await frames(50);
        remark("darud", {"If only somebody could THROW something!", "tower_throw"}, 90);
    }

    void shown() override {
        if (const Ref<obj_board_grabobject> held = the<obj_board_grabobject>()) {
            held->redirected = true;
            // This stays true for as long as the flight lasts, so let_fly has to make sure itself
            // that it acts once.
            if (held->con == obj_board_grabobject::in_flight && held->aimy < edge_of_glass) let_fly(*held);
        }
        // Once the ending has begun, the thing or piece may go on touching the trigger. Without
        // this return the story would be started again from its beginning.
        if (is_broken) return;
        for (const obj_board_trigger& middle : each<obj_board_trigger>()) {
            if (middle.extflag != "b3bfinale") continue;
            // The thing is tested before the piece, so if both touch the trigger at once, the
            // glass breaks without the stuck scene.
            if (touching<obj_board_grabbleObject>(middle)) is_broken = true, story = break_through();
            else if (touching<obj_mainchara_board>(middle)) is_broken = true, story = be_stuck();
        }
    }

    void end_step() override {
        // Comes before the return, because the throw has already cleared clamper by the time
        // Duzazi's marker falls. Further down it would not be reached then.
        land_below();
        if (!clamper) return;
        // y grows downwards, so the larger value is the lower place: a piece at 170 is put back to
        // 176, one at 190 stays where it is.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.y = std::max(piece.y, edge_of_glass);
        for (obj_board_grabobject& held : each<obj_board_grabobject>()) {
            held.y = std::max(held.y, edge_of_glass);
            if (held.aimy < edge_of_glass && !flies_to_middle(held)) held.blocked = 0;  // a thing that lands beside the glass would be lost
        }
    }

private:
    bool is_broken = false;
    Ref<obj_board_marker> stuck;  // Duzazi, head first

    // Both coordinates of the aim must match those of the same obj_board_aimoverwrite. If the
    // board has none, the answer is false.
    static bool flies_to_middle(const obj_board_grabobject& thing) {
        for (const obj_board_aimoverwrite& glass : each<obj_board_aimoverwrite>())
            if (same(thing.aimx, glass.aimx) && same(thing.aimy, glass.aimy)) return true;
        return false;
    }

    void let_fly(obj_board_grabobject& thrown) {
        // exchange clears clamper and returns its old value, so the first call silences the throw
        // and takes the player, and later calls during the same flight return here. Clearing it
        // also stops end_step from holding the thrown thing at the edge.
        if (!std::exchange(clamper, false)) return;
        thrown.playsound = false;
        take_player();
    }

    // Duzazi gets stuck first, because he isn't heavy enough to break the glass at once.
    Sequence be_stuck() {
        duzazi->visible = false;
        // The marker takes over the hidden piece's place and depth. From here on the scene moves
        // this marker and not the piece.
        stuck = scr_board_marker(duzazi->x, duzazi->y, spr_board_tower_duzazi_stuck, 0, duzazi->depth);
        snd_play(snd_glass);
        co_await frames(1);
        duzazi_real->sprite = spr_duzazi_couch_shocked_left;
        snd_play(snd_shock, 0.6);
        scr_shakeobj(duzazi_real);
        co_await frames(29);
        sink();
        co_await frames(30);
        daroz_real->sprite = spr_daroz_walk_right_dw;
        duzazi_real->sprite = spr_duzazi_walk_left_unhappy;
        co_await frames(30);
        sink();
        co_await frames(28);
        stuck->autodepth = true;
        // Positive gravity is also the sign for land_below, which ignores the marker until now, so
        // that sinking alone can't make it land.
        stuck->gravity = 0.5;
        co_await frames(2);
        scr_resetgameshowcharacter("duzazi");
        duzazi_real->sprite = spr_duzazi_couch_shocked_left;
        co_await frames(30);
        laugh(*this);
        co_await frames(30);
        scr_resetgameshowcharacter("duzazi");
        duzazi_real->sprite = spr_duzazi_walk_left_unhappy;
        snd_play(snd_shake, 0.9);
        scr_shakeobj(duzazi_real);
        remark("duzazi", {"You could have taken the KEY!", "tower_the_key"}, 60);
        co_await frames(70);
        daroz_real->sprite = spr_daroz_right_dw;
        scr_resetgameshowcharacter("duzazi");
        duzazi_real->sprite = spr_duzazi_walk_right_unhappy;
        rova_real->sprite = rova_real->rsprite;
        co_await said("darud", {"It's cracking! IT'S CRACKING!", "tower_cracking"}, 70);
        // Awaited here rather than assigned to story, because story holds this very sequence while
        // it runs.
        co_await break_through();
    }
    // Starts from the marker's present y, so the two calls in be_stuck lower it by 16 pixels in
    // all. The first move takes 12 frames and 60 frames pass before the second, so the two don't
    // overlap.
    void sink() const { scr_lerpvar(stuck, &Instance::y, stuck->y, stuck->y + 8, 12, ease::quad, ease::in); }

    void land_below() {
        // Passes only when a falling marker has reached y 180. Landing sets gravity to 0, so the
        // next check returns here and the sound isn't repeated.
        if (!stuck || stuck->gravity <= 0 || stuck->y < floor_y) return;
        stuck->sprite = spr_board_duzazi_walk_down;
        stuck->y = floor_y;
        stuck->gravity = stuck->speed = 0;
        snd_play(snd_put_down, 0.8, 1.4);
    }

    Sequence break_through() {
        take_player();
        snd_play(snd_door_heavy);
        destroy_all<obj_couchwriter>();
        scr_resetgameshowcharacter("all");
        black_out(scr_board_marker(288, 98, spr_pixel_white, 0, layer::board_doors, 1), 64, 94);
        destroy_all<obj_board_grabbleObject>();
        co_await frames(59);
        snd_play(snd_glass);
        const Ref<obj_marker> everything = scr_marker(camerax(), cameray(), spr_pixel_white);
        everything->depth = layer::screen;
        black_out(everything, 640, 480);
        co_await frames(30);
        // Plot and flag are written before go_to, so that the next room already finds the new
        // values.
        global::plot = plot::tower_climbed;
        global::flag[flag_arena_losses] = 0;
        free_player();
        world::go_to(room_dw_zidoduduru);
    }
    // Stretches a marker and tints it black. With a sprite of one pixel the scales are sizes in
    // pixels: 64 by 94 for the patch on the board, 640 by 480 for the whole view.
    static void black_out(const Ref<>& it, double width, double height) {
        it->xscale = width, it->yscale = height;
        it->colour = colour::black;
    }
};
