#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/core/Shared.h"
#include "model/values/RewardVO.h"

class PresentationContext;
struct ContainerDefinition;
struct EventData;
struct MilestoneData;
struct MilestoneDefinition;
struct SpecialOffer;
namespace engine {
class SceneObject;
}

namespace EventUtils {

/// Its pass has no ship to show off.
constexpr std::int32_t AirportEventId = 2;

/// The offer that sells this much of a track's progress; may be none.
Shared<SpecialOffer> GetEPOfferForMilestone(std::int32_t milestoneId, std::int32_t remainingProgress,
                                            PresentationContext& context);
/// The offer that unlocks this content; may be none.
Shared<SpecialOffer> GetSpecialOfferForEventPass(std::int32_t unlockedBy, PresentationContext& context);

/// An event of teams, and the player is in none.
bool JoinRequired(const EventData& event, PresentationContext& context);
/// Opens the event's popup again, with the close action that it has now.
void Reopen(const Shared<EventData>& event, const std::string& tab, PresentationContext& context);

/// The first of the event's tracks that matches; may be none.
Shared<MilestoneData> FindTrack(const EventData& event, PresentationContext& context,
                                bool (*matches)(const MilestoneDefinition&));

/// As the player receives it in the present region.
RewardVO Scaled(const RewardVO& reward, PresentationContext& context);
std::optional<ArticleVO> FirstArticle(const RewardVO& reward);
std::vector<ArticleVO> Articles(const RewardVO& reward);

/// None unless the reward holds exactly one container, and that one a train of the game data.
Shared<const ContainerDefinition> FindTrainContainer(const RewardVO& reward, PresentationContext& context);
/// Shows the container's train on the turntable. The popup that holds `source` is hidden until the player comes back,
/// and then shows its page anew, where it was.
void PreviewTrain(const ContainerDefinition& container, const engine::SceneObject& source,
                  PresentationContext& context);

}  // namespace EventUtils
