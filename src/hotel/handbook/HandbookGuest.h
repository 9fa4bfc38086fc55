#pragma once
#include "engine/assets/Picture.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/VisitorDiary.h"

namespace hotel {

// One kind of guest as the handbook sees it: its rows of the tables, and how far the player has come with it.
// Whatever a save names and the tables don't is not counted.
struct HandbookGuest {
    std::shared_ptr<VisitorData> data;
    std::shared_ptr<VisitorDisplayData> display;
    std::shared_ptr<VisitorDiaryData> diary;

    static HandbookGuest Of(int id);
    static HandbookGuest Read(const Args& args);  // what a diary's panel was shown with

    int Id() const { return data->ID; }
    std::string Name() const;
    Picture Stamp() const;
    VisitorDiarySaveData& Record() const;

    int Entries() const { return static_cast<int>(diary->diaryDetails.size()); }
    int Collected() const;
    bool BookIsUnread() const;
    bool RewardIsDue() const;     // for having met it
    bool SomethingWaits() const;  // a reward, or an entry that wasn't looked at

    void OpenBook() const;  // the first time it lies closed before the player
};

}  // namespace hotel
