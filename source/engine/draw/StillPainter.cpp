#include "engine/draw/StillPainter.h"

// As the port's own pixel shader. Alpha keeps the brightness that is left in the shade, so that shadows of whatever
// moves can be laid over the picture later, and never darken a place twice.
static const char* const kStillPixelShader = R"(#version 300 es
precision mediump float;
precision highp sampler2DShadow;
in vec4 vLit, vShade;
in highp vec3 vSunPlace;
uniform sampler2DShadow uShadow;
uniform highp vec2 uTexel;
uniform float uSolid, uFine;
out vec4 color;
void main() {
    highp vec2 by = vec2(0);              // each of the four pixels that become one looks at another place
    if (uFine > 1.0) {
        ivec2 odd = ivec2(gl_FragCoord.xy) & 1;
        by = odd.x == odd.y ? vec2(-0.4, -1.1) : vec2(1.1, -0.4);
        if (odd.y > 0) by = -by;
    }
    color = mix(vShade, vLit, texture(uShadow, vSunPlace + vec3(by * uTexel, 0)));
    if (uSolid > 0.0) color.a = min(vShade.g / max(color.g, 0.004), 1.0);
}
)";

static const char* const kShrinkPixelShader = R"(#version 300 es
precision highp float;
uniform sampler2D uColor, uDepth;
uniform vec2 uCorner;
uniform float uFine;
out vec4 color;
void main() {
    vec2 at = (gl_FragCoord.xy - uCorner) * uFine;              // between the texels: one look averages four
    color = texture(uColor, at / vec2(textureSize(uColor, 0)));
    gl_FragDepth = texelFetch(uDepth, ivec2(at), 0).r;
}
)";

// Texels of the sun map, for a screen 1920 pixels high that shows one unit: the softness of all shadow edges.
static constexpr vec2 kSunTexel(0.00030f, 0.00097f);

static constexpr float kCoarse = 10;  // pixels for 1 u

StillPainter::StillPainter(const StillScene& scene, const Lighting& light)
    : scene(scene),
      light(light),
      color(MakeTexture(GL_RGBA8, ivec2(2 * kSquare), GL_LINEAR)),
      depth(MakeTexture(GL_DEPTH_COMPONENT24, color.size)),
      sunMap(MakeShadowMap({2048, 2048})),
      scratch(MakeTarget({color}, &depth)),
      sunTarget(MakeTarget({}, &sunMap)),
      solid(kVertexShader, kStillPixelShader),
      soft(kVertexShader, kStillPixelShader, "#define SOFT\n"),
      shadow(kShadowVertexShader, kShadowPixelShader),
      shrink(kWholeVertexShader, kShrinkPixelShader) {}

// The part of the sun plane that lights what is seen here, from the sea up to roofs.
Rect StillPainter::Sunned(const Rect& seen) const {
  constexpr float kSea = -1, kRoof = 12;
  Rect r = Rect::Nothing();
  for (int c = 0; c < 8; ++c) {
    const vec2 at(c & 1 ? seen.low.x : seen.high.x, c & 2 ? seen.low.y : seen.high.y);
    vec3 p = light.eye.right * at.x + light.eye.up * at.y;
    p += light.eye.ahead * (((c & 4 ? kRoof : kSea) - p.y) / light.eye.ahead.y);
    r.Grow(light.sun.At(p));
  }
  r.low -= 0.25f, r.high += 0.25f;
  return r;
}

void StillPainter::Light(const Rect& seen, float pixelsPerUnit) {
  lit = Sunned(seen), litPixels = pixelsPerUnit;
  lit.low -= 0.1f, lit.high += 0.1f;  // or rounding would leave its own edge outside
  const vec2 texel = glm::max(kSunTexel * (1920 / pixelsPerUnit), lit.Size() / vec2(sunMap.size - 1));
  map.low = glm::floor(lit.low / texel) * texel;  // the same texels every time, or edges of shadows would jump
  map.high = map.low + texel * vec2(sunMap.size);
  const ivec2 used = glm::min(ivec2(lit.Size() / texel) + 2, sunMap.size);

  glEnable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glBindFramebuffer(GL_FRAMEBUFFER, sunTarget);
  glViewport(0, 0, sunMap.size.x, sunMap.size.y);
  glEnable(GL_SCISSOR_TEST);
  glScissor(0, 0, used.x, used.y);
  glClear(GL_DEPTH_BUFFER_BIT);
  shadow.Use();
  shadow.Set("uSunView", light.sun.View(map));
  glEnable(GL_POLYGON_OFFSET_FILL);  // the coarser the map, the more would things shade themselves
  glPolygonOffset(pixelsPerUnit < kCoarse ? 2 : 0, 0);
  scene.DrawShadows(lit);
  glDisable(GL_POLYGON_OFFSET_FILL);
  glDisable(GL_SCISSOR_TEST);
}

void StillPainter::Paint(const Rect& seen, GLuint target, ivec2 corner) {
  glEnable(GL_DEPTH_TEST);
  glEnable(GL_CULL_FACE);
  glBindFramebuffer(GL_FRAMEBUFFER, scratch);
  glViewport(0, 0, kSquare * fine, kSquare * fine);
  const vec3 back = light.Clear();
  glClearColor(back.r, back.g, back.b, 1);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  for (Program* p : {&soft, &solid}) {
    SetLight(*p, light);
    SetSunMap(*p, light, sunMap, map);
    p->Set("uView", light.eye.View(seen));
    p->Set("uTime", 0.f);
    p->Set("uFine", float(fine));
  }
  scene.DrawSolid(solid, soft, seen);
  scene.DrawClear(solid, soft, seen);

  glDisable(GL_CULL_FACE);
  glBindFramebuffer(GL_FRAMEBUFFER, target);
  glViewport(corner.x, corner.y, kSquare, kSquare);
  glDepthFunc(GL_ALWAYS);
  shrink.Use();
  BindTexture(PictureUnit, color), BindTexture(DepthUnit, depth);
  shrink.Set("uColor", PictureUnit), shrink.Set("uDepth", DepthUnit);
  shrink.Set("uCorner", vec2(corner));
  shrink.Set("uFine", float(fine));
  glBindVertexArray(0);
  glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
  glDepthFunc(GL_LEQUAL);
}
