using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;

namespace VirovovIror.Cameras;

/// <summary>Makes given things see-through and solid again; others that share their materials stay as they are.</summary>
public class ObjectTransparencyController : Behaviour
{
    private static readonly Color veil = new(0, 0, 0, 0.3f);

    private readonly List<(Drawable Drawable, IReadOnlyList<Material> Solid)> things = [];
    private GameManager? level;
    private Material? clear;
    private bool isTransparent;

    /// <summary>All that is drawn of these objects, from now on. Mirrors get their pictures later, and only the driver sees them.</summary>
    public void Init(IReadOnlyList<SceneObject> objects)
    {
        Forget();
        foreach (var drawable in objects.SelectMany(item => item.GetAllInChildren<Model>(inactiveToo: true)))
        {
            if (drawable.Object.Get<MirrorGlass>() == null)
                things.Add((drawable, drawable.Materials));
        }
    }

    public void SetTransparency(bool on)
    {
        if (isTransparent == on || things.Count == 0)
            return;

        isTransparent = on;
        clear ??= new Material(Shading.SeeThrough) { Color = veil, Order = Material.Blended };
        foreach (var (drawable, solid) in things)
        {
            if (drawable.IsAlive)
                drawable.Materials = on ? [clear] : solid;
        }
    }

    protected override void Created()
    {
        level = GameManager.Instance;
        if (level == null)
            return;

        level.LevelPreload += Forget;
        level.GameRestart += Forget;
        level.GameFinished += Forget;
    }

    protected override void Destroyed()
    {
        Forget();
        if (level.Alive() is not { } known)
            return;

        known.LevelPreload -= Forget;
        known.GameRestart -= Forget;
        known.GameFinished -= Forget;
    }

    private void Forget()
    {
        SetTransparency(false);
        things.Clear();
    }
}
