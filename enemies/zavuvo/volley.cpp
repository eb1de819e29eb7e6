// Two motifs for photos, which only test plays select: an enemy that fires six shots, each bursting at its mark, and fireworks.
#include "battle/bullets/box.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/vectors.hpp"
#include "core/view.hpp"
#include "enemies/zavuvo/camera.hpp"
#include "gfx/afterimages.hpp"
#include "overworld/scenery/movers.hpp"
#include "party/party.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/suits.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/vovazo.hpp"
#include "pictures/zavuvo.hpp"
#include "sounds/enemies.hpp"

struct obj_vovazo_enemy;
struct obj_shadowman_enemy;

namespace {

constexpr double beyond_view = 80;  // pixels; splinters are destroyed there

// Turns an afterimage of the given thing into a sparkle that drifts up one pixel a frame. The
// angle is set to 0 so that the sparkle stands upright, whichever way the thing it marks is
// turned.
void sparkle(Ref<> at) {
    const Ref<obj_afterimage> it = scr_afterimage(at);
    it->sprite = spr_board_sparkle;
    it->frame_speed = 0.25;
    it->xscale = it->yscale = 2;
    it->angle = 0;
    it->vspeed = -1;
}

// Counts the instances whose box the camera sees; each true adds 1. The motifs use it both in
// caught() and in judge(), so the two agree on what is in the picture.
template <class Shot>
int seen(const Camera& camera) {
    int count = 0;
    for (const Shot& it : each<Shot>()) count += camera.sees(it.box());
    return count;
}

}  // namespace

// --- The shooter ----------------------------------------------------------------------------------------------------------------------------------

namespace {

// The enemy that fires, or nobody. Methods that need the enemy check `it` first, so a motif also
// runs without one: muzzle() then gives a fixed point, and bang() sounds like a Vovazo's.
struct Shooter {
    Ref<obj_monsterparent> it;
    bool plays_jazz = false;  // a Vezuroror; the others are Vovazos
    // Copied when the enemy is found, before aim() replaces the idle sprite; rest() puts it back.
    Sprite usual;

    static Shooter find() {
        for (obj_monsterparent& it : each<obj_monsterparent>()) {
            const bool vezuroror = it.type().is(type_of<obj_shadowman_enemy>());
            // The first match wins, and an enemy of the right kind that is no longer in the fight
            // is passed over.
            if (in_fight(it.myself) && (vezuroror || it.type().is(type_of<obj_vovazo_enemy>()))) return {it, vezuroror, it.idlesprite};
        }
        return {};
    }
    void step_forward() const {
        make_room();
        if (it) scr_move_to_point_over_time(it, camerax() + (plays_jazz ? 540 : 480), cameray() + (plays_jazz ? 120 : 80), 8);
    }
    void aim() const {
        if (it) it->idlesprite = plays_jazz ? spr_shadowman_firing : spr_vovazo_jump_noshadow;
    }
    void rest() const {
        if (it) it->idlesprite = usual;
    }
    void bang() const { snd_play_x(plays_jazz ? snd_tommygun : snd_battery_cannon, 0.7, 0.95 + chance::below(0.1)); }
    // Read from where the enemy stands now, so the result moves along with it while step_forward()
    // is still under way.
    Vector2 muzzle() const {
        if (!it) return {camerax() + 480, cameray() + 170};
        return plays_jazz ? Vector2{it->x, it->y + 66} : Vector2{it->x + 16, it->y + 80};
    }
};

}  // namespace

// --- Six shots ------------------------------------------------------------------------------------------------------------------------------------

struct obj_zavuvo_reticle : Object<obj_zavuvo_reticle> {
    // Once true it stays true. Volley sets it when the shots are on their way, and the end of the
    // box sets it too.
    bool leaves = false;
    obj_zavuvo_reticle() {
        sprite = spr_zavuvo_reticle;
        alpha = 0;
    }
    void step() override {
        leaves = leaves || !exists<obj_growtangle>();
        // Alpha starts at 0 and changes before the test below, so a new mark reaches 0.1 and
        // survives its first step. Fading in or out takes about ten frames.
        alpha = std::min(1.0, alpha + (leaves ? -0.1 : 0.1));
        if (alpha <= 0) destroy();
    }
};

