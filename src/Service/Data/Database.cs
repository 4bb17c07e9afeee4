using System.Data.Common;
using Dapper;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Kerbline.Service.Data;

/// <summary>
/// Where the service keeps everything: one file, or a PostgreSQL server that many services share. Nothing is held in memory, so
/// any of them may answer any question. Write SQL that both understand: texts, whole numbers, DOUBLE PRECISION, times as seconds
/// since 1970, ON CONFLICT, and the two words below.
/// </summary>
public sealed class Database
{
    /// <summary>Stands for the type of bytes.</summary>
    public const string Bytes = "$BYTES";

    /// <summary>Stands for the type of an id that the database counts up.</summary>
    public const string Counted = "$COUNTED";

    private readonly Func<DbConnection> make;
    private readonly bool isFile;

    private Database(Func<DbConnection> make, bool isFile) => (this.make, this.isFile) = (make, isFile);

    /// <param name="file">Made when it is missing, readable for its owner only.</param>
    public static Database InFile(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        if (!OperatingSystem.IsWindows() && !File.Exists(file))
        {
            new FileStream(file, new FileStreamOptions
            {
                Mode = FileMode.OpenOrCreate,
                Access = FileAccess.Write,
                UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite,
            }).Dispose();
        }

        var database = new Database(() => new SqliteConnection($"Data Source={file};Foreign Keys=True"), isFile: true);
        using var connection = database.Connect();
        connection.Execute("PRAGMA journal_mode = WAL"); // readers and writers do not wait for each other
        return database;
    }

    public static Database OnServer(string connectionText) => new(() => new NpgsqlConnection(connectionText), isFile: false);

    /// <summary>Open; dispose it soon. Several may be used at the same time.</summary>
    public DbConnection Connect()
    {
        var connection = make();
        connection.Open();
        return connection;
    }

    /// <summary>All of it is kept, or nothing when it throws.</summary>
    public async Task<T> Together<T>(Func<DbConnection, DbTransaction, Task<T>> work)
    {
        await using var connection = Connect();
        await using var transaction = await connection.BeginTransactionAsync();
        var result = await work(connection, transaction);
        await transaction.CommitAsync();
        return result;
    }

    /// <summary>Brings the tables of a subject up to date.</summary>
    internal void Prepare(string subject, IReadOnlyList<string> steps)
    {
        using var connection = Connect();
        connection.Execute("CREATE TABLE IF NOT EXISTS steps (subject TEXT PRIMARY KEY, done INTEGER NOT NULL)");
        using var transaction = connection.BeginTransaction();
        int done = connection.ExecuteScalar<int?>("SELECT done FROM steps WHERE subject = @subject", new { subject }, transaction) ?? 0;
        foreach (string step in steps.Skip(done))
            connection.Execute(Translate(step), transaction: transaction);

        connection.Execute(
            "INSERT INTO steps (subject, done) VALUES (@subject, @count) ON CONFLICT (subject) DO UPDATE SET done = excluded.done",
            new { subject, count = steps.Count }, transaction);
        transaction.Commit();
    }

    private string Translate(string sql) => sql
        .Replace(Bytes, isFile ? "BLOB" : "BYTEA")
        .Replace(Counted, isFile ? "INTEGER PRIMARY KEY AUTOINCREMENT" : "BIGINT GENERATED ALWAYS AS IDENTITY PRIMARY KEY");
}
