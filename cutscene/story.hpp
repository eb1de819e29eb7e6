// The commands for scenes with co_await (cutscene/story_scene.hpp). A command that takes time runs in the background:
//
//     walk_to(daroz, 320, 0, 30);
//
// The story waits for it with `co_await walk_to(daroz, 320, 0, 30);`
#pragma once

#include "core/until.hpp"
#include "cutscene/battle.hpp"
#include "cutscene/verbs.hpp"

// --- Actors ------------------------------------------------------------------------------------------------------------
// These functions ignore an empty reference. For emotes, jumps and the like, call the usual functions: scr_emote(daroz, "!", 30).

frames walk_to(Ref<obj_actor>, double x, double y, int duration);  // x or y 0: this coordinate stays
void put(Ref<obj_actor>, double x, double y);                      // without walking
void turn(Ref<obj_actor>, Facing);                                 // "l", or a set of walking sprites such as "darozunhappy"
void pose(Ref<obj_actor>, Sprite);                                 // replaces the walking sprites
void pose_no_more(Ref<obj_actor>);                                 // returns to the walking sprites

// --- Texts -----------------------------------------------------------------------------------------------------------
// `say` and `ask` are members of obj_story_scene.

void boxes_at(std::string_view side);  // "top", "bottom"; "any": away from the player

// The number of an answer, from 0 on:  if (co_await ask(tea) == 0) co_await say(poured);
struct [[nodiscard]] Answer {
    decltype(until(nullptr).operator co_await()) closed;
    bool await_ready() { return closed.await_ready(); }
    void await_suspend(std::coroutine_handle<Sequence::promise_type> story) { closed.await_suspend(story); }
    int await_resume() const;
};

// --- Older commands ----------------------------------------------------------------------------------------------------
// In a story, a c_ word runs at once. To wait for c_ words that take time, or for a function that calls them:
//     co_await queued([&] { c_speak_from_the_dark(guys); });
struct [[nodiscard]] queued {
    explicit queued(std::function<void()> words) : words(std::move(words)) {}
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<Sequence::promise_type>);
    void await_resume() const {}

private:
    std::function<void()> words;
};

queued line(const Talk&, int number);  // waits until this line is shown
queued battle(const StagedBattle&);    // waits until the battle is won and removed

void lead_camera(bool led);  // false: the camera follows the player
frames pan(double x, double y, int duration);

void c_tell(Sequence);  // queues a story; the queue continues when the story is over
