// It looks left and right, then it runs after Rova. Where it catches up, a battle begins.
#pragma once

#include "board/board_object.hpp"

struct obj_chaseenemy_board : Object<obj_chaseenemy_board, obj_board_parent> {
    int encounterno = 52;
    int encounterflag = 0;              // what becomes of them is kept there
    std::string chaseflag = "default";  // looks like its enemy (look.hpp); any other: it wanders until Rova comes near, and keeps the picture it was given
    double spotradius = 72, maxspeed = 4;
    bool neverstop = true;  // once it has seen him it never gives up
    bool triggered = false;
    double myspeed = 0;
    int freeze = 0;  // frames; a photo dazzles it
    int pacetimer = 0, pacepivottime = 16;
    Ref<> daddy;  // goes with it
    FIELDS(encounterno, encounterflag, chaseflag, spotradius, maxspeed, neverstop, triggered, myspeed, freeze, pacetimer)

    obj_chaseenemy_board();
    void step() override;
    void end_step() override;
    void draw() override;
    void photographed() override;
    void screen_left() override;

private:
    bool is_default() const { return chaseflag == "default"; }
    void look_about();
    void wander();
    void notice();
    void chase(const Instance& rova);
    void give_up();
    void catch_him();
    double glow = 0;
};

// Sends one whenever the party comes to its screen, until a battle has been fought.
struct obj_chaseenemy_board_spawner : Object<obj_chaseenemy_board_spawner, obj_board_parent> {
    int encounterno = 52, encounterflag = 0;
    bool darudreq = false;          // nobody fights without a host
    bool variablelocation = false;  // at one of the screen's places for it, as far from Rova as there is one
    FIELDS(encounterno, encounterflag, darudreq, variablelocation)
    obj_chaseenemy_board_spawner() { visible = false; }
    void arrived() override;
};

struct obj_board_enemySpawnLocation : Object<obj_board_enemySpawnLocation, obj_board_parent> {
    std::string dir = "none";  // how he looks there: "up", "right" ...
    FIELDS(dir)
    obj_board_enemySpawnLocation() { visible = false; }
};
