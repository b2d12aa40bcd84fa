#pragma once
#include <filesystem>
#include <string>

#include "engine/tasks/Task.h"

namespace DownloadUtils {

/// Past every cache on the way. A failure is logged and leaves the file as it was.
engine::Task<> DownloadFile(std::string url, std::filesystem::path path);

}  // namespace DownloadUtils
