// The wall of televisions that shows a floor quiz. At all other times it is a usual wall of televisions.
#pragma once

#include "show/floor_quiz/questions.hpp"
#include "show/tv_walls/tv_wall.hpp"

struct obj_dw_ch3_teevie_shooter;
struct obj_marker;

struct obj_dw_ch3_teevie_quiz_screen : Object<obj_dw_ch3_teevie_quiz_screen, obj_dw_teevie_tv_screens> {
    enum Card { wall, title, get_ready, question, result, shooting, blank };
    int card = wall;
    int countdown = 0;  // frames left for the current question; it stops after the answer
    char answer = 0;
    bool daroz_select = false, duzazi_select = false;  // the partner's letter is shown beside Rova's
    bool is_static = false;                            // static covers everything
    FIELDS(card, countdown, daroz_select, duzazi_select, is_static)

    void begin_quiz(std::vector<FloorQuestion>);
    bool has_more() const { return next < questions.size(); }
    void ask_next();
    const FloorQuestion& asked() const { return questions[next - 1]; }
    void select(char letter);
    void show_static(bool);
    void shoot();
    bool shoots() const { return card == shooting; }
    void end_quiz();

    void alarm0() override { turn_to(result); }
    void step() override;
    void draw() override;
    void clean_up() override { show_static(false); }

private:
    void turn_to(int new_card);
    void darken(bool);
    void fire();
    void draw_word(std::string_view, double settles_after) const;
    void draw_question() const;
    void draw_letter(char letter, double middle, const std::string& text) const;
    void draw_everywhere(Sprite, double picture) const;

    std::vector<FloorQuestion> questions;
    std::size_t next = 0;
    int time = 0;  // frames for which the card has been shown
    double anim = 0;
    Ref<obj_marker> darkness;
    std::vector<Ref<obj_dw_ch3_teevie_shooter>> shooters;
};
