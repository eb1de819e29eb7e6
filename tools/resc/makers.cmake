# Writes makers.cpp: cmake -DOUT=... -DFOLDER=... -P makers.cmake
file(GLOB sound_code ${FOLDER}/sound* ${FOLDER}/song* ${FOLDER}/audio* ${FOLDER}/placeholders*)
file(GLOB room_code ${FOLDER}/room* ${FOLDER}/board_plan* ${FOLDER}/tiled*)
file(GLOB text_code ${FOLDER}/japanese* ${FOLDER}/game_texts*)
file(GLOB picture_code ${FOLDER}/*.cpp ${FOLDER}/*.hpp)
list(REMOVE_ITEM picture_code ${sound_code} ${room_code} ${text_code})
list(APPEND sound_code ${FOLDER}/files.cpp)  # in the hashes of pictures and of sounds, because both read their sources with it

function(hash_of result)
  set(all "")
  foreach(code ${ARGN})
    file(SHA256 ${code} one)
    string(APPEND all ${one})
  endforeach()
  string(SHA256 all "${all}")
  set(${result} ${all} PARENT_SCOPE)
endfunction()
hash_of(sounds ${sound_code})
hash_of(pictures ${picture_code})
hash_of(rooms ${room_code})
hash_of(texts ${text_code})

file(WRITE ${OUT} "#include \"makers.hpp\"

const std::string_view resc::makers::pictures = \"${pictures}\";
const std::string_view resc::makers::rooms = \"${rooms}\";
const std::string_view resc::makers::sounds = \"${sounds}\";
const std::string_view resc::makers::texts = \"${texts}\";
")
