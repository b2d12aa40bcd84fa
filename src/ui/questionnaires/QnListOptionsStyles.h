/*
 * Lets a questionnaire part mark a choice without knowing how the list is drawn. A caller first
 * restores the default look and then styles one option, because styling an option does not clear
 * the one chosen before. Two strategies are offered, and each routes both calls through its own
 * Show.
 */
#pragma once
#include "engine/ui/Image.h"

/// How a list of options shows the chosen one.
class BaseQnListOptionsStyleStrategy : public engine::Component {
 public:
  /// None is chosen.
  virtual void SetDefaultStyles() = 0;
  /// Counted from 1; one that the list does not have changes nothing.
  virtual void SetStyleOption(int option) = 0;

  BOOST_DESCRIBE_CLASS(BaseQnListOptionsStyleStrategy, (), (), (), ())
};

// Suits options that differ only in their picture: the same two sprites serve all three images.
class ThreeOptionsSwapSpritesStyleStrategy : public BaseQnListOptionsStyleStrategy {
 public:
  void SetDefaultStyles() override;
  // Touches this one image, so without SetDefaultStyles before it a former choice would stay
  // highlighted.
  void SetStyleOption(int option) override { Show(option, _selectedSprite); }

 private:
  void Show(int option, const engine::Ref<engine::Sprite>& sprite) const;

  engine::Ref<engine::Sprite> _defaultSprite;
  engine::Ref<engine::Sprite> _selectedSprite;
  engine::Ref<engine::Image> _optionOneImage;
  engine::Ref<engine::Image> _optionTwoImage;
  engine::Ref<engine::Image> _optionThreeImage;

  BOOST_DESCRIBE_CLASS(ThreeOptionsSwapSpritesStyleStrategy, (BaseQnListOptionsStyleStrategy), (), (),
                       (_defaultSprite, _selectedSprite, _optionOneImage, _optionTwoImage, _optionThreeImage))
};

// Suits options whose chosen look needs more than another sprite, as each has its own pair of
// objects.
class ThreeOptionsSwitchObjectsStyleStrategy : public BaseQnListOptionsStyleStrategy {
 public:
  void SetDefaultStyles() override;
  void SetStyleOption(int option) override { Show(option, true); }

 private:
  void Show(int option, bool isSelected) const;

  engine::Ref<engine::SceneObject> _defaultOptionOneObject, _selectedOptionOneObject;
  engine::Ref<engine::SceneObject> _defaultOptionTwoObject, _selectedOptionTwoObject;
  engine::Ref<engine::SceneObject> _defaultOptionThreeObject, _selectedOptionThreeObject;

  BOOST_DESCRIBE_CLASS(ThreeOptionsSwitchObjectsStyleStrategy, (BaseQnListOptionsStyleStrategy), (), (),
                       (_defaultOptionOneObject, _selectedOptionOneObject, _defaultOptionTwoObject,
                        _selectedOptionTwoObject, _defaultOptionThreeObject, _selectedOptionThreeObject))
};
