#pragma once
#include "engine/draw/StillPainter.h"

// A picture of the still scene at one zoom. Its alpha tells how much darker a place gets in the shade. It is a sheet of
// squares with its ends joined: panning only paints the squares that come into view, in the place of those that left
// it.
class StillPicture {
public:
  explicit StillPicture(ivec2 squares);
  ~StillPicture();
  StillPicture(const StillPicture&) = delete;

  void Start(float pixelsPerUnit);  // forgets everything
  void Refresh(const Rect& seen);   // something changed there
  void DropStale();                 // it stays away until it is painted anew
  float Scale() const { return pixels; }
  bool Covers(const Rect& seen) const;
  int Missing(const Rect& seen) const;  // squares that are not there, or out of date
  // Draws these, neighbours first. Returns how many there were. Unless `most` is kAll, a new sun map takes a frame of
  // its own and reaches only as far as the next few frames need.
  static constexpr int kAll = 1000;
  int Fill(StillPainter& painter, const Rect& seen, int most);

  // Pixel by pixel into the target that is bound for drawing; it must have the same formats. Every square must be
  // there.
  void Copy(ivec2 low, ivec2 size) const;
  // At any zoom; missing squares are left out.
  void Draw(Program& program, const Rect& seen);

  const Texture& Colors() const { return color; }

private:
  static constexpr int kSquare = StillPainter::kSquare;
  struct Square {
    ivec2 at{0};
    bool there = false, fresh = false;
  };
  struct Span {
    ivec2 from, to;  // squares, both ends included
    template <class Do>
    void Each(Do act) const {
      for (int y = from.y; y <= to.y; ++y)
        for (int x = from.x; x <= to.x; ++x) act(ivec2(x, y));
    }
  };
  Rect Area(ivec2 at) const { return {vec2(at * kSquare) / pixels, vec2((at + 1) * kSquare) / pixels}; }
  Span SpanOf(const Rect& seen) const;
  Square& Slot(ivec2 at);
  const Square& Slot(ivec2 at) const { return const_cast<StillPicture*>(this)->Slot(at); }
  bool Has(ivec2 at) const { return Slot(at).there && Slot(at).at == at; }
  bool IsFresh(ivec2 at) const { return Has(at) && Slot(at).fresh; }

  ivec2 squares;
  std::vector<Square> slots;
  float pixels = 0;
  Texture color, depth;
  GLuint target, quads, quadBuffer;
};

extern const char* const kPictureVertexShader;  // for StillPicture::Draw
extern const char* const kPicturePixelShader;
