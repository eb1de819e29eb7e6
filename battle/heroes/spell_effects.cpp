/*
 * Plays the spells as short-lived objects that count frames and destroy themselves at the end.
 * Each make function places an object and then hands it its data, so the constructors cannot use
 * that data yet. The arc, the ice and FrostFall carry a Blow and pass it to scr_damage_enemy() at
 * a fixed frame, after checking that the enemy is still in the fight. The mist pacifies a tired
 * enemy, while the Zs and the healing sparkles are only pictures. The mist, the ice and FrostFall
 * count in draw(), so their timing and even their damage depend on being drawn.
 */
#include "battle/heroes/spell_effects.hpp"

#include <numbers>

#include "battle/enemy.hpp"
#include "battle/flash.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/numbers.hpp"
#include "battle/outcomes.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/shake.hpp"
#include "pictures/battle.hpp"
#include "sounds/battle.hpp"
#include "sounds/impacts.hpp"
#include "sounds/things.hpp"

// --- Zivo Redivi: an arc of rude energy ------------------------------------------------------------------------------------------------------

struct obj_brashbuster_anim : Object<obj_brashbuster_anim> {
    Blow blow{};
    bool red = false;
    int timer = 0;
    // The arc waits until frame 12 and then flies for 14 frames.
    static constexpr int flies_from = 12, arrives_at = 26;

    obj_brashbuster_anim() { depth = layer::spells; }
    void step() override {
        timer++;
        // Read anew in each frame, so that the arc still arrives if the enemy moves.
        const double ex = global::enemy[blow.enemy].x, ey = global::enemy[blow.enemy].y;
        if (timer == flies_from) {
            snd_play(snd_buster);
            direction = direction_to(x, y, ex, ey) + 20;
        }
        if (timer > flies_from && timer < arrives_at) {
            // The share is squared to make the arc gather speed. At frame 19 it is 0.5: the arc
            // has covered a quarter of the way, and is lifted by the full 60 pixels of the sine.
            const double share = (timer - flies_from) / static_cast<double>(arrives_at - flies_from);
            x = lerp(xstart, ex, share * share);
            y = lerp(ystart, ey, share * share) - 60 * std::sin(share * std::numbers::pi);
            const Ref<obj_afterimage_grow> trail = make<obj_afterimage_grow>(x, y);
            trail->sprite = spr_attack_mash1;
            trail->colour = tint();
            trail->xscale = trail->yscale = 0.6;
            // One deeper than the arc, so that the trail stays behind it.
            trail->depth = depth + 1;
        }
        if (timer == arrives_at) {
            snd_play(snd_impact);
            scr_shakescreen();
            // Nine shards at steps of 40 degrees make a full circle.
            for (int i = 0; i < 9; i++) {
                const Ref<obj_afterimage> shard = make<obj_afterimage>(ex, ey);
                shard->sprite = spr_attack_mash1;
                shard->colour = tint();
                shard->direction = 40 * i;
                shard->speed = 10;
                shard->friction = 0.6;
                shard->depth = depth;
            }
            // The enemy may have left the fight during the flight. The impact is shown all the
            // same, but only an enemy who is still there takes damage.
            if (in_fight(blow.enemy)) {
                // number_over_enemy() stacks by this count, so the new number starts again at the
                // lowest place.
                global::enemy[blow.enemy].numbers = 0;
                scr_damage_enemy(blow.enemy, blow.damage, blow.caster)->delay = 4;
            }
            destroy();
        }
    }
    void draw() override {
        if (timer < flies_from || timer >= arrives_at) return;
        draw::sprite(spr_attack_mash1, timer / 2, x, y, {1.4, 1.4, timer * 30.0, tint(), 1});
    }
    Colour tint() const { return red ? rgb(255, 60, 60) : rgb(255, 60, 255); }
};

// The caster's slot must have a hero object, since the arc starts from its position. make() also
// sets the starting point from which the flight is measured.
void make_buster(const Blow& blow, bool red) {
    const Ref<obj_heroparent> hero = global::hero[blow.caster].instance;
    const Ref<obj_brashbuster_anim> arc = make<obj_brashbuster_anim>(hero->x + 60, hero->y + 30);
    arc->blow = blow;
    arc->red = red;
}

// --- Pacify ----------------------------------------------------------------------------------------------------------------------------------

struct obj_pacifyspell : Object<obj_pacifyspell> {
    // Shows how a pacifying spell turned out, without deciding it: a ring of Zs if it worked, or a
    // passing tint on the enemy if it failed. Only the tint uses the target and the colour.
    Ref<> target;
    bool fail = false;
    Colour flashcolor = colour::blue;
    int timer = 0, letters = 0;

