/*
 * Finds the server's addresses, logs the player in, loads the game's data and carries commands,
 * heartbeats and log records. Control starts with GetEndpointsAsync, which fills the address map
 * that GetUrl reads; LoginAsync then stores the session that the restore and device calls need.
 * The common headers and the server clock are shared with the request sender, so a change made to
 * them here after construction reaches it as well. Commands go through a second group of objects,
 * which InitSenders builds from the addresses and Update drives from frame to frame.
 */
#include "backend/facade/BackendFacade.h"

#include <boost/algorithm/string/predicate.hpp>
#include <boost/json.hpp>
#include <sstream>

#include "backend/initial-data/InitialDataResponse.h"
#include "engine/device/Device.h"
#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"
#include "engine/log/Logger.h"
#include "framework/logging/Log.h"
#include "utils/files/FileUtils.h"

namespace {
constexpr std::int32_t Retries = VornethRequestSender::MAX_RETRY_COUNT;
}

BackendFacade::BackendFacade(std::string defaultLogEndpointUrl, ::ClientInformation clientInformation,
                             engine::Ref<ResponseDataHandler> responseDataHandler,
                             LostConnectionCallback lostConnectionWarningCallback, HttpLimits limits)
    : ClientInformation(std::move(clientInformation)),
      LogEndpointUrl(std::move(defaultLogEndpointUrl)),
      _responseDataHandler(responseDataHandler),
      _lostConnectionWarningCallback(std::move(lostConnectionWarningCallback)),
      _logSender(LogEndpointUrl) {
  // The header set and the clock exist already, for their initializers in the class run before
  // this body. The headers are filled first and then shared with the request sender.
  UpdateClientInformation();
  _commonHeaders->Add(VornethHttpHeaders::ClientVersion, ClientInformation.Version);
  // An empty id makes DeviceId fall back to the device's own, so the token header has a value
  // before another id is set.
  SetDeviceId({});
  _requestSender = std::make_unique<VornethRequestSender>(_commonHeaders, _backendTime,
                                                          std::make_shared<JsonParserPolymorph>(), limits);
}

std::string BackendFacade::GetUrl(const std::string& name) const {
  const auto found = _urls.find(name);
  // A name that was not announced, or a call before GetEndpointsAsync, gives an empty text and no
  // exception, so a caller who cares must test for it.
  return found == _urls.end() ? std::string() : found->second;
}

std::string BackendFacade::DeviceId() const {
  return _deviceId.empty() ? engine::Engine::Get().GetDevice().Id() : _deviceId;
}

void BackendFacade::SetDeviceId(std::string deviceId) {
  // The member is replaced first, since the two lines below read the id back through DeviceId:
  // after "abc" both get "abc", after an empty text both get the device's own id.
  _deviceId = std::move(deviceId);
  engine::Logger::Hide(DeviceId());  // it lets the player in
  _commonHeaders->Add(VornethHttpHeaders::DeviceToken, DeviceId());
}

void BackendFacade::UpdateClientInformation() {
  // The header holds a JSON copy, so a changed field reaches it only through another call. The
  // separate version header is not renewed here.
  _commonHeaders->Add(VornethHttpHeaders::ClientInformation, JsonParserPolymorph().SerializeObject(ClientInformation));
}

void BackendFacade::SetSessionData(LoginResponseData sessionData) {
  _commonHeaders->Add(VornethHttpHeaders::GameAccessToken, sessionData.GameAccessToken);
  _commonHeaders->Add(VornethHttpHeaders::PlayerId, sessionData.PlayerId);
  // Published last: another thread that finds a session here comes after the token and player
  // headers were added. The move must also follow the two lines that read sessionData. The record
  // is const and replaced as a whole, so a holder of the former pointer keeps unchanged data.
  _sessionData = std::make_shared<const LoginResponseData>(std::move(sessionData));
}

std::shared_ptr<const LoginResponseData> BackendFacade::RequireSession(const std::string& failure) const {
  // Loaded once, so the pointer that is tested is also the one returned, even if another login
  // replaces the session meanwhile.
  std::shared_ptr<const LoginResponseData> session = GetSessionData();
  if (session == nullptr) throw std::logic_error(failure);
  return session;
}

