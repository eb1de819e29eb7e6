// Staves unroll from the bell of a saxophone, and a run of notes rides along each.
#include "battle/back.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/enemy.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/room.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/vezuroror.hpp"
#include "sounds/enemies.hpp"

struct obj_volumeup;

namespace {

constexpr double volley_every = 40;        // frames, times the pattern's ratio
constexpr int frames_between_players = 5;  // from one's first volley to the next one's
constexpr int next_of_several = 25;        // btimer after each volley if there are several players
constexpr draw::Point bell{22, 84};        // relative to the player of the saxophone
constexpr double note_speed = 21, graze_points = 4, step_x = 150, unroll_speed = 0.05;
constexpr int stays_for = 30;                        // frames after its last note
constexpr int pieces = 80;                           // pieces of a drawn staff
constexpr double past_the_box = 140, pales_in = 70;  // pixels left of the box's centre, where notes and staves end before the party; length of a staff's fade

// A single player has long phrases. Several players have short ones, whose staves stay longer but fade faster.
struct Phrase {
    int notes;
    double begins, holds_until, fades;  // values of `progress`; the last one: its gain per frame while the staff fades
};
constexpr Phrase solo{10, 0.6, 1.2, 0.05}, together{5, 0.8, 1.7, 0.2};

}  // namespace

// The trail of a note that has a spawnrate.
struct obj_shadowman_sax_bullet_trail : Object<obj_shadowman_sax_bullet_trail, obj_regularbullet> {
    int left = 8;  // frames
    obj_shadowman_sax_bullet_trail() {
        sprite = spr_shadowman_note;
        alpha = 0.5;
    }
    void step() override {
        Parent::step();
        if (--left < 0) destroy();
    }
};

struct obj_shadowman_sax_bullet : Object<obj_shadowman_sax_bullet, obj_regularbullet> {
    std::shared_ptr<const Path> path;
    int spawnrate = -1;  // frames between two pieces of its trail; -1: it has none
    FIELDS(spawnrate)

    obj_shadowman_sax_bullet() { sprite = spr_shadowman_note; }
    bool goes_straight_on() const override { return false; }  // the staff's will_hurt() covers it
    void create() override {
        Parent::create();
        if (exists<obj_volumeup>()) xscale = yscale = 1.5;
    }
    void step() override {
        if (!std::exchange(rides, true)) follow(*path, note_speed);
        Parent::step();
        angle = direction - 180;
        if (spawnrate >= 0 && ++since > spawnrate) since = 0, childbullet<obj_shadowman_sax_bullet_trail>(x, y)->angle = angle;
        if (const Ref<obj_growtangle> box = the<obj_growtangle>(); box && x < box->x - past_the_box) alpha -= 0.1;
    }

private:
    bool rides = false;
    int since = 0;
};

struct obj_shadowman_sax_attack : Object<obj_shadowman_sax_attack, obj_bulletparent>, Hurts {
    Phrase phrase = solo;
    bool aim_at_player = true;
    Ref<obj_enemy_animation> player;
    double progress = 0;
    int firedShots = 0;
    FIELDS(aim_at_player, progress, firedShots)

    void step() override {
        if (!path) write();
        if (firedShots > 0) since++;
        if (progress <= phrase.begins) return;
        if (progress > phrase.begins + 1 && std::exchange(plays_fast, false) && player) player->frame_speed = 1 / 6.0;
        if (firedShots == phrase.notes) {
            if (++after >= stays_for) destroy();
            return;
        }
        if (++timer % 2 == 1) play();
    }

    bool hurts() const override { return path != nullptr; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int in) const override {
        constexpr double half_note = 10;
        const double since_first = in + (firedShots > 0 ? since : -std::max(0.0, phrase.begins - progress) / unroll_speed);
        std::vector<Box> notes;
        for (int i = 0; i < phrase.notes; i++) {
            const double share = (since_first - 2 * i) * note_speed / path->length();
            if (share < 0 || share > 1) continue;
            const draw::Point there = path->at(share);
            notes.push_back(Box::around(there.x, there.y, half_note));
        }
        return notes;
    }

    void draw() override {
        const double clear = progress < phrase.holds_until ? 1 : phrase.holds_until + 1 - progress;
        if (path && clear > 0) draw_staff(clear);
        progress += progress < phrase.holds_until ? unroll_speed : phrase.fades;
    }

private:
    std::shared_ptr<Path> path;
    int timer = 0, after = 0;
    int since = 0;  // frames since its first note
    bool plays_fast = false;

    // Several staves together must not fill the box. Of a few drafts, the first one is taken that leaves a safe place within the soul's reach, or
    // else the one with the nearest safe place.
    void write() {
        constexpr double reach = 32;
        constexpr int drafts = 16;
        if (const Ref<obj_heart> soul = the<obj_heart>()) depth = soul->depth + 1;
        double nearest = INFINITY;
        for (int i = 0; i < drafts && nearest > reach; i++) {
            const auto drafted = std::make_shared<Path>(curve(draft()));
            std::vector<draw::Point> drafted_line = line_near_box(*drafted);
            const double far = distance_to_safety(drafted_line);
            if (path && far >= nearest) continue;
            nearest = far;
            path = drafted;
            line = std::move(drafted_line);
        }
    }

