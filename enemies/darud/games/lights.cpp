// Shoot the targets: streams of lights, from the right.
#include "battle/back.hpp"
#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "enemies/darud/lights.hpp"
#include "enemies/darud/on_air.hpp"

// Builds three kinds of play from light(). A first game outside surfing waits for a practice light
// to be hit, later games send stream after stream until the clock runs out, and a surfed channel
// gets its lights once, in begin(), after which step() does nothing more.
struct obj_lights_game : Object<obj_lights_game, obj_darud_game> {
    void begin() override {
        back = make<obj_battleback>(x, y);
        back->alpha = 1;
        make<obj_lightemup_controller>(x, y);
        if (surfing()) throw_some();
        else if (times_played() == 0) practise();
    }
    void step() override {
        const Ref<obj_darud_minigame_ui> display = the<obj_darud_minigame_ui>();
        if (surfing() || is_leaving()) return;
        if (display->timer >= row->clock) return over();
        // While the practice light exists the counter stays at 0, so the first stream begins on
        // the 20th frame after it is gone.
        if (!clock_runs()) return void(bullet_timer = 0);
        if (++bullet_timer < stream_begins) return;
        if (bullet_timer == stream_begins) begin_stream();
        height += drift;
        // A light leaves on the frames that `rate` divides: with rate 4 at 20, 24 and 28, with
        // rate 3 at 21, 24, 27 and 30.
        if (bullet_timer % rate == 0) next_of_stream();
    }
    void clean_up() override {
        destroy_all<obj_lightemup_controller>();
        if (back) back->destroy();
    }
    bool clock_runs() const override { return !first; }

private:
    static constexpr int stream_begins = 20;
    static constexpr double from_x = 700;
    Ref<obj_battleback> back;
    Ref<obj_darud_lightemup_bullet> first;  // a harmless light to practise on; the game begins when it is hit
    int bullet_timer = 0, rate = 4;
    double pace = 4, height = 160, drift = 0;
    bool hard() const { return times_played() > 0; }

    Ref<obj_darud_lightemup_bullet> light(double at_x, double at_y, int hp, double speed) const {
        const Ref<obj_darud_lightemup_bullet> made = make<obj_darud_lightemup_bullet>(x + at_x, y + at_y);
        made->hp = hp;
        made->hspeed = -speed;
        // Negative friction makes the light faster as it flies. Callers may still change what is
        // set here, as practise() does.
        made->friction = -0.1;
        made->comes_by_itself = true;
        made->depth = layer::battle_land - 2000;
        return made;
    }
    void begin_stream() {
        height = chance::whole(80, 240);
        drift = chance::between(-3, 3);
        pace = hard() ? chance::whole(4, 10) : chance::whole(2, 8);
        rate = hard() ? chance::one_of({3, 4, 6, 8}) : chance::one_of({4, 6, 8});
    }
    void next_of_stream() {
        constexpr int last_of_stream = 28, bouncing_rate = 8;
        // Rate 8 also marks a bouncing stream: fewer lights, each with 4 hit points instead of 2
        // and one step slower.
        const bool bounces = rate == bouncing_rate;
        const Ref<obj_darud_lightemup_bullet> next = light(from_x, height, bounces ? 4 : 2, bounces ? pace - 1 : pace);
        if (bounces) bounce(*next);
        // This is tested only when a light leaves, so a stream with rate 8 ends at 32, not 28.
        // Falling back to 4 to 11 leaves a pause of 16 to 9 frames before the next stream.
        if (bullet_timer >= last_of_stream) bullet_timer = chance::whole(4, 11);
    }
    static void bounce(obj_darud_lightemup_bullet& it) {
        it.bounce = true;
        it.xscale = it.yscale = 1.5;
        it.vspeed = -chance::one_of({4, 6, 8});
    }
    // The shortest channels have one light, the others two.
    void throw_some() {
        if (channel_length() <= 40) {
            const bool is_low = chance::whole(0, 1) == 1;
            // One coin decides both the sight's row and the light's height, so the two pairs of
            // numbers belong together.
            the<obj_lightemup_controller>()->keep_sight_near(is_low ? 7 : -1);
            return void(light(600, is_low ? 260 : 100, 2, 15));
        }
        for (int i = 0; i < 2; i++) bounce(*light(from_x - chance::whole(20, 70), chance::whole(100, 260), 3, 8));
    }
    void practise() {
        first = light(from_x - 20, 160, 2, 8);
        // Positive friction brakes this light, so that it lingers instead of rushing past.
        first->friction = 0.1;
        first->comes_by_itself = false;
        first->harmless = true;
    }
};

const Game lights{
    {.number = 150, .name = "lights", .title = {"SHOOT THE TARGETS!", "host_game_lights"}, .clock = 270, .object_type = &type_of<obj_lights_game>}};
