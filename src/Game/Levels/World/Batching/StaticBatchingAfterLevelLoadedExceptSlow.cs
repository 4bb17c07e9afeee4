namespace VirovovIror;

/// <summary>For things of a scenery: which of their parts are there may depend on the season or the level.</summary>
public class StaticBatchingAfterLevelLoadedExceptSlow : StaticBatchingAfterLevelLoaded;
