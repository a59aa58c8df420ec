/*
 * Builds a program from two sources and remembers where its uniforms with a leading underscore
 * are. The constructor compiles and links, then asks the linked program for its uniforms, so
 * drawing needn't look these up by name. SetNumbers writes to whichever program is in use, so Use
 * must come before it.
 */
#include "Engine/Graphics/Shader.hpp"

#include <epoxy/gl.h>
#include <fmt/format.h>

#include <stdexcept>

#include "Engine/Graphics/Material.hpp"

namespace Engine {
namespace {

unsigned Compile(std::string_view name, GLenum kind, std::string_view source) {
  std::string_view first =
      epoxy_is_desktop_gl() ? "#version 330 core\n" : "#version 300 es\nprecision highp float;\n";
  const char* texts[] = {first.data(), source.data()};
  // A string_view needn't end in a zero, so the lengths go along.
  const int lengths[] = {int(first.size()), int(source.size())};
  unsigned shader = glCreateShader(kind);
  glShaderSource(shader, 2, texts, lengths);
  glCompileShader(shader);
  int good = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
  if (good) return shader;
  char message[1000] = "";
  glGetShaderInfoLog(shader, sizeof message, nullptr, message);
  glDeleteShader(shader);
  throw std::runtime_error(fmt::format("shader {}: {}", name, message));
}

}  // namespace

Shader::Shader(std::string_view name, std::string_view vertex, std::string_view fragment)
    : _program(glCreateProgram()) {
  for (auto [kind, source] : {std::pair(GL_VERTEX_SHADER, vertex), std::pair(GL_FRAGMENT_SHADER, fragment)}) {
    unsigned shader = Compile(name, GLenum(kind), source);
    glAttachShader(_program, shader);
    // An attached shader is only marked here; it goes when the program does.
    glDeleteShader(shader);
  }
  glLinkProgram(_program);
  int good = 0, count = 0;
  glGetProgramiv(_program, GL_LINK_STATUS, &good);
  if (!good) throw std::runtime_error(fmt::format("shader {} can't be linked", name));
  glGetProgramiv(_program, GL_ACTIVE_UNIFORMS, &count);
  for (int i = 0; i < count; ++i) {
    char uniform[100];
    int size;
    GLenum type;
    glGetActiveUniform(_program, unsigned(i), sizeof uniform, nullptr, &size, &type, uniform);
    // Places are known only after linking, and uniforms that the linker dropped as unused don't
    // appear here.
    if (uniform[0] == '_') _numbers.emplace_back(uniform, Find(uniform));
  }
}

Shader::~Shader() {
  // A shader that was moved from holds 0 and has nothing to delete.
  if (_program) glDeleteProgram(_program);
}

void Shader::Use() const { glUseProgram(_program); }

int Shader::Find(const char* uniform) const { return glGetUniformLocation(_program, uniform); }

void Shader::SetNumbers(const Material& material) const {
  for (auto& [name, place] : _numbers) glUniform1f(place, material.Number(name));
}

}  // namespace Engine
