using Kerbline.Engine.Interface;
using PM;
using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>A window whose panel moves by itself, over a mask that grows dark.</summary>
public abstract class UIManagerWUM : ModalWindow
{
    private const float darkness = 0.5f, maskTime = 0.2f, below = -1000;

    private FrameTask? moving, darkening;

    /// <summary>Null: the panel does not move.</summary>
    public ElementGroup? canvasGroup;
    public Area rectTranform = null!;

    /// <summary>Null: nothing grows dark.</summary>
    public Widget? _MaskBg;

    public void Show(Jtran type)
    {
        Show();
        if (canvasGroup is { } panel)
            Run(ref moving, In(type, panel));

        if (_MaskBg is { } mask)
            Run(ref darkening, Change(maskTime, EasePMGUI.Linear, share => mask.Color = Color.Black.WithAlpha(darkness * share)));
    }

    public void Hide(Jtran type)
    {
        if (_MaskBg is { } mask)
            Run(ref darkening, Change(maskTime, EasePMGUI.Linear, share => mask.Color = Color.Black.WithAlpha(darkness * (1 - share))));

        if (canvasGroup is { } panel)
            Run(ref moving, Out(type, panel));
        else
            Hide();
    }

    private IEnumerator<Wait> In(Jtran type, ElementGroup panel)
    {
        switch (type)
        {
            case Jtran.Fade:
                yield return Wait.For(Change(0.25f, EasePMGUI.Linear, share => panel.Opacity = share));
                break;
            case Jtran.Move:
                yield return Wait.For(Change(0.8f, EasePMGUI.EaseOutElastic, (passed, share) =>
                    (rectTranform.Position, panel.Opacity) = (new Vector2(0, below * (1 - share)), Math.Min(1, passed / 0.3f))));
                break;
            default:
                yield return Wait.For(Change(0.2f, EasePMGUI.Linear, share => Scale(1.1f * share)));
                yield return Wait.For(Change(0.1f, EasePMGUI.Linear, share => Scale(1.1f - 0.15f * share)));
                yield return Wait.For(Change(0.05f, EasePMGUI.Linear, share => Scale(0.95f + 0.05f * share)));
                break;
        }
    }

    private IEnumerator<Wait> Out(Jtran type, ElementGroup panel)
    {
        yield return Wait.For(type switch
        {
            Jtran.Fade => Change(0.25f, EasePMGUI.Linear, share => panel.Opacity = 1 - share),
            Jtran.Move => Change(0.3f, EasePMGUI.EaseInOutQuint, (passed, share) =>
                (rectTranform.Position, panel.Opacity) = (new Vector2(0, below * share), 1 - Math.Min(1, passed / 0.3f))),
            _ => Change(0.15f, EasePMGUI.Linear, share => Scale(1 - share))
        });
        HideWithoutTransition(Rest, Rest);

        // As it was, for the next time.
        void Rest()
        {
            Scale(1);
            (rectTranform.Position, panel.Opacity) = (Vector2.Zero, 1);
        }
    }

    private void Scale(float scale) => rectTranform.Transform.LocalScale = new Vector3(Math.Max(scale, 0.001f), Math.Max(scale, 0.001f), 1);

    private void Run(ref FrameTask? task, IEnumerator<Wait> steps)
    {
        task?.Stop();
        task = RunTask(steps);
    }

    private static IEnumerator<Wait> Change(float time, EasePMGUI ease, Action<float> set) => Change(time, ease, (_, share) => set(share));

    /// <param name="time">Real seconds.</param>
    /// <param name="ease">How it gains and loses speed.</param>
    /// <param name="set">Gets the time that has passed, and the share of the way; 1 exactly at the end.</param>
    private static IEnumerator<Wait> Change(float time, EasePMGUI ease, Action<float, float> set)
    {
        for (double begin = Clock.RealNow; Clock.RealNow - begin is var passed && passed < time;)
        {
            set((float)passed, EquationsPMGUI.ChangeFloat((float)passed, 0, 1, time, ease));
            yield return Wait.Frame;
        }

        set(time, 1);
    }
}
