namespace Velmorin.Serialization.Json;

/// <summary>A JSON text is broken. The message names the place.</summary>
public sealed class InvalidJsonFormatException(string message) : FormatException(message);
