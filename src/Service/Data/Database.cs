using System.Data;
using System.Data.Common;
using System.Threading;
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

    private const int mostTries = 20;

    /// <summary>Of one service to a server, which has a hundred for all. Questions wait for a free one.</summary>
    private const int mostConnections = 30;

    private readonly Func<DbConnection> make;

    /// <summary>
    /// A file has one writer at a time. Others wait here, in order: the database itself would let them sleep far too long. Null:
    /// the server arranges it.
    /// </summary>
    private readonly SemaphoreSlim? turn;

    private readonly DatabaseFile? file;

    private Database(Func<DbConnection> make, DatabaseFile? file) => (this.make, this.file, turn) = (make, file, file != null ? new SemaphoreSlim(1) : null);

    /// <param name="file">Made when it is missing; see <see cref="DatabaseFile"/> for a damaged one.</param>
    /// <param name="log">Hears of damage.</param>
    /// <exception cref="IOException">It cannot be used.</exception>
    public static Database InFile(string file, Action<string> log)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var care = new DatabaseFile(file, log);
        try
        {
            care.Open();
            var database = new Database(() => new SqliteConnection(TextFor(file)), care);
            using var connection = database.Open();
            connection.Execute("PRAGMA journal_mode = WAL"); // readers and writers do not wait for each other
            return database;
        }
        catch (SqliteException error)
        {
            throw new IOException($"{file} cannot be used: {error.Message}", error); // such as one that somebody else has brought here
        }
    }

    /// <param name="connectionText">May set "Maximum Pool Size" itself.</param>
    public static Database OnServer(string connectionText)
    {
        var text = new NpgsqlConnectionStringBuilder { MaxPoolSize = mostConnections };
        text.ConnectionString = $"{text};{connectionText}";
        return new Database(() => new NpgsqlConnection(text.ConnectionString), file: null);
    }

    /// <summary>See <see cref="DatabaseFile"/>. A server has its own keeper.</summary>
    public void KeepCopy() => file?.LookAgain();

    /// <summary>
    /// Open, for reading; dispose it soon. Several may be used at the same time, but nobody asks for one while he has another: all could wait
    /// for each other.
    /// </summary>
    public async Task<DbConnection> Connect()
    {
        for (int attempt = 1; ; attempt++)
        {
            var connection = make();
            try
            {
                await connection.OpenAsync();
                return connection;
            }
            catch (PostgresException error) when (attempt < mostTries && error.SqlState == PostgresErrorCodes.TooManyConnections)
            {
                await connection.DisposeAsync();
                await Task.Delay(Random.Shared.Next(attempt * 50)); // other services have them all
            }
        }
    }

    /// <summary>One statement that changes something. How many rows it has changed.</summary>
    public async Task<int> Change(string sql, object values)
    {
        await Enter();
        try
        {
            await using var connection = await Connect();
            return await connection.ExecuteAsync(sql, values);
        }
        finally
        {
            turn?.Release();
        }
    }

    /// <summary>
    /// All of it is kept, or nothing when it throws; and it goes as if nobody else had asked anything meanwhile. So the work may be
    /// done more than once: it changes nothing but the database, and only through its own connection.
    /// </summary>
    public async Task<T> Together<T>(Func<DbConnection, Task<T>> work)
    {
        await Enter();
        try
        {
            for (int attempt = 1; ; attempt++)
            {
                try
                {
                    await using var connection = await Connect();
                    await using var transaction = await connection.BeginTransactionAsync(IsolationLevel.Serializable);
                    var result = await work(connection);
                    await transaction.CommitAsync();
                    return result;
                }
                catch (PostgresException error) when (attempt < mostTries && error.SqlState is
                    PostgresErrorCodes.SerializationFailure or PostgresErrorCodes.DeadlockDetected)
                {
                    await Task.Delay(Random.Shared.Next(attempt * 5)); // somebody else was faster
                }
            }
        }
        finally
        {
            turn?.Release();
        }
    }

    /// <summary>For a connection to that file. Names of folders may hold any letters, such as semicolons.</summary>
    internal static string TextFor(string file) => new SqliteConnectionStringBuilder { DataSource = file }.ToString();

    /// <summary>Brings the tables of a subject up to date.</summary>
    internal void Prepare(string subject, IReadOnlyList<string> steps)
    {
        using var connection = Open();
        using var transaction = connection.BeginTransaction();
        if (turn == null)
            connection.Execute("SELECT pg_advisory_xact_lock(1)"); // other services may begin at the same moment

        connection.Execute("CREATE TABLE IF NOT EXISTS steps (subject TEXT PRIMARY KEY, done INTEGER NOT NULL)");
        string most = subject + " most"; // older services note in the other row what they know themselves, also when a newer one has done more
        int done = connection.ExecuteScalar<int?>("SELECT MAX(done) FROM steps WHERE subject IN (@subject, @most)", new { subject, most }) ?? 0;
        foreach (string step in steps.Skip(done))
        {
            transaction.Save(nameof(step));
            try
            {
                connection.Execute(Translate(step));
            }
            catch (DbException error) when (done > 0 && IsThere(error))
            {
                transaction.Rollback(nameof(step)); // services of the first days noted no most, and an older one came after them
            }
        }

        connection.Execute(
            """
            INSERT INTO steps (subject, done) VALUES (@subject, @count)
            ON CONFLICT (subject) DO UPDATE SET done = excluded.done WHERE excluded.done > steps.done
            """,
            new[] { new { subject, count = steps.Count }, new { subject = most, count = steps.Count } });
        transaction.Commit();
    }

    /// <summary>The table, column or index was made before.</summary>
    private static bool IsThere(DbException error) => error is PostgresException
        ? error.SqlState is PostgresErrorCodes.DuplicateTable or PostgresErrorCodes.DuplicateColumn
        : error.Message.Contains("already exists", StringComparison.Ordinal) || error.Message.Contains("duplicate column", StringComparison.Ordinal);

    private DbConnection Open()
    {
        var connection = make();
        connection.Open();
        return connection;
    }

    private Task Enter() => turn?.WaitAsync() ?? Task.CompletedTask;

    private string Translate(string sql) => sql
        .Replace(Bytes, turn != null ? "BLOB" : "BYTEA")
        .Replace(Counted, turn != null ? "INTEGER PRIMARY KEY AUTOINCREMENT" : "BIGINT GENERATED ALWAYS AS IDENTITY PRIMARY KEY");
}
