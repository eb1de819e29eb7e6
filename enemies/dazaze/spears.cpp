// Dazaze leaps up. A winding line runs across the box, and ten spears fly along it. The second one can shed feathers.
#include "battle/bullets/patterns.hpp"
#include "battle/enemy.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/room.hpp"
#include "party/route.hpp"
#include "pictures/dazaze_spear.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"

namespace {

constexpr int blast_number = 186;  // the pattern's number
constexpr int spears = 10, pieces = 80;
constexpr double growth = 0.1, fading = 0.2;                    // of the line, per frame
constexpr double pace = 21, step_x = 150, farthest_aside = 80;  // pixels per frame; pixels

}  // namespace

// --- Feathers: they hang in the air for a second and then fly off quickly --------------------------------------------------------------------

struct obj_dazazeb_spearblast_mini : Object<obj_dazazeb_spearblast_mini, obj_regularbullet> {
    obj_dazazeb_spearblast_mini() {
        sprite = spr_dazazeb_feather;
        frame_speed = 0;
        updateimageangle = true;
    }
    void step() override {
        constexpr int hangs_for = 30;
        constexpr double beyond_box = 40;
        Parent::step();
        // Negative friction speeds the feather up: from 0.5 it gains 0.4 per frame.
        if (++timer == hangs_for) speed = 0.5, friction = -0.4;
        // Only a feather that is already flying fades, and only above or below the box. The alpha
        // is lowered inside the condition, so it falls by 0.1 in those frames alone.
        if (speed > 1 && (y < gt_miny() - beyond_box || y > gt_maxy() + beyond_box) && (alpha -= 0.1) <= 0) destroy();
    }

private:
    int timer = 0;
};
struct obj_dazazeb_spearblast_trail : Object<obj_dazazeb_spearblast_trail, obj_regularbullet> {
    obj_dazazeb_spearblast_trail() {
        sprite = spr_dazazeb_flash;
        frame_speed = 0.5;
        active = false;
        xscale = yscale = 2;
    }
    void animation_end() override { destroy(); }
};

// A spear that flies along the line's path. It shares ownership of the path, so the path lasts as
// long as any spear needs it. The path has to be set before the first step.
struct obj_dazazeb_spearblast_bullet : Object<obj_dazazeb_spearblast_bullet, obj_regularbullet> {
    std::shared_ptr<const Path> path;
    int spawnchild = 0;  // feathers at a time
    int spawnrate = -1;  // frames between two flashes of its trail; -1: none
    FIELDS(spawnchild, spawnrate)

    obj_dazazeb_spearblast_bullet() {
        sprite = spr_dazazeb_spear;
        frame_speed = 0;
    }
    bool goes_straight_on() const override { return false; }  // obj_dazazeb_spearblast::will_hurt() covers all spears
    void step() override {
        // The flight can't begin in the constructor, as the path is handed over only after the
        // spear has been made.
        if (timer == 0) {
            follow(*path, pace);
            snd_restart(snd_swing, 1, 1.6);
        }
        Parent::step();
        angle = direction;
        // With a spawnrate of 3, flashes come at 0, 4, 8 and so on. The first test also keeps -1
        // away from the remainder, which would divide by 0.
        if (spawnrate >= 0 && timer % (spawnrate + 1) == 0) childbullet<obj_dazazeb_spearblast_trail>(x, y)->angle = angle;
        if (spawnchild > 0 && timer % 2 == 1) shed();
        timer++;
    }

private:
    int timer = 0;
    double side = 90 * randomsign();

    // Sheds feathers to alternating sides.
    void shed() {
        for (int i = 0; i < spawnchild; i++) {
            const double to = direction + side;
            const Ref<obj_dazazeb_spearblast_mini> feather = childbullet<obj_dazazeb_spearblast_mini>(x + x_towards(3, to), y + y_towards(3, to));
            if (!feather) return;
            feather->direction = feather->angle = to;
            feather->depth = depth + 1;
            // The side changes after the first feather only. Two feathers thus leave on opposite
            // sides, and the next pair begins with the other side; single feathers alternate.
            if (i == 0) side = -side;
        }
    }
};

// --- The line, which fires the spears --------------------------------------------------------------------------------------------------------

