using Benchmarks;

// Without a name all of them run.
string which = args.FirstOrDefault("");
if (which is "" or "texts")
    TextBenchmark.Run();
if (which is "" or "windows")
    WindowBenchmark.Run();
if (which is "" or "pictures")
    PictureBenchmark.Run();
if (which is "" or "check")
    CheckBenchmark.Run();
