#pragma once
#include <string>

#include "engine/core/Ref.h"

class DwhService;

/// Sends records as analytics events, and knows the events about the device.
class DwhEventTracking : public engine::Lived {
 public:
  explicit DwhEventTracking(DwhService& service) : _service(service) {}

  /// Under the name that the record's type carries.
  template <class Record>
  void Send(const Record& record) {
    Send(Record::EventName, record);
  }
  template <class Record>
  void Send(const std::string& eventName, const Record& record) {
    Send(eventName, reflect::TypeOf<Record>(), &record);
  }

  void SendCapabilities();
  /// All facts of the device; its id is none of them.
  void SendSystemInfo();
  void SendDeviceInfo(const std::string& language, const std::string& definitionVersion);
  /// Once the phone has answered.
  void SendAdvertisingIdentifier();

 protected:
  void SendWithoutValues(const std::string& eventName);

 private:
  void Send(const std::string& eventName, const reflect::Type& type, const void* record);

  DwhService& _service;
};
