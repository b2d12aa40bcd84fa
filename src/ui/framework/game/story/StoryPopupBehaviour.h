/*
 * Describes a story and the window that tells it. A caller fills in StoryPopupParameters, opens
 * the popup and passes them to Init, which keeps its own copy for the taps and the close action
 * that come later. The popup places the contractor and the bubble, while the bubble hands its text
 * on to a scroller that types it.
 */
#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Image.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/game/story/TextScrollers.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

struct ContractorDefinition;

// SetPosition calculates with these numbers: less one, the half is the row and the remainder the
// side. They have to start at 1 and alternate left and right from top to bottom.
enum class StoryPositionTypeEnum { TOP_LEFT = 1, TOP_RIGHT, MIDDLE_LEFT, MIDDLE_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT };
BOOST_DESCRIBE_ENUM(StoryPositionTypeEnum, TOP_LEFT, TOP_RIGHT, MIDDLE_LEFT, MIDDLE_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT)

enum class SpeechBubbleSide { LEFT, RIGHT };

/// Who speaks in the tutorial.
enum class StoryPopupCharacter {
  // TranslateToId adds one to the value to index its table, so a new character needs an entry
  // there at the same place.
  NONE = -1,
  Guide,
  Mayor,
  Engineer,
  Trader,
  Foreman,
  Clerk,
  Sailor,
  TutorialCpt,
  CityArchitect
};
BOOST_DESCRIBE_ENUM(StoryPopupCharacter, NONE, Guide, Mayor, Engineer, Trader, Foreman, Clerk, Sailor, TutorialCpt,
                    CityArchitect)

namespace TemporaryStoryPopupCharacterToContractorId {
// Throws std::out_of_range for a value outside the enum; NONE gives 0.
std::int32_t TranslateToId(StoryPopupCharacter character);
}

struct StoryPopupParameters {
  static constexpr engine::Color DefaultHeaderColor{24 / 255.f, 138 / 255.f, 250 / 255.f, 1};

  // One localization key for each page. With none, the bubble is empty and one tap closes it.
  std::vector<std::string> LocaKeys;
  // Init looks up the contractor by this id, for the name above the text as well as for the
  // picture.
  std::int32_t ContractorId = 0;
  engine::Color HeaderColor = DefaultHeaderColor;
  StoryPositionTypeEnum Position = StoryPositionTypeEnum::BOTTOM_LEFT;
  // Called after the story has been reset, so it may start another. A story that is replaced by
  // Init or by opening again does not call it.
  engine::Delegate<> OnClose = {};
  // Undone when the story ends, through the flag in the popup's stored copy.
  bool DesaturateBackground = false;
  /// Stays free while the rest is darkened.
  engine::Ref<engine::RectTransform> MaskedAreaTransform = {};
  // Even when true, a contractor with neither skeleton nor sprite stays hidden.
  bool DisplayContractor = true;
};

/// Drawn mirrored inside its holder, for a speaker on the left.
class SpeechBubbleBehavior : public engine::Component {
 public:
  engine::Ref<StoryTextScrollerBehaviour> SpeechBubbleText;
  engine::Ref<engine::RectTransform> BubbleHolder;
  engine::Ref<engine::Image> HeaderImage;
  engine::Ref<engine::Text> NameText;

  void SetText(const std::string& name, const std::string& text, engine::Color headerColor);
  void SetSide(SpeechBubbleSide side);

  BOOST_DESCRIBE_CLASS(SpeechBubbleBehavior, (), (SpeechBubbleText, BubbleHolder, HeaderImage, NameText), (), ())
};

/// A contractor tells a story: each tap shows the next text, and the one on the last closes it.
class StoryPopupBehaviour : public GamePopupBehaviour {
 public:
  static constexpr engine::Color DefaultHeaderColor = StoryPopupParameters::DefaultHeaderColor;

  engine::Ref<SpeechBubbleBehavior> SpeechBubble;
  engine::Ref<engine::RectTransform> SpeechBubbleHolder;
  engine::Ref<engine::RectTransform> ContractorHolder;
  /// For contractors who have no figure.
  engine::Ref<engine::Image> ContractorPortrait;
  engine::Ref<ContractorSkeletonBehaviour> ContractorSkeletonElement;
  engine::Ref<engine::Button> NextTextButton;
  // Only the bubble uses this height; the contractor then stands at the center one.
  engine::Ref<engine::RectTransform> HolderPositionTop;
  engine::Ref<engine::RectTransform> HolderPositionCenter;
  engine::Ref<engine::RectTransform> HolderPositionBottom;
  engine::Ref<engine::RectTransform> MaskedAreaRectTrainsform;

  /// Forgets an earlier story, without its close action.
  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;
  bool HasPages() const override { return true; }

  // Call it after OnOpenPopup, which would discard the story. It may also replace a story that is
  // still being told.
  void Init(const StoryPopupParameters& parameters);
  void SetPosition(StoryPositionTypeEnum type);
  void OnNextText();

 private:
  void RefreshText();
  void SetContractor();
  void SetMaskedArea(const engine::Ref<engine::RectTransform>& maskedAreaTarget);
  engine::Routine RefreshMaskedArea();
  void EndStory();

  StoryPopupParameters _story;
  // Set by Init before the text and the contractor are refreshed, as both read it without a check.
  Shared<const ContractorDefinition> _contractorDef;
  // The page on show, as an index into the story's keys. EndStory sets it back to 0.
  std::size_t _locaKeyIndex = 0;

  BOOST_DESCRIBE_CLASS(StoryPopupBehaviour, (GamePopupBehaviour),
                       (SpeechBubble, SpeechBubbleHolder, ContractorHolder, ContractorPortrait,
                        ContractorSkeletonElement, NextTextButton, HolderPositionTop, HolderPositionCenter,
                        HolderPositionBottom, MaskedAreaRectTrainsform),
                       (), ())
};
