using Benchmarks;

PictureBenchmark.Run();
