/*
 * Runs the steps of a start as coroutines: ask for the endpoints, log in, then load the data and
 * start the game. Login leaves its answer in SessionInfo for the later steps, and the steps report
 * their beginning and end to the event tracking. Finish runs the definitions and the start of the
 * game side by side and turns their exceptions into a plain true or false for its caller. The
 * sign-in to the cloud stands apart, and its failure does not stop the start.
 */
#include <boost/algorithm/string/predicate.hpp>

#include "app/main/MainContext.h"
#include "app/startup/GameApplication.h"
#include "app/startup/Terminal.h"
#include "backend/initial-data/InitialDataResponse.h"
#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/preferences/Preferences.h"
#include "framework/logging/Log.h"
#include "utils/files/FileUtils.h"

// The steps that bring the player into the game.

namespace {

/// Whose the cloud's user is.
constexpr const char* CloudPlayerKey = "CLOUD_PLAYER";

/// The server has refused to start the game and the player has been told.
class StartGameException : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// Waits for the end of a task, good or bad.
template <class T>
engine::Task<> Settled(engine::Task<T> task) {
  try {
    co_await task;
  } catch (...) {
    // The caller asks the task itself.
  }
}

}  // namespace

engine::Task<ResponseData> MainContext::GetEndpoints() {
  Terminal::Say("Looking for the game server…");
  EventTracking->SendLoadTimeEvent(LoadStep::GetEndpointsStarted);
  const engine::Task<ResponseData> asking = Backend->GetEndpointsAsync(_apiUrl);
  const ResponseData response = co_await asking;
  EventTracking->SendLoadTimeEvent(LoadStep::GetEndpointsFinished);
  co_return response;
}

engine::Task<LoginResponse> MainContext::Login() {
  EventTracking->SendLoadTimeEvent(LoadStep::LoginStarted);
  const engine::Task<LoginResponse> loggingIn = _loginContext->Login();
  const LoginResponse response = co_await loggingIn;
  // Stored whether the login succeeded or not; callers have to look at Success in the response.
  SessionInfo.LoginData = response.Data;
  EventTracking->SendLoadTimeEvent(LoadStep::LoginFinished);
  if (response.Success) Terminal::Say("Signed in as player " + response.Data.PlayerId + ".");
  // The launch link is still the same after a restart. It is remembered here so that
  // ProcessApplicationUrl passes over it and the usual login gets its turn.
  if (Backend->IsForeignSession && response.Error.Code == BackendErrorCodes::InvalidOrExpireLoginToken)
    engine::Engine::Get().Service<RefusedLink>().Url = engine::Engine::Get().Options().LaunchUrl;
  co_return response;
}

engine::Task<> MainContext::CheckAndSignInCloud() {
  if (_signingInCloud) co_return;
  // As long as the mark lives, a second call ends at the check above. It goes with the coroutine,
  // on each way out, so a failed attempt can be repeated.
  const auto mark = _signingInCloud.Begin();
  // The cloud keeps its user from run to run. What waits there for another player is not for this one.
  engine::Preferences& preferences = engine::Engine::Get().GetPreferences();
  const std::string player = Backend->GetSessionData()->PlayerId;
  // With no player noted yet, the user is not taken for another's; the comparison of the Uid
  // further down still finds a wrong one.
  const bool isOfAnother = preferences.HasKey(CloudPlayerKey) && preferences.GetText(CloudPlayerKey) != player;
  if (isOfAnother && CloudAuth->IsSignedIn()) CloudAuth->SignOut();
  const engine::Task<CloudAuthTokenResponse> asking = Backend->GetCloudAuthTokenAsync();
  const CloudAuthTokenResponse response = co_await asking;
  if (!response.Success) {
    _responseDataHandler->ShowOptional(response, "SERVER_ERROR_OPTIONAL");
    co_return;
  }
  // If the cloud already has the right user, the token is not needed and the sign-in is skipped.
  if (CloudAuth->Uid() != response.Data.Uid) {
    if (CloudAuth->IsSignedIn()) CloudAuth->SignOut();
    if (response.Data.Token.empty()) {
      Log::Error("The server has sent no token for the cloud", "Cloud");
      co_return;
    }
    const engine::Task<> signingIn = CloudAuth->SignIn(response.Data.Token);
    co_await signingIn;
  }
  if (!CloudAuth->IsSignedIn()) co_return;
  if (!CloudDB) CloudDB = std::make_unique<VornethRealtimeDB>(response.Data.Env);
  // Written only after a successful sign-in, so the note names the player whose user the cloud
  // really holds. After an early exit the older note stays.
  preferences.SetText(CloudPlayerKey, player);
}

