// The answers of NPCs, signs and things, by their room and tag. They are in the files of the place, scenes/PLACE:
//
//     const Talk pal = {"preview_vovazo", {"* This gambler is my best friend."}};
//     const Talk only_one = {"preview_vovazo_later", {"* He's the only one that I trust."}};
//     const Says vovazo{room_dw_teevie_preview, "vovazo", [](Addressable&, int talked) -> Reply { return talked ? only_one : pal; }};
//
// An answer that never changes needs no row: the room's file sets the talk's key in the field `says`.
#pragma once

#include "overworld/answers/interactable.hpp"
#include "text/reply.hpp"

class Says {
public:
    // Selects NPCs or things in a room: by tag (`extflag`), else by picture, else all others.
    struct Who {
        Who() = default;
        Who(const char* tag) : tag(tag) {}
        Who(Sprite picture) : picture(picture) {}
        std::string tag;
        Sprite picture;
    };
    using Choose = Reply (*)(Addressable&, int talked);  // `talked`: number of earlier talks

    Says(Room, const Who&, Choose);
    Says(Room, const Who&, Reply always);
    Says(Room here, Choose choose) : Says(here, Who(), choose) {}
    Says(Room here, Reply always) : Says(here, Who(), std::move(always)) {}
};

// The tag of save points, for their text in a room: Says light{room_dw_b3bs_jail1, save_point, cell};
inline constexpr const char* save_point = "savepoint";

// Returns the reply of the row with this tag; `nothing` if the room has none.
Reply reply_of_tag(Addressable&, const std::string& tag, int talked);

// True if a row of that room fits this tag or this picture, or applies to all others.
bool has_words(Room, const std::string& tag, Sprite picture);

// Returns its current reply. `otherwise`: used if no row fits.
Reply reply_of(Addressable&, int talked, const Talk& otherwise);

// The usual addressed(): shows the reply in a text box, or frees the player if there is none.
void answer(Addressable&, int talked, const Talk& otherwise, int confirm_buffer = 5);

// Lets another figure answer instead, such as the cook behind the counter.
Reply answer_by(Ref<> to);
Reply answer_by(Sprite looks, const Reply& if_away = nothing);  // the figure with this picture
