using Kerbline.Engine.Interface;
using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Missions;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>Missions of the chosen pack on pages, for any kind of button. Buttons are made once, enough for the largest pack.</summary>
public abstract class BaseLevelList<T> : Behaviour where T : Component
{
    private readonly List<T> listElements = [];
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

    protected static string GameDifficulty => GameplaySettings.Difficulty.Value ?? "";

    private static string VehicleType => GameplaySettings.VehicleId.Value ?? "";

    /// <summary>Takes over what is chosen for the next level.</summary>
    public void Init()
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
        level = GameManager.Instance;
        level?.GameFinished += Init;
    }

    /// <summary>Turns to the page on which the player has to go on.</summary>
    protected virtual void SetActiveElement()
    {
        if (GameplaySettings.MissionPack.Value is not { } pack)
            return;

        var scores = LevelScoreDataManager.Instance.LoadModeScores(pack.PackName, GameDifficulty, VehicleType);
        int locked = scores.FindIndex(Math.Min(1, scores.Count), score => score.LevelState == LevelState.Locked);
        scrollRectSnap.SetCurrentElement(locked < 0 || elementsPerPage <= 0 ? 0 : (locked - 1) / elementsPerPage);
    }

    /// <returns>One for each mission; empty without a pack.</returns>
    protected virtual IReadOnlyList<SceneObject> CreateElementsForList()
    {
        if (GameplaySettings.MissionPack.Value is not { Missions: { } missions } pack)
            return [];

        var scores = LevelScoreDataManager.Instance.LoadModeScores(pack.PackName, GameDifficulty, VehicleType);
        var filled = new List<SceneObject>();
        for (int i = 0; i < listElements.Count; i++)
        {
            bool isShown = i < missions.Length && i < scores.Count;
            listElements[i].Object.Active = isShown;
            if (isShown)
                filled.Add(CreateElement(missions[i].missionName, listElements[i], scores[i]));
        }

        return filled;
    }

    protected abstract SceneObject CreateElement(string name, T button, LevelScoreData data);

    private void InitListOnce()
    {
        ApplicationInitialization.InitializedEvent -= InitListOnce;
        InitList();
    }

    private void InstantiateElementPool(int count)
    {
        Transform? page = null;
        for (int i = 0; i < count; i++)
        {
            if (page == null || elementsPerPage > 0 && i % elementsPerPage == 0)
                page = Make(pageElement, scroll.Content!.Transform).Transform;

            listElements.Add(Make(listElement, page).Get<T>()!);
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

    private void HandleLevelUnlocked(string levelGroup, string difficulty, string vehicle, int index) => Init();

    private static readonly PerRun<Action?> initialized = new();
}
