/*
 * Finds, stores and removes passwords through libsecret, whose functions are looked up by name
 * while running, so the program also starts without it. Each method wraps its blocking call in a
 * lambda for AskKeyring, which runs it in the background with KeyringPatience as the limit and
 * turns runtime errors into nothing. An empty optional therefore means that no keyring has done
 * the work, while an empty text is an answer.
 */
#include "Engine/Storage/Keyring.hpp"

#include <dlfcn.h>

#include "Engine/World/Background.hpp"

namespace Engine {
namespace {

constexpr double KeyringPatience = 3;  // seconds

// What libsecret reads of an entry's kind: its name and its attributes, which are texts.
struct SecretSchema {
  // The order and types of these fields must stay as libsecret declares them, since it reads this
  // memory directly. The first attribute without a name ends the list.
  const char* name = "game.armoured_train.Credential";
  int flags = 0;
  struct {
    const char* name;
    int type;
  } attributes[32] = {{"name", 0}, {"owner", 0}};
  void* reserved[8] = {};
};
constexpr SecretSchema Schema;

template <class Signature>
Signature* SecretFunction(const char* name) {
  // Each Signature has its own copy of this static, but dlopen gives the same handle for a library
  // that is already loaded.
  static void* const library = dlopen("libsecret-1.so.0", RTLD_NOW | RTLD_LOCAL);
  void* function = library ? dlsym(library, name) : nullptr;
  if (!function) throw std::runtime_error("there is no keyring");
  return reinterpret_cast<Signature*>(function);
}

// `call` takes the place for an error and gives the answer.
Task<std::optional<std::string>> AskKeyring(bool isUsed, std::function<std::string(void** error)> call) try {
  if (!isUsed) co_return std::nullopt;
  co_return co_await InBackground<std::string>(
      [call] {
        void* error = nullptr;
        std::string answer = call(&error);
        if (!error) return answer;
        // This function can be found through libsecret's handle because dlsym also searches the
        // libraries it depends on.
        SecretFunction<void(void*)>("g_error_free")(error);
        throw std::runtime_error("the keyring refuses");
      },
      KeyringPatience);
} catch (const std::runtime_error&) {
  co_return std::nullopt;
}

}  // namespace

Task<std::optional<std::string>> Keyring::Find(Entry entry) {
  return AskKeyring(IsUsed, [entry](void** error) {
    char* found = SecretFunction<char*(const void*, void*, void**, ...)>("secret_password_lookup_sync")(
        &Schema, nullptr, error, "name", entry.name.c_str(), "owner", entry.owner.c_str(), nullptr);
    // Null without an error means that there is no such entry. The text is copied before the
    // library's own is freed.
    std::string secret = found ? found : "";
    SecretFunction<void(char*)>("secret_password_free")(found);
    return secret;
  });
}

Task<bool> Keyring::Store(Entry entry, std::string secret) {
  auto answer = co_await AskKeyring(IsUsed, [entry, secret](void** error) {
    const std::string label = "Armoured Train: " + entry.name;
    using Function = int(const void*, const char*, const char*, const char*, void*, void**, ...);
    return SecretFunction<Function>("secret_password_store_sync")(
               &Schema, nullptr, label.c_str(), secret.c_str(), nullptr, error, "name", entry.name.c_str(),
               "owner", entry.owner.c_str(), nullptr)
               ? "stored"
               : "";
  });
  // No keyring, a refusal and an empty answer all compare unequal, so each of them gives false.
  co_return answer == "stored";
}

Task<bool> Keyring::Remove(Entry entry) {
  auto answer = co_await AskKeyring(IsUsed, [entry](void** error) {
    SecretFunction<int(const void*, void*, void**, ...)>("secret_password_clear_sync")(
        &Schema, nullptr, error, "name", entry.name.c_str(), "owner", entry.owner.c_str(), nullptr);
    return "";
  });
  // What the library's function returns isn't looked at, so removing an entry that doesn't exist
  // counts as done.
  co_return answer.has_value();
}

}  // namespace Engine
