namespace VirovovIror.Cameras;

/// <summary>Turns the outside camera towards a point and back, while its rig goes on as ever. One of the two at a time.</summary>
internal sealed class LookAnimation(CarCameras rig)
{
    private const float backTime = 0.5f; // seconds

    private FrameTask? running;
    private bool looksAt;

    public void At(Vector3 point, float duration)
    {
        if (!Begins(lookingAt: true))
            return;

        looksAt = true;
        running = rig.RunTask(LookAt(point, duration));
    }

    public void Back()
    {
        if (!Begins(lookingAt: false))
            return;

        looksAt = false;
        running = rig.RunTask(LookFrom());
    }

    /// <summary>The same animation goes on; the other one is broken off.</summary>
    private bool Begins(bool lookingAt)
    {
        if (running is not { IsDone: false })
            return true;

        if (looksAt == lookingAt)
            return false;

        running.Stop();
        return true;
    }

    private IEnumerator<Wait> LookAt(Vector3 point, float duration)
    {
        const float enough = 0.3f; // degrees
        var eye = rig.camera.Transform;
        double start = Clock.RealNow;
        for (float passed = 0; passed < duration; passed = (float)(Clock.RealNow - start))
        {
            var wanted = Maths.LookAlong(point - rig.Transform.Position);
            if (Maths.Angle(eye.Forward, Vector3.Transform(Vector3.UnitZ, wanted)) < enough)
                break;

            eye.Rotation = Quaternion.Lerp(eye.Rotation, wanted, Math.Clamp(passed * 0.3f, 0, 1));
            yield return Wait.Frame;
        }

        rig.OnCrashAnimationFinished();
    }

    private IEnumerator<Wait> LookFrom()
    {
        var eye = rig.camera.Transform;
        var from = eye.LocalRotation;
        double start = Clock.RealNow;
        for (float passed = 0; passed < backTime; passed = (float)(Clock.RealNow - start))
        {
            eye.LocalRotation = Quaternion.Lerp(from, Quaternion.Identity, passed / backTime);
            yield return Wait.Frame;
        }

        eye.LocalRotation = Quaternion.Identity;
        rig.OnCrashAnimationFinished();
    }
}
