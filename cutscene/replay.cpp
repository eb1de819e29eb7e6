/*
 * Repeats part of a scene in debug mode by taking a snapshot at one word of the queue and putting
 * it back at a later one. The snapshot lives in a helper object that is made on demand and shared
 * by the functions below. After loading, the queue is empty and is_loaded is set, which asks the
 * scene to queue its words again. On that second pass c_saveload_s drops what precedes it instead
 * of saving anew, so each repetition starts from the same snapshot.
 */
#include "cutscene/replay.hpp"

#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "overworld/camera.hpp"

struct obj_cutscene_delaycmd;
struct obj_face;
struct obj_jump_to_point;
struct obj_move_to_point;
struct obj_panner;
struct obj_shake;
struct obj_shakeobj;
struct obj_stickto;
struct obj_writer;

namespace {

constexpr std::size_t most_objects = 10;

// The values of an instance's named fields.
struct Remembered {
    Ref<> it;
    // A flat list without names: an array field of 3 elements takes 3 places. Reading and writing
    // therefore have to walk the fields in the same order.
    std::vector<Value> values;

    explicit Remembered(Ref<> instance) : it(instance) {
        for_each([this](const Field& field, std::size_t i) { values.push_back(field.read(i)); });
    }
    // Does nothing if the instance is gone. Values find their fields by position alone, so
    // fields() must list the same ones as it did at saving.
    void restore() const {
        std::size_t next = 0;
        for_each([&](const Field& field, std::size_t i) {
            if (next < values.size()) field.write(values[next++], i);
        });
    }

private:
    void for_each(const auto& act) const {
        if (!it) return;
        FieldList list;
        it->fields(list);
        for (const Field& field : list.all())
            for (std::size_t i = 0; i < field.count; i++) act(field, i);
    }
};

template <class... Types>
void destroy_all_of() {
    // The first instance is looked up anew in each round, so the loop ends only because a
    // destroyed instance is no longer found.
    const auto all_of = [](auto first) {
        while (const Ref<> it = first()) it->destroy();
    };
    (all_of(the<Types>), ...);
}

}  // namespace

struct obj_cutscene_replay : Object<obj_cutscene_replay> {
    std::vector<Ref<>> objects;  // restored besides the actors
    bool keeps_song = false, keeps_position = false;

    // is_saved keeps load() from restoring a snapshot that was never taken; is_loaded stays set
    // until the scene has queued its words up to c_saveload_s again.
    bool is_saved = false, is_loaded = false;
    std::vector<Remembered> everybody;
    std::array<obj_cutscene_master::Role, obj_cutscene_master::most_actors> roles;
    double view_x = 0, view_y = 0;
    Sound stream;
    std::string file;
    bool was_playing = false;
    double pitch = 1, gain = 1, position = 0;

    obj_cutscene_replay() { visible = false; }
    // The snapshot belongs to one running scene, so it goes when no master is left.
    void end_step() override {
        if (!exists<obj_cutscene_master>()) destroy();
    }

    // Replaces any earlier snapshot. Empty roles and vanished objects are left out here, but
    // `roles` keeps all slots, so the master gets back its whole table.
    void save(obj_cutscene_master& master) {
        is_saved = true;
        roles = master.actors;
        view_x = camerax(), view_y = cameray();
        everybody.clear();
        everybody.emplace_back(master);  // the selected actor, and where its text boxes are
        for (const auto& role : roles)
            if (role.actor) everybody.emplace_back(role.actor);
        for (const Ref<>& it : objects)
            if (it) everybody.emplace_back(it);
        stream = global::currentsong[0];
        // The name is kept besides the handle, because restore_song() may have to load the song
        // again after another one has taken its place.
        file = audio::name(stream);
        was_playing = stream && !audio::is_paused(global::currentsong[1]);
        pitch = audio::pitch(global::currentsong[1]);
        gain = audio::gain(global::currentsong[1]);
        position = audio::position(global::currentsong[1]);
        note("Cutscene Saved");
    }

    // Without a snapshot nothing is put back, but the helpers and the queue are still cleared and
    // the scene is still asked to queue again.
    void load(obj_cutscene_master& master) {
        if (is_saved) {
            for (const Remembered& one : everybody) one.restore();
            master.actors = roles;
            camerax_set(view_x);
            cameray_set(view_y);
            if (keeps_song) restore_song();
        }
        destroy_helpers();
        is_loaded = true;
        master.forget_queue();
        note("Cutscene Loaded");
    }

private:
    // Destroys everything that still moves, shakes or types something from the last repetition.
    static void destroy_helpers() {
        destroy_all_of<obj_panner, obj_cutscene_delaycmd, obj_move_to_point, obj_jump_to_point, obj_stickto, obj_shakeobj, obj_shake, obj_dialoguer, obj_writer,
                       obj_face, obj_lerpvar>();
    }

    void restore_song() {
        if (global::currentsong[0] != stream) {
            snd_free(global::currentsong[0]);
            global::currentsong = {};
            if (stream) mus_initloop(file);
            // A newly loaded song has a new handle. Unless it is remembered, the next repetition
            // would take the same song for a different one and load it again.
            stream = global::currentsong[0];
        }
        // If there was no song at saving, the one started since has been freed above and silence
        // remains.
        if (!stream) return;
        const Sound playing = global::currentsong[1];
        audio::pitch(playing, pitch);
        audio::gain(playing, gain);
        if (keeps_position) audio::seek(playing, position);
        if (was_playing) audio::resume(playing);
        else audio::pause(playing);
    }
};

static Ref<obj_cutscene_replay> replay() {
    const Ref<obj_cutscene_replay> it = the<obj_cutscene_replay>();
    return it ? it : make<obj_cutscene_replay>();
}

void c_saveload_s(bool enabled) {
    if (!enabled || !scr_debug()) return;
    // Clearing the flag is what stops the scene from queueing itself again in the next frame.
    if (scr_cutscene_loaded()) {  // what was queued before it has been played already
        replay()->is_loaded = false;
        the<obj_cutscene_master>()->forget_queue();
        return;
    }
    c_do([](WordContext& context) { replay()->save(context.master); });
}
void c_saveload_l(bool enabled) {
    if (!enabled || !scr_debug()) return;
    c_do([](WordContext& context) { replay()->load(context.master); });
}
bool scr_cutscene_loaded() {
    const Ref<obj_cutscene_replay> it = the<obj_cutscene_replay>();
    // The master is checked too, since the helper can outlast it until its own end_step().
    return it && it->is_loaded && exists<obj_cutscene_master>();
}

void scr_cutscene_save_objects(std::initializer_list<Ref<>> objects) {
    if (!scr_debug()) return;
    std::vector<Ref<>>& known = replay()->objects;
    for (const Ref<>& it : objects) {
        // The count runs over all calls together, and an object named twice takes two places. Once
        // ten are reached, the rest of the list is ignored.
        if (known.size() == most_objects) {
            note("Cutscene object limit reached.");
            return;
        }
        known.push_back(it);
    }
}
void scr_cutscene_save_song(bool with_position) {
    replay()->keeps_song = true;
    replay()->keeps_position = with_position;
}
