#include "Scripts/Modules/Backend/Credentials.hpp"

#include <sys/stat.h>

#include "Engine/Core/SystemRandom.hpp"
#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"

namespace Game::inline Backend {
namespace {

constexpr const char *TokenName = "SessionKey", *SecretName = "DeviceSecret";
constexpr const char* WasInKeyringKey = "DeviceSecretIsInKeyring";  // in the preferences
constexpr size_t SecretDigits = 64;                                 // 32 bytes

std::filesystem::path SecretFile() { return Folders::Data() / "device-secret"; }

// The file is closed to others before its first byte is written.
struct PrivateFileSteps final : FileSteps {
  void Write(int file, std::string_view content) override {
    if (fchmod(file, S_IRUSR | S_IWUSR) != 0)
      throw std::system_error(errno, std::generic_category(), "the device secret's file");
    FileSteps::Write(file, content);
  }
};

}  // namespace

Task<std::string> Credentials::LoadToken() {
  // Where older versions kept it.
  if (std::string token = _preferences->GetText(TokenName); !token.empty()) {
    _preferences->Delete(TokenName);
    co_await StoreToken(token);
    co_return token;
  }
  co_return (co_await _keyring->Find(EntryOf(TokenName))).value_or("");
}

Task<> Credentials::StoreToken(std::string token) { co_await _keyring->Store(EntryOf(TokenName), token); }

Task<> Credentials::RemoveToken() { co_await _keyring->Remove(EntryOf(TokenName)); }

Task<std::string> Credentials::DeviceSecret(bool create) {
  const std::optional<std::string> inKeyring = co_await _keyring->Find(EntryOf(SecretName));
  if (inKeyring && !inKeyring->empty()) co_return *inKeyring;
  if (std::optional<std::string> inFile = ReadFile(SecretFile())) co_return *inFile;
  if (!create) co_return "";

  // A keyring that is silent may hold a secret already. So may one that stays locked, which finds nothing.
  const bool usesKeyring = inKeyring && !_preferences->Has(WasInKeyringKey);
  if (usesKeyring) _preferences->SetInt(WasInKeyringKey, 1);
  // The secret belongs to the device id, so that must outlast a kill too.
  if (!_preferences->Flush()) throw std::runtime_error("the device id can't be stored");
  const std::string secret = SystemRandomText(SecretDigits);
  if (!usesKeyring || !co_await _keyring->Store(EntryOf(SecretName), secret)) {
    PrivateFileSteps steps;
    WriteFileSafely(SecretFile(), secret, {}, steps);
  }
  co_return secret;
}

void Credentials::RemoveDeviceSecretFile() { std::filesystem::remove(SecretFile()); }

Task<> Credentials::RemoveDeviceSecret() {
  RemoveDeviceSecretFile();
  if (co_await _keyring->Remove(EntryOf(SecretName))) _preferences->Delete(WasInKeyringKey);
}

}  // namespace Game::inline Backend
