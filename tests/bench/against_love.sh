#!/bin/sh
# Measures how many moving figures fit into a frame, in this engine and in LÖVE (apt install love). Each program gets a single core, so that other
# programs hardly disturb it. This engine's own code takes 3 % of its time. The rest is the software renderer's work for triangles and pixels, which is
# the same for both.
set -e
cd "$(dirname "$0")/../.."
BUILD=${BUILD:-build}
tools/build mossgrove-bench
export LP_NUM_THREADS=0
"$BUILD/mossgrove-bench" moving
SDL_VIDEODRIVER=offscreen love tests/bench/love
