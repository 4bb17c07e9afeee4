using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Messages;

namespace Kerbline.Networking.Tests;

public class WireTests
{
    private static readonly object?[] values =
    [
        "Zoë", -1, new Vector3(1, -2, 3.5f), true, Quaternion.CreateFromYawPitchRoll(1, 2, 3), new Vector2(4, 5), 0.25f, 'k', null,
        new byte[] { 1, 2 }
    ];

    [Fact]
    public void EveryKindOfValueArrivesAsItWasSent()
    {
        var writer = new WireWriter();
        foreach (object? value in values)
            writer.Value(value);

        var reader = new WireReader(writer.Content);
        foreach (object? value in values)
        {
            if (value is Quaternion turn)
                Assert.True(Quaternion.Dot(turn, (Quaternion)reader.Value()!) > 0.9999f);
            else
                Assert.Equal(value, reader.Value());
        }

        Assert.True(reader.IsWhole);
    }

    [Fact]
    public void WhatACutOrInventedMessageSaysIsNotBelieved()
    {
        var writer = new WireWriter();
        var sent = new PropertyChanged(true, 3, "#Score", 120);
        sent.Write(writer);
        byte[] whole = writer.Content.ToArray();
        Assert.True(WireSending.TryRead<PropertyChanged>(whole, out var read) && read == sent);
        for (int length = 0; length < whole.Length; length++)
            Assert.False(WireSending.TryRead<PropertyChanged>(whole.AsSpan(0, length), out _));

        var chance = new Random(1);
        byte[] noise = new byte[200];
        for (int round = 0; round < 20000; round++)
        {
            chance.NextBytes(noise);
            var part = noise.AsSpan(0, chance.Next(noise.Length));
            WireSending.TryRead<RoomEntered>(part, out _);
            WireSending.TryRead<RoomWish>(part, out _);
            WireSending.TryRead<ConnectingInfo>(part, out _);
            WireSending.TryRead<InternalMessage>(part, out _);
        }
    }
}
