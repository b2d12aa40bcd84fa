#pragma once
#include "model/definitions/ShopCategoryDefinition.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/texts/CountdownBehaviour.h"

/// The band over a section or a group of packs: a name, perhaps the time left, perhaps help.
class ShopCategoryHeaderBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// With the category's name.
  void Init(const Row<ShopCategoryDefinition>& category, std::optional<DateTime> expiresAt);
  void Init(const Row<ShopCategoryDefinition>& category, std::optional<DateTime> expiresAt, const std::string& text);
  /// In place of the category's help text; none hides the button.
  void SetHelp(engine::Delegate<> onHelpClicked);
  void AppendDebugId(std::int32_t id);

 private:
  void OnShowHelpText();

  engine::Ref<engine::Text> _headerText;
  engine::Ref<CountdownBehaviour> _countdown;
  engine::Ref<engine::Image> _backgroundImage;
  engine::Ref<engine::Image> _countdownBackgroundImage;
  engine::Ref<engine::SceneObject> _countdownPanel;
  engine::Ref<ButtonBehaviour> _helpButton;
  Row<ShopCategoryDefinition> _category;
  engine::Delegate<> _onHelpClicked;

  BOOST_DESCRIBE_CLASS(ShopCategoryHeaderBehaviour, (), (), (),
                       (_headerText, _countdown, _backgroundImage, _countdownBackgroundImage, _countdownPanel,
                        _helpButton))
};
