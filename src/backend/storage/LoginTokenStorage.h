/*
 * Two small stores, one for the login token and one for the device id, each holding its record in
 * memory and copying it to a JSON file of its own. Init has to run before the getters can give
 * what an earlier run saved, because they read memory alone. Each save writes the whole record at
 * once.
 */
#pragma once
#include <memory>
#include <optional>
#include <string>

#include "backend/storage/FileStorage.h"

struct LoginTokenStorageData {
  std::string LoginToken;
};
// Describes the member to reflection, by which the record is turned into JSON and back.
BOOST_DESCRIBE_STRUCT(LoginTokenStorageData, (), (LoginToken))

class ILoginTokenStorage {
 public:
  virtual ~ILoginTokenStorage() = default;
  virtual void Init() = 0;
  virtual std::optional<std::string> GetLoginToken() const = 0;
  virtual void SaveLoginToken(const std::string& token) = 0;
  virtual void ExpireLoginToken() = 0;
};

/// Keeps a login token in a file of its own.
class LoginTokenStorage final : public ILoginTokenStorage {
 public:
  // Under another name, the token in an existing file would no longer be found.
  static constexpr const char* FILENAME = "LoginTokenStorage.json";

  explicit LoginTokenStorage(std::shared_ptr<const IFileStorage> fileStorage) : _fileStorage(std::move(fileStorage)) {}

  // When the file gives no record, the one in memory stays, which is empty at first.
  void Init() override { _data = _fileStorage->LoadJson<LoginTokenStorageData>(FILENAME).value_or(_data); }
  std::optional<std::string> GetLoginToken() const override {
    // An expired token and one that was never saved look the same to the caller: none.
    return _data.LoginToken.empty() ? std::nullopt : std::optional(_data.LoginToken);
  }
  void SaveLoginToken(const std::string& token) override {
    // Memory changes first, so GetLoginToken gives the new token even if the write fails.
    _data.LoginToken = token;
    _fileStorage->SaveJson(FILENAME, _data);
  }
  // Writes a record with an empty token over the old one, as IFileStorage offers no way to delete
  // a file.
  void ExpireLoginToken() override { SaveLoginToken({}); }

 private:
  std::shared_ptr<const IFileStorage> _fileStorage;
  LoginTokenStorageData _data;
};

struct DeviceIdStorageData {
  std::string DeviceId;
};
BOOST_DESCRIBE_STRUCT(DeviceIdStorageData, (), (DeviceId))

class IDeviceIdStorage {
 public:
  virtual ~IDeviceIdStorage() = default;
  virtual void Init() = 0;
  virtual std::string GetDeviceId() const = 0;
  virtual void SaveDeviceId(const std::string& deviceId) = 0;
};

/// Obsolete: the backend facade gives the device id.
class DeviceIdStorage final : public IDeviceIdStorage {
 public:
  explicit DeviceIdStorage(std::shared_ptr<const IFileStorage> fileStorage) : _fileStorage(std::move(fileStorage)) {}

  void Init() override { _data = _fileStorage->LoadJson<DeviceIdStorageData>(FileName).value_or(_data); }
  // Empty when no id is known; there is no optional here, unlike with the login token.
  std::string GetDeviceId() const override { return _data.DeviceId; }
  void SaveDeviceId(const std::string& deviceId) override {
    _data.DeviceId = deviceId;
    _fileStorage->SaveJson(FileName, _data);
  }

 private:
  static constexpr const char* FileName = "DeviceIdStorage.json";
  std::shared_ptr<const IFileStorage> _fileStorage;
  DeviceIdStorageData _data;
};
