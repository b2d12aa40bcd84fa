#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

/// An entry in the lists of the test scenes.
class TestSceneButtonBehaviour : public engine::Component {
 public:
  static constexpr engine::Color Yellow{1, 235 / 255.0f, 4 / 255.0f, 1};
  static constexpr engine::Color Green{0, 1, 0, 1};

  engine::Ref<engine::Button> SelectTrainButton;
  engine::Ref<engine::Text> SelectTrainButtonTitle;

  void Init(const std::string& title, engine::Delegate<> onClick, engine::Color activeColor);
  void Select(bool isSelected);

 private:
  engine::Color _activeColor = Yellow;

  BOOST_DESCRIBE_CLASS(TestSceneButtonBehaviour, (), (SelectTrainButton, SelectTrainButtonTitle), (), ())
};

/// The buttons under one parent, counted in their order whether they are shown or not.
class TestSceneList {
 public:
  using Button = engine::Ref<TestSceneButtonBehaviour>;

  explicit TestSceneList(const engine::Ref<engine::Transform>& parent) : _parent(*parent) {}

  void Clear() const;
  TestSceneButtonBehaviour& Add(const Button& prefab, const std::string& title, engine::Delegate<> onClick,
                                engine::Color activeColor = TestSceneButtonBehaviour::Yellow) const;
  /// In place of those that it has.
  void Fill(const Button& prefab, const std::vector<std::string>& titles, engine::Delegate<std::size_t> onClick,
            engine::Color activeColor = TestSceneButtonBehaviour::Yellow) const;
  void SelectOnly(std::size_t index) const { Select({index}); }
  void Select(const std::vector<std::size_t>& indices) const;
  void ShowOnly(const std::function<bool(const std::string& title)>& isShown) const;

 private:
  std::vector<Button> Buttons() const;

  engine::Transform& _parent;
};
