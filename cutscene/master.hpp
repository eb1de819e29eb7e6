// Runs a scene's commands, the words, one after the other. Scenes use the functions of cutscene/verbs.hpp, which queue these words.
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

// What a word gets when it runs.
struct WordContext {
    obj_cutscene_master& master;
    Ref<> actor;     // selected by the last c_sel
    int frames = 0;  // frames since the word's first call
};

// The result of a word: it is done, or has to be called again in the next frame.
enum class Flow { go_on, wait };
using Word = std::function<Flow(WordContext&)>;

struct obj_cutscene_master : Object<obj_cutscene_master, obj_waits_for_player> {
    static constexpr std::size_t most_actors = 20;
    struct Role {
        std::string name;
        Ref<> actor;
    };
    std::array<Role, most_actors> actors;  // 0: the player's actor, 1 and 2: the followers' actors
    std::size_t selected = most_actors;    // slot of the selected actor; most_actors: none
    Ref<> actor_in(std::size_t slot) const { return slot < most_actors ? actors[slot].actor : Ref<>(); }

    Ref<> master_object;              // the scene
    std::function<void()> on_custom;  // tells the scene that the queue waits for it
    bool instant = false;             // debugging: every word reaches its end state at once

    // For the next dialogue box.
    int msgside = box_at::away_from_player;
    bool zurasu = false;
    Ref<obj_dialoguer> mydialoguer;
    Sound mysound;  // the looping effect that the scene started
    FIELDS(selected, instant, msgside, zurasu)

    void add(Word);
    void add_next(const std::function<void()>& words);  // inserts words at the front of the queue
    void forget_queue();
    void stop_waiting();  // ends the current wait, whatever its condition
    void end_step() override;

    // `over` ends the scene in this frame, `kill_actors` also destroys its actors.
    bool over = false, kill_actors = false;

private:
    struct Queued {
        Word word;
        int frames = 0;
    };
    std::deque<Queued> queue;
    bool was_emptied = false;  // true if one of the queue's own words has emptied it
    long made = world::frame();
};

// Makes the master that runs the following c_ words. The scene waits in a state of its own until the master is destroyed. If another scene is still
// playing, its queue is dropped and its actors stay.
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

// Queues a word; within a story it runs at once. Without a scene the word is dropped. Within c_delaycmd it is delayed with the others.
void c_word(Word);
// Queues a word that takes no time.
template <class Do>
void c_do(Do act) {
    c_word([act](WordContext& context) {
        act(context);
        return Flow::go_on;
    });
}
