namespace VirovovIror.UI;

/// <summary>Where there is a list of other games.</summary>
public class ShowElementWithMoreGamesAvailable : ShowElementByConfiguration
{
    public override bool IsConditionFullfiled() => Core.Adverts.MoreGames.IsAvailable();
}
