// The knight's heaviest cuts cost a share of the hero's maximum hit points. They never fell Rova, who keeps one hit point.
#pragma once

namespace knight {
enum class Mercy { none, leaves_one };  // the hero keeps one hit point
void cut_down(double share, Mercy = Mercy::none);
void strike_all(double damage);  // each standing hero
}  // namespace knight
