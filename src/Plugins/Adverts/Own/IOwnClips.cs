using Kerbline.Plugins.Outside;

namespace PM;

/// <summary>Shows clips about packs and vehicles of this game. Whoever knows them sets <see cref="Current"/>.</summary>
public interface IOwnClips
{
    static IOwnClips? Current { get => current.Value; set => current.Value = value; }

    /// <summary>There is something to show.</summary>
    bool HasClip { get; }

    /// <param name="variant">The place that asks.</param>
    /// <param name="end">Told once, never inside the call: Completed, Left or ShowFailed.</param>
    void Show(string variant, Action<AdvertNews> end);

    private static readonly PerRun<IOwnClips?> current = new();
}
