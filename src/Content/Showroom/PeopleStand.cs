using Kerbline.Content.People;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using VirovovIror.Traffic;

namespace Kerbline.Content.Showroom;

/// <summary>All kinds of people: a row that walks towards the eye, and one behind it that stands and passes the time.</summary>
internal static class PeopleStand
{
    private const float Gap = 0.85f;

    /// <summary>Metres that they walk before they begin anew.</summary>
    private const float Way = 4;

    public static IEnumerator<Wait> Show()
    {
        Scenes.Active.Surroundings = new Surroundings();
        Floor.AddFloor();
        var walking = new List<(Transform Place, float Speed)>();
        int[] gestures = [0, PedestrianBehaviour.PhoneId, PedestrianBehaviour.LookAwayId, PedestrianBehaviour.FearId];
        for (int i = 0; i < PeopleCast.All.Count; i++)
        {
            float aside = (i - (PeopleCast.All.Count - 1) / 2f) * Gap;
            var walker = Add(i, new Vector3(aside, 0, 1.5f));
            walker.Object.Get<StatePlayer>()!.Set(PedestrianBehaviour.MoveId, true);
            walking.Add((walker, PeopleCast.All[i].Speed));
            int gesture = gestures[i % gestures.Length];
            if (gesture != 0)
                Add(i, new Vector3(aside + Gap / 2, 0, -0.6f)).Object.Get<StatePlayer>()!.Trigger(gesture);
            else
                Add(i, new Vector3(aside + Gap / 2, 0, -0.6f));
        }

        var eye = new SceneObject("Camera").Add<Camera>(camera => camera.FieldOfView = 35).Transform;
        eye.LocalPosition = new Vector3(0.6f, 1.7f, 12);
        eye.LookAt(new Vector3(0, 0.95f, 0));
        FrameTasks.Run(Walk(walking));
        yield break;
    }

    private static IEnumerator<Wait> Walk(List<(Transform Place, float Speed)> people)
    {
        while (true)
        {
            foreach (var (place, speed) in people)
            {
                var at = place.Position + place.Forward * (speed * Clock.Delta);
                place.Position = at with { Z = at.Z > Way ? at.Z - Way : at.Z };
            }

            yield return Wait.Frame;
        }
    }

    private static Transform Add(int number, Vector3 place)
    {
        var home = new SceneObject(PeopleCast.All[number].Name);
        home.Transform.Position = place;
        PersonTemplates.AddFigure(home, number);
        return home.Transform;
    }
}
