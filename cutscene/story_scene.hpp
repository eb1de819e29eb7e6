// A scene of the story: it plays once, between two of the story's points, and takes the story on to the second one.
// docs/scenes.md has one to copy.
#pragma once

#include "cutscene/story.hpp"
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
    FIELDS(begins, ends, con, customcon)

    void create() override;
    void step() override;

protected:
    // In the order in which they are asked. Only story() must be there.
    virtual bool due() const;                // by the story's points. Else it isn't even in the room
    virtual void prepare() {}                // the room begins: covers, props
    virtual bool ready() { return true; }    // in each step, until it begins: somebody has come this far
    virtual void begin() {}                  // the player is held, actors haven't taken the party's places yet
    virtual void enter() {}                  // they have, and nobody has seen them yet: stand({100, 250}, ...)
    virtual Sequence story() { co_return; }  // what happens
    virtual void over() {}                   // the last word is done, the story is at `ends`, the player is free

    // --- A story's words, beside those in cutscene/story.hpp -----------------------------------------------------------
    Ref<obj_actor> rova, daroz, duzazi, zideza;  // who plays for the party
    struct Place {
        double x, y;
    };
    void stand(Place rova, Place daroz, Place duzazi, Facing) const;                // at once
    queued gather(Place rova, Place daroz, Place duzazi, int lasts, Facing) const;  // they walk there side by side, then look that way
    void all_look(Facing) const;

    Ref<obj_dialoguer> say(const Talk&, const std::vector<std::string>& values = {}) const;  // co_await: until the box is closed
    Answer ask(const Talk& question, const std::vector<std::string>& values = {}) const;

    // The last word: the party takes its actors' places again. Who was moved looks at Rova then, or all look one way.
    static void party_back();
    static void party_back(Facing);
    queued leave_for(Room, const std::function<void()>& before = {});  // or this one, in place of over()

    // --- Older scenes queue c_ words -------------------------------------------------------------------------------------
    Cast cast;
    virtual void play();  // queues them all, in place of story()
    void c_leave_for(Room, const std::function<void()>& before = {});
    void c_gather(Place rova, Place daroz, Place duzazi, int frames, Facing) const;
    void c_all_look(Facing) const;

private:
    int settled = 0;
};
