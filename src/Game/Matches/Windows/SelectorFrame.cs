using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>Lies round the stake that is chosen, and glides to the next one.</summary>
public sealed class SelectorFrame : Element
{
    private const float glideTime = 0.06f; // seconds

    private StakePanel? chosen;
    private Vector3 speed;

    public StakeLevel? selectedEntry => chosen.Alive()?.displayedStakeLevel;

    /// <param name="animated">False: it is there at once.</param>
    public void CenterAt(StakePanel element, bool animated)
    {
        chosen = element;
        Object.Active = true;
        if (!animated)
            Transform.Position = element.Transform.Position;
    }

    protected override void LateFrame()
    {
        if (chosen.Alive() is not { } element)
            return;

        var (place, goal) = (Transform.Position, element.Transform.Position);
        Transform.Position = new Vector3(
            Maths.Follow(place.X, goal.X, ref speed.X, glideTime, Clock.RealDelta),
            Maths.Follow(place.Y, goal.Y, ref speed.Y, glideTime, Clock.RealDelta), goal.Z);
    }
}
