// Texts of things on the walls below the halls, such as the host's posters that offer a reward for the party.
#include "text/talk.hpp"

namespace {

// The numbered posters build on each other: one hug, two hugs and half a sandwich, then no reward
// at all. Keep them in this order along the way, or the last one loses its point.
const Talk one_hug = {"cellar_wanted_1", {"* (\"WANTED\"^1, says the poster.^1 It's the three of you^1, from behind.)", "* (\"REWARD:^1 ONE HUG.\")"}};
const Talk two_hugs = {"cellar_wanted_2", {"* (\"WANTED.^1 REWARD:^1 TWO HUGS^1, AND HALF A SANDWICH.\")"}};
const Talk please = {"cellar_wanted_3", {"* (\"WANTED.\")", "* (No reward.^1 Somebody has written \"PLEASE\" under it.)"}};
const Talk is_it_you = {"cellar_wanted_far", {"* (\"WANTED.^1 IF YOU ARE THEM:^1 HI.\")"}};
const Talk my_car = {"cellar_wanted_car", {"* (\"WANTED.^1 REWARD:^1 MY CAR.\")", "* (\"MY CAR\" has been crossed out^1, twice.)"}};

const Talk little_hats = {"cellar_hats", {"* (Little hats.^1 Somebody handed his in too fast.)"}};
const Talk popcorn = {"cellar_popcorn", {"* (A cage on a chain.^1 Somebody has locked up the popcorn.)", "* (It knows what it did.)"}};
// The second text answers the first, so the two can't be swapped or shown alone.
const Talk cages = {"cellar_cages", {"* (Two cages.^1 In the upper one sits a sock.)", "* (The other sock is still on the run.)"}};
const Talk behind_bars = {"cellar_window", {"* (There's a show on behind the bars.^1 It can't get out^1, either.)"}};
// Names Cage A, so it has to change if the cages are renamed.
const Talk view = {"cellar_window_view", {"* (It's the view of Cage A.^1 It looks nicer from here.)"}};

}  // namespace
