/*
 * Drives the client's command sending against a server on this machine and checks which batches
 * arrive, in what order and after which faults. Commands go from the fixture through the backend
 * into numbered batches, and the server records what it carried out. Answers come back through the
 * error handler, which keeps refusals and passes successes on to the executor, and that runs the
 * commands the server has pushed. The client's time moves only when a test steps it, so the length
 * of the frames decides whether a timer or the network comes first. Login has to come before the
 * senders start.
 */
#include <boost/json.hpp>

#include "backend/BackendTest.h"
#include "backend/commands/CommandsExecutor.h"
#include "backend/commands/CommandsProcessor.h"
#include "reflect/Json.h"

namespace {

using server::AnswerFault;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// What the pushed commands leave behind: the tests read it to see which of them ran, in which
// order and with which timing record.
struct Notes {
  std::vector<std::string> Applied;
  std::shared_ptr<DebugData> LastTimes;
};

struct NoteData : IDebugData {
  std::string Text;
  BOOST_DESCRIBE_CLASS(NoteData, (IDebugData), (Text), (), ())
};
// The text "fail" makes the command throw while it runs, which is another path than parameters
// that cannot be read.
class NoteCommand : public BackendCommandBase<Notes, NoteData> {
  void Execute(const NoteData& data) override {
    if (data.Text == "fail") throw std::runtime_error("no such task");
    Context().Applied.push_back(data.Text);
    Context().LastTimes = data.DebugData;
  }
};

class CommandsTest : public BackendTest {
 protected:
  // The executor becomes the successor of the error handler, so only successful answers reach it.
  // Without this link a pushed command would arrive and never run.
  explicit CommandsTest(std::optional<DateTime> stoppedClock = {}) : BackendTest(stoppedClock) {
    auto commands = std::make_unique<ContextBackendCommands<Notes>>(_notes);
    commands->Add<NoteCommand>({.CommandName = "Note:Add"});
    _executor = std::make_unique<CommandsExecutor>(std::move(commands));
    _errors.SetSuccessor(_executor.get());
  }
  // Starting the senders also leaves a heartbeat waiting. It is the first command of the first
  // batch, so the sizes the tests expect count it.
  void Start() {
    LogIn();
    _backend->InitSenders();
  }
  void Send(const std::string& name, bool asap = false) {
    CommandData command;
    command.Command = name;
    command.Parameters = reflect::JsonTree(boost::json::object());
    _backend->SendCommand(std::move(command), asap);
  }
  void SendMany(int count, const std::string& name = "Train:Unload") {
    for (int i = 0; i < count; ++i) Send(name);
  }
  CommandDataEnvelope Note(const std::string& text, const std::string& id = {}) {
    return {"Note:Add", id, reflect::JsonTree(boost::json::object{{"Text", text}})};
  }
  std::vector<std::size_t> BatchSizes() const {
    std::vector<std::size_t> sizes;
    for (const CommandCollection& batch : _server.Batches()) sizes.push_back(batch.Commands.size());
    return sizes;
  }
  // Short frames let the network answer while hardly any client time passes: the default 20,000
  // frames of 0.001 seconds are only 20 seconds for the client's timers, but at least 6 real ones,
  // as each frame sleeps 300 microseconds.
  bool StepUntilBatches(std::size_t count, double secondsPerFrame = 0.1) {
    return StepUntil([&] { return _server.Batches().size() >= count; }, secondsPerFrame);
  }

