#pragma once

#include "engine/types.hpp"

// Ends the encore's battle: its last picture slides aside and shows the room behind the stage. The siren fades out.
void leave_encore(Sound siren);
