namespace VirovovIror.Vehicles;

// Gearbox and clutch.
public partial class Drivetrain
{
    public Transmissions transmission;

    /// <summary>Negative for reverse, 0 for neutral; neutral must be there.</summary>
    public float[] gearRatios = [-2.66f, 0, 2.66f, 1.91f, 1.39f, 1, 0.71f];
    public float finalDriveRatio = 6.09f;
    public float differentialLockCoefficient = 80;

    /// <summary>A gear stick: each shift is immediate and by hand.</summary>
    public bool shifter;
    public bool automatic = true;

    /// <summary>Reverse by braking.</summary>
    public bool autoReverse = true;
    public bool autoClutch = true;
    public float shiftDownRPM = 2000;

    /// <summary>0: at most power.</summary>
    public float shiftUpRPM;

    /// <summary>Seconds.</summary>
    public float shiftTime = 0.5f;

    /// <summary>Where the automatic clutch closes and opens.</summary>
    public float engageRPM = 1500;
    public float disengageRPM = 1000;

    /// <summary>Nm; 0: follows from the engine.</summary>
    public float clutchMaxTorque;

    // Indexes of gearRatios, found at the start.
    public int neutral = 1;
    public int first = 2;
    public int firstReverse;

    public int gear = 1;
    public int nextGear = 1;

    /// <summary>The driver wants to go backwards.</summary>
    public bool IsInReverse => nextGear < neutral;

    /// <summary>Gear times final drive.</summary>
    public float ratio;
    public bool changingGear;

    /// <summary>A shift happened; the sound takes it back.</summary>
    public bool shiftTriggered;

    /// <summary>The sound of the present shift was heard already.</summary>
    public bool soundPlayed;

    // Pause between two automatic shifts.
    public bool CanShiftAgain = true;
    public float ShiftDelay = -1;
    public float TimeToShiftAgain;

    private bool engaging;

    /// <summary>0 to 1: how much throttle the driver gave in the last seconds.</summary>
    private float haste;

    /// <summary>Seconds that closing takes at the present pace.</summary>
    private float clutchEngageSpeed = 0.1f;
    private bool shiftImmediately;

    /// <summary>The last value that followed from the engine: a new engine makes a new one.</summary>
    private float reckonedClutchTorque;
    private double lastShiftTime;

    /// <param name="gear">Index of <see cref="gearRatios"/>; ignored when there is none or a shift is going on.</param>
    public virtual void Shift(int gear)
    {
        if (gear < 0 || gear >= gearRatios.Length || changingGear || (!autoClutch && clutchPosition > 0))
            return;

        soundPlayed = false;
        changingGear = Clock.Scale != 0;
        nextGear = gear;
        shiftImmediately = shifter || gear == neutral || (this.gear == neutral && (gear == first || gear == firstReverse));
    }

    public virtual void CalcClutchTorque()
    {
        clutchMaxTorque = MathF.Round(1.6f * maxNetTorque, MidpointRounding.ToEven) * powerMultiplier;
        clutch.maxTorque = reckonedClutchTorque = clutchMaxTorque;
    }

    /// <summary>One step of closing, faster at high speed.</summary>
    public void EngageClutch()
    {
        engaging = true;
        int direction = 1;
        if (rpm >= 0.5f * maxPowerRPM)
        {
            clutchEngageSpeed = 0.1f;
        }
        else
        {
            if (!Maths.NearlyEqual(netTorqueImpulse, 0))
                clutchEngageSpeed = Math.Clamp(clutchDragImpulse / netTorqueImpulse, 2 * Clock.Step, 1);

            // The engine must not die of the load.
            direction = netTorqueImpulse <= clutchDragImpulse && netTorque >= 1 ? -1 : 1;
        }

        clutchPosition = Math.Clamp(clutchPosition + direction * Clock.Step / clutchEngageSpeed, 0, 1);
        if (clutchPosition == 1)
            engaging = changingGear = false;
    }

    public void DisengageClutch() => clutchPosition = 0;

    private bool HasClutchInput => carController.Alive() is { clutchInput: not 0 };

    /// <summary>Works out what follows from the values of engine and gearbox; needed after each change of them.</summary>
    internal void ReadValues()
    {
        CalcValues(1, engineTorqueFromFile);
        if (shiftUpRPM == 0)
            shiftUpRPM = maxPowerRPM;

        FindNeutral();
        SetTransmission(transmission);
        if (clutchMaxTorque == 0 || clutchMaxTorque == reckonedClutchTorque)
            CalcClutchTorque();
        else
            clutch.maxTorque = clutchMaxTorque;

        if (shiftTime == 0)
            shiftTime = 0.5f;

        RPMAtSpeedInLastGear = CalcRPMAtSpeedInLastGear(fuelConsumptionSpeed);
        CalcIdleThrottle();
        DisengageClutch();
    }

