/*
 * Runs NPCs that turn to the player. Tables in the places' files register pictures by room and
 * tag, and an NPC copies its entry at its first begin_step. From then on each begin_step derives
 * mouth, direction and picture from myinteract, which answer() sets when the player addresses the
 * NPC.
 */
#include "overworld/answers/npc_facing.hpp"

#include <stdexcept>

#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "overworld/answers/says.hpp"
#include "text/writer.hpp"

namespace {

constexpr double talking_speed = 0.2, talking_speed_in_the_dark = 0.1;  // pictures per frame

const Talk nothing_to_say = {"npc_facing_nothing_to_say", {"* Is that a cut on your face^1, or part of your eye?"}};

struct Figure {
    int usual_facing;
    TalkSprites pictures;
};
// The map is made at its first use, so tables in other files can register during static
// initialization in whatever order that runs.
std::map<std::pair<std::uint32_t, std::string>, Figure>& figures() {
    static std::map<std::pair<std::uint32_t, std::string>, Figure> all;
    return all;
}

}  // namespace

FacingNpcPictures::FacingNpcPictures(Room room, std::string_view tag, int usual_facing, const TalkSprites& pictures) {
    if (!figures().emplace(std::pair(room.hash, std::string(tag)), Figure{usual_facing, pictures}).second)
        throw std::logic_error("two look alike: the same room, the same tag");
}

obj_npc_facing::obj_npc_facing() { mask = Sprite(); }

void obj_npc_facing::create() {
    if (global::darkzone == 1) scr_darksize(this);
}

// Called in its first frame, when its creator has set its tag.
void obj_npc_facing::dress() {
    const std::uint32_t room = world::room().hash;
    // The NPC's own tag is tried before the empty one, which stands for all others. Without either
    // entry it keeps its present pictures and direction.
    for (const std::string& tag : {extflag, std::string()}) {
        const auto found = figures().find({room, tag});
        if (found == figures().end()) continue;
        static_cast<TalkSprites&>(*this) = found->second.pictures;
        facing = dfacing = found->second.usual_facing;
        break;
    }
    scr_npcdir(this, facing, *this);
    scr_depth(this);
}

void obj_npc_facing::begin_step() {
    // std::exchange returns the old value, so dress() runs only once.
    if (!std::exchange(is_dressed, true)) dress();
    if (normalanim == 1 && myinteract != interaction::off && exists<obj_writer>()) move_mouth(*this, remanimspeed);
    if (fun) return;
    if (myinteract == interaction::off) facing = dfacing, frame = 0, frame_speed = 0;
    scr_npcdir(this, facing, *this);
}

void obj_npc_facing::addressed() {
    // The speed is set before the reply is chosen, so that a row can still replace it.
    frame_speed = global::darkzone == 1 ? talking_speed_in_the_dark : talking_speed;
    answer(*this, talked, nothing_to_say);
    remanimspeed = frame_speed;  // the reply may have changed it
    talked++;
}
