// Heads with horns that the boss throws. They fly in an arc, lie there for a moment, and burst along their row and column.
#pragma once

#include "board/night/reradi_direre/hazard.hpp"
#include "core/sequence.hpp"

struct obj_reradi_direre_bomb : Object<obj_reradi_direre_bomb, obj_board_parent>, Hurts {
    double targetx = 0, targety = 0;  // where it lands, at a cell's lower edge
    double fakey = 0;                 // pixels above its place at which it is drawn
    FIELDS(targetx, targety, fakey)

    obj_reradi_direre_bomb();
    void step() override;
    void draw() override;
    bool hurts() const override { return !flies; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override;

private:
    Sequence fly_and_burst();
    void fly(draw::Point from, double share);
    void burst();
    Sequence life = fly_and_burst();
    bool flies = true;
    int lies_for = 0;  // frames
};
void throw_head(const Instance& from, double from_y, draw::Point cell);
void throw_head_somewhere(const Instance& from);  // onto a free cell in the arena's second or third row, away from Rova

struct obj_reradi_direre_cloud : Object<obj_reradi_direre_cloud, obj_board_parent> {
    int timer = 0;
    FIELDS(timer)

    obj_reradi_direre_cloud();
    void step() override;
    void screen_left() override { destroy(); }
};

struct obj_reradi_direre_cloud_bullet : Object<obj_reradi_direre_cloud_bullet, obj_mantle_hazard> {
    obj_reradi_direre_cloud_bullet();
    void step() override;
    void screen_left() override { destroy(); }
};
