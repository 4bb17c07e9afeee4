namespace VirovovIror.Levels;

/// <summary>A record lacks something that its element cannot do without. The message goes on after "because".</summary>
public sealed class ElementParameterException(string message) : Exception(message);
