# Turns all charts into tables of the game:  cmake -DCHARTS=FOLDER -DHEADER=.. -P charts.cmake
file(GLOB charts ${CHARTS}/*.chart)
set(text "// Made from assets/music/*.chart.\n#pragma once\n\n#include <array>\n\n#include \"minigames/band/notes.hpp\"\n\nnamespace chart {\n")
foreach(chart IN LISTS charts)
  get_filename_component(name ${chart} NAME_WE)
  file(READ ${chart} notes)
  string(REGEX MATCHALL "[^\n]+" lines "${notes}")
  list(LENGTH lines count)  # 0: an empty file, the start of a new chart
  string(REGEX REPLACE "([^\n]+)\n" "    {\\1},\n" notes "${notes}")
  string(APPEND text "inline constexpr std::array<ChartNote, ${count}> ${name}{{\n${notes}}};\n")
endforeach()
file(WRITE ${HEADER} "${text}}  // namespace chart\n")
