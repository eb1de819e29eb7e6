/*
 * Finds out what a figure or thing says and shows it. Says objects in the places' files fill one
 * map, keyed by room, tag and picture, before any talk. When the player addresses something,
 * answer() asks reply_of() for the reply, which looks at the `says` field first and then at the
 * map, and opens a box, leaves the rest to a scene or frees the player. With answer_by() a row can
 * pass the question on to another figure.
 */
#include "overworld/answers/says.hpp"

#include <stdexcept>

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "engine/placing.hpp"
#include "text/dialoguer.hpp"

namespace {

using Row = std::tuple<std::uint32_t, std::string, std::uint32_t>;  // room, tag, picture

std::map<Row, std::function<Reply(Addressable&, int)>>& rows() {
    static std::map<Row, std::function<Reply(Addressable&, int)>> all;
    return all;
}

void add(Room room, const Says::Who& who, std::function<Reply(Addressable&, int)> says) {
    // A row for a tag has the picture hash 0, a row for a picture has an empty tag, and a row for
    // all others has both. A second row with the same key would never be found, so it stops the
    // program's start instead.
    if (!rows().emplace(Row{room.hash, who.tag, who.picture.hash}, std::move(says)).second)
        throw std::logic_error(fmt::format("in one room, two answer for {}", who.tag.empty() ? "the same picture, or for all others" : who.tag));
}

// Tries the most specific row first: a figure with the tag "cook" gets the row for "cook", else
// the row for its picture, else the one for all others.
auto row_for(Room room, const std::string& tag, Sprite picture) {
    const Row by_tag{room.hash, tag, 0}, by_picture{room.hash, "", picture.hash}, for_all_others{room.hash, "", 0};
    // An empty tag would make by_tag equal to for_all_others, which would then win over the row
    // for the picture. So that search is skipped.
    auto found = tag.empty() ? rows().end() : rows().find(by_tag);
    if (found == rows().end()) found = rows().find(by_picture);
    if (found == rows().end()) found = rows().find(for_all_others);
    return found;
}

const WrongInMaps<Addressable> unwritten_talk{
    [](const Addressable& it) { return it.says.empty() || Talk::named(it.says) ? std::string() : fmt::format("no talk has the key '{}'", it.says); }};

}  // namespace

Says::Says(Room room, const Who& who, Choose choose) { add(room, who, choose); }
Says::Says(Room room, const Who& who, Reply always) {
    add(room, who, [always = std::move(always)](Addressable&, int) { return always; });
}

bool has_words(Room room, const std::string& tag, Sprite picture) { return row_for(room, tag, picture) != rows().end(); }

// Unlike reply_of(), this doesn't fall back on the picture or on the row for all others. It also
// ignores the `says` field.
Reply reply_of_tag(Addressable& it, const std::string& tag, int talked) {
    const auto found = rows().find({world::room().hash, tag, 0});
    return found == rows().end() ? nothing : found->second(it, talked);
}

Reply reply_of(Addressable& it, int talked, const Talk& otherwise) {
    // A key in `says` takes precedence over every row.
    if (const Talk* talk = Talk::named(it.says)) return *talk;
    if (const auto found = row_for(world::room(), it.extflag, it.body().sprite); found != rows().end()) return found->second(it, talked);
    if (scr_debug()) return fmt::format("* [NO TEXT] ({})/%", it.body().type().name);
    note_once("in {} no row says what {} '{}' answers", world::room_name(world::room()), it.body().type().name, it.extflag);
    return otherwise;
}

void answer(Addressable& it, int talked, const Talk& otherwise, int confirm_buffer) {
    // A row may open a box itself. Comparing the counts tells such a box from one that was open
    // before.
    const int open_before = count<obj_dialoguer>();  // followers can talk while the player walks
    begin_talk();
    const Reply reply = reply_of(it, talked, otherwise);
    it.myinteract = interaction::on;
    if (reply.add_messages()) it.mydialoguer = d_make();
    else if (reply.is_scene()) it.myinteract = interaction::off;
    else if (count<obj_dialoguer>() == open_before) release_player(it, confirm_buffer);
    else
        for (obj_dialoguer& box : each<obj_dialoguer>()) it.mydialoguer = box;  // the newest one: the row has opened it itself
}

// The other figure runs its own talk through scr_interact. Returning `scene` keeps the caller from
// opening a second box or freeing the player.
Reply answer_by(Ref<> to) {
    if (!to) return nothing;
    scr_interact(to);
    return scene;
}

// The first solid figure found with this picture answers; if there is none, the reply is
// `if_away`.
Reply answer_by(Sprite looks, const Reply& if_away) {
    for (obj_interactablesolid& it : each<obj_interactablesolid>())
        if (it.sprite == looks) return answer_by(&it);
    return if_away;
}
