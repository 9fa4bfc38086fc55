#pragma once
#include <algorithm>
#include <deque>
#include <memory>
#include <vector>

namespace toolkit {

// A step of a pipeline. It does a little at a time: see PipelineGraph.
class IPipelineNode {
public:
    virtual ~IPipelineNode() = default;
    virtual void Initialize() {}
    virtual bool ProcessNextItem() = 0;  // one at most; false when there was none
};

template <class T>
class IItemReceiver : public virtual IPipelineNode {
public:
    virtual void AddItem(T item) = 0;
};

// A step with others behind it. Each of them gets every item, in the order in which they were added.
template <class TOut>
class PipelineBase : public virtual IPipelineNode {
public:
    using Receiver = std::shared_ptr<IItemReceiver<TOut>>;

    const std::vector<Receiver>& FollowupSteps() const { return outputs; }
    void AddFollowupStep(Receiver next) {
        if (next && std::find(outputs.begin(), outputs.end(), next) == outputs.end()) outputs.push_back(std::move(next));
    }
    void RemoveFollowupStep(const Receiver& next) { std::erase(outputs, next); }

protected:
    void HandOn(const TOut& item) {
        for (const Receiver& next : outputs) next->AddItem(item);
    }

private:
    std::vector<Receiver> outputs;
};

// Where items come from.
template <class TOut>
class PipelineStart : public PipelineBase<TOut> {
public:
    bool ProcessNextItem() override {
        if (!HasItems()) return false;
        this->HandOn(GetNextItem());
        return true;
    }
    virtual bool HasItems() const = 0;

protected:
    virtual TOut GetNextItem() = 0;
};

// Keeps what comes until it is its turn.
template <class TIn, class TOut>
class PipelineWorker : public PipelineBase<TOut>, public IItemReceiver<TIn> {
public:
    bool HasWaitingItems() const { return !queue.empty(); }
    int WaitingItemCount() const { return static_cast<int>(queue.size()); }
    void AddItem(TIn item) final { queue.push_back(std::move(item)); }
    bool ProcessNextItem() override {
        if (queue.empty()) return false;
        Process(GetNextItem());
        return true;
    }

protected:
    virtual void Process(TIn item) = 0;
    TIn GetNextItem() {
        TIn item = std::move(queue.front());
        queue.pop_front();
        return item;
    }

private:
    std::deque<TIn> queue;
};

// Does something with each item and hands it on.
template <class T>
class PipelineItemWorker : public PipelineWorker<T, T> {
protected:
    virtual void WorkOnItem(T& item) = 0;

private:
    void Process(T item) final {
        WorkOnItem(item);
        this->HandOn(item);
    }
};

// Makes something of each item and hands that on.
template <class TIn, class TOut>
class PipelineItemFactory : public PipelineWorker<TIn, TOut> {
protected:
    virtual TOut GetItem(TIn item) = 0;

private:
    void Process(TIn item) final { this->HandOn(GetItem(std::move(item))); }
};

// Hands on what passes its test.
template <class T>
class PipelineFilter : public PipelineWorker<T, T> {
protected:
    virtual bool Test(const T& item) = 0;

private:
    void Process(T item) final {
        if (Test(item)) this->HandOn(item);
    }
};

// Collects what arrives.
template <class T>
class PipelineEnd : public IItemReceiver<T> {
public:
    const std::vector<T>& Collected() const { return collected; }
    void Initialize() override { collected.clear(); }
    void AddItem(T item) override { collected.push_back(std::move(item)); }
    bool ProcessNextItem() override { return false; }

private:
    std::vector<T> collected;
};

}  // namespace toolkit
