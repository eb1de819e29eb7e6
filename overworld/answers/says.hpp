// What people, signs and things answer, by their room and their tag. It stands in the place's own talks.cpp:
//
//     const Talk pal = {"preview_vovazo", {"* This gambler is my best friend."}};
//     const Talk only_one = {"preview_vovazo_later", {"* He's the only one that I trust."}};
//     const Says vovazo{room_dw_teevie_preview, "vovazo", [](Answers&, int talked) -> Reply { return talked ? only_one : pal; }};
//
// Who always says the same needs no row: the talk's key stands in the field `says` of the placed thing.
#pragma once

#include "overworld/answers/interactable.hpp"
#include "text/reply.hpp"

class Says {
public:
    // Whom of a room: by the tag (`extflag`), or else by the picture, or else all others.
    struct Who {
        Who() = default;
        Who(const char* tag) : tag(tag) {}
        Who(Sprite picture) : picture(picture) {}
        std::string tag;
        Sprite picture;
    };
    using Choose = Reply (*)(Answers&, int talked);  // how often he has talked before

    Says(Room, const Who&, Choose);
    Says(Room, const Who&, Reply always);
    Says(Room here, Choose choose) : Says(here, Who(), choose) {}
    Says(Room here, Reply always) : Says(here, Who(), std::move(always)) {}
};

// The tag of the light that saves: what it makes one think of here. Says light{room_dw_b3bs_jail1, save_point, cell};
inline constexpr const char* save_point = "savepoint";

// What a row with this tag says; nothing when the room has none.
Reply reply_of_tag(Answers&, const std::string& tag, int talked);

// Is there a row for somebody in that room who has this tag, and looks so?
bool has_words(Room, const std::string& tag, Sprite picture);

// What it has to say now. `otherwise` is for those whom nobody has given any words.
Reply reply_of(Answers&, int talked, const Talk& otherwise);

// All that most of them do when they are addressed: says it in a box, or lets the player go on.
void answer(Answers&, int talked, const Talk& otherwise, int confirm_buffer = 5);

// Somebody else answers in its place, such as the cook behind the counter.
Reply hand_on(Ref<> to);
