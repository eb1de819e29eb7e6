/*
 * Finds a figure's picture, words and flag by its extflag in one shared table, which BoardSays
 * objects fill as they are constructed. When addressed, the figure asks its function for a reply
 * and opens a box; step waits until that box is gone before it ends the hold on the player. A
 * reply without messages ends the hold at once, unless it is a scene. A photo swaps the picture
 * for a while and then puts it back.
 */
#include "board/props/npc.hpp"

#include <stdexcept>

#include "board/effects.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/placing.hpp"
#include "overworld/answers/interactable.hpp"
#include "pictures/board.hpp"
#include "pictures/island_photos.hpp"
#include "sounds/carrying.hpp"

namespace {

constexpr int frames_between_talks = 3, frames_of_pose = 45;
constexpr double pace_of_pose = 0.125;
constexpr double idle_pace = 0.05;  // pictures per frame, for the host's figure

struct Person {
    Sprite looks;
    BoardSays::Choose says;
    std::optional<Flag> gone_with;
};
std::map<std::string, Person>& people() {
    // Static inside the function, so that the table exists as soon as the first BoardSays needs
    // it, whichever source file is initialised first.
    static std::map<std::string, Person> all;
    return all;
}
Sprite pose_of(Sprite looks) {
    static const std::pair<Sprite, Sprite> poses[] = {{spr_board_npc_darud, spr_board_npc_darud_pose},
                                                      {spr_board_npc_zezeruv, spr_board_npc_zezeruv_pose},
                                                      {spr_board_dezoda_glasses_left, spr_board_dezoda_cute},
                                                      {spr_board_rerozi_glasses_right, spr_board_rerozi_pose}};
    for (const auto& [idle, pose] : poses)
        if (idle == looks) return pose;
    return {};
}
const Person* person(const std::string& name) {
    const auto found = people().find(name);
    return found == people().end() ? nullptr : &found->second;
}
const WrongInMaps<obj_board_npc> stranger{[](const obj_board_npc& it) -> std::string {
    const bool is_known = it.extflag == "none" || person(it.extflag);
    return is_known ? "" : fmt::format("no BoardSays is called '{}'", it.extflag);
}};

}  // namespace

BoardSays::BoardSays(const char* who, Sprite looks, Choose says, std::optional<Flag> gone_with) {
    if (!people().emplace(who, Person{looks, says, gone_with}).second) throw std::logic_error(fmt::format("two on the boards are called {}", who));
}

obj_board_npc::obj_board_npc() {
    mask = spr_board_triggerarea;  // one cell, however tall the figure is
    xscale = yscale = 2;
}

void obj_board_npc::take_shape() {
    const Person* it = person(extflag);
    if (!it) return;
    sprite = it->looks;
    scr_depth_board(this);  // also while it waits on another screen, behind the studio's wall
    if (sprite == spr_board_npc_darud) frame_speed = idle_pace;
}

void obj_board_npc::step() {
    // Stands before the test of active, so that a figure whose flag is 1 also goes while its
    // screen is inactive.
    if (const Person* it = person(extflag); it && it->gone_with && global::flag[*it->gone_with] == 1) return destroy();
    if (!active) return;
    scr_depth_board(this);
    // Talking needs a value below 0. After a talk sets 3, the following steps give 2, 1, 0 and -1,
    // so the press that closes the box can't open it again at once.
    buffer--;
    if (myinteract != interaction::on || bw_ex()) return;
    myinteract = interaction::off;
    buffer = frames_between_talks;
    end_hold(*this);
}

void obj_board_npc::addressed() {
    const Person* it = person(extflag);
    if (!it || !active || buffer >= 0 || global::interact != 0) return;
    begin_talk();
    const Reply reply = it->says(*this);
    // Counted after the choice of words, so the function sees 0 in the first talk.
    read++;
    if (reply.add_messages()) {
        bw_make()->side = textside;
        myinteract = interaction::on;
        if (animate && frame_speed < idle_pace) frame = 1;  // an idling figure moves anyway
    } else if (!reply.is_scene()) {
        end_hold(*this);
    }
}

void obj_board_npc::photographed() {
    if (board::number() > 1) pay_for_photo(*this);
    if (!pose) pose = pose_of(sprite);
    // A second photo during the pose stops here. Otherwise the pose would be stored as the idle
    // picture and the figure would stay in it.
    if (!pose || sprite == pose) return;
    const Sprite idle = sprite;
    const double pace = frame_speed;
    sprite = pose;
    frame_speed = pace_of_pose;
    scr_script_delayed(this, frames_of_pose, [this, idle, pace] {
        sprite = idle;
        frame = animate && read > 0, frame_speed = pace;  // its second picture, if it has talked
    });
}

void obj_board_npc::struck(int) {
    make<obj_board_breakpoof>(x, y);
    snd_play(snd_break);
    destroy();
}
