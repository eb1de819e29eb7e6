// Two screens in the wood on which gunners shoot out of the bushes, as long as the host is there to see it.
#include "board/camera.hpp"
#include "board/enemies/gunner.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/partners.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/tools/grab.hpp"
#include "core/instances.hpp"
#include "core/one_of.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/heroes.hpp"

namespace {

constexpr double middle = 320, upper_part = 180;  // pixels
constexpr int enough_photos = 5;                  // then rabbits come instead

}  // namespace

// One gunner at a time, always on the side away from the party. After a photo of a gunner, no other one comes during this visit.
// Rabbits don't mind photos: the next one comes.
struct GunnerScreen : Object<GunnerScreen, obj_board_event> {
    void shown() override {
        if (gunner && gunner->phototaken && !gunner->bunny) is_peaceful = true;
        if (!gunner && !is_peaceful && darudhere() && !rova->boat) send_gunner();
        step_partners();
    }
    void left() override {
        is_peaceful = false;
        safe_delete(gunner);
    }

protected:
    virtual std::string_view place() const { return extflag; }  // extflag of its gunners' places
    virtual bool is_good(const obj_board_shadowgunner_spawn& /*spot*/) const { return true; }
    virtual void step_partners() {}
    Ref<obj_board_shadowgunner> gunner;

private:
    bool is_peaceful = false;

    void send_gunner() {
        std::vector<draw::Point> spots;
        const bool party_is_left = controlled_piece()->x < middle;
        for (const obj_board_shadowgunner_spawn& it : each<obj_board_shadowgunner_spawn>())
            if (it.extflag == place() && scr_board_onscreen(it) && (it.x > middle) == party_is_left && is_good(it)) spots.push_back({it.x, it.y});
        if (spots.empty()) return;
        const draw::Point spot = chance::one_of(spots);
        gunner = make<obj_board_shadowgunner>(spot.x, spot.y);
        gunner->bunny = place() == "b2danger1" && rova->camera && global::flag[flag_gunner_photographed] > enough_photos;
    }
};

// --- Danger: Daroz carries Duzazi through ------------------------------------------------------------------------------------

struct obj_b2danger1 : Object<obj_b2danger1, GunnerScreen> {
    void entered() override {
        duzazi->follow = false;
        was_rescued = false;
    }
    void left() override {
        Parent::left();
        duzazi->follow = true;
    }
    void party_stands_up() override {
        if (!active) return;
        was_rescued = true;  // she doesn't lift him again, but only runs out
        scr_play_daroz_recording(walk_of(daroz->y < upper_part ? "still 5 down 64" : "still 5 up 64"));
    }

protected:
    std::string_view place() const override { return "b2danger1"; }
    bool is_good(const obj_board_shadowgunner_spawn& spot) const override { return spot.dir_down; }

    void step_partners() override {
        if (rova->boat) {
            if (darudhere() || std::exchange(asked, true)) return;
            pose(*this, "duzazi", spr_duzazi_walk_left_unhappy, 120);
            remark("duzazi", {"You do know that the ending was right there?#It had a rainbow.", "danger_ending"}, 120);
            return;
        }
        if (was_rescued || !gunner || gunner->timer <= gunner->startWait || daroz->grab != 0) return;
        was_rescued = true;
        board_lift(daroz, duzazi)->drawreticle = false;
        const int hesitation_frames = chance::whole(2, 8);
        scr_play_daroz_recording(walk_of("still " + std::to_string(hesitation_frames) + (daroz->y < upper_part ? " down 64" : " up 64")));
    }

private:
    bool was_rescued = false, asked = false;
};

// --- The crossing: Daroz walks straight on, and Duzazi takes cover -------------------------------------------------------------

struct obj_b2northcross : Object<obj_b2northcross, GunnerScreen> {
    void entered() override {
        duzazi->follow = true;
        const double x = daroz->x, y = daroz->y;
        if (same(y, 288)) scr_pathfind_to_point("daroz", chance::whole(5, 6), 1, facing::down);
        else if (same(x, 128)) scr_pathfind_to_point("daroz", 10, 4, facing::down);
        else if (same(x, 480)) scr_pathfind_to_point("daroz", 0, chance::whole(3, 4), facing::down);
        else if (same(y, 64)) scr_pathfind_to_point("daroz", chance::whole(5, 6), 7, facing::down);
    }

protected:
    std::string_view place() const override { return "b2northcross"; }

    void step_partners() override {
        if (!duzazi->follow || (duzazi->iframes <= 0 && rova->iframes <= 0)) return;
        duzazi->follow = false;
        const draw::Point cover = chance::one_of<draw::Point>({{5, 7}, {6, 7}, {10, 4}, {5, 1}, {6, 1}, {0, 4}});
        scr_pathfind_to_point("duzazi", cover.x, cover.y, facing::down);
        if (std::exchange(has_shouted, true)) return;
        remark("duzazi", {"DUCK AND COVER, Rova! I already have!", "northcross_duck"}, 60);
        scr_shakeobj_ext(duzazi_real, 6, 4);
    }

private:
    bool has_shouted = false;
};
