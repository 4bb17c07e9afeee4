using System.Text;
using DataManagement;
using Kerbline.Engine.Hosting;
using Velmorin;
using Velmorin.Data.Preferences;

namespace Kerbline.Framework.Tests.Storage;

public sealed class BinaryFormat : IDisposable
{
    private readonly HeadlessHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void SavedValueHasExactlyTheseBytes()
    {
        var prefs = new Dictionary<string, Pref>
        {
            ["k"] = new() { property = new SmartProperty<int>(5), persistence = 2 },
        };

        byte[] expected =
        [
            1, 7, .. Entry("Root"), 0, .. Entry("property"), .. Entry("storedValue"), .. Entry("Value"), .. Entry("persistence"),
            .. Entry("allowPersistanceUpgrades"),
            1, 5, .. Entry(StoredTypes.NameOf(prefs.GetType())), .. Entry(StoredTypes.NameOf(typeof(string))),
            .. Entry(StoredTypes.NameOf(typeof(Pref))), 0, .. Entry(StoredTypes.NameOf(typeof(SmartProperty<int>))),
            .. Convert.FromHexString("030000" + "0101" + "0102" + "00" + "0101"),
            .. Convert.FromHexString("0601010103" + "01016B"),
            .. Convert.FromHexString("0201010103" + "0103"),
            .. Convert.FromHexString("0201020104" + "0102"),
            .. Convert.FromHexString("0601030103" + "0105000000"),
            .. Convert.FromHexString("0601040103" + "0105000000"),
            .. Convert.FromHexString("0601050103" + "0102000000"),
            .. Convert.FromHexString("0601060103" + "0101"),
        ];

        Assert.Equal(Convert.ToHexString(expected), Convert.ToHexString(Serializer.Serialize(prefs)!));
        Assert.Equal(5, Serializer.Deserialize<Dictionary<string, Pref>>(expected)!["k"].property!.Value);
    }

    [Fact]
    public void EveryKindOfValueComesBack()
    {
        var shared = new Part { Name = "shared" };
        var written = new Whole
        {
            Numbers = [0, 255, 256, -1, 40000, int.MinValue],
            Anything =
            {
                ["text"] = "äß中",
                ["flag"] = true,
                [Kind.Second] = 2.5f,
                ["float[]"] = new[] { 1f, 2f },
                ["time"] = new DateTime(2026, 3, 4, 5, 6, 7),
                ["money"] = 12.34m,
                ["nothing"] = null,
                ["letter"] = '中',
            },
            Grid = new int[2, 3] { { 1, 2, 3 }, { 4, 5, 6 } },
            First = shared,
            Second = shared,
            Place = new Vector3(1, 2, 3),
            Tags = ["a", "b"],
            Bytes = [1, 2, 3],
            Maybe = 7,
        };
        written.Itself = written;

        var read = Serializer.Deserialize<Whole>(Serializer.Serialize(written))!;

        Assert.Equal(written.Numbers, read.Numbers);
        Assert.Equal(written.Anything, read.Anything);
        Assert.Equal(written.Grid, read.Grid);
        Assert.Equal("shared", read.First!.Name);
        Assert.Same(read.First, read.Second);
        Assert.Same(read, read.Itself);
        Assert.Equal((written.Place, written.Maybe), (read.Place, read.Maybe));
        Assert.Equal(written.Tags, read.Tags);
        Assert.Equal(written.Bytes, read.Bytes);
    }

