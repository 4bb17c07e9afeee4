using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The level shows and hides this group together with the other instruments.</summary>
public sealed class GoesWithInstruments : Behaviour
{
    protected override void Created()
    {
        if (GameManager.Instance is { } level)
            level.hudWindowsToShow = [.. level.hudWindowsToShow, Object.Get<ElementGroup>()!];
    }
}