    void step() override { fail ? tint() : sleep(); }

    // A ring of Zs.
    void sleep() {
        // True in the first step only, because `letters` is 1 from then on.
        if (letters == 0 && timer == 0) snd_play(snd_spell_pacify);
        // The timer starts at 0, so the first Z comes at once and the others at every second step,
        // nine in 17 steps.
        if (--timer > 0) return;
        timer = 2;
        const Ref<obj_afterimage_grow> z = make<obj_afterimage_grow>(x, y);
        z->sprite = spr_spare_z;
        z->speed = 12;
        z->direction = 40 * letters;
        z->friction = 1;
        z->depth = layer::numbers;
        if (++letters >= 9) destroy();
    }

    void tint() {
        constexpr int is_there_at = 8, is_back_at = 16;  // frames
        // The enemy may disappear before the tint is over.
        if (!target) return destroy();
        timer++;
        const bool comes = timer <= is_there_at;
        const Colour goal = comes ? flashcolor : colour::white;
        // Takes one byte out of the packed colour and moves it by a share of what is left to go.
        // Towards 0, a channel at 255 falls to 224, then 197, and is at 89 after eight frames.
        const auto part = [&](int shift) { return static_cast<int>(lerp(target->colour >> shift & 255, goal >> shift & 255, comes ? 0.12 : 0.16)); };
        target->colour = rgb(part(0), part(8), part(16));
        if (timer <= is_back_at) return;
        // The steps back get ever smaller and need not reach white, so it is set exactly at the
        // end.
        target->colour = colour::white;
        destroy();
    }
};

// The enemy must not be null: its slot number gives the position.
void make_pacify(Ref<obj_monsterparent> enemy, bool works, Colour flash) {
    const Ref<obj_pacifyspell> spell = make<obj_pacifyspell>(global::enemy[enemy->myself].x, global::enemy[enemy->myself].y);
    spell->target = enemy;
    spell->fail = !works;
    spell->flashcolor = flash;
}

// --- Mist and ice ------------------------------------------------------------------------------------------------------------------------------

struct obj_icespell_hexagon : Object<obj_icespell_hexagon> {
    // False: it hangs still until its owner destroys it. True: it turns and curves, and removes
    // itself.
    bool spins = false;
    double rotspeed = 4;
    int timer = 0;
    obj_icespell_hexagon() {
        sprite = spr_icespell_hexagon;
        xscale = yscale = 1.5;
        depth = layer::spells - 2;
    }
    void step() override {
        if (!spins) return;
        angle += 2 * rotspeed;
        direction += 3 * rotspeed;
        // The fading starts only at the tenth step, since `alpha` is left alone while the first
        // condition is false. It then takes about ten more.
        if (++timer >= 10 && (alpha -= 0.1) <= 0) destroy();
    }
};

struct obj_spell_mist : Object<obj_spell_mist> {
    int myself = 0, initdelay = 0, siner = 0;
    bool success = false;
    obj_spell_mist() {
        sprite = spr_spell_mist;
        depth = layer::spells;
    }
    void draw() override {
        // Checked in each frame and not taken back, so an enemy who becomes tired while the mist
        // is forming still counts.
        if (in_fight(myself) && global::enemy[myself].tired) success = true;
        // The count passes 0 once on its way down, so the sounds play once.
        if (initdelay == 0) {
            snd_play(snd_ghostappear);
            if (success) snd_play(snd_spell_pacify);
        }
        if (--initdelay > 0) return;
        siner++;
        // For a tired enemy the mist is denser and lasts longer. At its peak the opacity is about
        // 1 instead of 0.7, before the factor of 0.8 below. Negative values are cut off, so the
        // end of the wave is invisible.
        const double opacity = std::max(0.0, std::sin(siner / 9.0) - 0.3 + (success ? 0.3 : 0)), amp = std::sin(siner / 9.0) * 30;
        const double dx = std::sin(siner / 6.0) * amp, dy = std::cos(siner / 6.0) * amp / 2;
        draw::sprite(sprite, siner / 5, x + dx, y + dy, {3, 2, 0, colour::white, 0.8 * opacity});
        // The mirrored copy swings the opposite way.
        draw::sprite(sprite, siner / 5, x - dx, y - dy, {-3, 2, 0, colour::white, 0.8 * opacity});
        // This is the one frame in which the mist takes effect. The outcome is stored first, so
        // that it is already in place when spared() runs.
        if (success && siner == 12)
            if (const Ref<obj_monsterparent> enemy = global::enemy[myself].instance) {
                set_outcome(myself, outcome::pacified);
                enemy->spared();
            }
        // Up to eight flakes, at counts 3, 6 and so on to 24.
        if (success && siner <= 24 && siner % 3 == 0) {
            const Ref<obj_icespell_hexagon> flake =
                make<obj_icespell_hexagon>(x + 3 * width() * (chance::below(1) - 0.5), y + 2 * height() * (chance::below(1) - 0.5));
            flake->sprite = spr_icespell_snowflake;
            flake->xscale = flake->yscale = 0.5;
            flake->spins = true;
            flake->rotspeed = chance::below(5);
        }
        if (siner >= 40) destroy();
    }
};
void make_mist(int enemy, int delay) {
    const Ref<obj_spell_mist> mist = make<obj_spell_mist>(global::enemy[enemy].x, global::enemy[enemy].y);
    mist->myself = enemy;
    mist->initdelay = delay;
}

