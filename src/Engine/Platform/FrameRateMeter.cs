namespace Kerbline.Engine;

/// <summary>Counts frames and works out their rate once a second.</summary>
internal sealed class FrameRateMeter
{
    private double since = Clock.Exact;
    private int frames;

    public float PerSecond { get; private set; }

    public void Count()
    {
        frames++;
        double passed = Clock.Exact - since;
        if (passed < 1)
            return;

        PerSecond = (float)(frames / passed);
        frames = 0;
        since += passed;
    }
}
