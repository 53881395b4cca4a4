namespace Quillmere.Content.Import;

/// <summary>
/// Makes tables and English texts out of the design. Every class of this kind runs with each import; a new table needs
/// nothing but a new class.
/// </summary>
internal interface IImport
{
    void Run(DesignFolder design, ImportedContent content);
}
