#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/DefinitionBase.h"

class GlobalMapArticleBehaviour;
class GlobalMapCardEventExtensionBehaviour;
class GlobalMapLimitedArticleBehaviour;
class PresentationContext;
struct EventData;
struct RegionDefinition;
struct RegionProgressionData;

/// One region; a tap travels there.
class GlobalMapCardBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(Row<RegionDefinition> region, Shared<RegionProgressionData> progression);
  bool IsLocked() const { return _isLocked; }
  /// Lifts the cover of a new region and travels there in one go.
  void RevealAndEnter();
  void Update() override;

 private:
  /// Why the player cannot go there; none when nothing is in the way.
  std::optional<std::string> GetLockedText() const;
  /// It says how far the region is, and that it is locked, in its own words.
  bool HasEventHeader() const;
  /// Says whether it has changed.
  bool UpdateLockedState();
  void UpdateElements();
  void UpdateMaterials();
  void UpdateLimitedMaterial();
  void OnCardClicked();
  /// Leads the player to the event's teams when one has to be chosen first.
  bool IsRegistrationRequired();
  void Reveal();

  engine::Ref<engine::Image> MapIcon, StoryJobImage, CardSelectedImage;
  engine::Ref<engine::Text> Title, RegionNumberText, RegionProgressionText, LockedText;
  engine::Ref<engine::Button> MainButton, UnlockedButton;
  engine::Ref<GlobalMapArticleBehaviour> ArticlePrefab;
  engine::Ref<engine::SceneObject> Articles, LimitedArticles;
  engine::Ref<GlobalMapLimitedArticleBehaviour> LimitedArticle;
  engine::Ref<engine::Material> GreyscaleMaterial;
  std::vector<engine::Ref<engine::Image>> GreyscaleImages;
  engine::Color GreyscaleColorForFont;
  engine::Ref<GlobalMapCardEventExtensionBehaviour> EventExtensionBehaviour;

  Row<RegionDefinition> _regionDefinition;
  Shared<RegionProgressionData> _regionProgressionData;
  Shared<EventData> _event;
  bool _isLocked = false;

  BOOST_DESCRIBE_CLASS(GlobalMapCardBehaviour, (), (RevealAndEnter), (),
                       (MapIcon, StoryJobImage, CardSelectedImage, Title, RegionNumberText, RegionProgressionText,
                        LockedText, MainButton, UnlockedButton, ArticlePrefab, Articles, LimitedArticles,
                        LimitedArticle, GreyscaleMaterial, GreyscaleImages, GreyscaleColorForFont,
                        EventExtensionBehaviour))
};
