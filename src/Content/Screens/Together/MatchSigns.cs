using Kerbline.Content.Screens.Map;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.Networking;
using VirovovIror.Multiplayer;
using VirovovIror.Traffic;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Together;

/// <summary>Names over the cars of other players, signs over trophies, and both on the maps.</summary>
public sealed class MatchSigns : Behaviour
{
    private const double lookTime = 0.25; // real seconds
    private const float roof = 1.5f; // metres

    private readonly Dictionary<Component, Shown> signs = [];
    private readonly List<Component> gone = [];
    private double nextLook;

    /// <summary>Where the table of players comes.</summary>
    public Area table = null!;

    protected override void Frame()
    {
        if (Clock.RealNow < nextLook || signs.Count == 0 && !MultiplayerModule.gameStarted)
            return;

        nextLook = Clock.RealNow + lookTime;
        foreach (var car in MultiplayerModule.cars)
        {
            if (car is { IsAlive: true, view.isMine: false, PositionSynchronized: true } && Networking.GetPlayer(car.view.ownerID) is { } player)
                Show(car, Players.AsPerson(player));
        }

        foreach (var trophy in MultiplayerTrophyManager.Instance?.Trophies ?? [])
        {
            if (trophy is { IsAlive: true, IsShown: true })
                Show(trophy, null);
        }

        gone.AddRange(signs.Keys.Where(thing => thing is not { IsAlive: true } or MultiplayerTrophy { IsShown: false }));
        foreach (var thing in gone)
            Remove(thing);

        gone.Clear();
    }

    /// <param name="person">Null: a trophy.</param>
    private void Show(Component thing, Person? person)
    {
        bool isSuper = thing is MultiplayerTrophy { trophyType: TrophyType.Super };
        if (signs.TryGetValue(thing, out var known) && (known.Person != person || known.IsSuper != isSuper))
        {
            Remove(thing);
            known = null;
        }

        if (known == null)
        {
            if (World.Single<MarkerGround>()?.Object.Get<Area>() is not { } ground || World.Single<GPSMiniMap>()?.Area is not { } map)
                return;

            var tag = person != null ? PlayerInGameCanvas.Make(ground, person, thing.Transform, roof) : PlayerInGameCanvas.MakeTrophy(ground, thing.Transform, "", isSuper);
            tag.Object.Add<BesideTable>(sign => sign.place = table);
            var town = Core.UI.GetWindow<TownMapWindow>()?.mapImage;
            signs[thing] = known = new Shown(person, isSuper, tag.Object, Mark(map).Object, town != null ? MapSigns.OnTown(Mark(town)).Object : null,
                person == null ? tag.Object.GetInChildren<Label>() : null);

            GPSMarker Mark(Area place) => person != null
                ? MapSigns.AddPlayer(place, thing.Transform, person.Tint)
                : MapSigns.AddTrophy(place, thing.Transform, isSuper);
        }

        if (known.Distance is { } distance && VirovovIror.Gameplay.GameManager.Instance?.Vehicle.Alive() is { } own)
            distance.SetTextDirectly($"{Vector3.Distance(own.Transform.Position, thing.Transform.Position):0} m");
    }

    private void Remove(Component thing)
    {
        if (!signs.Remove(thing, out var known))
            return;

        World.Destroy(known.Tag);
        World.Destroy(known.Mark);
        World.Destroy(known.TownMark);
    }

    private sealed record Shown(Person? Person, bool IsSuper, SceneObject Tag, SceneObject Mark, SceneObject? TownMark, Label? Distance);
}
