namespace DataManagement;

/// <summary>An object cannot be stored, or stored bytes cannot be read.</summary>
public sealed class StoredDataException(string message, Exception? inner = null) : Exception(message, inner);
