// How the knight's heaviest cuts hurt: by a share of all that a hero has. One that is cut so never falls while it is Rova.
#pragma once

namespace knight {
enum class Mercy { none, leaves_one };  // hit points
void cut_down(double share, Mercy = Mercy::none);
void strike_all(double damage);  // each who stands, by so much
}  // namespace knight
