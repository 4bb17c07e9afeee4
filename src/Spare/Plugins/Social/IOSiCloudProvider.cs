using PM;

/// <summary>Stands for another phone's store of saved games. There is none here.</summary>
public sealed class IOSiCloudProvider : Behaviour
{
    public void Initialize(Transform? parent)
    {
        if (parent != null)
            Transform.SetParent(parent);

        PMLogger.Log("----> iCloud Init");
    }
}
