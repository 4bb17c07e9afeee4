namespace Kerbline.Contracts.Rooms;

/// <summary>A room's name that people read to each other, like a number plate: no two of its letters can be mistaken for each other.</summary>
public static class RoomCode
{
    public const string Letters = "ABCDEFGHJKLMNPRSTUVWXYZ23456789";

    public const int Length = 5;

    public static string Make() => new(Random.Shared.GetItems<char>(Letters, Length));
}
