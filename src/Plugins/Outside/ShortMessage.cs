using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Plugins.Outside;

/// <summary>A line that a phone shows over everything for some seconds. The next one takes its place.</summary>
public sealed class ShortMessage : Behaviour
{
    public const string Template = "Outside/ShortMessage";

    private const float time = 3.5f; // seconds

    public Label text = null!;

    private double end;

    public static void Show(string message)
    {
        if (live.Value.Alive() is not { } line)
        {
            if (Assets.Load<SceneObject>(Template) is not { } template)
                return;

            var root = World.Copy(template);
            World.KeepAcrossLoads(root);
            live.Value = line = root.Get<ShortMessage>()!;
        }

        line.text.SetTextDirectly(message);
        line.end = Clock.RealNow + time;
        line.Object.Active = true;
    }

    protected override void Frame()
    {
        if (Clock.RealNow > end)
            Object.Active = false;
    }

    private static readonly PerRun<ShortMessage?> live = new();
}
