// Graphics drivers keep memory until the program ends. One that is unloaded and loaded again has lost it, and
// by the time that leaks are looked for another library may lie in its place, and is named for them. So all
// stay loaded.
extern "C" int dlclose(void*);
extern "C" int dlclose(void*) { return 0; }

// Mesa 25 leaves some behind all the same.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions() { return "leak:libGLX_mesa\n"; }
extern "C" const char* __lsan_default_options();
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }
