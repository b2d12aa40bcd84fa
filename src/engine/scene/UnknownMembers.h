#pragma once
#include <boost/json/fwd.hpp>
#include <string>
#include <vector>

#include "reflect/Type.h"

namespace engine {

/// What a value of this type leaves unread in the document, each with its place behind the given one:
/// "Shapes[2].Colour". A server may say more than a client knows, but in the game's own content it is a misspelt name.
std::vector<std::string> UnknownMembers(const boost::json::value& document, const reflect::Type& type,
                                        const std::string& place = {});

}  // namespace engine
