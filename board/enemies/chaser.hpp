// An enemy that looks left and right, then runs after Rova. When it touches him, a battle begins.
#pragma once

#include "board/board_object.hpp"

struct obj_chaseenemy_board : Object<obj_chaseenemy_board, obj_board_parent> {
    int encounterno = 52;
    int encounterflag = 0;              // the flag that keeps the battle's outcome
    std::string chaseflag = "default";  // "default": has its enemy's sprites (look.hpp); any other: keeps its given sprite, and wanders until Rova comes near
    double spotradius = 72, maxspeed = 4;
    bool neverstop = true;  // once it has seen Rova, it never gives up
    bool triggered = false;
    double myspeed = 0;
    int freeze = 0;  // frames for which a photo still dazzles it
    int pacetimer = 0, pacepivottime = 16;
    Ref<> daddy;  // its spawner, which is destroyed when the battle begins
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
    void begin_battle();
    double glow = 0;
};

// Makes a chaser whenever the party comes to its screen, until a battle has been fought.
struct obj_chaseenemy_board_spawner : Object<obj_chaseenemy_board_spawner, obj_board_parent> {
    int encounterno = 52, encounterflag = 0;
    bool darudreq = false;          // makes none while the host is away
    bool variablelocation = false;  // at the screen's obj_board_enemySpawnLocation that is farthest from Rova
    FIELDS(encounterno, encounterflag, darudreq, variablelocation)
    obj_chaseenemy_board_spawner() { visible = false; }
    void arrived() override;
};

struct obj_board_enemySpawnLocation : Object<obj_board_enemySpawnLocation, obj_board_parent> {
    std::string dir = "none";  // the chaser's facing there: "up", "right" ...
    FIELDS(dir)
    obj_board_enemySpawnLocation() { visible = false; }
};
