#pragma once

// A Duvor that is carried for long enough begins to chirp, and later to speak. Call this in each frame.
void update_duvor();
