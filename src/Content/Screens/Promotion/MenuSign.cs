using Kerbline.Content.Look;
using Kerbline.Content.Promotion;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>
/// Moves a sign of the menu: the vehicle rolls in from the left, stands, and rocks now and then. The outside layer says what it shows; while it
/// shows nothing the sign is gone.
/// </summary>
public sealed class MenuSign : Behaviour
{
    private const float rollTime = 0.35f, rockPause = 8, rockTime = 0.6f; // seconds
    private const float rollWay = 120, rockAngle = 2.5f;

    private double since;
    private bool isShown;

    public CoreUIInteractiveIcon icon = null!;
    public PictureWidget vehicle = null!;
    public PlateWidget ground = null!;
    public Label thing = null!;

    /// <summary>For pictures.</summary>
    internal void ShowSample(string item)
    {
        var shown = Promoted.All.First(thing => thing.Item == item);
        vehicle.Picture = Assets.Load<Picture>(shown.SignPath);
        Dress(shown);
        since = -rollTime;
    }

    protected override void Created()
    {
        icon.IconShowEvent += _ => OnIconShown();
        icon.IconHideEvent += (_, _) => Show(false);
        icon.ShowIconFailEvent += (_, _) => Show(false);
        Show(isShown);
    }

    protected override void Frame()
    {
        if (!isShown)
            return;

        float time = (float)(Clock.RealNow - since);
        float left = Math.Clamp(1 - time / rollTime, 0, 1);
        float rocking = time % rockPause - (rockPause - rockTime);
        float angle = time > rollTime && rocking > 0 ? rockAngle * MathF.Sin(rocking / rockTime * 2 * MathF.Tau) * (1 - rocking / rockTime) : 0;
        vehicle.Area.Position = new Vector2(-rollWay * left * left, vehicle.Area.Position.Y);
        vehicle.Transform.LocalAngles = new Vector3(0, 0, angle);
    }

    private void OnIconShown()
    {
        var shown = Promoted.All.FirstOrDefault(thing => thing.Item == icon.Appid);
        if (shown != null)
            Dress(shown);
        else
            Dress(Palette.Special, PMMGAppList.mgAppList.FirstOrDefault(other => other.appId == icon.Appid)?.title ?? "");

        since = Clock.RealNow;
    }

    private void Dress(Promoted shown) => Dress(shown.Pack == null ? Palette.Special : Palette.Go, shown.Item);

    private void Dress(Color color, string name)
    {
        ground.Style = new PlateStyle(Color.Lerp(color, Palette.Ink, 0.82f)) { FillBelow = Color.Lerp(color, Palette.Ink, 0.5f), Radius = 12 };
        thing.SetListed(name);
        Show(true);
    }

    private void Show(bool on)
    {
        isShown = on;
        var group = Object.GetOrAdd<ElementGroup>();
        (group.Opacity, group.Interactive, group.TakesPointers) = (on ? 1 : 0, on, on);
    }
}