engine::Task<bool> MainContext::Finish() {
  _dwhService->SetEndpointUrl(Backend->GetUrl(VornethEndpoints::DwhEvents));
  std::exception_ptr failure;
  try {
    // Both at once; both are waited for, and the first one's failure counts.
    const engine::Task<> definitions = LoadAndWriteDefinitions();
    const engine::Task<> game = StartGame();
    // Settled swallows the exceptions, so a failure of one task can't leave this method while the
    // other is still running. Get then throws what was held back.
    const engine::Task<> definitionsEnd = Settled(definitions);
    const engine::Task<> gameEnd = Settled(game);
    co_await definitionsEnd;
    co_await gameEnd;
    // The definitions are asked first: if both tasks failed, their exception decides which catch
    // is reached, and the refusal to start is not looked at.
    definitions.Get();
    game.Get();

    EventTracking->SendLoadTimeEvent(LoadStep::LoadInitialDataStarted);
    const auto collector = std::make_shared<InitialDataCollector>();
    const engine::Task<bool> loading = Backend->LoadInitialData(collector);
    const bool isComplete = co_await loading;
    // An incomplete answer never reaches the models.
    if (!isComplete) co_return false;
    _gameModelContext->LoadPlayerData(&collector->Collected);
    EventTracking->SendLoadTimeEvent(LoadStep::LoadInitialDataFinished);
    Log::Debug("Finished!");
    co_return true;
  } catch (const engine::TaskCancelled&) {
    // Being cancelled is no failure, so it goes on to the caller and nothing is shown.
    throw;
  } catch (const StartGameException&) {
    // Has to stand before the catch-all, which would report the refusal a second time.
    co_return false;
  } catch (const std::system_error& fault) {
    _responseDataHandler->ProcessFullDisk(fault.what());
    co_return false;
  } catch (...) {
    failure = std::current_exception();
  }
  _responseDataHandler->ProcessException(failure);
  co_return false;
}

engine::Task<> MainContext::LoadAndWriteDefinitions() {
  EventTracking->SendLoadTimeEvent(LoadStep::LoadDefinitionsStarted);
  const std::filesystem::path file = FileUtils::GetPersistentPath("data.sqlite");
  const engine::Task<DefinitionsResponse> asking = Backend->LoadDefinitionsVersionAsync();
  const DefinitionsResponse response = co_await asking;
  if (!response.Success) {
    _responseDataHandler->HandleResponseData(response);
    throw std::runtime_error("Can't get definitions version!");
  }
  // Refers to the copy in SessionInfo, not to the local response.
  const DefinitionsResponseData& announced = SessionInfo.DefinitionsData = response.Data;
  // Without a readable file, as on a first start, the text is empty and won't match the announced
  // checksum, so the data is fetched.
  const std::string checksum = FileUtils::SHA1Checksum(file).value_or("");
  Log::Debug("Definitions ClientChecksum=" + checksum + " ServerChecksum=" + announced.Checksum +
             " ServerVersion=" + announced.Version);
  // Hex digits may come in either case: "AB12" and "ab12" are the same checksum.
  if (!boost::iequals(checksum, announced.Checksum)) {
    Terminal::Say("Fetching the game data…");
    Log::Debug("Checksum is different! Downloading definitions from server. url=" + announced.Url);
    const engine::Task<RequestResult> downloading =
        Backend->DownloadDefinitionsAsync(announced.Url, announced.Checksum);
    const RequestResult download = co_await downloading;
    if (!download.Success) throw std::runtime_error("Can't download definitions!");
    // The file has to be in place before the database is opened from it below.
    engine::WriteFile(file, download.Bytes);
  }
  _gameModelContext->LoadDefinitionDatabase(announced.Version, file);
  EventTracking->SendLoadTimeEvent(LoadStep::LoadDefinitionsFinished);
}

engine::Task<> MainContext::StartGame() {
  EventTracking->SendLoadTimeEvent(LoadStep::StartGameStarted);
  const engine::Task<ResponseData> starting = Backend->StartGameAsync();
  const ResponseData response = co_await starting;
  // A type of its own, by which Finish tells this case from failures that still have to be
  // reported.
  if (!response.Success) throw StartGameException("Game could not start!");
  EventTracking->SendLoadTimeEvent(LoadStep::StartGameFinished);
}
