using Velmorin.UI;

/// <summary>What the player can do with the chosen mission: always one of four.</summary>
public class MissionPackSelectDriveButton : Behaviour
{
    public Button DriveButton = null!;
    public Button UnlockMissionButton = null!;
    public Button UnlockPackButton = null!;

    /// <summary>He has no vehicle for it. Missing where he drives already.</summary>
    public SceneObject? WarningFrame;

    public void EnableDriveButton() => Enable(DriveButton.Object);

    public void EnableUnlockMissionButton() => Enable(UnlockMissionButton.Object);

    public void EnableUnlockPackButton() => Enable(UnlockPackButton.Object);

    public void EnableWarningFrame() => Enable(WarningFrame);

    private void Enable(SceneObject? shown)
    {
        foreach (var part in (ReadOnlySpan<SceneObject?>)[DriveButton.Object, UnlockMissionButton.Object, UnlockPackButton.Object, WarningFrame])
            part?.Active = part == shown;
    }
}
