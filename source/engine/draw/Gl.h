#pragma once
#include <GLES3/gl3.h>
#include <glm/glm.hpp>
#include <initializer_list>
#include <utility>
#include <vector>

// Small helpers around OpenGL ES 3.0. Whatever they make lives as long as the program.
class Program {
public:
  // `defines` goes into both shaders, right behind their #version line.
  Program(const char* vertex, const char* pixel, const char* defines = "");
  void Use() const { glUseProgram(id); }
  // The program must be in use. Names are string literals: their address finds the place again.
  void Set(const char* name, int v) { glUniform1i(At(name), v); }
  void Set(const char* name, float v) { glUniform1f(At(name), v); }
  void Set(const char* name, glm::vec2 v) { glUniform2f(At(name), v.x, v.y); }
  void Set(const char* name, glm::vec3 v) { glUniform3f(At(name), v.x, v.y, v.z); }
  void Set(const char* name, glm::vec4 v) { glUniform4f(At(name), v.x, v.y, v.z, v.w); }
  void Set(const char* name, const glm::mat4& v) { glUniformMatrix4fv(At(name), 1, GL_FALSE, &v[0][0]); }

private:
  GLint At(const char* name);
  GLuint id;
  std::vector<std::pair<const char*, GLint>> places;
};

// Covers the whole target with a strip of four corners.
inline constexpr char kWholeVertexShader[] = R"(#version 300 es
void main() { gl_Position = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0, 0, 1); }
)";

struct Texture {
  GLuint id = 0;
  glm::ivec2 size{0};
  GLenum format = 0;
};
Texture MakeTexture(GLenum format, glm::ivec2 size, GLenum filter = GL_NEAREST);
Texture MakeTextures(GLenum format, glm::ivec2 size, int layers, GLenum filter);  // an array
Texture MakeShadowMap(glm::ivec2 size);                                           // compares when it is read

// A place to draw into. Depth may be left out.
GLuint MakeTarget(std::initializer_list<Texture> colours, const Texture* depth = nullptr);

void BindTexture(int unit, const Texture& texture, GLenum kind = GL_TEXTURE_2D);
void SetFilter(GLenum filter, GLenum kind = GL_TEXTURE_2D);  // of the texture that was bound last
