using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <content>
/// The states that wait to be shown, and the playback clock: what the sender's clock read at the moment that is shown now.
/// </content>
public partial class NetworkingViewController
{
    /// <summary>Seconds that it goes on by itself at most.</summary>
    private const float longestGuess = 1;

    private readonly List<NetworkObjectData> buffer = new(bufferDataSize + 1), cacheData = new(bufferDataSize);

    /// <summary>The last state that was passed; the present piece of the way begins there.</summary>
    private readonly NetworkObjectData passed = new();

    /// <summary>The playback clock.</summary>
    private double interpolationBufferTime;
    private double lastBufferTime = -1;
    private float extrapolateTime;
    private bool useExtrapolation;
    private bool bufferingState = true;

    /// <summary>Metres from where it is shown to where it should be: what was guessed wrongly is made up for little by little.</summary>
    private Vector3 wrongBy;
    private bool wasWrong;

    /// <summary>Game time at which it was somewhere without having driven there.</summary>
    private float lastJump = float.MinValue;

    /// <summary>After a pause or a jump: what was on the way says nothing any more.</summary>
    public virtual void ClearBuffer()
    {
        cacheData.AddRange(buffer);
        buffer.Clear();
        (bufferingState, useExtrapolation, wasWrong, wrongBy) = (true, false, false, Vector3.Zero);
    }

    /// <summary>From now on it stands there, until new states have come.</summary>
    protected void PlaceAt(Vector3 position, Quaternion rotation)
    {
        Desynchronize();
        (simulatedPosition, simulatedRotation, simulatedVelocity) = (position, rotation, Vector3.Zero);
    }

    /// <summary>The view hands the same state over again in each step; those that come out of order are of no use either.</summary>
    private void BufferData(NetworkObjectData data)
    {
        if (lastBufferTime >= 0 && data.sendTimestamp <= lastBufferTime)
            return;

        lastBufferTime = data.sendTimestamp;
        if (buffer.Count >= bufferDataSize)
            ReuseAt(0);

        buffer.Add(GetCopy(data));
    }

    private NetworkObjectData GetCopy(NetworkObjectData data)
    {
        if (cacheData is not [.., var spare])
            return data.GetCopy();

        cacheData.RemoveAt(cacheData.Count - 1);
        spare.Take(data);
        return spare;
    }

    private void ReuseAt(int index)
    {
        cacheData.Add(buffer[index]);
        buffer.RemoveAt(index);
    }

    private void PlayBack(double now)
    {
        if (bufferingState)
            Begin();
        else
        {
            if (!Interpolate())
                Extrapolate(now);

            Lead();
        }

        CatchUp(now);
    }

    private void Begin()
    {
        if (buffer.Count == 0)
            return;

        // Whoever has just come may not know the time of the match yet.
        interpolationBufferTime = Math.Max(buffer[0].reciveTimestamp, buffer[0].sendTimestamp);
        Pass();
        (simulatedPosition, simulatedRotation) = (passed.position, passed.rotation);
        bufferingState = false;
        Lead();
    }

    /// <summary>A body that is led pushes what is in its way, so it must not sweep through half the town.</summary>
    private void Lead()
    {
        const float jump = 4, fastest = 80; // metres, m/s
        if (myRigidbody.Alive() is not { } body)
            return;

        float way = Vector3.Distance(body.Position, simulatedPosition);
        if (way > fastest * Clock.Delta)
            lastJump = Networking.timestamp;

        if (way > jump)
            body.Teleport(simulatedPosition, simulatedRotation);
        else
            body.MoveTo(simulatedPosition, simulatedRotation);
    }

    private void Pass()
    {
        passed.Take(buffer[0]);
        ReuseAt(0);
    }

    /// <summary>False: nothing that lies ahead is known.</summary>
    private bool Interpolate()
    {
        while (buffer.Count > 0 && interpolationBufferTime >= buffer[0].sendTimestamp)
            Pass();

        if (buffer.Count == 0)
            return false;

        var next = buffer[0];
        if (useExtrapolation)
        {
            interpolationBufferTime = Math.Min(interpolationBufferTime + extrapolateTime, next.sendTimestamp);
            (useExtrapolation, wasWrong) = (false, true);
        }

        float length = (float)(next.sendTimestamp - passed.sendTimestamp);
        float share = MathF.Max(0, (float)(interpolationBufferTime - passed.sendTimestamp) / length);
        bool knowsSpeed = passed.velocity != Vector3.Zero || next.velocity != Vector3.Zero; // people have none
        var place = knowsSpeed
            ? HermiteInterpolation(share, passed.position, next.position, passed.velocity * length, next.velocity * length)
            : Vector3.Lerp(passed.position, next.position, share);
        simulatedPosition = place + Correct(simulatedPosition - place);
        simulatedRotation = Quaternion.Slerp(passed.rotation, next.rotation, share);
        simulatedVelocity = Vector3.Lerp(passed.velocity, next.velocity, share);
        interpolationBufferTime += Clock.Delta;
        return true;
    }

    /// <param name="distance">From the right place to the one that was shown last.</param>
    private Vector3 Correct(Vector3 distance)
    {
        const float time = 0.15f, most = 4; // seconds, metres
        if (wasWrong)
            wrongBy = distance.Length() < most ? distance : Vector3.Zero;

        wasWrong = false;
        return wrongBy *= MathF.Max(0, 1 - Clock.Delta / time);
    }

    /// <summary>A short wait makes the buffer longer; in a longer one it goes on as it did.</summary>
    private void Extrapolate(double now)
    {
        networkingDelay = (float)(now - interpolationBufferTime);
        if (networkingDelay < lagCompensationThreshold)
            return;

        extrapolateTime = useExtrapolation ? extrapolateTime + Clock.Delta : (float)(interpolationBufferTime - passed.sendTimestamp);
        useExtrapolation = true;
        simulatedPosition = passed.position + passed.velocity * Math.Min(longestGuess, extrapolateTime);
        if (extrapolateTime >= longestGuess)
            simulatedVelocity = Vector3.Zero;
    }

    private void CatchUp(double now)
    {
        networkingDelay = (float)(now - interpolationBufferTime);
        if (networkingDelay > 4 * lagCompensationThreshold && buffer.Count > 0)
            (interpolationBufferTime, wasWrong) = (now - lagCompensationThreshold, true);

        if (networkingDelay > lagCompensationThreshold)
            interpolationBufferTime += Clock.Delta * (buffer.Count >= 3 ? 0.5f : buffer.Count == 2 ? 0.2f : 0);
    }

    private static Vector3 HermiteInterpolation(float t, Vector3 startPos, Vector3 endPos, Vector3 startVelocity, Vector3 endVelocity)
    {
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * startPos + (3 * t2 - 2 * t3) * endPos + (t3 - 2 * t2 + t) * startVelocity + (t3 - t2) * endVelocity;
    }
}
