using GameStateRecording;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;

namespace Kerbline.Game.Tests.Replay;

/// <summary>What recorders remember of an object, and give back while time is wound.</summary>
public sealed class Recordings : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(12.5f, 1.25f)]
    [InlineData(12, 1.2f)]
    [InlineData(20, 2)]
    [InlineData(20, 2.05f)]
    [InlineData(3, 0)]
    public void SamplesAreBlended(float place, float time)
    {
        var thing = Record(from: 3, to: 20);
        thing.SetFrame(time);
        Assert.Equal(place, thing.Place, 0.001f);
    }

    [Fact]
    public void AFullRingForgetsTheOldestSamples()
    {
        var thing = Record(from: 0, to: 70);
        thing.SetFrame(1);
        Assert.Equal(41, thing.Place, 0.001f);
        thing.SetFrame(5.55f);
        Assert.Equal(55.5f, thing.Place, 0.001f);
    }

    /// <summary>Winds back, drives elsewhere, and winds back again: nothing is left of the first drive.</summary>
    [Fact]
    public void WhatWasTakenBackNeverComesAgain()
    {
        var thing = Record(from: 0, to: 20);
        thing.StartRewind(2.03f);
        thing.SetFrame(0.5f);
        thing.SetFrame(1);
        thing.StopRewind(1);
        for (int i = 11; i <= 14; i++)
            thing.Record(i / 10f, -i);

        thing.StartRewind(1.4f); // right after a sample
        thing.SetFrame(1.4f);
        Assert.Equal(-14, thing.Place, 0.001f);
        thing.SetFrame(1.25f);
        Assert.Equal(-12.5f, thing.Place, 0.001f);
        thing.SetFrame(0.95f);
        Assert.Equal(9.5f, thing.Place, 0.001f);

        thing.Reset();
        thing.Place = 7;
        thing.SetFrame(1);
        Assert.Equal(7, thing.Place);
    }

    [Fact]
    public void ChangesAreKnownByTheirTime()
    {
        var lamp = new ValueChangeTracker<bool>(false);
        lamp.AddChange(5, true);
        lamp.AddChange(8, false);
        Assert.Equal([false, false, true, true, false], new[] { -1, 4.99f, 5, 7.99f, 100 }.Select(lamp.GetValue));
        lamp.RemoveToTime(5);
        Assert.True(lamp.GetValue(100));
        lamp.RemoveToTime(-1);
        Assert.False(lamp.GetValue(100));
        Assert.Null(new ValueChangeTracker<string>().GetValue(3));
    }

    /// <summary>A box on a ferry, which has gone on meanwhile.</summary>
    [Fact]
    public void ALooseThingGoesBackToItsPlaceOnWhatCarriesIt()
    {
        var (ferry, place) = (new SceneObject("Ferry").Transform, new Vector3(1, 2, 3));
        var box = new SceneObject("Box", ferry);
        box.Transform.LocalPosition = place;
        var body = box.Add<Body>();
        var recorder = box.Add<RigidbodyStateRecorder>();
        recorder.InitObject(3);
        recorder.RecordFrame(0);
        ferry.Place(new Vector3(50, 0, 0), Maths.FromAngles(new Vector3(0, 90, 0)));
        recorder.SetFrame(0);
        Assert.Equal(0, Vector3.Distance(ferry.PointToWorld(place), body.Position), 0.001f);
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(ferry.Rotation, body.Rotation)), 0.001f);
    }

    /// <summary>It takes two seconds for each way, is told to open at 10 and to close at 11.</summary>
    [Theory]
    [InlineData(9, false, 1)]
    [InlineData(10.5f, true, 0.25f)]
    [InlineData(11.5f, true, 0.75f)]
    [InlineData(12.5f, false, 0.25f)]
    [InlineData(5000, false, 1)]
    public void ABarrierFinishesOneWayBeforeItTurnsRound(float time, bool isOpening, float share)
    {
        var move = BarrierMove.Closed;
        if (time > 10)
            move = move.Told(true, 10, length: 2);

        if (time > 11)
            move = move.Told(false, 11, length: 2);

        var shown = move.At(time, length: 2);
        Assert.Equal((isOpening, share), (shown.IsOpening, Math.Clamp((time - shown.Since) / 2, 0, 1)));
    }

    /// <summary>Ten samples a second, at ten metres a second; room for three seconds.</summary>
    private static Slider Record(int from, int to)
    {
        var thing = new SceneObject("Thing").Add<Slider>();
        thing.InitObject(3);
        for (int i = from; i <= to; i++)
            thing.Record(i / 10f, i);

        return thing;
    }

    private sealed class Slider : IntervalFrameRecorder<Slider.Sample>
    {
        private Sample[] samples = [];

        public float Place { get; set; }

        public override IObjectState? ObjectState => null;

        protected override Sample[] Records => samples;

        public override void InitObject(float bufferLengthSeconds)
        {
            base.InitObject(bufferLengthSeconds);
            samples = [.. Enumerable.Range(0, (int)MathF.Ceiling(bufferLengthSeconds / recordInterval)).Select(_ => new Sample())];
        }

        public void Record(float time, float place)
        {
            Place = place;
            RecordFrame(time);
        }

        protected override void SetObjectState(Sample record, Sample? recordNext, float interpolationProgress) =>
            Place = recordNext == null ? record.Place : float.Lerp(record.Place, recordNext.Place, interpolationProgress);

        protected override void SetRecordValue(float time, ref Sample record) => (record.FrameTime, record.Place) = (time, Place);

        internal sealed class Sample : EmptyStateRecord
        {
            public float Place { get; set; }
        }
    }
}
