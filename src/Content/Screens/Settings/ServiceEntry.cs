using System.Text;
using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Lies beside the field for the service's address: keeps what the player writes, and says what answers there.</summary>
public sealed class ServiceEntry : Behaviour
{
    /// <summary>Real seconds in which a service answers, or there is none.</summary>
    private const float patience = 6;

    /// <summary>Says what has been found.</summary>
    public Label state = null!;

    private InputField? field;
    private FrameTask? search;

    /// <summary>For the button.</summary>
    [Callable]
    public void Look()
    {
        state.SetText("serviceLooking");
        LoadingIndicator.ShowActivityView();
        search?.Stop();
        search = RunTask(WaitForAnswer());
        ServiceAddress.Look();
    }

    protected override void Created()
    {
        field = Object.Get<InputField>();
        field?.Text = ServiceAddress.Chosen.Value;
        field?.ValueChanged += Choose;
        ServiceAddress.Changed += Show;
        Show();
    }

    /// <summary>Nobody goes on waiting for an answer while another page is shown.</summary>
    protected override void Switched(bool on)
    {
        if (on)
            Show();
    }

    protected override void Destroyed()
    {
        field.Alive()?.ValueChanged -= Choose;
        ServiceAddress.Changed -= Show;
    }

    private void Choose(string address)
    {
        // Chinese keyboards write wide signs: 192。168。1。20：27500.
        address = address.Normalize(NormalizationForm.FormKC).Replace('。', '.').Trim();
        if (address == ServiceAddress.Chosen.Value)
            return;

        ServiceAddress.Chosen.Value = address; // which lets the program look there
        Look();
    }

    private IEnumerator<Wait> WaitForAnswer()
    {
        yield return Wait.RealSeconds(patience);
        Show();
    }

    private void Show()
    {
        search?.Stop();
        LoadingIndicator.HideActivityView();
        state.SetText(ServiceAddress.Current == null ? "serviceNone" : ServiceAddress.Chosen.Value == "" ? "serviceOwn" : "serviceFound");
    }
}
