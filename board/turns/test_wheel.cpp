// A wheel for tests: its charge swings by itself, confirm launches it, and it can be spun again and again.
#include "board/turns/wheel.hpp"
#include "core/controls.hpp"
#include "core/directions.hpp"
#include "pictures/board.hpp"

struct obj_board_wheel : Object<obj_board_wheel, obj_spinning_wheel> {
    void create() override {
        // The number of slices is drawn anew for each wheel, from 4 to 16.
        slices.resize(static_cast<std::size_t>(chance::whole(4, 16)));
        for (std::size_t i = 0; i < slices.size(); i++)
            slices[i] = {fmt::format("no. {}", i), chance::one_of({colour::white, colour::yellow, rgb(0xff, 0xa0, 0x40)})};
    }

    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(130, 60, 520, 320);
        for (std::size_t i = 0; i < slices.size(); i++) {
            const auto rim = [&](double angle) { return draw::Point{centre_x + radius * cos_degrees(angle), centre_y - radius * sin_degrees(angle)}; };
            const draw::Point from = rim(start_of(i)), to = rim(start_of(i) + width()), centre{centre_x, centre_y};
            // After the launch the slices that weren't chosen are half transparent, but at a speed
            // below 8 all are opaque again.
            const bool dims = pushcon != charges && static_cast<int>(i) != whichslicechosen;
            // The centre is given for two of the four corners, which folds the square picture into
            // a triangle.
            draw::sprite_corners(spr_board_wheel_slice_test_2, static_cast<double>(i), {centre, from, to, centre}, dims && rotationalspeed >= 8 ? 0.5 : 1);
            draw_label(i, 50);
        }
        draw_rim();
    }

protected:
    void charge() override {
        // Swings between 0 and 100, with a peak about every 25 frames, the first near frame 13.
        pushamount = std::abs(std::sin(++pushsiner / 8.0)) * 100;
        if (button1_p()) launch();
    }
    // Back to charging, with the swing starting from 0 again, so the wheel can be launched once
    // more.
    void settled() override { pushcon = charges, pushsiner = 0; }
};
