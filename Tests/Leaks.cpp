// Graphics drivers leave a little memory behind, and are unloaded before leaks are looked for.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions() { return "leak:<unknown module>\nleak:libGLX_mesa\n"; }
extern "C" const char* __lsan_default_options();
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }
