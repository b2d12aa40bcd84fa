#pragma once
#include <atomic>
#include <memory>
#include <string>
#include <unordered_map>

#include "backend/commands/AsyncCommandSender.h"
#include "backend/commands/CommandsSender.h"
#include "backend/commands/HeartbeatSender.h"
#include "backend/facade/ClientInformation.h"
#include "backend/facade/IBackendFacade.h"
#include "backend/facade/Records.h"
#include "backend/facade/VornethEndpoints.h"
#include "backend/logs/LogSender.h"

/// The server link: one for each run of the application. At start, in this order: GetEndpointsAsync, LoginAsync,
/// LoadDefinitionsVersionAsync beside StartGameAsync, LoadInitialData, and InitSenders once the models are there.
/// Answers never throw; what throws is a call that comes too early.
class BackendFacade final : public IBackendFacade {
 public:
  static constexpr std::string_view LOG_TAG = "Backend";

  BackendFacade(std::string defaultLogEndpointUrl, ClientInformation clientInformation,
                engine::Ref<ResponseDataHandler> responseDataHandler,
                LostConnectionCallback lostConnectionWarningCallback, HttpLimits limits = {});
  ~BackendFacade() override { Dispose(); }

  DateTime GetTime() const override { return _backendTime->GetTime(); }
  BackendTime& GetBackendTime() const override { return *_backendTime; }
  IRequestSender& RequestSender() const override { return *_requestSender; }
  const std::shared_ptr<CommonRequestHeaders>& CommonHeaders() const { return _commonHeaders; }
  std::string GetUrl(const std::string& name) const override;

  /// The one that was set, else the device's own.
  std::string DeviceId() const;
  void SetDeviceId(std::string deviceId);
  /// After a change of the client information: its language.
  void UpdateClientInformation();

  void SetSessionData(LoginResponseData sessionData);
  /// None before the login. From any thread.
  std::shared_ptr<const LoginResponseData> GetSessionData() const { return _sessionData.load(); }
  bool IsSessionInitialized() const { return GetSessionData() != nullptr; }

  engine::Task<ResponseData> GetEndpointsAsync(std::string apiUrl) override;
  engine::Task<LoginResponse> LoginAsync(LoginRequestData loginRequestData);
  engine::Task<ResponseData> StartGameAsync() override;
  /// False as soon as one answer is refused.
  engine::Task<bool> LoadInitialData(std::shared_ptr<IDataParser> parser) override;
  engine::Task<DefinitionsResponse> LoadDefinitionsVersionAsync();
  /// What has another checksum was spoilt on its way, and is fetched again. A success is the announced file.
  engine::Task<RequestResult> DownloadDefinitionsAsync(std::string url, std::string checksum);
  engine::Task<CloudAuthTokenResponse> GetCloudAuthTokenAsync();
  engine::Task<ResponseData> StoreNotificationToken(std::string token);
  engine::Task<ResponseData> UpdateDeviceId();
  /// Over the player record that the answer shows.
  template <class Player>
  engine::Task<RestoreResponse<Player>> RestoreAccountAsync(LoginRequestData loginData, bool silent) {
    const engine::Task<RestoreResponse<Player>> restoring = _requestSender->SendAsync<RestoreResponse<Player>>(
        RestoreRequest(std::move(loginData), silent), VornethRequestSender::MAX_RETRY_COUNT);
    co_return co_await restoring;
  }
  engine::Task<RestoreActionResponse> RestoreActionAsync(std::string action, std::string restoredRememberMeToken);
  engine::Task<RequestResult> SendApiGetRequestAsync(std::string getId) override;

  /// Sends one command alone and gives its answer, which the caller passes to HandleResponseData. The input names its
  /// wire name: `static constexpr const char* AsyncCommandName = "Guild:Join";`
  template <class Input>
  engine::Task<CommandResponseData> SendApiCommandAsync(Input inputData) {
    const char* name = nullptr;
    if constexpr (requires { Input::AsyncCommandName; }) name = Input::AsyncCommandName;
    return SendApiCommand(name, reflect::Value::Of(std::move(inputData)));
  }

