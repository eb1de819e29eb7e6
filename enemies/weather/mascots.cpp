/*
 * Runs an attack in which a sun and a cloud throw weather across the box. The pattern creates the
 * attack object and hands it the turn's values; the first step then picks a play and places the
 * mascots. From then on each step moves both, counts their shot timers and throws when the play's
 * pause is over. Thrown weather looks for other kinds nearby and either turns into hearts or
 * vanishes, depending on the couple's turn. The box has to exist throughout, since positions are
 * taken from it, and the attack ends itself when the box is gone.
 */
#include "enemies/weather/mascots.hpp"

#include "battle/balloons.hpp"
#include "battle/bullets/box.hpp"
#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/weather/weather.hpp"
#include "engine/collide.hpp"
#include "gfx/markers.hpp"
#include "party/elements.hpp"
#include "pictures/cast.hpp"
#include "pictures/couple.hpp"
#include "pictures/props.hpp"
#include "pictures/suits.hpp"
#include "pictures/weather.hpp"
#include "sounds/weather.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

constexpr int still_in_love = 2;                       // the last of the couple's turns in which two kinds of weather turn into hearts
constexpr double stand_apart = 72, stand_above = 116;  // pixels from the box's centre
constexpr double pull_back = 0.2;                      // pull to the other side
constexpr double weather_damage = 60;                  // hit points, before the armor
constexpr int appears_for = 8;                         // frames
constexpr Colour pale_pink = rgb(255, 204, 255);

}  // namespace

// --- The pattern ---------------------------------------------------------------------------------------------------------------------------

struct Mascots : Pattern {
    // An attack that is already running is left alone, so a second call doesn't add more mascots.
    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (exists<obj_dezoda_mascotattack>() || !box) return;
        const Ref<obj_dezoda_mascotattack> attack = it.place<obj_dezoda_mascotattack>(box->x, box->y);
        attack->attacktype = static_cast<int>(it.special);
        attack->favored = static_cast<int>(it.side);
        attack->weather = it.difficulty;
        const Ref<obj_dezoda_rerozi_controller> couple = the<obj_dezoda_rerozi_controller>();
        // Repeats vary the same play: 0 is plain, 1 swaps the sides, 2 throws from below and 3
        // does both. Without the couple the plain form is used.
        const int repeats = couple ? couple->repeats() : 0;
        attack->mirrored = repeats % 2 == 1;
        attack->from_below = repeats >= 2;
    }
    // In the last turn, the remaining partner talks during the attack.
    Sequence play(obj_dbulletcontroller& it) override {
        // Only the fountain has lines; for the other plays the sequence ends at once.
        if (static_cast<int>(it.special) < obj_dezoda_mascotattack::fountain) co_return;
        struct Line {
            double from, to;  // frames left of the turn
            Mood mood;
            Text words;
            double aside = 40, lower = -70, style = balloon::to_text_above;
        };
        using namespace balloon;
        const Line hers[] = {{500, 400, Mood::gleeful, {"Nice move,&huh, Rerozi!?", "couple_nice_rerozi"}},
                             {350, 250, Mood::nervous, {"... Rerozi?", "couple_where_rerozi"}},
                             {200, 100, Mood::sad, {"... oh...", "couple_oh_hers"}}};
        const Line his[] = {{500, 400, Mood::gleeful, {"Nice move,&huh, Dezoda!?", "couple_nice_dezoda"}, -60, 70, langopt(hangs_152, hangs_176)},
                            {350, 250, Mood::nervous, {"...&Dezoda?", "couple_where_dezoda"}, langopt(-5.0, -60.0), 70, langopt(hangs_100, hangs_120)},
                            {200, 100, Mood::sad, {"...&oh...", "couple_oh_his"}, -5, 70, langopt(hangs_100, hangs_84)}};
        // A side of 0 means that the sun is favoured, so Rerozi is the one who talks.
        const bool sun = it.side < 1;
        const Ref<obj_weather_partner> who = sun ? Ref<obj_weather_partner>(the<obj_rerozi_enemy>()) : Ref<obj_weather_partner>(the<obj_dezoda_enemy>());
        // The turn timer counts down, so from is larger than to. The first line appears once the
        // timer is below 500 and is removed once it is below 400.
        for (const Line& line : sun ? his : hers) {
            while (global::turntimer >= line.from) co_await frames(1);
            who->head = line.mood;
            global::typer = speech::enemy;
            msgset(0, line.words());
            scr_enemyblcon(who->x + line.aside, global::enemy[who->myself].y + line.lower, line.style);
            while (global::turntimer >= line.to) co_await frames(1);
            destroy_all<obj_writer>();
        }
    }
};
// partners.cpp names the same number as the pattern of the couple's attack, so the two have to
// change together.
static const PatternOf<Mascots> mascot_pattern(130);

// --- The mascots -----------------------------------------------------------------------------------------------------------------------------

