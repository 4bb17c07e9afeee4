using Kerbline.Engine.Animation;

namespace VirovovIror.Vehicles;

/// <summary>Heard at each stroke of the wipers.</summary>
public sealed class PlayWipersSoundBehaviour : StateBehaviour
{
    private const string wipers = "wipers";

    protected override void Entered(StatePlayer player) => Core.Audio?.Play(wipers);
}
