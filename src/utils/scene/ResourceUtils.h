#pragma once
#include <functional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/tasks/Task.h"

namespace GlobalConstants {
constexpr const char* FallbacksFolder = "Fallbacks/";
}

/// Templates with a second choice. When both are missing, that is logged and the result is none.
namespace ResourceUtils {

using OnCompleteDelegate = std::function<void(engine::Ref<engine::SceneObject>)>;

engine::Ref<engine::SceneObject> LoadResource(const std::string& folderPath, const std::string& resourceName,
                                              const std::string& fallbackName);
engine::Task<engine::Ref<engine::SceneObject>> LoadResourceAsync(std::string folderPath, std::string resourceName,
                                                                 std::string fallbackName);

/// A copy of a downloadable template. Their second choices all lie in one folder.
void InstantiateResourceByKey(const std::string& folderPath, const std::string& resourceName,
                              const std::string& fallbackName, engine::SceneObject* parent,
                              OnCompleteDelegate onComplete);

}  // namespace ResourceUtils