  // Declared before the executor, whose commands write into it, so that it is destroyed after
  // them.
  Notes _notes;
  std::unique_ptr<CommandsExecutor> _executor;
};

TEST_F(CommandsTest, BatchesCloseBySizeByTimeAndForUrgentCommands) {
  Start();
  ASSERT_TRUE(StepUntilBatches(1, 0.001));
  Step(0.001);
  SendMany(20);
  Step(2.5);
  EXPECT_THAT(BatchSizes(), ElementsAre(1)) << "20 commands wait for the timer";
  // Now 23 commands are there. The batch closes as soon as it holds 21, and the other 2 go out
  // when the timer closes the next one.
  SendMany(3);
  ASSERT_TRUE(StepUntilBatches(3));
  EXPECT_THAT(BatchSizes(), ElementsAre(1, 21, 2));
  Step();

  const double sent = _clock;
  Send("Shop:BuyContainer", true);
  ASSERT_TRUE(StepUntilBatches(4, 0.001));
  EXPECT_LT(_clock - sent, 2) << "it does not wait for the timer";

  const std::vector<CommandCollection> batches = _server.Batches();
  EXPECT_EQ(batches[0].Commands.front().Command, "Game:Heartbeat");
  // Batch numbers start at 1 and have no gaps, so the batch at index 3 carries Id 4.
  for (std::size_t i = 0; i < batches.size(); ++i) EXPECT_EQ(batches[i].Id, static_cast<std::int32_t>(i) + 1);
  std::string last;
  for (const server::Request& request : _server.Requests()) last = request.Body;
  // A time is 19 characters and a Z, without fractions. The debug part names batches still in the
  // queue as number and size: "3-2" is batch 3 with 2 commands. Whether its answer has been
  // handled by then is a matter of timing, so both outcomes are accepted.
  EXPECT_THAT(last,
              testing::MatchesRegex(
                  R"(\{"Id":4,"Time":".{19}Z","Commands":\[\{"Command":"Shop:BuyContainer","Time":".{19}Z",)"
                  R"("Parameters":\{\},"Debug":\{"CollectionsInQueue":[01],"CollectionsInQueueIds":"(3-2)?"\}\}\],)"
                  R"("Transactional":false\})"));
}

TEST_F(CommandsTest, AnUrgentCommandWaitsForTheBatchOnItsWay) {
  Start();
  // The delayed answer keeps batch 1 on its way while the urgent command is given.
  _server.SpoilNext({.DelaySeconds = 0.1});
  SendMany(30);  // batch 1 closes with 21, the rest stays open
  ASSERT_TRUE(StepUntilBatches(1, 0.5));
  Send("Shop:BuyContainer", true);
  EXPECT_EQ(_server.Batches().size(), 1u);
  ASSERT_TRUE(StepUntilBatches(2, 0.001));
  // The heartbeat and 30 commands make 31, of which 21 left with batch 1. The 10 that stayed and
  // the urgent one share batch 2, so urgency closes the open batch but overtakes nothing in it.
  EXPECT_EQ(_server.Batches()[1].Commands.size(), 11u);
  EXPECT_EQ(_server.Batches()[1].Commands.back().Debug->CollectionsInQueueIds, "1-21");
}

TEST_F(CommandsTest, ARefusedBatchStopsTheSenderForGood) {
  Start();
  EXPECT_TRUE(_backend->IsCommandSenderActive());
  // The refusal meets the heartbeat, the only command there is, which is why the log names it.
  _server.SpoilNext({.ErrorCode = 12});
  ASSERT_TRUE(StepUntil([&] { return !_backend->IsCommandSenderActive(); }));
  EXPECT_THAT(_errors.Codes, ElementsAre(12));
  EXPECT_THAT(_log.Faults(), Contains("Command collection failed! Commands:Game:Heartbeat,"));
  const std::size_t requests = _server.Requests().size();
  SendMany(50);
  _backend->ForceHeartbeat();
  // A condition that never holds just lets time pass, here 200 frames of one second. A heartbeat
  // or a retry would have come in that time if the sender were still alive.
  StepUntil([] { return false; }, 1, 200);
  EXPECT_EQ(_server.Requests().size(), requests);
}

TEST_F(CommandsTest, AServerWithNewGameDataStillGetsWhatThePlayerDoes) {
  Start();
  _server.SpoilNext({.ErrorCode = BackendErrorCodes::DefinitionVersionOutdated, .DelaySeconds = 0.1});
  const std::size_t requests = _server.Requests().size();
  // Stops as soon as the server has the request. Its answer is still held back, so the next
  // command is given before the client knows of the refusal.
  ASSERT_TRUE(StepUntil([&] { return _server.Requests().size() > requests; }, 0.001));
  SendMany(1);  // while the refusal is on its way
  ASSERT_TRUE(StepUntilBatches(1));
  StepUntil([] { return false; }, 1, 200);
  // One request was refused and one brought the player's command. After that the sender is silent
  // for 200 seconds, in which heartbeats would otherwise have been due.
  EXPECT_EQ(_server.Requests().size(), requests + 2) << "the player need not be asked again each minute";
  EXPECT_THAT(_errors.Codes, ElementsAre(5));
  EXPECT_FALSE(_backend->HasUnsavedCommands());

  // Here nothing gets through after the refusal, so the sender stops and the command counts as
  // unsaved.
  _server.SpoilNext({.ErrorCode = BackendErrorCodes::DefinitionVersionOutdated});
  SendMany(1);
  ASSERT_TRUE(StepUntil([&] { return !_backend->IsCommandSenderActive(); }));
  EXPECT_TRUE(_backend->HasUnsavedCommands()) << "this server did not take it";
}

TEST_F(CommandsTest, ABadPushCostsNeitherTheOthersNorTheNextBatch) {
  Start();
  // Each push fails in its own way: p2 has an unknown name, p3 throws while it runs, p4 has a
  // number for a text and p5 has no parameters. The last one repeats the id p1 with another text
  // and must not run, as a push is recognised by its id.
  _server.Push(Note("first", "p1"));
  _server.Push({"Nobody:Knows", "p2", reflect::JsonTree(boost::json::object())});
  _server.Push(Note("fail", "p3"));
  _server.Push({"Note:Add", "p4", reflect::JsonTree(boost::json::object{{"Text", 5}})});
  _server.Push({"Note:Add", "p5", {}});
  _server.Push(Note("second", "p6"));
  _server.Push(Note("again", "p1"));
  SendMany(1);
  ASSERT_TRUE(StepUntil([&] { return _notes.Applied.size() == 2; }));
  EXPECT_THAT(_notes.Applied, ElementsAre("first", "second"));
  EXPECT_THAT(_log.Messages(), Contains(HasSubstr("No command data class exists for command 'Nobody:Knows'!")));
  // Exactly two faults: the unknown name is only a message, and p5 leaves no fault at all.
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("no such task"), HasSubstr("Text: expected a text")));
  SendMany(1);
  EXPECT_TRUE(StepUntilBatches(2));
}

