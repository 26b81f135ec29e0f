#pragma once

// What a passenger feels.
enum class EmojiType { Mad, Happy, Ticket };
