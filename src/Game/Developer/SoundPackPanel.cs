using Kerbline.Engine.Developer;
using Velmorin;

namespace VirovovIror;

/// <summary>
/// Lets an author hear his sounds in the running game: a ZIP file with "assets/Try/1.ogg" and so on, named in the configuration as sounds of a pack.
/// </summary>
public sealed class SoundPackPanel() : DeveloperPanel("Sound pack")
{
    private string path = "sounds.zip";
    private string answer = "";
    private List<string> loaded = [];

    /// <summary>What was loaded before goes first.</summary>
    /// <param name="file">In the player's folder, or a whole path.</param>
    public IReadOnlyList<string> Load(string file)
    {
        Unload();
        if (Files.Read(file) is not { } content)
        {
            answer = "There is no such file.";
            return [];
        }

        try
        {
            using var pack = new AssetBundle(new MemoryStream(content));
            loaded = Core.Audio.LoadAssetBundleSounds(pack) ?? [];
            answer = loaded.Count == 0 ? "Nothing in it can be played: the configuration names none of its sounds, or the log says why they are left out." : "";
        }
        catch (InvalidDataException error)
        {
            answer = error.Message;
        }

        return loaded;
    }

    public void Unload()
    {
        if (loaded.Count > 0)
            Core.Audio.UnloadAssetBundleSounds(loaded);

        loaded = [];
    }

    protected override void Draw(PanelTools tools)
    {
        tools.Field("File", ref path);
        if (tools.Button("Load"))
            Load(path);

        tools.SameLine();
        if (tools.Button("Unload"))
            Unload();

        tools.Text(answer, GUIStyles.WarningText);
        foreach (string key in loaded)
        {
            if (tools.Button(key))
                Core.Audio.Play(key);
        }
    }
}
