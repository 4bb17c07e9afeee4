namespace Kerbline.Content.Measures;

/// <summary>One result of a measurement.</summary>
public readonly record struct Figure(string Name, double Value, string Unit);
