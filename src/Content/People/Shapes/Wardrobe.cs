using Kerbline.Engine.Drawing;

namespace Kerbline.Content.People.Shapes;

/// <summary>All pieces of which figures are put together, modelled once and shared by everybody.</summary>
internal sealed class Wardrobe
{
    private static readonly PerRun<Wardrobe> open = new(() => new());

    public static Wardrobe Open => open.Value;

    public JointedPiece Jacket { get; } = Bodies.Jacket();
    public JointedPiece Jumper { get; } = Bodies.Jumper();
    public JointedPiece Blouse { get; } = Bodies.Blouse();
    public JointedPiece ShortJacket { get; } = Bodies.ShortJacket();
    public JointedPiece Coat { get; } = Bodies.Coat();

    public JointedPiece Hips { get; } = Limbs.Hips();
    public JointedPiece UpperArm { get; } = Limbs.UpperArm();
    public JointedPiece Forearm { get; } = Limbs.Forearm();
    public JointedPiece Hand { get; } = Limbs.Hand();
    public JointedPiece Thigh { get; } = Limbs.Thigh();
    public JointedPiece Shin { get; } = Limbs.Shin();
    public JointedPiece Shoe { get; } = Limbs.Shoe();

    public JointedPiece Head { get; } = Heads.Head();
    public JointedPiece ShortHair { get; } = Heads.ShortHair();
    public JointedPiece Fringe { get; } = Heads.Fringe();
    public JointedPiece Bob { get; } = Heads.Bob();
    public JointedPiece LongHair { get; } = Heads.LongHair();
    public JointedPiece Bun { get; } = Heads.Bun();
    public JointedPiece Ponytail { get; } = Heads.Ponytail();
    public JointedPiece WoolHat { get; } = Heads.WoolHat();
    public JointedPiece Hat { get; } = Heads.Hat();

    public JointedPiece Skirt { get; } = Clothes.Skirt();
    public JointedPiece LongSkirt { get; } = Clothes.LongSkirt();
    public JointedPiece Tails { get; } = Clothes.Tails();

    public JointedPiece Backpack { get; } = Belongings.Backpack();
    public JointedPiece Bag { get; } = Belongings.Bag();
    public JointedPiece Stick { get; } = Belongings.Stick();
    public JointedPiece Phone { get; } = Belongings.Phone();
    public JointedPiece Umbrella { get; } = Belongings.Umbrella();
}
