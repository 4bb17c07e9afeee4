using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Outside;

namespace PM;

// Saves with a name, in the folder that the player may share between his computers. The pictures on the page of saved games are its own.
public sealed partial class AndroidPluginManager
{
    public override void CheckCloudSaves() => AtFrameEnd(() => OnCheckCloudSuccess(SavedGames.Names.Count));

    /// <summary>The player chooses one, of five at most.</summary>
    public override void ShowSelectUI()
    {
        const int most = 5;
        if (Core.UI.GetWindow(ISavedGamesPage.WindowKey) is not ISavedGamesPage page)
        {
            AtFrameEnd(OnSelectCloudFail); // it belongs to the menu
            return;
        }

        // Whole copies of the game begin with their date, or say that they were made by themselves.
        string[] names = [.. SavedGames.Names.OrderBy(name => char.IsAsciiDigit(name[0]) || name.StartsWith("auto-", StringComparison.Ordinal)).Take(most)];
        BlockBackFromBackground();
        page.Pick(names, name => AtFrameEnd(() =>
        {
            if (name != null)
                OnSelectCloudSuccess(name);
            else
                OnSelectCloudFail();
        }));
    }

    public override void SaveGame(string fileName, byte[] data) => AtFrameEnd(() => Tell(IsDone(() => SavedGames.Save(fileName, data))));

    public override void SaveGame(string fileName, byte[] data, Picture texture) =>
        AtFrameEnd(() => Tell(IsDone(() => SavedGames.Save(fileName, data, texture))));

    public override void DeleteGame(string fileName) => AtFrameEnd(() => Tell(IsDone(() => SavedGames.Delete(fileName))));

    /// <summary>One that was never saved is empty.</summary>
    public override void LoadGameData(string fileName) => AtFrameEnd(() =>
    {
        byte[] data = [];
        if (IsDone(() => (data = SavedGames.Load(fileName) ?? []) != null))
            OnLoadCloudSuccess(data);
        else
            OnLoadCloudFail();
    });

    /// <summary>What was deleted is told like what was saved.</summary>
    private void Tell(bool isDone)
    {
        if (isDone)
            OnSaveCloudSuccess();
        else
            OnSaveCloudFail();
    }

    private static bool IsDone(Func<bool> step)
    {
        try
        {
            return step();
        }
        catch (IOException error)
        {
            Log.Warning($"A saved game: {error.Message}");
            return false;
        }
    }
}
