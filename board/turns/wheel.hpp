// The show's wheel. Confirm is held and let go; the slice at the arrow is the answer.
//
//     co_await spin({"PLEASURE", "PAIN"});      on a space (board/turns/space.hpp); then quizchoice is 0 or 1
#pragma once

#include <array>

#include "engine/engine.hpp"

struct obj_boardtile;

struct WheelSlice {
    std::string label;
    Colour text = colour::white, ground = colour::black;
};

// Base class of the wheels: they turn, slow down, and know the slice at the arrow.
struct obj_spinning_wheel : Object<obj_spinning_wheel> {
    enum { charges = 1, turns = 2, settles = 3, flashes = 4 };
    int pushcon = charges;
    int pushsiner = 0;      // frames of the charge, then of the stage
    double pushamount = 0;  // the charge, 0 to 100
    double siner = 0;       // degrees, always falling
    double rotationalspeed = 0, rotationalfriction = 0.5;
    int whichslicechosen = -1;
    int sliceflash = 0;
    std::vector<WheelSlice> slices;
    FIELDS(pushcon, pushamount, siner, rotationalspeed, whichslicechosen, sliceflash)

    static constexpr std::size_t most_slices = 16;
    static constexpr double centre_x = 340, centre_y = 180, radius = 100;

    obj_spinning_wheel();
    void end_step() final;  // the space that makes one sees it turn in the same frame

protected:
    virtual void charge() {}
    virtual void settled() {}
    void launch();

    double width() const { return 360.0 / static_cast<double>(slices.size()); }
    double start_of(std::size_t slice) const { return width() * static_cast<double>(slice) + siner; }
    double middle_of(std::size_t slice) const { return start_of(slice) + width() / 2; }
    void draw_label(std::size_t slice, double out) const;
    void draw_rim() const;  // spokes, hub and arrow

private:
    bool is_near_edge() const;
};

struct obj_board_quizwheel : Object<obj_board_quizwheel, obj_spinning_wheel> {
    Ref<obj_boardtile> daddy;  // the space that asks: its quizchoice becomes the answer
    double meterfill = 0;
    bool spinready = false;  // confirm has been held
    FIELDS(meterfill, spinready)

    void set_labels(std::vector<std::string>, int count = 0);
    void draw() override;

protected:
    void charge() override;
    void settled() override;

private:
    void draw_slice(std::size_t) const;
    void draw_meter() const;
    void draw_readout() const;
    double opacity_of(std::size_t) const;
};
