// Dice tumble into the box, settle, and burst into what they show. With a bet, it pays to touch a green four.
#include "battle/bullets/patterns.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/vovazo/volume.hpp"
#include "enemies/zezeruv/zezeruv.hpp"
#include "pictures/enemy_bullets.hpp"
#include "sounds/battle.hpp"
#include "sounds/enemies.hpp"

struct obj_vovazo_enemy;

namespace {

constexpr double die_damage = 66, burst_damage = 55, middle_damage = 44;
constexpr int die_interval = 12;          // frames from die to die
constexpr double wall = 65, ground = 58;  // pixels from the box's centre
constexpr int settles_for = 15, bursts_after = 20;
// Faces lie four frames apart, so frame / 4 + 1 gives the pips: frame 4 shows two, and frame 12
// shows 12 / 4 + 1 = 4.
constexpr int to_next_face = 4, face_with_four = 12;  // frames of the sprite: from one face to the next; the face with four pips
// A die turns green two frames before the four at frame 12 and stays so for two frames after it:
// frames 10 to 14.
constexpr double green_from = 10, green_to = 15;
constexpr int last_frames = 30;  // frames left of the turn after the last die

void set_off(Ref<obj_collidebullet> it, const BulletValues& from, double strength) {
    it->target = from.target;
    it->damage = strength;
    it->grazepoints = 4;
}

}  // namespace

// A wave that runs outwards from a die, or spreads in its place.
struct obj_bullet_dice_shockwave : Object<obj_bullet_dice_shockwave, obj_regularbullet> {
    bool spreads = false;
    int timer = 0;

    obj_bullet_dice_shockwave() {
        sprite = spr_dice_wave;
        destroyonhit = false;
    }
    void step() override {
        constexpr int grows_for = 10;
        Parent::step();
        // The timer is tested before it goes up, so there are ten steps of 0.15: a ring made at
        // scale 2 ends at 3.5. A wave that travels skips this and starts to fade after 30 frames
        // instead of 10.
        if (spreads && timer < grows_for) xscale = yscale = xscale + 0.15;
        if (++timer > (spreads ? grows_for : 3 * grows_for)) alpha -= 0.2, active = false;
        if (alpha <= 0) destroy();
    }
};

// A die falls until its first bounce on the ground. Then settle() brakes it for 15 frames and sets
// alarm 1, and 20 frames later alarm1() bursts it. A touch while it is green destroys it before
// that, so there is no burst.
struct obj_bullet_dice : Object<obj_bullet_dice, obj_collidebullet> {
    bool mercified = false;     // true: the party has bet on its four
    bool turns_slowly = false;  // true: it shows each face twice as long
    FIELDS(mercified, turns_slowly)

    obj_bullet_dice() {
        sprite = spr_bullet_dice;
        frame = face_with_four;
        frame_speed = 0;
        alpha = 0;
        xscale = yscale = 2;
        destroyonhit = false;
        grazepoints = 12;
        vspeed = chance::between(-4, -2);
        hspeed = chance::between(-5, 5);
    }
    void create() override {
        Parent::create();
        if (exists<obj_volumeup>()) {
            xscale = yscale = 2.5;
            grazepoints = 13;
        }
        snd_restart(snd_dice_throw, 1, 1 + count<obj_bullet_dice>() / 10.0);
    }

    void step() override {
        Parent::step();
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return destroy();
        alpha = std::min(1.0, alpha + 0.2);
        angle += rot_speed;
        // Tests the next position, not the present one: at 60 pixels right of the centre with
        // hspeed 6 it would reach 66, so hspeed becomes -5.4 and x moves back at once. The spin
        // reverses too and loses a fifth.
        if (std::abs(x + hspeed - box->x) > wall) {
            rot_speed *= -0.8;
            hspeed *= -0.9;
            x += hspeed;
        }
        // After the first bounce nothing pulls the die down any more. Once decel is back at 0
        // neither branch runs, so it rests where it stopped, even above the ground.
        if (!settling) vspeed = scr_approach(vspeed, max_speed, 0.4);
        else if (decel > 0) settle();
        if (vspeed > 0 && y + vspeed > box->y + ground) {
            vspeed *= chance::one_of({-0.3, -0.6, -0.8, -1.0});
            snd_play(snd_dice_bounce);
            if (!std::exchange(settling, true)) decel = settles_for;
        }
        turn_faces();
        // Must follow turn_faces(), so that the mask belongs to the face that is shown now.
        mask = is_green() ? spr_bullet_dice_6 : spr_bullet_dice4pip;
    }

