using Kerbline.Engine.Animation;
using Kerbline.Engine.Physics;

namespace VirovovIror.Levels;

/// <summary>Falls over when it is hit: forwards or backwards, seen from its right side. Nobody bumps into it any more then.</summary>
public class AnimatedObstacle : Obstacle
{
    public string animationForward = "fallForward";
    public string animationBackward = "fallBackward";

    private MotionPlayer? player;
    private string lastFall = "";

    /// <summary>Writing it puts the obstacle up again, or down as it fell last.</summary>
    public bool HasFallen
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            SetCollidersState(!value);
            Show(value);
        }
    }

    public override void ReactToCollision(in Contact collision)
    {
        if (HasFallen)
            return;

        bool isForward = Maths.Angle(Transform.Right, collision.RelativeVelocity) < 90;
        lastFall = isForward ? animationForward : animationBackward;
        HasFallen = true;
    }

    public override void ResetObjectState()
    {
        HasFallen = false;
        base.ResetObjectState();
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

    private void Show(bool fallen)
    {
        if (player?.Play(lastFall) != true || fallen)
            return;

        player.Stop();
        player.Sample();
    }
}
