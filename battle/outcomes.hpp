// How a battle ended for each enemy, stored in story flags.
#pragma once

namespace outcome {
enum { undecided, beaten, spared, pacified, held, by_daroz, frozen };
}
int outcome_of(int enemy);
void set_outcome(int enemy, int how);
void count_outcome(int enemy, bool fatal);  // called when an enemy has left; the last call sets the battle's outcome
