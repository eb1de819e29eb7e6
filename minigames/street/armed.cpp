/*
 * Runs two armed buildings of the street and what they shoot. The laser building rises, counts up
 * to a shot and starts counting again when struck. The mansion alternates between two patterns:
 * choose_pattern() starts salvos, and fire_on() releases their missiles one by one in later steps.
 * Both take damage through struck(), and once their hp is used up, step() plays a collapse of 20
 * frames before it drops the reward and destroys them.
 */
#include "minigames/street/armed.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "minigames/arena/debris.hpp"
#include "minigames/street/giant.hpp"
#include "minigames/street/money.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/street.hpp"
#include "sounds/arena.hpp"
#include "sounds/houses.hpp"

namespace {

constexpr int collapses_for = 20;  // frames
constexpr Chips stones{.sprite = spr_zidoduduru_spamcannon_chip, .least = 3, .most = 3, .outer = 50, .high = 120};

void collapse(const Instance& it, int frame) {
    // Frames 1, 5, 9, 13 and 17 of a collapse get an explosion.
    if (frame % 4 != 1) return;
    scr_dark_animation(it.x + chance::between(-50, 50), it.y - chance::between(20, 120), spr_zidoduduru_explosion1, 0.5)->depth = it.depth - 10;
    snd_play(snd_house_falls, 0.5, 1.1 + chance::below(0.4));
}

}  // namespace

// --- A beam ---------------------------------------------------------------------------------------------------------------------------------

struct obj_zidoduduru_laser_building_bullet : Object<obj_zidoduduru_laser_building_bullet, obj_zidoduduru_enemy_hitbox> {
    obj_zidoduduru_laser_building_bullet() {
        sprite = spr_zidoduduru_laser_segment;
        xscale = yscale = 1;
        timer = 31;
        push = 0;
    }
    void step() override {
        speed += 2;
        // Reaches its full length after ten steps.
        xscale = scr_approach(xscale, 4, 0.3);
        // The base class counts the timer down and destroys the bolt; without this call it would
        // fly on.
        Parent::step();
    }
};

obj_zidoduduru_laser_building::obj_zidoduduru_laser_building() {
    sprite = spr_laser_building;
    xscale = 2;
    yscale = 0;
    frame_speed = 0;
}

void obj_zidoduduru_laser_building::step() {
    constexpr int shoots_every = 31;
    yscale = scr_approach(yscale, 2, 0.2);  // it rises
    if (hp <= 0) {
        collapse(*this, ++falls_for);
        visible = falls_for % 2 == 0;
        if (falls_for < collapses_for) return;
        drop(money::valuable, x, y);
        return destroy();
    }
    // No counting towards a shot while it is hurt. As struck() also clears the timer, a hit puts
    // off the next shot by 12 steps and then a full 31.
    if (hurt > 0) return void(hurt--);
    if (++timer < shoots_every) return;
    timer = 0;
    fire();
}

void obj_zidoduduru_laser_building::fire() const {
    // The picture faces left, so a positive scale shoots to the left.
    const int way = xscale > 0 ? -1 : 1;
    const Ref<obj_zidoduduru_laser_building_bullet> bolt = make<obj_zidoduduru_laser_building_bullet>(x + 40 * way, y - 40);
    bolt->direction = way > 0 ? 0 : 180;
    bolt->speed = 8;
    bolt->depth = depth - 1;
    snd_play(snd_arena_parry, 0.3, 0.6);
}

void obj_zidoduduru_laser_building::struck(obj_zidoduduru_player_hitbox& box) {
    constexpr int hurts_for = 12;
    // It can't be hit while it rises, while it still shows the last hit, or while it collapses.
    if (hp <= 0 || hurt > 0 || yscale < 2) return;
    hp -= box.damage;
    hurt = hurts_for;
    timer = 0;
    throw_chips(*this, stones);
    snd_play(snd_house_hit);
    box.lands();
}

void obj_zidoduduru_laser_building::draw() {
    constexpr int warns_from = 18;
    const double dx = hurt % 4 > 1 ? 3 : 0;
    draw::sprite(hurt > 0 ? spr_laser_building_hurt : sprite, 0, x + dx, y, look());
    // The warning blinks in the last steps before a shot, at 20, 21, 24, 25, 28 and 29.
    const bool warns = timer >= warns_from && timer % 4 < 2;
    draw::sprite(sprite, warns ? 2 : 1, x + dx, y, look());
}

// --- Missiles -------------------------------------------------------------------------------------------------------------------------------

struct obj_zidoduduru_missile : Object<obj_zidoduduru_missile, obj_zidoduduru_object> {
    double target_x = 0, target_y = 0;

    obj_zidoduduru_missile() {
        sprite = spr_street_missile;
        xscale = yscale = 2;
        height = 40;
        frame_speed = 0;
    }
    void step() override {
        constexpr int flies_for = 26, waits_for = 30;
        constexpr double high = 400, falls_at = 20;
        timer++;
        // Climbs faster and faster, by 11 in the first step and 35 in the last, to leave the
        // screen.
        if (timer < flies_for) return void(height += 10 + timer);
        if (timer == flies_for) {
            // Jumps to the target while high up and turns upside down. It hangs there for the
            // wait, then needs 20 steps of 20 pixels to come down.
            x = target_x, y = target_y;
            height = high;
            yscale = -2;
        }
        if (timer <= flies_for + waits_for) return;
        height -= falls_at;
        if (height > 0) return;
        blast(x, y + 10);
        destroy();
    }
    void draw() override {
        // Must equal `flies_for` in step(): before that frame x and y are still those of the
        // launch, and the mark would show there.
        constexpr int marked_from = 26;
        if (timer >= marked_from) {
            const double grown = std::min(2.0, (timer - marked_from) * 0.5);
            draw::sprite(spr_street_target, 0, x, std::max(y, 202.0), {grown, grown});
        }
        draw::sprite(sprite, 0, x, y - height, look());
    }

private:
    int timer = 0;
};