// Skips the server and hands the executor an answer directly. The pointers are compared, so the
// command must get the very record of the answer and not a copy.
TEST_F(CommandsTest, APushThatAsksForItLearnsHowLongItsAnswerTook) {
  CommandResponseData response;
  response.Data.Commands = {Note("first")};
  response.DebugData = std::make_shared<DebugData>();
  _executor->HandleResponseData(response);
  EXPECT_EQ(_notes.LastTimes, response.DebugData);
}

TEST_F(CommandsTest, ATransactionTravelsAlone) {
  Start();
  SendMany(2);
  _backend->BeginTransaction();
  // Neither a second beginning nor an empty end is allowed. Both throw and leave the transaction
  // open, so the commands that follow still belong to it.
  EXPECT_THROW(_backend->BeginTransaction(), std::logic_error);
  EXPECT_THROW(_backend->EndTransaction(), std::logic_error);
  SendMany(30);
  ASSERT_TRUE(StepUntilBatches(1, 1));
  StepUntil([] { return false; }, 1, 10);
  // Only the heartbeat and the two earlier commands have left. The 30 of the transaction are more
  // than the usual 21 and have waited ten seconds, yet neither size nor time closes their batch.
  EXPECT_THAT(BatchSizes(), ElementsAre(3));
  _backend->EndTransaction();
  SendMany(1);
  ASSERT_TRUE(StepUntilBatches(3, 0.01));
  EXPECT_THAT(BatchSizes(), ElementsAre(3, 30, 1));
  EXPECT_TRUE(_server.Batches()[1].Transactional);
  EXPECT_FALSE(_server.Batches()[2].Transactional);
}

