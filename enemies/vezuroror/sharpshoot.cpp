// Sharpshoot: the party shoots hearts at hats, socks and buttons. An enemy that had full mercy before leaves at the ninth hit.
#include "battle/heroes/heroes.hpp"
#include "core/autoplay.hpp"
#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/darud/encore/host.hpp"
#include "enemies/vezuroror/hearts.hpp"
#include "enemies/vezuroror/vezuroror.hpp"
#include "gfx/animations.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "party/party.hpp"
#include "pictures/battle.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/sharpshoot.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/vovazo.hpp"
#include "sounds/enemies.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

struct obj_vovazo_enemy;
struct obj_zavuvo_enemy;
struct obj_zezeruv_enemy;

namespace {

constexpr int aiming_time = 180;  // frames from the first shot on
constexpr double full_mercy = 100;
constexpr int hits_to_leave = 9;
constexpr draw::Point time_bar{240, 290};
constexpr int flies_off_for = 26, all_back_after = 10, hats_fall_for = 40;  // frames

// A kind of target.
struct Mark {
    // mark_of() compares this address with the enemy's type. floating has none, as it is what
    // remains when no type matches.
    Type* of;
    Sprite shape, hit;  // drawn over the dimmed enemy
    double mercy;
    bool flies_off;
    double pace = 0;  // sprite frames per frame; 0: moves with the enemy's animation
    Sprite pose{};    // of the enemy while it is a target; none: its usual one
};
// The marks keep pointers to these objects and test them by address, as in mark == &hat. Pass them
// by reference: a copy would count as neither hat nor socks.
const Mark hat{&type_of<obj_shadowman_enemy>(), spr_shadowman_idle_hat, {}, 10, true},
    socks{&type_of<obj_shadowman_enemy>(), spr_shadowman_idle_socks, {}, 10, true};
const Mark buttons[] = {{&type_of<obj_vovazo_enemy>(), spr_vovazo_sharpshoot2, spr_vovazo_spare_sharpshoot2, 5, false, 0.25, spr_vovazo_sharpshoot},
                        {&type_of<obj_zezeruv_enemy>(), spr_zezeruv_sharpshoot, spr_zezeruv_sharpshoot2, 5, false, 0.5, spr_zezeruv_sharpshoot4},
                        {&type_of<obj_zavuvo_enemy>(), spr_zavuvo_sharpshoot2, spr_zavuvo_sharpshoot2, 5, false, 1 / 6.0, spr_zavuvo_sharpshoot}};
const Mark& remote = buttons[0];  // its buttons light up in all colours
const Mark floating{nullptr, spr_sharpshoot_mark, {}, 10, true};

const Mark& mark_of(const obj_monsterparent& enemy, bool aims_at_hats) {
    if (&enemy.type() == hat.of) return aims_at_hats ? hat : socks;
    for (const Mark& it : buttons)
        if (&enemy.type() == it.of) return it;
    return floating;
}

}  // namespace

struct obj_sharpshoot;

// Collects the mercy of its hits; add_mercy_of_hits() hands it over when the shooting is over.
// After its last hit it can no longer be hit but keeps existing, because the mercy would be lost
// with it.
struct obj_sharpshoot_mark : Object<obj_sharpshoot_mark, obj_shadowman_sharpshoot_target> {
    Ref<obj_monsterparent> enemy;
    const Mark* mark = &floating;
    bool spare = false;  // the enemy had full mercy before: hits send it away
    int hits_left = hits_to_leave;
    double mercy = 0;  // added when the shooting is over
    int shake = 0;
    double darkness = 0;  // opacity of the black over the enemy
    bool dims = true;
    FIELDS(spare, hits_left, mercy, dims)

    obj_sharpshoot_mark() { xscale = yscale = 2; }
    draw::Point bullseye() const override {
        const double height = mark == &hat ? 0.1 : mark == &socks ? 0.9 : 0.5;  // share of the figure's height, from above
        return {x + width() / 2, y + this->height() * height};
    }

    // Reads the enemy's mercy before the first hit, so spare doesn't change during the shooting.
    // The usual sprites have to be saved before the pose overwrites them. The pose replaces both,
    // so that an enemy ready to be spared shows it, too.
    void aim_at(obj_monsterparent& it, const Mark& kind) {
        enemy = it;
        mark = &kind;
        sprite = mark->shape;
        spare = at_least(global::enemy[it.myself].mercy, full_mercy);
        usual_idle = it.idlesprite;
        usual_spared = it.sparedsprite;
        if (mark->pose) it.idlesprite = it.sparedsprite = mark->pose;
    }
    // Puts the usual sprites back if a pose had replaced them. Hat and socks have no pose, so the
    // bunny look from lose_hat() outlasts the mark.
    void destroyed() override {
        if (!enemy || !mark->pose) return;
        enemy->idlesprite = usual_idle;
        enemy->sparedsprite = usual_spared;
    }

