namespace VirovovIror.Multiplayer;

/// <summary>Which version of matches this game plays: only equal ones meet. For developers.</summary>
public class MultiplayerVersionLabel : Behaviour
{
    protected override void Switched(bool on)
    {
        if (on && MultiplayerModule.isInDebugMode)
            Object.Get<Label>()?.SetTextDirectly(MultiplayerModule.multiplayerVersion);
        else if (on)
            Object.Active = false;
    }
}
