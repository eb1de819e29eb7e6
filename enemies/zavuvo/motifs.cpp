// Three motifs for photos: any single figure, Dizura with his tongue out, and all heroes together.
#include "battle/heroes/heroes.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/zavuvo/camera.hpp"
#include "flags/battle.hpp"
#include "overworld/scenery/movers.hpp"
#include "party/party.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"

// --- Any figure -------------------------------------------------------------------------------------------------------------------------------

namespace {
// Supplies three subjects for the photo act, each handed out by a factory as a Motif. Their
// overrides settle two things: whether the subject is in the shot at this moment (caught) and what
// the photo is worth (judge). Tongue and Family first set up a scene in begin(), while Anybody
// works with the figures that already stand there. Tongue keeps the inherited judge() and adds its
// own reply for a miss. The other two override judge() and call caught() from it, so a change to
// caught() also moves the verdict.
class Anybody : public Motif {
    bool caught(const Camera& camera) const override {
        return camera.hero_in_focus() != who::nobody || (camera.sees(camera.enemy->box()) && camera.focuses(camera.enemy->box(), 40));
    }
    Verdict judge(const Camera& camera) const override {
        const int hero = camera.hero_in_focus();
        // With no hero in focus, caught() can be true only through the enemy, so the inherited
        // verdict applies to the enemy alone. A complete miss still earns 6.
        if (hero == who::nobody) return caught(camera) ? Motif::judge(camera) : Verdict{6, nothing_shot()};
        Verdict photo = camera.hero_photo(hero);
        // Replaces whatever hero_photo() put into mercy and great, so a hero counts as a great
        // photo here whoever it is.
        photo.mercy = camera.with_power(10, 10);
        photo.great = true;
        return photo;
    }
};
}  // namespace
std::unique_ptr<Motif> anybody() { return std::make_unique<Anybody>(); }

// --- A tongue: out for a moment, now and then ------------------------------------------------------------------------------------------------

struct obj_dizuragotchi : Object<obj_dizuragotchi> {
    Sequence mood = tease();
    obj_dizuragotchi() {
        sprite = spr_ch3_dw_zavuvo_dizura_tongue;
        // tease() picks the frames itself. If the sprite also animated on its own, a frame above 0
        // would no longer mean that the tongue is out.
        frame_speed = 0;
        xscale = yscale = 2;
    }
    bool shows_tongue() const { return frame > 0; }
    void step() override { mood.step(); }
    Sequence tease() {
        for (;;) {
            frame = 0;
            co_await frames(chance::whole(30, 60));
            // Five passes of 5 frames show 1, 2, 1, 2, 1, so the tongue is out for 25 frames after
            // each wait of 30 to 60.
            for (int i = 0; i < 5; i++) {
                frame = 1 + i % 2;
                co_await frames(5);
            }
        }
    }
};

namespace {
class Tongue : public Motif {
public:
    // The figure is an object of its own, made in begin(), so it has to be removed along with the
    // motif.
    ~Tongue() override { dizura->destroy(); }

private:
    Ref<obj_dizuragotchi> dizura;
    void begin(Camera& camera) override {
        make_room();
        dizura = make<obj_dizuragotchi>(camerax() + 300, cameray() + 150);
        dizura->depth = camera.depth + 1;
    }
    bool caught(const Camera& camera) const override { return camera.focuses(dizura->box(), 33) && dizura->shows_tongue(); }
    // A focused figure that wasn't caught had its tongue in, hence not_posed. The limits differ,
    // 35 here and 33 in caught(), so the two tests don't divide the cases exactly.
    Text missed(const Camera& camera) const override { return camera.focuses(dizura->box(), 35) ? not_posed : nothing_shot; }
};
}  // namespace
std::unique_ptr<Motif> tongue() { return std::make_unique<Tongue>(); }

// --- The heroes, all together ------------------------------------------------------------------------------------------------------------------

namespace {
class Family : public Motif {
    Sequence gathering;

    void begin(Camera& camera) override {
        // Measured from xstart, so the goal is the same wherever the enemy stands now. It takes 8
        // frames, against 10 for the heroes' walk.
        scr_move_to_point_over_time(camera.enemy, camera.enemy->xstart + 170, camera.enemy->ystart, 8);
        gathering = gather();
    }
    void frame(Camera& /*unused*/) override { gathering.step(); }

    static Sequence gather() {
        constexpr int walk = 10;  // frames
        struct {
            std::string_view name;
            Sprite walks, poses;
            double x, y;
        } constexpr places[] = {{"rova", spr_rovar_dark, spr_rova_peace, 294, 120},
                                {"daroz", spr_daroz_walk_right_dw, spr_daroz_hand_hips, 246, 106},
                                {"duzazi", spr_duzazi_walk_right, spr_duzazi_funnyface, 340, 112}};
        for (const auto& it : places) {
            scr_battle_sprite_set(it.name, it.walks, 0.5, true);
            // The places are relative to the corner of the view, and the shared duration makes all
            // three arrive together. The poses have to wait for that, or the heroes would slide
            // along in them.
            scr_move_to_point_over_time(battle_hero(it.name), camerax() + it.x, cameray() + it.y, walk);
        }
        co_await frames(walk);
        for (const auto& it : places) scr_battle_sprite_set(it.name, it.poses, 0, true);
    }

    bool caught(const Camera& camera) const override { return camera.sees(who::rova) && camera.sees(who::daroz) && camera.sees(who::duzazi); }
    Verdict judge(const Camera& camera) const override {
        if (caught(camera)) return {20, stringsetloc("* Aw, the whole family! ... Zova, add me in there later!", "photo_family"), true};
        int seen = 0, last = who::nobody;
        // Counts the heroes in view. The full set has already returned above, so seen ends as 0, 1
        // or 2, and with 1, last is that single hero.
        for (const int hero : {who::rova, who::daroz, who::duzazi})
            if (camera.sees(hero)) seen++, last = hero;
        if (seen == 0) return {camera.with_power(8, 8), not_centred()};
        // The flags lie in a row in hero order, starting with rova at offset 0. A lone hero whose
        // flag isn't above 0 gets their own photo text; a known one, or a pair, gets not_posed.
        // The mercy is the same either way.
        const bool new_face = seen == 1 && global::flag[flag_heroes_photographed + (last - who::rova)] <= 0;
        Verdict photo = new_face ? camera.hero_photo(last) : Verdict{0, not_posed()};
        photo.mercy = camera.with_power(12, 12);
        return photo;
    }
};
}  // namespace
std::unique_ptr<Motif> family() { return std::make_unique<Family>(); }
