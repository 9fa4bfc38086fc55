#pragma once
#include <functional>
#include <iterator>
#include <optional>

#include "toolkit/core/Items.h"
#include "toolkit/core/List.h"

namespace toolkit {

// Shows what a mapping makes of the elements of another collection. It keeps none itself: each is mapped anew whenever it is
// read. The source must live longer.
template <class TIn, class TOut, class Source = List<TIn>>
class EnumerableMapper {
public:
    using MappingFunction = std::function<TOut(const TIn&)>;

    EnumerableMapper(Source* source, MappingFunction mapping) : source(source), mapping(std::move(mapping)) {
        Require(this->source, "source");
        Require(this->mapping, "mapping");
    }

    const MappingFunction& Mapping() const { return mapping; }
    // Counts from the next element on, also in the middle of a walk.
    void SetMapping(MappingFunction value) {
        Require(value, "");
        mapping = std::move(value);
    }

    class Step {
    public:
        using value_type = TOut;
        using difference_type = std::ptrdiff_t;
        explicit Step(const EnumerableMapper* view) : view_(view), at_(view->source->begin()) {}
        TOut operator*() const { return view_->mapping(*at_); }
        Step& operator++() { return ++at_, *this; }
        void operator++(int) { ++at_; }
        bool operator==(std::default_sentinel_t) const { return at_ == view_->source->end(); }

    private:
        const EnumerableMapper* view_;
        decltype(std::declval<Source&>().begin()) at_;
    };
    Step begin() const { return Step(this); }
    std::default_sentinel_t end() const { return {}; }

protected:
    Source* const source;

private:
    MappingFunction mapping;
};

}  // namespace toolkit
