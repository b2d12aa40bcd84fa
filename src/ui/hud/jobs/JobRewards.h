#pragma once
#include "model/jobs/JobData.h"

namespace JobRewards {
/// Shows the player what a collected job has brought.
void ShowReceived(const JobData& job);
}  // namespace JobRewards
