using Kerbline.Engine.Drawing;

namespace VirovovIror.Multiplayer;

/// <summary>
/// Makes a car clear as glass while its player is away: nobody can touch it, and the traffic drives through it. It comes back where it is
/// when nothing stands there.
/// </summary>
public class PlayerTransparency : Behaviour
{
    /// <summary>Seconds between two looks for room, and how often it is looked at most.</summary>
    private const float lookTime = 0.2f;
    private const int mostLooks = 10;

    private static readonly PerRun<Material[]> glass = new(() =>
        [new Material(Shading.SeeThrough) { Name = "Away", Order = Material.Blended, Color = new Color(0.2f, 0.2f, 0.2f, 0.3f) }]);

    private readonly List<(Model Model, IReadOnlyList<Material> Materials, bool CastsShadow)> carRenderers = [];
    private readonly List<(BoxShape Box, int Layer)> carColliders = [];
    private readonly Collider[] found = new Collider[1];
    private FrameTask? reset;

    public bool IsTransparent { get; private set; }

    public event Action<bool>? TransparencyChanged;

    /// <summary>Something stands where the car comes back.</summary>
    public event Action? RespawnRequest;

    /// <summary>Once, when the car is whole.</summary>
    public void Initialize(SceneObject sourceObject)
    {
        foreach (var model in sourceObject.GetAllInChildren<Model>())
            carRenderers.Add((model, model.Materials, model.CastsShadow));

        foreach (var box in sourceObject.GetAllInChildren<BoxShape>())
        {
            if (!box.IsVolume)
                carColliders.Add((box, box.Object.Layer));
        }
    }

    /// <summary>Clear at once; solid as soon as there is room.</summary>
    public void SetTransparent(bool transparent)
    {
        reset?.Stop();
        if (transparent)
            SetTransparency(true);
        else if (IsTransparent)
            reset = RunTask(ComeBack());
    }

    private IEnumerator<Wait> ComeBack()
    {
        for (int looks = 0; looks < mostLooks && !HasRoom(); looks++)
        {
            EachHandler.Call(RespawnRequest);
            yield return Wait.Seconds(lookTime);
        }

        SetTransparency(false);
    }

    private bool HasRoom()
    {
        var filter = new CastFilter(Layers.Of(LayerNames.Vehicle, LayerNames.Traffic)) { Except = Object.Get<Body>() };
        foreach (var (box, _) in carColliders)
        {
            var place = box.Transform;
            if (Casts.InBox(new Bounds(place.PointToWorld(box.Centre), box.Size), place.Rotation, filter, found) > 0)
                return false;
        }

        return true;
    }

    private void SetTransparency(bool transparent)
    {
        if (IsTransparent == transparent)
            return;

        IsTransparent = transparent;
        foreach (var (model, materials, castsShadow) in carRenderers)
            (model.Materials, model.CastsShadow) = transparent ? (glass.Value, false) : (materials, castsShadow);

        int passable = Layers.Number(LayerNames.NoVehicleCollisions);
        foreach (var (box, layer) in carColliders)
            box.Object.Layer = transparent ? passable : layer;

        Object.Get<Body>()?.Touches = !transparent;
        EachHandler.Call(TransparencyChanged, transparent);
    }
}
