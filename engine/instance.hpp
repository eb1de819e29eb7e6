// Base class of all objects in a room: position, motion, appearance, twelve alarms, and the handlers that a frame calls.
#pragma once

#include <memory>

#include "draw.hpp"
#include "field.hpp"
#include "types.hpp"

class Type;
struct Path;

// A countdown in frames. Set to n in frame f, it fires in the alarm phase of frame f + n. 0 or below: off.
class Alarm {
public:
    Alarm& operator=(int frames);
    operator int() const;  // frames left, -1 when off
    Alarm& operator+=(int frames) { return *this = *this + frames; }
    Alarm& operator-=(int frames) { return *this = *this - frames; }

private:
    friend class Roster;
    long due = -1;  // the frame it fires in
};

// Identifies an instance. Handles are never reused while the program runs.
struct Handle {
    std::uint32_t place = 0, serial = 0;
    friend bool operator==(Handle, Handle) = default;
};

struct Instance {
private:
    friend class Roster;
    friend class Space;
    // Read in every phase of a frame, so these come first, next to the position.
    std::uint32_t handlers = 0;
    bool is_destroyed = false;
    bool is_dying = false;  // its `destroyed` handler runs
    bool is_active = true;
    bool was_in_view = false;

public:
    double x = 0, y = 0;
    double xstart = 0, ystart = 0;        // where it was created
    double xprevious = 0, yprevious = 0;  // at the start of this frame

    // speed/direction and hspeed/vspeed describe the same velocity. A write to one pair changes the other one in the frame's motion phase. If both were
    // written, hspeed/vspeed wins, unless it is 0, 0.
    double speed = 0, direction = 0;
    double hspeed = 0, vspeed = 0;
    double friction = 0, gravity = 0, gravity_direction = 270;

    // Only while following a path, which also sets `direction`.
    double path_speed = 0;     // 0: stops; negative: goes backwards
    double path_position = 0;  // 0 (start) to 1 (end)

    Sprite sprite;
    double frame = 0, frame_speed = 1;  // animation frames per game frame
    double xscale = 1, yscale = 1, angle = 0;
    Colour colour = colour::white;
    double alpha = 1;
    double depth = 0;  // lower is in front
    bool visible = true;
    bool persistent = false;  // survives a change of room
    Sprite mask;              // collision shape, if not the sprite's
    LayerName layer;          // the layer of the room file that placed the instance

    Alarm alarm[12];

    Instance();
    Instance(const Instance&) = delete;
    Instance& operator=(const Instance&) = delete;
    virtual ~Instance();

    // --- Handlers, in the order of a frame. An object type overrides those that it needs. -------------------------
    virtual void create() {}
    virtual void room_start() {}
    virtual void begin_step() {}
    virtual void alarm0() {}
    virtual void alarm1() {}
    virtual void alarm2() {}
    virtual void alarm3() {}
    virtual void alarm4() {}
    virtual void alarm5() {}
    virtual void alarm6() {}
    virtual void alarm7() {}
    virtual void alarm8() {}
    virtual void alarm9() {}
    virtual void alarm10() {}
    virtual void alarm11() {}
    virtual void step() {}
    virtual void path_end() {}
    virtual void outside_view() {}  // it has just left the view completely
    virtual void end_step() {}
    virtual void draw() { draw_self(); }
    virtual void draw_end() {}     // after every ordinary draw
    virtual void draw_screen() {}  // above the room, in the coordinates of the 640 x 480 frame
    virtual void animation_end() {}
    virtual void room_end() {}
    virtual void destroyed() {}  // called by destroy(), while queries still find the instance
    virtual void clean_up() {}   // whenever the instance is removed, for any reason

    // --- Services ----------------------------------------------------------------------------------------------
    void destroy();  // the running handler finishes, but queries no longer find the instance
    bool gone() const { return is_destroyed; }

    void draw_self() const;
    draw::Look look() const { return {xscale, yscale, angle, colour, alpha}; }
    double width() const { return draw::sprite_width(sprite) * xscale; }  // as drawn, negative when mirrored
    double height() const { return draw::sprite_height(sprite) * yscale; }

    // The box of its shape in the room; right and bottom are the last pixels inside.
    struct Box {
        double left = 0, top = 0, right = -1, bottom = -1;
        bool empty() const { return right < left || bottom < top; }
        static Box around(double x, double y, double half) { return {x - half, y - half, x + half, y + half}; }
    };
    Box box() const { return box_at(x, y); }
    Box box_at(double x, double y) const;

    void move_towards(double x, double y, double speed);
    // Follows a copy of the path from its start. from_here: moves the path so that it starts at the instance.
    void follow(const Path&, double speed, bool loop = false, bool from_here = false);
    void stop_following();
    bool follows() const { return following.path != nullptr; }

    virtual Type& type() const;
    virtual void fields(FieldList&);
    Handle handle() const { return own_handle; }
    long created() const { return order; }  // creation order: higher is newer

private:
    void settle_motion();  // syncs speed/direction with hspeed/vspeed

    Handle own_handle;
    long order = 0;
    long aside_since = 0;  // frame of put_aside()
    struct Motion {
        double speed = 0, direction = 0, hspeed = 0, vspeed = 0;
    } settled;
    struct Following {
        std::shared_ptr<const Path> path;
        double dx = 0, dy = 0;
        bool loop = false;
    } following;
    struct Cells {                     // bookkeeping of the collision grid, see space.cpp
        Box box;                       // bounding box at the last update
        int cell = -1, place = 0;      // its cell, and its index there
        int waiting = -1;              // index in the list of instances that may have moved
        std::uint32_t reached_in = 0;  // number of the last handler that could move it
    } cells;
};
