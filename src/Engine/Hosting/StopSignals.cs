using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Kerbline.Engine.Hosting;

/// <summary>Turns the system's request to end into a question that the main loop asks. A second request ends at once.</summary>
internal sealed class StopSignals : IDisposable
{
    private readonly PosixSignalRegistration[] registrations;
    private volatile bool haveCome;

    public StopSignals()
    {
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        registrations = new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }
            .Select(signal => PosixSignalRegistration.Create(signal, Take)).ToArray();
    }

    public bool HaveCome => haveCome;

    public void Dispose()
    {
        foreach (var registration in registrations)
            registration.Dispose();
    }

    /// <summary>On a thread of the system.</summary>
    private void Take(PosixSignalContext context)
    {
        context.Cancel = !haveCome;
        haveCome = true;
    }
}
