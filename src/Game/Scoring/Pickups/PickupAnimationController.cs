using Kerbline.Engine.Animation;
using Velmorin.Hosting;

namespace VirovovIror.Pickups;

/// <summary>Moves a pickup while it waits, and once when it is collected.</summary>
public class PickupAnimationController : Behaviour
{
    /// <summary>Null: the first one below.</summary>
    public MotionPlayer? anim;
    public string idleClipName = "";
    public string pickupClipName = "";

    /// <summary>After <see cref="Play"/>; at once when there is nothing to play.</summary>
    public event Action? PickupAnimationFinished;

    public void Play()
    {
        if (anim?.Play(pickupClipName) == true)
            RunTask(TellEnd(anim));
        else
            EachHandler.Call(PickupAnimationFinished);
    }

    /// <summary>Back to waiting.</summary>
    public void Rest()
    {
        StopAllTasks();
        anim?.Play(idleClipName);
    }

    protected override void Created()
    {
        anim ??= Object.GetInChildren<MotionPlayer>();
        anim?.Play(idleClipName);
    }

    private IEnumerator<Wait> TellEnd(MotionPlayer player)
    {
        while (player is { IsAlive: true, IsPlaying: true })
            yield return Wait.Frame;

        EachHandler.Call(PickupAnimationFinished);
    }
}
