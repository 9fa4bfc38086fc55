/*
 * Brings up the hotel's data layer for tests: construction registers the modules and then loads
 * the tables, so a test body starts with both ready. The static accessors ask for the manager at
 * each call, which matters because Show disposes them; a reference taken before Show has to be
 * fetched again afterwards.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "platform/services/SDKManager.h"
#include "testing/TestPhone.h"

namespace hotel {

// The hotel's tables and managers without its screen.
struct LoadedHotel : testing::Test, Object {
    TestPhone phone{"{}", "build/content"};

    LoadedHotel() { Start(); }

    void Start() {
        SDKManager::Init();
        StartUp::RegisterModules();
        TutorialManager::Init();
        Load();
    }
    void Load() {
        bool loaded = false;
        HotelResources::I().LoadResources({this, [&] { loaded = true; }});
        // Loading reports through a callback, so frames are run until it comes; the bound makes a
        // load that never ends fail the assertion below rather than hang.
        for (int frame = 0; !loaded && frame < 100'000; ++frame) phone.Settle();
        ASSERT_TRUE(loaded);
    }
    void Show(HotelTheme theme) {
        HotelCrossResources::ChangeTheme();
        // Disposal comes first, so that the theme is set on the new managers and the tables are
        // then loaded for it.
        HotelManagers::I().DisposeAllManagers(false);
        Economy().SetCurrentTheme(theme);
        HotelManagers::I().SetHotelTheme(theme);
        Load();
    }
    // Every manager is made anew, and reads what was saved.
    void Reopen() { Show(HotelManagers::I().HotelTheme()); }
    static void Wait(TimeSpan time) { Session::Get<Clock>().MoveNow(time); }

    static HotelDataManager& Records() { return HotelDataManager::I(); }
    static HotelPropertyManager& Economy() { return HotelPropertyManager::I(); }
    static HotelResources& Tables() { return HotelResources::I(); }
    static int& Level() { return PropertyManager::Change().starLevel; }

    static std::shared_ptr<RoomSaveData> Build(int id) {
        auto room = Records().GetRoomSaveData(id, true);
        room->CurRoomState = RoomState::free;
        Records().SaveRoomSaveData();
        return room;
    }
};

}  // namespace hotel