    private void FindNeutral()
    {
        int found = Array.LastIndexOf(gearRatios, 0f);
        if (found < 0)
        {
            Log.Error("Draventa: Neutral gear (a gear with value 0) is missing in gearRatios array. "
                + $"Neutral gear is mandatory ({Object.Name})");
            return;
        }

        (neutral, first, firstReverse) = (found, found + 1, found - 1);
        gear = Math.Clamp(gear, 0, gearRatios.Length - 1);
    }

    private void WorkClutch()
    {
        if (!autoClutch)
            return;

        // Who has let the pedal go must not be pushed on by an engine that still turns faster than the wheels.
        if (clutchPosition < 1 && carController.Alive() is { throttleInput: 0 } && engineAngularVelo > differentialSpeed * ratio)
        {
            engaging = false;
            DisengageClutch();
            return;
        }

        bool isHeld = HasClutchInput || carController.Alive() is { handbrakeInput: > 0 };
        if ((rpm >= engageRPM || engaging) && !isHeld && clutchPosition != 1 && ratio != 0)
            EngageClutch();

        // Who brakes by hand while the clutch comes in must not be pushed on by the engine.
        if (rpm <= disengageRPM && (!engaging || isHeld))
            DisengageClutch();
    }

    private void DoGearShifting()
    {
        if (shiftImmediately)
        {
            gear = nextGear;
            shiftTriggered |= gear != neutral;
            changingGear = false;
            return;
        }

        if (automatic && throttle > 1.1f * idlethrottle)
            return; // the controller lifts the pedal first

        if (lastShiftTime == 0)
            lastShiftTime = Clock.Now;

        float share = (float)(Clock.Now - lastShiftTime) / shiftTime;
        if (share < 1)
            DisengageClutch();

        if (share >= 0.66f)
        {
            gear = nextGear;
            shiftTriggered |= !soundPlayed;
            soundPlayed = true;
        }
        else if (share >= 0.33f)
        {
            gear = neutral;
        }

        if (share >= 1 && (rpm < engageRPM || HasClutchInput))
            changingGear = false;
    }

    /// <summary>With little throttle earlier, so that the engine does not scream through the town.</summary>
    private float UpRPM()
    {
        if (gear <= neutral || gear >= gearRatios.Length - 1)
            return shiftUpRPM;

        float landing = gearRatios[gear] / gearRatios[gear + 1] * shiftDownRPM * 1.15f; // or it would shift down again
        return MathF.Min(shiftUpRPM, MathF.Max(Maths.Lerp(0.5f, 1, haste * haste) * shiftUpRPM, landing));
    }

    /// <summary>With full throttle earlier, for its pull.</summary>
    private float DownRPM()
    {
        if (gear <= first)
            return shiftDownRPM;

        float pulling = 0.75f * shiftUpRPM * gearRatios[gear] / gearRatios[gear - 1];
        return MathF.Max(shiftDownRPM, pulling * haste * haste);
    }

    private void ChooseGear()
    {
        autoClutch = true;
        haste = Maths.MoveTowards(haste, throttle, Clock.Step / (throttle > haste ? 0.4f : 3));
        if (!CanShiftAgain)
        {
            TimeToShiftAgain = Math.Clamp(((float)Clock.Now - ShiftDelay) / (1.5f * shiftTime), 0, 1);
            CanShiftAgain = TimeToShiftAgain >= 1;
        }

        bool isOpen = clutchPosition == 0;
        if (blockWheels || changingGear || engaging || (!isOpen && MathF.Abs(clutch.speedDiff) >= 50))
            return;

        // An engine that idles behind an open clutch, or has only just come in, does not tell that the gear is too high: whoever brakes and
        // drives on would wait for shifts that he does not need.
        float rolling = MathF.Max(differentialSpeed, poweredWheels is [var wheel, ..] ? velo / wheel.radius : 0) * ratio * angularVelo2RPM;
        float turns = isOpen ? rolling : MathF.Max(rolling, rpm);
        bool slides = idealSlipRatio != 0 && MathF.Abs(slipRatio / idealSlipRatio) > 1;
        if (!isOpen && rpm >= UpRPM() && gear < gearRatios.Length - 1 && !slides)
        {
            // The pause begins with a shift alone: begun anew in each step, it would never end for an engine that races right after one.
            if (!CanShiftAgain || !OnGround())
                return;

            Shift(gear > neutral ? gear + 1 : gear - 1);
            (CanShiftAgain, ShiftDelay) = (false, (float)Clock.Now);
        }
        else if (turns <= DownRPM() && gear > first && CanShiftAgain && OnGround())
        {
            Shift(velo >= 3 ? gear - 1 : first);
            (CanShiftAgain, ShiftDelay) = (false, (float)Clock.Now);
        }
    }
}
