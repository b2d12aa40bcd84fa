#pragma once
#include <vector>

#include "model/communities/GuildModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/tabs/TabButtonBehaviour.h"

class GuildPopupTabBehaviour;
class GuildPopupTabButtonBehaviour;

/// The guild's chat, and the page that founds, joins and leaves one. It waits for the cloud behind an overlay.
class GuildPopupBehaviour : public GamePopupBehaviour {
 public:
  enum class Tabs : std::int32_t { Chat, Management };
  BOOST_DESCRIBE_NESTED_ENUM(Tabs, Chat, Management)

  engine::Ref<engine::Text> Header;
  engine::Ref<engine::SceneObject> ConnectingOverlay;
  std::vector<engine::Ref<GuildPopupTabBehaviour>> TabBehaviours;
  std::vector<engine::Ref<GuildPopupTabButtonBehaviour>> TabButtonBehaviours;

  /// Without this call it sets itself up in its first frame.
  void Init(engine::Delegate<> onClose);
  void SelectTab(Tabs tab);
  /// Empty once it has run.
  const engine::Delegate<>& OnCloseAction() const { return _onClose; }

  void OnOpenPopup(const PopupArgs& args) override;
  void Update() override;
  void OnClose() override;

 private:
  void ShowName() const;
  void ShowMembership();
  void OnGuildDataChanged(const GuildModel::GuildDataChangedEvent&) { ShowMembership(); }

  engine::Delegate<> _onClose;

  BOOST_DESCRIBE_CLASS(GuildPopupBehaviour, (GamePopupBehaviour),
                       (Header, ConnectingOverlay, TabBehaviours, TabButtonBehaviours), (), ())
};

class GuildPopupTabBehaviour : public VornethBehavior<PresentationContext> {
 public:
  GuildPopupBehaviour::Tabs TabType = GuildPopupBehaviour::Tabs::Chat;

  /// Each time it is selected.
  virtual void Init() {}
  void SetActive(bool active) { Object().SetActive(active); }

  BOOST_DESCRIBE_CLASS(GuildPopupTabBehaviour, (), (TabType), (), ())
};

class GuildPopupTabButtonBehaviour : public TabButtonBehaviour<GuildPopupBehaviour::Tabs> {
  BOOST_DESCRIBE_CLASS(GuildPopupTabButtonBehaviour, (TabButtonBehaviour<GuildPopupBehaviour::Tabs>), (), (), ())
};

/// Makes the button beside it open the popup.
class GuildButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Awake() override;

  BOOST_DESCRIBE_CLASS(GuildButtonBehaviour, (), (), (), ())
};
