#include "platform/bridge/NativeBridge.h"

#include <dlfcn.h>

#include <filesystem>
#include <stdexcept>

void* FindNative(const char* name) {
    // It lies beside the program. Opening it again gives the same library; it stays until the program ends.
    auto path = std::filesystem::read_symlink("/proc/self/exe").replace_filename("libcorvane-agent.so");
    void* library = dlopen(path.c_str(), RTLD_NOW | RTLD_LOCAL);
    void* function = library ? dlsym(library, name) : nullptr;
    if (!function) throw std::runtime_error(std::string("The native library can't answer: ") + dlerror());
    return function;
}
