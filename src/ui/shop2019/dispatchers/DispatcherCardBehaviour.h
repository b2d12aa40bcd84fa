#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/dispatchers/DispatcherModel.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"

/// Base of the cards that fill themselves anew whenever a dispatcher changes.
class DispatcherCardBehaviour : public Shop2019ElementBehaviour {
 public:
  void Start() override { RegisterEvent<&DispatcherCardBehaviour::OnDispatcherChanged>(); }

 protected:
  virtual void Refresh() = 0;
  /// A dispatcher flies from the button.
  void StartDispatcherPurchasedAnimation(const engine::Component& button);
  static void Punch(engine::Transform& transform);
  static void ShowPortrait(const std::vector<engine::Ref<engine::Image>>& images, const std::string& assetName);

 private:
  void OnDispatcherChanged(const DispatcherModel::OnDispatcherChangedEvent&) { Refresh(); }

  BOOST_DESCRIBE_CLASS(DispatcherCardBehaviour, (Shop2019ElementBehaviour), (), (), ())
};
