namespace Velmorin.States;

/// <summary>Gives memory back between states, spread over frames so that the loading screen goes on moving.</summary>
internal static class Memory
{
    public static IEnumerator<Wait> Release()
    {
        yield return Wait.Frame;
        Core.UI?.CleanUpCanvases();
        yield return Assets.UnloadUnused();
        yield return Wait.Frame;
    }
}
