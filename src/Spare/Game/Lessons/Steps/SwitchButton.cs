using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>Base of the steps that switch a control on or off; afterwards it is on.</summary>
public abstract class SwitchButton(bool on) : TutorialBehaviour
{
    private Button? button;

    /// <summary>The control, or what it lies in.</summary>
    public string gameObjectName = "";

    public override void CacheData() => button = FindObject(gameObjectName)?.GetInChildren<Button>();

    public override void DestroyData() => button.Alive()?.Enabled = true;

    protected override void Enter(StatePlayer lesson) => button.Alive()?.Enabled = on;
}

public class DisableButton() : SwitchButton(on: false);

public class EnableButton() : SwitchButton(on: true);
