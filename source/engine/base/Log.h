#pragma once
#include <functional>
#include <string>

// The game's log. May be written from any thread.
namespace Log {
enum class Kind { Message, Warning, Error };

void Message(const std::string& text);   // for finding faults: reaches the terminal only if wanted
void Warning(const std::string& text);   // harmless trouble: the game goes on as if nothing were
void WarnOnce(const std::string& text);  // the same line again is left out
void Error(const std::string& text);

void ShowMessages(bool on);

// Hears every line, on the thread that wrote it, until another listener takes its place.
void Listen(std::function<void(Kind, const std::string&)> listener);
}  // namespace Log
