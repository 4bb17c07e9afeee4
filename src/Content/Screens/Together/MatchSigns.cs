using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Map;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.Networking;
using VirovovIror.Gameplay;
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
    private readonly Area?[] maps = new Area?[3];
    private double nextLook;

    /// <summary>Where the table of players comes.</summary>
    public Area table = null!;

    /// <summary>A map has come that lacks them.</summary>
    public void LookNow() => nextLook = 0;

    protected override void Frame()
    {
        if (Clock.RealNow < nextLook || signs.Count == 0 && !MultiplayerModule.gameStarted)
            return;

        nextLook = Clock.RealNow + lookTime;
        maps[0] = MapOf(Core.UI.GetWindow<SmallMapWindow>());
        maps[1] = MapOf(Core.UI.GetWindow<TownMapWindow>());
        maps[2] = MapOf(GameManager.Instance?.Vehicle.Alive());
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
            if (World.Single<MarkerGround>()?.Object.Get<Area>() is not { } ground)
                return;

            var tag = person != null ? PlayerInGameCanvas.Make(ground, person, thing.Transform, roof)
                : PlayerInGameCanvas.MakeTrophy(ground, thing.Transform, "", isSuper);
            tag.Object.Add<BesideTable>(sign => sign.place = table);
            signs[thing] = known = new Shown(person, isSuper, tag.Object, new SceneObject?[maps.Length], person == null ? tag.Object.GetInChildren<Label>() : null);
        }

        for (int i = 0; i < maps.Length; i++)
        {
            if (maps[i] is { } map && known.Marks[i].Alive() == null)
                known.Marks[i] = (person != null ? MapSigns.AddPlayer(map, thing.Transform, person.Tint) : MapSigns.AddTrophy(map, thing.Transform, isSuper)).Object;
        }

        if (known.Distance is { } distance && GameManager.Instance?.Vehicle.Alive() is { } own)
            distance.SetTextDirectly($"{Vector3.Distance(own.Transform.Position, thing.Transform.Position):0} m");
    }

    private void Remove(Component thing)
    {
        if (!signs.Remove(thing, out var known))
            return;

        World.Destroy(known.Tag);
        foreach (var mark in known.Marks)
            World.Destroy(mark);
    }

    /// <summary>The map that is part of it. A car has one as soon as its driver has sat there.</summary>
    private static Area? MapOf(Component? place) => place?.Object.GetInChildren<GPSMiniMap>(inactiveToo: true)?.Area;

    /// <param name="Marks">One for each map.</param>
    private sealed record Shown(Person? Person, bool IsSuper, SceneObject Tag, SceneObject?[] Marks, Label? Distance);
}
