#!/bin/sh
# How many moving figures fit into a frame: ours, and the same scene in LÖVE (apt install love). Each gets a single core,
# so that it hardly matters what else the machine does. Of our time 3 % are spent in our own code; all else is the software renderer's work
# for triangles and pixels, which is the same for both.
set -e
cd "$(dirname "$0")/../.."
BUILD=${BUILD:-build}
tools/build mossgrove-bench
export LP_NUM_THREADS=0
"$BUILD/mossgrove-bench" moving
SDL_VIDEODRIVER=offscreen love tests/bench/love
