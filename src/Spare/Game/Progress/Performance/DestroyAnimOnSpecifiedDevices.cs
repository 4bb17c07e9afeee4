using Kerbline.Engine.Animation;

namespace Performance;

/// <summary>The same for something that moves: it begins anew when it comes back.</summary>
public class DestroyAnimOnSpecifiedDevices : DestroyOnSpecifiedDevices
{
    /// <summary>Trigger of the state player below it.</summary>
    public string resetAnimName = "";

    protected override void SetActive(bool on)
    {
        base.SetActive(on);
        if (on)
            Object.GetInChildren<StatePlayer>()?.Trigger(resetAnimName);
    }
}