    std::vector<draw::Point> draft() const {
        const Ref<obj_heart> soul = the<obj_heart>();
        const double middle = the<obj_growtangle>() ? the<obj_growtangle>()->y : cameray() + 170;
        const double soul_x = soul ? soul->centre_x() : -999, soul_y = soul ? soul->centre_y() : middle;
        std::vector<draw::Point> points{{x, y}, {x - 30, y - 20}};
        bool next_meets_soul = false;
        for (int i = 1; i <= 4; i++) {
            const double at_x = x - step_x * i;
            const draw::Point before = points.back();
            const bool near = aim_at_player && at_x <= soul_x + step_x;
            double at_y = middle + chance::below(2) * (near ? 80 : 100) * i - (near ? 80 : 100) * i;
            if (near && std::exchange(next_meets_soul, !next_meets_soul)) {
                const double slope = (soul_y - before.y) / std::max(1.0, std::abs(soul_x - before.x));
                at_y = std::clamp(soul_y + slope * std::abs(soul_x - at_x), middle - 80 * i, middle + 80 * i);
            }
            points.push_back({at_x, at_y});
        }
        return points;
    }

    std::vector<draw::Point> line;  // the notes' line where it crosses the box

    static std::vector<draw::Point> line_near_box(const Path& staff) {
        constexpr double step = 8, margin = 20;
        std::vector<draw::Point> line;
        for (double far = 0; far < staff.length(); far += step)
            if (const draw::Point there = staff.at(far / staff.length()); there.x > gt_minx() - margin && there.x < gt_maxx() + margin) line.push_back(there);
        return line;
    }

    // Returns the distance from the soul to the nearest place that is safe from all coming notes.
    double distance_to_safety(const std::vector<draw::Point>& mine) const {
        constexpr double body = 14, clear = 26, step = 8;
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul) return 0;
        std::vector<draw::Point> notes = mine;
        for (const obj_shadowman_sax_attack& it : each<obj_shadowman_sax_attack>())
            if (it.firedShots == 0) notes.insert(notes.end(), it.line.begin(), it.line.end());
        double nearest = INFINITY;
        for (double at_x = gt_minx() + body; at_x <= gt_maxx() - body; at_x += step)
            for (double at_y = gt_miny() + body; at_y <= gt_maxy() - body; at_y += step) {
                const double far = std::max(std::abs(at_x - soul->centre_x()), std::abs(at_y - soul->centre_y()));
                if (far < nearest && std::ranges::none_of(notes, [&](draw::Point note) { return std::hypot(note.x - at_x, note.y - at_y) < clear; }))
                    nearest = far;
            }
        return nearest;
    }

    void play() {
        if (firedShots++ == 0) {
            static constexpr Sound notes[] = {snd_blue_note1, snd_blue_note2, snd_blue_note3, snd_blue_note4, snd_blue_note5};
            for (const Sound note : notes) snd_stop(note);
            snd_play(chance::one_of(notes));
            plays_fast = true;
            if (player) player->frame_speed = 1 / 3.0;
        }
        if (const Ref<obj_shadowman_sax_bullet> note = childbullet<obj_shadowman_sax_bullet>(x, y)) {
            note->grazepoints = graze_points;
            note->path = path;
        }
    }

    // Draws five lines that spread on their way, and bars across them.
    void draw_staff(double clear) const {
        const draw::Keep keep;
        const double shown = std::min(progress, 1.0);
        const double ends = the<obj_growtangle>() ? the<obj_growtangle>()->x - past_the_box : camerax();
        const double paled = clamp01(progress - 1);
        for (int piece = 0; piece < pieces * shown; piece++) {
            const double from = piece / static_cast<double>(pieces), to = (piece + 1) / static_cast<double>(pieces);
            const draw::Point a = path->at(from), b = path->at(to);
            draw::state().alpha = clear * clamp01((b.x - ends) / pales_in);
            if (draw::state().alpha <= 0) continue;
            const double length = std::max(0.01, std::hypot(b.x - a.x, b.y - a.y)), nx = -(b.y - a.y) / length, ny = (b.x - a.x) / length;
            const double gap = from < 0.25 ? lerp_ease_out(2, 5, from * 4, 2) : lerp_ease_in(5, 8, (from - 0.25) / 0.75, 2);
            const double age = clamp01(paled + (shown - from) * 4);
            const Colour ink = merge_colour(colour::red, colour::grey, age);
            for (int line = -2; line <= 2; line++)
                draw::line(a.x + nx * gap * line, a.y + ny * gap * line, b.x + nx * gap * line, b.y + ny * gap * line, 1, ink, ink);
            if (piece % 4 == 0) draw::line(a.x - nx * gap * 2, a.y - ny * gap * 2, a.x + nx * gap * 2, a.y + ny * gap * 2, 1, ink, ink);
        }
    }
};

namespace {

struct Saxophone : Pattern {
    Ref<obj_enemy_animation> player;

    void begin(obj_dbulletcontroller& it) override {
        if (it.sameattack > 1) it.btimer = volley_every * it.ratio - frames_between_players * it.sameattacker;
        if (!it.creatorid) return;
        player = scr_enemy_animation(it, *it.creatorid, spr_shadowman_sax_a);
        throw_shadow(player);
    }
    void frame(obj_dbulletcontroller& it) override {
        if (it.btimer <= volley_every * it.ratio) return;
        const bool several = it.sameattack > 1;
        it.btimer = several ? next_of_several : 0;
        for (int staves = several ? 2 : 1; staves > 0; staves--) {
            for (obj_shadowman_sax_attack& older : each<obj_shadowman_sax_attack>()) older.aim_at_player = false;
            const Ref<obj_shadowman_sax_attack> staff = it.place<obj_shadowman_sax_attack>(it.x + bell.x, it.y + bell.y);
            staff->player = player;
            staff->phrase = several ? together : solo;
        }
    }
};
const PatternOf<Saxophone> saxophone(61);

}  // namespace
