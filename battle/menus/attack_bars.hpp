// The attack bars: a bolt for each fighting hero, and a press of confirm when it crosses the line.
#pragma once

void start_bars();
