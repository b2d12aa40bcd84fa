/*
 * Unpacks the text of unlocked buildings into pairs of building and count.
 */
#include "model/definitions/CityBuildingUnlockDefinition.h"

#include "utils/text/StringExtensions.h"

std::vector<BuildingsVO> ParseBuildings(const std::string& text) {
  std::vector<BuildingsVO> buildings;
  for (const std::string& entry : StringExtensions::ParseStrings(text, '|')) {
    const std::vector<std::int32_t> numbers = DefinitionUtils::ParseIds(entry);
    // An entry with fewer than two numbers throws here; numbers after the second are ignored.
    buildings.push_back({numbers.at(0), numbers.at(1)});
  }
  return buildings;
}
