using Kerbline.Engine.Animation;
using Kerbline.Engine.Physics;

namespace VirovovIror.Levels;

/// <summary>Falls over when it is hit: forwards or backwards, seen from its right side.</summary>
public class AnimatedObstacle : Obstacle
{
    public string animationForward = "fallForward";
    public string animationBackward = "fallBackward";

    private MotionPlayer? player;
    private bool hasFallen;

    public override void ReactToCollision(in Contact collision)
    {
        if (hasFallen)
            return;

        hasFallen = true;
        bool isForward = Maths.Angle(Transform.Right, collision.RelativeVelocity) < 90;
        player?.Play(isForward ? animationForward : animationBackward);
    }

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        hasFallen = false;
    }

    protected override void Created()
    {
        base.Created();
        player = Object.Get<MotionPlayer>();
    }

    protected override void ContactBegan(in Contact contact)
    {
        if (contact.OtherBody != null)
            ReactToCollision(contact);
    }
}
