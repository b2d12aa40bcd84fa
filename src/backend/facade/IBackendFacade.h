#pragma once
#include "backend/commands/CommandData.h"
#include "backend/requests/BackendTime.h"
#include "backend/requests/VornethRequestSender.h"

class IDataParser;

/// What others use of the server link.
class IBackendFacade : public engine::Lived {
 public:
  /// The server's time.
  virtual DateTime GetTime() const = 0;
  virtual BackendTime& GetBackendTime() const = 0;
  virtual IRequestSender& RequestSender() const = 0;
  /// The address that the server announced for the name (see VornethEndpoints), else an empty text.
  virtual std::string GetUrl(const std::string& name) const = 0;

  virtual void BeginTransaction() = 0;
  virtual void EndTransaction() = 0;
  virtual void SendCommand(CommandData commandData, bool sendAsap) = 0;
  virtual void SendAsyncCommand(CommandData commandData) = 0;
  /// Once a frame.
  virtual void Update(float deltaTime) = 0;

  virtual engine::Task<ResponseData> GetEndpointsAsync(std::string apiUrl) = 0;
  virtual engine::Task<ResponseData> StartGameAsync() = 0;
  virtual engine::Task<bool> LoadInitialData(std::shared_ptr<IDataParser> parser) = 0;
  /// From any thread: a record for the log endpoint.
  virtual void SendLogAsync(reflect::Value data) = 0;
  virtual void SetHeartbeatAutoSendTimeCallback(std::function<TimeSpan()> callback) = 0;
  virtual engine::Task<RequestResult> SendApiGetRequestAsync(std::string getId) = 0;
};
