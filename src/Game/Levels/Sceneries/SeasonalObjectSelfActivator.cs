namespace VirovovIror.Levels;

/// <summary>Its object is there only in one season.</summary>
public class SeasonalObjectSelfActivator : Behaviour
{
    public ObjectSeason myType;

    protected override void Started()
    {
        if (ChosenSeason.Current != myType)
            Object.Active = false;
    }
}
