#pragma once
#include <string>

/// What others may keep of a device's id: the id itself logs its player in, while this tells devices apart just as
/// well.
std::string PseudonymOf(const std::string& deviceId);
