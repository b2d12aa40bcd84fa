/*
 * Builds rows of buttons under a parent object and tints the chosen ones. A list keeps no record
 * of its buttons but looks them up under the parent on each call, so a button's index is its place
 * in that lookup. Fill gives the same index to the click handler, which can pass it straight on to
 * Select.
 */
#include "debug/scenes/TestSceneButtonBehaviour.h"

#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/TransformExtensions.h"

void TestSceneButtonBehaviour::Init(const std::string& title, engine::Delegate<> onClick, engine::Color activeColor) {
  _activeColor = activeColor;
  SelectTrainButtonTitle->Value = title;
  SelectTrainButton->OnClick.Set(std::move(onClick));
}

void TestSceneButtonBehaviour::Select(bool isSelected) {
  SelectTrainButton->GetComponent<engine::Image>()->Color = isSelected ? _activeColor : engine::Color{1, 1, 1, 1};
}

void TestSceneList::Clear() const { TransformExtensions::DestroyChildren(_parent); }

TestSceneButtonBehaviour& TestSceneList::Add(const Button& prefab, const std::string& title, engine::Delegate<> onClick,
                                             engine::Color activeColor) const {
  TestSceneButtonBehaviour& button = GameObjectUtils::InstantiatePrefab(_parent, prefab);
  button.Init(title, std::move(onClick), activeColor);
  return button;
}

void TestSceneList::Fill(const Button& prefab, const std::vector<std::string>& titles,
                         engine::Delegate<std::size_t> onClick, engine::Color activeColor) const {
  Clear();
  for (std::size_t i = 0; i < titles.size(); ++i) {
    // The index is captured by value, so each button keeps its own after the loop: the third one
    // calls onClick(2).
    const engine::Delegate<> choose = [onClick, i] { onClick(i); };
    Add(prefab, titles[i], choose, activeColor);
  }
}

void TestSceneList::Select(const std::vector<std::size_t>& indices) const {
  const std::vector<Button> buttons = Buttons();
  // An index past the last button matches nothing, and an empty list of indices turns all buttons
  // white.
  for (std::size_t i = 0; i < buttons.size(); ++i) buttons[i]->Select(std::ranges::count(indices, i) > 0);
}

void TestSceneList::ShowOnly(const std::function<bool(const std::string&)>& isShown) const {
  for (const Button& button : Buttons()) button->Object().SetActive(isShown(*button->SelectTrainButtonTitle->Value));
}

std::vector<TestSceneList::Button> TestSceneList::Buttons() const {
  std::vector<Button> buttons = _parent.Object().GetComponentsInChildren<TestSceneButtonBehaviour>(true);
  // Entries that Clear has destroyed may still be found under the parent; counted in, they would
  // shift the indices of the new ones.
  std::erase_if(buttons, [](const Button& button) { return button->Object().IsDestroyed(); });
  return buttons;
}
