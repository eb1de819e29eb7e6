// The party members behind the player. Each is where the player was some moves ago.
#pragma once

#include <array>

#include "core/globals.hpp"
#include "engine/object.hpp"
#include "overworld/walking/walk_cycle.hpp"

struct obj_caterpillarchara : Object<obj_caterpillarchara>, WalkCycle {
    std::string name = "daroz";  // or "duzazi", "zideza", "dazaze", "ravorezodo"
    int target = 12;             // moves behind the player
    int place = -1;              // index in global::cinstance

    // The player's last moves, the newest first.
    static constexpr std::size_t memory = 75;
    std::array<double, memory> remx{}, remy{};
    std::array<int, memory> facing{}, sliding{};

    double halign = 6, valign = 16;  // pixels to the left and up from the player's place, because its picture is larger
    int follow = 1;                  // 0: it stays where a scene put it
    int fun = 0;                     // 1: a scene chooses its picture
    int ignoredepth = 0;             // 1: a scene sets its depth
    Sprite dsprite, rsprite, usprite, lsprite, slidesprite, climbsprite;
    int runmove = 0;
    int turned = facing::keep;  // the direction in which it walks, or to which it was turned; facing::keep: it looks as the player did there
    int blushtimer = 0;         // frames for which the player has looked at Duzazi from close by
    bool on_slide() const { return slides; }
    FIELDS(name, target, remx, remy, facing, sliding, halign, valign, follow, fun, ignoredepth, walktimer, walkbuffer, runmove, blushtimer)

    obj_caterpillarchara();
    void create() override;
    void room_start() override;
    void end_step() override;
    void draw() override;

    void turn(int direction);  // facing::keep: to the player

private:
    void notice_new_place();
    void look_at_player();
    void straighten_way();
    bool sees_player() const;
    void stand_beside_player();
    bool has_floor(double dx, double dy = 0) const;
    bool has_floor_behind() const;
    double away_from_wall(double away) const;
    void step_out_of_line(bool walks);
    double way_out_of_line(bool walks) const;
    double way_from_player(bool walks) const;
    double way_from_other_follower() const;
    void settle();
    void take_next_place();
    void look_ahead(double dx, double dy);
    int seen_facing() const { return steps != facing::keep ? steps : turned == facing::keep ? facing[static_cast<std::size_t>(target)] : turned; }
    void choose_picture(bool moved);
    bool blushes();

    int turned_in = -1;        // the frame in which a scene turned it; the player may have moved just before
    double beside = 0;         // pixels from its place in line
    int steps = facing::keep;  // the direction in which it steps aside
    bool settled = false;
    bool waits = false;   // until the player is as far away as in line
    bool slides = false;  // in this frame
};

namespace global {
extern std::array<Ref<obj_caterpillarchara>, 3> cinstance;  // the followers in this room
}

// Creates new followers for the current party, at the player's place. Each room does so when the player arrives.
void make_followers();

Ref<obj_caterpillarchara> follower_named(std::string_view);  // null: no follower has this name
Ref<> party_figure(int slot);                                // 0: the player; 1, 2: a follower, or null

Ref<obj_caterpillarchara> scr_makecaterpillar(double x, double y, int character, int n);  // n: 0 or 1, its place in global::cinstance

// Scenes may set x and y of followers and of the player at any time. A moved follower looks at the player, and later walks on from its new place.
void place_party(draw::Point rova, draw::Point daroz, draw::Point duzazi, int facing);
void scr_caterpillar_facing(int facing);  // all turn where they stand, until they walk on; facing::keep: to the player
void scr_caterpillar_facing_single(std::string_view name, std::string_view direction);
