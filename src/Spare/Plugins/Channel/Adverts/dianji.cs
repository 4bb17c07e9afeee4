/// <summary>For a button after which the channel may show something.</summary>
public sealed class @dianji : Behaviour
{
    [Callable]
    public void dian() => AdShow.AdCom();
}
