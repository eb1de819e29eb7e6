// Rozozi: a candle in a cook's hat. He is never hurt. The party dances with him and wins over the fighters that he has hired, two at a
// time, and at last the two whom he loves.
//
//   rozozi.cpp    his turn: a dance, a talk, an attack      planes.cpp    toys out of a gun
//   words.cpp     his words before an attack                yarn.cpp      balls of yarn, and how Duzazi becomes one
//   dances.cpp    how Dizura wins over the guests           fired.cpp     what happens once Duzazi is a ball of yarn
//   guests.cpp    the fighters that he invites              pointer.cpp   a laser pointer that the weather follows
//   rules.cpp     his changes to the battle's rules         pointer_*.hpp the red dot, and a moon and a cloud that follow it
//   farewell.cpp  the battle's end                          dog.cpp       the dog's interlude
//   old_buttons.cpp  an older version of his buttons
#pragma once

#include "battle/enemy.hpp"
#include "battle/menus/act_buttons.hpp"
#include "gfx/markers.hpp"

struct obj_rozozi_ch3_enemy : Object<obj_rozozi_ch3_enemy, obj_monsterparent> {
    static constexpr int planes = 74, yarn = 72;  // patterns

    enum { planes_phase = 1, yarn_phase, love_phase };
    int phase = planes_phase;
    int next_phase = planes_phase;  // announced in his next talk
    int turn = 0;                   // number of his turns, counted before each attack; the first two have dances of their own
    int yarns_left = 2;             // hits until Duzazi is a ball of yarn
    bool yarned = false;            // Duzazi is a ball of yarn
    int yarn_turns = 0, pointer_turns = 0;
    bool fired = false;  // the two guests with yarn have been fired
    FIELDS(phase, next_phase, turn, yarns_left, yarned, fired)

    obj_rozozi_ch3_enemy();
    void set_up() override;
    void step() override;
    void draw_body() override;
    void clean_up() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;

    bool is_opening() const { return !opening.over(); }
    bool is_performing() const { return !his_turn.over(); }
    Ref<obj_act_buttons> buttons() const { return the<obj_act_buttons>(); }

private:
    enum class Pose { stands, dances, shows_rules, shows_more_cards, bows };
    Pose pose = Pose::stands;
    double pose_frame = 0;
    void take(Pose which) { pose = which, pose_frame = 0; }

    Sequence opening, his_turn;
    Sequence opens_with_rules();
    Sequence whole_turn();
    void end_attack();
    bool dog_interrupts() const;
    bool attacks = false;

    // words.cpp
    Sequence talks();
    Sequence says_one(Text);
    Sequence says_all(std::vector<Text>);
    int small_talks = 0, love_talks = 0;

    // dances.cpp
    Sequence dances();
    Sequence first_dance();
    Sequence dizura_deals_himself_in();
    Sequence recruits();
    Sequence dizura_comes_forward(), dizura_takes(int spades), dizura_shows_off(bool it_works), guests_turn_round();
    Sequence tells(const Talk&, double line_step = 0);
    void party_dances(bool);
    void all_go_home(int frames);
    Ref<obj_marker> dizura;
    int dizura_spins = 0;  // frames
    void spin_dizura();
    void dizura_stands(Sprite);
    void dizura_runs(double to_x, double to_y, int frames);  // to a place in the picture

    // guests.cpp
    Sequence shows_more_cards();
    Sequence invites_guests();
    Ref<obj_monsterparent> guest(int which) const { return global::enemy[which].instance; }  // which: 1 or 2
    bool guests_are_won() const;
    void guests_join();
    std::array<Ref<obj_marker>, 4> friends;  // former guests that dance on the party's side
    void line_up_friends();

    // fired.cpp, farewell.cpp
    Sequence fires_goons();
    Sequence throuple_ends();
    Sequence duzazi_explains_love(), lovers_change_sides(), lovers_meet(), rozozi_claims_plan(), laughs_slowly(), creditors_follow();
};

// Move a figure in `frames` frames: to a place in the view, or to the enemy's own place.
void glide(const Ref<>& who, double x, double y, int frames);
void glide_home(const Ref<obj_monsterparent>&, int frames);
