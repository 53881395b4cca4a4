namespace System.Runtime.CompilerServices;

/// <summary>Records need it, and this old framework, which the compiler wants of its extensions, does not have it.</summary>
internal static class IsExternalInit;
