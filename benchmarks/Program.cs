using Benchmarks;

PictureBenchmark.Run();
WindowBenchmark.Run();
