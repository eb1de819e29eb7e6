// The host's part of the light game: he moves about, leaps towards the party and claps to throw lights. The fewer hit points he has,
// the faster he gets, and the more lights he throws.
#include "battle/controller.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/lights.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/channel_change.hpp"
#include "gfx/fades.hpp"
#include "gfx/shake.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/cast.hpp"
#include "pictures/host.hpp"
#include "sounds/host.hpp"
#include "sounds/tv.hpp"

namespace {

constexpr double clap_x = 436, clap_y = 127;  // where the host claps
constexpr double leaping_face = 192;          // pixels above the host's feet
constexpr int full_breather = 300;            // frames; geteasiertimer counts no further

int rounded(double value) { return static_cast<int>(round_even(value)); }

// Returns a random x in one of two ranges, left or right.
double beside(double left, double right, int left_room, int right_room) {
    return chance::whole(0, 1) == 0 ? left + chance::whole(0, left_room) : right + chance::whole(0, right_room);
}

// The order of the kinds matters, because throw_lights() treats everything from quick_lights on as
// quick. A big ball comes alone, whatever lights and thick_one say.
struct Volley {
    enum Kind { big_ball = 4, small_lights, thick_lights, quick_lights, many_quick_lights };
    int kind = small_lights, lights = 3;
    bool thick_one = false;  // adds a thick one
};

// The limits rise, so the first one that fits decides. since_big_ball matters only above 0.65 and
// up to 0.74: there a big ball is followed by two volleys of small lights before the next one.
Volley volley_at(double health, int since_big_ball) {
    if (health <= 0.1) return {Volley::many_quick_lights, 8};
    if (health <= 0.2) return {Volley::quick_lights, 6};
    if (health <= 0.33) {
        const int any = chance::whole(0, 2);
        return any == 0 ? Volley{Volley::big_ball, 1} : any == 1 ? Volley{Volley::small_lights, 5} : Volley{Volley::thick_lights, 4};
    }
    if (health <= 0.49) return {Volley::thick_lights, 3};
    if (health <= 0.65) return {Volley::small_lights, 5};
    if (health <= 0.74) return {since_big_ball > 1 ? Volley::big_ball : Volley::small_lights, 3, true};
    if (health <= 0.83) return {Volley::small_lights, 3, true};
    if (health <= 0.92) return {Volley::small_lights, 4};
    return {Volley::small_lights, 3};
}

// The target has to exist whenever this is called, as the result is used unchecked.
double health() { return the<obj_darud_target>()->hp_share(); }

}  // namespace

// Extra frames between leaps. They grow during the first `full_breather` frames of the game.
int obj_darud_fighter::ease_off(int from, double frames) const { return geteasiertimer > from ? rounded(70 * (geteasiertimer - from) / frames) : 0; }

// Both times follow from _rate, the frames from one clap to the next. At 89 a leap takes 18 frames
// and a move 9.
int obj_darud_fighter::leap_time() const { return rounded(_rate / 5.0); }
int obj_darud_fighter::move_time() const { return rounded(_rate / 10.0); }

// A state machine whose tests stand in the order of the states. A change to a later state
// therefore takes effect in the same frame, as from wait to leap, while a change back to move
// waits for the next frame. draw_attack() comes first and shows the state that the previous frame
// left.
void obj_darud_fighter::play_light_game() {
    bullet_timer++;
    geteasiertimer = std::min(geteasiertimer + 1, full_breather);
    if (lightemupcon == light::intro) {
        // At full health and with geteasiertimer at 60 this is 40 + 7 + 42 = 89.
        _rate = rounded(40 + ease_off(30, 300) + 42 * health());
        lightemuptargetx = beside(xstart - 50, xstart + 50, 30, 30);
        lightemuptargety = ystart - 40 + chance::whole(0, 70);
        if (++lightemuptimer == 60) lightemupcon = light::move;
    }
    draw_attack();
    if (lightemupcon == light::move) move_about();
    if (lightemupcon == light::wait) wait_and_see();
    if (lightemupcon == light::leap) leap();
    if (lightemupcon == light::ending) end_light_game();
}

// The leap goes towards the party and the viewer, so the figure's feet move down the screen.
double obj_darud_fighter::leaping_feet() const {
    constexpr double way_down = 152;  // pixels
    // After the clap the share comes from the height instead of the timer. It is 1 at clap_y and 0
    // at ystart, so the feet join up with the way there and are back at y when he lands.
    const double flown = lightemuptimer < leap_time() ? static_cast<double>(lightemuptimer) / leap_time() : (ystart - y) / (ystart - clap_y);
    return y + way_down * clamp01(flown);
}

