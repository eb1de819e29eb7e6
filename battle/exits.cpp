#include "battle/exits.hpp"

#include <numbers>

#include "battle/enemy.hpp"
#include "battle/outcomes.hpp"
#include "battle/recruit_label.hpp"
#include "battle/stand_ins.hpp"
#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "party/recruits.hpp"
#include "pictures/battle.hpp"
#include "sounds/battle.hpp"
#include "sounds/fanfares.hpp"

namespace {

enum { lost_word = 7, frozen_word = 12, recruit_word = 6 };  // pictures of spr_battlemsg

template <class T>
Ref<T> picture_of(obj_monsterparent& enemy, Sprite worn) {
    const Ref<T> picture = make<T>(enemy.x, enemy.y);
    picture->sprite = worn;
    picture->frame_speed = 0;
    picture->xscale = enemy.xscale;
    picture->yscale = enemy.yscale;
    picture->depth = enemy.depth;
    return picture;
}

}  // namespace

// A word, or how many of how many, over the enemy's place.
struct obj_recruitanim : Object<obj_recruitanim> {
    int word = recruit_word;
    int firstnumber = 0, secondnumber = 0;
    int age = 0;
    FIELDS(firstnumber, secondnumber)

    obj_recruitanim() { depth = -30; }
    void draw() override {
        constexpr int rises = 10, stays = 50, fades = 15;
        age++;
        const double up = 20 * scr_ease_out(std::min(1.0, age / static_cast<double>(rises)), ease::back),
                     opacity = std::min(1.0, 1 - (age - stays) / static_cast<double>(fades));
        draw::sprite(scr_loc_get_sprite("spr_battlemsg"), word, x, y - up, {1, 1, 0, colour::white, opacity});
        if (secondnumber > 0) {
            const draw::Keep keep;
            scr_loc_set_draw_font("mainbig");
            draw::state().align = draw::Align::centre;
            draw::state().alpha = opacity;
            draw::state().colour = colour::yellow;
            draw::text(x, y - up + 14, fmt::format("{}/{}", firstnumber, secondnumber));
        }
        if (age > stays + fades) destroy();
    }
};

// Turns round, sweats, and is off.
struct obj_defeatanim : Object<obj_defeatanim> {
    int timer = 0;
    void step() override {
        constexpr int thinks = 15;
        if (++timer < thinks) {
            x = xstart + (timer % 4 < 2 ? 2 : -2);
            return;
        }
        if (timer == thinks) {
            snd_play(snd_run_off);
            hspeed = 8;
            friction = -1;
        }
        if (timer > thinks + 25) destroy();
    }
};

struct obj_deathanim : Object<obj_deathanim> {
    double gone = 0;
    void draw() override {
        gone += 0.04;
        const double h = draw::sprite_height(sprite), fallen = std::floor(h * gone);
        draw::sprite_part(sprite, 0, {0, fallen, static_cast<double>(draw::sprite_width(sprite)), h - fallen}, x, y + fallen * yscale, look());
        if (gone >= 1) destroy();
    }
};

struct obj_sparestar : Object<obj_sparestar> {
    obj_sparestar() {
        sprite = spr_sparestar;
        depth = -10;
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
        if (timer > 5) x += 4;
        if (timer > 5) alpha -= 0.08;
        if (alpha <= 0) destroy();
    }
};

void scr_defeatrun(obj_monsterparent& enemy) {
    const int type = global::monstertype[at(enemy.myself)];
    const bool frozen = outcome_of(enemy.myself) == outcome::frozen;
    const auto say = [&](int word) {
        const Ref<obj_recruitanim> label = make<obj_recruitanim>(global::monsterx[at(enemy.myself)], global::monstery[at(enemy.myself)] - 40);
        label->word = word;
    };
    if (frozen) say(frozen_word);
    if (frozen || (enemy.recruitable && global::flag[flag_no_recruits] == 0)) {
        global::flag[flag_violence] = 1;
        if (enemy.recruitable && !recruit_lost(type)) {
            lose_recruit(type);
            if (!frozen) say(lost_word);
        }
    }
    if (frozen) picture_of<obj_frozennpc>(enemy, enemy.hurtsprite)->inbattle = 1;
    else if (enemy.fatal) picture_of<obj_deathanim>(enemy, enemy.hurtsprite);
    else picture_of<obj_defeatanim>(enemy, enemy.hurtsprite);
    enemy.destroy();
}

void scr_spareanim(obj_monsterparent& enemy) { picture_of<obj_spareanim>(enemy, enemy.sparedsprite ? enemy.sparedsprite : enemy.idlesprite); }
Ref<> scr_fakespare(obj_monsterparent& enemy) {
    enemy.visible = false;
    return picture_of<obj_spareanim>(enemy, enemy.sparedsprite);
}

void show_recruit_count(obj_monsterparent& enemy) {
    snd_play(snd_twinkle);
    const Ref<obj_recruitanim> label = make<obj_recruitanim>(global::monsterx[at(enemy.myself)], global::monstery[at(enemy.myself)] - 40);
    label->firstnumber = recruit_progress(global::monstertype[at(enemy.myself)]);
    label->secondnumber = enemy.recruitcount;
}

void show_recruit_count(double x, double y, int recruit) {
    snd_play(snd_twinkle);
    const Ref<obj_recruitanim> label = make<obj_recruitanim>(x, y);
    label->firstnumber = recruit_progress(recruit);
    label->secondnumber = scr_recruit_info(recruit).spares;
}

void obj_oflash::step() {
    siner += 0.2;
    if (follow && target) x = target->x, y = target->y;
    if (siner > std::numbers::pi) destroy();
}
void obj_oflash::draw() {
    const draw::Keep keep;
    draw::state().solid = true;
    draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour::white, std::sin(siner)});
}
Ref<obj_oflash> scr_oflash(Ref<> figure, bool follow) {
    const Ref<obj_oflash> flash = make<obj_oflash>(figure->x, figure->y);
    flash->sprite = figure->sprite;
    flash->frame = figure->frame;
    flash->frame_speed = 0;
    flash->xscale = figure->xscale;
    flash->yscale = figure->yscale;
    flash->depth = figure->depth - 1;
    flash->target = figure;
    flash->follow = follow;
    return flash;
}
