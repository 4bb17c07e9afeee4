using Kerbline.Engine.Interface;

namespace Velmorin.UI;

/// <summary>At most one of its toggles is on.</summary>
public class ToggleGroup : Element
{
    private readonly List<Toggle> m_Toggles = [];

    /// <summary>None may be on.</summary>
    public bool allowSwitchOff { get; set; }

    public void RegisterToggle(Toggle toggle)
    {
        if (!m_Toggles.Contains(toggle))
            m_Toggles.Add(toggle);
    }

    public void UnregisterToggle(Toggle toggle) => m_Toggles.Remove(toggle);

    /// <summary>All others go off.</summary>
    /// <exception cref="ArgumentException">It is no member.</exception>
    public void NotifyToggleOn(Toggle toggle)
    {
        if (toggle == null || !m_Toggles.Contains(toggle))
            throw new ArgumentException($"Toggle {toggle} is not part of ToggleGroup {this}");

        foreach (var other in m_Toggles.ToArray())
        {
            if (other != toggle)
                other.isOn = false;
        }
    }

    public bool AnyTogglesOn() => m_Toggles.Exists(toggle => toggle.isOn);

    public IEnumerable<Toggle> ActiveToggles() => m_Toggles.Where(toggle => toggle.isOn);

    public void SetAllTogglesOff()
    {
        bool wasAllowed = allowSwitchOff;
        allowSwitchOff = true;
        foreach (var toggle in m_Toggles.ToArray())
            toggle.isOn = false;

        allowSwitchOff = wasAllowed;
    }
}
