/*
 * Provides the reusable rows for stats and placements, plus a showcase item for trophies. The two
 * row types differ just in how they find their texts; the base writes them and ties the row's
 * active flag to the layout. The equality operators define which entry belongs to which row.
 */
#pragma once
#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/competitions/PlacementsModel.h"
#include "model/player/PlayerModel.h"
#include "utils/layout/LayoutElements.h"

class PresentationContext;

// Each kind keeps its row while its numbers change.
inline bool operator==(const CompanyStatSessionData& left, const CompanyStatSessionData& right) {
  return left.Type == right.Type;
}
// Standard algorithms go by the id alone as well; GetStatData relies on that to drop a stored
// total whatever its numbers are.
inline bool operator==(const CompetitionPlacementEntry& left, const CompetitionPlacementEntry& right) {
  return left.DefinitionId == right.DefinitionId;
}

/// A row of the profile: a name, what one unit is worth, and a score.
class CompanyScoreRow : public VornethBehavior<PresentationContext>, public ILayoutElementHandler {
 public:
  engine::Ref<engine::Text> StatNameText;
  engine::Ref<engine::Text> ScoreText;
  engine::Color PerUnitScoreColor{0.5f, 0.5f, 0.5f, 1};

  void OnAddedToLayoutGroup() override { Object().SetActive(true); }
  void OnRemovedFromLayoutGroup() override { Object().SetActive(false); }
  // The active flag doubles as the mark of a free row: a removed row is hidden and so may be taken
  // again. Hiding a row by other means would offer it for reuse too.
  bool IsReusable() const override { return !Object().IsActive(); }
  bool IsAnimating() const override { return false; }

 protected:
  /// Without a key for the unit, only the name.
  void Show(std::int32_t score, const std::string& nameKey, const std::string& unitKey = {},
            std::int32_t unitScore = 0) const;

  BOOST_DESCRIBE_CLASS(CompanyScoreRow, (), (StatNameText, ScoreText, PerUnitScoreColor), (), ())
};

class CompanyStatElementBehaviour : public CompanyScoreRow, public ILayoutElementInitiator<CompanyStatSessionData> {
 public:
  void Init(const CompanyStatSessionData& stat) override;

  BOOST_DESCRIBE_CLASS(CompanyStatElementBehaviour, (CompanyScoreRow), (), (), ())
};

class CompanyPlacementElementBehaviour : public CompanyScoreRow,
                                         public ILayoutElementInitiator<CompetitionPlacementEntry> {
 public:
  void Init(const CompetitionPlacementEntry& entry) override;

  BOOST_DESCRIBE_CLASS(CompanyPlacementElementBehaviour, (CompanyScoreRow), (), (), ())
};

/// A trophy, and how often it was won.
class PlacementShowcaseElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> IconImage;
  engine::Ref<engine::Text> NameText;
  engine::Ref<engine::Text> AmountText;
  engine::Ref<engine::Sprite> DefaultSprite;  ///< of the total

  void Init(const CompetitionPlacementEntry& entry) const;

  BOOST_DESCRIBE_CLASS(PlacementShowcaseElementBehaviour, (), (IconImage, NameText, AmountText, DefaultSprite), (), ())
};
