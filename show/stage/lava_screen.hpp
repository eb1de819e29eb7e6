// The video wall in the encore: a small host runs through a world of fire that scrolls past. What he catches or reaches there happens next on the
// stage. This type only knows positions and speeds; the story is up to the scene.
//
//     const Ref<obj_dw_gameshow_screen_lava> wall = make<obj_dw_gameshow_screen_lava>();
//     wall->star_transition(), wall->flash_background();       shows the host, and then his world
//     wall->set_darud(lava::runs);
//     wall->event_chase(lava::quiz), wall->event_catch();      until `event_caught`
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

namespace lava {
enum Motion { stands, runs, sprints, is_frozen };
enum Event { quiz, battle };
}  // namespace lava

struct obj_dw_gameshow_screen_lava : Object<obj_dw_gameshow_screen_lava> {
    // --- Read by the scene ---
    bool event_caught = false, heal_active = false, challenge_started = false;

    // --- Set by the scene ---
    bool runner_active = false, door_active = false;
    bool heal_activate = false, challenge_activate = false;  // the host may walk onto the spot, or into the door
    FIELDS(event_caught, heal_active, challenge_started, runner_active, door_active, heal_activate, challenge_activate, darud_mode, bg_speed_max)

    obj_dw_gameshow_screen_lava() { depth = layer::shadows + 10000; }
    void create() override;
    void step() override;
    void draw() override;

    void set_darud(lava::Motion);
    void star_transition();                                // the host arrives in a ring of stars, on a black screen
    void flash_background();                               // the black flickers away
    void event_chase(lava::Event, bool is_known = false);  // a figure runs ahead of him; is_known: it starts nearer, and gives up
    void event_catch();                                    // he catches up with the figure
    void spawn_heal_spot(bool is_known = false);           // is_known: it appears nearer to him
    void spawn_physical_challenge();

private:
    struct Runner {
        Sprite sprite;
        double frame = 0, pace = 0.2;  // of its animation
        double x = 640, speed = 0;     // from the view's left edge
    };
    Runner runner;
    lava::Event event = lava::quiz;
    bool is_chased = false, gives_up = false, host_sprints = false, has_stumbled = false;
    lava::Motion darud_mode = lava::stands;
    double bg_speed_max = 0;  // pixels per frame by which the world moves
    bool darud_active = false, overlay_active = true;
    Sprite darud_sprite;
    double darud_anim = 0, darud_anim_speed = 0.1;
    double door_x = 0, heal_x = 0, heal_anim = 0;
    bool waits_at_door = false, waits_at_spot = false;
    std::array<double, 7> panel_x{};
    double anim = 0, crttimer = 0;

    bool stars = false;
    double star_x = 0, star_y = 0, star_distance = 120, star_rotation = 0;

    double away(double x) const;  // distance from the host
    void chase();
    void come_to_door();
    void come_to_spot();
    void draw_world();
    void draw_stars();
    void on_road(Sprite, double frame, double x) const;
};
