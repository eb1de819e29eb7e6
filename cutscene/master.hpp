// Runs a scene's words one after the other. Scenes use cutscene/verbs.hpp; this is what those words are made of.
#pragma once

#include <deque>
#include <functional>

#include "core/held.hpp"
#include "core/timed.hpp"
#include "engine/object.hpp"
#include "text/box_frame.hpp"

struct obj_actor;
struct obj_dialoguer;
struct obj_cutscene_master;

// What a word finds when its turn comes.
struct Turn {
    obj_cutscene_master& master;
    Ref<> actor;     // selected by the last c_sel
    int frames = 0;  // since this word's turn began
};

// A word answers whether it is done, or wants to be asked again in the next frame.
enum class Flow { go_on, wait };
using Word = std::function<Flow(Turn&)>;

struct obj_cutscene_master : Object<obj_cutscene_master, obj_waits_for_player> {
    static constexpr std::size_t most_actors = 20;
    struct Role {
        std::string name;
        Ref<> actor;
    };
    std::array<Role, most_actors> actors;  // 0 stands for the player, 1 and 2 for the followers
    std::size_t selected = most_actors;    // nobody yet
    Ref<> actor_in(std::size_t slot) const { return slot < most_actors ? actors[slot].actor : Ref<>(); }

    Ref<> master_object;              // the scene
    std::function<void()> on_custom;  // tells the scene that the queue waits for it
    bool instant = false;             // debugging: everything takes its end state at once

    // For the next dialogue box.
    int msgside = box_at::away_from_player;
    bool zurasu = false;
    Ref<obj_dialoguer> mydialoguer;
    Sound mysound;  // the looping effect that the scene started
    FIELDS(selected, instant, msgside, zurasu)

    void add(Word);
    void add_next(const std::function<void()>& words);  // before all that waits already
    void forget_queue();
    void stop_waiting();  // whatever it waits for
    void end_step() override;

    // "actors: go": the scene is over at the end of this frame.
    bool over = false, kill_actors = false;

private:
    struct Queued {
        Word word;
        int frames = 0;
    };
    std::deque<Queued> queue;
    bool was_emptied = false;  // by one of its own words
    long made = world::frame();
};

// Makes the master; from now on the c_ words go to it. The scene waits in a state of its own until it is gone. A scene that
// still plays hands over: its queue ends, its actors stay.
template <class Scene>
Ref<obj_cutscene_master> scr_cutscene_make(Scene* scene) {
    destroy_all<obj_cutscene_master>();
    const Ref<obj_cutscene_master> master = make<obj_cutscene_master>();
    master->master_object = scene;
    if constexpr (requires { scene->customcon = 1; }) {
        const Ref<Scene> caller(scene);
        master->on_custom = [caller] { caller->customcon = 1; };
    }
    return master;
}

int scr_findactor(std::string_view name);  // its slot, or -1
Ref<> scr_findactorinstance(std::string_view name);

// Queues a word; without a scene it is dropped. Within c_delaycmd it goes with the delayed ones.
void c_word(Word);
// Words that are done at once.
template <class Do>
void c_do(Do act) {
    c_word([act](Turn& turn) {
        act(turn);
        return Flow::go_on;
    });
}