obj_weather_mascot::obj_weather_mascot() {
    depth = layer::bullets + 5;
    xscale = yscale = 2;
    // end_step() chooses the picture itself, so the automatic animation must stand still.
    frame_speed = 0;
}
void obj_weather_mascot::end_step() {
    constexpr int hops_every = 8, two_pictures = 2;
    timer++;
    // Each look owns two neighbouring pictures that alternate every 8 frames: look 3 at timer 9
    // gives 3 * 2 + 1 = 7. For worn_out the frame is not touched, so whoever sets that look
    // controls it.
    if (look < worn_out) frame = look * two_pictures + timer / hops_every % two_pictures;
}

void obj_dezoda_mascotattack::create() { extrabulletrate = std::max(0, global::dezodalosscount); }
// The mascots belong to the attack and go with it. Weather that is already in the air is not
// removed here.
void obj_dezoda_mascotattack::clean_up() {
    for (const Ref<obj_weather_mascot>& it : mascot)
        if (it) it->destroy();
}

// Both getters need an existing box, which step() checks before anything else.
double obj_dezoda_mascotattack::box_x() const { return the<obj_growtangle>()->x; }
double obj_dezoda_mascotattack::box_y() const { return the<obj_growtangle>()->y; }

void obj_dezoda_mascotattack::enter() {
    // The order must match the Play enum, because attacktype is the index. Values outside the enum
    // are clamped to the first or last play.
    const MascotPlay* const plays[] = {&mascots::together, &mascots::aside, &mascots::rivals, &mascots::circling, &mascots::fountain};
    play = plays[std::clamp<int>(attacktype, together, fountain)];
    for (int i = 0; i < 2; i++) {
        // Without mirroring, the sun (i = 0) gets side 1 and stands on the right, the cloud on the
        // left. Mirroring flips both.
        const int side = (i == 0) != mirrored ? 1 : -1;
        const Ref<obj_weather_mascot> it = mascot[i] =
            make<obj_weather_mascot>(box_x() + side * stand_apart, box_y() + (from_below ? stand_above : -stand_above));
        it->sprite = i == 0 ? spr_mascot_sun : spr_mascot_cloud;
        it->side = side;
        it->is_sun = i == 0;
        it->is_favourite = i == favored;
        it->alpha = 0;
        scr_lerpvar(it, &Instance::alpha, 0, 1, appears_for);
    }
    // The play comes last, when both mascots are complete, so it can overrule their values.
    // favored must be 0 or 1, since it is used as an index here.
    play->begin(*this, *mascot[favored], *mascot[1 - favored]);
}

void obj_dezoda_mascotattack::step() {
    if (!exists<obj_growtangle>()) return destroy();
    // In the last frames the mascots are hidden and the early return prevents further throws.
    if (global::turntimer <= 2) {
        for (const Ref<obj_weather_mascot>& it : mascot)
            if (it) it->alpha = 0;
        return;
    }
    siner++;
    // The play can't be chosen in create(), because Mascots::begin() fills in attacktype, favored
    // and the rest only after the object has been placed.
    if (!play) enter();
    for (const Ref<obj_weather_mascot>& it : mascot) play->move(*this, *it);
    // Both have moved by now, so the weather starts from this frame's position. With a pause of
    // 11, a mascot throws on every eleventh step.
    for (const Ref<obj_weather_mascot>& it : mascot)
        if (++it->shottimer >= play->pause(*this, *it)) {
            it->shottimer = 0;
            shoot(*it);
        }
}

int MascotPlay::pause(const obj_dezoda_mascotattack& attack, const obj_weather_mascot& /*by*/) const { return attack.usual_pause; }

Sprite obj_dezoda_mascotattack::weather_of(const obj_weather_mascot& by) const {
    // The order follows the Weather enum. The first entry is empty because own_weather is handled
    // below.
    constexpr Sprite looks[] = {{}, spr_ch3_bullet_raindrop, spr_ch3_bullet_ice, spr_ch3_bullet_moon, spr_ch3_bullet_sun};
    if (weather != own_weather) return looks[weather];
    const bool sun = by.is_sun;
    const Ref<obj_dezoda_rerozi_controller> couple = the<obj_dezoda_rerozi_controller>();
    // Before the last turn, the mascots follow the first forecast card: the sun may throw moons
    // and the cloud raindrops. In the last turn, or without the couple, they throw suns and ice.
    if (couple && couple->turns < couple->last_turn) {
        if (sun && couple->forecasts[0].sky == spr_weather_moon) return spr_ch3_bullet_moon;
        if (!sun && couple->forecasts[0].drops == spr_weather_rain) return spr_ch3_bullet_raindrop;
    }
    return sun ? spr_ch3_bullet_sun : spr_ch3_bullet_ice;
}

bool obj_dezoda_mascotattack::next_one_burns() {
    constexpr int burn_together = 4;
    // With burns_after at 10, throws 1 to 9 are plain and 10 to 13 burn. The thirteenth resets the
    // count. Throws of both mascots are counted together.
    if (burns_after == 0 || ++thrown < burns_after) return false;
    if (thrown == burns_after + burn_together - 1) thrown = 0;
    return true;
}

