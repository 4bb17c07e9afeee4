namespace Velmorin;

/// <summary>Lasts as long as an operation of the engine, and tells how far it is.</summary>
public class AsyncOperationYieldInstruction(Operation asyncOperation) : WaitObject
{
    private float lastCheckedProgress;

    /// <summary>0 to 1.</summary>
    public event Action<float>? ProgressChangedTo;

    public override bool KeepWaiting
    {
        get
        {
            UpdateProgress();
            return !asyncOperation.IsDone;
        }
    }

    public void UpdateProgress()
    {
        if (asyncOperation.Progress == lastCheckedProgress)
            return;

        lastCheckedProgress = asyncOperation.Progress;
        ProgressChangedTo?.Invoke(lastCheckedProgress);
    }
}

public sealed class WaitForSceneLoad(string sceneName, bool additive = true) : AsyncOperationYieldInstruction(Scenes.Load(sceneName, additive));

public sealed class WaitForSceneUnload(Scene scene) : AsyncOperationYieldInstruction(Scenes.Unload(scene));