struct obj_zavuvo_splinter : Object<obj_zavuvo_splinter> {
    obj_zavuvo_splinter() {
        sprite = spr_tommygun_bullet;
        speed = 1;
        // Negative friction speeds it up: 1 pixel a frame at first, then 1.2, 1.4 and so on.
        friction = -0.2;
    }
    void step() override {
        const double dx = x - camerax(), dy = y - cameray();
        // The smaller of dx and dy covers the left and top edges in one test. Positions are
        // relative to the camera, so a scrolled view works as well.
        if (std::min(dx, dy) < -beyond_view || dx > camerawidth() + beyond_view || dy > cameraheight() + beyond_view) destroy();
    }
};

struct obj_zavuvo_reticle_bullet : Object<obj_zavuvo_reticle_bullet> {
    // Volley fills in both right after making the bullet, and step() relies on them. The start of
    // the flight is the place where the bullet was made.
    Vector2 target{}, all_fly_to{};
    int timer = 0;
    FIELDS(timer)

    obj_zavuvo_reticle_bullet() {
        sprite = spr_tommygun_bullet;
        xscale = yscale = 2;
    }
    void step() override {
        constexpr int flies_for = 20;
        timer++;
        // The position is computed afresh from the start each frame. From 496 to 250, timer 10
        // gives 373, and timer 20 lands exactly on the mark. The cast matters: whole-number
        // division would give 0 until the last frame.
        x = std::lerp(xstart, target.x, timer / static_cast<double>(flies_for));
        y = std::lerp(ystart, target.y, timer / static_cast<double>(flies_for));
        if (timer < flies_for) return;
        // Six splinters form a ring, 60 degrees apart before the scatter, and the next six head
        // for the common point. The six bullets of a volley share that point, so up to 36
        // splinters converge there.
        for (int i = 0; i < 6; i++) splinter(60 * i);
        for (int i = 0; i < 6; i++) splinter(direction_to(x, y, all_fly_to.x, all_fly_to.y));
        destroy();
    }

private:
    void splinter(double way) {
        // Scatters the way by up to 15 degrees, and the splinter starts 5 pixels out along the
        // result. A ring splinter meant for 60 degrees leaves between 45 and 75.
        way += chance::between(-15, 15);
        const Ref<obj_zavuvo_splinter> it = make<obj_zavuvo_splinter>(x + x_towards(5, way), y + y_towards(5, way));
        it->direction = it->angle = way;
        it->depth = depth;
    }
};

namespace {

class Volley : public Motif {
public:
    ~Volley() override {
        // The motif can end before shoot() reaches its own rest(), so the pose is restored here
        // too. The box is told to close, not destroyed, and remaining marks fade once it no longer
        // exists.
        shooter.rest();
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) box->growcon = obj_growtangle::closing;
    }

private:
    Shooter shooter = Shooter::find();
    // The running sequence uses this object's members, so it is kept as a member and ends with the
    // object.
    Sequence shots;

    void begin(Camera& camera) override {
        shooter.step_forward();
        const Ref<obj_growtangle> box = make<obj_growtangle>(camerax() + 320, cameray() + 170);
        box->maxxscale = box->maxyscale = 3;
        box->depth = camera.depth + 30;
        // Lower depths are drawn in front: the box gets the camera's depth + 30, the marks + 29
        // and the bullets + 28.
        shots = shoot(box->x, box->y, box->depth - 1);
    }
    void frame(Camera& /*unused*/) override { shots.step(); }

