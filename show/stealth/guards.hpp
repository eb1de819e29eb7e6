// Vovazos on patrol. One searches the floor with a lamp, the other one hops back and forth. Both question the party when they find it.
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"
#include "text/talk.hpp"

extern const Talk guard_not_allowed;  // said by the first guards that find the party

// A guard that notices any member of the party, runs to them, and asks. His question (text/dialogue/) sets `answer`.
struct obj_chaseenemy_vovazo : Object<obj_chaseenemy_vovazo> {
    enum State { patrols, starts, chases, asks };
    enum Answer { none, fights, helps, sends_away, lets_go };
    int state = patrols;  // a room can begin with `asks`, and an invisible guard
    int answer = none;
    int question = 1280;
    Room roomtarg;                             // where he brings the party
    int encounterflag = 580;                   // remembers how a battle with him ended
    double leftrange = 138, rightrange = 502;  // where he turns round
    FIELDS(state, answer, question, encounterflag, leftrange, rightrange)

    void create() override;
    void step() override;
    void draw() override;
    void notice();  // he has seen the party, and runs

private:
    void hop();
    bool sees_party() const;
    void run();
    Sequence ask();
    Sequence call_security();

    Sequence act;
    double animindex = 0, pace = 0;
    bool to_the_right = false;
    int startled_for = 0;
};

// A guard with a lamp. It finds Rova, but no followers. On an obj_b3bs_stealthsafe, Rova isn't found.
struct obj_b3bs_searchvovazo : Object<obj_b3bs_searchvovazo> {
    int pacetype = 0;  // 1: a longer way, with a stop halfway
    int dir = 0;       // facing::
    FIELDS(pacetype, dir)

    obj_b3bs_searchvovazo();
    void create() override;
    void step() override;
    void end_step() override;
    void destroyed() override { cone->destroy(); }

private:
    Ref<> cone;
    Sequence beat;
    Sequence walk();
    Sequence walk_to(double goal);
    Sequence look_about();
};
