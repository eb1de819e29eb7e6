/*
 * Gives co_await stories direct commands for actors, boxes and the camera. Most act at once; those
 * that take time also return something to wait for, either a count of frames or a `queued` that
 * runs c_ words.
 */
#include "cutscene/story.hpp"

#include "core/globals.hpp"
#include "overworld/scenery/movers.hpp"

// --- Actors ----------------------------------------------------------------------------------------------------------

frames walk_to(Ref<obj_actor> who, double x, double y, int duration) {
    // 0 stands for "keep": with y at 200, walk_to(daroz, 320, 0, 30) ends at 320, 200.
    if (who) scr_move_to_point_over_time(who, same(x, 0) ? who->x : x, same(y, 0) ? who->y : y, duration);
    // The wait is the same without an actor, so the story's timing doesn't change.
    return frames(duration);
}
void put(Ref<obj_actor> who, double x, double y) {
    if (who) who->put(x, y);
}
void turn(Ref<obj_actor> who, Facing facing) {
    if (!who) return;
    const std::string_view word(facing);
    // Directions have one letter; anything longer names a set.
    if (word.size() > 1) return scr_set_facing_sprites(who, word);
    who->forget_motion();
    scr_actor_facing(who, word);
}
void pose(Ref<obj_actor> who, Sprite picture) {
    if (!who) return;
    who->auto_walk = who->auto_facing = false;
    who->sprite = picture;
}
void pose_no_more(Ref<obj_actor> who) {
    if (who) who->auto_walk = who->auto_facing = true;
}

// --- Talks, battles, the camera --------------------------------------------------------------------------------------

void boxes_at(std::string_view side) { c_msgside(side); }
int Answer::await_resume() const { return global::choice; }

queued line(const Talk& talk, int number) {
    // The message is copied, since the words run only after this function has returned.
    return queued([message = talk.message(number)] { c_wait_box(message); });
}
queued battle(const StagedBattle& it) {
    return queued([it] { c_battle(it); });
}
void lead_camera(bool led) { c_pannable(led); }
frames pan(double x, double y, int duration) {
    c_pan(x, y, duration);
    return frames(duration);
}
