/*
 * Queues the scene after the battle: the lovers talk about Rozozi, then either join the party's
 * side or leave with an old friend, and Rozozi fetches the last bowl. All of it is queued in one
 * go and played later. Code outside a c_script therefore sees the room as it is now, and code
 * inside one sees it when its turn comes. The Scene object is gone by then, so the scripts capture
 * a pointer to the room and not the Scene.
 */
#include "scenes/cooking_show/lovers_stay.hpp"

#include "battle/recruit_label.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "flags/earlier_chapters.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/props.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"

struct obj_spareanim;

namespace {

const Talk you_first = {"lovers_you_first", {"* You first^1, Dezoda."}}, no_you = {"lovers_no_you", {"* No^1, YOU first^1, Rerozi!"}};
const Talk that_guy = {"lovers_that_guy", {"* ...We didn't like that guy much."}};
const Talk was_hot = {"lovers_was_hot", {"* He was hot.^1 But REALLY weird."}};
const Talk too_fast = {"lovers_too_fast", {"* He moved the laser pointer too fast."}};
const Talk third_person = {"lovers_third_person", {"* From now on^1, the only third person for us..."}},
           each_other = {"lovers_each_other", {"* ...is each other!"}};
const Talk thanks = {"lovers_thanks", {"* Thank you^1, Rova!^1 It's so nice out^1, all of a sudden!"}};
const Talk your_side = {"lovers_your_side", {"* We're on YOUR side now^1, rain or shine!"}};
const Talk only_lover = {"lovers_only_lover", {"* The only lover anybody needs..."}},
           share_the_sky = {"lovers_share_the_sky", {"* ...is somebody to share the sky with!"}};
const Talk third_guest = {"lovers_third_guest", {"* (It's \\cYRavorezodo\\c0.^1 It has shared a sky before.)"}};
const Talk what_for = {"cook_what_for", {{"rozozi", 9, "* I have said what I came for."}}};

struct Scene {
    const Cast& cast;
    obj_room_teevie_chef& room;

    // Nobody has spoken to the guest, so has_word makes the mouth move. It must be switched off
    // afterwards, or this guest would also mouth the other one's lines.
    void say(const Ref<obj_snack_guest>& who, const Talk& words) const {
        c_var_instance(who, &obj_snack_guest::has_word, true);
        c_say(words);
        c_var_instance(who, &obj_snack_guest::has_word, false);
    }
    void shake(const Ref<obj_snack_guest>& who) const {
        c_soundplay(snd_jump);
        c_shakeobj_instance(who);
    }

    void lovers_discuss_rozozi() const {
        say(room.rerozi, you_first);
        say(room.dezoda, no_you);
        c_wait(90);
        shake(room.dezoda);
        shake(room.rerozi);
        say(room.rerozi, that_guy);
        shake(room.dezoda);
        say(room.dezoda, was_hot);
        shake(room.rerozi);
        say(room.rerozi, too_fast);
        remember_the_pointer();
        c_wait(40);
    }

    // The two remember the laser pointer, without a word: they gasp, then cry out.
    void remember_the_pointer() const {
        constexpr int gasps = 2, cries_out = 3;
        const auto both = [this](int picture) {
            for (const Ref<obj_snack_guest>& who : {room.dezoda, room.rerozi}) {
                // Must come before the picture is set, since begin_step() would otherwise replace
                // it in the next frame.
                c_var_instance(who, &obj_snack_guest::posed, true);
                c_var_instance(who, &Instance::frame, picture);
                if (picture == cries_out) c_shakeobj_instance(who);
            }
        };
        both(gasps);
        c_soundplay_x(snd_jump, 1, 1.5);
        c_wait(15);
        both(cries_out);
        c_soundplay_x(snd_wobble, 1, 1.5);
        c_soundplay_x(snd_wobble, 1, 0.5);
        c_wait(15);
        // Gives the mouths back to begin_step() for the talk that follows.
        for (const Ref<obj_snack_guest>& who : {room.dezoda, room.rerozi}) c_var_instance(who, &obj_snack_guest::posed, false);
    }

