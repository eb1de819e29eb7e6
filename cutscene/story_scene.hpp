// Base class of the story's scenes. A scene plays once, between two values of global::plot, and sets the second one at
// its end. docs/scenes.md has an example to copy.
#pragma once

#include "cutscene/story.hpp"
#include "flags/plot.hpp"

// Calls `words` when its turn comes, to queue words that depend on what has happened by then.
void c_then(const std::function<void()>& words);

struct obj_story_scene : Object<obj_story_scene> {
    int begins = plot::begins;  // plot value from which the scene waits in its room
    int ends = 0;               // plot value that the scene sets at its end, and from which it doesn't play; 0: the plot stays the same
    int settling_frames = 0;    // frames from begin() to the first word, so that a new follower can reach its place
    enum { waiting = 0, beginning = 1, playing = 2, done = 99 };
    Con con = waiting;
    int customcon = 0;  // 1: the queue waits at c_waitcustom()
    FIELDS(begins, ends, con, customcon)

    void create() override;
    void step() override;

protected:
    // In the order of their calls. Only story() is required.
    virtual bool due() const;                // called when the room begins; false: the scene is destroyed. By default, the plot decides
    virtual void prepare() {}                // when the room begins: for covers and props
    virtual bool ready() { return true; }    // called in each step until it returns true. Then the scene begins
    virtual void begin() {}                  // the player is held, the party isn't replaced by actors yet
    virtual void enter() {}                  // the actors exist, but aren't drawn yet: stand({100, 250}, ...)
    virtual Sequence story() { co_return; }  // the scene itself
    virtual void over() {}                   // after the last word: the plot is at `ends`, the player is free

    // --- Commands for story(), besides those in cutscene/story.hpp -----------------------------------------------------
    Ref<obj_actor> rova, daroz, duzazi, zideza;  // the party's actors
    struct Place {
        double x, y;
    };
    void stand(Place rova, Place daroz, Place duzazi, Facing) const;                   // without walking
    queued gather(Place rova, Place daroz, Place duzazi, int duration, Facing) const;  // all walk at the same time, then face this direction
    void all_look(Facing) const;

    Ref<obj_dialoguer> say(const Talk&, const std::vector<std::string>& values = {}) const;  // co_await waits until the box is closed
    Answer ask(const Talk& question, const std::vector<std::string>& values = {}) const;

    // The story's last command: the party replaces its actors again. If a follower was moved, all followers face Rova. With a direction, all of the party
    // face it.
    static void party_back();
    static void party_back(Facing);
    queued leave_for(Room, const std::function<void()>& before = {});  // changes the room instead of calling over()

    // --- Older scenes queue c_ words -------------------------------------------------------------------------------------
    Cast cast;
    virtual void play();  // queues the whole scene; replaces story()
    void c_leave_for(Room, const std::function<void()>& before = {});
    void c_gather(Place rova, Place daroz, Place duzazi, int frames, Facing) const;
    void c_all_look(Facing) const;

private:
    int settled = 0;
};
