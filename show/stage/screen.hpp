// The video wall behind the stage. The show room has one; scenes choose its picture:
//
//     the<obj_dw_gameshow_screen>()->screen_state = "desert_board";
//
// Pictures: "default" (stars), "tv_logo", "desert_board", "game_controller", "dark_fountain", "island_board", "tv_fallen",
// "tv_sepia", "city_board", "city_ruined", "round_complete", "round_complete_2", "bonus_confirmed". Any unknown name: dark.
#pragma once

#include <string>

#include "engine/object.hpp"

// Base class of a round's results, which cover the whole screen until the wall shows them. While an instance exists, the wall is off.
struct obj_screen_results : Object<obj_screen_results> {
    std::string _lettergrade;
    double aside = 0;  // 1: the text has moved aside for the host
    FIELDS(_lettergrade, aside)
    virtual void show_overlay(int frames) { (void)frames; }  // it turns white within `frames`
};

struct obj_dw_gameshow_screen : Object<obj_dw_gameshow_screen> {
    std::string screen_state = "default", current_screen_state = "default";  // requested, and shown
    std::string screen_sub_state;                                            // of the results: "next_board_2", "breaking" or "bonus_board"
    std::string round_text = "?", rank_text = "?";
    bool cancelled = false;  // a stamp over round 3
    bool star_bg_active = true;
    bool white_overlay = false;
    double white_overlay_alpha = 0;

    bool switch_game_screen = false;  // a request to take over the results
    int switch_game_screen_timer = 0;
    std::string switch_game_screen_target = "round_complete";
    Ref<obj_screen_results> evaluation_screen;

    double screen_alpha = 1;  // neither of these two has an effect
    bool shakey_active = false;
    FIELDS(screen_state, current_screen_state, screen_sub_state, round_text, rank_text, cancelled, star_bg_active, white_overlay, white_overlay_alpha,
           switch_game_screen, switch_game_screen_timer, switch_game_screen_target, screen_alpha, shakey_active)

    void create() override;
    void step() override;
    void draw() override;
    void transition_to_state(const std::string& state, int frames);
    static bool is_bg_active(std::string_view state);
    static bool is_logo_active(std::string_view state);

private:
    double star_anim = 0, star_x = 0, star_y = 0, screen_anim = 0, news_x = 0, crttimer = 0, bulbs = 0;
    int text_timer = 0, ruined_timer = 0, siner = 0;
    double rainbow_time = 0.025;
    draw::Surface bonus_card;

    void draw_wall();
    void draw_stars();
    void draw_picture();
    void draw_ruins();
    void draw_results();
    void draw_bonus_results();
    void draw_news();
    void draw_bonus_card();
    void draw_rainbow_text(double middle, double top, std::string_view text, double size);
    void television_on();
    double left() const { return x + 18; }
    double top() const { return y + 18; }
    double middle() const;
};
