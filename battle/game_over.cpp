// Game over: the last picture, the soul alone, and how it breaks. Four presses of confirm try again at once.
#include "battle/game_over.hpp"

#include "battle/hits.hpp"
#include "battle/layers.hpp"
#include "battle/state.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"
#include "flags/battle.hpp"
#include "flags/temporary.hpp"
#include "gfx/fades.hpp"
#include "gfx/markers.hpp"
#include "overworld/doors/doors.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "save/chapter_file.hpp"
#include "sounds/battle.hpp"

namespace {

enum { game_over, lost_match, room_again };  // flag_practice_defeat

// Frames since the last picture was taken.
constexpr int soul_alone_from = 30, cracks_at = 50, shatters_at = 90, darkens_at = 140, over_at = 150;
// Also the frame at which the soul starts to rise in rise().
constexpr int listens_from = 80;

// Facts of the rooms to which a defeat leads.
const Fact<double> lost_battles_end{"lost_battles_end"}, night_begins{"night_begins"}, lost_saves_end{"lost_saves_end"};

// Kept outside the objects so that it survives a change of room: the soul's create() shows it, and
// its clean_up() frees it.
Sprite last_picture;

void take_last_picture() {
    draw::Surface frame;
    draw::copy_frame(frame);
    // Freed before the assignment, which drops the handle to the old picture.
    draw::sprite_free(last_picture);
    last_picture = draw::sprite_from(frame, {0, 0, draw::frame_width, draw::frame_height});
}

void silence() {
    snd_stop_all();
    snd_play(snd_hurt);
    snd_free_all();
}

}  // namespace

// The picture has to be copied while the battle is still on the screen, so before world::go_to. A
// lost match changes no room here: it just sets the turn timer and two flags. Other values of the
// flag do nothing.
void scr_gameover() {
    switch (static_cast<int>(global::flag[flag_practice_defeat])) {
        case game_over:
            take_last_picture();
            silence();
            world::go_to(lost_battles_end.where());
            return;
        case lost_match:
            global::turntimer = -1;
            global::flag[flag_practice_lost] = global::flag[flag_won_at_turns_end] = 1;
            return;
        case room_again:
            silence();
            global::entrance = global::fighting = 0;
            clear_holders(0);
            // Runs over characters, not party slots, so those outside the party are set to 1 HP
            // too.
            for (std::size_t who = who::rova; who <= who::zideza; who++) global::hp[who] = 1;
            world::restart_room();
            return;
        default: return;
    }
}

// Base class of the soul's end: the soul appears at its last position, cracks, then shatters.
struct obj_breaking_soul : Object<obj_breaking_soul> {
    int timer = 0;
    FIELDS(timer)

    obj_breaking_soul() {
        sprite = spr_heart;
        frame_speed = 0;
    }
    // The picture of the defeat lies behind the soul and covers the room until show() destroys it.
    void create() override {
        picture = scr_marker(camerax(), cameray(), last_picture);
        picture->depth = depth + 10;
    }
    // The handle is emptied as well as freed, so that the next break_soul finds no picture and
    // takes a new one.
    void clean_up() override { draw::sprite_free(std::exchange(last_picture, {})); }

protected:
    Ref<obj_marker> picture;

    // heartx and hearty are positions on the screen, so the camera is added to get a place in the
    // room. This must come before crack() and shatter(), which work from x and y.
    void show() {
        picture->destroy();
        x = camerax() + global::heartx;
        y = cameray() + global::hearty;
    }
    void crack() {
        snd_play(snd_soul_break);
        sprite = spr_heartbreak;
        // The shift also moves the shards, which shatter() places relative to x.
        x -= 2;
    }
    void shatter() {
        snd_play(snd_soul_shatter);
        constexpr draw::Point pieces[] = {{-2, 0}, {0, 3}, {2, 6}, {8, 0}, {10, 3}, {12, 6}};
        for (const draw::Point& piece : pieces) {
            const Ref<obj_marker> shard = scr_marker(x + piece.x, y + piece.y, spr_heartshards);
            shard->frame_speed = 0.2;
            shard->direction = chance::below(360);
            shard->speed = 7;
            shard->gravity = 0.2;
            shard->depth = depth - 10;
        }
        // Called at frame 90, so the timer jumps to 105 and darkness comes 35 frames later instead
        // of 50. A jump of 50 or more would miss the == test for darkens_at.
        if (global::tempflag[temp::defeats_are_short] >= 1) timer += 15;
    }
};

