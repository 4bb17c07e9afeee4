namespace VirovovIror.UI;

/// <summary>The drive rests while it is read.</summary>
public class RestingModal : ModalWindow
{
    protected override void OnWillShow()
    {
        base.OnWillShow();
        GameManager.Instance?.RestWhile(this);
    }
}