// --- The mansion -----------------------------------------------------------------------------------------------------------------------------

obj_zidoduduru_mansion::obj_zidoduduru_mansion() {
    sprite = spr_street_mansion;
    xscale = yscale = 2;
    frame_speed = 0;
}

void obj_zidoduduru_mansion::step() {
    if (safe > 0) safe--;
    // Runs before choose_pattern(), so a salvo fires its first missile in the step after it was
    // begun.
    if (next >= 0) fire_on();
    choose_pattern();
    if (hp > 0) return;
    collapse(*this, ++falls_for);
    if (falls_for < collapses_for) return;
    drop(money::deed, x, y);
    destroy();
}

// First each missile looks for her, then two long lines of them fall.
void obj_zidoduduru_mansion::choose_pattern() {
    constexpr int tracks_for = 180, lines_for = 220;
    patterntimer++;
    if (pattern == tracking) {
        // A new start every 4 frames comes before the second missile, which needs 5, so each start
        // but the last yields one missile and the last all five: 3 starts make 7.
        if (patterntimer % 4 == 0 && patterntimer / 4 <= salvos) begin_salvo();
        if (patterntimer < tracks_for) return;
        // Each round of tracking is longer than the one before.
        salvos += 2;
        pattern = line;
        patterntimer = 0;
        return;
    }
    // A line takes about 30 frames, so the first is complete when the second begins.
    if (patterntimer == 1 || patterntimer == 61) begin_salvo();
    if (patterntimer >= lines_for) pattern = tracking, patterntimer = 0;
}

// Daroz must exist here and in fire_on(). A line keeps to the y she has now, even if she walks
// away while it falls.
void obj_zidoduduru_mansion::begin_salvo() {
    next = wait = 0;
    last = pattern == line ? 9 : 4;
    way = randomsign();
    line_y = the<obj_zidoduduru>()->y;
}

void obj_zidoduduru_mansion::fire_on() {
    if (wait-- > 0) return;
    const obj_zidoduduru& she = *the<obj_zidoduduru>();
    // Five launch places, 30 pixels apart; a line of ten uses them twice.
    const Ref<obj_zidoduduru_missile> it = make<obj_zidoduduru_missile>(x - 60 + next % 5 * 30, y - 80);
    const auto near = [](double now, double before, double about) {  // where she will be, or about where she is
        // Half of the missiles lead her by 11 to 23 frames of her present motion: at 4 pixels per
        // frame, 44 to 92 pixels. The others scatter around her.
        return chance::whole(0, 1) == 0 ? now + (now - before) * chance::whole(11, 23) : now + chance::between(-about, about);
    };
    if (pattern == line) {
        // With `way` at 1 the line runs from 580 on the screen down to 40; with -1, from 60 up to
        // 600.
        it->target_x = camerax() + 320 + way * (260 - 60 * next);
        it->target_y = line_y + chance::between(-10, 10);
    } else {
        it->target_x = near(she.x, she.xprevious, 60);
        it->target_y = std::clamp(near(she.y, she.yprevious, 40), 200.0, 360.0);
    }
    wait = pattern == line ? 2 : 4;
    // -1 marks that no salvo is under way, and step() then leaves fire_on() alone.
    if (next++ == last) next = -1;
}

void obj_zidoduduru_mansion::struck(obj_zidoduduru_player_hitbox& box) {
    constexpr int safe_for = 9;
    if (hp <= 0 || safe > 0) return;
    // Each hit counts as one, whatever the damage of the box.
    hp--;
    frame = hp < 24 ? 2 : hp < 45 ? 1 : 0;
    flash = 3;
    safe = safe_for;
    // Stops the previous hit's sound, so that quick hits don't pile up.
    snd_stop(snd_house_hit);
    snd_play(snd_house_hit, 1, 0.7);
    scr_shakeobj(this, 6, 1);
    throw_chips(*this, {.sprite = spr_zidoduduru_spamcannon_chip, .least = 1, .most = 1, .outer = 75, .high = 100});
    box.lands();
    pay_out();
}

// With each tenth of it some of the money comes loose.
void obj_zidoduduru_mansion::pay_out() {
    constexpr struct {
        money::Kind kind;
        int many;
    } tenths[] = {{money::valuable, 1}, {money::diamond, 1}, {money::coin, 5},  {money::coin, 3}, {money::valuable, 1},
                  {money::coin, 3},     {money::coin, 7},    {money::coin, 10}, {money::coin, 10}};
    // Entry 0 is paid once hp is below nine tenths, entry 8 below one tenth. If `hpmax` were 60,
    // the first would come at 53. Multiplying both sides avoids fractions, and the size is checked
    // first because `paid_out` ends one past the table.
    if (paid_out >= static_cast<int>(std::size(tenths)) || hp * 10 >= hpmax * (9 - paid_out)) return;
    const auto& [kind, many] = tenths[paid_out++];
    for (int i = 0; i < many; i++) drop(kind, x, y - 40, true);
}

void obj_zidoduduru_mansion::draw() {
    draw_self();
    if (flash > 0) flash--, draw_flash(*this, x, y, look(), colour::white, 1);
}
