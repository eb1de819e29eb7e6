/*
 * Chooses the song by plot: the green room's before alone_with_host, the results screen's from
 * then on.
 */
#include "scenes/backstage_song.hpp"

#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "overworld/scenery/musicer.hpp"

void play_backstage_song() {
    if (global::plot >= plot::alone_with_host) scr_musicer("tv_results_screen.ogg", 0.7, 0.4);
    else scr_musicer("greenroom_detune.ogg");
}