void obj_darud_fighter::draw_attack() {
    const draw::Look look{2, 2, 0, battle_colour()};
    const auto flash_head = [this](Sprite head, int picture, double at_x, double at_y) {
        if (hitflash <= 0) return;
        const draw::Keep keep;
        draw::state().solid = true;
        draw::sprite(head, picture, at_x, at_y, {2, 2});
        hitflash--;
    };
    if (lightemupcon == light::leap) {
        const bool landed = lightemuptimer >= leap_time();
        const double stands_at = leaping_feet();
        if (landed) draw::sprite(spr_darud_attack_clapvfx, std::min(lightemuptimer - leap_time(), 3), x - 4, stands_at, look);
        else draw::sprite(spr_darud_attack, 0, x - 4, stands_at, look);
        flash_head(spr_darud_attack_justhead, landed, x - 4, stands_at);
        // The target follows the drawn face, not x and y, so that shots meet the figure the player
        // sees.
        setxy(the<obj_darud_target>(), x - 4, stands_at - leaping_face);
    }
    if (lightemupcon == light::ending) {
        constexpr std::array jolts{6, -5, 4, -3, 2, -1};
        shaketimer++;
        // Setting shaketimer to 1 starts a new shake: the next draw counts it to 2 and takes the
        // first jolt, and after six draws he is still again.
        const int jolt = shaketimer >= 2 && shaketimer <= 7 ? jolts[static_cast<std::size_t>(shaketimer - 2)] : 0;
        if (lightemuptimer < 51) draw::sprite(spr_darud_hurt, 0, x - 4 + jolt, y - 6, look);
        else draw::sprite(shaketimer < 14 ? spr_darud_grasp_zoom_static : spr_darud_grasp_zoom, lightemuptimer / 2.0, x - 4 + jolt, y - 154, {2, 2});
        flash_head(spr_darud_grasp_headonly, 1, x + jolt, y);
    }
}

void obj_darud_fighter::move_about() {
    lightemuptimer++;
    const int time = move_time();
    // The check keeps a very small _rate, where the time rounds to 0, from dividing by zero.
    const double share = time > 0 ? static_cast<double>(lightemuptimer) / time : 1;
    const auto go = [this](double to_x, double to_y, double part) {
        x += (to_x - x) * part;
        y += (to_y - y) * part;
    };
    if (health() <= 0) {
        // Beaten, he goes to a fixed place for the ending. wait_and_see() starts the ending only
        // when this flag is set.
        lightemup_endingcon = 1;
        go(xstart - 90, ystart, share);
    } else {
        // A fifth of the remaining way per frame leaves about 13% after 9 frames. In 4 frames or
        // fewer that would fall far short, so the growing share is used, which reaches 1 in the
        // last frame.
        go(lightemuptargetx, lightemuptargety, time <= 4 ? share : 0.2);
    }
    if (lightemuptimer >= time) {
        lightemuptimer = 0;
        lightemupcon = light::wait;
    }
}

void obj_darud_fighter::wait_and_see() {
    const Ref<obj_lightemup_controller> controller = the<obj_lightemup_controller>();
    // The leap starts early by its own length, so that the clap falls on _rate. With 89 and 18 it
    // starts when bullet_timer is 72, and its 18th frame is frame 89.
    const int wait = move_time(), leap_from = _rate - leap_time();
    lightemuptimer++;
    if (controller->transitioninit == obj_lightemup_controller::last_hit) {
        // end_light_game() acts on exact frame numbers from 1 on, so its count must start from 0.
        lightemuptimer = 0;
        if (lightemup_endingcon == 1) {
            for (obj_darud_lightemup_bullet& bullet : each<obj_darud_lightemup_bullet>()) bullet.vanish = true;
            destroy_all<obj_afterimage>();
            destroy_all<obj_shadowman_sharpshoot_heart>();
            snd_stop(snd_channel_static);
            controller->shooting_enabled = false;
            lightemupcon = light::ending;
            shaketimer = 1;
        }
    }
    if (bullet_timer > leap_from) {
        lightemupcon = light::leap;
        lightemuptimer = 0;
        snd_play(snd_host_leap);
    } else if (lightemuptimer == wait) {
        // Another move and wait take 2 * wait frames. If the leap would come due before they are
        // over, he goes to the take-off point now, because leap() starts its path at ystart.
        const bool leaps_soon = bullet_timer + 2 * wait > leap_from || wait <= 4;
        lightemuptargetx = leaps_soon ? xstart + 80 : beside(xstart - 70, xstart + 50, 70, 30);
        lightemuptargety = leaps_soon ? ystart : ystart - 45 + chance::whole(0, 55);
        lightemuptimer = 0;
        lightemupcon = light::move;
    }
}