    void draw() override {
        colour = !active ? colour::grey : is_green() ? colour::lime : colour::white;
        draw_self();
        // Alarm 1 starts at 20, so these values give two flashes of two frames each, shortly
        // before the burst.
        const int left = alarm[1];
        if (left != 9 && left != 8 && left != 4 && left != 3) return;
        const draw::Keep keep;  // a red flash warns of the burst
        draw::state().solid = true;
        draw::state().solid_colour = colour::red;
        draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour::white, 0.3});
    }

    void hits() override {
        // A green die skips the parent's hit. Mercy goes by each Zezeruv's own bet at the moment
        // of the touch, so dice that are green merely because of the debug key for slow dice add
        // none.
        if (!is_green()) return Parent::hits();
        snd_play(snd_mercy);
        for (const obj_zezeruv_enemy& it : each<obj_zezeruv_enemy>())
            if (it.bet && in_fight(it.myself)) scr_mercyadd(it.myself, 35);
        destroy();
    }

    void alarm1() override {
        frame = std::floor(frame);
        // On the ordinary sprites frame 8 gives 1 + 8 / 4 = 3 pips. The sprite with fours on all
        // sides counts as 4 whatever its frame.
        const int pips = sprite == spr_bullet_dice_all4s ? 4 : 1 + static_cast<int>(frame) / to_next_face;
        const double size = pips >= 3 ? 2 : 1.5;
        if (pips == 1) shoot_pip();
        else send_waves(pips, pips >= 3 ? 2 : 1);
        const Ref<obj_bullet_dice_shockwave> middle = make<obj_bullet_dice_shockwave>(x, y);
        set_off(middle, *this, middle_damage);
        middle->sprite = spr_dice_ring;
        middle->xscale = middle->yscale = size;
        middle->spreads = true;
        // The copy takes its sprite, angle and colour from this die, so it has to be made before
        // destroy().
        leave_copy();
        destroy();
    }

private:
    double max_speed = chance::between(8, 10), rot_speed = (9 + chance::below(4)) * randomsign();
    bool settling = false, locks = false, locked = false;
    int decel = 0;
    double tick_count = 0;

    bool is_green() const { return mercified && (sprite == spr_bullet_dice_all4s || (frame >= green_from && frame < green_to)); }

    void settle() {
        const auto calm = [](double& value, double by) { value = scr_approach(value, 0, std::max(0.1, std::abs(value) / by)); };
        // Taking pace / decel off in each frame brakes evenly: a pace of 6 with 15 frames left
        // loses 0.4, then 5.6 / 14 = 0.4 again. One ratio for both speeds keeps the direction, and
        // a pace of 0 is caught before the division.
        const double pace = std::hypot(hspeed, vspeed), slower = pace > 0 ? scr_approach(pace, 0, std::max(0.1, pace / decel)) / pace : 0;
        vspeed *= slower;
        hspeed *= slower;
        // The square makes this extra brake on sideways drift weak at first, 1/225 of hspeed or at
        // least 0.1, and strong at the end: a quarter when decel is 2.
        calm(hspeed, decel * decel);
        calm(rot_speed, decel);
        decel--;
        // Five frames into settling the die may lock. turn_faces() waits for the next whole face
        // to do it, so the die doesn't stop between two faces.
        if (decel == 10) locks = true;
        if (decel > 0) return;
        speed = 0;
        alarm[1] = bursts_after;
    }

    // A face is shown longer than the frames between two faces.
    void turn_faces() {
        if (locked) return;
        if (mercified && sprite == spr_bullet_dice) sprite = spr_bullet_dice4pip;
        const bool face = static_cast<int>(frame) % to_next_face == 0;
        if (face && locks) {
            locked = true;
            return;
        }
        // A normal die gains 1/15 per frame: a whole face needs 0.7, about 10.5 frames, and the
        // three frames after it 1.5 each, so a new face comes every 15 frames. Subtracting
        // `needed` instead of resetting to 0 keeps the remainder and so this average.
        tick_count += 0.1 / (turns_slowly ? 3 : 1.5);
        const double needed = face ? 0.7 : 0.1;
        if (tick_count < needed) return;
        tick_count -= needed;
        frame = std::fmod(frame + 1, draw::sprite_frames(sprite));
    }

    void shoot_pip() const {
        snd_restart(snd_dice_pip, 0.8, 1.3);
        const Ref<obj_regularbullet> pip = make<obj_regularbullet>(x, y);
        set_off(pip, *this, burst_damage);
        pip->sprite = spr_dice_pip;
        pip->direction = scr_at_player(x, y);
        pip->speed = 4;
    }
    void send_waves(int pips, double size) const {
        snd_restart(snd_dice_burst);
        const double slant = pips == 2 && sprite == spr_bullet_dice4pip ? 12 : 0;  // with a bet, the waves of a two are slanted
        for (int i = 0; i < pips; i++) {
            // Spaces the waves evenly and turns them with the die. At angle 0, four pips give 45,
            // 135, 225 and 315 degrees, three give 90, 210 and 330, and two give 135 and 315, or
            // 147 and 327 when slanted.
            const double way = 180 - 45.0 * (pips - 1) + slant + 360.0 * i / pips + angle;
            const Ref<obj_bullet_dice_shockwave> wave = make<obj_bullet_dice_shockwave>(x + x_towards(20, way), y + y_towards(20, way));
            set_off(wave, *this, burst_damage);
            wave->direction = wave->angle = way;
            wave->speed = 4;
            wave->xscale = wave->yscale = size;
        }
    }
    void leave_copy() const {
        const Ref<obj_regularbullet> copy = make<obj_regularbullet>(x, y);
        copy->active = false;
        copy->sprite = sprite;
        copy->frame = frame;
        copy->frame_speed = 0;
        copy->angle = angle;
        copy->colour = colour;
        for (const auto scale : {&Instance::xscale, &Instance::yscale}) scr_lerpvar(copy, scale, xscale, 3, 5);
        scr_lerpvar(copy, &Instance::alpha, 1, 0, 5);
        scr_doom(copy, 5);
    }
};

