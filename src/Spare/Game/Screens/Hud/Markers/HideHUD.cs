using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>Takes the whole interface off the screen and brings it back; for a button or a key.</summary>
public class HideHUD : Behaviour
{
    [Callable]
    public void ToggleHUD() => HalveskCommands.ToggleHUD();

    [Callable]
    public void ShowHUD() => HalveskCommands.ShowHUD();
}
