namespace VirovovIror.Controls;

/// <summary>What pads and driving keys are for right now.</summary>
public enum ProfileState
{
    /// <summary>They operate the screens; the car feels nothing of them.</summary>
    Menu = 0,
    Gameplay = 1,
}
