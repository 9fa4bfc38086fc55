#pragma once

enum class EFestival { None, Halloween, Xmas };

// The festival in force: it chooses the hub's music, textures and colours. Set once at start-up.
class FestivalManager {
public:
    static EFestival Current();
    static void Set(EFestival festival);
};
