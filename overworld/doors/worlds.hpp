// Changes between the light and the dark world.
#pragma once

void scr_become_dark();
void scr_become_light();  // also turns Rova's items and equipment into those of the light world
