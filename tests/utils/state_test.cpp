/*
 * Checks two small helpers for timing and control flow: flags that are true on some frames only,
 * and a state machine whose states are bound methods. The state tests let a Door write down each
 * call it gets, so one string shows both which handlers ran and in what order.
 */
#include "engine/frame/Engine.h"
#include "utils/StateMachineSimple.h"
#include "utils/time/UpdateState.h"

namespace {

TEST(UpdateState, IsTrueOnFewFrames) {
  engine::Engine engine;
  const auto flags = [&](int frame) {
    // Setting the frame count directly avoids stepping the engine. Frame 0 raises all three flags,
    // 58 only the low one and 91 the other two.
    engine.SetFrameCount(frame);
    return std::array{UpdateState::HighPriorityPrimeUpdate(), UpdateState::MediumPriorityPrimeUpdate(),
                      UpdateState::LowPriorityPrimeUpdate()};
  };
  EXPECT_THAT(flags(0), testing::ElementsAre(true, true, true));
  EXPECT_THAT(flags(30), testing::ElementsAre(false, false, false));
  EXPECT_THAT(flags(58), testing::ElementsAre(false, false, true));
  EXPECT_THAT(flags(91), testing::ElementsAre(true, true, false));
}

struct Door : engine::Lived {
  std::string Heard;
  void Open() { Heard += "open "; }
  void Close() { Heard += "close "; }
  void Leave() { Heard += "leave "; }
  void Wait(float seconds) { Heard += std::to_string(static_cast<int>(seconds)) + "s "; }
};

TEST(StateMachineSimple, LeavesBeforeItEnters) {
  Door door;
  StateMachineSimple machine;
  // The handlers are enter, update and leave. The enter handler also identifies the state, so
  // mapping Open a second time throws.
  machine.MapState(engine::Bind<&Door::Open>(&door), engine::Bind<&Door::Wait>(&door),
                   engine::Bind<&Door::Leave>(&door));
  machine.MapState(engine::Bind<&Door::Close>(&door));
  EXPECT_THROW(machine.MapState(engine::Bind<&Door::Open>(&door)), std::logic_error);

  // No state is entered yet, so this update reaches nobody and "1s" is missing from the record.
  machine.Update(1);
  machine.SwitchToState(engine::Bind<&Door::Open>(&door));
  machine.Update(2);
  // Leave is known only as a leave handler, not as a state. The failed switch leaves the current
  // state untouched.
  EXPECT_THROW(machine.SwitchToState(engine::Bind<&Door::Leave>(&door)), std::logic_error);
  EXPECT_EQ(machine.GetCurrentState(), engine::Bind<&Door::Open>(&door));
  machine.SwitchToState(engine::Bind<&Door::Close>(&door));
  EXPECT_EQ(door.Heard, "open 2s leave close ");
}

TEST(StateMachineSimple, StatesHaveNumbersInTheOrderOfMapping) {
  Door door;
  StateMachineSimple machine;
  machine.MapState(engine::Bind<&Door::Open>(&door));
  machine.MapState(engine::Bind<&Door::Close>(&door));
  machine.OnStateChanged.Add([&](int id) {
    // The machine already reports the new state while listeners are told, though its enter handler
    // has not run yet.
    EXPECT_EQ(machine.GetCurrentState(), machine.GetStateById(id));
    door.Heard += std::to_string(id) + " ";
  });
  machine.SwitchToState(machine.GetStateById(1));
  EXPECT_EQ(door.Heard, "1 close ") << "it is told before the state is entered";
  EXPECT_EQ(machine.GetStateId(engine::Bind<&Door::Open>(&door)), 0);
  EXPECT_THROW(machine.GetStateId(engine::Bind<&Door::Leave>(&door)), std::logic_error);
  EXPECT_THROW(machine.SwitchToState({}), std::logic_error);
  // Two states have the numbers 0 and 1, so these are the nearest values outside on either side.
  for (const int id : {-1, 2}) EXPECT_THROW(machine.GetStateById(id), std::logic_error) << id;
}

}  // namespace
