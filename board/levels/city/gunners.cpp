// Two streets where gunners shoot at pieces in the light. In front of the doors it is dark, and the gunners don't appear.
#include "board/enemies/gunner.hpp"
#include "board/levels/city/across.hpp"
#include "core/instances.hpp"

namespace {

// An entry of the gunners' round: at this frame one of the two ducks away, or the other one pops up, or both.
struct Turn {
    int frame;
    int ducking_gunner = -1, new_gunner = -1;
    draw::Point cell{};
};
constexpr Turn one_by_one[] = {{30, 1, 0, {1, 1}}, {60, 0, 1, {10, 6}}, {90, 1, 0, {3, 1}}, {120, 0, 1, {8, 6}}};
constexpr Turn in_pairs[] = {{10, -1, 0, {1, 1}}, {20, -1, 1, {8, 1}}, {30, 0}, {40, 1}, {50, -1, 0, {3, 1}}, {60, -1, 1, {10, 1}}, {70, 0}, {80, 1}};

}  // namespace

struct LitStreet : Object<LitStreet, RunAcross> {
    void entered() override {
        Parent::entered();
        duzazi->follow = false;
    }
    void shown() override {
        if (!is_seen()) return fall_silent();
        if (++in_round >= round_frames) in_round = 0;
        for (const Turn& turn : turns)
            if (turn.frame == in_round) take(turn);
        if (!runs && gunners[0] && gunners[0]->timer > gunners[0]->startWait) {
            lift_duzazi();
            flee();
        }
    }
    void left() override {
        Parent::left();
        fall_silent();
    }
    void party_stands_up() override {
        Parent::party_stands_up();
        fall_silent();
    }

protected:
    std::span<const Turn> turns;
    std::string_view in_the_light;  // the lit area's extflag
    int round_frames = 0;
    int gunners_type = obj_board_shadowgunner::aims;
    virtual void flee() {}

private:
    std::array<Ref<obj_board_shadowgunner>, 2> gunners;
    int in_round = 0;

    bool is_seen() const {
        for (const obj_board_trigger& it : each<obj_board_trigger>())
            if (it.extflag == in_the_light) return static_cast<bool>(touching<obj_mainchara_board>(it));
        return false;
    }
    void fall_silent() {
        in_round = 0;
        for (const Ref<obj_board_shadowgunner>& it : gunners) safe_delete(it);
    }
    void take(const Turn& turn) {
        if (turn.ducking_gunner >= 0) safe_delete(gunners[static_cast<std::size_t>(turn.ducking_gunner)]);
        if (turn.new_gunner < 0) return;
        const Ref<obj_board_shadowgunner> it = instance_create_board<obj_board_shadowgunner>(turn.cell.x, turn.cell.y);
        it->type = gunners_type;
        it->startWait = 1, it->shootWait = 5;
        gunners[static_cast<std::size_t>(turn.new_gunner)] = it;
    }
};

struct obj_b3danger1 : Object<obj_b3danger1, LitStreet> {
    obj_b3danger1() { turns = one_by_one, in_the_light = "b3danger1", round_frames = 149; }
    void flee() override {
        constexpr double upper_part = 180;
        from_above = daroz->y < upper_part;
        run(from_above ? "down" : "up", 64);
        story = reach_the_dark();
    }

private:
    bool from_above = false;

    // Leads Daroz out of the light: while she stands there, the gunners also shoot at Rova in his doorway.
    Sequence reach_the_dark() {
        constexpr draw::Point upper_doorway{2, 0}, lower_doorway{9, 7};  // cells
        while (daroz->boardrecordcon != BoardRecording::unrecorded) co_await frames(1);
        const auto [column, row] = from_above ? lower_doorway : upper_doorway;
        scr_pathfind_to_point("daroz", column, row);
    }
};

struct obj_b3danger2 : Object<obj_b3danger2, LitStreet> {
    obj_b3danger2() { turns = in_pairs, in_the_light = "b3danger2", round_frames = 81, gunners_type = obj_board_shadowgunner::fans; }
    void flee() override {  // away from the door that the party came in by
        constexpr double left_edge = 128, right_edge = 480, lower_edge = 288;
        if (same(daroz->x, right_edge)) scr_pathfind_to_point("daroz", left_edge, daroz->y);
        else if (same(daroz->x, left_edge)) scr_pathfind_to_point("daroz", right_edge, daroz->y);
        else if (same(daroz->y, lower_edge)) scr_pathfind_to_point("daroz", chance::one_of({0, 10}), 5);
    }
};
