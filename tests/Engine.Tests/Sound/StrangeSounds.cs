using System.Buffers.Binary;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Sound;

namespace Kerbline.Engine.Tests.Sound;

/// <summary>Ogg files as nobody would make them: each is heard as far as it goes or refused, soon and without much memory.</summary>
public sealed class StrangeSounds : IDisposable
{
    private const int setup = 1; // number of the page that tells the decoder how to work

    private static readonly int changes = int.TryParse(Environment.GetEnvironmentVariable("CHANGES"), out int wanted) ? wanted : 300;

    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void AWholeOneIsHeard()
    {
        var clip = SoundClip.DecodeNow("tone", Join(Pages()));
        Assert.Equal(22050, clip.Rate);
        Assert.Equal(0.5f, clip.Length, 0.01f);
    }

    /// <summary>The checksums are right, so that the damage reaches the decoder.</summary>
    [Fact]
    public void DamageIsRefusedOrHeard()
    {
        var chance = new Random(5);
        for (int change = 0; change < changes; change++)
        {
            var pages = Pages();
            byte[] page = pages[chance.Next(pages.Count)];
            for (int i = chance.Next(1, 6); i > 0; i--)
                page[chance.Next(28, page.Length)] = (byte)chance.Next(256);

            IsRefused(pages);
        }
    }

    [Theory]
    [InlineData("endless book of codes", new byte[] { 1, 0, 0xE8, 3, 0, 1 })]
    [InlineData("all memory for one book", new byte[] { 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF })]
    public void AFewWrongNumbersAskForEverything(string what, byte[] numbers)
    {
        var pages = Pages();
        int book = pages[setup].AsSpan().IndexOf("BCV"u8) + 3;
        pages[setup].AsSpan(book).Clear();
        numbers.CopyTo(pages[setup], book);
        Assert.True(IsRefused(pages), what);
    }

    [Theory]
    [InlineData(0, 255)] // one packet that never ends
    [InlineData(1, 1)] // the end of a packet that never began, again and again
    public void WhatNeverBecomesASoundIsGivenUp(byte flags, byte length)
    {
        var pages = Pages();
        byte[] page = [.. pages[2].AsSpan(0, 26), 1, length, .. new byte[length]];
        page[5] = flags;
        pages.RemoveRange(2, pages.Count - 2);
        for (int number = 2; number < (6 << 20) / page.Length; number++)
        {
            BinaryPrimitives.WriteInt32LittleEndian(page.AsSpan(18), number);
            pages.Add([.. page]);
        }

        Assert.True(IsRefused(pages));
    }

    private static bool IsRefused(List<byte[]> pages)
    {
        const long mostMemory = 400 << 20;
        long before = GC.GetAllocatedBytesForCurrentThread();
        byte[] file = Join(pages);
        bool isRefused = false;
        try
        {
            SoundClip.DecodeNow("strange", file);
        }
        catch (InvalidDataException)
        {
            isRefused = true;
        }

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, mostMemory);
        return isRefused;
    }

    /// <summary>Of half a second of a tone.</summary>
    internal static List<byte[]> Pages()
    {
        using var file = typeof(StrangeSounds).Assembly.GetManifestResourceStream("tone.ogg")!;
        using var reader = new BinaryReader(file);
        var pages = new List<byte[]>();
        while (file.Position < file.Length)
        {
            byte[] head = reader.ReadBytes(27), lengths = reader.ReadBytes(head[26]);
            pages.Add([.. head, .. lengths, .. reader.ReadBytes(lengths.Sum(length => length))]);
        }

        return pages;
    }

    internal static byte[] Join(List<byte[]> pages)
    {
        foreach (byte[] page in pages)
        {
            var sum = page.AsSpan(22, 4);
            sum.Clear();
            BinaryPrimitives.WriteUInt32LittleEndian(sum, Checksum(page));
        }

        return [.. pages.SelectMany(page => page)];
    }

    private static uint Checksum(byte[] page)
    {
        uint sum = 0;
        foreach (byte next in page)
        {
            sum ^= (uint)next << 24;
            for (int bit = 0; bit < 8; bit++)
                sum = sum << 1 ^ ((int)sum < 0 ? 0x04C11DB7u : 0);
        }

        return sum;
    }
}
