using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>Sparks and dust of crashes.</summary>
public class VehicleEffectsManager : Behaviour
{
    private readonly List<(double Time, Vector3 Place)> collisions = [];
    private int currentFree;

    /// <summary>They take turns, so that one may still fly while the next begins.</summary>
    public Particles[] collisionEffect = [];

    /// <summary>Whose crashes are shown.</summary>
    public Vehicle? vehicle;

    // Blows that come so soon and so near are one: metres and seconds.
    public float minDistance = 0.4f;
    public float minTime = 0.2f;

    public virtual void StopAllEffects()
    {
        StopAllTasks();
        foreach (var effect in collisionEffect)
        {
            effect.Stop();
            effect.Clear();
        }
    }

    protected override void Created() => vehicle?.VehicleCollision += Show;

    protected override void Destroyed() => vehicle?.VehicleCollision -= Show;

    private void Show(in Contact collision)
    {
        if (collisionEffect.Length == 0 || collision.Points.IsEmpty)
            return;

        var (place, away) = (collision.Points[0].Place, collision.Points[0].Normal);
        if (Vector3.Dot(away, collision.RelativeVelocity) > 0)
            away = -away;

        if (!IsNews(place))
            return;

        collisions.Add((Clock.Now, place));
        RunTask(Play(place, away));
    }

    /// <summary>A frame later, when both have parted.</summary>
    private IEnumerator<Wait> Play(Vector3 place, Vector3 away)
    {
        yield return Wait.Frame;
        var effect = collisionEffect[currentFree];
        currentFree = (currentFree + 1) % collisionEffect.Length;
        effect.Transform.Place(place + Vector3.UnitY, Maths.LookAlong(away));
        effect.Play();
    }

    private bool IsNews(Vector3 place)
    {
        double now = Clock.Now;
        collisions.RemoveAll(known => now - known.Time >= minTime);
        foreach (var known in collisions)
        {
            if (Vector3.Distance(known.Place, place) < minDistance)
                return false;
        }

        return true;
    }
}
