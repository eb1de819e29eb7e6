// The night's commonest creature: it wanders about, and hunts Rova once he is near. Yellow ones throw spears, orange ones fire; no sword hurts a grey one.
#pragma once

#include "board/enemies/creature.hpp"
#include "core/colours.hpp"

struct obj_board_enemy_monster : Object<obj_board_enemy_monster, obj_board_enemy_parent> {
    enum Kind { plain, spears, fire, statue };

    int bulletimer = 0;  // at 30 it throws
    int delay = 0;       // steps for which it stands still
    bool hunts = false;  // false: it wanders
    FIELDS(bulletimer, delay, hunts)

    obj_board_enemy_monster();
    void create() override;
    void draw() override;
    void path_end() override;
    void has_hurt(obj_mainchara_board&) override;

protected:
    bool skips_frame() override;
    void act() override;
    void attack() override;
    bool is_immune_to_sword() const override { return colour == colour::grey || Parent::is_immune_to_sword(); }
    bool pauses_at_clink() const override { return true; }

    virtual bool is_restless() const;  // true: it moves in every frame
    virtual bool may_hunt() const;
    virtual bool sees_rova() const;
    virtual void throw_something();
    void throw_spear_to(int way);

private:
    bool aims() const { return bulletimer > (variant == spears ? 22 : 15); }
    void adapt_to_sword();
    void choose();
    void hunt_on();
    void end_move();
    int hunt_steps = 0;  // steps since it has planned this way
};
