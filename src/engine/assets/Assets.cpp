/*
 * Answers requests for content by key: the public calls make a request, start a task on it and
 * hand it back while the task goes on. Fetch leaves a loaded object or an error in the request,
 * and the task that awaits it calls Finish as its last step. The tasks share the set of keys
 * already used and the list of requests by template.
 */
#include "engine/assets/Assets.h"

#include <algorithm>

#include "engine/frame/Engine.h"

namespace engine {
namespace {

std::string PathOf(const std::string& key) { return "assets/" + key; }

}  // namespace

Assets::Assets() {
  const EngineOptions& options = Engine::Get().Options();
  for (const std::filesystem::path& folder : {options.DataFolder, options.ContentFolder}) {
    Engine::Get().GetResources().AddFolder("assets", folder / "assets");
  }
}

AssetHandle Assets::Load(std::string key) {
  const AssetHandle request = MakeShared<AssetRequest>(std::move(key));
  Load(request).Forget();
  return request;
}

AssetHandle Assets::Instantiate(std::string key, SceneObject* parent) {
  const AssetHandle request = MakeShared<AssetRequest>(std::move(key));
  // The flag tells "no parent was asked for" from "the parent is gone", which look alike once the
  // reference is empty.
  Copy(request, parent, parent != nullptr).Forget();
  return request;
}

AssetHandle Assets::GetDownloadSize(std::string key) {
  const AssetHandle request = MakeShared<AssetRequest>(std::move(key));
  Measure(request, false).Forget();
  return request;
}

AssetHandle Assets::Download(std::string key) {
  const AssetHandle request = MakeShared<AssetRequest>(std::move(key));
  Measure(request, true).Forget();
  return request;
}

Task<> Assets::Fetch(AssetHandle request) {
  // Gives way once, so that the caller has its request before the answer comes.
  const Task<> turn = Delay(0);
  co_await turn;
  const Task<Ref<Lived>> loading = Engine::Get().GetResources().LoadInBackground(PathOf(request->Key));
  const Ref<Lived> loaded = co_await loading;
  request->_result = loaded;
  if (!request->_result) {
    request->_error = "There is no readable asset \"" + request->Key + "\"";
    co_return;
  }
  _downloaded.insert(request->Key);
  // Only templates are listed, and by weak pointers, so that the list itself keeps no request
  // alive.
  if (request->Get<SceneObject>()) _templates[request->Key].push_back(request.GetPointer());
}

Task<> Assets::Load(AssetHandle request) {
  const Task<> fetching = Fetch(request);
  co_await fetching;
  request->Finish();
}

Task<> Assets::Copy(AssetHandle request, Ref<SceneObject> parent, bool hasParent) {
  const Task<> fetching = Fetch(request);
  co_await fetching;
  if (hasParent && (!parent || parent->IsDestroyed())) {
    request->_result = nullptr;
    request->_error = "The parent of the copy is gone";
    // Empties the list before Finish, which then calls nobody but still marks the request as done.
    // The error stays for those who look.
    request->_waiting.Clear();
  } else if (const Ref<SceneObject> source = request->Get<SceneObject>()) {
    request->_result = &engine::Instantiate(*source, parent.get());
  } else if (!request->IsFailed()) {
    // Reached when something was loaded that is not a scene object; a failed fetch keeps the error
    // it already has.
    request->_result = nullptr;
    request->_error = "\"" + request->Key + "\" is no template";
  }
  request->Finish();
}

Task<> Assets::Measure(AssetHandle request, bool download) {
  const Task<> turn = Delay(0);
  co_await turn;
  const std::filesystem::path file = Engine::Get().GetResources().FileOf(PathOf(request->Key));
  if (file.empty()) {
    request->_error = "There is no asset \"" + request->Key + "\"";
  } else if (!_downloaded.contains(request->Key)) {
    // Bytes stay 0 for a key used before. A first Download answers with the size of the file and
    // enters the key, so a GetDownloadSize after it answers 0.
    request->_bytes = static_cast<std::int64_t>(std::filesystem::file_size(file));
    if (download) _downloaded.insert(request->Key);
  }
  request->Finish();
}

void Assets::UnloadUnused() {
  std::erase_if(_templates, [](const auto& loaded) {
    const auto& [key, requests] = loaded;
    // One request still held is enough to keep the template, also when it was made by Instantiate.
    const bool isUsed =
        std::any_of(requests.begin(), requests.end(), [](const auto& request) { return !request.expired(); });
    if (!isUsed) Engine::Get().GetResources().Unload(PathOf(key));
    return !isUsed;
  });
}

}  // namespace engine
