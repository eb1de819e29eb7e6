// A candle in a cook's hat, who would like to be second-in-command. He is never hurt: whoever dances with him wins over those whom he has
// hired, two and two, and at last the two whom he loves.
//
//   rozozi.cpp    his turn: a dance, a talk, an attack      planes.cpp    toys out of a gun
//   words.cpp     what he says, and when                    yarn.cpp      balls of yarn, and what Duzazi becomes
//   dances.cpp    how Dizura wins friends                   fired.cpp     ... and what comes of that
//   guests.cpp    who fights for him                        pointer.cpp   a red dot that the weather goes after
//   rules.cpp     what is different while he is there       pointer_*.hpp the dot, and who else follows it
//   farewell.cpp  a throuple ends                           dog.cpp       nobody has invited it
//   old_buttons.cpp  his buttons as they were at first
#pragma once

#include "battle/enemy.hpp"
#include "battle/menus/act_buttons.hpp"
#include "gfx/markers.hpp"

struct obj_rozozi_ch3_enemy : Object<obj_rozozi_ch3_enemy, obj_monsterparent> {
    static constexpr int planes = 74, yarn = 72;  // patterns

    int phase = 1;        // 1 planes, 2 yarn, 3 love
    int next_phase = 1;   // announced in his next talk
    int turn = 0;         // enemy turns that are over; the first two have dances of their own
    int yarns_left = 2;   // hits until Duzazi is a ball of yarn
    bool yarned = false;  // he is one
    int yarn_turns = 0, pointer_turns = 0;
    bool fired = false;  // the second two have lost their jobs
    FIELDS(phase, next_phase, turn, yarns_left, yarned, fired)

    obj_rozozi_ch3_enemy();
    void set_up() override;
    void step() override;
    void draw_body() override;
    void clean_up() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;
    void somebody_speaks() const override;

    bool opens() const { return !opening.over(); }
    bool plays() const { return !his_turn.over(); }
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
    bool somebody_meddles() const;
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

    // guests.cpp
    Sequence shows_more_cards();
    Sequence invites_guests();
    Ref<obj_monsterparent> guest(int which) const { return global::enemy[which].instance; }  // 1, 2
    bool guests_are_won() const;
    void guests_join();
    std::array<Ref<obj_marker>, 4> friends;  // who dances on the party's side
    void line_up_friends();

    // fired.cpp, farewell.cpp
    Sequence fires_them();
    Sequence throuple_ends();
    Sequence he_explains_love(), lovers_change_sides(), lovers_meet(), he_had_a_plan(), laughs_slowly(), who_is_owed_runs();
};

// There in so many frames: a place in the view, or where an enemy or a hero belongs.
void glide(const Ref<>& who, double x, double y, int frames);
void glide_home(const Ref<obj_monsterparent>&, int frames);
