using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Levels;

/// <summary>Fireworks for the first vehicle that comes into its zone, once in a run. Trailers do not count.</summary>
public class FireworksTrigger : LevelElement
{
    private const string trailerName = "Trailer";

    private int vehicleLayer;

    /// <summary>Parent of both effects; each level places it.</summary>
    public Transform? rootAnim;
    public Particles? fireworksAnim1;
    public Particles? fireworksAnim2;

    /// <summary>One of them is heard.</summary>
    public List<SoundClip> fireworksSounds = [];

    /// <summary>Plays them.</summary>
    public Speaker? speaker;

    /// <summary>Vehicles that have come since the level was loaded.</summary>
    public int inZone { get; private set; }

    public void HandleLevelLoaded()
    {
        inZone = 0;
        foreach (var effect in Effects)
        {
            effect.Stop();
            effect.Clear();
        }
    }

    protected override void Created()
    {
        base.Created();
        vehicleLayer = Layers.Number(LayerNames.Vehicle);
        GameManager.Instance?.LevelLoaded += HandleLevelLoaded;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        GameManager.Instance?.LevelLoaded -= HandleLevelLoaded;
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (other.Object.Layer != vehicleLayer || other.Transform.Parent?.Parent?.Name == trailerName || inZone++ > 0)
            return;

        foreach (var effect in Effects)
            effect.Play();

        if (fireworksSounds.Count > 0)
            speaker?.PlayOnce(fireworksSounds[Chance.Looks.Range(0, fireworksSounds.Count)], SoundController.Loudness);
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        var place = rootAnim?.LocalPosition ?? default;
        (elementParameters!["posX"], elementParameters["posY"], elementParameters["posZ"]) = (place.X, place.Y, place.Z);
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        if (elementParameters != null && rootAnim != null)
            rootAnim.LocalPosition = new Vector3(Read("posX"), Read("posY"), Read("posZ"));

        float Read(string key) => elementParameters.Read(key, 0f);
    }

    private IEnumerable<Particles> Effects => new[] { fireworksAnim1.Alive(), fireworksAnim2.Alive() }.OfType<Particles>();
}
