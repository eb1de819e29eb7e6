// Boogie: Rova dances past the bullets. The enemy gains mercy until a hero is hit.
#include "battle/heroes/heroes.hpp"
#include "battle/numbers.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "enemies/vezuroror/vezuroror.hpp"
#include "party/party.hpp"
#include "pictures/heroes.hpp"
#include "sounds/battle.hpp"

namespace {
constexpr double first_mercy = 5, full_mercy = 100;
constexpr int first_point_after = 30;  // frames of bullets until the first point; then one per frame
constexpr int seen_after = 15;         // frames that the number stays when it is over
}  // namespace

struct obj_boogie : Object<obj_boogie> {
    Ref<obj_shadowman_enemy> fan;
    Ref<obj_dmgwriter> counter;
    // Frames of bullets since the last point.
    int timer = 0;
    FIELDS(timer)

    void step() override {
        // `over` is 0 during the dance and then counts frames: the number stays for 15 more, and
        // the next step destroys this object.
        if (over) {
            if (over++ > seen_after) destroy();
            else if (counter) counter->stay(counter->damage);
            return;
        }
        // Repeated every frame, so that bullets made later also aim at Rova.
        for (obj_regularbullet& bullet : each<obj_regularbullet>()) bullet.target = slot_of(who::rova);
        const bool bullets = scr_isphase(Phase::bullets);
        // Wounds and the clock count only during the bullets; a lost or beaten fan ends the dance
        // in any phase.
        if (!fan || !in_fight(fan->myself) || (bullets && (is_hero_hurt() || global::turntimer <= 1))) {
            scr_battle_sprite_reset("rova");
            over = 1;
            return;
        }
        // The number itself holds the points, so without it nothing more is gained.
        if (!counter) return;
        double points = counter->damage;
        // The timer runs during bullets only. The number goes from 5 to 6 at frame 30, then rises
        // each frame and reaches 100 at frame 124.
        const bool due = bullets && ++timer >= (points > first_mercy ? 1 : first_point_after);
        if (due && points < full_mercy) {
            timer = 0;
            points += 1;
            global::enemy[fan->myself].mercy += 1;
        }
        counter->stay(points);
    }

    // Has to be called before the first bullets: the dance ends as soon as a hero has less than is
    // stored here.
    void remember_health() {
        for (std::size_t who = who::rova; who <= who::duzazi; who++) health[who] = global::hp[who];
    }

private:
    std::array<double, 4> health{};
    int over = 0;
    bool is_hero_hurt() const {
        for (std::size_t who = who::rova; who <= who::duzazi; who++)
            if (global::hp[who] < health[who]) return true;
        return false;
    }
};

// Grants the first 5 mercy at once and hands the rest to obj_boogie, whose counter starts at the
// same 5.
void obj_shadowman_enemy::boogie() {
    double& mercy = global::enemy[myself].mercy;
    mercy = std::clamp(mercy + first_mercy, 0.0, full_mercy);
    snd_play_x(snd_mercy, 0.8, 1.4);
    const Ref<obj_boogie> run = make<obj_boogie>();
    run->fan = this;
    run->remember_health();
    run->counter = make<obj_dmgwriter>(global::enemy[myself].x, global::enemy[myself].y + 40);
    run->counter->type = obj_dmgwriter::mercy;
    run->counter->damage = first_mercy;
    run->counter->depth = depth - 99999;
    global::enemy[myself].numbers += 1;
    scr_battle_sprite_set("rova", spr_rova_dance, 0.25, true);
    scr_battle_sprite_actflash("rova");
    play_along();
}
