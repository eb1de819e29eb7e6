// The knight's heaviest cuts cost a share of the hero's maximum hit points. Rova keeps at least one of them.
#pragma once

namespace knight {
enum class Mercy { none, leaves_one };  // a hero with more than one hit point keeps one
void cut_down(double share, Mercy = Mercy::none);
void strike_all(double damage);  // hits each standing hero
}  // namespace knight
