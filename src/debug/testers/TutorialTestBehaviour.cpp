#include "debug/testers/TutorialTestBehaviour.h"

#include <fmt/format.h>

#include <boost/stacktrace.hpp>

#include "app/managers/InputManager.h"
#include "app/managers/PopupManager.h"
#include "engine/files/Files.h"
#include "engine/input/Input.h"
#include "utils/files/FileUtils.h"

namespace {

std::string ConstantName(const std::string& item) {
  std::string name;
  for (const char sign : item) {
    const auto letter = static_cast<unsigned char>(sign);
    if (!name.empty() && std::isupper(letter) != 0) name += '_';
    name += static_cast<char>(std::toupper(letter));
  }
  return name;
}

}  // namespace

void TutorialTestBehaviour::Update() {
  engine::Input& input = engine::Input::Get();
  if (input[engine::Key::Q].WentDown && input[engine::Key::LeftShift].IsDown) OpenPopup();
}

void TutorialTestBehaviour::OpenPopup() { Context()->PopupManager->Open(Popup.PopupType.ToText()); }

void TutorialTestBehaviour::TestMethod() {
  for (const ReferencableGameObject& reference : TestObjects) {
    if (const auto object = reference.Value()) object->SetActive(!object->IsActiveSelf());
  }
}

void TutorialTestBehaviour::LogSomething() {
  Log::Debug(boost::stacktrace::to_string(boost::stacktrace::stacktrace()));
}

void TutorialTestBehaviour::SetInteractionMask() { Context()->InputManager->FilterInteraction(TestObject.Value()); }

void TutorialTestBehaviour::ClearInteractionMask() { Context()->InputManager->FilterInteraction(nullptr); }

void DebugDataHacker::Generate() {
  std::string code = "#pragma once\n\nstruct AudioLibrary {\n";
  for (const std::string& item : Items) {
    code += fmt::format("  static constexpr const char* {} = \"{}\";\n", ConstantName(item), item);
  }
  engine::WriteFile(FileUtils::GetPersistentPath("AudioLibrary.h"), code + "};\n");
}

void DebugDataHacker::LockInteractionToObject() { Context()->InputManager->FilterInteraction(InteractionLock); }
