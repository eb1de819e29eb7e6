/*
 * Replaces an enemy that leaves the battle by a picture that plays its exit. The picture copies
 * what it needs from the enemy, so it doesn't depend on the enemy's object afterwards. A defeat
 * also settles the lost recruit and the violence flag before it destroys the enemy; the two spare
 * functions leave the enemy's object to their caller.
 */
#include "battle/exits.hpp"

#include "battle/back.hpp"
#include "battle/enemy.hpp"
#include "battle/layers.hpp"
#include "battle/outcomes.hpp"
#include "battle/recruit_label.hpp"
#include "battle/stand_ins.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "party/recruits.hpp"
#include "pictures/battle.hpp"
#include "sounds/battle.hpp"
#include "sounds/fanfares.hpp"

namespace {

template <class T>
Ref<T> picture_of(obj_monsterparent& enemy, Sprite worn) {
    const Ref<T> picture = make<T>(enemy.x, enemy.y);
    picture->sprite = worn;
    // Holds the sprite still; the exits move, cut or fade one picture.
    picture->frame_speed = 0;
    picture->xscale = enemy.xscale;
    picture->yscale = enemy.yscale;
    picture->depth = enemy.depth;
    throw_shadow(picture);
    return picture;
}

}  // namespace

// A defeated enemy that hesitates, then runs away.
struct obj_defeatanim : Object<obj_defeatanim> {
    int timer = 0;
    void step() override {
        constexpr int hesitation = 15;
        // Trembles 2 pixels to either side of its place, changing sides every two frames, for 14
        // frames.
        if (++timer < hesitation) {
            x = xstart + (timer % 4 < 2 ? 2 : -2);
            return;
        }
        if (timer == hesitation) {
            snd_play(snd_run_off);
            depth = layer::numbers - 1;  // in front of the damage numbers
            hspeed = 8;
            // Negative friction adds speed, so the run gets faster each frame.
            friction = -1;
        }
        if (timer > hesitation + 25) destroy();
    }
};

struct obj_deathanim : Object<obj_deathanim> {
    double gone = 0;
    void draw() override {
        gone += 0.04;
        // Whole rows vanish from the top while the rest stays in place. With a sprite 52 high,
        // `gone` at 0.2 cuts 10 rows, and the remainder is drawn 10 rows lower, times the scale.
        const double h = draw::sprite_height(sprite), fallen = std::floor(h * gone);
        draw::sprite_part(sprite, 0, {0, fallen, static_cast<double>(draw::sprite_width(sprite)), h - fallen}, x, y + fallen * yscale, look());
        if (gone >= 1) destroy();
    }
};

struct obj_sparestar : Object<obj_sparestar> {
    obj_sparestar() {
        sprite = spr_sparestar;
        depth = layer::spells;
        vspeed = -4;
        gravity = 0.3;
    }
    void step() override {
        if ((alpha -= 0.04) <= 0) destroy();
    }
};

struct obj_spareanim : Object<obj_spareanim> {
    int timer = 0;
    void step() override {
        if (timer++ == 0) {
            snd_play(snd_spare);
            for (int i = 0; i < 8; i++) {
                const Ref<obj_sparestar> star = make<obj_sparestar>(x + chance::below(width()), y + chance::below(height()));
                star->hspeed = -3 + chance::below(6);
            }
        }
        // After five steps in place it slides right and fades. From full alpha that takes 13
        // steps, or 52 pixels.
        if (timer > 5) x += 4;
        if (timer > 5) alpha -= 0.08;
        if (alpha <= 0) destroy();
    }
};

void scr_defeatrun(obj_monsterparent& enemy) {
    const int type = global::enemy[enemy.myself].type;
    const bool frozen = outcome_of(enemy.myself) == outcome::frozen;
    if (frozen) show_last_word(enemy, LastWord::frozen);
    // Freezing counts as violence in any case; another defeat counts only if the enemy is
    // recruitable and recruits aren't switched off.
    if (frozen || (enemy.recruitable && global::flag[flag_no_recruits] == 0)) {
        global::flag[flag_violence] = 1;
        if (enemy.recruitable && !recruit_lost(type)) {
            lose_recruit(type);
            // A frozen enemy already shows its own word, so this one is left out.
            if (!frozen) show_last_word(enemy, LastWord::lost);
        }
    }
    if (frozen) picture_of<obj_frozennpc>(enemy, enemy.hurtsprite)->inbattle = 1;
    else if (enemy.fatal) picture_of<obj_deathanim>(enemy, enemy.hurtsprite);
    else picture_of<obj_defeatanim>(enemy, enemy.hurtsprite);
    // Last, because the pictures above still read from the enemy.
    enemy.destroy();
}

void scr_spareanim(obj_monsterparent& enemy) { picture_of<obj_spareanim>(enemy, enemy.sparedsprite ? enemy.sparedsprite : enemy.idlesprite); }
// Only looks like sparing: no reward, outcome or recruit is counted, and the hidden enemy keeps
// its slot.
Ref<> scr_fakespare(obj_monsterparent& enemy) {
    enemy.visible = false;
    return picture_of<obj_spareanim>(enemy, enemy.sparedsprite);
}
