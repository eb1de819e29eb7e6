// Texts of the town hall.
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/people.hpp"
#include "rooms/town.hpp"

namespace {

// Every answer below takes its room from this constant, so the whole set moves to another room
// when it changes here.
constexpr Room here = room_townhall;

const Talk painting = {"townhall_painting", {"* (A painting of the town.^1 Nobody is in it^1, and it looks very tidy.)"}};
const Talk pine = {"townhall_pine", {"* (A small pine tree.^1 It's next in line.)"}};
const Talk chair = {"townhall_chair", {"* (It's a chair.^1 Perhaps it's thinking of running.)"}};

const Talk cant_be_seen = {"receptionist_cant_be_seen", {"* The mayor can't be seen right now.", "* Tomorrow^1, she also can't be seen."}};
const Says receptionist{here, spr_npc_receptionist, cant_be_seen};
// The desk has no text of its own. It passes the question on to the answer for the receptionist's
// sprite, so a change to her text reaches both places.
const Says over_her_desk{here, "desk", [](Addressable&, int) { return answer_by(spr_npc_receptionist); }};

const Talk teens = {"businessman_teens",
                    {"* Well^1, well.^1 TEENS.", "* Here to change the WORLD^1, I suppose.", "* With your skateboards^1, and your \"opinions\".",
                     "* I have come here for nine years.", "* Do you know what I've changed?^1 Chairs."}};
const Talk briefcase = {"businessman_briefcase", {"* Hands off the briefcase.", "* I've got a sandwich in there^1, with a clause."}};
// `talked` picks the text: with 0 he makes his speech about the teens, with 1 or more he talks
// about the briefcase, however often he is asked again.
const Says businessman{here, spr_npc_businessguy, [](Addressable&, int talked) -> Reply { return talked ? briefcase : teens; }};

const Talk two_of_them = {"politicsbear_two_of_them", {"* Don't turn around.^1 The one in the suit.", "* I think there's a smaller suit inside."}};
const Says bear{here, spr_npc_politicsbear, two_of_them};

const Talk put_me_in = {"mascot_put_me_in", {"* Put me in^1, coach!", "* I know you're not a coach^1, but you've got the walk!"}};
const Says mascot{here, spr_npc_frosti_suit, put_me_in};

}  // namespace
