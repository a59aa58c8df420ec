/*
 * Asks Linux for the machine's names and memory.
 */
#include "Engine/App/Device.hpp"

#include <sys/utsname.h>
#include <unistd.h>

#include <fstream>

namespace Engine {
namespace {

utsname SystemNames() {
  utsname names{};
  uname(&names);
  return names;
}

}  // namespace

std::string Device::Model() {
  std::string model;
  // Without this file the line stays empty, and the processor type from uname is given instead.
  std::getline(std::ifstream("/sys/class/dmi/id/product_name"), model);
  return model.empty() ? SystemNames().machine : model;
}

std::string Device::Name() { return SystemNames().nodename; }

std::string Device::OperatingSystem() {
  return std::string(SystemNames().sysname) + " " + SystemNames().release;
}

// The shift by 20 turns bytes into megabytes: 2097152 pages of 4096 bytes give 8192.
int Device::MemoryMegabytes() { return int(sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE) >> 20); }

}  // namespace Engine