void obj_darud_fighter::leap() {
    const int time = leap_time();
    lightemuptimer++;
    if (lightemuptimer <= time) {
        const double share = static_cast<double>(lightemuptimer) / time;
        x = lerp(lightemuptargetx, clap_x, share);
        // The end point itself sinks from -200 to 180 during the leap, which bends the path into
        // an arc. From a ystart of 200 he is at 95 halfway and at 180 at the end, where clap()
        // puts him at clap_y.
        y = lerp(ystart, -200 + 380 * share, share);
    }
    if (lightemuptimer == time - 4) snd_play(snd_host_dive);
    if (lightemuptimer == time) clap();
    // He hangs in the air for ten frames after the clap. The shorter the leap, the harder he
    // falls: gravity is 1 for 21 frames and 7 for 7.
    if (lightemuptimer == time + 10) gravity = 10 - 9 * time / 21.0;
    if (lightemuptimer >= time + 14 && y >= ystart - 40) {
        // Changed only on landing, because leap_time() must stay the same during a leap. Once
        // geteasiertimer is full, the result is 110 at full health and 72 at a fifth of it.
        _rate = rounded(35 + ease_off(60, 600) + 47 * health());
        scr_shakeobj(this);
        snd_play(snd_host_settle);
        y = ystart;
        gravity = vspeed = 0;
        lightemuptimer = 0;
        // When he is beaten, move_about() has to run once more, as it sets the flag for the
        // ending.
        lightemupcon = health() <= 0 ? light::move : light::wait;
    }
}

void obj_darud_fighter::clap() {
    // The height must be set first, since the dust and the lights start from it.
    y = clap_y;
    scr_shakeobj(this);
    for (int i = 0; i < 10; i++) {
        const Ref<obj_afterimage> dust = scr_afterimage(this);
        dust->sprite = spr_varidev_dustorb;
        dust->x = x - 24, dust->y = y + 30;
        dust->direction = chance::between(0, 360);
        dust->speed = chance::between(3, 8);
        dust->friction = 0.334;
        dust->xscale = dust->yscale = 2;
        dust->frame = 0;
        dust->frame_speed = 0.2;
        dust->alpha = 1;
        dust->depth = depth - 1000;
    }
    scr_shakescreen();
    throw_lights();
    bullet_timer = 0;
}

void obj_darud_fighter::throw_lights() {
    const Volley volley = volley_at(health(), bullet_count);
    const auto light = [this](int hp) {
        const Ref<obj_darud_lightemup_bullet> bullet = make<obj_darud_lightemup_bullet>(x - 24, y + 30);
        bullet->depth = depth + 1;
        bullet->hp = hp;
        return bullet;
    };
    // Callers raise wait and attack with the light's index, so that the blows of a volley come one
    // after the other rather than together.
    const auto thrown = [&](int hp, int wait, int attack) {
        const Ref<obj_darud_lightemup_bullet> bullet = light(hp);
        bullet->specialmovement = true;
        bullet->specialmovementwaittime = wait;
        bullet->specialmovementattacktime = attack;
        return bullet;
    };
    const auto thick = [&](int i) {
        const Ref<obj_darud_lightemup_bullet> bullet = thrown(6, 2 + 2 * i + chance::whole(0, 6), 40 + 4 * i + chance::whole(0, 15));
        bullet->specialmovementexpansiontime = 10 + chance::whole(0, 4);
        bullet->sprite = spr_ball_collision_full2;
    };

    if (volley.kind == Volley::big_ball) {
        const int time = 140 + chance::whole(0, 19);
        const Ref<obj_darud_lightemup_bullet> ball = light(13);
        scr_lerpvar(ball, &Instance::x, ball->x, camerax() + 140, time);
        // The same time as for the movement in x, so the ball strikes on arrival.
        ball->damagetimer = time;
        ball->vspeed = chance::between(1, 4) * (chance::whole(0, 1) == 0 ? -1 : 1);
        // Brings the ball back to its starting height at the end. With 150 frames and vspeed 3
        // gravity is -0.04, and the ball turns after 75 frames, about 112 pixels away.
        ball->gravity = -ball->vspeed / (time / 2.0);
        ball->sprite = spr_ball_collision_full_3xscale;
        bullet_count = 0;
        return;
    }
    for (int i = 0; i < volley.lights; i++) {
        if (volley.kind == Volley::small_lights) thrown(3, 6 + 2 * i + chance::whole(0, 6), 40 + 4 * i + chance::whole(0, 15));
        if (volley.kind == Volley::thick_lights) thick(i);
        if (volley.kind < Volley::quick_lights) continue;
        // Checked before each light and counting those of earlier volleys too, so a quick volley
        // can be cut short when many are still about.
        if (count<obj_darud_lightemup_bullet>() >= (volley.kind == Volley::quick_lights ? 10 : 14)) continue;
        thrown(1, i + chance::whole(0, 1), 20 + 4 * i + chance::whole(0, 4));
    }
    // The index after the last light makes the thick one the latest of the volley.
    if (volley.thick_one) thick(volley.lights);
    if (volley.kind != Volley::thick_lights) bullet_count++;
}

