using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Outside;

namespace PM;

// Saves with a name, in the folder that the player may share between his computers. The pictures on the page of saved games are its own.
public sealed partial class AndroidPluginManager
{
    private const string notWritten = "-----> SAVED GAME WRITTEN FAILED";

    public override void CheckCloudSaves() => AtFrameEnd(() =>
    {
        int count = 0;
        if (IsDone(() => count = SavedGames.Names.Count, "-----> OnSavedCallback FAILED OR CANCELED"))
            OnCheckCloudSuccess(count);
        else
            OnCheckCloudFail();
    });

    /// <summary>The player chooses one, of five at most.</summary>
    public override void ShowSelectUI()
    {
        const int most = 5;
        if (Core.UI.GetWindow(ISavedGamesPage.WindowKey) is not ISavedGamesPage page)
        {
            AtFrameEnd(EndSelecting); // it belongs to the menu
            return;
        }

        // Whole copies of the game begin with their date, or say that they were made by themselves.
        string[] names = [.. SavedGames.Names.OrderBy(name => char.IsAsciiDigit(name[0]) || name.StartsWith("auto-", StringComparison.Ordinal)).Take(most)];
        page.Pick(names, name => AtFrameEnd(() =>
        {
            if (name != null)
                OnSelectCloudSuccess(name);
            else
                EndSelecting();
        }));
    }

    public override void SaveGame(string fileName, byte[] data) => Do(() => SavedGames.Save(fileName, data), notWritten);

    public override void SaveGame(string fileName, byte[] data, Picture texture) => Do(() => SavedGames.Save(fileName, data, texture), notWritten);

    public override void DeleteGame(string fileName) => Do(() => SavedGames.Delete(fileName), "-----> DELETED GAME SELECTED FAILED");

    /// <summary>One that was never saved is empty.</summary>
    public override void LoadGameData(string fileName) => AtFrameEnd(() =>
    {
        byte[] data = [];
        if (IsDone(() => data = SavedGames.Load(fileName) ?? [], "read game error"))
            OnLoadCloudSuccess(data);
        else
            OnLoadCloudFail();
    });

    /// <summary>What was deleted is told like what was saved.</summary>
    private void Do(Func<bool> step, string complaint) => AtFrameEnd(() =>
    {
        if (IsDone(step, complaint))
            OnSaveCloudSuccess();
        else
            OnSaveCloudFail();
    });

    private void EndSelecting()
    {
        PMLogger.Log("-----> SAVED GAME SELECTED FAILED OR CANCELED");
        OnSelectCloudFail();
    }

    private static bool IsDone(Action step, string complaint) => IsDone(() =>
    {
        step();
        return true;
    }, complaint);

    private static bool IsDone(Func<bool> step, string complaint)
    {
        try
        {
            if (step())
                return true;
        }
        catch (IOException error)
        {
            Log.Warning($"A saved game: {error.Message}");
        }

        PMLogger.Log(complaint);
        return false;
    }
}
