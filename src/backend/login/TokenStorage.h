#pragma once
#include <optional>
#include <string>

class ITokenStorage {
 public:
  virtual ~ITokenStorage() = default;
  virtual std::optional<std::string> GetToken() const = 0;
  /// An empty token is ignored: the stored one stays.
  virtual void SaveToken(const std::string& token) = 0;
  virtual void DeleteToken() = 0;
};

/// Keeps a token under one key of the preferences, which only this user can read.
class TokenPlayerPrefsStorage : public ITokenStorage {
 public:
  explicit TokenPlayerPrefsStorage(std::string key) : _prefsKey(std::move(key)) {}
  std::optional<std::string> GetToken() const override;
  void SaveToken(const std::string& token) override;
  void DeleteToken() override;

 private:
  std::string _prefsKey;
};

/// The token with which this installation logs in again.
class RememberMeTokenPlayerPrefsStorage final : public TokenPlayerPrefsStorage {
 public:
  static constexpr const char* RememberMeTokenKey = "RememberMeToken";
  RememberMeTokenPlayerPrefsStorage() : TokenPlayerPrefsStorage(RememberMeTokenKey) {}
};
