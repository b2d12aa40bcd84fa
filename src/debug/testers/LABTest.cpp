/*
 * Drives a pooled, animated list from the keyboard, with generated items named N0, N1 and so on.
 */
#include "debug/testers/LABTest.h"

#include "engine/input/Input.h"

void LABTest::Start() {
  LayoutAnimator = std::make_unique<LayoutAnimatorPooled<LabElementTest, Shared<LABData>>>(*ContentParent, Prefab);
  for (std::int32_t i = 0; i < GeneratedData; ++i)
    LabDatas.push_back(MakeShared<LABData>(LABData{"N" + std::to_string(i)}));
}

void LABTest::Update() {
  using engine::Key;
  // GeneratedData may be 0, and the lines below index into the list.
  if (LabDatas.empty()) return;
  engine::Input& input = engine::Input::Get();
  if (input[Key::A].WentDown) LayoutAnimator->AddInstance(LabDatas[DataIndex]);
  if (input[Key::S].WentDown) LayoutAnimator->RemoveInstance(LabDatas[DataIndex]);
  if (input[Key::D].WentDown) LayoutAnimator->RemoveAllInstances();
  if (input[Key::F].WentDown) {
    for (const Shared<LABData>& data : LabDatas) LayoutAnimator->AddInstance(data);
  }
  // Q steps before it adds and W removes before it steps back, so they undo each other: from index
  // 4, Q adds item 5, and W removes it and returns to 4.
  if (input[Key::Q].WentDown && DataIndex + 1 < LabDatas.size()) LayoutAnimator->AddInstance(LabDatas[++DataIndex]);
  if (input[Key::W].WentDown && DataIndex > 0) LayoutAnimator->RemoveInstance(LabDatas[DataIndex--]);
  if (input[Key::E].WentDown) LayoutAnimator->SetInstances(LabDatas);
}
