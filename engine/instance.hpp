// What every instance in a room has: a place, a motion, a look, twelve alarms, and the handlers that a frame calls.
#pragma once

#include <memory>

#include "draw.hpp"
#include "field.hpp"
#include "types.hpp"

class Type;
struct Path;

// Set to n in any handler of frame f, it fires in the alarm phase of frame f + n. 0 and below is off.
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

// Names an instance for as long as the program runs; no two ever share one.
struct Handle {
    std::uint32_t place = 0, serial = 0;
    friend bool operator==(Handle, Handle) = default;
};

struct Instance {
private:
    friend class Roster;
    friend class Space;
    // What each phase of a frame looks at stands first, beside the place.
    std::uint32_t handlers = 0;
    bool is_destroyed = false;
    bool is_dying = false;  // its `destroyed` handler runs
    bool is_active = true;
    bool was_in_view = false;

public:
    double x = 0, y = 0;
    double xstart = 0, ystart = 0;        // where it was created
    double xprevious = 0, yprevious = 0;  // at the start of this frame

    // Speed with direction and hspeed with vspeed say the same thing twice; whichever was written last holds.
    double speed = 0, direction = 0;
    double hspeed = 0, vspeed = 0;
    double friction = 0, gravity = 0, gravity_direction = 270;

    // While it follows a path, which also turns its direction.
    double path_speed = 0;     // 0 halts, below 0 goes back
    double path_position = 0;  // 0 its start, 1 its end

    Sprite sprite;
    double frame = 0, frame_speed = 1;  // pictures a frame
    double xscale = 1, yscale = 1, angle = 0;
    Colour colour = colour::white;
    double alpha = 1;
    double depth = 0;  // lower is in front
    bool visible = true;
    bool persistent = false;  // survives a change of room
    Sprite mask;              // its shape for collisions, when that isn't the sprite's
    LayerName layer;          // of the room's file, on which it was placed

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
    virtual void outside_view() {}  // it has just left the view wholly
    virtual void end_step() {}
    virtual void draw() { draw_self(); }
    virtual void draw_end() {}     // after every ordinary draw
    virtual void draw_screen() {}  // above the room, in the coordinates of the 640 x 480 frame
    virtual void animation_end() {}
    virtual void room_end() {}
    virtual void destroyed() {}  // code destroyed it
    virtual void clean_up() {}   // it goes, for whatever reason

    // --- Services ----------------------------------------------------------------------------------------------
    void destroy();  // it finishes its handler, but nothing finds it any more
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
    // A copy of the path, from `path_position` 0 on. from_here: the path begins where it stands.
    void follow(const Path&, double speed, bool loop = false, bool from_here = false);
    void stop_following();
    bool follows() const { return following.path != nullptr; }

    virtual Type& type() const;
    virtual void fields(FieldList&);
    Handle handle() const { return own_handle; }
    long created() const { return order; }  // grows with every instance made

private:
    void settle_motion();  // brings the two ways to say its speed together

    Handle own_handle;
    long order = 0;
    long aside_since = 0;  // the frame in which it was put aside
    struct Motion {
        double speed = 0, direction = 0, hspeed = 0, vspeed = 0;
    } settled;
    struct Following {
        std::shared_ptr<const Path> path;
        double dx = 0, dy = 0;
        bool loop = false;
    } following;
    struct Cells {                     // where the space of collisions keeps it
        Box box;                       // as it stood when it was last looked at
        int cell = -1, place = 0;      // its cell, and its place there
        int waiting = -1;              // its place among those that may have moved since
        std::uint32_t reached_in = 0;  // the handler that could last write it
    } cells;
};
