#pragma once

// The battle's last picture slides aside, and behind it is the room behind the stage.
void leave_encore();
