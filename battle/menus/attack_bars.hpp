// The bars on which the party strikes: a bolt for each who fights, and a press as it crosses the line.
#pragma once

void start_bars();
