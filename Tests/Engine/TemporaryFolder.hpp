#pragma once
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

// An empty folder that no other test has, not even one that runs at the same time. It goes with the object.
class TemporaryFolder : public std::filesystem::path {
 public:
  TemporaryFolder() : path(Make()) {}
  ~TemporaryFolder() { std::filesystem::remove_all(*this); }
  TemporaryFolder(const TemporaryFolder&) = delete;

 private:
  static std::string Make() {
    std::string name = std::filesystem::temp_directory_path() / "armoured-train-test-XXXXXX";
    if (!::mkdtemp(name.data())) throw std::runtime_error("can't make " + name);
    return name;
  }
};
