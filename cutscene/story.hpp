// The words of a scene that is written with co_await (cutscene/story_scene.hpp). What takes time goes on by itself,
//
//     walk_to(daroz, 320, 0, 30);
//
// and the story waits for it with `co_await walk_to(daroz, 320, 0, 30);`
#pragma once

#include "core/until.hpp"
#include "cutscene/battle.hpp"
#include "cutscene/verbs.hpp"

// --- Who is on the stage -----------------------------------------------------------------------------------------------
// Who isn't there does nothing. Emotes, jumps and all else that anybody can do: scr_emote(daroz, "!", 30).

frames walk_to(Ref<obj_actor>, double x, double y, int lasts);  // 0 keeps the actor on that axis
void put(Ref<obj_actor>, double x, double y);                   // there at once
void turn(Ref<obj_actor>, Facing);                              // "l", or other walking pictures such as "darozunhappy"
void pose(Ref<obj_actor>, Sprite);                              // in place of the walking pictures ...
void pose_no_more(Ref<obj_actor>);                              // ... until now

// --- What is said ----------------------------------------------------------------------------------------------------
// `say` and `ask` stand in the scene's base.

void boxes_at(std::string_view side);  // "top", "bottom"; "any": away from the player

// The number of an answer, from 0 on:  if (co_await ask(tea) == 0) co_await say(poured);
struct [[nodiscard]] Answer {
    decltype(until(nullptr).operator co_await()) closed;
    bool await_ready() { return closed.await_ready(); }
    void await_suspend(std::coroutine_handle<Sequence::promise_type> story) { closed.await_suspend(story); }
    int await_resume() const;
};

// --- The older words ---------------------------------------------------------------------------------------------------
// A c_ word is done at once in a story. Those that take their time, and functions full of them, are waited for so:
//     co_await queued([&] { c_speak_from_the_dark(guys); });
struct [[nodiscard]] queued {
    explicit queued(std::function<void()> words) : words(std::move(words)) {}
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<Sequence::promise_type>);
    void await_resume() const {}

private:
    std::function<void()> words;
};

queued line(const Talk&, int number);  // until that line stands in the box
queued battle(const StagedBattle&);    // until it is won and cleared away

void lead_camera(bool led);  // else it follows the player
frames pan(double x, double y, int lasts);

void c_tell(Sequence);  // a story takes its turn in the queue, which goes on when it is over
