namespace VirovovIror;

/// <summary>For an obstacle that consists of several parts.</summary>
public class StaticBatchingAfterLevelLoadedObstacles : StaticBatchingAfterLevelLoaded;
