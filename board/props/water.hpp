// The desert's water: all of it is one, and dries up together.
//
//     dry_up(Drought::plugged)      somebody has blocked the spring: the water goes, and nothing else changes
//     dry_up(Drought::drunk)        the oasis is empty: plants die, too
#pragma once

#include "board/board_object.hpp"
#include "board/layers.hpp"
#include "core/sequence.hpp"

enum class Drought { none, plugged, drunk };
void dry_up(Drought);

struct obj_board_water : Object<obj_board_water, obj_board_interactable> {
    int wither = 0;         // 1: dry
    bool is_still = false;  // at night: nothing springs or sparkles, and nobody drinks
    double animindex = 0;
    FIELDS(wither)

    obj_board_water() { depth = layer::board_things; }
    bool lets_swing() const override { return is_still; }  // at the fish
    virtual void run_dry(Drought);

protected:
    void keep_out(double from_x, double from_y, int columns, int rows);  // nobody walks in; from its own corner
    void let_in();
    void draw_water(double from_x, double from_y, int columns, int rows);
    void draw_border();

private:
    std::vector<Ref<obj_board_solid>> banks;
};

// One may drink from it, eight times.
struct obj_board_oasis : Object<obj_board_oasis, obj_board_water> {
    int watercount = 9;
    int read = 0;              // talks; the first is longer
    int buffer = 0;            // frames until it is there for others again
    bool has_angered = false;  // the last drop is gone: its screen's story takes over, and the player isn't free
    FIELDS(watercount, read, buffer, has_angered)

    obj_board_oasis();
    void create() override;
    void step() override;
    void draw() override;
    void addressed() override;
    void run_dry(Drought) override;

private:
    Sequence offer();
    Sequence drink();
    Sequence talk;
    Ref<obj_board_marker> sparkle;
};

struct obj_board_smallpond : Object<obj_board_smallpond, obj_board_water> {
    obj_board_smallpond();
    void create() override;
    void step() override;
    void draw() override;
    void addressed() override;
    void run_dry(Drought) override;

private:
    Sequence talk;
};

// Two cells below the waterfall.
struct obj_board_b1powerpond : Object<obj_board_b1powerpond, obj_board_water> {
    obj_board_b1powerpond();
    void create() override;
    void draw() override;
    void addressed() override {}
};

struct obj_board_waterfall : Object<obj_board_waterfall, obj_board_water> {
    obj_board_waterfall();
    void draw() override;
    void addressed() override {}
    void run_dry(Drought) override { destroy(); }
};

// A ditch of seven cells. Who addresses it turns its `myinteract` on.
struct obj_board_dizuramoat : Object<obj_board_dizuramoat, obj_board_water> {
    obj_board_dizuramoat();
    void create() override;
    void draw() override;
    void addressed() override;
    void run_dry(Drought) override;
};

// The same at night.
struct obj_board_oasis_sword : Object<obj_board_oasis_sword, obj_board_oasis> {
    obj_board_oasis_sword() { is_still = true; }
};
struct obj_board_smallpond_sword : Object<obj_board_smallpond_sword, obj_board_smallpond> {
    obj_board_smallpond_sword() { is_still = true; }
};
struct obj_board_dizuramoat_sword : Object<obj_board_dizuramoat_sword, obj_board_dizuramoat> {
    obj_board_dizuramoat_sword() { is_still = true; }
};
