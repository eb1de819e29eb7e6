// How a battle ended for each enemy: story flags remember it.
#pragma once

namespace outcome {
enum { undecided, beaten, spared, pacified, held, by_daroz, frozen };
}
int outcome_of(int enemy);
void set_outcome(int enemy, int how);
void count_outcome(int enemy, bool fatal);  // it has left; the last one decides the battle's own outcome
