#pragma once
#include <string_view>

#include "ui/framework/graphs/BaseUIComponent.h"

namespace AnimationDataUtils {

/// Seconds from one step of a counting number to the next.
inline constexpr float OSTREL_INCREMENT_SPEED = 0.02f;

/// How much each step adds on a way this long.
int GetCountSegmentsOfTextAnimation(std::int64_t amount);
/// How many steps lead from one number to the other.
int CountIterations(int from, int to);
/// What a graph needs to count; the names of the attributes end in the suffix.
void SetCountingData(Ostrel::NodeFlowData& data, int from, int to, const std::string& suffix = "");

}  // namespace AnimationDataUtils

/// Lets a graph count a number.
class ChangeNumberValueAnimController {
 public:
  void Change(int fromValue, int toValue) const;

 private:
  engine::Ref<Ostrel::OstrelController> _ostrelController;

  BOOST_DESCRIBE_CLASS(ChangeNumberValueAnimController, (), (), (), (_ostrelController))
};
