namespace DataManagement.Binary;

/// <summary>
/// Finds out how long the values of members are that a class once had. The format leaves their type out, so nobody knows; but
/// only the right length lets all that follows make sense.
/// </summary>
internal sealed class LostMembers
{
    private const int mostAttempts = 100;

    /// <summary>
    /// Numbers and enumerations first, they are the most frequent. The last ones: a text, and bytes with their count.
    /// </summary>
    private static readonly IReadOnlyList<Type> candidates =
        [typeof(int), typeof(string), typeof(bool), typeof(long), typeof(short), typeof(decimal), typeof(byte[])];

    private readonly Dictionary<(Type? Owner, string Name), Type> found = [];
    private int attempts;

    private LostMembers() { }

    /// <summary>Reads until it succeeds, each time with other lengths. Without lost members that is once.</summary>
    /// <exception cref="StoredDataException">No length makes sense.</exception>
    public static object? Find(Func<LostMembers, object?> read) => new LostMembers().Attempt(read);

    public void ReadOver(ByteSource source, Type? owner, string name)
    {
        if (!found.TryGetValue((owner, name), out var type))
            throw new UnknownLengthException(owner, name);

        // Only the length counts; a number of the wrong range must not stop the reading.
        if (type == typeof(decimal))
            source.Take(16);
        else if (type == typeof(bool))
            source.Take(1);
        else
            SimpleValues.Read(source, type);
    }

    private object? Attempt(Func<LostMembers, object?> read)
    {
        try
        {
            return read(this);
        }
        catch (UnknownLengthException unknown)
        {
            foreach (var candidate in candidates)
            {
                if (++attempts > mostAttempts)
                    break;

                found[unknown.Member] = candidate;
                try
                {
                    return Attempt(read);
                }
                catch (StoredDataException)
                {
                    // The wrong length: try the next one.
                }
            }

            found.Remove(unknown.Member);
            throw new StoredDataException($"The member {unknown.Member.Name} is unknown, and what follows it is unreadable.");
        }
        catch (Exception e) when (e is not StoredDataException)
        {
            throw new StoredDataException("The data is unreadable: " + (e.InnerException ?? e).Message, e);
        }
    }

    private sealed class UnknownLengthException(Type? owner, string name) : Exception
    {
        public (Type? Owner, string Name) Member { get; } = (owner, name);
    }
}
