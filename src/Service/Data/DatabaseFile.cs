using Dapper;
using Microsoft.Data.Sqlite;

namespace Kerbline.Service.Data;

/// <summary>
/// Looks after the file of a service. A second one beside it keeps what was sound at the last look: when the first is damaged, the next start goes
/// on from there, and the damaged one is kept aside.
/// </summary>
/// <param name="log">Hears what has become of it.</param>
internal sealed class DatabaseFile(string file, Action<string> log)
{
    private const int corrupt = 11, noDatabase = 26; // as the database numbers its errors

    /// <summary>It is written beside and in front of the data itself.</summary>
    private static readonly string[] parts = ["", "-wal", "-shm", "-journal"];

    /// <summary>The database takes an empty file for a sound one.</summary>
    private bool IsThere => new FileInfo(file) is { Exists: true, Length: > 0 };

    private string Good => Path.ChangeExtension(file, ".good.db");

    /// <summary>Afterwards it can be used.</summary>
    public void Open()
    {
        bool isGone = File.Exists(Good) && !IsThere;
        if (!isGone && !Directory.Exists(file))
            Make(file);

        if (!isGone && IsSound(file))
        {
            KeepGood();
            return;
        }

        string kept = SetAside();
        bool hasGood = File.Exists(Good) && IsSound(Good);
        var age = File.GetLastWriteTime(Good);
        if (hasGood)
        {
            Copy(Good, file, PassOverNumbers);
            KeepGood(); // with the new numbers: a disk that has damaged one file may damage the next
        }
        else
            Make(file);

        string news = Path.Exists(kept) ? $"was damaged and is kept as {kept}" : "is gone";
        log($"{file} {news}. {(hasGood ? $"All data are those of {age:yyyy-MM-dd HH:mm}." : "The service begins anew.")}");
    }

    /// <summary>While the service runs, which may be for months: all that came since its start would have no copy.</summary>
    public void LookAgain()
    {
        try
        {
            if (IsThere && IsSound(file))
                KeepGood();
            else
                log($"{file} is damaged or gone. Start the service again: it goes on from {Good}.");
        }
        catch (SqliteException error)
        {
            log($"{file} cannot be read: {error.Message}");
        }
    }

    /// <summary>Readable for its owner only.</summary>
    private static void Make(string path)
    {
        if (!OperatingSystem.IsWindows() && !File.Exists(path))
        {
            new FileStream(path, new FileStreamOptions
            {
                Mode = FileMode.OpenOrCreate,
                Access = FileAccess.Write,
                UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite,
            }).Dispose();
        }
    }

    private static bool IsSound(string path)
    {
        if (Directory.Exists(path))
            return false;

        try
        {
            using var connection = Connect(path);
            return connection.ExecuteScalar<string>("PRAGMA quick_check(1)") == "ok";
        }
        catch (SqliteException error) when (error.SqliteErrorCode is corrupt or noDatabase)
        {
            return false;
        }
    }

    /// <summary>Those that were given since: games know by them which messages they have heard, and would take new ones for those.</summary>
    private static void PassOverNumbers(string path)
    {
        const string counters = "sqlite_sequence"; // the database's own table, as soon as there is something to count
        using var connection = Connect(path);
        if (connection.ExecuteScalar<long>("SELECT COUNT(*) FROM sqlite_master WHERE name = @counters", new { counters }) > 0)
            connection.Execute($"UPDATE {counters} SET seq = seq + 1000000");
    }

    private void KeepGood()
    {
        try
        {
            Copy(file, Good);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"{Good} stays as it is: {error.Message}");
        }
    }

    /// <summary>
    /// The second is there when all is done, since a start may break off. It can be written, also when the owner has protected the first, as backups
    /// often are.
    /// </summary>
    /// <param name="change">The new file, before it is there.</param>
    private static void Copy(string from, string to, Action<string>? change = null)
    {
        string fresh = to + ".new";
        try
        {
            Delete(fresh);
            Make(fresh);
            using (var source = Connect(from))
            using (var copy = Connect(fresh))
                source.BackupDatabase(copy);

            change?.Invoke(fresh);
            File.Move(fresh, to, overwrite: true);
        }
        finally
        {
            Delete(fresh); // half a copy would take the last room from the service itself, and from the game
        }
    }

    private static void Delete(string path)
    {
        foreach (string part in parts)
            File.Delete(path + part);
    }

    private string SetAside()
    {
        string kept = file + ".damaged";
        for (int copy = 2; Path.Exists(kept); copy++)
            kept = $"{file}.damaged{copy}";

        foreach (string part in parts.Where(part => File.Exists(file + part) || Directory.Exists(file + part)))
            Directory.Move(file + part, kept + part); // files, too

        return kept;
    }

    private static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(Database.TextFor(path) + ";Pooling=False");
        connection.Open();
        return connection;
    }
}
