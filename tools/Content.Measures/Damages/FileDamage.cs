/*
 * Damages one file in one of six ways. Next chooses the kind, which Do then applies to the file,
 * so Next has to be called before each Do that should use another kind. Random choices come from
 * one seeded sequence and therefore depend on the calls before.
 */
namespace Kerbline.Content.Measures.Damages;

/// <summary>What can become of a file on a player's disk.</summary>
internal sealed class FileDamage(int seed)
{
    /// <summary>
    /// The order decides which number gives which kind. Do compares these very words, and the last
    /// one falls to its default case.
    /// </summary>
    private static readonly string[] kinds = ["cut short", "empty", "random bytes", "some bytes changed", "a folder in its place", "held by another program"];

    private readonly Random chance = new(seed);
    private string kind = "";

    /// <summary>The one that comes next, and its name.</summary>
    public string Next(int number) => kind = kinds[number % kinds.Length];

    /// <summary>Dispose it after the run.</summary>
    public IDisposable? Do(string file)
    {
        byte[] content = File.ReadAllBytes(file);
        switch (kind)
        {
            case "cut short":
                // The new length is below the old one, so at least one byte goes unless the file
                // was empty.
                File.WriteAllBytes(file, content[..chance.Next(content.Length)]);
                break;
            case "empty":
                File.WriteAllBytes(file, []);
                break;
            case "random bytes":
                chance.NextBytes(content);
                File.WriteAllBytes(file, content);
                break;
            case "some bytes changed":
                // One change and another for each full 500 bytes: 1200 bytes get 3. The mask is
                // never 0, so each step alters the byte it hits.
                for (int i = 0; i < 1 + content.Length / 500; i++)
                    content[chance.Next(content.Length)] ^= (byte)chance.Next(1, 256);

                File.WriteAllBytes(file, content);
                break;
            case "a folder in its place":
                File.Delete(file);
                Directory.CreateDirectory(file);
                break;
            default:
                // Nobody else can open the file until the caller disposes this stream. The other
                // kinds return null, as they leave nothing to release.
                return new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        }

        return null;
    }
}
