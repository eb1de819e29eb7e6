// Giant Daroz. The arrow keys move her: Rova and Duzazi pull her by a rope.
//
//   confirm   she spins: her tail knocks over enemies and sends bullets back
//   cancel    she dashes, also in the middle of a spin, and sends bullets back for a moment after the dash
//
// She has no hit points. A hit makes her dizzy, so that she can't protect the statue for a moment.
#pragma once

#include "core/autoplay.hpp"
#include "minigames/arena/figures.hpp"

struct obj_zidoduduru_player : Object<obj_zidoduduru_player, obj_zidoduduru_singlescreen_hittable>, KeyHints {
    enum Dash { no_dash, dashes = 2, parries };

    bool hitactive = false;  // her tail hits
    int spin = 0;            // frames since it began; 0: she doesn't spin
    int dashcon = no_dash, dashtimer = 0;
    double memspeed = 0, memdir = 0;  // speed and direction of an enemy after her hit
    int hitstop = 0;                  // frames for which she halts after a hit
    double accel = 1;                 // 0 to 1: how well the player controls her; low after she was thrown
    bool canmove = true, invuln = false;
    double oldxcenter = 0, oldycenter = 0;  // of the previous frame
    int facing = 1;
    FIELDS(hitactive, spin, dashcon, dashtimer, hitstop, canmove, invuln, facing)

    obj_zidoduduru_player();
    void create() override;
    void step() override;
    void end_step() override;
    void draw() override;
    std::string hold() const override;  // pilot.cpp
    std::string press() const override;

    void lands_hit(int halt = 4);  // called when she has hit something or sent a bullet back
    void thrown(double in_direction, double with_speed);
    void take_hit(int side, double damage, double knockback) override;
    void take_hit_unblockable(int side, double damage, double knockback);
    bool sends_back() const;  // true while bullets bounce off her
    double floor_y() const { return y + feet; }
    static void draw_rope(double x, double y);
    static void draw_shadow(double x, double y);
    static constexpr double feet = 84, middle_x = 33, middle_y = 48;  // from her position

private:
    int wants_spin = 0, wants_dash = 0;  // frames for which a press is remembered
    int dash_cooldown = 0;               // frames until she can dash again
    int dizzy = 0, safe = 0;
    int since_hit = 99, drawshake = 0;
    double held_speed = 0, held_direction = 0;  // kept while she halts

    bool halts();
    void move_off(double with_speed, double in_direction);
    void remember_presses();
    void begin_spin();
    void begin_dash();
    void spin_on();
    void dash_on();
    void be_pulled();
    void recover();
    void choose_picture();
    void bounce_off_walls();
    void take_centres();
    void leave_trail(double fades);
};

// The rope that Daroz hangs on. It passes behind the figure in the middle of the arena, because its holders stand there.
struct obj_arena_rope : Object<obj_arena_rope, obj_arena_figure> {
    void end_step() override;
    void draw() override;
};

// Gives Daroz another collision mask as long as it exists.
class OtherShape {
public:
    OtherShape(const Ref<obj_zidoduduru_player>& who, Sprite shape) : who(who), before(who->mask) { who->mask = shape; }
    ~OtherShape() { who->mask = before; }
    OtherShape(const OtherShape&) = delete;
    OtherShape& operator=(const OtherShape&) = delete;

private:
    Ref<obj_zidoduduru_player> who;
    Sprite before;
};
