using Kerbline.Engine.Interface;
using Velmorin.Hosting;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Missions;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>
/// Missions of the chosen pack on pages, for any kind of button. Buttons are made once, enough for the largest pack, and filled anew
/// whenever something has changed.
/// </summary>
public abstract class BaseLevelList<T> : Behaviour where T : Component
{
    private readonly List<T> listElements = [];
    private readonly List<SceneObject> listPages = [];
    private GameManager? level;
    private bool isListening;

    /// <summary>Template of a button, asleep.</summary>
    public SceneObject listElement = null!;

    /// <summary>Template of a page, asleep.</summary>
    public SceneObject pageElement = null!;
    public ScrollRectSnap scrollRectSnap = null!;
    public Scroller scroll = null!;
    public int elementsPerPage = 10;

    /// <summary>Told before a list of this kind makes its buttons.</summary>
    public static event Action? LevelListInitialized { add => initialized.Value += value; remove => initialized.Value -= value; }

    protected int PoolSize => listElements.Count;

    /// <summary>Takes over what is chosen for the next level.</summary>
    public virtual void Init()
    {
        CreateElementsForList();
        SetActiveElement();
    }

    public void ReloadList() => Init();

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
        Core.States?.ActiveStateChanged -= HandleStateChange;
        level.Alive()?.GameFinished -= Init;
    }

    protected virtual void InitList()
    {
        EachHandler.Call(initialized.Value);
        isListening = true;
        LevelScoreDataManager.Instance.AllLevelsUnlocked += Init;
        LevelScoreDataManager.Instance.LevelUnlocked += HandleLevelUnlocked;
        InstantiateElementPool(MissionPacksConfigNode.Current.MissionPacks.Max(pack => pack.Missions?.Length ?? 0));
        Init();
        Core.States.ActiveStateChanged += HandleStateChange;
        HandleStateChange(null, null);
    }

    /// <summary>Turns to the page on which the player has to go on.</summary>
    protected virtual void SetActiveElement()
    {
        var scores = Scores;
        int locked = scores.FindIndex(Math.Min(1, scores.Count), score => score.LevelState == LevelState.Locked);
        scrollRectSnap.SetCurrentElement(locked < 0 || elementsPerPage <= 0 ? 0 : (locked - 1) / elementsPerPage);
    }

    /// <returns>One for each mission; empty without a pack.</returns>
    protected virtual IReadOnlyList<T> CreateElementsForList()
    {
        var missions = GameplaySettings.MissionPack.Value?.Missions ?? [];
        var scores = Scores;
        int shown = Math.Min(Math.Min(missions.Length, scores.Count), listElements.Count);
        for (int page = 0; page < listPages.Count; page++)
            listPages[page].Active = page == 0 || page * elementsPerPage < shown;

        for (int i = 0; i < listElements.Count; i++)
        {
            listElements[i].Object.Active = i < shown;
            if (i < shown)
                CreateElement(missions[i], listElements[i], scores[i]);
        }

        scrollRectSnap.RebuildSnap();
        scrollRectSnap.UpdateButtons();
        return listElements[..shown];
    }

    /// <summary>Fills a button.</summary>
    protected abstract void CreateElement(Mission mission, T button, LevelScoreData data);

    private static List<LevelScoreData> Scores => GameplaySettings.MissionPack.Value is { } pack
        ? LevelScoreDataManager.Instance.LoadScoresForMissionPack(pack.PackName, GameplaySettings.Difficulty.Value ?? "")
        : [];

    private void InitListOnce()
    {
        ApplicationInitialization.InitializedEvent -= InitListOnce;
        InitList();
    }

    private void InstantiateElementPool(int count)
    {
        for (int i = 0; i < count; i++)
        {
            if (i == 0 || elementsPerPage > 0 && i % elementsPerPage == 0)
                listPages.Add(Make(pageElement, scroll.Content!.Transform));

            listElements.Add(Make(listElement, listPages[^1].Transform).Get<T>()!);
        }
    }

    private static SceneObject Make(SceneObject template, Transform parent)
    {
        var made = World.Copy(template, parent);
        made.Transform.LocalScale = Vector3.One;
        made.Active = true;
        return made;
    }

    private void HandleLevelUnlocked(string levelGroup, string difficulty, string vehicle, int index) => Init();

    private void HandleStateChange(IState? previous, IState? current)
    {
        if (GameManager.Instance is not { } present || present == level)
            return;

        level = present;
        present.GameFinished += Init;
    }

    private static readonly PerRun<Action?> initialized = new();
}