// Stops the server's clock, so a delayed answer is held until the test shifts that clock. A long
// silence can then be played without waiting for it.
class StandstillTest : public CommandsTest {
 protected:
  StandstillTest() : CommandsTest(DateTime::UtcNow()) {}
};

TEST_F(StandstillTest, WarnsOnceUntilTheNextAnswer) {
  Start();
  ASSERT_TRUE(StepUntilBatches(1, 0.001));
  for (const int warnings : {1, 2}) {
    _server.SpoilNext({.DelaySeconds = 1});
    Send("Shop:BuyContainer", true);
    // Tiny frames again: the silence must not begin to count before the server really holds the
    // answer.
    ASSERT_TRUE(StepUntil([&] { return _server.CountHeldAnswers() == 1; }, 0.0001));
    StepUntil([] { return false; }, 1, 100);
    EXPECT_TRUE(_backend->IsLostConnectionWarningSet());
    EXPECT_EQ(_lostConnections, warnings);
    // Releases the answer held for one second. That ends the warning, and only then can the second
    // round raise the count to 2. Within a round, 100 seconds of silence warn just once.
    _server.ShiftClock(1);
    EXPECT_TRUE(StepUntil([&] { return !_backend->IsLostConnectionWarningSet(); }, 0.0001));
  }
}

TEST_F(StandstillTest, SleepIsNoTimeWithoutAnAnswer) {
  Start();
  ASSERT_TRUE(StepUntilBatches(1, 0.001));
  _server.SpoilNext({.DelaySeconds = 1});
  Send("Shop:BuyContainer", true);
  ASSERT_TRUE(StepUntilBatches(2, 0.001));
  // Moves the real clock by an hour without a frame, as when the device sleeps. The next 10
  // seconds of frames bring no warning and the 10 after them do, so the silence is measured in
  // time that was played.
  _clock += 3600;
  StepUntil([] { return false; }, 0.1, 100);
  EXPECT_EQ(_lostConnections, 0);
  StepUntil([] { return false; }, 0.1, 100);
  EXPECT_EQ(_lostConnections, 1);
  _server.ShiftClock(1);
}

TEST_F(CommandsTest, AHeartbeatComesAboutEveryMinute) {
  Start();
  StepUntil([] { return false; }, 0.1, 1500);
  std::size_t heartbeats = 0;
  for (const CommandCollection& batch : _server.Batches()) heartbeats += batch.Commands.size();
  // The 1500 frames make 150 seconds, enough for heartbeats at the start and after about one and
  // two minutes. Nothing else is sent, so counting commands counts heartbeats.
  EXPECT_EQ(heartbeats, 3u);
}

/// Every fourth answer is lost in some way; each of a thousand commands still runs once, in order.
TEST_F(CommandsTest, NoCommandIsLostRepeatedOrOvertaken) {
  // With 0.4 seconds in all, the fault that delays an answer by 0.5 becomes a timeout: the server
  // has the batch, but the client does not learn of it.
  StartClient({.AnswerSeconds = 0.2, .TotalSeconds = 0.4});
  Start();
  const std::vector<AnswerFault> faults{
      {.Status = 500},    {.IsDropped = true}, {.ErrorCode = BackendErrorCodes::CommandInProgress},
      {.IsBroken = true}, {.IsEmpty = true},   {.DelaySeconds = 0.5},
      {.Status = 502}};
  int answers = 0;
  _server.Spoil([&](const server::Request&) {
    ++answers;
    // Answer 4 takes fault 1, answer 8 fault 2, and answer 28 comes round to fault 0. With seven
    // faults it takes 28 answers until each has been used, which the check at the end demands.
    return answers % 4 == 0 ? faults[static_cast<std::size_t>(answers / 4) % faults.size()] : AnswerFault();
  });
  constexpr int Count = 1000;
  int next = 0;
  const auto received = [&] {
    std::size_t count = 0;
    for (const CommandCollection& batch : _server.Batches()) count += batch.Commands.size();
    return count;
  };
  while (next < Count) {
    for (int i = 0; i < 5 && next < Count; ++i, ++next) Send("Test:" + std::to_string(next), next % 7 == 0);
    Step(0.5);
  }
  // One more than Count, for the heartbeat that waits from the start.
  ASSERT_TRUE(StepUntil([&] { return received() >= Count + 1; }, 0.5));
  int expected = 0;
  for (const CommandCollection& batch : _server.Batches()) {
    for (const CommandData& command : batch.Commands) {
      if (command.Command == "Game:Heartbeat") continue;
      // One comparison finds all three errors: a lost, a repeated or an overtaken command would
      // each bring another number than the next one expected.
      ASSERT_EQ(command.Command, "Test:" + std::to_string(expected++));
    }
  }
  EXPECT_EQ(expected, Count);
  EXPECT_GE(answers, 4 * std::ssize(faults)) << "not every fault had its turn";
  EXPECT_THAT(_errors.Codes, IsEmpty());
}

