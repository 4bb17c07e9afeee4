using Kerbline.Engine.Animation;
using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;

namespace VirovovIror;

/// <summary>Lowers the crane of the scenery while a vehicle is here; trailers do not count.</summary>
public class BridgeTrigger : Behaviour
{
    private const string craneName = "DzwigAnim";
    private const string trailerName = "Trailer";

    public MotionPlayer? craneAnim;

    protected override void Started()
    {
        craneAnim = World.FindNamed(craneName)?.Get<MotionPlayer>();
        if (GameManager.Instance is { } level)
            Listen(() => level.GameRestart += Rest, () => level.GameRestart -= Rest);
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (!IsTrailer(other) && craneAnim is { IsPlaying: true, Current: "idle" })
            craneAnim.Play("down");
    }

    protected override void VolumeLeft(Collider own, Collider other)
    {
        if (IsTrailer(other) || craneAnim is null or { IsPlaying: true, Current: "down" })
            return;

        craneAnim.Play("up");
        craneAnim.Queue("idle");
    }

    /// <summary>Whoever was here never leaves: he is gone.</summary>
    private void Rest() => craneAnim?.Play("idle");

    private static bool IsTrailer(Collider other) => other.Transform.Parent?.Parent?.Name == trailerName;
}
