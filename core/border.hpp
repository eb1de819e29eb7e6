// The border picture around the game, in a window that is larger than the game.
#pragma once

#include <string>

#include "core/language.hpp"
#include "engine/object.hpp"

namespace global {
extern bool screen_border_active;
extern std::string screen_border_id;  // the player's choice on consoles: one of border_choices, in English; "" before the first choice
}  // namespace global

inline constexpr Text border_choices[] = {{"Dynamic", "config_border_dynamic"}, {"Simple", "config_border_simple"}, {"None", "config_border_none"}};
// Chooses the border by its name, in English or in the player's language. Old controls files contain the latter.
void choose_border(std::string_view word);

Sprite scr_get_border(Room);  // for this room at the current point of the story
void scr_enable_screen_border(bool on);

// Exists all the time. Each room starts with its own border, whatever a scene has set or hidden before.
struct obj_border_controller : Object<obj_border_controller> {
    static constexpr double usual_rate = 1.0 / 30;  // change of opacity per frame

    Sprite art;      // the current border
    Sprite leaving;  // the border before it, which fades out
    double leaving_share = 0;
    double opacity = 1, goal_opacity = 1, rate = usual_rate;  // rate: change of opacity per frame; at opacity 0, only the colour `hidden_by` is visible
    Colour hidden_by = colour::black;
    FIELDS(art, leaving, leaving_share, opacity, goal_opacity)

    obj_border_controller();
    void set_border(Sprite, double frames = 30);  // until the room is left
    void show_border(double rate = usual_rate);
    void hide_border(double rate = usual_rate, Colour = colour::black);
    void init_border();  // after the player's choice has changed
    void end_change() { leaving_share = 0; }

    void room_end() override;
    void end_step() override;
    void clean_up() override;

private:
    void turn_to(Sprite, double frames);
    Sprite usual() const;
    bool set_by_scene = false;
    double leaving_rate = 0;
};