struct obj_dazazeb_spearblast : Object<obj_dazazeb_spearblast, obj_bulletparent>, Hurts {
    int special = 0;             // feathers at a time from the second spear
    bool aim_at_player = false;  // true: the line meets the soul, if Dazaze is the only enemy
    double progress = 0;
    int firedShots = 0;
    FIELDS(special, aim_at_player, progress, firedShots)

    void create() override { snd_play_pitch(snd_spark, 0.8); }
    void step() override {
        // The path is made in the first step and not in create(), because the pattern sets
        // aim_at_player only after it has placed the line.
        if (!path) path = std::make_shared<Path>(curve(draft()));
        if (progress <= 2 || firedShots >= spears) return;
        if (++timer % 2 == 1) shoot();
    }
    void draw() override;

    // will_hurt() needs the length of the path, so there is no forecast before the path exists.
    bool hurts() const override { return path != nullptr; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int ahead) const override {
        constexpr double half_size = 9;
        // Frames until the line has faded: at progress 0, 10 to grow and 5 to fade, 15 in all.
        const double left = progress <= 1 ? (1 - progress) / growth + 1 / fading : (2 - progress) / fading;
        // Time since the first shot, below 0 before it. Once shots have been fired, the step
        // counter replaces the estimate.
        const double since = ahead + (firedShots > 0 ? timer : -std::max(0.0, left));
        std::vector<Box> there;
        for (int i = 0; i < spears; i++)
            for (const double point : {-0.5, 0.0, 0.5, 1.0}) {
                // Spear i starts 2 * i frames after the first. On a path of 600 pixels, 10 frames
                // after the first shot, the first spear is at 10 * 21 / 600 = 0.35 and the fourth
                // at 4 * 21 / 600 = 0.14. The samples lie half a frame or 10.5 pixels apart, less
                // than a box is wide, so they leave no gaps.
                const double share = (since - 2 * i + point) * pace / path->length();
                // Below 0 the spear hasn't been fired yet, above 1 it has left the path.
                if (share < 0 || share > 1) continue;
                const draw::Point at = path->at(share);
                there.push_back(Box::around(at.x, at.y, half_size));
            }
        return there;
    }

private:
    std::shared_ptr<Path> path;
    int timer = 0;

    std::vector<draw::Point> draft() const {
        const Ref<obj_heart> soul = the<obj_heart>();
        const double middle = the<obj_growtangle>() ? the<obj_growtangle>()->y : cameray() + 170;
        std::vector<draw::Point> points{{x, y}, {x - 30, y}};
        bool meets_soul = false;
        for (int i = 1; i <= 4; i++) {
            const draw::Point before = points.back();
            const double at_x = x - step_x * i;
            // The line swings wider the further it gets: the first point lies up to 80 pixels from
            // the middle, the fourth up to 320.
            double at_y = middle + chance::between(-farthest_aside, farthest_aside) * i;
            // The first point less than a step to the right of the soul, or already past it, stays
            // random and only sets the flag. The next one finds the flag set and is aimed. The
            // exchange stands last, so it happens only when all other conditions hold.
            if (aim_at_player && soul && scr_monsterpop() == 1 && at_x <= soul->centre_x() + step_x && std::exchange(meets_soul, !meets_soul)) {
                // Prolongs the straight line from the point before through the soul. From (450,
                // 115) through a soul at (320, 180) the slope is 65 / 130 = 0.5, and at x = 300
                // the point gets y = 180 + 0.5 * 20 = 190. The minimum of 1 prevents a division by
                // 0 when the soul is exactly below or above the point before.
                const double slope = (soul->centre_y() - before.y) / std::max(1.0, std::abs(soul->centre_x() - before.x));
                at_y = std::clamp(soul->centre_y() + slope * std::abs(soul->centre_x() - at_x), middle - farthest_aside * i, middle + farthest_aside * i);
            }
            points.push_back({at_x, at_y});
        }
        return points;
    }

    void shoot() {
        // The shot is counted even if no bullet can be made, so the firing still comes to an end.
        if (firedShots++ == 0)
            if (const Ref<obj_dazazeb_spearblast_trail> flash = childbullet<obj_dazazeb_spearblast_trail>(x - 21, y))
                flash->angle = 180, flash->depth = depth - 2;
        const Ref<obj_dazazeb_spearblast_bullet> spear = childbullet<obj_dazazeb_spearblast_bullet>(x, y);
        if (!spear) return;
        spear->grazepoints = 4;
        spear->path = path;
        if (firedShots == 2) spear->spawnchild = special;
    }
};

