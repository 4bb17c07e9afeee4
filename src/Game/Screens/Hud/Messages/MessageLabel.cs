using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Shows one message at a time: it comes in, stays, and is gone.</summary>
public class MessageLabel : Element
{
    private MessageDisplayManager.Message? message;
    private SceneObject? activeIcon;
    private FrameTask? display;

    /// <summary>In the order of <see cref="MessageIcon"/>.</summary>
    public SceneObject[] icons = [];

    /// <summary>Below icon and text; its edge has their colour.</summary>
    public PlateWidget plate = null!;
    public Label label = null!;

    /// <summary>How it comes in.</summary>
    public Effect effect = null!;

    /// <summary>Also when it was broken off.</summary>
    public event Action<MessageDisplayManager.Message>? AnimationFinished;

    /// <param name="duration">Seconds of real time that the text stays.</param>
    /// <param name="animationTime">Seconds to come in.</param>
    /// <param name="message">Text and place.</param>
    public void StartAnimation(float duration, float animationTime, MessageDisplayManager.Message message)
    {
        this.message = message;
        plate.Object.Active = true;
        Area.Position = new Vector2(message.position.X, message.position.Y);
        label.SetTextDirectly(message.text);
        display = RunTask(Display(animationTime, duration));
    }

    public void StopAnimation()
    {
        display?.Stop();
        effect.Stop();
        Finish();
    }

    public void ApplyStyle(MessageStyle style)
    {
        label.Color = style.color;
        plate.Style = plate.Style with { Edge = style.color };
        activeIcon = icons.ElementAtOrDefault((int)style.icon);
        activeIcon?.Active = true;
    }

    public void HideAllIcons()
    {
        foreach (var icon in icons)
            icon.Active = false;
    }

    private IEnumerator<Wait> Display(float animationTime, float duration)
    {
        effect.DurationTime = animationTime;
        effect.Restart();
        yield return Wait.RealSeconds(animationTime + duration);
        Finish();
    }

    private void Finish()
    {
        plate.Object.Active = false;
        HideAllIcons();
        var finished = message;
        message = null;
        if (finished != null)
            AnimationFinished?.Invoke(finished);
    }
}
