// Vovazos on their rounds. One sweeps the floor with a lamp, the other hops up and down, and both want to know what the party does here.
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"
#include "text/talk.hpp"

extern const Talk guard_not_allowed;  // whoever finds the party says it

// Sees everybody of the party, runs, and asks. What the party answers is up to his question (text/dialogue/): it sets `answer`.
struct obj_chaseenemy_vovazo : Object<obj_chaseenemy_vovazo> {
    enum Does { patrols, starts, chases, asks };
    enum Answer { none, fights, helps, sends_away, lets_go };
    int does = patrols;  // a room may begin with `asks`, and an unseen guard
    int answer = none;
    int question = 1280;
    Room roomtarg;                             // where he brings the party
    int encounterflag = 580;                   // remembers how a battle with him ended
    double leftrange = 138, rightrange = 502;  // where he turns round
    FIELDS(does, answer, question, encounterflag, leftrange, rightrange)

    void create() override;
    void step() override;
    void draw() override;
    void notice();  // the party; he runs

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

// Finds Rova only, and nobody who stands on an obj_b3bs_stealthsafe.
struct obj_b3bs_searchvovazo : Object<obj_b3bs_searchvovazo> {
    int pacetype = 0;  // 1: he stops in the middle of his way, too
    int dir = 0;       // how he faces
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
