namespace Kerbline.Engine;

/// <summary>Counts frames and works out their rate once a second. Without a window it is that of the stepped frames, on any machine.</summary>
internal sealed class FrameRateMeter
{
    private double since = Clock.RealNow;
    private int frames;

    public float PerSecond { get; private set; }

    public void Count()
    {
        frames++;
        double passed = Clock.RealNow - since;
        if (passed < 1)
            return;

        PerSecond = (float)(frames / passed);
        frames = 0;
        since += passed;
    }
}