TEST_F(CommandsTest, AServerThatComesBackGetsWhatWasDoneMeanwhile) {
  Start();
  ASSERT_TRUE(StepUntilBatches(1));
  const std::vector<AnswerFault> faults{
      {.Status = 503, .ErrorCode = 100},  // of a proxy: the server knows nothing of it
      {.IsDropped = true},
      {.IsEmpty = true},
      {.ErrorCode = BackendErrorCodes::CommandInProgress}};
  for (const AnswerFault& fault : faults) {
    const std::size_t before = _server.Batches().size();
    _server.Spoil([=](const server::Request&) { return fault; });
    const double back = _clock + 70;
    while (_clock < back) {
      // The clock moves by whole seconds for 70 seconds, so exactly seven of its values divide by
      // ten and seven upgrades are given.
      if (static_cast<int>(_clock) % 10 == 0) Send("Train:Upgrade", true);
      Step(1);
    }
    EXPECT_TRUE(_backend->IsLostConnectionWarningSet());
    _server.Spoil({});
    ASSERT_TRUE(StepUntil([&] { return !_backend->HasPendingCommands(); }));
    std::size_t upgrades = 0;
    // Counts from the batches of this round on. Seven means that none was lost and none ran twice,
    // although the same batch was sent again and again.
    for (std::size_t i = before; i < _server.Batches().size(); ++i)
      upgrades += static_cast<std::size_t>(
          std::ranges::count(_server.Batches()[i].Commands, "Train:Upgrade", &CommandData::Command));
    EXPECT_EQ(upgrades, 7u);
    EXPECT_FALSE(_backend->IsLostConnectionWarningSet());
  }
  EXPECT_THAT(_errors.Codes, IsEmpty());
}

TEST_F(CommandsTest, ALeavingPlayersCommandsGoOutAtOnce) {
  Start();
  EXPECT_TRUE(_backend->HasPendingCommands());
  SendMany(1, "Whistle:Cancel");
  // A cancelled whistle is still pending but does not count as unsaved, so leaving now would cost
  // the player nothing.
  EXPECT_FALSE(_backend->HasUnsavedCommands()) << "the player did nothing";
  ASSERT_TRUE(StepUntil([&] { return !_backend->HasPendingCommands(); }));
  SendMany(3);
  EXPECT_TRUE(_backend->HasPendingCommands() && _backend->HasUnsavedCommands());
  _backend->SendCommandsSoon();
  const double left = _clock;
  ASSERT_TRUE(StepUntil([&] { return !_backend->HasPendingCommands(); }, 0.001));
  // Left to the timer, three ordinary commands would wait longer than this.
  EXPECT_LT(_clock - left, 2);
  EXPECT_EQ(BatchSizes().back(), 3u);
}

/// The line of the game, which fails after an answer as often as the test says.
class FailingLine final : public IRequestSender {
 public:
  explicit FailingLine(IRequestSender& line) : _line(line) {}
  const IJsonParser& JsonParser() const override { return _line.JsonParser(); }
  engine::Task<RequestResult> SendRawAsync(RequestData request, std::int32_t retries,
                                           RequestSender::Reader reader) override {
    return _line.SendRawAsync(std::move(request), retries, std::move(reader));
  }
  int Failures = 0;

