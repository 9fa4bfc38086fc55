#pragma once
#include <string>

#include "engine/base/Signal.h"
#include "framework/base/Manager.h"
#include "hotel/economy/ThemedCommon.h"

namespace hotel {

// The managers that live as long as one theme is shown, in the order in which they are ticked and disposed.
enum class HotelSlot { waiter, data, logic, display, resources, event, diary, servicePurchase, cache, Count };

// The running hotel: knows which theme is shown, and starts, ticks and ends its managers in a fixed order. The hotel screen
// calls it; nothing here runs by itself.
class HotelManagers : public ManagerOf<HotelManagers> {
public:
    void Init() override;
    void OnStart() override;
    void OnUpdate() override;
    void LateUpdate() override;
    void Disposeable(bool disposing) override;

    hotel::HotelTheme HotelTheme() const { return hotelTheme; }
    void SetHotelTheme(hotel::HotelTheme theme) { hotelTheme = theme; }
    EThemeFlag ThemeFlag() const { return ByTheme(hotelTheme, EThemeFlag::normal, EThemeFlag::terror, EThemeFlag::sea); }

    void SwitchHotel(hotel::HotelTheme theme);  // behind clouds
    void DisposeAllManagers(bool clear);        // without `clear` the resources stay, and only forget the theme's

    // The stock of this service changed, and whoever shows it should look again.
    Signal<const std::string&> serviceCountChanged;
    // The hotel is left or changes its theme: its panels are about to go.
    Signal<> closing;

    struct Member {
        Manager& (*get)();
        Manager* (*peek)();
        void (*dispose)();
    };
    static bool Join(HotelSlot slot, Member member);

private:
    hotel::HotelTheme hotelTheme{};
};

// Base of the hub's managers. Deriving from it is all that it takes to be started, ticked and disposed in one's place:
//
//     class WaiterManager : public HotelManager<WaiterManager, HotelSlot::waiter> { ... };
template <class T, HotelSlot SLOT>
class HotelManager : public ManagerOf<T> {
protected:
    HotelManager() { (void)joined_; }

private:
    static inline const bool joined_ = HotelManagers::Join(
        SLOT, {[]() -> Manager& { return T::I(); }, []() -> Manager* { return Session::Peek<T>(); }, [] { T::I().Dispose(); }});
};

}  // namespace hotel
