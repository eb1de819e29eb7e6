/*
 * Takes a scene from waiting in its room to its end, one stage of `con` after the other. step()
 * holds the player, lets the party settle, makes the master and the actors, and calls play(),
 * which fills the queue. From then on the queue does the work, and the scene only watches for the
 * master to disappear, which is the sign that it is over.
 */
#include "cutscene/story_scene.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"

// With begins 20 and ends 30 the scene plays at plot 20 to 29. The end value itself is excluded,
// so a finished scene doesn't play again.
bool obj_story_scene::due() const { return global::plot >= begins && (ends == 0 || global::plot < ends); }

void obj_story_scene::create() {
    if (!due()) return destroy();
    prepare();
}

void obj_story_scene::step() {
    if (con == waiting && ready()) {
        con = beginning;
        hold_player(*this);
        begin();
    }
    // Not an else: with settling_frames 0 the scene passes from waiting to playing in one step.
    // With 5, this check fails in five steps and play() comes in the sixth.
    if (con == beginning && settled++ >= settling_frames) {
        con = playing;
        // Must come before play(), since words queued without a master are dropped.
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        rova = cast.rova_actor, daroz = cast.daroz_actor, duzazi = cast.duzazi_actor, zideza = cast.zideza_actor;
        play();
    }
    if (con == playing && !exists<obj_cutscene_master>()) {
        con = done;
        // The plot is set and the player freed before over(), which may rely on both.
        if (ends != 0) global::plot = ends;
        free_player(*this);
        over();
    }
}

// --- A story's words -----------------------------------------------------------------------------------------------------

Ref<obj_dialoguer> obj_story_scene::say(const Talk& talk, const std::vector<std::string>& values) const {
    // In begin() or over() no queue is running, so the box is made directly. The global function
    // has to be named with ::, or this would call itself.
    if (con != playing) return ::say(talk, values);
    c_say_on(talk, values);
    return the<obj_dialoguer>();
}
Answer obj_story_scene::ask(const Talk& question, const std::vector<std::string>& values) const {
    int texts = 0;  // lines and choices
    question.each_text([&](const std::string&, std::string_view) { texts++; });
    if (texts == question.size()) note("{} asks {}, which has no choices", type().name, question.name());
    // The answer waits for the box itself, and reads the choice only after it has closed.
    return {operator co_await(Ref<>(say(question, values)))};
}

queued obj_story_scene::gather(Place rova, Place daroz, Place duzazi, int duration, Facing direction) const {
    return queued([=, this] { c_gather(rova, daroz, duzazi, duration, direction); });
}
void obj_story_scene::all_look(Facing direction) const { c_all_look(direction); }
void obj_story_scene::party_back() { c_party_back(); }
void obj_story_scene::party_back(Facing all_look) { c_party_back(all_look); }
queued obj_story_scene::leave_for(Room room, const std::function<void()>& before) {
    return queued([=, this] { c_leave_for(room, before); });
}

// --- Queued ----------------------------------------------------------------------------------------------------------------

void obj_story_scene::play() {
    // Runs directly, before the story is queued, so actors placed here are in position for its
    // first command.
    enter();
    c_tell(story());
}

void obj_story_scene::c_leave_for(Room room, const std::function<void()>& before) {
    c_script([this, room, before] {
        // The scene's ending is done here, ahead of the room change, so that scenes created in the
        // next room already see the new plot value in due().
        if (ends != 0) global::plot = ends;
        free_player(*this);
        if (before) before();
        world::go_to(room);
    });
    c_wait(60);  // the room changes during this wait
    c_terminatekillactors();
}

void obj_story_scene::c_all_look(Facing direction) const { ::c_all_look(cast, direction); }

void obj_story_scene::c_gather(Place rova, Place daroz, Place duzazi, int frames, Facing direction) const {
    for (const auto& [who, place] : {std::pair{cast.rova, rova}, {cast.daroz, daroz}, {cast.duzazi, duzazi}}) {
        // A negative slot means that this one isn't in the party.
        if (who < 0) continue;
        c_sel(who);
        c_walkdirect(place.x, place.y, frames);
    }
    c_wait(frames + 1);  // until they have stopped
    c_all_look(direction);
}

// Moves the actors at once, without the queue, and skips missing ones.
void obj_story_scene::stand(Place rova, Place daroz, Place duzazi, Facing direction) const {
    for (const auto& [actor, place] : {std::pair{cast.rova_actor, rova}, {cast.daroz_actor, daroz}, {cast.duzazi_actor, duzazi}}) {
        if (!actor) continue;
        actor->put(place.x, place.y);
        scr_actor_facing(actor, std::string_view(direction));
    }
}

void c_then(const std::function<void()>& words) {
    // What `words` queues goes to the front, so it plays before anything that was queued after
    // c_then.
    c_do([words](WordContext& context) { context.master.add_next(words); });
}
