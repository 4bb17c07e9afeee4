using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>Takes things away for the time of the lesson.</summary>
public class DisableObjects : TutorialBehaviour
{
    private SceneObject[] found = [];

    public string[] objectsToDisable = [];

    public override void CacheData() => found = [.. objectsToDisable.Select(name => FindObject(name)).OfType<SceneObject>()];

    public override void DestroyData() => Switch(true);

    protected override void Enter(StatePlayer lesson) => Switch(false);

    private void Switch(bool on)
    {
        foreach (var item in found)
            item.Alive()?.Active = on;
    }
}
