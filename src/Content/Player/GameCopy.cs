using System.Globalization;
using System.IO.Compression;
using System.Text.Json;
using AndroidTools;
using Kerbline.Content.Screens.Ending;
using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Channel;
using Kerbline.Plugins.Outside;
using PM;
using TarvoStore;
using Velmorin.Hosting;
using Velmorin.Items;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Player;

/// <summary>
/// A copy of everything that the player has, in one file: a packed folder with his values, his best drives, a picture, and what the page of saved
/// games tells about it. It may come from another computer.
/// </summary>
/// <param name="Name">Of the file.</param>
/// <param name="Cover">Where he was last.</param>
internal sealed record GameCopy(string Name, GameCopyFacts Facts, Picture? Cover)
{
    private const string factsPlace = "about.json", valuesPlace = "settings.json", coverPlace = "cover.png", drives = "Ghosts", inUseKey = "GAME_COPY_IN_USE";
    private const string automatic = "auto-";
    private const int automaticKept = 5, coverWidth = 640, coverHeight = 608;

    /// <summary>Bytes. Whatever unpacks to more was not written by this game.</summary>
    private const int biggest = 50_000_000;

    private static readonly JsonSerializerOptions strict = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    /// <summary>The player's values are still those of this one, or have grown out of them.</summary>
    public bool IsInUse => Prefs.GetText(inUseKey) == Name;

    /// <summary>The newest first. Files that are none, or damaged, are left out.</summary>
    public static IReadOnlyList<GameCopy> All =>
        [.. SavedGames.Names.Select(Open).OfType<GameCopy>().OrderByDescending(copy => copy.Facts.When).ThenByDescending(copy => copy.Name, StringComparer.Ordinal)];

    /// <summary>Keeps what the player has now, and changes nothing else.</summary>
    public static void Make() => Make("");

    /// <summary>The program begins anew with it. What the player has now is kept as a copy of its own before.</summary>
    /// <returns>False: it is damaged, and nothing has changed.</returns>
    public bool Restore()
    {
        try
        {
            var parts = Unpack(SavedGames.Load(Name) ?? []);
            Make(automatic);
            AndroidQualityChangeManager.EndRun(); // it does so later, but its values stay as they are now

            // What he has taken back since stays taken back, and the copy may come from a slower computer, or a faster one.
            Prefs.ReplaceAtNextStart(parts[valuesPlace], [ConsentManager.Keys, JPrivacyPolicy.AnswerKey, .. AndroidQualityChangeManager.Keys]);

            // From here on he has gone back. Another program may hold what is to go.
            foreach (var (place, content) in parts.Where(part => part.Key.StartsWith(drives + "/", StringComparison.Ordinal)))
                EachHandler.Call(() => WriteLater(place, content)); // on a full disk he goes back without them

            foreach (string later in Drives.Where(drive => !parts.ContainsKey($"{drives}/{Path.GetFileName(drive)}") && !WasThere(drive)))
                EachHandler.Call(() => Files.Delete(later));

            foreach (var copy in FindOld())
                EachHandler.Call(() => SavedGames.Delete(copy.Name));
        }
        catch (Exception error) when (IsDamage(error))
        {
            Log.Warning($"The saved game {Name} cannot be read: {error.Message}");
            return false;
        }

        Application.Restart();
        return true;
    }

    /// <summary>One that has not changed keeps its time: by that he finds it when he goes on to a copy without room for it.</summary>
    private static void WriteLater(string drive, byte[] content)
    {
        if (!content.AsSpan().SequenceEqual(Files.Read(drive)))
            Files.WriteLater(drive, content);
    }

    /// <summary>It is older than the copy, which had no room for it.</summary>
    private bool WasThere(string drive) => Facts.Device == Kerbline.Engine.Device.Id && Files.TimeOf(drive) < Facts.When;

    /// <summary>
    /// Copies that were kept by themselves and may go: the newest ones stay. Several players may take turns, each with his own, so those from which a
    /// later one has grown go first.
    /// </summary>
    private IEnumerable<GameCopy> FindOld()
    {
        var all = All;
        return all.Where(copy => copy.Name.StartsWith(automatic, StringComparison.Ordinal) && copy.Name != Name && !copy.IsInUse)
            .OrderBy(copy => all.Any(later => later.Facts.Former == copy.Name))
            .Skip(automaticKept - 1); // the one just made stays, also when the clock says that it is the oldest
    }

    /// <summary>Whatever lies there, also what the player or a program that shares his folder has named.</summary>
    private static IEnumerable<string> Drives => Files.List(drives).Where(drive => IsPlain(Path.GetFileName(drive)));

    /// <summary>On no system does it lead anywhere else.</summary>
    private static bool IsPlain(string name) => name.Trim('.') != "" && !name.Any(sign => char.IsControl(sign) || sign is '/' or '\\' or ':');

