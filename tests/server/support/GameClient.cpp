/*
 * Logs a client in to a running server, loads the player's state into the models and links their
 * commands to the backend. Waiting is done by running frames on the calling thread, so answers are
 * handled between steps.
 */
#include "server/support/GameClient.h"

#include "backend/initial-data/InitialDataResponse.h"

GameClient::GameClient(const server::GameServer& server, const std::string& deviceId)
    : Backend("", ClientInformation{.Store = "google_play", .Version = "1.0.0"},
              static_cast<ResponseDataHandler*>(this), nullptr),
      _executor(CreateCommandsExecutor(Models)) {
  Backend.SetDeviceId(deviceId);
  EXPECT_TRUE(Await(Backend.GetEndpointsAsync(server.ApiUrl())).Success);
  EXPECT_TRUE(Await(Backend.LoginAsync({.LoginType = LoginType::DeviceId, .Identity = deviceId})).Success);
  const auto state = std::make_shared<InitialDataCollector>();
  EXPECT_TRUE(Await(Backend.LoadInitialData(state)));
  Models.Inject(Events);
  Models.SetServices(static_cast<IGameServices*>(this));
  Models.LoadDefinitionDatabase("test", server.Options().DefinitionsFile);
  EXPECT_TRUE(Models.LoadPlayerData(&state->Collected));
  Backend.InitSenders();
  // Linked last, after the player's data is loaded, so commands go out only from a complete state.
  Models.CommandProcessor().InjectNetworkProcessor(&_processor);
}

void GameClient::HandleResponseData(const ResponseData& response) {
  if (response.Success) return _executor->HandleResponseData(response);
  // Kept for the test to look at; a refusal does not reach the models.
  Refusals.push_back(response.Error.Message);
}

void GameClient::StepUntil(const std::function<bool()>& condition) {
  // The limit turns an answer that never comes into a failed expectation, not a test that hangs.
  for (int i = 0; i < 100'000 && !condition(); ++i) {
    engine::Engine::Get().Step(0.1);
    Events.DispatchAsyncEvents();
    Backend.Update(0.1f);
    std::this_thread::sleep_for(std::chrono::microseconds(300));  // for the other threads
  }
  EXPECT_TRUE(condition());
}