struct obj_gameover_init : Object<obj_gameover_init, obj_breaking_soul> {
    int Z_COUNT = 0;  // presses of confirm
    int timerb = 0;   // frames since the fourth press; 0: not yet pressed
    FIELDS(timer, Z_COUNT, timerb)

    void create() override {
        Parent::create();
        visible = false;
        deveda_mode = global::tempflag[temp::knight_is_fought] == 1;
        global::fighting = 0;
    }

    void step() override {
        timer++;
        if (timer == 1) snd_free_all();
        if (timer == soul_alone_from) {
            visible = true;
            show();
        }
        // Stands before the test of deveda_mode because both endings leave at frame 150.
        if (timer == over_at) world::go_to(lost_saves_end.where());
        // Returns before the cracks, the shards and the presses of confirm, so there is no quick
        // retry in this mode.
        if (deveda_mode) return rise();
        if (timer == cracks_at) crack();
        if (timer == shatters_at) {
            visible = false;
            shatter();
        }
        if (timer == darkens_at) make<obj_fadeout>();
        // Presses before frame 80 don't count, since ++Z_COUNT is evaluated last. The test for
        // exactly 4 lets try_again() run once.
        if (timer >= listens_from && timer < over_at && button1_p() && ++Z_COUNT == 4) try_again();
        // try_again() sets timerb to 1 and this line makes it 2 in the same step, so reload()
        // comes 38 steps after the fourth press.
        if (timerb > 0 && ++timerb == 40) reload();
    }

private:
    bool deveda_mode = false;

    // After a defeat by the knight, the soul rises instead of breaking.
    void rise() {
        if (timer != listens_from) return;
        scr_lerpvar(this, &Instance::x, x, 312, 30, 2, ease::out);
        scr_lerpvar(this, &Instance::y, y, cameray() + 80, 30, 2, ease::out);
    }

    void try_again() {
        // Far below the marks in step(), so that neither the fade to black nor the change of room
        // at frame 150 gets in before reload().
        timer = -999;
        timerb = 1;
        const Ref<obj_fadeout> light = scr_fadeout(30);
        light->colour = colour::white;
        light->depth = layer::before_everything;
        snd_play_x(snd_stronger, 0.7, 1);
        report_trophy(trophy_for::falling);
    }
    // A non-empty result of scr_tempload counts as a failed load; the white fade-in is made just
    // for a successful one.
    static void reload() {
        if (!scr_tempload().empty()) return world::go_to(lost_saves_end.where());  // in this room, "Go on" shows what is wrong with the file
        make<obj_persistentfadein>()->colour = colour::white;
    }
};

// The soul breaks over the room of the defeat.
struct obj_gameover_heart_effect : Object<obj_gameover_heart_effect, obj_breaking_soul> {
    int special = 0;  // 1: afterwards, Rova is back at the night's console
    FIELDS(timer, special)

    obj_gameover_heart_effect() {
        depth = layer::over_the_battle;
        alpha = 0;
    }

    void create() override {
        // Must precede Parent::create(), which puts last_picture on the screen.
        if (!last_picture) take_last_picture();
        Parent::create();
    }

    void step() override {
        advance();
        // A press runs 18 more frames through advance() one by one, so no mark is skipped: pressed
        // at frame 85, the soul still shatters at 90 on the way.
        if (timer >= listens_from && button1_p())
            for (int frame = 0; frame < frames_saved; frame++) advance();
        // world::leaving() keeps the steps after the first go_to from asking for the room again.
        if (timer < 210 || special != 1 || world::leaving()) return;
        world::go_to(night_begins.where());
        make<obj_persistentfadein>();
    }

    void draw() override {
        if (drawbg) {
            const draw::Keep keep;
            draw::state().colour = colour::black;
            draw::rectangle(camerax() - 20, cameray() - 20, camerax() + 660, cameray() + 500);
        }
        draw_self();
    }

private:
    static constexpr int frames_saved = 18;  // by each press of confirm
    bool drawbg = false;

    void advance() {
        timer++;
        if (timer == 1) snd_free_all();
        if (timer == soul_alone_from) {
            alpha = 1;
            drawbg = true;
            show();
        }
        if (timer == cracks_at) crack();
        if (timer == shatters_at) {
            // alpha instead of visible, because draw() must go on painting the black background
            // once the soul is gone.
            alpha = 0;
            shatter();
        }
        if (timer == darkens_at) make<obj_fadeout>();
    }
};

void break_soul(double x, double y) {
    // Stored as screen positions because show() reads them back 30 frames later and adds the
    // camera of that moment.
    global::heartx = x, global::hearty = y;
    make<obj_gameover_heart_effect>(camerax() + x, cameray() + y)->special = 1;
}
