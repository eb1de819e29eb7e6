# Writes makers.cpp: cmake -DOUT=... -DFOLDER=... -P makers.cmake
# Sounds and songs take the longest to build, so they depend only on their own code. Everything else depends on all code.
file(GLOB all_code ${FOLDER}/*.cpp ${FOLDER}/*.hpp)
file(GLOB sound_code ${FOLDER}/sound* ${FOLDER}/song* ${FOLDER}/audio* ${FOLDER}/placeholders* ${FOLDER}/files*)

function(hash_of result)
  set(hashes "")
  foreach(code ${ARGN})
    file(SHA256 ${code} one)
    string(APPEND hashes ${one})
  endforeach()
  string(SHA256 hashes "${hashes}")
  set(${result} ${hashes} PARENT_SCOPE)
endfunction()
hash_of(all ${all_code})
hash_of(sounds ${sound_code})

file(WRITE ${OUT} "#include \"makers.hpp\"

const std::string_view resc::makers::all = \"${all}\";
const std::string_view resc::makers::sounds = \"${sounds}\";
")
