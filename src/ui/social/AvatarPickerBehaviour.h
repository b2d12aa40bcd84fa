#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/AvatarDefinition.h"

class PresentationContext;

/// By their ordering, then by their id.
struct AvatarComparer {
  bool operator()(const Row<AvatarDefinition>& left, const Row<AvatarDefinition>& right) const {
    return std::pair(left->Ordering, left->Id) < std::pair(right->Ordering, right->Id);
  }
};

/// One avatar to choose. A locked one says how it is won.
class AvatarPickerInstance : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> SelectButton;
  engine::Ref<engine::Image> BackgroundImage;
  engine::Ref<engine::Image> AvatarImage;
  engine::Ref<engine::SceneObject> NewPanel;
  engine::Ref<engine::SceneObject> TickPanel;
  engine::Ref<engine::SceneObject> LockPanel;
  engine::Ref<engine::Material> GrayscaleMaterial;
  engine::Color ActiveColor;
  engine::Color InactiveColor;

  void Init(Row<AvatarDefinition> avatar, bool isSelected, engine::Delegate<std::int32_t> onSelected);

 private:
  void OnClicked() const;

  Row<AvatarDefinition> _definition;
  engine::Delegate<std::int32_t> _onSelected;
  bool _isLocked = false;

  BOOST_DESCRIBE_CLASS(AvatarPickerInstance, (),
                       (SelectButton, BackgroundImage, AvatarImage, NewPanel, TickPanel, LockPanel, GrayscaleMaterial,
                        ActiveColor, InactiveColor),
                       (), ())
};

/// The avatars that the player has, and below them those that can still be won. A choice counts once it is applied.
class AvatarPickerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::RectTransform> AvatarParent;
  engine::Ref<engine::RectTransform> LockedAvatarParent;
  engine::Ref<AvatarPickerInstance> AvatarPrefab;
  engine::Ref<engine::Button> ApplyAvatarButton;
  engine::Ref<engine::Button> CloseAvatarButton;

  void Init(std::int32_t currentAvatarId);

 private:
  void Select(std::int32_t avatarId);
  void Apply();
  void Close();

  std::int32_t _srvAvatar = 0;
  std::int32_t _newAvatar = 0;

  BOOST_DESCRIBE_CLASS(AvatarPickerBehaviour, (),
                       (AvatarParent, LockedAvatarParent, AvatarPrefab, ApplyAvatarButton, CloseAvatarButton), (), ())
};