engine::Task<ResponseData> BackendFacade::GetEndpointsAsync(std::string apiUrl) {
  const engine::Task<EndpointsResponseData> asking =
      _requestSender->SendGetAsync<EndpointsResponseData>(std::move(apiUrl), 1);
  const EndpointsResponseData response = co_await asking;
  if (!response.Success) {
    Log::Debug("Error: " + response.Error.ToString());
    co_return response;
  }
  _backendTime->SyncTime(response.Time);
  // Collected in a local map first, so that a name announced twice throws while _urls still holds
  // the former addresses. With "login" listed twice, the second emplace reports false and none of
  // the new addresses are kept.
  std::unordered_map<std::string, std::string> urls;
  for (const EndpointData& endpoint : response.Data.Endpoints) {
    if (!urls.emplace(endpoint.Name, endpoint.Url).second) {
      throw std::runtime_error("The server announced the endpoint \"" + endpoint.Name + "\" twice");
    }
  }
  _urls = std::move(urls);
  _initialDataUrls = response.Data.InitialDataUrls;
  // Without an announced log address the one in use stays, at first the default from the
  // constructor.
  if (const std::string logs = GetUrl(VornethEndpoints::AppLogs); !logs.empty()) LogEndpointUrl = logs;
  _logSender.SetUrl(LogEndpointUrl);
  ResponseData found;
  found.Success = true;
  co_return found;
}

engine::Task<LoginResponse> BackendFacade::LoginAsync(LoginRequestData loginRequestData) {
  const std::string url = GetUrl(VornethEndpoints::Login);
  // The login type is read here, before the request data is moved away below.
  Log::Debug("Login: " + url + " type: " + loginRequestData.LoginType, LOG_TAG);
  const engine::Task<LoginResponse> loggingIn =
      _requestSender->SendDataAsync<LoginResponse>(url, std::move(loginRequestData), Retries);
  const LoginResponse response = co_await loggingIn;
  // A refused login leaves a former session and its headers as they were. Its error goes back to
  // the caller and not to HandleResponseData.
  if (response.Success) {
    _backendTime->SyncTime(response.Time);
    SetSessionData(response.Data);
    Log::Debug("Login successful! playerId=" + response.Data.PlayerId, LOG_TAG);
  } else {
    Log::Debug("Error: " + response.Error.ToString());
  }
  co_return response;
}

engine::Task<ResponseData> BackendFacade::StartGameAsync() {
  // The returned session is not needed; the call is a guard that throws before a request is made.
  RequireSession("Not logged in!");
  const engine::Task<ResponseData> starting =
      _requestSender->SendAsync<ResponseData>(RequestData::Post(GetUrl(VornethEndpoints::StartGame)), Retries);
  const ResponseData response = co_await starting;
  if (response.Success) {
    _backendTime->SyncTime(response.Time);
    GameStarted = response.Time;
  } else {
    HandleResponseData(response);
  }
  co_return response;
}

engine::Task<bool> BackendFacade::LoadInitialData(std::shared_ptr<IDataParser> parser) {
  // A copy, because this coroutine is suspended between the requests, and GetEndpointsAsync could
  // replace the member while the loops still walk over it.
  const std::vector<std::vector<std::string>> groups = _initialDataUrls;
  for (const std::vector<std::string>& urls : groups) {
    std::vector<engine::Task<InitialDataResponse>> loading;
    for (const std::string& url : urls) {
      loading.push_back(_requestSender->SendGetAsync<InitialDataResponse>(url, Retries));
    }
    // The whole group is awaited before parsing, so the parser gets the answers in their listed
    // order, whichever arrives first. With the groups {a, b} and {c}, c is requested after a and b
    // were parsed; if b is refused, a has been parsed already and c is not requested.
    for (const engine::Task<InitialDataResponse>& answer : loading) co_await answer;
    for (const engine::Task<InitialDataResponse>& answer : loading) {
      const InitialDataResponse response = answer.Get();
      if (!response.Success) {
        HandleResponseData(response);
        co_return false;
      }
      parser->ParseData(response);
    }
  }
  co_return true;
}

engine::Task<DefinitionsResponse> BackendFacade::LoadDefinitionsVersionAsync() {
  return _requestSender->SendGetAsync<DefinitionsResponse>(GetUrl(VornethEndpoints::Definitions), Retries);
}

