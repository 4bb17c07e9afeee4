using PM;

/// <summary>Shows the ground for small signs over the game while at least one of them needs it. Each use is given back once.</summary>
public static class PMCameraControler
{
    public static void EnableTarvoCamera() => Change(1);

    public static void DisableTarvoCamera() => Change(-1);

    /// <summary>When the ground has just been made.</summary>
    public static void UpdateCamera() => TarvoCameraScript.Instance?.Shown = cameraSemafor.Value > 0;

    private static void Change(int by)
    {
        cameraSemafor.Value += by;
        PMLogger.Log($"PMCameraControler {(by > 0 ? nameof(EnableTarvoCamera) : nameof(DisableTarvoCamera))} {cameraSemafor.Value}", PMLogLevel.LOW);
        UpdateCamera();
    }

    private static readonly PerRun<int> cameraSemafor = new();
}
