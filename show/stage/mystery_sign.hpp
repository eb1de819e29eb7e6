// Two signs that hang over the prize: a banner that promises a board, and below it the show's name. Scenes drop them, switch
// them off and on again.
#pragma once

#include "engine/object.hpp"

struct obj_dw_tv_mystery_sign : Object<obj_dw_tv_mystery_sign> {
    bool is_animated = true;  // the show's name flickers
    double sign_anim = 0;
    double sign_x_pos = 160, sign_y_pos = -174;
    double banner_x_pos = 160, banner_y_pos = -82;
    bool sign_drop = false, banner_drop = false;                        // requests
    double sign_alpha = 1, banner_alpha = 1;                            // opacity of the lit signs
    double banner_dark_alpha = 0;                                       // opacity of both signs in black
    double sign_gray_alpha = 0, banner_gray_alpha = 0;                  // opacity of both signs in grey
    double killed_alpha = 0;                                            // opacity of the card across them
    bool normal_mode = true, gray_mode = false, recovery_mode = false;  // a scene sets one of the last two
    FIELDS(is_animated, sign_anim, sign_x_pos, sign_y_pos, banner_x_pos, banner_y_pos, sign_drop, banner_drop, sign_alpha, banner_alpha, banner_dark_alpha,
           sign_gray_alpha, banner_gray_alpha, killed_alpha, normal_mode, gray_mode, recovery_mode)

    void create() override;
    void draw() override;

private:
    void fade_signs(double broken, double step);
    void draw_layers() const;
};
