/*
 * Turns the game's registered object types into class definitions for Tiled. Each type that can be
 * made contributes the fields of its sample instance, whose current values become the defaults
 * shown in the editor. The same members go into two files, one for each way Tiled reads them. The
 * check of the maps only gathers what world finds, room by room.
 */
#include "maps.hpp"

#include <fstream>
#include <nlohmann/json.hpp>

#include "placing.hpp"
#include "world.hpp"

using nlohmann::json;

// Tiled reads the types from the project itself, versions before 1.9 from a file that the project names.
void write_tiled_project(const std::string& folder) {
    const std::string older = "mossgrove.tiled-types.json";
    json types = json::array(), older_types = json::array();
    int id = 0;
    for (Type* type : Type::all()) {
        // detail::create() refuses a type without `make`, so it would be useless on a map.
        if (!type->make) continue;
        FieldList list;
        type->sample().fields(list);
        json members = json::array();
        for (const Field& field : list.all()) {
            // A member carries a single value here, so fields with another count are left out.
            if (field.count != 1) continue;
            const Value value = field.read();
            json member{{"name", field.name}, {"type", value.index() == 0 ? "float" : "string"}};
            // Alternative 0 of the variant is the number. Any other must be a string, or std::get
            // would throw.
            if (value.index() == 0) member["value"] = std::get<double>(value);
            else member["value"] = std::get<std::string>(value);
            members.push_back(member);
        }
        types.push_back({{"id", ++id},
                         {"name", type->name},
                         {"type", "class"},
                         {"useAs", {"property", "object"}},
                         {"color", "#ff8434b8"},
                         {"drawFill", true},
                         {"members", members}});
        older_types.push_back({{"name", type->name}, {"color", "#8434b8"}, {"properties", members}});
    }
    const json project{{"propertyTypes", types},         {"objectTypesFile", older},   {"folders", {"rooms", "tilesets"}},
                       {"extensionsPath", "extensions"}, {"automappingRulesFile", ""}, {"commands", json::array()}};
    std::ofstream(folder + "/" + older) << older_types.dump(1);
    std::ofstream(folder + "/mossgrove.tiled-project") << project.dump(1);
}

std::vector<std::string> mistakes_in_maps() {
    std::vector<std::string> mistakes;
    for (const Room room : world::rooms())
        for (const std::string& mistake : world::mistakes_in(room)) mistakes.push_back(mistake);
    return mistakes;
}