engine::Task<RequestResult> BackendFacade::DownloadDefinitionsAsync(std::string url, std::string checksum) {
  // The reader writes its verdict here and the coroutine reads it after the wait; shared ownership
  // keeps it alive for whichever of them ends last.
  const auto isAnnounced = std::make_shared<bool>(false);
  const RequestSender::Reader read = [isAnnounced, checksum = std::move(checksum)](const RequestResult& result) {
    std::istringstream file(result.Bytes);
    *isAnnounced = boost::iequals(FileUtils::SHA1Checksum(file), checksum);
    // Reply::None treats a spoilt file like a missing answer, which is what has it fetched again.
    return *isAnnounced ? Reply::Answer : Reply::None;
  };
  const engine::Task<RequestResult> downloading =
      _requestSender->SendRawAsync(RequestData::GetBinary(std::move(url)), Retries, read);
  RequestResult result = co_await downloading;
  // When the repeats are used up, the last result may still be marked a success although its bytes
  // are wrong, so it is turned into a failure here.
  if (result.Success && !*isAnnounced) {
    Log::Error("The downloaded game data is not what the server has announced");
    result.Success = false;
  }
  co_return result;
}

engine::Task<CloudAuthTokenResponse> BackendFacade::GetCloudAuthTokenAsync() {
  return _requestSender->SendGetAsync<CloudAuthTokenResponse>(GetUrl(VornethEndpoints::CloudAuthToken), Retries);
}

engine::Task<ResponseData> BackendFacade::StoreNotificationToken(std::string token) {
  // Copied and not moved, because the request below still needs the token.
  NotificationToken = token;
  // Decided on the device: no request goes out, and the caller gets the refusal in the shape of a
  // server answer.
  if (IsForeignSession) {
    ResponseData refused;
    refused.Error.Message = "This device gets no notifications of another player";
    co_return refused;
  }
  const engine::Task<ResponseData> storing = _requestSender->SendDataAsync<ResponseData>(
      GetUrl(VornethEndpoints::StoreNotificationToken), StoreNotificationTokenRequestData{std::move(token)}, Retries);
  co_return co_await storing;
}

engine::Task<ResponseData> BackendFacade::UpdateDeviceId() {
  const auto session = RequireSession("Missing session data! Player must be logged in to send update device id.");
  const engine::Task<ResponseData> updating = _requestSender->SendDataAsync<ResponseData>(
      GetUrl(VornethEndpoints::UpdateDeviceId), UpdateDeviceIdRequestData{session->RememberMeToken, DeviceId()},
      Retries);
  co_return co_await updating;
}

// Builds the request without sending it. RestoreAccountAsync sends it from the class definition,
// since its answer type depends on a template parameter and this part does not.
RequestData BackendFacade::RestoreRequest(LoginRequestData loginData, bool silent) const {
  const auto session = RequireSession("Missing session data! Player must be logged in to restore account.");
  RequestData request = RequestData::Post(GetUrl(VornethEndpoints::RestoreUrl),
                                          RestoreRequestData{session->RememberMeToken, std::move(loginData)});
  request.AddHeader(VornethHttpHeaders::Silent, silent ? "True" : "False");
  return request;
}

engine::Task<RestoreActionResponse> BackendFacade::RestoreActionAsync(std::string action,
                                                                      std::string restoredRememberMeToken) {
  const auto session = RequireSession("Missing session data! Player must be logged in to send restore action.");
  const engine::Task<RestoreActionResponse> restoring = _requestSender->SendDataAsync<RestoreActionResponse>(
      GetUrl(VornethEndpoints::RestoreActionUrl),
      RestoreActionRequestData{session->RememberMeToken, std::move(restoredRememberMeToken), std::move(action)},
      Retries);
  co_return co_await restoring;
}

engine::Task<RequestResult> BackendFacade::SendApiGetRequestAsync(std::string getId) {
  return _requestSender->SendRawAsync(RequestData::Get(GetUrl(VornethEndpoints::Api) + "/" + getId), Retries);
}

engine::Task<CommandResponseData> BackendFacade::SendApiCommand(const char* name, reflect::Value inputData) {
  // The name is null when the input type declares no AsyncCommandName. The log names that type, as
  // the exception does not.
  if (name == nullptr) {
    Log::Error("Missing AsyncCommand attribute on '" + std::string(inputData.GetType()->ShortName()) + "'!",
               "AsyncCommand");
    throw std::logic_error("Missing AsyncCommand attribute!");
  }
  CommandData command;
  command.Command = name;
  command.Parameters = reflect::JsonTree(ToBackendJson(*inputData.GetType(), inputData.Data()));
  command.Time = GetTime();
  command.IncludeDebugData = inputData.GetType()->IsA(reflect::TypeOf<IIncludeDebugData>());
  // Read before the command is moved: within one call the order in which arguments are evaluated
  // is not fixed.
  const bool includeDebugData = command.IncludeDebugData;
  const engine::Task<CommandResponseData> sending = _requestSender->SendDataAsync<CommandResponseData>(
      GetUrl(VornethEndpoints::CommandProcessing), std::move(command), 1, includeDebugData);
  co_return co_await sending;
}

