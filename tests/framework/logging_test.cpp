/*
 * Checks that a FileWriter receives what goes through Log while it lives, and that an EventsLogger
 * collects the entries sent over a bus until they are taken.
 */
#include <gmock/gmock.h>

#include "framework/logging/EventsLogger.h"
#include "framework/logging/Log.h"
#include "framework/logging/Writer.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(FileWriter, KeepsWhatItsLevelAdmitsUntilItEnds) {
  const LogCapture quiet;
  const TempFolder folder;
  const std::filesystem::path file = folder.Write("log.txt", "earlier\n");
  {
    // Nothing below names the writer: it hears Log from its construction to the end of this block,
    // and appends to the existing file.
    const FileWriter writer(LogLevel::Warning, folder.Path());
    Log::Warning("No coal", "Depot");
    // The level lets an Error through, so it is the text of this message that keeps it out of the
    // file.
    Log::Error("nolog: a secret");
    Log::Debug("A detail");
  }
  Log::Error("Too late");
  EXPECT_THAT(engine::ReadTextFile(file), testing::StartsWith("earlier\n[Depot] No coal\n"));
  EXPECT_THAT(engine::ReadTextFile(file),
              testing::Not(testing::AnyOf(HasSubstr("secret"), HasSubstr("detail"), HasSubstr("late"))));
  EXPECT_THROW(FileWriter(LogLevel::Warning, folder.Path() / "missing"), std::runtime_error);
}

struct TrainLog : IEventLog {
  explicit TrainLog(std::string name) : Name(std::move(name)) {}
  const std::string& EventName() const override { return Name; }
  const std::string Name;
};

TEST(EventsLogger, HandsItsEntriesOutOnce) {
  EventAggregator bus;
  const auto save = [&](const char* name) {
    bus.Trigger(EventsLogger::SaveLogRequestedEvent{.LogEvent = std::make_shared<TrainLog>(name)});
  };
  // Has to exist before the saves below, which reach it through the bus.
  EventsLogger logger(bus);
  save("left");
  save("arrived");
  std::vector<std::string> names;
  for (const auto& entry : logger.ClearAndReturnLog()) names.push_back(entry->EventName());
  EXPECT_THAT(names, ElementsAre("left", "arrived"));
  EXPECT_TRUE(logger.ClearAndReturnLog().empty());
}

}  // namespace
