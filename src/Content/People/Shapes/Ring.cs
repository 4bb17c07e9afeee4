namespace Kerbline.Content.People.Shapes;

/// <summary>A level oval: half of its width and depth, and how far its middle lies ahead. Metres.</summary>
internal readonly record struct Ring(float Height, float Side, float Front, float Ahead = 0);