// Draws the line: white where it is new, turning red.
void obj_dazazeb_spearblast::draw() {
    if (path && progress <= 2 && firedShots < spears) {
        const draw::Keep keep;
        draw::state().alpha = progress <= 1 ? 1 : 2 - progress;
        const double shown = std::min(progress, 1.0), older = std::max(0.0, progress - 1);
        for (int piece = 0; piece < pieces * shown; piece++) {
            const double from = piece / static_cast<double>(pieces), to = (piece + 1) / static_cast<double>(pieces);
            const draw::Point a = path->at(from), b = path->at(to);
            // A piece is fully red once the tip is a quarter of the line ahead: at progress 0.5,
            // the piece at 0.25 gets 0.25 * 80 * 0.05 = 1. While the line fades, `older` reddens
            // the rest.
            const Colour ink = merge_colour(colour::white, colour::red, clamp01((shown - from) * pieces * 0.05 + older));
            draw::line(a.x, a.y, b.x, b.y, 3, ink, ink);
        }
    }
    // The line ages here and not in step(), so the spears wait until it has been drawn often
    // enough.
    progress += progress < 1 ? growth : fading;
}

// --- Dazaze --------------------------------------------------------------------------------------------------------------------------------------

struct obj_dazazeb_spearblaster : Object<obj_dazazeb_spearblaster, obj_enemy_animation> {
    bool stern = scr_sideb_get_phase() > 0;
    obj_dazazeb_spearblaster() {
        sprite = stern ? spr_dazazeb_jump_serious : spr_dazazeb_jump;
        frame = 1;
        frame_speed = 0.5;
        xscale = -2;
        yscale = 2;
    }
    void step() override {
        // True in the one step in which the frame reaches or passes `when`, so each sound plays
        // once. With a speed of 0.5, 3.5 fits at frame 3.5 and no longer at 4. The loop's frames
        // start at 0 again and are therefore left out.
        const auto passes = [this](double when) { return !loops && frame >= when && frame - frame_speed < when; };
        if (passes(3.5)) snd_play(snd_jump);
        if (passes(9.5)) snd_play_x(snd_wing, 0.5, 0.6), snd_play_x(snd_wing, 0.5, 0.8);
        if (passes(14.5)) snd_play(snd_swing);
    }
    void animation_end() override {
        // Only the first end switches to the loop; later ones must not set the frame back.
        if (std::exchange(loops, true)) return;
        sprite = stern ? spr_dazazeb_jump_loop_serious : spr_dazazeb_jump_loop;
        frame = 0;
    }

private:
    bool loops = false;
};

struct SpearBlast : Pattern {
    Sequence play(obj_dbulletcontroller& it) override { return leaps(it); }
    static Sequence leaps(obj_dbulletcontroller& it) {
        constexpr int flight_time = 18, frames_between_spears = 44;
        constexpr double throws_x = -30, throws_y = -80;  // relative to Dazaze's feet
        const Ref<obj_monsterparent> enemy = global::enemy[std::max(0, it.creator)].instance;
        if (!enemy) co_return;
        const Ref<obj_dazazeb_spearblaster> he = make<obj_dazazeb_spearblaster>(enemy->x + enemy->width() / 2, enemy->y + enemy->height());
        he->creator = it.creator;
        he->depth = enemy->depth;
        // The leaping figure takes the enemy's place at the same feet and depth, so the enemy
        // itself must not be drawn as well.
        enemy->visible = false;
        co_await frames(flight_time);
        for (int volley = 0; global::turntimer > 20; volley++) {
            const Ref<obj_dazazeb_spearblast> blast = it.place<obj_dazazeb_spearblast>(he->x + throws_x, he->y + throws_y);
            // At difficulty 0, every other volley sheds single feathers, beginning with the
            // second; above that, each volley sheds pairs.
            blast->special = it.difficulty > 0 ? 2 : volley % 2;
            blast->aim_at_player = true;
            // Long enough for one volley: about 15 frames for the line and 19 for its ten spears.
            co_await frames(frames_between_spears);
        }
    }
};
static const PatternOf<SpearBlast> spear_blast(blast_number);