namespace {

// Sets of start frames for the dice. Index 0 of a set is the last die's.
constexpr int starts[][4] = {{1, 5, 5, 5}, {5, 8, 12, 8}, {5, 5, 1, 5}, {12, 5, 5, 8}, {5, 5, 12, 12}, {5, 1, 5, 8}};

}  // namespace

// begin() settles the number and kind of dice from the Zezeruvs' flags, once per attack; frame()
// then drops them one at a time.
struct Dice : Pattern {
    int left = 0;
    bool bet = false, slow = false, cheat = false;  // slow: only with a debug key
    const int* start = chance::one_of(starts);

    void begin(obj_dbulletcontroller& it) override {
        if (scr_debug()) hold_keys();
        int players = 0;
        for (const obj_zezeruv_enemy& player : each<obj_zezeruv_enemy>()) {
            if (!in_fight(player.myself) || !player.visible) continue;
            players++;
            // For a player with both flags the cheat wins and the bet is dropped, so no die turns
            // green. Players with neither flag leave the values alone, including those from the
            // debug keys.
            if (player.bet || player.cheat) cheat = player.cheat, bet = !cheat, slow = false;  // the last player decides
        }
        // Three Zezeruvs throw 4 dice, or 3 after a cheat. Beside a Vovazo the base is 3, whatever
        // their number.
        left = (exists<obj_vovazo_enemy>() ? 3 : players + 1) + slow - cheat;
        // Starts at the full interval so that the first die needn't wait for 12 frames.
        it.btimer = die_interval;
    }

    void frame(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        if (left == 0) {
            // A burst and a green touch both destroy the die, so this waits until the last one has
            // met its end.
            if (!exists<obj_bullet_dice>()) end_turn(last_frames);
            return;
        }
        if (it.btimer < die_interval) return;
        it.btimer = 0;
        left--;
        const Ref<obj_bullet_dice> die = it.place<obj_bullet_dice>(box->x - 60 + chance::below(120), box->y - 90 - chance::below(30));
        die->damage = die_damage;
        die->mercified = bet || slow;
        die->turns_slowly = slow;
        if (cheat) die->sprite = spr_bullet_dice_all4s;
        // `left` has already gone down, so the first of 4 dice takes start[3]. A fifth die,
        // possible with slow dice, has no entry in the set and keeps the constructor's frame 12.
        if (left < 4) die->frame = start[left];
    }

private:
    // Shift, Ctrl and Alt choose a bet, slow dice and only fours.
    void hold_keys() {
        constexpr int shift = 16, ctrl = 17, alt = 18;
        bet = tavik_kb_check(shift);
        slow = tavik_kb_check(ctrl);
        cheat = tavik_kb_check(alt);
    }
};
const PatternOf<Dice> dice(120);
