using Velmorin.UI;

namespace Kerbline.Content.Screens;

/// <summary>A screen and where it is needed.</summary>
/// <param name="Name">Its template is found under "Screens/" and this name, and tools draw it by it.</param>
/// <param name="Home">Who brings it up.</param>
/// <param name="Build">Gets the sleeping root of the template and makes a window of it.</param>
public sealed record ScreenPlan(string Name, ScreenHome Home, Action<SceneObject> Build)
{
    /// <summary>Path of the template.</summary>
    public string Path { get; init; } = $"Screens/{Name}";

    /// <summary>By which the window system knows its window.</summary>
    public string Key => Assets.Load<SceneObject>(Path)?.Get<Window>()?.Key ?? throw new ArgumentException($"The screen \"{Name}\" is no window.");

    /// <summary>Scene behind it in pictures; null: none.</summary>
    public string? LiesOver { get; init; }

    /// <summary>Fills the screen with invented values, for pictures.</summary>
    public Action<Window>? Sample { get; init; }
}

public enum ScreenHome
{
    /// <summary>There from the start of the program to its end.</summary>
    Always,

    /// <summary>Comes and goes with the menu's scene.</summary>
    Menu,

    /// <summary>Comes and goes with the scene of the levels.</summary>
    Game,

    /// <summary>Made when the framework asks for it.</summary>
    OnDemand,

    /// <summary>Only for tools.</summary>
    Tools,
}