    void alarm0() override { gone = true; }
    // A target that can't be hit any more just spins and no longer follows the enemy. This test
    // comes before the one for a missing enemy, so a mark whose enemy was sent away isn't
    // destroyed here.
    void end_step() override {
        if (!hittable) {
            angle -= 4;
            return;
        }
        if (!enemy) return destroy();
        depth = enemy->depth - 1;
        if (mark->pace > 0) play();
        else frame = enemy->siner;
        // One round takes 2 pi / 0.1, about 63 frames, on an ellipse 40 pixels wide and 24 high.
        // The random start keeps several marks out of step.
        wander += mark == &floating ? 0.1 : 0;
        x = enemy->x + (mark == &floating ? enemy->width() / 2 + 20 * std::sin(wander) : 0);
        y = enemy->y + (mark == &floating ? enemy->height() / 2 + 12 * std::cos(wander) : 0);
    }

    // Includes the mercy that still waits in the mark: an enemy with 80 is satisfied after two
    // hits of 10. The enemy must exist.
    bool satisfied() const { return !spare && at_least(global::enemy[enemy->myself].mercy + mercy, full_mercy); }

    // Without spare, a hit adds mercy, and the target stays until the sum reaches full mercy. With
    // spare, hits add nothing: the first eight return early, and the ninth brings hits_left to 0
    // and goes on to fly_off().
    void be_hit() override {
        shake = 6;
        if (mark == &remote) snd_play_pitch(snd_remote_click, 0.8 + chance::below(0.4));
        else snd_play(snd_heart_hit);
        if (mark->hit) {
            sprite = mark->hit;
            frame = 0;
        }
        flickers_for = 5 * frames_per_colour;
        if (!spare) mercy += mark->mercy;
        else if (--hits_left > 0) return;
        enemy->was_shot_at();
        if (!spare && !satisfied()) return;
        hittable = false;  // for the other hearts of this volley, too
        if (spare || mark->flies_off) fly_off();
    }

    void draw() override {
        darkness = scr_approach(darkness, dims ? 0.45 : 0, 0.05);
        if (enemy && enemy->visible && enemy->alpha > 0 && darkness > 0) {
            const draw::Keep keep;
            // Keep limits the solid black to this block, so that the target below is drawn in its
            // own colours.
            draw::state().solid = true;
            draw::state().solid_colour = colour::black;
            draw::sprite(enemy->current_sprite(), enemy->siner, enemy->x, enemy->y, {2, 2, 0, colour::white, darkness});
        }
        if (!hittable && !flies) return;
        const double dx = shake > 0 ? chance::below(2 * shake) - shake : 0;
        shake = std::max(0, shake - 1);
        if (mark == &remote) light_up();
        draw::sprite(sprite, frame, x + dx, y, look());
    }

private:
    static constexpr int frames_per_colour = 3;
    Sprite usual_idle, usual_spared;  // of the enemy
    int flickers_for = 0;             // frames left
    double glow = 0;
    Colour next = colour::white;

    // A hit sprite runs once, then the shape returns. The remote's hit sprite stays, and
    // light_up() tells by it that the buttons have been hit.
    void play() {
        frame += mark->pace;
        if (frame < draw::sprite_frames(sprite)) return;
        frame = 0;
        if (mark != &remote) sprite = mark->shape;
    }
    // The buttons pulse in red and yellow, and flicker in random colours after a hit.
    void light_up() {
        if (sprite == mark->shape) {
            colour = merge_colour(colour::red, colour::yellow, 0.5 + 0.5 * std::sin(glow += 0.5));
        } else if (flickers_for > 0) {
            // A new colour is chosen at every third frame: a random one with 15, 12, 9 and 6
            // frames left, and white with 3, so that the flicker ends in white.
            if (flickers_for % frames_per_colour == 0)
                next = flickers_for > frames_per_colour ? scr_make_color_hsv(chance::whole(0, 255), 250, 255) : colour::white;
            // The counter is lowered before the remainder is taken: 15 becomes 14, and 14 % 3 = 2
            // gives a share of 1/3. The next two frames give 1/2 and 1, so the third lands exactly
            // on the new colour.
            colour = merge_colour(colour, next, 1.0 / (1 + --flickers_for % frames_per_colour));
        } else {
            colour = colour::white;
        }
    }