// The weather flies outwards and down. Then its gravity pulls it back across the box.
void obj_dezoda_mascotattack::shoot(obj_weather_mascot& by) {
    const Ref<obj_regularbullet_dezoda> bullet = make<obj_regularbullet_dezoda>(by.x, by.y);
    if (!bullet) return;
    // The general values come first, so that the ones set below replace them.
    inherit(*bullet);
    bullet->damage = weather_damage;
    bullet->element = element::dark;
    bullet->grazepoints = attacktype == rivals || attacktype == circling ? 3 : 2;
    bullet->sprite = weather_of(by);
    // Called separately for each axis, so haste also changes the angle. A play with haste adds at
    // least 0.2; without it nothing is added.
    const auto haste = [&] { return play->haste() > 0 ? 0.2 + chance::below(play->haste()) : 0; };
    // Thrown outwards at 4, weather stops after about 20 frames, is back above its start after
    // about 40 and some 320 pixels beyond it after 80. That is how it crosses the box.
    bullet->hspeed = (2 + chance::below(3) + haste()) * by.side;
    bullet->vspeed = (1 + chance::below(3.2) + haste()) * (from_below ? -1 : 1);
    bullet->gravity = pull_back;
    bullet->gravity_direction = by.side > 0 ? 180 : 0;
    // When both throw the same fixed kind, the search for neighbours is skipped altogether.
    bullet->meets_others = weather == own_weather;
    // This replaces the sprite chosen above. Kinds are compared by sprite, so fire counts as
    // different from both mascots' weather.
    if (next_one_burns()) {
        bullet->sprite = spr_rerozi_fire;
        bullet->colour = colour::red;
        bullet->xscale = bullet->yscale = 2;
    }
    // The play gets the finished bullet, so it can change any of the values above.
    play->thrown(*this, by, *bullet);
}

// --- The thrown weather ------------------------------------------------------------------------------------------------------------------------

obj_regularbullet_dezoda::obj_regularbullet_dezoda() {
    damage = weather_damage;
    grazepoints = 2;
}

void obj_regularbullet_dezoda::hits() {
    // The choice of target is set at the moment of the hit, before the parent deals with it.
    target = aim::decided_now;
    Parent::hits();
}

void obj_regularbullet_dezoda::step() {
    Parent::step();
    if (++timer > lasts || !exists<obj_heart>()) return destroy();
    constexpr double reserve = 8;  // so that it fades only at the end
    // Fully visible up to timer 61, since 8 * (1 - 61 / 70) is still above 1. It then drops
    // quickly and reaches 0 at timer 70.
    alpha = clamp01(reserve * (1 - static_cast<double>(timer) / fades_for));
    if (!meets_others) return;
    const Box near = box();
    // The search area is slightly larger than the bullet, by 3 pixels at the sides and 2 above and
    // below at scale 1, so near misses count as meetings. It returns after the first different one
    // because meet() may have destroyed this bullet.
    for (const Ref<obj_regularbullet_dezoda>& it : all_in_rectangle<obj_regularbullet_dezoda>(
             near.left - xscale - 2, near.top - yscale - 1, near.right + xscale + 2, near.bottom + yscale + 1, Precise::exact, this))
        if (it->sprite != sprite) return meet(*it);
}

void obj_regularbullet_dezoda::meet(obj_regularbullet_dezoda& it) {
    const Ref<obj_dezoda_rerozi_controller> couple = the<obj_dezoda_rerozi_controller>();
    // Without the couple, as after turn 2, different kinds cancel each other.
    if (!couple || couple->turns > still_in_love) {
        snd_restart(snd_weather_cancel);
        it.vanish();
        return vanish();
    }
    // A heart stays a heart and leaves other weather alone, so hearts don't spread and the sound
    // plays once per pair.
    if (sprite == spr_ch3_bullet_heart || it.sprite == spr_ch3_bullet_heart) return;
    // Both change in the same call. Having equal sprites, they no longer react to each other.
    for (obj_regularbullet_dezoda* one : {this, &it}) {
        one->sprite = spr_ch3_bullet_heart;
        one->colour = pale_pink;
    }
    snd_play_x(snd_weather_merge, 0.7, chance::between(1, 1.2));
}

void obj_regularbullet_dezoda::vanish() {
    constexpr int shrinks_for = 8;
    const double size = xscale * 0.5;
    // The bullet is destroyed at once, so a separate marker shows the shrinking. It starts at half
    // the bullet's scale and lasts exactly as long as the two lerps.
    const Ref<obj_marker> puff = scr_marker_ext(this, x, y, spr_ball, size, size, 0, 0, colour::grey, depth, false, shrinks_for);
    scr_lerpvar(puff, &Instance::xscale, size, 0, shrinks_for);
    scr_lerpvar(puff, &Instance::yscale, size, 0, shrinks_for);
    destroy();
}
