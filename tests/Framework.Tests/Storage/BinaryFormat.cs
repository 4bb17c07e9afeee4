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
        Assert.Equal(written.Anything.Where(entry => entry.Value is not float[]), read.Anything.Where(entry => entry.Value is not float[]));
        Assert.Equal(new[] { 1f, 2f }, read.Anything["float[]"]);
        Assert.Equal(written.Grid, read.Grid);
        Assert.Equal("shared", read.First!.Name);
        Assert.Same(read.First, read.Second);
        Assert.Same(read, read.Itself);
        Assert.Equal((written.Place, written.Maybe), (read.Place, read.Maybe));
        Assert.Equal(written.Tags, read.Tags);
        Assert.Equal(written.Bytes, read.Bytes);
    }

    private static byte[] Entry(string text) => [1, .. Length(Encoding.UTF8.GetByteCount(text)), .. Encoding.UTF8.GetBytes(text)];

    private static byte[] Length(int length) => length < 128 ? [(byte)length] : [(byte)(length & 127 | 128), (byte)(length >> 7)];

    public enum Kind { First, Second }

    public class Part
    {
        public string Name { get; set; } = "";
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
