#pragma once
// What most tests include anyway, compiled once for each program.
#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/World/World.hpp"
