using Kerbline.Engine.Drawing;

namespace VirovovIror.Waypoints;

/// <summary>
/// A visual of any meshes, stretched to the wanted size. Fades and colours its own copies of them, never the shared material.
/// </summary>
public class ParticleWaypointVisual : WaypointVisual
{
    /// <summary>Those that are faded and coloured.</summary>
    public Drawable[] renderers = [];

    /// <summary>At rest. Left clear in the template: that of the first mesh.</summary>
    public Color defaultColor = Color.Clear;

    /// <summary>False: the meshes keep their colours.</summary>
    public bool allowColorChanges;

    /// <summary>Metres above the given place, so that nothing flickers on the road.</summary>
    protected const float groundClearance = 0.05f;

    private Color[] defaultColors = [];
    private Color? color;
    private float visibility = 1;

    public override Vector3 Size
    {
        get => StartingBounds.Size * Transform.LocalScale;
        set => Transform.LocalScale = Divide(value, StartingBounds.Size);
    }

    public override Vector3 Position
    {
        get => Transform.Position;
        set => Transform.Position = value + new Vector3(0, groundClearance, 0);
    }

    public override float Visibility
    {
        get => visibility;
        set
        {
            visibility = Math.Clamp(value, 0, 1);
            for (int index = 0; index < defaultColors.Length; index++)
            {
                var own = defaultColors[index];
                var shown = allowColorChanges ? color ?? own : own;
                renderers[index].Set(ValueName.Color, shown.WithAlpha(own.A * value));
            }
        }
    }

    public override Color Color
    {
        get => color ?? defaultColor;
        set
        {
            color = value;
            if (allowColorChanges)
                Visibility = visibility;
        }
    }

    public override Color DefaultColor => defaultColor;

    public override bool Enabled { get => Object.ActiveInScene; set => Object.Active = value; }

    /// <summary>As built, before anybody has stretched it; in its own axes.</summary>
    protected Bounds StartingBounds { get; private set; }

    protected override void Created()
    {
        Transform.LocalScale = Vector3.One;
        StartingBounds = Util.CalculateObjectBounds(Object, Transform.Position, Transform.Rotation);
        InitMaterials();
    }

    /// <summary>Notes the colours of all <see cref="renderers"/>; call it again when they have changed.</summary>
    protected void InitMaterials()
    {
        defaultColors = [.. renderers.Select(renderer => renderer.GetColor(ValueName.Color))];
        if (defaultColor.IsNear(Color.Clear) && defaultColors is [var first, ..])
            defaultColor = first;
    }

    /// <summary>A side without length keeps its scale of 1.</summary>
    protected static Vector3 Divide(Vector3 size, Vector3 by) => new(
        by.X > 0 ? size.X / by.X : 1,
        by.Y > 0 ? size.Y / by.Y : 1,
        by.Z > 0 ? size.Z / by.Z : 1);
}
