namespace VirovovIror.UI;

/// <summary>A flip-book: shows one object after another, also while the game is paused.</summary>
public class ObjectSwapEffect : Behaviour
{
    private float currentTime;
    private int index;

    public SceneObject[] animationFrames = [];

    /// <summary>Seconds that each is shown.</summary>
    public float time = 0.5f;

    protected override void Frame()
    {
        currentTime += Clock.RealDelta;
        if (currentTime < time || animationFrames.Length == 0)
            return;

        currentTime -= time;
        index = (index + 1) % animationFrames.Length;
        for (int i = 0; i < animationFrames.Length; i++)
            animationFrames[i].Active = i == index;
    }
}
