/*
 * Turns a change from one whole number to another into the attributes with which a graph counts it
 * out. The step size depends on the distance alone; the direction enters only as the sign of the
 * step. The controller class wraps this for a lone number and sends no event when nothing changes.
 */
#include "ui/framework/graphs/NumberChange.h"

#include "graph/runtime/OstrelController.h"

namespace AnimationDataUtils {

int GetCountSegmentsOfTextAnimation(std::int64_t amount) {
  return amount > 3000 ? 500 : amount > 200 ? 100 : amount > 100 ? 10 : amount > 20 ? 5 : 1;
}

// From 250 to 1000 the way is 750 in steps of 100, which gives 7 iterations; the remaining 50 is
// not counted as a step. The difference is taken in 64 bits, since two distant ints can lie
// further apart than an int holds.
int CountIterations(int from, int to) {
  const std::int64_t way = std::abs(std::int64_t{to} - from);
  return static_cast<int>(way / GetCountSegmentsOfTextAnimation(way));
}

void SetCountingData(Ostrel::NodeFlowData& data, int from, int to, const std::string& suffix) {
  const int step = GetCountSegmentsOfTextAnimation(std::abs(std::int64_t{to} - from));
  data.SetAttribute("fromValue" + suffix, from);
  data.SetAttribute("toValue" + suffix, to);
  data.SetAttribute("onIterationDelay" + suffix, OSTREL_INCREMENT_SPEED);
  data.SetAttribute("countIterations" + suffix, CountIterations(from, to));
  data.SetAttribute("countSegments" + suffix, to < from ? -step : step);
}

}  // namespace AnimationDataUtils

void ChangeNumberValueAnimController::Change(int fromValue, int toValue) const {
  if (fromValue == toValue) return;
  Ostrel::NodeFlowData data;
  AnimationDataUtils::SetCountingData(data, fromValue, toValue);
  _ostrelController->SendEvent(OstrelEventNames::PLAY_CHANGE_ANIMATION, data);
}
