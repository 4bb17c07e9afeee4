using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>Marks on a circle; a bright arc runs round it and stands while the game is paused.</summary>
public class LoadingHandler : Element
{
    private float maxPercent;
    private float minPercent;
    private float direction;

    public LoadingFragment[] fragments = [];

    /// <summary>Of the circle, in units.</summary>
    public float radius = 100;

    /// <summary>Turns a second; negative: the other way.</summary>
    public float rotationSpeed = 1;

    /// <summary>Length of the arc as a share of the circle, above 0.</summary>
    public float disparity = 0.5f;

    public void Init()
    {
        for (int i = 0; i < fragments.Length; i++)
            fragments[i].Init((float)i / fragments.Length, radius);

        maxPercent = 0;
        direction = rotationSpeed >= 0 ? 1 : -1;
        Turn(0);
    }

    public void RefreshImages()
    {
        foreach (var fragment in fragments)
            fragment.RefreshImage(maxPercent, minPercent, disparity);
    }

    protected override void Started() => Init();

    protected override void Frame() => Turn(rotationSpeed * Clock.Delta);

    private void Turn(float way)
    {
        maxPercent = LoadingFragment.NormalizePercent(maxPercent + way);
        minPercent = LoadingFragment.NormalizePercent(maxPercent - disparity * direction);
        RefreshImages();
    }
}
