/*
 * Builds the GL objects that drawing needs: programs, textures and targets. Shaders that fail and
 * targets that are incomplete throw std::runtime_error. The functions that make textures and
 * targets leave them bound, and SetFilter relies on that.
 */
#include "engine/draw/Gl.h"
#include <stdexcept>
#include <string>

Program::Program(const char* vertex, const char* pixel, const char* defines) : id(glCreateProgram()) {
  for (auto [kind, text] : {std::pair(GL_VERTEX_SHADER, vertex), std::pair(GL_FRAGMENT_SHADER, pixel)}) {
    std::string source = text;
    // GLSL wants the version line first, so the defines go in right behind it.
    source.insert(source.find('\n') + 1, defines);
    const char* start = source.c_str();
    GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    GLint good;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (!good) {
      char log[2000] = "";
      glGetShaderInfoLog(shader, sizeof log, nullptr, log);
      throw std::runtime_error(std::string("shader: ") + log);
    }
    glAttachShader(id, shader);
    // The shader is only marked here; GL keeps it as long as it is attached to the program.
    glDeleteShader(shader);
  }
  glLinkProgram(id);
  GLint good;
  glGetProgramiv(id, GL_LINK_STATUS, &good);
  if (!good) throw std::runtime_error("the shaders do not fit together");
}

GLint Program::At(const char* name) {
  for (auto& [known, place] : places)
    if (known == name) return place;
  // Locations hold because the program is linked only once. A name that the shaders do not use
  // gives -1, which is kept too, and GL ignores values set there.
  places.emplace_back(name, glGetUniformLocation(id, name));
  return places.back().second;
}

void SetFilter(GLenum filter, GLenum kind) {
  glTexParameteri(kind, GL_TEXTURE_MIN_FILTER, filter);
  glTexParameteri(kind, GL_TEXTURE_MAG_FILTER, filter);
}

Texture MakeTexture(GLenum format, glm::ivec2 size, GLenum how) {
  Texture t{0, size, format};
  glGenTextures(1, &t.id);
  glBindTexture(GL_TEXTURE_2D, t.id);
  // The storage is fixed in size and format, so another size needs a new texture.
  glTexStorage2D(GL_TEXTURE_2D, 1, format, size.x, size.y);
  SetFilter(how);
  return t;
}

Texture MakeTextures(GLenum format, glm::ivec2 size, int layers, GLenum how) {
  Texture t{0, size, format};
  glGenTextures(1, &t.id);
  glBindTexture(GL_TEXTURE_2D_ARRAY, t.id);
  glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, format, size.x, size.y, layers);
  SetFilter(how, GL_TEXTURE_2D_ARRAY);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return t;
}

Texture MakeShadowMap(glm::ivec2 size) {
  Texture t = MakeTexture(GL_DEPTH_COMPONENT16, size, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  // Reading through a shadow sampler now compares: 1 where the given depth is not beyond the
  // stored one, else 0, with values between at edges through linear filtering.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
  return t;
}

GLuint MakeTarget(std::initializer_list<Texture> colours, const Texture* depth) {
  GLuint target;
  glGenFramebuffers(1, &target);
  glBindFramebuffer(GL_FRAMEBUFFER, target);
  std::vector<GLenum> all;
  for (auto& c : colours) {
    // The order of the list sets the attachment numbers, which must match the output locations in
    // the pixel shader.
    all.push_back(GL_COLOR_ATTACHMENT0 + all.size());
    glFramebufferTexture2D(GL_FRAMEBUFFER, all.back(), GL_TEXTURE_2D, c.id, 0);
  }
  // A target for depth alone still needs a list of outputs, here with none in it.
  if (all.empty()) all.push_back(GL_NONE);
  glDrawBuffers(all.size(), all.data());
  const GLenum place =
      depth && depth->format == GL_DEPTH24_STENCIL8 ? GL_DEPTH_STENCIL_ATTACHMENT : GL_DEPTH_ATTACHMENT;
  if (depth) glFramebufferTexture2D(GL_FRAMEBUFFER, place, GL_TEXTURE_2D, depth->id, 0);
  if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
    throw std::runtime_error("cannot draw into this texture");
  return target;
}

void BindTexture(int unit, const Texture& texture, GLenum kind) {
  // This unit stays active, so a SetFilter that follows acts on the texture just bound.
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(kind, texture.id);
}
