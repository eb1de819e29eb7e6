#pragma once

void blend_stage();       // fades from this frame's picture to the next ones, so that no figure appears or vanishes at once
void zoom_into_battle();  // zooms into the stage until all is black, then shows the battle
void wipe_battle_away();  // after a battle: a clock wipe, which hides the battle's last figures
