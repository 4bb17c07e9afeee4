/// <summary>Keeps its object when scenes change, so that the program part of a network can go on there. The object has no parent.</summary>
public sealed class FacebookSDKPlugin : Behaviour
{
    public void Init() => World.KeepAcrossLoads(Object);
}
