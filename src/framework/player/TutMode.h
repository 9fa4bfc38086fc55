#pragma once

// What "TutorialPanel" can explain: its first argument.
enum class TutMode {
    none,
    winPanel,
    tips,
    openMap,
    capture,
    suspectCapture = 6,
    suspectTarget,
    decode_apGuide = 25,
    murder = 35,
    murder_clueDetail,
    travel_enter = 38
};
