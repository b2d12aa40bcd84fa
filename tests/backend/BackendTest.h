#pragma once
#include <gmock/gmock.h>

#include <memory>
#include <optional>
#include <thread>

#include "backend/facade/BackendFacade.h"
#include "engine/frame/Engine.h"
#include "server/GameServer.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

/// Keeps the refusals and passes the rest on.
class ErrorHandler : public ResponseDataHandler {
 public:
  void HandleResponseData(const ResponseData& responseData) override {
    if (responseData.Success) return PassOn(responseData);
    Codes.push_back(responseData.Error.Code);
  }
  std::vector<std::int64_t> Codes;
};

/// A client with a clock that the test moves, and a server on this machine.
class BackendTest : public testing::Test {
 protected:
  /// With a stopped clock, the server's answers are late until the test shifts it.
  explicit BackendTest(std::optional<DateTime> stoppedClock = {})
      : _engine({.DataFolder = _folder.Path() / "data", .RealClock = [this] { return _clock; }}),
        _server({.StateFile = _folder.Path() / "players.json", .IsForDevelopers = true, .StoppedClock = stoppedClock}) {
    StartClient();
  }

  void StartClient(HttpLimits limits = {}) {
    _backend.reset();
    _backend = std::make_unique<BackendFacade>(
        "", ClientInformation{.Store = "google_play", .Version = "1.2.3"}, &_errors,
        [this](DateTime) { ++_lostConnections; }, limits);
    _backend->SetDeviceId("device-0123456789abcdef");
  }

  /// Frames of this length until the condition holds.
  bool StepUntil(const std::function<bool()>& condition, double secondsPerFrame = 0.1, int mostFrames = 20'000) {
    for (int i = 0; i < mostFrames && !condition(); ++i) Step(secondsPerFrame);
    return condition();
  }
  void Step(double seconds = 0.1) {
    _clock += seconds;
    _engine.Step(seconds);
    _backend->Update(static_cast<float>(seconds));
    std::this_thread::sleep_for(std::chrono::microseconds(300));  // for the other threads
  }
  template <class T>
  T Await(engine::Task<T> task, double secondsPerFrame = 0.1) {
    EXPECT_TRUE(StepUntil([&] { return task.IsDone(); }, secondsPerFrame));
    return task.Get();
  }

  void FindEndpoints() { ASSERT_TRUE(Await(_backend->GetEndpointsAsync(_server.ApiUrl())).Success); }
  void LogIn() {
    FindEndpoints();
    ASSERT_TRUE(
        Await(_backend->LoginAsync({.LoginType = LoginType::DeviceId, .Identity = _backend->DeviceId()})).Success);
  }

  LogCapture _log;
  TempFolder _folder;
  double _clock = 100;
  engine::Engine _engine;
  server::GameServer _server;
  ErrorHandler _errors;
  int _lostConnections = 0;
  std::unique_ptr<BackendFacade> _backend;
};
