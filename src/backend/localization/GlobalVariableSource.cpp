/*
 * Replaces the placeholders of known variables in a text by their numbers, one variable after
 * another.
 */
#include "backend/localization/GlobalVariableSource.h"

#include <boost/algorithm/string/replace.hpp>

std::string GlobalVariableSource::Fill(std::string text) const {
  for (const auto& [name, value] : GlobalVariables) {
    boost::replace_all(text, "{global." + name + "}", std::to_string(value));
  }
  return text;
}
