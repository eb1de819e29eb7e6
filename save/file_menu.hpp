#pragma once

// Loads the letters of the languages' names on the title screen. This takes a tenth of a second, so the intro does it while the screen is black.
void read_letters_of_title();
