#pragma once
#include <memory>

#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/InterrogateAsset.h"

namespace cases {

enum class ClueResultType { Correct, Error, FindSuspect, ToPointOut };  // the last two: all questions are answered

// How the answer to a question was.
struct ClueResultData {
    ClueResultType type = ClueResultType::Correct;
    QAAssetData qaData;
    std::shared_ptr<InterrogateCommand> interrogateCommand;  // for the last two
};

// The title of a kind of question: a key of the main texts.
const char* TitleOf(ClueQAType type);

}  // namespace cases
