using Quillmere.Content;

namespace Content.Tests;

/// <summary>A checkout of its own for a test, with only the files that the test writes.</summary>
internal sealed class TemporaryCheckout : IDisposable
{
    public TemporaryCheckout() => Write("Quillmere.slnx", "");

    /// <summary>The checkout that the tests were built from.</summary>
    public static Checkout Original => Checkout.Around(AppContext.BaseDirectory) ?? throw new DirectoryNotFoundException("The tests do not run inside a checkout.");

    public Checkout Folders { get; } = new(Directory.CreateTempSubdirectory("quillmere-checkout-").FullName);

    /// <param name="path">From the root on.</param>
    public void Write(string path, string text)
    {
        string whole = Path.Combine(Folders.Root, path);
        PackedFile.CreateFolderOf(whole);
        File.WriteAllText(whole, text);
    }

    /// <summary>Takes a file over from another checkout.</summary>
    public void Copy(Checkout from, string path)
    {
        string whole = Path.Combine(Folders.Root, path);
        PackedFile.CreateFolderOf(whole);
        File.Copy(Path.Combine(from.Root, path), whole);
    }

    public string Read(string path) => File.ReadAllText(Path.Combine(Folders.Root, path));

    public void Dispose() => Directory.Delete(Folders.Root, recursive: true);
}
