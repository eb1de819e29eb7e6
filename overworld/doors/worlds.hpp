// Between the light and the dark world.
#pragma once

void scr_become_dark();
void scr_become_light();  // what Rova carries and wears becomes what it is there
