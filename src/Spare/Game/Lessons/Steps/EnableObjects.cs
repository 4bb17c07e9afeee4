using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>Brings back what an earlier step has taken away.</summary>
public class EnableObjects : TutorialBehaviour
{
    private SceneObject[] found = [];

    public string[] objectsToEnable = [];

    public override void CacheData() => found = [.. objectsToEnable.Select(name => FindObject(name)).OfType<SceneObject>()];

    protected override void Enter(StatePlayer lesson)
    {
        foreach (var item in found)
            item.Alive()?.Active = true;
    }
}
