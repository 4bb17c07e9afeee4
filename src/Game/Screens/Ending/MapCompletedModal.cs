using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Every mission of a pack has its star: names the place that the player now knows by heart.</summary>
public class MapCompletedModal : ModalWindow
{
    /// <summary>{0} is the phrase for the place.</summary>
    public Label descriptionLabel = null!;

    // Packs are named after their place, up to the first underscore.
    public string drivingLicense = "DrivingLicense";
    public string halvesk = "Halvesk";
    public string winterHills = "WinterHills";
    public string lakeSide = "LakeSide";
    public string lasVegas = "LasVegas";
    public string newYork = "NewYorkTimesSquare";
    public string miami = "Miami";
    public string frozenLake = "FrozenLake";
    public string tokyo = "Tokyo";

    protected override void OnWillShow()
    {
        base.OnWillShow();
        string? place = GameplaySettings.MissionPack.Value?.PackName.Split('_')[0];
        (string Name, string Phrase)[] phrases =
        [
            (drivingLicense, "ofTheTutorial"), (halvesk, "inCalifornia"), (winterHills, "inAspen"), (lakeSide, "inCanada"),
            (lasVegas, "inLasVegas"), (newYork, "inNewYork"), (miami, "inMiami"), (frozenLake, "onFrozenLake"), (tokyo, "inToyko")
        ];
        if (Array.Find(phrases, entry => entry.Name == place) is { Phrase: { } phrase })
            descriptionLabel.SetParameter(0, Core.Locale.GetString(phrase));
    }
}
