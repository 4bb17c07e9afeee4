using Kerbline.Engine.Animation;

namespace Garage;

/// <summary>Walks to and fro. Goes on while the game is paused.</summary>
public class GaragePedestrianBehaviour : Behaviour
{
    private static readonly int move = StatePlayer.IdOf("Move");

    private float currentTime;

    public Transform startPoint = null!;
    public Transform endPoint = null!;
    public StatePlayer animator = null!;

    /// <summary>Seconds for the whole way.</summary>
    public float transitionTime = 10;

    /// <summary>Per cent; else he comes again from where he came.</summary>
    public int changeDirectionChance = 30;

    protected override void Created() => Begin();

    protected override void Frame()
    {
        currentTime += Clock.RealDelta;
        if (currentTime > transitionTime)
            Begin();
        else
            Transform.Position = Vector3.Lerp(startPoint.Position, endPoint.Position, currentTime / transitionTime);
    }

    private void Begin()
    {
        if (Chance.Game.Range(0, 100) < changeDirectionChance)
            (startPoint, endPoint) = (endPoint, startPoint);

        Transform.Position = startPoint.Position;
        Transform.LookAt(endPoint.Position);
        animator.Set(move, true);
        currentTime = 0;
    }
}
