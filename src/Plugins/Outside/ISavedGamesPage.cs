namespace Kerbline.Plugins.Outside;

/// <summary>The page of saved games, for whoever only wants to know one of them.</summary>
public interface ISavedGamesPage
{
    const string WindowKey = "SavedGames";

    /// <param name="names">What there is to choose from.</param>
    /// <param name="answer">Once. Null: the player has closed the page.</param>
    void Pick(IReadOnlyList<string> names, Action<string?> answer);
}