    Sequence shoot(double x, double y, double depth) const {
        const auto r = [](int most) { return chance::whole(0, most); };
        // One frame longer than the 8 frames of step_forward(), so the marks appear when the enemy
        // has arrived.
        co_await frames(9);
        std::vector<Ref<obj_zavuvo_reticle>> marks;
        // The first four marks take one corner each, 60 to 100 pixels from the middle on both
        // axes. The last two fall anywhere across the width, but in the upper half.
        for (const auto& [dx, dy] : {std::pair{r(40) - 100, r(40) - 100},
                                     {100 - r(40), r(40) - 100},
                                     {r(40) - 100, 100 - r(40)},
                                     {100 - r(40), 100 - r(40)},
                                     {r(200) - 100, r(100) - 100},
                                     {r(200) - 100, r(100) - 100}}) {
            marks.push_back(make<obj_zavuvo_reticle>(x + dx, y + dy));
            marks.back()->depth = depth;
        }
        // Picks a point 40 to 70 pixels from the middle towards one side: 0 left, 1 right, 2 up, 3
        // down. With side 0, near 60 and along 20 it lies 60 left of the middle and 20 below it.
        const int side = r(3), near = 70 - r(30), along = r(100) - 50;
        const Vector2 secret = side < 2 ? Vector2{x + (side == 0 ? -near : near), y + along} : Vector2{x + along, y + (side == 2 ? -near : near)};
        shooter.aim();
        co_await frames(20);
        shooter.bang();
        // The marks must still exist here. They do while the box does, since they leave only with
        // it or when told to below.
        for (const auto& mark : marks) {
            const Ref<obj_zavuvo_reticle_bullet> bullet = make<obj_zavuvo_reticle_bullet>(shooter.muzzle().x, shooter.muzzle().y);
            bullet->target = {mark->x, mark->y};
            bullet->all_fly_to = secret;
            // Only turns the picture; the flight itself follows target.
            bullet->angle = direction_to(bullet->x, bullet->y, mark->x, mark->y);
            bullet->depth = depth - 1;
        }
        co_await frames(5);
        // Five frames into a flight of 20, so the marks have faded before the bullets burst.
        for (const auto& mark : marks) mark->leaves = true;
        co_await frames(8);
        shooter.rest();
    }

    // Only bullets in flight count, not marks or splinters, which leaves the 20 frames between the
    // bang and the bursts.
    bool caught(const Camera& camera) const override { return seen<obj_zavuvo_reticle_bullet>(camera) > 0; }
    Verdict judge(const Camera& camera) const override {
        constexpr double mercy_a_shot = 3;
        // A hero in focus comes first: the photo is then judged as a photo of that hero, and the
        // shots stay untouched.
        if (const int hero = camera.hero_in_focus(); hero != who::nobody) return camera.hero_photo(hero);
        // Counted before the loop below destroys what was seen. All six shots give 6 * 3 = 18
        // mercy.
        const int shots_seen = seen<obj_zavuvo_reticle_bullet>(camera);
        if (shots_seen == 0) return {0, missed_all(camera)()};
        for (obj_zavuvo_reticle_bullet& it : each<obj_zavuvo_reticle_bullet>()) {
            if (!camera.sees(it.box())) continue;
            scr_afterimage(it)->fadeSpeed = 0.1;
            sparkle(it);
            // A photographed shot never bursts, because splinters come only from its step().
            it.destroy();
        }
        return {mercy_a_shot * shots_seen, kind_words()};
    }
    bool is_printed() const override { return false; }  // the shots have been destroyed by then
};

}  // namespace
std::unique_ptr<Motif> volley() { return std::make_unique<Volley>(); }

// --- Fireworks --------------------------------------------------------------------------------------------------------------------------------------

struct obj_zavuvo_nobyact_fakebullet : Object<obj_zavuvo_nobyact_fakebullet> {
    // A whole bursts into three fragments and each of those shatters into four shards, so one
    // firework becomes 12 shards.
    enum Type { shard, whole, fragment };
    int kind = whole;
    FIELDS(kind)

