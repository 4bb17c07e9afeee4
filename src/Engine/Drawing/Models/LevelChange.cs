namespace Kerbline.Engine.Drawing;

/// <summary>
/// Which detail level a thing shows to the main camera, and which one it showed until just now. For a moment both are drawn, each in
/// the pixels that the other leaves out, so that nobody sees a jump.
/// </summary>
internal struct LevelChange
{
    /// <summary>Seconds for each quarter of the pixels.</summary>
    private const double Quarter = 0.06;

    private long lastFrame;
    private double since;
    private int level;

    /// <summary>The level that goes; -1 is the finest.</summary>
    public int Before { get; private set; }

    /// <summary>Once for each picture of the main camera.</summary>
    /// <returns>Quarters of the pixels that show the new level: 1 to 3. 0: all of them.</returns>
    public int Follow(int wanted, long frame, double now)
    {
        if (frame > lastFrame + 1)
            (level, Before) = (wanted, wanted); // nobody has seen the old one

        lastFrame = frame;
        if (wanted != level)
            (Before, level, since) = (level, wanted, now);
        if (Before == level)
            return 0;

        int quarters = 1 + (int)((now - since) / Quarter);
        if (quarters <= 3)
            return quarters;

        Before = level;
        return 0;
    }
}
