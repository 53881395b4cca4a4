using CorvellGame;

namespace Quillmere;

/// <summary>An open window.</summary>
/// <param name="moduleEnum">Its number.</param>
/// <param name="uiModule">Its controller.</param>
internal sealed record UIObject(ModuleEnum moduleEnum, UIBase uiModule);
