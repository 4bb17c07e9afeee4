using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>The level's clock beside its stars. It counts up or down as the rules say; the stars stay lit during the whole drive.</summary>
public class StarsBar : Behaviour
{
    /// <summary>Text key in place of a time that never ends.</summary>
    private const string noLimit = "noTimeLimit";

    private GameManager? level;
    private TimeFlow _timeFlow;

    public Label elapsedTime = null!;
    public Star[] stars = [];

    public class Star
    {
        public Effect? starAnimation;
        public SceneObject starOff = null!;
        public SceneObject starOn = null!;
    }

    /// <summary>For a new vehicle: everything from the beginning.</summary>
    public void LevelLoaded()
    {
        StopAllTasks();
        _timeFlow = level?.Time.Flow ?? TimeFlow.Increase;
        bool isEndless = level is { IsInfiniteTime: true };
        Enabled = !isEndless || _timeFlow == TimeFlow.Increase;
        if (!Enabled)
            elapsedTime.SetText(noLimit);
        else
            elapsedTime.SetTextDirectly(isEndless ? TextUtils.TimeFormater(0) : "");

        foreach (var star in stars)
        {
            star.starOn.Active = true;
            star.starOff.Active = false;
            star.starAnimation?.Stop();
            star.starAnimation?.SetProgress(0.5f);
        }
    }

    protected override void Created()
    {
        level = GameManager.Instance;
        if (level != null)
            level.VehicleLoaded += LevelLoaded;
    }

    protected override void Destroyed()
    {
        if (level != null)
            level.VehicleLoaded -= LevelLoaded;
    }

    protected override void Frame()
    {
        if (level is not { IsLevelLoaded: true })
            return;

        float seconds = _timeFlow == TimeFlow.Increase ? level.ElapsedTime + level.PenaltyTime : level.TimeLeft;
        int hundredths = (int)MathF.Round(seconds * 1000) / 10;
        Span<char> text = stackalloc char[16];
        text.TryWrite($"{hundredths / 6000 % 60}:{hundredths / 100 % 60:00}.{hundredths % 100:00}", out int length);
        elapsedTime.SetText(text[..length]);
    }
}
