/*
 * Exercises the event bus by registering handlers, triggering events and comparing one shared list
 * of notes with the calls expected. A Panel stands for a subscriber whose handlers append to that
 * list, so one comparison shows who was called, how often and in what order. Several tests change
 * the registrations from inside a running handler.
 */
#include <gmock/gmock.h>

#include "framework/events/EventReflectionUtils.h"
#include "support/LogCapture.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Groups names a type and the one above it, which leads the bus from OnTrainAdded up to
// ITrainChangedEvent, ITrainEvent and IEvent. OnTrainAdded declares none and inherits that of
// ITrainChangedEvent.
struct TrainModel {
  struct ITrainEvent : IEvent {
    int TrainId = 0;
    using Groups = EventGroup<ITrainEvent, IEvent>;
  };
  struct ITrainChangedEvent : ITrainEvent {
    using Groups = EventGroup<ITrainChangedEvent, ITrainEvent>;
  };
  struct OnTrainAdded : ITrainChangedEvent {};
};
struct OnOther : IEvent {};

class Panel : public engine::Lived {
 public:
  Panel(std::vector<std::string>& notes, std::string name) : _notes(notes), _name(std::move(name)) {}

  void OnAdded(const TrainModel::OnTrainAdded& event) { Note("added " + std::to_string(event.TrainId)); }
  void OnChanged(const TrainModel::ITrainChangedEvent&) { Note("changed"); }
  void OnTrain(const TrainModel::ITrainEvent& event) { Note("train " + std::to_string(event.TrainId)); }
  void OnAny(const IEvent&) { Note("any"); }
  void Note(const std::string& what) { _notes.push_back(_name + what); }

 private:
  std::vector<std::string>& _notes;
  std::string _name;
};

class EventsTest : public testing::Test {
 protected:
  LogCapture _log;
  EventAggregator _bus;
  std::vector<std::string> _notes;
  // Holds _notes by reference and so is declared after it: members are destroyed in reverse order,
  // and the list outlives the panel.
  Panel _panel{_notes, ""};
};

TEST_F(EventsTest, ReachesItsOwnHandlersThenEachGroupOnce) {
  // Registered from the widest type to the narrowest, so the order expected below comes from the
  // groups and not from the registrations.
  _bus.Register(engine::Bind<&Panel::OnAny>(&_panel));
  _bus.Register(engine::Bind<&Panel::OnTrain>(&_panel));
  _bus.Register(engine::Bind<&Panel::OnChanged>(&_panel));
  _bus.Register(engine::Bind<&Panel::OnAdded>(&_panel));
  _bus.Register(engine::Bind<&Panel::OnAdded>(&_panel));  // the same one
  _bus.Trigger(TrainModel::OnTrainAdded{{{.TrainId = 4}}});
  EXPECT_THAT(_notes, ElementsAre("added 4", "changed", "train 4", "any"));
  _notes.clear();
  _bus.Unregister(engine::Bind<&Panel::OnTrain>(&_panel));
  // Triggering by type hands over a default event, hence TrainId 0. The Bind above is built anew
  // and still matches the earlier one.
  _bus.Trigger(EventTypeOf<TrainModel::OnTrainAdded>());
  EXPECT_THAT(_notes, ElementsAre("added 0", "changed", "any"));
}

TEST_F(EventsTest, AnObjectAtTheAddressOfAnEndedOneIsHeard) {
  std::optional<Panel> place;
  // emplace ends the old panel before it builds the new one in the same storage. A bus that
  // compared addresses alone would take the second registration for a repeat of the first and drop
  // it.
  for (const char* name : {"old ", "new "}) _bus.Register(engine::Bind<&Panel::OnAny>(&place.emplace(_notes, name)));
  _bus.Trigger(OnOther{});
  EXPECT_THAT(_notes, ElementsAre("new any"));
}

TEST_F(EventsTest, OrdersRunAscendingAndFreedPlacesAreTakenAgain) {
  Panel a(_notes, "a ");
  Panel b(_notes, "b ");
  Panel c(_notes, "c ");
  Panel d(_notes, "d ");
  _bus.Register(engine::Bind<&Panel::OnAdded>(&d), 5);
  _bus.Register(engine::Bind<&Panel::OnAdded>(&a));
  _bus.Register(engine::Bind<&Panel::OnAdded>(&b));
  _bus.Register(engine::Bind<&Panel::OnAdded>(&_panel), -1);
  _bus.Unregister(engine::Bind<&Panel::OnAdded>(&a));
  // Takes the place freed by a, so c is called before b though it registered later. Order -1 puts
  // _panel ahead of the default order and 5 puts d behind it.
  _bus.Register(engine::Bind<&Panel::OnAdded>(&c));
  _bus.Trigger(TrainModel::OnTrainAdded{});
  EXPECT_THAT(_notes, ElementsAre("added 0", "c added 0", "b added 0", "d added 0"));
}

