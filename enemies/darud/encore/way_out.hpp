#pragma once

#include "engine/types.hpp"

// The battle's last picture slides aside, and behind it is the room behind the stage. The siren is left behind.
void leave_encore(Sound siren);
