using Kerbline.Engine.Interface;
using Velmorin.Hosting;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Missions;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>The missions of the chosen pack on pages. Buttons are made once and filled anew whenever something has changed.</summary>
public class LevelList : Behaviour
{
    private readonly List<LevelButton> listElements = [];
    private readonly List<SceneObject> listPages = [];
    private MissionPack? missionPack;
    private GameManager? level;
    private bool isListening;

    /// <summary>Template of a button, asleep.</summary>
    public SceneObject listElement = null!;

    /// <summary>Template of a page, asleep.</summary>
    public SceneObject pageElement = null!;

    /// <summary>Title of the pack.</summary>
    public Label levelGroupName = null!;
    public ScrollRectSnap scrollRectSnap = null!;
    public Scroller scroll = null!;
    public int elementsPerPage = 10;
    public int maxElementCount = 24;

    public static event Action? LevelListInitialized { add => initialized.Value += value; remove => initialized.Value -= value; }

    /// <summary>Those that stand for a mission now, in order.</summary>
    public IReadOnlyList<LevelButton> CurrentButtons { get; private set; } = [];

    public event Action? Filled;

    protected static string GameDifficulty => GameplaySettings.Difficulty.Value ?? "";

    public void ReloadList() => Init();

    /// <summary>Takes over what is chosen for the next level.</summary>
    public void Init()
    {
        missionPack = GameplaySettings.MissionPack.Value;
        if (missionPack == null)
            return;

        levelGroupName.SetText(missionPack.PackNameLocaleKey);
        if (missionPack.IsMultiplayer)
            return;

        CreateElementsForList();
        SetActiveElement();
        EachHandler.Call(Filled);
    }

    protected override void Started()
    {
        if (ApplicationInitialization.IsInitialized)
            InitList();
        else
            ApplicationInitialization.InitializedEvent += InitListOnce;
    }

    protected override void Destroyed()
    {
        ApplicationInitialization.InitializedEvent -= InitListOnce;
        if (!isListening)
            return;

        LevelScoreDataManager.Instance.AllLevelsUnlocked -= Init;
        LevelScoreDataManager.Instance.LevelUnlocked -= HandleLevelUnlocked;
        GameplaySettings.MissionPack.ValueChanged -= HandlePackChange;
        Core.States?.ActiveStateChanged -= HandleStateChange;
        level.Alive()?.GameFinished -= UpdateList;
    }

    protected virtual void InitList()
    {
        EachHandler.Call(initialized.Value);
        isListening = true;
        LevelScoreDataManager.Instance.AllLevelsUnlocked += Init;
        LevelScoreDataManager.Instance.LevelUnlocked += HandleLevelUnlocked;
        InstantiateElementPool();
        Init();
        GameplaySettings.MissionPack.ValueChanged += HandlePackChange;
        Core.States.ActiveStateChanged += HandleStateChange;
    }

    private void InitListOnce()
    {
        ApplicationInitialization.InitializedEvent -= InitListOnce;
        InitList();
    }

    private void InstantiateElementPool()
    {
        for (int i = 0; i < maxElementCount; i++)
        {
            if (i == 0 || elementsPerPage > 0 && i % elementsPerPage == 0)
                listPages.Add(Make(pageElement, scroll.Content!.Transform));

            listElements.Add(Make(listElement, listPages[^1].Transform).Get<LevelButton>()!);
        }

        scrollRectSnap.RebuildSnap();
        scrollRectSnap.UpdateButtons();
    }

    private static SceneObject Make(SceneObject template, Transform parent)
    {
        var made = World.Copy(template, parent);
        made.Transform.LocalScale = Vector3.One;
        made.Active = true;
        return made;
    }

    private void CreateElementsForList()
    {
        var missions = missionPack!.Missions ?? [];
        var scores = LevelScoreDataManager.Instance.LoadScoresForMissionPack(missionPack.PackName, GameDifficulty);
        int shown = Math.Min(Math.Min(missions.Length, scores.Count), listElements.Count);
        for (int page = 0; page < listPages.Count; page++)
            listPages[page].Active = page == 0 || page * elementsPerPage < shown;

        for (int i = 0; i < listElements.Count; i++)
        {
            listElements[i].Object.Active = i < shown;
            if (i < shown)
                listElements[i].Show(missions[i], scores[i]);
        }

        CurrentButtons = listElements[..shown];
        scrollRectSnap.RebuildSnap();
        scrollRectSnap.UpdateButtons();
    }

    /// <summary>The page on which the player has to go on.</summary>
    private void SetActiveElement()
    {
        var scores = LevelScoreDataManager.Instance.LoadScoresForMissionPack(missionPack!.PackName, GameDifficulty);
        int locked = scores.FindIndex(Math.Min(1, scores.Count), score => score.LevelState == LevelState.Locked);
        scrollRectSnap.SetCurrentElement(locked < 0 || elementsPerPage <= 0 ? 0 : (locked - 1) / elementsPerPage);
    }

    private void UpdateList() => Init();

    private void HandlePackChange(MissionPack? pack) => Init();

    private void HandleLevelUnlocked(string levelGroup, string difficulty, string vehicle, int index) => Init();

    private void HandleStateChange(IState? previous, IState? current)
    {
        if (GameManager.Instance is not { } present || present == level)
            return;

        level = present;
        present.GameFinished += UpdateList;
    }

    private static readonly PerRun<Action?> initialized = new();
}
