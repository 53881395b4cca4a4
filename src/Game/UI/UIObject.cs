using CorvellGame;

namespace Quillmere;

/// <summary>An open window.</summary>
/// <param name="moduleEnum">Its number.</param>
/// <param name="uiModule">Its controller.</param>
/// <param name="args">What its Create was given.</param>
internal sealed record UIObject(ModuleEnum moduleEnum, UIBase uiModule, object?[] args);
