namespace DataManagement;

/// <summary>Makes a field that is not public a part of the stored form of its class.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;
