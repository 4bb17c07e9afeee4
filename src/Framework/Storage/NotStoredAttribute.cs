namespace DataManagement;

/// <summary>Leaves a public field or property out of the stored form of its class.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotStoredAttribute : Attribute;
