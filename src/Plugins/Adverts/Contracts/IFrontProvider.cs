/// <summary>Hands its work to another provider, which also tells how everything ends.</summary>
public interface IFrontProvider
{
    IProvider? Behind { get; }
}
