// Texts of the save points around the show.
#include "core/globals.hpp"
#include "core/trophies.hpp"
#include "flags/battle.hpp"
#include "flags/show.hpp"
#include "overworld/answers/says.hpp"
#include "rooms/show.hpp"
#include "rooms/studio.hpp"

namespace {

const Talk curtain = {"savepoint_curtain",
                      {"* (You hear the audience whispering in awe at your presence.)", "* (You are filled with the power of undeserved fame.)"}};
const Talk chef = {"savepoint_chef",
                   {"* (The incense of hot snacks and spicy flavors assaults you.)", "* (You are filled with the power of the primal invention of fire.)"}};
const Talk concert = {"savepoint_concert",
                      {"* (You hear a jazz concert only consisting of saxophones.)", "* (You are filled with the power of everyone playing a solo at once.)"}};
// The reply when the band isn't playing but the violence is still below scared_crowd.
const Talk concert_without_band = {"savepoint_concert_without_band",
                                   {"* (It's a concert^1, but no one is here to play.)", "* (You are filled with the power of a crowd cheering for noone.)"}};
const Talk concert_without_anybody = {"savepoint_concert_without_anybody",
                                      {"* (It's a concert^1, but no one has shown up.)", "* (You question if a concert can be a concert if no one is there.)"}};

// Added to flag_recruits to find this enemy's own flag, so it has to stay in step with the
// numbering of the enemies there.
constexpr int vezuroror = 54;  // a type of enemy
// The first value that empties the hall: a violence of 4 still gives concert_without_band, 5 gives
// concert_without_anybody.
constexpr int scared_crowd = 5;

const Says before_the_curtain{room_dw_tv_curtain, save_point, curtain}, in_the_kitchen{room_dw_teevie_chef, save_point, chef};
// The reply is a function here, not a fixed talk, so the flags are read when the save point is
// used and the text follows the current state.
const Says at_the_concert{room_dw_teevie_rhythm, save_point, [](Addressable&, int) -> Reply {
                              const double freed = global::flag[flag_band_freed];
                              // The band plays for values above 0 and below 20, unless the enemy's
                              // recruit flag is -1. With 0, with 20 or with that -1, the violence
                              // decides between the other two texts.
                              if (freed > 0 && freed < 20 && global::flag[flag_recruits + vezuroror] != -1) return concert;
                              return scr_ch3_violencecheck() < scared_crowd ? concert_without_band : concert_without_anybody;
                          }};

}  // namespace
