using Kerbline.Content.People.Shapes;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.People;

/// <summary>One kind of people. Within it each has colours, hair and height of his own.</summary>
/// <param name="Name">Also that of its template.</param>
/// <param name="Share">How often one meets them, beside the others; 0: only where a mission wants them.</param>
/// <param name="Height">Metres, smallest and tallest.</param>
/// <param name="Speed">m/s on foot.</param>
internal sealed record PersonLook(string Name, float Share, Vector2 Height, float Speed)
{
    public required Func<Wardrobe, JointedPiece> Trunk { get; init; }

    public int[] Tops { get; init; } = [];

    /// <summary>Trousers, or what is worn below a skirt.</summary>
    public int[] Legs { get; init; } = [];

    /// <summary>Hangs over the legs in the colour of the trunk. Null: trousers.</summary>
    public Func<Wardrobe, JointedPiece>? Skirt { get; init; }

    public required Func<Wardrobe, JointedPiece>[] Hair { get; init; }

    /// <summary>Empty: as it goes with the skin.</summary>
    public int[] HairColors { get; init; } = [];

    /// <summary>On the back, in one of its colours. Null: nothing.</summary>
    public Func<Wardrobe, JointedPiece>? Pack { get; init; }

    public int[] PackColors { get; init; } = [];

    /// <summary>In the right hand, always. Null: nothing.</summary>
    public Func<Wardrobe, JointedPiece>? Held { get; init; }

    /// <summary>Width of trunk and limbs.</summary>
    public float Girth { get; init; } = 1;

    /// <summary>Of trousers and what is below a skirt.</summary>
    public float LegGirth { get; init; } = 1;

    /// <summary>Size of the head, beside that of the body.</summary>
    public float HeadSize { get; init; } = 1;

    /// <summary>Length of a step, beside that of others.</summary>
    public float Step { get; init; } = 1;

    /// <summary>Degrees by which the back is bent.</summary>
    public float Stoop { get; init; }
}
