#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"

/// The events that the building blocks of this folder exchange with the graphs of their templates. They play nothing
/// themselves.
namespace OstrelEventNames {
inline constexpr std::string_view INITIALIZE = "OnInitialize";
inline constexpr std::string_view SHOW_POPUP = "OnShowPopup";
inline constexpr std::string_view HIDE_POPUP = "OnHidePopup";
inline constexpr std::string_view PLAY_CLICK_ANIMATION = "OnPlayClickAnimation";
inline constexpr std::string_view PLAY_DISABLED_ANIMATION = "OnPlayDisabledAnimation";
inline constexpr std::string_view PLAY_CHANGE_ANIMATION = "OnChange";
inline constexpr std::string_view PLAY_VFX_ANIMATION = "OnPlayVfxAnimation";
inline constexpr std::string_view PLAY_VFX_HIDE_ANIMATION = "OnPlayVfxHideAnimation";
inline constexpr std::string_view CONTROL_FULL_PROGRESS = "OnControlFullProgress";
}  // namespace OstrelEventNames

namespace Ostrel {
class NodeFlowData;
class OstrelController;
}  // namespace Ostrel

class IVisibilityHandler {
 public:
  virtual ~IVisibilityHandler() = default;
  virtual void Show() = 0;
  virtual void Hide() = 0;
};

/// Shows and hides the holder of what it displays.
class BaseUIComponent : public engine::Component, public IVisibilityHandler {
 public:
  void Show() override { _mainHolder->Object().SetActive(true); }
  void Hide() override { _mainHolder->Object().SetActive(false); }

 protected:
  engine::Ref<engine::RectTransform> _mainHolder;

  BOOST_DESCRIBE_CLASS(BaseUIComponent, (), (Show, Hide), (_mainHolder), ())
};

namespace UIComponentExtensions {

/// Beside its other listeners, and once however often it is added.
inline void AddOnClickListener(const engine::Ref<engine::Button>& button, const engine::Delegate<>& call) {
  button->OnClick.Remove(call);
  button->OnClick.Add(call);
}

}  // namespace UIComponentExtensions
