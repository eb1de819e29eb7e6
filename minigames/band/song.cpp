#include "minigames/band/song.hpp"

#include "minigames/band/beats.hpp"

std::array<double, 4> solo_marks() {
    std::array<double, 4> marks{37.56, 58.43, 79.3, 100.17};  // the first beats of the solos, and of the part after them
    for (double& mark : marks) mark = scr_round_to_beat(mark, songs[song::concert].bpm, 1) - seconds_a_beat(songs[song::concert].bpm);
    return marks;
}