    double wander = chance::below(6);
    bool flies = false;

    void fly_off() {  // out of the view, but it exists until the shooting is over and its mercy has been added
        flies = true;
        vspeed = -12;
        gravity = 1;
        hspeed = 20;
        alarm[0] = flies_off_for;
        snd_play(snd_hat_off);
        // lose_hat() sets bunny, by which drop_hats() later finds the enemies that need a new hat.
        // The cast holds because mark_of() gives the hat mark to this type alone.
        if (mark == &hat) {
            enemy.as<obj_shadowman_enemy>()->lose_hat();
            dims = false;
        }
        if (spare && !exists<obj_darud_board4_enemy>()) send_away();  // in the encore the host decides who leaves
    }
    void send_away();
};

// A new hat, which falls from above.
struct obj_shadowman_enemy_hat : Object<obj_shadowman_enemy_hat> {
    Ref<obj_shadowman_enemy> head;
    obj_shadowman_enemy_hat() {
        sprite = spr_shadowman_hat;
        xscale = yscale = 2;
        frame_speed = 0;
    }
    // Falls 4 pixels a frame and follows the head sideways. Once landed, it leaves the enemy in
    // the landing sprite for 11 frames, then restores the usual look, which also clears bunny, and
    // destroys itself. play() waits for that.
    void step() override {
        if (!head) return destroy();
        x = head->x;
        depth = head->depth - 1;
        if (landed > 0) {
            if (++landed > 11) {
                head->wear_as_always();
                destroy();
            }
            return;
        }
        y = std::min(y + 4, head->y + 4);
        if (y < head->y + 4) return;
        landed = 1;
        frame = 1;
        scr_shakeobj(head);
        snd_play(snd_hat_land);
        head->wear(spr_shadowman_hatland, spr_shadowman_hatland);
    }

private:
    int landed = 0;  // frames
};

struct obj_sharpshoot : Object<obj_sharpshoot> {
    Ref<obj_shadowman_enemy> host;  // the enemy whose ACT it is
    int timer = 0, since_first_shot = 0;
    FIELDS(timer, since_first_shot)

    void step() override { act.step(); }
    void draw() override {
        if (!aiming) return;
        const draw::Keep keep;
        draw::state().colour = rgb(0, 255, 255);
        const double left = camerax() + time_bar.x, top = cameray() + time_bar.y;
        // The bar shrinks from the right, but not to nothing: after 180 frames, 180 - 0.911 * 180
        // leaves about 16 pixels.
        draw::rectangle(left, top, left + aiming_time - 0.911 * since_first_shot, top + 10);
        draw::sprite(spr_dovezi_hourglass, 1, left, top + 5, {2, 2});
    }

private:
    // This call happens while the object is being built, before sharpshoot() has set host and
    // before the members below are initialised. play() uses host at once, so its body must not run
    // before the first act.step().
    Sequence act = play();
    bool aiming = false;
    Ref<obj_writer> keys;

    Sequence play() {
        const Ref<obj_darud_board4_enemy> boss = the<obj_darud_board4_enemy>();
        const bool hats = boss || exists<obj_zavuvo_enemy>() || global::encounterno == 132;
        host->reply(hats ? stringsetloc("* Everyone gets ready to knock the enemies' hats off!", "sharpshoot_hats")
                         : stringsetloc("* Everyone gets ready to knock the enemies' socks off!", "sharpshoot_socks"));
        take_aim();
        while (exists<obj_writer>()) co_await frames(1);
        // Has to come after the wait for the first text: it opens a writer itself, which would
        // keep that loop waiting.
        explain();
        set_up_marks(hats);
        // over() takes a missing cursor for the end of the shooting, so it must exist before the
        // loop starts.
        make<obj_shadowman_sharpshoot_cursor>(camerax() + 200, cameray() + 157);
        aiming = true;
        while (!over()) {
            sway();
            co_await frames(1);
        }
        aiming = false;
        stop();
        // These are the frames in which stop() lets the enemies glide back, before new hats fall
        // on them.
        co_await frames(all_back_after);
        drop_hats();
        if (exists<obj_shadowman_enemy_hat>()) co_await frames(hats_fall_for);
        while (exists<obj_shadowman_enemy_hat>()) co_await frames(1);
        add_mercy_of_hits();  // of hearts that were still on their way
        // Destroying the marks restores the enemies' sprites. Their mercy must have been handed
        // over by now.
        destroy_all<obj_shadowman_sharpshoot_target>();
        if (boss && boss->was_shot) co_await boss->fire(host);
        if (host) host->act_over();
        destroy();
    }

