using Kerbline.Engine.Interface;
using PM;

/// <summary>
/// The ground on which small signs lie over the game: one unit is one pixel of the window, from its lower left. When the window changes, all
/// that lies here finds its place anew.
/// </summary>
public sealed class TarvoCameraScript : Behaviour
{
    public const string ObjectName = "TarvoCamera";

    private const int Checks = 50;
    private const float BetweenChecks = 0.1f; // seconds

    private Sheet ground = null!;

    public static TarvoCameraScript? Instance => live.Value.Alive();

    /// <summary>Half of the window's height, in pixels.</summary>
    public int Size { get; private set; }

    public bool Shown { get => ground.Enabled; set => ground.Enabled = value; }

    /// <summary>Finds it, or makes it.</summary>
    public static TarvoCameraScript Open(Transform parent)
    {
        var known = Instance ?? new SceneObject(ObjectName, parent).Add<TarvoCameraScript>();
        PMCameraControler.UpdateCamera();
        return known;
    }

    public static void RecalculateCameraSizeNow() => Instance?.RecalculateSizeNow();

    /// <summary>In two frames, when the window has its new size.</summary>
    public static void RecalculateCameraSize()
    {
        if (Instance is not { } known)
            return;

        known.RunTask(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.EndOfFrame;
            yield return Wait.EndOfFrame;
            known.RecalculateSizeNow();
        }
    }

    public void RecalculateSizeNow()
    {
        int target = Display.Height / 2;
        var pixels = new Vector2(Display.Width, Display.Height);
        if (Size == target && ground.ReferenceSize == pixels)
            return;

        if (PMLogger.DEBUG)
            PMLogger.Log($"Screen size changed. New camera size: {target} (was: {Size}). Time: {Clock.RealNow:0.0}", context: this);

        (Size, ground.ReferenceSize) = (target, pixels);
        RunTask(Reposition());
        PMCrossPromoObject.Instance?.UpdateSize();
    }

    protected override void Created()
    {
        live.Value = this;
        ground = Object.Add<Sheet>(sheet => sheet.Order = OverlayLayers.Icons);
        Display.Resized += RecalculateCameraSize;
        RunTask(Settle());
    }

    protected override void Destroyed() => Display.Resized -= RecalculateCameraSize;

    private IEnumerator<Wait> Settle()
    {
        for (int check = 0; check < Checks; check++)
        {
            RecalculateSizeNow();
            yield return Wait.RealSeconds(BetweenChecks);
        }
    }

    private static IEnumerator<Wait> Reposition()
    {
        yield return Wait.EndOfFrame;
        PMInteractiveIconsManager.RepositionIcons();
    }

    private static readonly PerRun<TarvoCameraScript?> live = new();
}
