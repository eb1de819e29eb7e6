/*
 * Makes the fire that the boss sends out, as rings and as a spiral. light_ring() and
 * light_spiral() each hand a sequence to a controller object, which runs it a frame at a time and
 * removes itself at its end or when the boss is gone. A ring's flames are first set around him one
 * by one, then all get a flight of their own, which draws them in and shoots them out. The
 * spiral's fireballs need no guidance after they are made. Fire on the ground is a separate, brief
 * hazard.
 */
#include "board/night/reradi_direre/flames.hpp"

#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/heads.hpp"
#include "board/piece.hpp"
#include "core/easing.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/board.hpp"
#include "sounds/reradi_direre.hpp"

namespace {

constexpr int flames_a_ring = 6, flame_lasts = 50;
constexpr double nearest_to_boss = 14, ring_speed = 16;  // pixels; pixels per frame
constexpr int fireball_lasts = 100;
constexpr int ground_burns = 5, ground_smokes = 7;

// Looked up anew at each use, because he can vanish while fire is still about; those who use the
// result must have checked that he is there.
Ref<obj_reradi_direre_enemy> boss() { return the<obj_reradi_direre_enemy>(); }

void crackle() { snd_restart(snd_mantle_flame); }

// Lights a ring of flames. They all flicker until it flies out.
Sequence ring_of_fire(Ring ring) {
    // The flames stand 60 degrees apart, so a start between 0 and 60 covers every way the ring can
    // lie.
    const int first = chance::whole(0, 60);
    co_await frames(ring.between_flames - 1);
    for (int i = 0; i < flames_a_ring; i++) {
        make<obj_reradi_direre_fire>(boss()->x, boss()->y)->place = first + i * 360.0 / flames_a_ring;
        crackle();
        co_await frames(ring.between_flames);
    }
    // Flames whose flight is still running keep it.
    for (obj_reradi_direre_fire& flame : each<obj_reradi_direre_fire>())
        if (flame.flight.over()) flame.flight = flame.fly(ring);
    co_await frames(ring.flies_after - ring.between_flames);
}

Sequence spiral_of_fire() {
    // The last volley comes at 31 + 4 * 49 = 227, and the sequence ends at 232. Three arms make
    // 150 fireballs in all.
    constexpr int first_at = 31, frames_between_volleys = 4, volleys = 50, arms = 3, last_at = first_at + frames_between_volleys * (volleys - 1),
                  frames_of_silence = 5;
    double angle = 19;
    for (int frame = 1; frame <= last_at + frames_of_silence; frame++) {
        // The sine alone would give 0.4 to 2.8 degrees a frame; the lower bound lifts that to 1.5,
        // so from one volley to the next the arms turn by 6 to 11 degrees.
        angle += std::max(1.5, 1.6 + 1.2 * std::sin(frame / 12.0));  // it turns slower and faster
        if (frame == 80 || frame == 200) throw_head_somewhere(*boss());
        if (frame == 140) throw_head(*boss(), 29, {board_tilex(10), board_tiley(chance::whole(3, 5))});
        if (frame >= first_at && frame <= last_at && (frame - first_at) % frames_between_volleys == 0) {
            crackle();
            for (int arm = 0; arm < arms; arm++) {
                const double way = angle + arm * 360.0 / arms;
                const Ref<obj_reradi_direre_fire3> ball =
                    make<obj_reradi_direre_fire3>(boss()->x + 16 + x_towards(24, way), boss()->y + 16 + y_towards(24, way));
                // The ball gets no speed, just a pull outwards, so it starts slowly and leaves him
                // ever faster.
                ball->gravity = 0.7;
                ball->gravity_direction = way;
            }
        }
        co_await frames(1);
    }
}

void light(Sequence fire) { make<obj_reradi_direre_fire_controller>()->fire = std::move(fire); }

}  // namespace

// The sequence takes its ring by value: it runs on long after this call, when a reference to the
// caller's ring might no longer hold.
void light_ring(const Ring& ring) { light(ring_of_fire(ring)); }
void light_spiral() { light(spiral_of_fire()); }

void obj_reradi_direre_fire_controller::step() {
    // Comes before the step, because the sequences use the boss without asking whether he exists.
    if (!boss()) return destroy();
    fire.step();
    // Turns each flame on and off by turns. In the last frame all are set to visible, or half of
    // the time they would stay hidden.
    for (obj_reradi_direre_fire& flame : each<obj_reradi_direre_fire>()) flame.alpha = fire.over() ? 1 : 1 - flame.alpha;
    if (fire.over()) destroy();
}

// --- A flame of a ring --------------------------------------------------------------------------------------------------------------------

obj_reradi_direre_fire::obj_reradi_direre_fire() {
    sprite = spr_reradi_direre_fire;
    frame_speed = 0.25;
    active_hitbox = false;
}

void obj_reradi_direre_fire::step() {
    if (!boss() || ++timer == flame_lasts) return destroy();
    flight.step();
    // Flames keep an angle and a distance instead of a place, so they follow him when he moves.
    // The flight is stepped first, so a distance it sets shows in the same frame.
    x = place_at(len).x, y = place_at(len).y;
    len += len_speed;
    frames_until_flight--;
    depth = board_piece("rova")->depth - 1;
}

draw::Point obj_reradi_direre_fire::place_at(double from_him) const {
    return {boss()->x + 16 + x_towards(from_him, place), boss()->y + 16 + y_towards(from_him, place)};
}

std::vector<Instance::Box> obj_reradi_direre_fire::will_hurt(int frames) const {
    if (!boss() || frames <= frames_until_flight) return {};
    // Foretells the place from the planned flight. With no frames left until it, one frame ahead
    // gives 14 + 16 = 30 pixels and two give 46; once it flies, the count is negative and adds the
    // way already covered.
    const auto [there_x, there_y] = place_at(nearest_to_boss + ring_speed * (frames - frames_until_flight));
    return {box_at(there_x, there_y)};
}

Sequence obj_reradi_direre_fire::fly(Ring ring) {
    frames_until_flight = ring.flies_after;
    for (int frame = 1; frame <= ring.draw_in_frames; frame++) {
        // Each step starts from the current distance, not the first one, so the pull grows: if
        // easing_frames were 10, frame 2 would take a fifth of what frame 1 left.
        len = lerp(len, nearest_to_boss, static_cast<double>(frame) / ring.easing_frames);
        co_await frames(1);
    }
    // Needs a flies_after greater than draw_in_frames.
    co_await frames(ring.flies_after - ring.draw_in_frames - 1);
    if (!snd_is_playing(snd_board_mantle_dash_fast)) snd_play(snd_mantle_ring);
    len_speed = ring_speed;
    co_await frames(1);
    // Comes a frame after the speed, so a flame can't hurt while it gathers around him.
    active_hitbox = true;
}

// --- Others -------------------------------------------------------------------------------------------------------------------------------

obj_reradi_direre_fire3::obj_reradi_direre_fire3() {
    sprite = spr_reradi_direre_fire;
    frame_speed = 0.25;
    damage = 1;
}

void obj_reradi_direre_fire3::step() {
    depth = board_piece("rova")->depth - 10;
    if (++timer == fireball_lasts) destroy();
}

obj_reradi_direre_groundfire::obj_reradi_direre_groundfire() {
    sprite = spr_reradi_direre_fire;
    frame_speed = 1;
}

void obj_reradi_direre_groundfire::step() {
    timer++;
    // Burns in its first four steps, is harmless in the next two, and is gone in the seventh.
    active_hitbox = timer < ground_burns;
    if (timer == ground_smokes) destroy();
}