    // The two become recruits, and the screen shows it.
    void lovers_join() const {
        say(room.dezoda, third_person);
        say(room.rerozi, each_other);
        say(room.rerozi, thanks);
        say(room.dezoda, your_side);
        c_wait(45);
        // Position, picture and view are read when this runs, so the leaves appear exactly where
        // the two are standing.
        c_script([it = &room] {
            // Dezoda at 244 gets his label at 190, Rerozi at 248 gets his at 248.
            double label_y = -54;  // the second one is above Rerozi, not on him
            for (const auto& [who, recruit] : {std::pair{it->dezoda, dezoda_type}, std::pair{it->rerozi, rerozi_type}}) {
                const Ref<> leaves = make<obj_spareanim>(who->x, who->y);
                leaves->sprite = who->sprite;
                leaves->xscale = leaves->yscale = 2;
                leaves->depth = who->depth;
                show_recruit_count(camerax() + 570, who->y + label_y, recruit);
                label_y += 54;
                // Hidden and not destroyed: clear_up() removes them at the end of the scene.
                who->visible = false;
            }
        });
        c_wait(60);
    }

    // Ravorezodo, a recruit from an earlier chapter, floats by.
    void lovers_meet_old_friend() const {
        constexpr double floats_y = 319;
        say(room.dezoda, only_lover);
        say(room.rerozi, share_the_sky);
        // The marker is made while queueing because the steps below need a reference to it. It
        // stays invisible until its turn, and is then placed again from where Rerozi is at that
        // time.
        const Ref<obj_marker> friend_of_theirs = scr_dark_marker_animated(room.rerozi->x + 200, floats_y, spr_ravorezodo_walk);
        friend_of_theirs->visible = false;
        c_script([friend_of_theirs, who = room.rerozi] {
            friend_of_theirs->visible = true;
            friend_of_theirs->x = who->x + 200;
        });
        // With Rerozi at 1753 it starts at 1953 and floats 239 pixels to the left.
        c_var_lerp_to_instance(friend_of_theirs, &Instance::x, 1714, 90);
        // One frame longer than the movement, so its picture stops after it has arrived.
        c_wait(91);
        c_var_instance(friend_of_theirs, &Instance::frame_speed, 0);
        c_wait(30);
        c_say(third_guest);
        c_wait(30);
        // All three leave to the right together, keeping their distances.
        for (const Ref<>& it : {Ref<>(friend_of_theirs), Ref<>(room.dezoda), Ref<>(room.rerozi)}) c_var_lerp_add_instance(it, &Instance::x, 400, 30);
        c_wait(60);
    }

    void rozozi_takes_snacks() const {
        constexpr double behind_the_bowl = 1454, hidden_y = 280, seen_y = 185;
        c_sel(cast.rova);
        c_pannable(true);
        c_panobj(cast.rova_actor, 20);
        c_wait(45);
        // He was hidden for the battle. He is put below the counter's edge and set to sink behind
        // it before he becomes visible, so nothing of him shows until he rises.
        c_script([it = &room] {
            it->rozozi->x = behind_the_bowl;
            it->rozozi->y = hidden_y;
            it->rozozi->sinks_behind_counter = true;
            it->rozozi->visible = true;
        });
        c_var_lerp_instance(room.rozozi, &Instance::y, hidden_y, seen_y, 20);
        for (const int who : {cast.rova, cast.daroz, cast.duzazi}) {
            c_sel(who);
            c_autowalk(true);
            c_facing("u");
        }
        // Lasts 10 frames longer than his rise, so he speaks standing still.
        c_wait(30);
        c_say(what_for);
        c_soundplay(snd_popup);
        // Puts the bowl behind the counter, yet in front of Rozozi, who is at counter_depth + 10.
        // Otherwise it would slide down across the counter's front.
        c_var_instance(room.last_bowl, &Instance::depth, obj_room_teevie_chef::counter_depth + 5);
        c_var_lerp_add_instance(room.last_bowl, &Instance::y, 40, 15, ease::cubic, ease::out);
        // Sinks in the same 15 frames as the bowl, so he seems to pull it down with him.
        c_var_lerp_instance(room.rozozi, &Instance::y, seen_y, hidden_y, 15, ease::cubic, ease::out);
        c_wait(30);
        c_pannable(false);
        c_party_back();
    }
};

}  // namespace

void the_lovers_stay(const Cast& cast, obj_room_teevie_chef& room) {
    // Lives only until everything is queued; it must not be captured by a step.
    const Scene scene{cast, room};
    scene.lovers_discuss_rozozi();
    // One of the two endings is queued, and the bowl's theft follows either of them.
    if (global::flag[flag_ravorezodo_recruited] > 0) scene.lovers_meet_old_friend();
    else scene.lovers_join();
    scene.rozozi_takes_snacks();
}
