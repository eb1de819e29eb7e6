// Texts of the things in the closets. The maps refer to them by their keys.
#include "text/talk.hpp"

namespace {

// The maps hold the key as text, so a changed key has to be changed there too. The name of the
// constant matters only in the code.
const Talk crates = {"closet_crates", {"* (Crates full of remote controls.)", "* (All of them are set to the same channel.)"}};
const Talk screens = {"closet_screens", {"* (Three old televisions.)", "* (They aren't speaking.)"}};
const Talk movies = {"closet_movies", {"* (A crate marked \"R-RATED MOVIES\".)", "* (It's full of movies that begin with an R.)"}};
const Talk bust = {"closet_bust", {"* (A bust of the host.^1 He wanted it to look real.)", "* (Then it looked sad^1, and he wanted it here.)"}};
const Talk sock = {"closet_sock", {"* (A television with a sock over its antenna.)", "* (Somebody wanted it to sleep well.)"}};
const Talk confetti = {"closet_confetti", {"* (Last year's confetti^1, in crates.)", "* (It has been sorted by color.)"}};
const Talk videos = {"closet_videos", {"* (A crate marked \"MUSIC VIDEOS\".)", "* (In all of them^1, he plays the triangle.)"}};
// Daroz and Duzazi quote the same words in all_of_it, in the third closet, as a hint to go left.
// Keep the wording alike.
const Talk as_seen = {"closet_as_seen", {"* (A crate marked \"AS SEEN ON TV\".)", "* (It holds the TV.)"}};
// This mop and the next one have separate keys, so that a map can give each its own joke.
const Talk first_mop = {"closet_first_mop", {"* (A mop.^1 In the pilot^1, it played the host's hair.)"}};
const Talk mop = {"closet_mop", {"* (A mop.^1 In the first season it was \"Best Newcomer\".)"}};

}  // namespace