// The addresses are read once, so GetEndpointsAsync must have succeeded before, and a later list
// does not change them. Heartbeat works on Commands and therefore has to be declared after it. The
// request sender is passed as a plain pointer; it is declared before _senders in the facade and so
// outlives them.
BackendFacade::CommandSenders::CommandSenders(BackendFacade& backend)
    : Commands(backend.GetUrl(VornethEndpoints::CommandProcessingCollection), backend._backendTime,
               backend._responseDataHandler, backend._requestSender.get(), backend._lostConnectionWarningCallback),
      Async(backend.GetUrl(VornethEndpoints::CommandProcessing), backend._backendTime, backend._responseDataHandler,
            backend._requestSender.get()),
      Heartbeat(Commands) {}

void BackendFacade::InitSenders() { _senders = std::make_unique<CommandSenders>(*this); }

BackendFacade::CommandSenders& BackendFacade::Senders() const {
  // Commands and transactions before InitSenders are an error of the caller and throw, while the
  // heartbeat calls and Update do nothing then.
  if (_senders == nullptr) throw engine::NullReference("CommandsSender");
  return *_senders;
}

void BackendFacade::SendCommand(CommandData commandData, bool sendAsap) {
  Senders().Commands.AddCommand(std::move(commandData), sendAsap);
}

engine::Task<bool> BackendFacade::DeliverCommands() {
  // With nothing of the player's waiting there is nothing to deliver, which counts as success,
  // also before InitSenders.
  if (_senders == nullptr || !_senders->Commands.HasCommandsOf(&CommandData::IsOfPlayer)) co_return true;
  SendCommandsSoon();
  // Taken once, so commands that land in later batches do not prolong the wait: with 7 here, the
  // loop ends when batch 7 is answered, whether or not a batch 8 is under way.
  const std::int32_t latest = _senders->Commands.LatestBatch();
  while (!_senders->Commands.IsAnswered(latest)) {
    // Looked at again in each round, since the senders may stop or the line may be lost during the
    // delay; without this the loop might never end.
    if (!IsCommandSenderActive() || IsLostConnectionWarningSet()) co_return false;
    const engine::Task<> waiting = engine::Delay(0.1);
    co_await waiting;
  }
  co_return true;
}

void BackendFacade::SendAsyncCommand(CommandData commandData) { Senders().Async.Send(std::move(commandData)); }

void BackendFacade::SetHeartbeatAutoSendTimeCallback(std::function<TimeSpan()> callback) {
  // A callback that comes before InitSenders is dropped and not kept for later, so it has to be
  // set afterwards.
  if (_senders != nullptr) _senders->Heartbeat.SetAutoSendCallback(std::move(callback));
}

void BackendFacade::ForceHeartbeat() {
  if (_senders != nullptr) _senders->Heartbeat.SendHeartbeat();
}

void BackendFacade::HandleResponseData(const ResponseData& responseData) {
  if (_responseDataHandler) _responseDataHandler->HandleResponseData(responseData);
}

void BackendFacade::Update(float) {
  // True in frames 0, 60, 120 and so on. The pace follows the frame rate: about once a second at
  // 60 frames a second, every two seconds at 30.
  const bool isSixtieth = engine::Time::FrameCount() % 60 == 0;
  if (_senders != nullptr) {
    _senders->Commands.TryAutoSend();
    _senders->Commands.CheckConnection();
    _senders->Async.Update();
    if (isSixtieth) _senders->Heartbeat.Update();
  }
  // Outside the check for the senders, so that log records go out before InitSenders too.
  if (isSixtieth) _logSender.Update();
}

void BackendFacade::StopListening() {
  // From here on HandleResponseData does nothing. The command sender was handed the handler on its
  // own and is therefore told separately.
  _responseDataHandler = {};
  _requestSender->Close();
  if (_senders != nullptr) _senders->Commands.StopListening();
}

void BackendFacade::Dispose() {
  // The destructor calls this as well, so after an explicit call both steps run a second time and
  // must bear it.
  if (_senders != nullptr) _senders->Commands.Stop();
  _logSender.Dispose();
}
