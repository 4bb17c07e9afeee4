namespace VirovovIror;

/// <summary>Hides its object in some mission packs.</summary>
public class DisableObjectInMode : Behaviour
{
    /// <summary>Names of packs.</summary>
    public string[] levelGroup = [];

    protected override void Switched(bool on)
    {
        if (on && levelGroup.Contains(GameplaySettings.MissionPack.Value?.PackName))
            Object.Active = false;
    }
}
