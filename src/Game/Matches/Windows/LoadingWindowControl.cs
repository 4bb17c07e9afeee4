using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace OBRIN;

/// <summary>A wheel that turns while something is on its way. Mostly a part of another window.</summary>
public class LoadingWindowControl : ModalWindow
{
    private FrameTask? rotation;

    public Widget rotatingSprite = null!;
    public Label? loadingTextLabel;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 180;

    /// <param name="speed">See <see cref="rotationSpeed"/>.</param>
    public void Show(float speed)
    {
        Object.Active = true;
        loadingTextLabel?.SetText("loadingText");
        rotationSpeed = speed;
        StartRotation();
    }

    public new void Hide()
    {
        StopRotation();
        Object.Active = false;
    }

    public void StartRotation()
    {
        StopRotation();
        if (IsWorking)
            rotation = RunTask(Rotate());
    }

    public void StopRotation() => rotation?.Stop();

    protected override void OnWillShow()
    {
        base.OnWillShow();
        StartRotation();
    }

    private IEnumerator<Wait> Rotate()
    {
        while (true)
        {
            rotatingSprite.Transform.LocalAngles += new Vector3(0, 0, rotationSpeed * Clock.RealDelta);
            yield return Wait.Frame;
        }
    }
}
