#pragma once
#include <cstdint>
#include <string>

class Button;
class GameManager;
class Text;
struct Cost;

// How panels and port show what things cost, and whether the player can pay.
namespace PriceTag {

std::string Money(const GameManager& game, double price, bool isFree = false);
std::string Stones(const GameManager& game, const Cost& cost, bool isFree = false);  // nothing when it needs none
std::string PortLevel(const GameManager& game, int level);  // "Reach spaceport level 8 on Earth"

bool IsOffered(const GameManager& game, const Cost& cost, int64_t buildTime);  // gems for what is missing; time in ms

enum class Shape { Wide, Framed, InPort };
void Paint(Button& button, bool canPay, Shape shape);  // green when the wallet pays, orange when only gems help

// A figure after the next level; hidden when it stays the same.
void ShowNext(Text& next, const Text& now, const std::string& text, bool isTop);

}  // namespace PriceTag
