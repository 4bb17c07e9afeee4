namespace Kerbline.Spare.Tests.Framework;

public sealed class Flags
{
    [Flags]
    private enum Doors : ulong { None = 0, Left = 1, Right = 2, Both = 3, Boot = 1ul << 63 }

    [Fact]
    public void OneSharedBitIsEnoughAndNamesComeInOrder()
    {
        Assert.True(EnumFlags.HasFlag(Doors.Both, Doors.Right | Doors.Boot));
        Assert.False(EnumFlags.HasFlag(Doors.Both, Doors.Boot));
        Assert.Equal([Doors.Left, Doors.Right, Doors.Both, Doors.Boot], EnumFlags.GetFlags(Doors.Both | Doors.Boot).Cast<Doors>());
        Assert.Throws<ArgumentException>(() => EnumFlags.HasFlag(Doors.Left, DayOfWeek.Monday));
    }
}
