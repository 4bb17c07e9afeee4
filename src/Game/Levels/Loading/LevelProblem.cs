namespace VirovovIror.Gameplay;

/// <summary>Why a level cannot be played.</summary>
/// <param name="textKey">Key of the sentence that tells the player.</param>
/// <param name="detail">For the log.</param>
internal sealed class LevelProblem(string textKey, string detail) : Exception(detail)
{
    public const string Title = "levelNotPlayable";
    public const string NothingChosen = "levelNotChosen";
    public const string Missing = "levelMissing";
    public const string NoScenery = "levelNoScenery";
    public const string NoVehicle = "levelNoVehicle";
    public const string NoFinish = "levelNoFinish";
    public const string Broken = "levelBroken";

    public string TextKey => textKey;
}
