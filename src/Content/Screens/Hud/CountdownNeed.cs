using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Nobody needs a countdown whose car stands.</summary>
public sealed class CountdownNeed : Behaviour
{
    private const float rolls = 0.5f; // m/s
    private const int longest = 3;

    public CountDownHUD countdown = null!;

    protected override void Frame()
    {
        if (!countdown.CountDownRunning)
            countdown.first = GameManager.Instance?.Vehicle.Alive() is { Velocity: > rolls } ? longest : 0;
    }
}
