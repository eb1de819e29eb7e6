// The picture frame around the game, in a window that has more room than it.
#pragma once

#include <string>

#include "core/language.hpp"
#include "engine/object.hpp"

namespace global {
extern bool screen_border_active;
extern std::string screen_border_id;  // the player's choice on consoles: one of border_choices, in English
}  // namespace global

inline constexpr Text border_choices[] = {{"Dynamic", "config_border_dynamic"}, {"Simple", "config_border_simple"}, {"None", "config_border_none"}};
// Takes the word that a controls file holds. Old files have it in the language that was in use.
void choose_border(std::string_view word);

Sprite scr_get_border(Room);  // what belongs to this room at this point of the story
void scr_enable_screen_border(bool on);

// Always there. A new room brings its own border; what a scene has set or hidden holds until then.
struct obj_border_controller : Object<obj_border_controller> {
    static constexpr double usual_rate = 1.0 / 30;  // of a whole change, each frame

    Sprite art;      // what is seen
    Sprite leaving;  // what was seen before, and how much of it still is
    double leaving_share = 0;
    double shown = 1, goal = 1, rate = usual_rate;  // 0: only the colour that it is hidden by
    Colour hidden_by = colour::black;
    FIELDS(art, leaving, leaving_share, shown, goal)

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