TEST_F(EventsTest, ListsMayChangeWhileTheyAreWalked) {
  Panel later(_notes, "later ");
  bool again = false;
  _bus.Register<OnOther>([&](const OnOther&) {
    _notes.push_back("first");
    // Returns at the second call, which the nested Trigger makes; without this the handler would
    // call itself endlessly.
    if (std::exchange(again, true)) return;
    _bus.Trigger(OnOther{});  // a nested pass leaves the outer one whole
    _bus.Register<OnOther>([&](const OnOther&) { _notes.push_back("new"); });
    _bus.Unregister(engine::Bind<&Panel::OnAny>(&later));
  });
  _bus.Register<OnOther>([&](const OnOther&) { _notes.push_back("second"); });
  _bus.Trigger(OnOther{});
  // First from the outer pass, then first and second from the nested one, then the outer second.
  // The handler added on the way waits for the next pass.
  EXPECT_THAT(_notes, ElementsAre("first", "first", "second", "second"));
  _notes.clear();
  _bus.Trigger(OnOther{});
  EXPECT_THAT(_notes, ElementsAre("first", "second", "new"));
}

TEST_F(EventsTest, ARemovedLaterHandlerIsCalledThisOnceAndADeadOneNever) {
  Panel removed(_notes, "removed ");
  auto dead = std::make_unique<Panel>(_notes, "dead ");
  _bus.Register<TrainModel::OnTrainAdded>([&](const TrainModel::OnTrainAdded&) {
    // Both targets are registered after this handler, so the pass has yet to reach them: the
    // unregistered one is still called, the destroyed one is not.
    _bus.Unregister(engine::Bind<&Panel::OnAdded>(&removed));
    dead.reset();
  });
  _bus.Register(engine::Bind<&Panel::OnAdded>(&removed));
  _bus.Register(engine::Bind<&Panel::OnAdded>(dead.get()));
  _bus.Trigger(TrainModel::OnTrainAdded{});
  EXPECT_THAT(_notes, ElementsAre("removed added 0"));
  _bus.Trigger(TrainModel::OnTrainAdded{});
  EXPECT_EQ(_notes.size(), 1u);
}

TEST_F(EventsTest, WhoIsSwitchedOnAndOffByAHandlerStaysAsItWasLeft) {
  Panel on(_notes, "on ");
  _bus.Register(engine::Bind<&Panel::OnAdded>(&on));
  // Takes ITrainEvent, a base of both types it is registered for below. It leaves _panel
  // unregistered and on registered, after two rounds that would show leftovers of the first.
  const auto flicker = [&](const TrainModel::ITrainEvent&) {
    for (int i = 0; i < 2; ++i) {
      _bus.Register(engine::Bind<&Panel::OnAdded>(&_panel));
      _bus.RegisterOnce(engine::Bind<&Panel::OnChanged>(&_panel));
      _bus.Unregister(engine::Bind<&Panel::OnAdded>(&_panel));
      _bus.Unregister(engine::Bind<&Panel::OnChanged>(&_panel));
      _bus.Unregister(engine::Bind<&Panel::OnAdded>(&on));
      _bus.Register(engine::Bind<&Panel::OnAdded>(&on));
    }
  };
  _bus.RegisterOnce<TrainModel::OnTrainAdded>(flicker);
  for (int i = 0; i < 2; ++i) _bus.Trigger(TrainModel::OnTrainAdded{});
  _bus.RegisterOnce<TrainModel::ITrainChangedEvent>(flicker);
  for (int i = 0; i < 2; ++i) _bus.Trigger(TrainModel::OnTrainAdded{});
  EXPECT_THAT(_notes, testing::AllOf(testing::SizeIs(4), testing::Each("on added 0")));
}

TEST_F(EventsTest, AFailingHandlerIsLoggedAndTheNextOneRuns) {
  _bus.Register<OnOther>([](const OnOther&) { throw std::runtime_error("broken"); });
  _bus.Register<OnOther>([&](const OnOther&) { _notes.push_back("next"); });
  _bus.Trigger(OnOther{});
  EXPECT_THAT(_notes, ElementsAre("next"));
  EXPECT_THAT(_log.Faults(), ElementsAre(testing::AllOf(HasSubstr("<b>Exception occurred while aggregating"),
                                                        HasSubstr("OnOther event:</b>\n"), HasSubstr("broken"))));
}

TEST_F(EventsTest, RunTimeTypesRegisterOnce) {
  EventCatalogue::Register<TrainModel::ITrainEvent, TrainModel::OnTrainAdded, OnOther>();
  EventReflectionUtils::RegisterOnce(&_bus, EventCatalogue::Find("ITrainEvent"), [&] { _notes.push_back("once"); });
  EventReflectionUtils::RegisterOnce(nullptr, EventCatalogue::Find("ITrainEvent"), [] {});
  _bus.Trigger(OnOther{});
  _bus.Trigger(TrainModel::OnTrainAdded{});
  _bus.Trigger(TrainModel::OnTrainAdded{});
  EXPECT_THAT(_notes, ElementsAre("once"));
  EXPECT_EQ(EventCatalogue::Find("OnNothing"), nullptr);
  EXPECT_THROW(_bus.Trigger(EventTypeOf<TrainModel::ITrainEvent>()), std::invalid_argument);
}

TEST_F(EventsTest, QueuedEventsWaitForTheDrainAndJoinARunningOne) {
  _bus.Register<OnOther>([&](const OnOther&) {
    _notes.push_back("other");
    // Queues two more events, at sizes 1 and 2, while the queue is being drained; the one
    // DispatchAsyncEvents call delivers all three.
    if (_notes.size() < 3) _bus.TriggerAsync(OnOther{});
  });
  _bus.TriggerAsync(OnOther{});
  EXPECT_TRUE(_notes.empty());
  _bus.DispatchAsyncEvents();
  EXPECT_EQ(_notes.size(), 3u);
}

}  // namespace
