#pragma once

// Recruitments, by what they cost. The numbers are saved.
enum class GachaType { Free, Silver, Gold };
