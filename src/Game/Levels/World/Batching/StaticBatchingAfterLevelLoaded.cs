namespace VirovovIror;

/// <summary>Joins its models at once, and anew whenever a level has been loaded: by then its elements stand where the level wants them.</summary>
public class StaticBatchingAfterLevelLoaded : StaticBatchingAtStart
{
    protected override void Created() => GameManager.Instance?.LevelLoaded += Batch;

    protected override void Destroyed() => GameManager.Instance?.LevelLoaded -= Batch;
}
