using VirovovIror.Levels;

namespace TarvoGhost;

/// <summary>Marks a level in which a recorded drive is played, or recorded to be played later.</summary>
public class GhostLevelElement : LevelElement
{
    public string ghostAssetToLoad = "";
    public bool loadGhostFileFromResources;

    /// <summary>The player makes the drive that others will follow.</summary>
    public bool recordGhostData;

    /// <summary>Seconds after loading at which it starts; 0: something else starts it.</summary>
    public float delayStart;

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        ghostAssetToLoad = elementParameters.Read(nameof(ghostAssetToLoad), ghostAssetToLoad);
        loadGhostFileFromResources = elementParameters.Read(nameof(loadGhostFileFromResources), loadGhostFileFromResources);
        recordGhostData = elementParameters.Read(nameof(recordGhostData), recordGhostData);
        delayStart = elementParameters.Read(nameof(delayStart), delayStart);
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters![nameof(ghostAssetToLoad)] = ghostAssetToLoad;
        elementParameters[nameof(loadGhostFileFromResources)] = loadGhostFileFromResources;
        elementParameters[nameof(recordGhostData)] = recordGhostData;
        elementParameters[nameof(delayStart)] = delayStart;
    }
}
