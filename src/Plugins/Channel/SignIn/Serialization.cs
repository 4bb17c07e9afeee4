namespace Kerbline.Plugins.Channel;

/// <summary>How a list is written: an object that holds it under one name.</summary>
public sealed class Serialization<T>
{
    public List<T> target { get; set; } = [];

    public List<T> ToList() => target;
}
