namespace VirovovIror.UI;

/// <summary>A ring of marks round which a bright arc runs.</summary>
public class LoadingHandler : Behaviour
{
    private float maxPercent;
    private float minPercent;
    private float direction = 1;

    public LoadingFragment[] fragments = [];

    /// <summary>Units.</summary>
    public float radius = 100;

    /// <summary>Turns in a second; below 0 the other way.</summary>
    public float rotationSpeed = 1;

    /// <summary>Length of the arc, as a share of a turn.</summary>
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

    private void Turn(float share)
    {
        maxPercent = LoadingFragment.Wrap(maxPercent + share);
        minPercent = LoadingFragment.Wrap(maxPercent - disparity * direction);
        RefreshImages();
    }
}
