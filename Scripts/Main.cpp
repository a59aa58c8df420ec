/*
 * Passes the program's definition and command line to the engine.
 */
#include "Scripts/Infrastructure/Entry/Program.hpp"

int main(int count, char** arguments) { return Engine::RunApp(Game::Program::Define(), count, arguments); }
