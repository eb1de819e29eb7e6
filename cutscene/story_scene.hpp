// A scene of the story: it plays once, between two of the story's points, and takes the story on to the second one.
// docs/scenes.md has one to copy.
#pragma once

#include "cutscene/verbs.hpp"
#include "flags/plot.hpp"

// A stretch of the queue that is put together when its turn comes: for what depends on what has happened by then.
void c_then(const std::function<void()>& words);

struct obj_story_scene : Object<obj_story_scene> {
    int begins = plot::begins;  // it waits in its room from this point on ...
    int ends = 0;               // ... until this one, at which the story stands after it. 0: the story stays where it is
    int settles = 0;            // frames from begin() to the first word: who has only just joined finds his place
    enum { waiting = 0, beginning = 1, playing = 2, done = 99 };
    Con con = waiting;
    int customcon = 0;  // 1: the queue waits at c_waitcustom()
    Cast cast;          // who plays in it, from play() on
    FIELDS(begins, ends, con, customcon)

    void create() override;
    void step() override;

protected:
    // In the order in which they are asked. Only play() must be there.
    virtual bool due() const;              // by the story's points. Else it isn't even in the room
    virtual void prepare() {}              // the room begins: covers, props
    virtual bool ready() { return true; }  // in each step, until it begins: somebody has come this far
    virtual void begin() {}                // the player is held, actors haven't taken the party's places yet
    virtual void play() {}                 // all its words
    virtual void over() {}                 // the last one is done, the story is at `ends`, the player is free

    // The scene's last words when it ends with its room, in place of over().
    void c_leave_for(Room, const std::function<void()>& before = {});

    // --- All of them at once -----------------------------------------------------------------------------------------
    struct Place {
        double x, y;
    };
    void stand(Place rova, Place daroz, Place duzazi, Facing) const;                 // at once, in play()
    void c_gather(Place rova, Place daroz, Place duzazi, int frames, Facing) const;  // they walk there side by side, then look that way
    void c_all_look(Facing) const;

private:
    int settled = 0;
};
