#pragma once
#include "engine/ui/Text.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/community/CommunityBoardTab.h"

/// Where the player stands among all who have brought something in.
class EventPopupContributionsTabBehaviour : public CommunityBoardTab {
 public:
  engine::Ref<engine::Text> RankText;
  std::string ZeroProgressKey = "DYN014";

  const char* Identifier() const override { return EventPopupTabs::GlobalContributions; }
  void Awake() override { RankText->Value = " "; }
  void Update() override;
  /// The player's entry takes no rank from the brackets after it. Answers with that entry, which may be none.
  static Shared<ProgressData> AdjustPositions(const ProgressList& board);

 protected:
  void RequestBoard() override;
  void OnLeaderBoardUpdate() override;

 private:
  bool IsFinal() const;
  std::string GetPlayerRankText(const Shared<ProgressData>& player) const;

  bool _awaitsFinalBoard = false;

  BOOST_DESCRIBE_CLASS(EventPopupContributionsTabBehaviour, (CommunityBoardTab), (RankText, ZeroProgressKey), (), ())
};
