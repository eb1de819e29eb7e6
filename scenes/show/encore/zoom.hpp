#pragma once

void blend_stage();       // this frame's picture fades over the next ones: whoever comes or goes then doesn't do so at once
void zoom_into_battle();  // zooms into the stage until all is black, then shows the battle
void wipe_battle_away();  // after a battle: a clock wipe, which hides the battle's last figures