    static void take_aim() {
        scr_act_charsprite("duzazi", spr_duzazib_aim);
        scr_act_charsprite("daroz", spr_darozb_aim);
        scr_act_charsprite("rova", spr_rovab_aim);
        snd_play(snd_heart_shot);
    }
    void explain() {
        msgset(0, stringsetsubloc("* Aim with ~1~2 and ~3~4!&* Fire with ~5!", "sharpshoot_keys", scr_get_input_name(button::left),
                                  scr_get_input_name(button::right), scr_get_input_name(button::up), scr_get_input_name(button::down),
                                  scr_get_input_name(button::menu)));
        keys = scr_battletext_default(*host);
        keys->skipme = 1;
    }
    static void set_up_marks(bool hats) {
        for (obj_monsterparent& enemy : each<obj_monsterparent>()) {
            // Comes before the test below because sway() and stop() move the skipped enemies, too.
            scr_rememberxy(enemy);
            if (!in_fight(enemy.myself) || !enemy.visible) continue;
            if (const auto boss = Ref<>(enemy).as<obj_darud_board4_enemy>()) {
                boss->offer_nose();
                continue;
            }
            make<obj_sharpshoot_mark>(enemy.x, enemy.y)->aim_at(enemy, mark_of(enemy, hats));
        }
    }

    void sway() {
        timer++;
        if (keys) keys->visible = !button1_h() || timer / 4 % 2 == 0;  // blinks if the player fires with the wrong key
        // The clock starts with the first heart and runs on when no heart is in the air.
        if (since_first_shot > 0 || exists<obj_shadowman_sharpshoot_heart>()) since_first_shot++;
        for (obj_monsterparent& enemy : each<obj_monsterparent>()) {
            // The height is computed afresh from ystart, one swing in about 94 frames. The x below
            // is a running sum instead: it drifts up to about 48 pixels to the right and back
            // within about 75 frames, so stop() needs the remembered place.
            enemy.y = enemy.ystart + 50 * std::sin(timer / 15.0);
            if (const auto player = Ref<>(enemy).as<obj_shadowman_enemy>()) player->x += 2 * std::sin(timer / 12.0);
        }
    }
    bool over() const {
        if (!exists<obj_shadowman_sharpshoot_cursor>() || since_first_shot >= aiming_time) return true;
        for (const obj_monsterparent& enemy : each<obj_monsterparent>())
            if (enemy.visible && in_fight(enemy.myself)) return false;
        return true;
    }
    // The exchange empties a mark, so the second call in play() adds just what later hits have
    // brought. If the boss was shot, no mercy is given here.
    static void add_mercy_of_hits() {
        const Ref<obj_darud_board4_enemy> boss = the<obj_darud_board4_enemy>();
        if (boss && boss->was_shot) return;
        for (obj_sharpshoot_mark& it : each<obj_sharpshoot_mark>())
            if (it.enemy && it.mercy > 0) it.enemy->add_mercy(std::exchange(it.mercy, 0));
    }
    static void stop() {
        for (obj_sharpshoot_mark& it : each<obj_sharpshoot_mark>()) it.dims = false;
        add_mercy_of_hits();
        for (obj_monsterparent& enemy : each<obj_monsterparent>()) scr_move_to_rememberxy(enemy, all_back_after);
        for (obj_shadowman_sharpshoot_cursor& it : each<obj_shadowman_sharpshoot_cursor>()) it.stopshooting = true;
        destroy_all<obj_writer>();
        scr_act_charsprite_end();
    }
    static void drop_hats() {
        for (obj_shadowman_enemy& it : each<obj_shadowman_enemy>()) {
            if (!it.bunny || !it.visible) continue;
            make<obj_shadowman_enemy_hat>(it.x, cameray())->head = it;
            snd_play(snd_hat_drop);
        }
    }
};

// The enemy whose ACT it is leaves after the ACT. All others leave at once.
void obj_sharpshoot_mark::send_away() {
    // play() still uses host at its end, for boss->fire() and act_over(), so this enemy has to
    // stay until then.
    if (const Ref<obj_sharpshoot> act = the<obj_sharpshoot>(); act && Ref<>(act->host) == Ref<>(enemy)) enemy->leave_after_act();
    else enemy->spared();
}

void obj_shadowman_enemy::sharpshoot() {
    plays_act();
    make<obj_sharpshoot>()->host = this;
}