    private static void Make(string kind)
    {
        var now = Clock.Wall.GetLocalNow();
        string name = string.Create(CultureInfo.InvariantCulture, $"{kind}{now:yyyyMMdd-HHmmss-fff}"), former = Prefs.GetText(inUseKey);
        Prefs.Set(inUseKey, name);
        Core.Data.SaveAll();
        long room = biggest;
        using var packed = new MemoryStream();
        using (var folder = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            Add(factsPlace, JsonSerializer.SerializeToUtf8Bytes(GameCopyFacts.OfNow(now) with { Former = former }));
            Add(valuesPlace, Prefs.Copy());
            Add(coverPlace, PaintCover().ToPng());
            foreach (string drive in Drives.OrderByDescending(Files.TimeOf)) // one for each mission and vehicle: in the end they are too many
            {
                if (Files.Read(drive) is { } content && content.Length < room)
                    Add($"{drives}/{Path.GetFileName(drive)}", content);
            }

            void Add(string place, byte[] content)
            {
                room -= content.Length;
                using var entry = folder.CreateEntry(place).Open();
                entry.Write(content);
            }
        }

        SavedGames.Save(name, packed.ToArray());
    }

    private static GameCopy? Open(string name)
    {
        try
        {
            var parts = Unpack(SavedGames.Load(name) ?? [], factsPlace, coverPlace);
            return JsonSerializer.Deserialize<GameCopyFacts>(parts[factsPlace], strict) is { } facts
                ? new GameCopy(name, facts, Picture.Decode(parts[coverPlace]))
                : null;
        }
        catch (Exception error) when (IsDamage(error) || error is IOException)
        {
            return null; // another program may lay its files there, or hold them
        }
    }

    private static bool IsDamage(Exception error) => error is InvalidDataException or EndOfStreamException or KeyNotFoundException or JsonException;

    /// <param name="wanted">None: everything.</param>
    private static Dictionary<string, byte[]> Unpack(byte[] packed, params string[] wanted)
    {
        var parts = new Dictionary<string, byte[]>();
        long room = biggest;
        using var folder = new ZipArchive(new MemoryStream(packed));
        foreach (var entry in folder.Entries.Where(entry => wanted.Length == 0 || wanted.Contains(entry.FullName)))
        {
            bool isDrive = entry.FullName == $"{drives}/{entry.Name}" && IsPlain(entry.Name);
            if (!isDrive && entry.FullName is not (factsPlace or valuesPlace or coverPlace))
                throw new InvalidDataException($"\"{entry.FullName}\" does not belong there.");

            using var content = entry.Open();
            var part = new byte[Math.Min(entry.Length, room)];
            content.ReadExactly(part);
            room -= part.Length;
            if (room <= 0 || content.ReadByte() >= 0)
                throw new InvalidDataException("It is too large.");

            parts[entry.FullName] = part;
        }

        return parts;
    }

    private static Picture PaintCover()
    {
        var photo = EndPhoto.Last ?? Assets.Load<Picture>($"Pictures/Packs/{GameplaySettings.MissionPack.Value?.PackName}")
            ?? Assets.Load<Picture>("Pictures/Packs/Halvesk_Car")!;
        return Picture.Paint(coverWidth, coverHeight, painter =>
        {
            float scale = MathF.Max(coverWidth / (float)photo.Width, coverHeight / (float)photo.Height);
            var size = scale * new Vector2(photo.Width, photo.Height);
            painter.Picture(photo, new Rect((coverWidth - size.X) / 2, (coverHeight - size.Y) / 2, size.X, size.Y), Color.White);
        });
    }
}

/// <param name="Computer">Its name, for people.</param>
/// <param name="Device">Tells computers apart.</param>
/// <param name="Passed">Missions, in the mode in which they are more.</param>
/// <param name="Former">Name of the copy from which this game has grown; empty: none. Older copies do not tell.</param>
internal sealed record GameCopyFacts(
    DateTimeOffset When, string Computer, string Device, long Rank, long Coins, int Passed, int Vehicles, string Former = "")
{
    public static GameCopyFacts OfNow(DateTimeOffset now) => new(
        now, Environment.MachineName, Kerbline.Engine.Device.Id, Core.Store.GetCurrencyCount(StoreKeys.Rank), Core.Store.GetCurrencyCount(),
        ItemsGroup<Difficulty>.GetAllIDs().Max(CountPassed),
        ItemsGroup<VehicleInfo>.GetAllItems().Select(vehicle => vehicle.vehicleStoreItemKey).Distinct().Count(Core.Store.IsItemPurchased));

    private static int CountPassed(string difficulty) =>
        LevelScoreDataManager.Instance.LoadScoresOfAllMissions(difficulty).Count(result => result.StarCount > 0);
}