struct obj_icespell : Object<obj_icespell> {
    Blow blow{};
    int timer = 0;
    // The three large hexagons. They appear at frames 1, 4 and 7, and so exist when the burst at
    // frame 10 reads their positions.
    std::array<Ref<obj_icespell_hexagon>, 3> hex;
    obj_icespell() { depth = layer::spells - 1; }

    void draw() override {
        timer++;
        if (timer == 1) snd_play(snd_ice);
        constexpr struct {
            int frame;
            double x, y;
        } places[] = {{1, -25, -20}, {4, 25, -20}, {7, 0, 20}};
        for (std::size_t i = 0; i < hex.size(); i++)
            if (timer == places[i].frame) hex[i] = make<obj_icespell_hexagon>(x + places[i].x, y + places[i].y);
        if (timer == 10)
            for (const Ref<obj_icespell_hexagon>& large : hex)
                for (int i = 0; i < 6; i++) {
                    // Six small ones fly out of each large one, 60 degrees apart. The large ones
                    // go one frame later.
                    const Ref<obj_icespell_hexagon> small = make<obj_icespell_hexagon>(large->x, large->y);
                    small->xscale = small->yscale = 0.75;
                    small->spins = true;
                    small->direction = 60 * i;
                    small->speed = 8;
                    small->friction = 0.2;
                }
        if (timer == 11)
            for (const Ref<obj_icespell_hexagon>& large : hex) large->destroy();
        if (timer == 15 && global::fighting) strike();
        if (timer >= 10 && timer <= 22) {
            const draw::Keep keep;
            // Fully opaque up to frame 12, then fading to 0 at frame 22.
            draw::state().alpha = std::clamp(2.2 - timer / 10.0, 0.0, 1.0);
            // Three outlines side by side make one thick ring. Its radius grows by 6 in each
            // frame, from 0 at frame 10 to 72 at frame 22.
            for (int i = 0; i < 3; i++) draw::circle(x, y, std::abs(60 + i - 6.0 * timer), true);
        }
        if (timer >= 60) destroy();
    }
    void strike() const {
        const int slot = blow.enemy;
        const Ref<obj_monsterparent> enemy = global::enemy[slot].instance;
        if (!in_fight(blow.enemy)) return;
        global::enemy[slot].numbers = 0;
        // Has to come before the damage, because scr_damage_enemy() calls the enemy's defeat as
        // soon as no hit points are left. At 90 hit points a blow of 90 freezes, and one of 89
        // does not.
        if (blow.damage >= global::enemy[slot].hp && enemy && enemy->freezable) set_outcome(blow.enemy, outcome::frozen);
        scr_damage_enemy(blow.enemy, blow.damage, blow.caster);
        // Only a survivor flashes.
        if (in_fight(blow.enemy)) scr_oflash(enemy);
    }
};
void make_ice(const Blow& blow) { make<obj_icespell>(global::enemy[blow.enemy].x, global::enemy[blow.enemy].y)->blow = blow; }

// --- FrostFall -----------------------------------------------------------------------------------------------------------------------------------

struct obj_spell_frostfall_snowflake : Object<obj_spell_frostfall_snowflake> {
    double siner = 0;
    int timer = 0;
    obj_spell_frostfall_snowflake() {
        sprite = spr_frostfall_snowflake;
        depth = layer::numbers - 1;
        xscale = yscale = 2;
        gravity = -2;
    }
    void step() override {
        // The changing width, negative for half of the time, makes the flat picture seem to turn.
        xscale = std::sin(++siner) * 2;
        if (++timer >= 30) destroy();
    }
    void draw() override {
        draw_self();
        // Two copies swing up to 30 pixels to either side and cross in the middle.
        for (const int way : {-1, 1}) draw::sprite(sprite, 0, x + way * std::sin(siner / 3) * 30, y, {std::sin(siner / 3) * 2, 2, 0, colour::white, alpha});
    }
};

