/*
 * Holds the one compiled copy of each table that the header declares extern; both lists must name
 * the same types.
 */
#include "reflect/TypeOf.h"

namespace reflect {

template const Type& TypeOf<bool>();
template const Type& TypeOf<int>();
template const Type& TypeOf<float>();
template const Type& TypeOf<std::string>();
template const Type& TypeOf<std::vector<int>>();
template const Type& TypeOf<std::vector<std::string>>();

}  // namespace reflect
