#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "model/definitions/DefinitionBase.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class CountdownBehaviour;
struct ArticleDefinition;
struct EventData;
struct RegionDefinition;
struct RegionProgressionData;

/// An article that a region's destination gives. A tap leads there.
class GlobalMapArticleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const Row<ArticleDefinition>& definition, std::int32_t regionId, bool isLocked);

 protected:
  engine::Ref<engine::Image> ArticleImage;
  engine::Ref<engine::Material> LockedMaterial;

 private:
  void OnClick();

  engine::Ref<engine::Button> ArticleButton;
  Row<ArticleDefinition> _definition;
  std::int32_t _regionId = 0;
  bool _isLocked = false;
  BOOST_DESCRIBE_CLASS(GlobalMapArticleBehaviour, (), (), (ArticleImage, LockedMaterial), (ArticleButton))
};

/// That of a destination which takes only so many trains: used up, it fills again over a grey picture.
class GlobalMapLimitedArticleBehaviour : public GlobalMapArticleBehaviour {
 public:
  void Init(const Row<ArticleDefinition>& definition, std::int32_t regionId, bool isLocked, bool isAvailable,
            float fillAmount);

 private:
  engine::Ref<engine::Image> ArticleImageFill;
  BOOST_DESCRIBE_CLASS(GlobalMapLimitedArticleBehaviour, (GlobalMapArticleBehaviour), (), (), (ArticleImageFill))
};

/// What the card of an event's region shows on top: whether the event has begun, and for how long.
class GlobalMapCardEventExtensionBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const RegionDefinition& region, Shared<RegionProgressionData> progression);
  void OnDisable() override;

 private:
  void UpdateHeader();
  void SetHeader(const std::string& text, engine::Color color, DateTime until);

  engine::Ref<engine::SceneObject> Ribbon, RegionHolder;
  engine::Ref<CountdownBehaviour> Countdown;
  engine::Ref<engine::Text> SubtitleText;
  engine::Color DefaultColor{1, 1, 1, 1};
  engine::Color NotStartedColor{0, 1, 0, 1};
  engine::Color EndedColor{1, 0, 0, 1};
  Shared<EventData> _event;
  Shared<RegionProgressionData> _progression;
  BOOST_DESCRIBE_CLASS(GlobalMapCardEventExtensionBehaviour, (), (), (),
                       (Ribbon, RegionHolder, Countdown, SubtitleText, DefaultColor, NotStartedColor, EndedColor))
};

/// One region; a tap travels there.
class GlobalMapCardBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(Row<RegionDefinition> region, Shared<RegionProgressionData> progression);
  bool IsLocked() const { return _isLocked; }
  void Update() override;

 private:
  /// Empty when the player can go there.
  std::string GetLockedText() const;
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

  BOOST_DESCRIBE_CLASS(GlobalMapCardBehaviour, (), (), (),
                       (MapIcon, StoryJobImage, CardSelectedImage, Title, RegionNumberText, RegionProgressionText,
                        LockedText, MainButton, UnlockedButton, ArticlePrefab, Articles, LimitedArticles,
                        LimitedArticle, GreyscaleMaterial, GreyscaleImages, GreyscaleColorForFont,
                        EventExtensionBehaviour))
};

/// The regions, one card each, up to the first one beyond the game's highest level.
class GlobalMapPopupBehaviour : public GamePopupBehaviour {
 public:
  void OnOpenPopup(const PopupArgs& args) override;

 private:
  void RefreshTrainsCount();
  void RefreshGlobalMapCards();

  engine::Ref<engine::Text> TrainsCountText;
  engine::Ref<GlobalMapCardBehaviour> GlobalMapCardBehaviourPrefab;
  engine::Ref<engine::RectTransform> CardsParent;
  engine::Ref<engine::ScrollView> ScrollRect;
  BOOST_DESCRIBE_CLASS(GlobalMapPopupBehaviour, (GamePopupBehaviour), (), (),
                       (TrainsCountText, GlobalMapCardBehaviourPrefab, CardsParent, ScrollRect))
};
