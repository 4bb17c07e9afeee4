namespace Velmorin.States;

/// <summary>A scene that states have asked for, and how many of them need it now.</summary>
internal sealed class SceneLoadData(string name)
{
    public const int DefaultPriority = 100;

    public string Name { get; } = name;

    /// <summary>The scene must be loaded while this is locked.</summary>
    public Semaphore Semaphore { get; } = new();

    /// <summary>Place in the list that asked last; smaller ones are loaded first.</summary>
    public int LastAssignedPriority { get; set; } = DefaultPriority;
}