  /// Once the models are there: from now on commands and heartbeats go out.
  void InitSenders();
  void BeginTransaction() override { Senders().Commands.BeginTransaction(); }
  void EndTransaction() override { Senders().Commands.EndTransaction(); }
  void LeaveTransaction() { Senders().Commands.LeaveTransaction(); }
  void SendCommand(CommandData commandData, bool sendAsap) override;
  void SendAsyncCommand(CommandData commandData) override;
  void SetHeartbeatAutoSendTimeCallback(std::function<TimeSpan()> callback) override;
  void ForceHeartbeat();
  bool IsCommandSenderActive() const { return _senders != nullptr && !_senders->Commands.IsStopped(); }
  /// What waits goes out with the next frame. HasPendingCommands tells when it has arrived.
  void SendCommandsSoon() {
    if (_senders != nullptr) _senders->Commands.SendSoon();
  }
  /// The same for a player who leaves: requests are repeated sooner, and what the server could not save for its full
  /// disk goes out again.
  void HurryCommands() {
    if (_senders != nullptr) _senders->Commands.ResumeAfterFullDisk();
    SendCommandsSoon();
    _requestSender->Hurry();
  }
  /// Whether the server has not answered every command yet.
  bool HasPendingCommands() const { return IsCommandSenderActive() && _senders->Commands.HasCommands(); }
  /// Until the server knows all that the player has done so far; whether it does. It does not wait for a lost line.
  engine::Task<bool> DeliverCommands();
  /// Whether something that the player did has not reached the server, or is still on its way.
  bool HasUnsavedCommands() const {
    return _senders != nullptr && _senders->Commands.HasCommandsOf(&CommandData::IsDeed);
  }
  bool IsLostConnectionWarningSet() const {
    return _senders != nullptr && _senders->Commands.IsLostConnectionWarningSet();
  }

  void SendLogAsync(reflect::Value data) override { _logSender.Send(std::move(data)); }
  void HandleResponseData(const ResponseData& responseData);
  void Update(float deltaTime) override;
  /// For a game that is about to restart: the player's commands still go out, but no answer changes anything any more.
  void StopListening();
  /// Ends the senders and ships the last log records.
  void Dispose();

  ::ClientInformation ClientInformation;
  std::string LogEndpointUrl;
  std::string NotificationToken;  ///< the last one that was stored
  /// Another player's, or one that a developer forced: nothing of it is kept on this device, and neither the device nor
  /// its platform account is tied to it.
  bool IsForeignSession = false;
  DateTime GameStarted;

 private:
  struct CommandSenders {
    explicit CommandSenders(BackendFacade& backend);
    CommandsSender Commands;
    AsyncCommandSender Async;
    HeartbeatSender Heartbeat;
  };

  CommandSenders& Senders() const;
  RequestData RestoreRequest(LoginRequestData loginData, bool silent) const;
  engine::Task<CommandResponseData> SendApiCommand(const char* name, reflect::Value inputData);
  std::shared_ptr<const LoginResponseData> RequireSession(const std::string& failure) const;

  engine::Ref<ResponseDataHandler> _responseDataHandler;
  LostConnectionCallback _lostConnectionWarningCallback;
  std::string _deviceId;
  std::unordered_map<std::string, std::string> _urls;
  std::vector<std::vector<std::string>> _initialDataUrls;
  std::atomic<std::shared_ptr<const LoginResponseData>> _sessionData;

  std::shared_ptr<BackendTime> _backendTime = std::make_shared<BackendTime>();
  std::shared_ptr<CommonRequestHeaders> _commonHeaders = std::make_shared<CommonRequestHeaders>();
  std::unique_ptr<VornethRequestSender> _requestSender;
  LogSender _logSender;
  std::unique_ptr<CommandSenders> _senders;
};
