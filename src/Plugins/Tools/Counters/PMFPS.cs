using System.Globalization;

namespace PM;

/// <summary>Pictures per second: now, and over the last samples. It measures from the start on, shown or not.</summary>
public sealed class PMFPS : PMCounter
{
    private const int MeasurePointsCount = 40;

    private readonly (int Frame, double Time)[] stamps = new (int, double)[MeasurePointsCount];
    private readonly float[] rates = new float[MeasurePointsCount];
    private int noted, next, frames;
    private double lastTime;
    private float refreshFrequency = 0.5f; // seconds between two samples

    public PMFPS() => (displayLinesCount, counterWidthRatio) = (5, 0.21f);

    public static PMFPS? Instance => live.Value.Alive();

    public static bool IsFpsShown => Instance is { IsShown: true };

    /// <summary>Since the last sample.</summary>
    public float Fps => Clock.RealNow > lastTime ? frames / (float)(Clock.RealNow - lastTime) : 0;

    public float AverageFPS { get; private set; }

    /// <summary>Since the last reset, as the next one.</summary>
    public float MinFPS { get; private set; }

    public float MaxFPS { get; private set; }

    public static void ShowFPS()
    {
        if (Instance == null)
            new SceneObject(nameof(PMFPS), PluginManager.Instance?.Transform).Add<PMFPS>();

        Instance!.displayPosition = GetDisplayPosition(PMRemoteParameters.PM_FPS_POS);
        Instance.Show();
    }

    public static void HideFPS() => Instance?.Hide();

    /// <summary>Loading is not what one wants to see: the worst value is forgotten some times after it.</summary>
    /// <param name="delay">Seconds of the game before each time.</param>
    /// <param name="times">0: once, right now.</param>
    public static void ResetMinimumFPS(float delay, int times)
    {
        if (Instance is not { } counter)
            return;

        if (delay > 0)
            counter.RunTask(counter.ForgetMinimum(delay, times));
        else
            counter.MinFPS = counter.MaxFPS;
    }

    public override void Reset()
    {
        (noted, next, AverageFPS, MinFPS, MaxFPS) = (0, 0, 0, 0, 0);
        Array.Clear(rates);
    }

    protected override void Created()
    {
        base.Created();
        live.Value = this;
        RunTask(Measure());
        if (PluginManager.IsPluginManagerReady)
            PluginManagerReady();
        else
            PluginManager.PluginManagerIsReadyEvent += PluginManagerReady;
    }

    private static void PluginManagerReady() => ResetMinimumFPS(5, 3);

    protected override void Frame() => frames++;

    protected override void UpdateParameters()
    {
        if (float.TryParse(PluginManager.GetRemoteParameter(PMRemoteParameters.PM_FPS_FRQ), NumberStyles.Float, CultureInfo.InvariantCulture, out float frequency)
            && frequency is > 0 and < float.PositiveInfinity)
            refreshFrequency = frequency;

        bool isWanted = PluginManager.GetRemoteParameter(PMRemoteParameters.PM_SHOW_FPS).ToUpperInvariant() == "TRUE";
        if (isWanted)
            ShowFPS();
        else
            Hide();
    }

    private IEnumerator<Wait> Measure()
    {
        int all = 0;
        while (true)
        {
            if (frames > 0 && Fps is > 0 and var rate)
            {
                all += frames;
                Note(rate, all);
                (frames, lastTime) = (0, Clock.RealNow);
                if (IsShown)
                    Tell(rate);
            }

            yield return Wait.RealSeconds(refreshFrequency);
        }
    }

    private void Note(float rate, int all)
    {
        stamps[next] = (all, Clock.RealNow);
        rates[next] = rate;
        next = (next + 1) % MeasurePointsCount;
        noted = Math.Min(noted + 1, MeasurePointsCount);
        var oldest = stamps[noted < MeasurePointsCount ? 0 : next];
        AverageFPS = noted < 2 ? rate : (all - oldest.Frame) / (float)(Clock.RealNow - oldest.Time);
        MinFPS = MinFPS == 0 ? rate : Math.Min(MinFPS, rate);
        MaxFPS = Math.Max(MaxFPS, rate);
    }

    private void Tell(float rate)
    {
        float least = rate;
        for (int i = 0; i < noted; i++)
            least = Math.Min(least, rates[i]);

        Write(string.Create(
            CultureInfo.InvariantCulture, $"FPS: {rate:F}\nMAX FPS: {MaxFPS:F}\nMIN FPS: {MinFPS:F}\nAVG FPS: {AverageFPS:F1}\nMIN FPS(t): {least:F}"));
    }

    private IEnumerator<Wait> ForgetMinimum(float delay, int times)
    {
        for (int i = 0; i < times; i++)
        {
            yield return Wait.Seconds(delay);
            MinFPS = MaxFPS;
        }
    }

    private static readonly PerRun<PMFPS?> live = new();
}
