namespace PM;

public static class SceneLoading
{
    extension(PMUtils)
    {
        public static string GetLoadedSceneName() => Scenes.Active.Name;

        /// <summary>In place of all that are open.</summary>
        public static void LoadScene(string sceneName) => Scenes.Load(sceneName, additive: false);

        /// <summary>The active one begins anew.</summary>
        public static void ReloadScene() => PMUtils.LoadScene(PMUtils.GetLoadedSceneName());
    }
}