 private:
  // Lets the server carry out the batch and answer, and only then throws. That is the hard case:
  // the work is done, but the sender must take it for failed and send it again.
  engine::Task<> Exchange(RequestData request, std::int32_t retries, bool isTimed, Answer answer) override {
    const engine::Task<CommandResponseData> sending =
        _line.SendAsync<CommandResponseData>(std::move(request), retries, isTimed);
    const CommandResponseData response = co_await sending;
    // With Failures at 2, two exchanges throw and the third succeeds. The count then runs below
    // zero, which changes nothing, as a test sets it anew before each command.
    if (Failures-- > 0) throw std::runtime_error("no memory");
    *static_cast<CommandResponseData*>(answer.Record.get()) = response;
  }
  IRequestSender& _line;
};

TEST_F(CommandsTest, ABatchWhoseSendingFailsGoesOutAgainAndRunsOnce) {
  LogIn();
  FailingLine line(_backend->RequestSender());
  int warnings = 0;
  // Built by hand, as the backend offers no place for another line. The backend's own senders are
  // never started here, so no heartbeat mixes with these batches.
  CommandsSender sender(_backend->GetUrl(VornethEndpoints::CommandProcessingCollection),
                        std::make_shared<BackendTime>(), &_errors, &line, [&](DateTime) { ++warnings; });
  const auto send = [&](const std::string& name, int failures) {
    line.Failures = failures;
    CommandData command;
    command.Command = name;
    command.Parameters = reflect::JsonTree(boost::json::object());
    sender.AddCommand(std::move(command), false);
    // Nobody else drives this sender, so each frame has to send what is due and look after the
    // connection, as the backend would.
    return StepUntil([&] {
      sender.TryAutoSend();
      sender.CheckConnection();
      return !sender.HasCommands();
    });
  };
  EXPECT_TRUE(send("Train:Unload", 2));
  EXPECT_EQ(warnings, 0);
  EXPECT_TRUE(send("Train:Upgrade", 10));
  EXPECT_EQ(warnings, 1) << "the player learns that nothing gets through";
  EXPECT_TRUE(send("Train:Sell", 0));
  std::vector<std::string> carriedOut;
  for (const CommandCollection& batch : _server.Batches()) carriedOut.push_back(batch.Commands.front().Command);
  // The first command was sent three times and the second eleven times, yet the server carried out
  // each once and in order.
  EXPECT_THAT(carriedOut, ElementsAre("Train:Unload", "Train:Upgrade", "Train:Sell"));
}

struct UnloadInput {
  std::int32_t TrainId = 0;
  DateTime At;
  BOOST_DESCRIBE_CLASS(UnloadInput, (), (TrainId, At), (), ())
};

// Shows the two ways out of the processor: an ordinary command joins a batch, an asynchronous one
// goes to an address of its own.
TEST_F(CommandsTest, TheModelsCommandsReachTheServerAsTheyWereGiven) {
  Start();
  CommandsProcessor processor(*_backend);
  const ICommandOutputData output;
  processor.Process(UnloadInput{5, DateTime(2030, 1, 1).AddSeconds(1.5)}, output, {.CommandName = "Train:Unload"});
  processor.Process(UnloadInput{6}, output, {.CommandName = "Train:Alone", .IsAsync = true});
  std::string alone;
  std::string batch;
  ASSERT_TRUE(StepUntil([&] {
    for (const server::Request& request : _server.Requests()) {
      if (request.Path == "/command_processing") alone = request.Body;
      if (request.Path == "/command_processing_collection") batch = request.Body;
    }
    return !alone.empty() && !batch.empty();
  }));
  EXPECT_THAT(alone, HasSubstr(R"("Command":"Train:Alone")"));
  // The 1.5 seconds arrive as 01, since the fraction is dropped when a time is written.
  EXPECT_THAT(batch, HasSubstr(R"("Parameters":{"TrainId":5,"At":"2030-01-01T00:00:01Z"}}])"));
}

}  // namespace
