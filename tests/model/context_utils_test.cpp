/*
 * Checks that ModelContextUtils::ProcessCommand passes on an event only while its own command
 * runs. Harbour is a small model context whose single command raises the event, rejects the input
 * or throws, depending on the train; the test then raises one more event by hand to see that no
 * listener is left behind.
 */
#include "model/ModelContextUtils.h"
#include "support/LogCapture.h"

namespace {

struct OnUnloaded : IEvent {
  std::int32_t TrainId = 0;
};

struct UnloadInput {
  std::int32_t TrainId = 0;
};
// Boost.Describe makes the field known to generic code; a field added to the struct has to be
// listed here as well.
BOOST_DESCRIBE_STRUCT(UnloadInput, (), (TrainId))

/// A model context with one command: it unloads train 1, rejects train 2 and fails for the others.
class Harbour : public IGameModelContext {
 public:
  Harbour() : _commands(*this) { _commands.Add<Unload>(); }

  engine::Ref<::EventAggregator> EventAggregator() const override { return &_events; }
  const ::Definitions& Definitions() const override { throw std::logic_error("no game data"); }
  ::CommandProcessor& CommandProcessor() override { return _commands; }
  DateTime ServerTime() const override { return {}; }

 private:
  class Unload : public CommandBase<Harbour, UnloadInput> {
    const ICommandOutputData* Execute(const UnloadInput& input) override {
      // Static, because the caller gets a pointer to it that must stay valid after the command has
      // returned.
      static const ICommandOutputData accepted;
      if (input.TrainId > 2) throw std::runtime_error("no such train");
      if (input.TrainId == 2) return nullptr;
      Context()._events.Trigger(OnUnloaded{.TrainId = input.TrainId});
      return &accepted;
    }
  };
  ReadOnlyEntry FindReadOnly(std::type_index) const override { return {}; }

  // Mutable, since the const getter hands out a bus that can be changed.
  mutable ::EventAggregator _events;
  ContextCommandProcessor<Harbour> _commands;
};

TEST(ModelContextUtils, HearsOnlyOfItsOwnCommand) {
  LogCapture log;
  Harbour harbour;
  std::vector<std::int32_t> unloaded;
  const auto process = [&](std::int32_t trainId) {
    ModelContextUtils::ProcessCommand<OnUnloaded>(harbour, UnloadInput{trainId},
                                                  [&](const OnUnloaded& event) { unloaded.push_back(event.TrainId); });
  };
  process(1);
  process(2);
  EXPECT_THROW(process(3), std::runtime_error);
  // Raised outside any command. It must not be heard, although the command before it ended with an
  // exception, so the listener has to go on that way too.
  harbour.EventAggregator()->Trigger(OnUnloaded{.TrainId = 4});
  EXPECT_THAT(unloaded, testing::ElementsAre(1));
}

}  // namespace
