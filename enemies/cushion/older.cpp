// Two older practice enemies for the cushion's row. They answer its ACTs without words. No encounter contains them.
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "party/party.hpp"
#include "pictures/dummy.hpp"

static constexpr double partner_act_mercy = 35;

struct obj_placeholderenemy : Object<obj_placeholderenemy, obj_monsterparent> {
    enum { nothing, will_be_content, will_leave };
    int battlecancel = nothing;  // what it does after its attack
    FIELDS(battlecancel)

    obj_placeholderenemy() {
        sprite = idlesprite = spr_enemy1_idle;
        hurtsprite = spr_enemy1_hurt;
        sparedsprite = spr_enemy1_spared;
    }
    Attack attack() override { return {.name = "Diamonds", .pattern = static_cast<double>(chance::whole(0, 1))}; }

    void step() override {
        Parent::step();
        if (!scr_isphase(Phase::bullets) || global::turntimer > 1) return;
        const int does = std::exchange(battlecancel, nothing);
        if (does == will_be_content) global::enemy[myself].mercy = 999;
        if (does == will_leave) spared();
    }

    void act(int hero, int row) override {
        if (hero != who::rova) return add_mercy(partner_act_mercy);
        enum { check, warning, victory, dance, speech, lecture };
        if (row == warning) global::enemy[myself].on_guard = true;
        if (row == victory) add_mercy(200);
        if (row == dance) battlecancel = will_be_content;
        if (row == speech) battlecancel = will_leave;
        if (row == lecture) scr_monster_make_tired(myself);
    }
};

// The oldest practice enemy. Rova's first ACT fills its mercy. During the others, the first two heroes take the pose of a spell.
struct obj_monster1 : Object<obj_monster1, obj_monsterparent> {
    obj_monster1() {
        sprite = idlesprite = spr_enemy1_idle;
        hurtsprite = spr_enemy1_hurt;
        sparedsprite = spr_enemy1_spared;
    }
    Attack attack() override { return {.name = "Simple", .pattern = 1}; }
    void act(int hero, int row) override {
        if (hero != who::rova) add_mercy(partner_act_mercy);
        else if (row == 0) add_mercy(120);
        else plays(trick());
    }

private:
    static Sequence trick() {
        co_await frames(20);
        for (const int slot : {0, 1})
            if (const Ref<obj_heroparent> hero = global::hero[slot].instance) hero->state = obj_heroparent::casting;
        co_await frames(20);
    }
};
