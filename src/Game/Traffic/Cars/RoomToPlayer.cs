namespace VirovovIror.Traffic;

/// <summary>
/// How far a car can drive on before its body comes too near to the player, who may stand anywhere: half on the lane, at a kerb, in
/// the middle of a junction. It reckons with the tail, which cuts corners, and with where he will be in a moment.
/// </summary>
internal sealed class RoomToPlayer(TrafficCarBehaviour car, CarWay way)
{
    /// <summary>Metres beside him with which it passes, and with which it does after it has waited for a while.</summary>
    private const float usual = 0.4f, least = 0.25f;

    /// <summary>The same while he parks: his nose swings out.</summary>
    private const float whileHeParks = 1.1f;

    /// <summary>Seconds, and metres at most, that he is thought ahead: he may be in a bend.</summary>
    private const float foresight = 1.2f, farthest = 6;

    private const float step = 0.7f;

    /// <param name="sight">Metres in front of the bumper.</param>
    /// <param name="hasWaited">It has stood behind somebody for some seconds.</param>
    public Sighting? Look(float sight, bool hasWaited, TrafficMoment now)
    {
        const float longVehicle = 12;
        float reach = sight + longVehicle;
        if (Vector3.DistanceSquared(now.PlayerPlace, car.CarPosition) > reach * reach)
            return null;

        Vector2 ahead = Vector2.Normalize(Flat(car.Transform.Forward)), middle = Flat(car.CarPosition);
        var body = new VehicleOutline(middle, ahead, 2 * car.nose, car.width);
        float half = car.wheelbase / 2;
        var rear = middle - ahead * half;
        var move = Vector2.Dot(Flat(now.PlayerPlace) - middle, ahead) > car.nose ? Flat(now.PlayerVelocity) * foresight : Vector2.Zero;
        if (move.Length() > farthest)
            move *= farthest / move.Length();

        // Whoever stands nearer already may drive away, but not nearer still.
        bool mayTurn = PlayerManners.IsParking(now) && (!hasWaited || now.PlayerVelocity.LengthSquared() > 0.01f);
        float room = MathF.Min(mayTurn ? whileHeParks : hasWaited ? least : usual, Apart(body, Vector2.Zero, now) - 0.03f);
        for (float driven = step; driven < sight; driven += step)
        {
            var place = way.Ahead(driven + half);
            var front = Flat(place);
            var axis = front - rear;
            if (axis.LengthSquared() < 0.01f)
                continue;

            ahead = Vector2.Normalize(axis);
            rear = front - ahead * car.wheelbase;
            body = body with { Middle = front - ahead * half, Ahead = ahead };
            if (Apart(body, move, now) < room)
                return new Sighting(now.PlayerBody, place, new Vector3(ahead.X, 0, ahead.Y), driven - step / 2 + MathF.Max(room, 0));
        }

        return null;
    }

    /// <summary>From the player and his trailers, now and in a moment.</summary>
    private static float Apart(in VehicleOutline body, Vector2 move, TrafficMoment now)
    {
        float apart = float.PositiveInfinity;
        foreach (ref readonly var outline in now.PlayerOutlines)
        {
            apart = MathF.Min(apart, body.ApartFrom(outline));
            if (move != Vector2.Zero)
            {
                apart = MathF.Min(apart, body.ApartFrom(outline with { Middle = outline.Middle + move / 2 }));
                apart = MathF.Min(apart, body.ApartFrom(outline with { Middle = outline.Middle + move }));
            }
        }

        return apart;
    }

    private static Vector2 Flat(Vector3 value) => new(value.X, value.Z);
}
