using GameStateRecording;
using Kerbline.Engine.Animation;

namespace VirovovIror.Tutorial;

/// <summary>Points to a control that the player should use.</summary>
public class ShowClickInfoEffect : TutorialBehaviour
{
    private HintEffect? usual;
    private HintEffect? leftSide;

    /// <summary>Carries the movement.</summary>
    public string gameObjectName = "";

    /// <summary>The same for players for whom the display is mirrored.</summary>
    public string gameObjectNameLeftSide = "";
    public bool useAlternative;
    public bool loop;
    public bool stopLoopAtExit = true;
    public bool objectIsDisabled;

    /// <summary>Whoever uses it already would switch it off. Null: nobody does.</summary>
    public Func<bool>? isInUse;

    private HintEffect? Shown => useAlternative && PropertyKeys.InvertCamera.Value ? leftSide : usual;

    public override void CacheData()
    {
        usual = HintEffect.Find(gameObjectName, objectIsDisabled);
        leftSide = useAlternative ? HintEffect.Find(gameObjectNameLeftSide, objectIsDisabled) : null;
        usual?.Prepare();
        leftSide?.Prepare();
    }

    public override void KeepIn(SettingsRecorder memory)
    {
        usual?.KeepIn(memory, loop);
        leftSide?.KeepIn(memory, loop);
    }

    public override void DestroyData()
    {
        usual?.Clear();
        leftSide?.Clear();
    }

    protected override void Enter(StatePlayer lesson)
    {
        if (isInUse?.Invoke() != true)
            Shown?.Play(loop);
    }

    protected override void Left(StatePlayer player)
    {
        if (!stopLoopAtExit)
            return;

        usual?.EndLoop();
        leftSide?.EndLoop();
    }
}