    /// <summary>
    /// Every cut, every growth and many changed bytes: null or a sound object, never an exception or much memory.
    /// </summary>
    [Fact]
    public void HostileBytesEndInOneCleanFailure()
    {
        var whole = new Whole { Numbers = [1, 2], Tags = ["a"], First = new Part { Name = "x" }, Grid = new int[2, 2] };
        byte[] good = Serializer.Serialize(whole)!;
        Assert.NotNull(Serializer.Deserialize<Whole>(good));
        for (int length = 0; length < good.Length; length++)
            Assert.Null(Serializer.Deserialize<Whole>(good[..length]));

        Assert.Null(Serializer.Deserialize<Whole>([.. good, 0]));
        Assert.Null(Serializer.Deserialize<Part>(good));

        long before = GC.GetAllocatedBytesForCurrentThread();
        var chance = new Random(1);
        for (int i = 0; i < 3000; i++)
        {
            byte[] bad = [.. good];
            bad[chance.Next(bad.Length)] = (byte)chance.Next(256);
            bad[chance.Next(bad.Length)] = (byte)chance.Next(256);
            Serializer.Deserialize<Whole>(bad);
        }

        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 3000, 0, 2_000_000);
    }

    [Fact]
    public void UnknownClassesAndBottomlessDepthAreRefused()
    {
        byte[] Text(string name, string type) => [1, 1, .. Entry(name), 1, 1, .. Entry(type)];
        Assert.Null(Serializer.Deserialize<object>([.. Text("Root", "System.IO.FileInfo, System.Private.CoreLib"), 2, 0, 0, 0]));
        Assert.Null(Serializer.Deserialize<object>([.. Text("Root", string.Concat(Enumerable.Repeat("A[[", 500))), 2, 0, 0, 0]));

        // A list that says it holds two thousand million items, and one that holds a list that holds a list ...
        string list = StoredTypes.NameOf(typeof(List<object>));
        Assert.Null(Serializer.Deserialize<object>([.. Text("Root", list), 1, 0, 0, 0, 0, 4, 255, 255, 255, 127]));
        byte[] deep = [.. Enumerable.Repeat<byte[]>([1, 0, 0, 0, 0, 1, 1], 100_000).SelectMany(level => level)];
        Assert.Null(Serializer.Deserialize<object>([.. Text("Root", list), .. deep]));

        var chain = new Whole();
        for (int i = 0; i < 10_000; i++)
            chain = new Whole { Itself = chain };

        Assert.Null(Serializer.Serialize(chain));
        Assert.All(game.Errors, error => Assert.Contains("cannot be", error.Text));
    }

    /// <summary>The format does not say how long such a value is when the class no longer knows it.</summary>
    [Fact]
    public void MembersThatAClassNoLongerHasAreReadOver()
    {
        StoredTypes.Allow(typeof(New));
        byte[] old = Serializer.Serialize(new List<Old>
        {
            new() { Kept = "a", Count = 5, Note = "gone", Place = new Vector3(1, 2, 3), Parts = [new() { Name = "x" }], Last = 3 },
            new() { Kept = "b", Count = 300, Note = "", Big = 1L << 40, Last = 4 },
        })!;
        byte[] renamed = Replace(Replace(old, "BinaryFormat+Old", "BinaryFormat+Ago"), "BinaryFormat+Part", "BinaryFormat+Gone");

        var read = Serializer.Deserialize<List<New>>(renamed)!;
        Assert.Equal([("a", 3), ("b", 4)], read.Select(item => (item.Kept, item.Last)));
    }

    [Fact]
    public void XmlHasOneElementPerPropertyAndNoOutsideEntities()
    {
        string text = Encoding.UTF8.GetString(Serializer.SerializeXML(new Part { Name = "Vera" })!);
        Assert.Contains("<Name>Vera</Name>", text);
        Assert.Equal("Vera", Serializer.DeserializeXML<Part>(Encoding.UTF8.GetBytes(text))!.Name);

        const string attack = "<!DOCTYPE a [<!ENTITY x SYSTEM \"file:///etc/hostname\">]><Part><Name>&x;</Name></Part>";
        Assert.Null(Serializer.DeserializeXML<Part>(Encoding.UTF8.GetBytes(attack)));
    }

    private static byte[] Replace(byte[] bytes, string old, string replacement) =>
        Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(bytes).Replace(old, replacement));

    private static byte[] Entry(string text) => [1, .. Length(Encoding.UTF8.GetByteCount(text)), .. Encoding.UTF8.GetBytes(text)];

    private static byte[] Length(int length) => length < 128 ? [(byte)length] : [(byte)(length & 127 | 128), (byte)(length >> 7)];

    public enum Kind { First, Second }

    public class Part
    {
        public string Name { get; set; } = "";
    }

    public class Old
    {
        public string Kept { get; set; } = "";
        public int Count { get; set; }
        public string Note { get; set; } = "";
        public bool Flag { get; set; } = true;
        public Vector3 Place { get; set; }
        public List<Part> Parts { get; set; } = [];
        public long Big { get; set; }
        public int Last { get; set; }
    }

    [FormerlyKnownAs("Kerbline.Framework.Tests.Storage.BinaryFormat+Ago")]
    public class New
    {
        public string Kept { get; set; } = "";
        public int Last { get; set; }
    }

    public class Whole
    {
        public List<int> Numbers { get; set; } = [];
        public Dictionary<object, object?> Anything { get; set; } = [];
        public int[,]? Grid { get; set; }
        public Part? First { get; set; }
        public Part? Second { get; set; }
        public Whole? Itself { get; set; }
        public Vector3 Place;
        public HashSet<string> Tags { get; set; } = [];
        public byte[] Bytes { get; set; } = [];
        public int? Maybe { get; set; }
        public Kind Kind { get; set; }
    }
}
