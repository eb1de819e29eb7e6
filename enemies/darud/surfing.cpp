// The FINAL EPISODE: the host changes channels faster and faster, until only the last stand is left.
#include "core/numbers.hpp"
#include "enemies/darud/host.hpp"
#include "gfx/channel_change.hpp"

namespace {
constexpr int shortest_time = 30, quick_below = 60;  // frames of a channel
constexpr int shortest_channels = 5;                 // number of changes at the shortest length
constexpr int warns_for = 70;                        // frames of the last change

// Long channels lose 10 frames, short ones 1. A length that falls to 40 or less in the first line
// loses 1 more in the second: 60 becomes 50, 50 becomes 39, 39 becomes 38, and 30 is the end.
double shorter(double channel) {
    if (channel > 40) channel -= 10;
    if (channel <= 40) channel -= 1;
    return std::max<double>(channel, shortest_time);
}

obj_screen_channel_change& noise(double depth) {
    if (const Ref<obj_screen_channel_change> first = make<obj_screen_channel_change>()) first->depth = depth, first->thin = true;
    return *the<obj_screen_channel_change>();
}
}  // namespace

void obj_darud_zoom::change_channel(const Game* to) {
    const Ref<obj_darud_minigame_ui> display = the<obj_darud_minigame_ui>();
    // A change that is already running is left alone, so the long last one isn't started again
    // when its channel ends.
    if (obj_screen_channel_change& change = noise(display->depth - 100); change.lightemupcon == 0) change.change_silently();
    display->channelnumber++;
    end_this_game();
    begin(to);
}

Sequence obj_darud_zoom::surf() {
    const Ref<obj_darud_enemy> host = the<obj_darud_enemy>();
    bool warned = false;
    picker.last[1] = queue.front();
    for (int shortest_so_far = 0;;) {
        minigameinsanitytimer++;
        // The warning starts five frames before the end of the last ordinary channel. The flag is
        // exchanged last in the condition, so it is set only when the moment has come, and the
        // change is started once.
        if (shortest_so_far == shortest_channels - 1 && minigameinsanitytimer >= minigameinsanitytimermax - 5 && !std::exchange(warned, true)) {
            obj_screen_channel_change& change = noise(the<obj_darud_minigame_ui>()->depth - 100);
            change.lifetime = warns_for;
            change.lightemupcon = 1;
            change.lightemuptimer = 0;
            change.change_silently();
        }
        if (minigameinsanitytimer > minigameinsanitytimermax) {
            minigameinsanitytimer = 0;
            surfing = true;
            channels++;
            minigameinsanitytimermax = shorter(minigameinsanitytimermax);
            // Reaching the shortest length for the fifth time leaves the loop before another game
            // is picked; the finale takes that place.
            if (same(minigameinsanitytimermax, shortest_time) && ++shortest_so_far == shortest_channels) break;
            change_channel(picker.pick(minigameinsanitytimermax <= quick_below));
        }
        co_await frames(1);
    }
    surfing = final_episode = false;
    // Set before the finale begins, because from then on the stage is painted even though a game
    // is running.
    host->is_finale = true;
    change_channel(game_named("finale"));
}
