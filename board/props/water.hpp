// The desert's water. All of it dries up together.
//
//     dry_up(Drought::plugged)      the spring was blocked: only the water vanishes
//     dry_up(Drought::drunk)        the oasis is empty: plants die, too
#pragma once

#include "board/board_object.hpp"
#include "board/layers.hpp"
#include "core/sequence.hpp"

enum class Drought { none, plugged, drunk };
void dry_up(Drought);

struct obj_board_water : Object<obj_board_water, obj_board_interactable> {
    int wither = 0;         // 1: dry
    bool is_still = false;  // it doesn't spring, sparkle or answer: at night, and the ditch after Dizura's rescue
    double animindex = 0;
    FIELDS(wither)

    obj_board_water() { depth = layer::board_things; }
    bool lets_swing() const override { return wither || is_still; }  // the sword may be meant for a fish
    virtual void run_dry(Drought);

protected:
    void add_bank(double from_x, double from_y, int columns, int rows);  // puts a wall on these cells; the place is relative to its own corner
    void remove_banks();
    void draw_water(double from_x, double from_y, int columns, int rows);
    void draw_border();

private:
    std::vector<Ref<obj_board_solid>> banks;
};

// The party can drink from it eight times. The ninth time empties it.
struct obj_board_oasis : Object<obj_board_oasis, obj_board_water> {
    int watercount = 9;
    int read = 0;              // talks; the first is longer
    int buffer = 0;            // frames until it can be addressed again
    bool was_emptied = false;  // it is empty: its screen's event takes over, while the player is still held
    FIELDS(watercount, read, buffer, was_emptied)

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

// A pond of two cells, below the waterfall.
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

// A ditch of seven cells. Button 1 in front of it turns its `myinteract` on.
struct obj_board_dizuramoat : Object<obj_board_dizuramoat, obj_board_water> {
    obj_board_dizuramoat();
    void create() override;
    void draw() override;
    void addressed() override;
    void run_dry(Drought) override;
};

// The oasis, the spring and the ditch at night.
struct obj_board_oasis_sword : Object<obj_board_oasis_sword, obj_board_oasis> {
    obj_board_oasis_sword() { is_still = true; }
};
struct obj_board_smallpond_sword : Object<obj_board_smallpond_sword, obj_board_smallpond> {
    obj_board_smallpond_sword() { is_still = true; }
};
struct obj_board_dizuramoat_sword : Object<obj_board_dizuramoat_sword, obj_board_dizuramoat> {
    obj_board_dizuramoat_sword() { is_still = true; }
};
