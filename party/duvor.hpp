#pragma once

// A Duvor that is carried long enough begins to chirp, and then to say something. To be called every frame.
void duvor_lives();
