namespace VirovovIror.Levels;

/// <summary>
/// Shows one of the seasonal things on and below its object: the one for the season, else the one for every day.
/// </summary>
public class SeasonalObjectsEnabler : Behaviour
{
    public const string paramName = "SEASON_DECORATIONS";

    private SeasonalObject[] myObjects = [];

    protected override void Created()
    {
        myObjects = Object.GetAllInChildren<SeasonalObject>();
        foreach (var item in myObjects)
            item.Object.Active = false;
    }

    protected override void Started()
    {
        var season = ChosenSeason.Current;
        var everyDay = Array.FindLast(myObjects, item => item.MyType == ObjectSeason.Default);
        var chosen = season == ObjectSeason.Default ? everyDay : Array.Find(myObjects, item => item.MyType == season) ?? everyDay;
        if (chosen != null)
            chosen.Object.Active = true;
    }
}
