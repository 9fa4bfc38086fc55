#pragma once
#include <exception>
#include <string>

namespace toolkit {

// What the toolkit raises. The class says what kind of failure it is, the fields say which argument, what value and why.
class Error : public std::exception {
public:
    explicit Error(std::string message) : Error("", std::move(message)) {}

    const char* what() const noexcept override { return text_.c_str(); }

    const std::string argument;  // its name; empty when the failure is about no single one
    const std::string message;
    const std::string value;  // the offending one, as text

protected:
    Error(std::string argument, std::string message, std::string value = "")
        : argument(std::move(argument)), message(std::move(message)), value(std::move(value)) {
        text_ = this->message;
        if (!this->argument.empty()) text_ += " (argument " + this->argument + ")";
        if (!this->value.empty()) text_ += " (value: " + this->value + ")";
    }

private:
    std::string text_;
};

// ---- about an argument ----
class ArgumentError : public Error {
public:
    explicit ArgumentError(std::string argument, std::string message = "The argument isn't valid.", std::string value = "")
        : Error(std::move(argument), std::move(message), std::move(value)) {}
};
class NullArgumentError : public ArgumentError {
public:
    explicit NullArgumentError(std::string argument, std::string message = "The argument must not be absent.")
        : ArgumentError(std::move(argument), std::move(message)) {}
};
class OutOfRangeError : public ArgumentError {
public:
    explicit OutOfRangeError(std::string argument, std::string message = "The argument is out of range.", std::string value = "")
        : ArgumentError(std::move(argument), std::move(message), std::move(value)) {}
};

// ---- about a state ----
class InvalidOperationError : public Error {
public:
    using Error::Error;
};
class DisposedError : public InvalidOperationError {
public:
    explicit DisposedError(std::string object, std::string message = "The object has been disposed.")
        : InvalidOperationError(std::move(message)), object(std::move(object)) {}
    const std::string object;  // its name; may be empty
};
class NotSupportedError : public Error {
public:
    explicit NotSupportedError(std::string message = "This isn't supported.") : Error(std::move(message)) {}
};
class MissingKeyError : public Error {
public:
    using Error::Error;
};
class IndexError : public Error {
public:
    using Error::Error;
};
class TimeoutError : public Error {
public:
    using Error::Error;
};
class LockRecursionError : public Error {
public:
    using Error::Error;
};
class SerializationError : public Error {  // a stored record can't be restored
public:
    using Error::Error;
};
class ArithmeticError : public Error {
public:
    using Error::Error;
};

}  // namespace toolkit