// Covers the screen with snow and strikes every enemy in the fight, whatever enemy the Blow names.
struct obj_spell_frostfall : Object<obj_spell_frostfall> {
    Blow blow{};
    int timer = 0;
    double bgalpha = 0, snowspeed = 0;
    obj_spell_frostfall() { depth = layer::numbers; }

    void draw() override {
        if (++timer == 1) snd_play(snd_frostfall);
        // The background reaches 0.5 at frame 10 and holds it. From frame 90 it takes 25 frames to
        // vanish, before the object ends at 120.
        if (timer <= 10) bgalpha = std::min(0.5, bgalpha + 0.05);
        if (timer >= 90) bgalpha = std::max(0.0, bgalpha - 0.02);
        // The wind picks up: frame 50 adds 30, and frame 100 adds 40.
        snowspeed += 20 + timer / 5.0;
        {
            const draw::Keep keep;
            draw::state().alpha = bgalpha;
            draw::rectangle(camerax() - 10, cameray() - 10, camerax() + 700, cameray() + 500, {colour::white, colour::white, colour::blue, colour::blue});
        }
        draw::sprite_tiled(spr_frostfall_snow, 0, snowspeed / 1.5, 6 * timer, {2, 2, 0, colour::white, bgalpha});
        draw::sprite_tiled(spr_frostfall_snow, 0, snowspeed, 8 * timer, {2, 2, 0, colour::white, std::min(1.0, 2 * bgalpha)});
        if (timer >= 20 && timer <= 75)
            for (const auto& [left, top] : {std::pair{455, 560}, {500, 600}, {545, 520}}) {
                const Ref<obj_spell_frostfall_snowflake> flake = make<obj_spell_frostfall_snowflake>(camerax() + left, cameray() + top);
                // Each group starts at a later point of the swing than the one before, so that the
                // flakes form waves.
                flake->siner = timer / 2.0;
                flake->vspeed = std::sin(timer / 2.0) * 0.5;
            }
        // Without damage, only the animation is played.
        if (timer == 95 && blow.damage > 0 && global::fighting) strike();
        if (timer >= 120) destroy();
    }
    void strike() const {
        for (const int slot : slots) {
            const Ref<obj_monsterparent> enemy = global::enemy[slot].instance;
            if (!in_fight(slot) || !enemy) continue;
            global::enemy[slot].numbers = 0;
            // Must be set before the damage, since the enemy may be defeated within that call.
            // Survivors get it taken back below.
            enemy->fatal = true;
            // Each enemy gets its own random addition of whole points, up to 100.
            scr_damage_enemy(slot, blow.damage + std::floor(chance::below(101)), blow.caster);
            if (global::enemy[slot].hp <= 0) continue;
            enemy->fatal = false;
            scr_oflash(enemy);
        }
    }
};
void make_frostfall(const Blow& blow) { make<obj_spell_frostfall>()->blow = blow; }

// --- Healing ---------------------------------------------------------------------------------------------------------------------------------------

struct obj_healsparkle : Object<obj_healsparkle> {
    obj_healsparkle() {
        sprite = spr_healsparkle;
        frame_speed = 0.334;
        depth = layer::spells - 2;
        speed = 0.02;
        // Negative, so that the sparkle gets faster instead of slowing down.
        friction = -0.04;
        gravity = 0.08;
        gravity_direction = 90;
        xscale = yscale = 1.4;
    }
    void create() override { direction = chance::below(360); }
    void step() override {
        xscale = yscale = xscale + 0.08;
        if ((alpha -= 0.05) < 0) destroy();
    }
};
struct obj_healanim : Object<obj_healanim> {
    Ref<> target;
    Colour particlecolor = colour::white;
    int timer = 0;
    void step() override {
        // True in every second step, which makes eight sparkles in 15 steps.
        if (timer++ % 2 == 0) {
            const Ref<obj_healsparkle> sparkle = make<obj_healsparkle>(x + chance::below(60), y + chance::below(70));
            sparkle->colour = particlecolor;
        }
        if (timer > 14) destroy();
    }
};
// Needs a hero that exists. Its position is read once, so the sparkles do not follow it.
void make_heal_sparkle(Ref<> hero, Colour tint) {
    const Ref<obj_healanim> sparkles = make<obj_healanim>(hero->x, hero->y);
    sparkles->target = hero;
    sparkles->particlecolor = tint;
}
