using Kerbline.Engine.Hosting;
using Keshel.Compress.GZip;

namespace Kerbline.Spare.Tests.Framework;

public sealed class PackedAndLocked : IDisposable
{
    private readonly HeadlessHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void LockedTextOpensOnlyWithItsPhrase()
    {
        string locked = AESEncryption.Encrypt("Vera 薇拉", "phrase");
        Assert.NotEqual(locked, AESEncryption.Encrypt("Vera 薇拉", "phrase"));
        Assert.True(AESEncryption.TryDecrypt(locked, "phrase", out string plain));
        Assert.Equal("Vera 薇拉", plain);

        Assert.False(AESEncryption.TryDecrypt(locked, "Phrase", out plain));
        Assert.False(AESEncryption.TryDecrypt(locked[..^8] + "AAAAAAA=", "phrase", out plain));
        Assert.False(AESEncryption.TryDecrypt("no text of ours", "phrase", out plain));
        Assert.Equal("", plain);
    }

    [Fact]
    public void FilesArePackedOnAWorkerAndFailuresLeaveNoHalfFile()
    {
        string Path(string name) => System.IO.Path.Combine(Files.UserFolder, name);
        byte[] content = [.. Enumerable.Range(0, 100_000).Select(i => (byte)(i / 100))];
        File.WriteAllBytes(Path("plain"), content);

        long last = 0;
        Finish(GZipFile.CompressAsync(Path("plain"), Path("packed"), (_, done) => last = done));
        Assert.Equal(content.Length, last);
        Assert.InRange(new FileInfo(Path("packed")).Length, 1, 5000);

        Finish(GZipFile.DeCompressAsync(Path("packed"), Path("again")));
        Assert.Equal(content, File.ReadAllBytes(Path("again")));

        File.WriteAllBytes(Path("half"), File.ReadAllBytes(Path("packed"))[..^100]);
        foreach (string broken in new[] { "plain", "half" })
        {
            var failed = GZipFile.DeCompressAsync(Path(broken), Path("nothing"));
            Assert.True(game.StepUntil(() => failed.IsDone, 10));
            Assert.NotNull(failed.Error);
            Assert.Empty(Directory.GetFiles(Files.UserFolder, "nothing*"));
        }

        void Finish(Operation work)
        {
            Assert.True(game.StepUntil(() => work.IsDone, 100_000));
            Assert.Null(work.Error);
        }
    }
}
