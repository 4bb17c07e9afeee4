using Kerbline.Engine.Drawing;

namespace VirovovIror.Waypoints;

/// <summary>A ring of particles of one size. Yellow lets it wait, green shows its success.</summary>
public class ParticleWaypointVisualCircle : WaypointVisual
{
    private static readonly Color green = new(0, 1, 0);
    private static readonly Color yellow = new(1, 0.92156863f, 0.015686275f);

    /// <summary>While it waits, and when it was passed.</summary>
    public Particles[] particles = [];
    public Color defaultColor;
    public bool allowColorChanges;

    private Color color;
    private float visibility = 1;

    /// <summary>Cannot be changed.</summary>
    public override Vector3 Size { get => Vector3.One; set => Transform.LocalScale = Vector3.One; }

    public override Vector3 Position { get => Transform.Position; set => Transform.Position = value; }

    public override float Visibility { get => visibility; set => visibility = Math.Clamp(value, 0, 1); }

    public override bool Enabled
    {
        get => Object.ActiveInScene;
        set
        {
            if (value)
                ShowSuccess(false);

            Object.Active = value;
        }
    }

    public override Color Color
    {
        get => color;
        set
        {
            color = value;
            if (!allowColorChanges)
                return;

            if (value.IsNear(green))
                ShowSuccess(true);
            else if (value.IsNear(yellow))
                ShowSuccess(false);
        }
    }

    public override Color DefaultColor => defaultColor;

    /// <summary>Metres of each particle at its birth.</summary>
    public void SetStartSize(float size)
    {
        foreach (var system in particles)
            system.StartSize = new Spread(size);
    }

    protected override void Created()
    {
        Transform.LocalScale = Vector3.One;
        ShowSuccess(false);
    }

    private void ShowSuccess(bool isPassed)
    {
        if (particles is not [var waiting, var passed, ..])
            return;

        waiting.Loop = !isPassed;
        waiting.Object.Active = true;
        if (isPassed)
            waiting.Stop(childrenToo: false);
        else
            waiting.Play(childrenToo: false);

        if (passed.Object.Active == isPassed)
            return;

        passed.Object.Active = isPassed;
        if (isPassed)
            passed.Play();
    }
}
