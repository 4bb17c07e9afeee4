namespace Kerbline.Content.Measures;

/// <summary>How a measurement is called, for the list that the tool prints.</summary>
/// <param name="words">What stands behind its name.</param>
/// <param name="about">What its figures tell.</param>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class ExampleAttribute(string words, string about) : Attribute
{
    public string Words => words;

    public string About => about;
}
