#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"
#include "engine/touch/Button.h"

namespace standins {

// Something of the phone's own over the whole game, which waits and hears of no key meanwhile. The cross and the back key close it.
class PhoneCard : public Component {
public:
    // Puts the template over all layers.
    template <class T>
    static T& Make(const char* address) {
        return *MakeNode(address)->GetInTree<T>();
    }

    void Started() override;
    void EachFrame() override;
    void Destroyed() override;

protected:
    virtual void Close();

    Ref<Button> closeBtn;

private:
    static Node* MakeNode(const char* address);
    void TakeKey(const std::string& key);

    FIELDS(PhoneCard, closeBtn)
};

}  // namespace standins
