using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;
using VirovovIror.UI;

namespace VirovovIror.Controls;

/// <summary>
/// Shows a new player how to move a steering wheel on the screen: a sign slides beside it until the wheel is touched. A lesson asks for it by
/// a saved flag; once seen, it never comes back.
/// </summary>
public class SteeringWheelHelp : Element
{
    public enum HelpAnimationType
    {
        Linear = 0,
        Round = 1,
    }

    private const float hideDelay = 2; // real seconds
    private const float fadeTime = 0.5f;

    private static readonly PerRun<Dictionary<string, bool>> cachedValue = new(() => []);

    /// <summary>Key of the saved flag that asks for the hint.</summary>
    public string propertyName = "";

    /// <summary>The wheel; it tells when it is touched.</summary>
    public SceneObject? wheelObject;

    /// <summary>What slides.</summary>
    public Transform? slide;
    public HelpAnimationType animationType;

    /// <summary>From the time to the share of the way.</summary>
    public Curve curve = Curve.Straight(Vector2.Zero, Vector2.One);
    public float speed = 1;
    public Vector3 minAnimationPosition;
    public Vector3 maxAnimationPosition;

    /// <summary>Of a round way; angles in degrees.</summary>
    public Vector2 circleCenterOffset;
    public Vector2 minMaxAnimationAngle;
    public float animationRadius;

    private SmartProperty<bool> property = null!; // these from Created on
    private SmartProperty<bool> isFirstShow = null!;
    private ElementGroup group = null!;
    private IBeginDragAction? wheel;
    private FrameTask? hiding;
    private bool isShown;

    public void Show() => Set(true);

    public void Hide() => Set(false);

    /// <summary>The player has understood it: it stays for a moment and fades.</summary>
    public void HideWithDelay()
    {
        if (isShown && hiding is not { IsDone: false })
            hiding = RunTask(Fade());
    }

    protected override void Created()
    {
        group = Object.GetOrAdd<ElementGroup>();
        Set(false);
        wheel = wheelObject?.Get<IBeginDragAction>();
        wheel?.BeginDragAction += HideWithDelay;
        isFirstShow = Core.Data.GetProperty(propertyName + "_isFirstShow", true, Persistence.LocalName);
        property = Core.Data.GetProperty(propertyName, false, Persistence.LocalName);
        cachedValue.Value.TryAdd(propertyName, !isFirstShow.Value);
        property.ValueChanged += Follow;
        Follow(property.Value);
    }

    protected override void Destroyed()
    {
        property.ValueChanged -= Follow;
        wheel?.BeginDragAction -= HideWithDelay;
    }

    protected override void Frame()
    {
        if (!isShown || slide.Alive() is not { } sign)
            return;

        float share = curve.At((float)(Clock.Now * speed % 1));
        if (animationType == HelpAnimationType.Linear)
        {
            sign.LocalPosition = Vector3.Lerp(minAnimationPosition, maxAnimationPosition, share);
            return;
        }

        var (sine, cosine) = MathF.SinCos(Maths.Lerp(minMaxAnimationAngle.X, minMaxAnimationAngle.Y, share) * MathF.PI / 180);
        var place = circleCenterOffset + new Vector2(cosine, sine) * animationRadius;
        sign.LocalPosition = new Vector3(place, sign.LocalPosition.Z);
    }

    /// <summary>Once for each time the flag is raised.</summary>
    private void Follow(bool wanted)
    {
        if (wanted && !cachedValue.Value[propertyName])
        {
            isFirstShow.Value = false;
            Show();
        }
        else
        {
            Hide();
        }

        cachedValue.Value[propertyName] = wanted;
    }

    private void Set(bool shown)
    {
        hiding?.Stop();
        isShown = shown;
        group.Opacity = shown ? 1 : 0;
        group.TakesPointers = shown;
    }

    private IEnumerator<Wait> Fade()
    {
        yield return Wait.RealSeconds(hideDelay);
        for (float time = 0; time < fadeTime; time += Clock.RealDelta)
        {
            group.Opacity = 1 - time / fadeTime;
            yield return Wait.Frame;
        }

        isShown = false;
        group.Opacity = 0;
        group.TakesPointers = false;
    }
}