// --- After the last hit --------------------------------------------------------------------------------------------------------

void obj_darud_fighter::change_channel() {
    const Ref<obj_lightemup_controller> controller = the<obj_lightemup_controller>();
    snd_play(snd_channel_change, 1.8, 1 + pitchchange);
    controller->transitioninit = obj_lightemup_controller::other_channel;
    controller->extra_timer = 9;
    shaketimer = 1;
}

// White and silence, then one channel after the other, faster and faster, until the television is turned off.
void obj_darud_fighter::end_light_game() {
    constexpr int silent_at = 120, zaps_from = 240, last_channels = 1000, over_at = 1090;
    // Each stage below waits for one exact frame. The only jump in the count, to last_channels,
    // goes past none of them that is still to come.
    const int t = ++lightemuptimer;
    const Ref<> hud = the<obj_darud_minigame_ui>();
    const double in_front = (hud ? hud->depth : depth) - 100;
    if (t == 1) {
        snd_stop(snd_channel_static);
        if (!snd_is_playing(snd_tv_static)) mus_volume(global::batmusic[1], 0);
        snd_play(snd_host_end);
        white = scr_fadeout(20);
        white->colour = colour::white;
        white->depth = in_front;
        if (const Ref<obj_darud_enemy_bg> background = the<obj_darud_enemy_bg>()) background->speedup = 0, background->slowdown = 1;
    }
    if (t == silent_at) {
        const Ref<> back = scr_fadein(60);
        back->colour = colour::white;
        back->depth = in_front;
    }
    // One frame after the fade-in is made, so that the two whites overlap and the picture doesn't
    // show between them.
    if (t == silent_at + 1 && white) white->destroy();
    if (t == zaps_from) change_channel();
    // The pause between channels shrinks from 65 frames at zaps_from to 34 after 150 frames, and
    // stops at 3.
    changechanneltimermax = std::max(65 - 62 * (t - zaps_from) / 300.0, 3.0);
    if (t >= zaps_from && !exists<obj_tvturnoff_reroriz>() && ++changechanneltimer >= changechanneltimermax) {
        change_channel();
        changechanneltimer = 0;
        // Below 4, which is reached 296 frames after zaps_from, the count skips ahead. What
        // remains is about 90 frames with a change every third one.
        if (changechanneltimermax < 4 && t < last_channels) lightemuptimer = last_channels;
        pitchchange += 0.02;
    }
    if (t == over_at) {
        snd_stop(snd_channel_static);
        const Ref<obj_tvturnoff_reroriz> off = make<obj_tvturnoff_reroriz>(x, y);
        const Ref<> battle = the<obj_battlecontroller>();
        off->depth = (battle ? battle->depth : depth) - 100;
        off->darudending = global::specialbattle != battle_end::runs_back;  // the next scene removes the black
        off->kind = off->darudending ? obj_tvturnoff_reroriz::to_room : obj_tvturnoff_reroriz::battle;
        if (!off->darudending) off->black = 6;  // until the battle is removed
        // Captures nothing and looks up its objects when it runs, so it doesn't depend on this
        // fighter still being there. skipvictory has to be set before the battle is won.
        off->on_black = [] {
            the<obj_battlecontroller>()->skipvictory = true;
            scr_wincombat();
            safe_delete(the<obj_darud_enemy>());
            destroy_all<obj_screen_channel_change>();
        };
    }
}
