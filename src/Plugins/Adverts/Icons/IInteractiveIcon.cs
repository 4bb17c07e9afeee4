/// <summary>One small sign that promotes something, as the manager of all of them drives it.</summary>
public interface IInteractiveIcon
{
    /// <summary>It belongs to a scene or window and keeps its place when the screen changes.</summary>
    bool IsSceneIcon { get; }

    /// <summary>What it promotes now; empty: nothing.</summary>
    string Appid { get; }

    /// <summary>Pixels; -1 for one without a place of its own.</summary>
    int X { get; }

    int Y { get; }

    int Id { get; set; }

    /// <summary>Its object, when it has one of its own, and its number.</summary>
    event PMAction<SceneObject?, int>? ShowIconFailEvent;

    event PMActionInt? IconClikedEvent;

    event PMAction<SceneObject?, int>? IconHideEvent;

    event PMActionInt? IconShowEvent;

    /// <summary>Answered by one of the events. False: it does not want this one.</summary>
    bool Show(string appId);

    /// <param name="timeToHide">Seconds.</param>
    void Hide(float timeToHide);

    void RepositionIcon(Vector2 oldScreenResolution);

    bool IconObjectExists();

    /// <summary>Number of the picture that was chosen, for reports.</summary>
    string GetCreative();
}
