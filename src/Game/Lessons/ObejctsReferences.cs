namespace VirovovIror.Tutorial;

/// <summary>Finds objects that sleep until a lesson wants them.</summary>
public class ObejctsReferences : Behaviour
{
    /// <summary>Each with a name of its own.</summary>
    public List<SceneObject> objects = [];

    public static ObejctsReferences? Instance => World.Single<ObejctsReferences>(inactiveToo: true);

    /// <summary>Null for a name that is not in the list.</summary>
    public SceneObject? Find(string name) => objects.Find(known => known.Name == name);
}