    static Ref<obj_zavuvo_nobyact_fakebullet> of(int kind, double x, double y, double depth) {
        const Ref<obj_zavuvo_nobyact_fakebullet> it = make<obj_zavuvo_nobyact_fakebullet>(x, y);
        it->kind = kind;
        it->depth = depth;
        it->sprite = kind == shard ? spr_diamondbullet : spr_vovazo_shot;
        it->xscale = it->yscale = kind == fragment ? 1 : 2;
        return it;
    }
    void step() override {
        constexpr int bursts_after = 30, shatters_after = 14;
        timer++;
        if (kind == shard) {
            // Raising the direction by one degree a frame bends the path, and the picture turns
            // with it.
            angle = ++direction;
            if ((alpha -= 0.2) <= 0) destroy();
        }
        // Comparing with == makes each burst happen once. The 30 frames cover the 24 of the glide
        // and 6 at rest.
        if (kind == whole && timer == bursts_after) burst(fragment, 3, 12, 5, 2);
        if (kind == fragment && timer == shatters_after) burst(shard, 4, 3, 3, 0.2);
    }

private:
    int timer = 0;
    // Braking is taken off the speed each frame. Fragments start at 12 to 17 and lose 2, so they
    // stand still after 6 to 9 frames, well before they shatter at 14.
    void burst(int into, int count, double pace, double extra_pace, double braking) {
        const double first = chance::below(45);
        for (int i = 0; i < count; i++) {
            const Ref<obj_zavuvo_nobyact_fakebullet> it = of(into, x, y, depth);
            it->speed = pace + chance::below(extra_pace);
            it->friction = braking;
            // Fragments keep an even spread from a random start, for example 30, 150 and 270
            // degrees; shards fly anywhere.
            it->direction = it->angle = into == shard ? chance::below(360) : first + 120 * i;
            it->colour = into == shard ? colour : chance::one_of({rgb(248, 216, 120), rgb(52, 192, 192), rgb(248, 104, 176)});
            // At 0.2 less a frame, 12 lasts about 60 frames, and only the last five or so are
            // below 1.
            if (into == shard) it->alpha = 12;
        }
        // Has to come before destroy(), as the afterimage is made from this piece.
        scr_afterimage_grow(this);
        destroy();
    }
};

namespace {

class Fireworks : public Motif {
public:
    ~Fireworks() override {
        shooter.rest();
        // Pieces in the air would otherwise outlive the motif and go on bursting.
        destroy_all<obj_zavuvo_nobyact_fakebullet>();
    }

private:
    Shooter shooter = Shooter::find();
    int clock = 0;

    void begin(Camera& /*unused*/) override { shooter.step_forward(); }
    void frame(Camera& camera) override {
        constexpr int again_after = 90, glides_for = 24, not_any_more = 30;  // frames; before the end
        // Runs from 1 to 90 and then starts again at 1, so each round has the same three bangs.
        clock = clock % again_after + 1;
        if (clock == 1) shooter.aim();
        if (clock == 40) shooter.rest();
        // A firework needs 30 frames to burst, so none starts in the last 30. With a duration of
        // 300 the last may start at timer 270.
        if ((clock != 6 && clock != 12 && clock != 18) || camera.timer > camera.timer_duration - not_any_more) return;
        shooter.bang();
        const Ref<obj_zavuvo_nobyact_fakebullet> it =
            obj_zavuvo_nobyact_fakebullet::of(obj_zavuvo_nobyact_fakebullet::whole, shooter.muzzle().x, shooter.muzzle().y, camera.depth + 10);
        scr_lerpvar(it, &Instance::x, it->x, camerax() + 320 + chance::between(-60, 60), glides_for, ease::quad);
        scr_lerpvar(it, &Instance::y, it->y, cameray() + 180 + chance::between(-60, 60), glides_for, ease::quad);
        // Both scales grow together from 0.4 to 2.8, in place of the 2 that of() has set.
        for (double Instance::*scale : {&Instance::xscale, &Instance::yscale}) scr_lerpvar(it, scale, 0.4, 2.8, glides_for, ease::quad);
    }

    bool caught(const Camera& camera) const override { return seen<obj_zavuvo_nobyact_fakebullet>(camera) > 0; }
    Verdict judge(const Camera& camera) const override {
        constexpr double mercy_a_piece = 4, full_mercy = 100;
        // Patience pays: one whole is worth 4, its three fragments 12 and its 12 shards 48. From
        // 25 pieces on the cap holds.
        const double mercy = std::min(full_mercy, mercy_a_piece * seen<obj_zavuvo_nobyact_fakebullet>(camera));
        if (mercy <= 0) return {0, missed_all(camera)()};
        for (obj_zavuvo_nobyact_fakebullet& it : each<obj_zavuvo_nobyact_fakebullet>())
            if (camera.sees(it.box())) sparkle(it);
        return {mercy, kind_words()};
    }
};

}  // namespace
std::unique_ptr<Motif> fireworks() { return std::make_unique<Fireworks>(); }
