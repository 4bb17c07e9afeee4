using Kerbline.Engine.Interface;

namespace Kerbline.Content.Look;

/// <summary>All signs of the interface, drawn in a square of 24 with lines 2 wide. What stands after a '|' is filled.</summary>
public static class Icons
{
    private static readonly PerRun<Dictionary<string, Outline>> made = new(() => []);

    // Driving
    public static Outline Engine => Make(
        "M7 16V10.5L9 8.5H15L17.5 11H19.5V17.5H17L15 19.5H10L7.5 17 M3.5 10.5V16.5 M3.5 13.5H7 M12 8.5V5 M9 5H15");
    public static Outline Belt => Make(
        "M9.2 6a2.8 2.8 0 1 0 5.6 0a2.8 2.8 0 1 0 -5.6 0Z M5.5 20.5V17a6.5 6.5 0 0 1 13 0V20.5 M7.5 12.5L16.5 20.5");
    public static Outline Lights => Make(
        "M13.5 6H15a6 6 0 0 1 0 12H13.5C12.2 16.5 11.5 14.5 11.5 12S12.2 7.5 13.5 6Z M8 7.5L3 9.2 M7.5 12L2.8 13.7 M8 " +
        "16.5L3 18.2");
    public static Outline BlinkerLeft => Make("M11 5L3.5 12L11 19V15.5H20.5V8.5H11Z");
    public static Outline BlinkerRight => Make("M13 5L20.5 12L13 19V15.5H3.5V8.5H13Z");
    public static Outline Hazard => Make("M12 3.8L21.2 19.8H2.8Z M12 10.8L15.4 16.6H8.6Z");
    public static Outline Wipers => Make("M2.8 10.5C8.3 5.2 15.7 5.2 21.2 10.5L17.8 18.5H6.2Z M12 18.5L7.6 10.6");
    public static Outline Horn => Make(
        "M3 9.5V13.5 M3 11.5H11.5C15 11.5 18 9.5 20.5 6V17C18 13.5 15 11.5 11.5 11.5 M7 11.5V15.2a2.6 2.6 0 0 0 5.2 " +
        "0V11.8");
    public static Outline Handbrake => Make(
        "M6.4 12a5.6 5.6 0 1 0 11.2 0a5.6 5.6 0 1 0 -11.2 0Z M5 5.6a9.2 9.2 0 0 0 0 12.8 M19 5.6a9.2 9.2 0 0 1 0 12.8 " +
        "M10.6 14.9V9.2H12.6a1.8 1.8 0 0 1 0 3.6H10.6");
    public static Outline Gear => Make(
        "M3.4 5a1.6 1.6 0 1 0 3.2 0a1.6 1.6 0 1 0 -3.2 0Z M10.4 5a1.6 1.6 0 1 0 3.2 0a1.6 1.6 0 1 0 -3.2 0Z M17.4 " +
        "5a1.6 1.6 0 1 0 3.2 0a1.6 1.6 0 1 0 -3.2 0Z M3.4 19a1.6 1.6 0 1 0 3.2 0a1.6 1.6 0 1 0 -3.2 0Z M10.4 19a1.6 " +
        "1.6 0 1 0 3.2 0a1.6 1.6 0 1 0 -3.2 0Z M5 6.8V17.2 M12 6.8V17.2 M19 6.8V12H5");
    public static Outline Steering => Make(
        "M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0Z M9.6 12a2.4 2.4 0 1 0 4.8 0a2.4 2.4 0 1 0 -4.8 0Z M12 14.4V21 M9.8 " +
        "11.2L3.4 9.6 M14.2 11.2L20.6 9.6");

    // Weather
    public static Outline Sun => Make(
        "M7.6 12a4.4 4.4 0 1 0 8.8 0a4.4 4.4 0 1 0 -8.8 0Z M12 2.6V4.4 M12 19.6V21.4 M2.6 12H4.4 M19.6 12H21.4 M5.4 5.4L6.7 " +
        "6.7 M17.3 17.3L18.6 18.6 M5.4 18.6L6.7 17.3 M17.3 6.7L18.6 5.4");
    public static Outline Moon => Make("M20 14.2A8.4 8.4 0 1 1 9.8 4A6.6 6.6 0 0 0 20 14.2Z");
    public static Outline Rain => Make(
        "M7 15H17.2a3.8 3.8 0 0 0 0.5-7.57A6 6 0 0 0 6.2 8.4A3.35 3.35 0 0 0 7 15Z M8.4 18L7.4 21 M12.6 18L11.6 21 M16.8 18L15.8 21");
    public static Outline NightRain => Make(
        "M7 17.5H16.2a3.4 3.4 0 0 0 0.5-6.77A5.2 5.2 0 0 0 6.7 11.6A3 3 0 0 0 7 17.5Z M9.4 19.8L8.9 21.5 M13.6 19.8L13.1 21.5 " +
        "M14.4 5.8A4.4 4.4 0 0 1 18.4 2.8A3.6 3.6 0 0 0 21.6 8.2");

    // Road
    public static Outline TurnLeft => Make("M18 20.5V12a4 4 0 0 0-4-4H4.5 M9 3.5L4.5 8L9 12.5");
    public static Outline StraightOn => Make("M12 20.5V4 M6.5 9.5L12 4L17.5 9.5");
    public static Outline TurnRight => Make("M6 20.5V12a4 4 0 0 1 4-4H19.5 M15 3.5L19.5 8L15 12.5");
    public static Outline TurnBack => Make("M18.5 20.5V9.8a5.3 5.3 0 0 0-10.6 0V17 M3.5 12.8L7.9 17.2L12.3 12.8");
    public static Outline Destination => Make(
        "M12 21C12 21 19 15.2 19 9.9a7 7 0 0 0-14 0C5 15.2 12 21 12 21Z M9.5 9.9a2.5 2.5 0 1 0 5 0a2.5 2.5 0 1 0 -5 " +
        "0Z");
    public static Outline Parking => Make(
        "M6.5 3.5H17.5a3 3 0 0 1 3 3V17.5a3 3 0 0 1-3 3H6.5a3 3 0 0 1-3-3V6.5a3 3 0 0 1 3-3Z M9.5 16.8V7.4H12.8a2.9 " +
        "2.9 0 0 1 0 5.8H9.5");
    public static Outline TrafficLight => Make(
        "M9.5 3H14.5a2.5 2.5 0 0 1 2.5 2.5V18.5a2.5 2.5 0 0 1-2.5 2.5H9.5A2.5 2.5 0 0 1 7 18.5V5.5A2.5 2.5 0 0 1 9.5 " +
        "3Z | M10.3 7a1.7 1.7 0 1 0 3.4 0a1.7 1.7 0 1 0 -3.4 0Z M10.3 12a1.7 1.7 0 1 0 3.4 0a1.7 1.7 0 1 0 -3.4 0Z " +
        "M10.3 17a1.7 1.7 0 1 0 3.4 0a1.7 1.7 0 1 0 -3.4 0Z");
    public static Outline StopSign => Make("M8.3 3H15.7L21 8.3V15.7L15.7 21H8.3L3 15.7V8.3Z M7.8 12H16.2");
    public static Outline SpeedLimit => Make(
        "M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0Z M8 9.5V14.6 M8 9.5L7 10.3 M11.2 9.4H15.8 M11.2 9.4V11.6H13.6a1.5 1.5 0 " +
        "0 1 0 3H11.2");
    public static Outline Crossing => Make(
        "M10.8 4.6a1.8 1.8 0 1 0 3.6 0a1.8 1.8 0 1 0 -3.6 0Z M12.2 8.6L11 14L14.2 16.8L15 21 M11 14L9.6 17.6L7.2 20.6 " +
        "M8 12.2L12.2 8.6L14.6 11.6L17.4 12.4");
    public static Outline Bump => Make(
        "M13.15 2.47 L14.40 7.73 L18.45 6.94 L16.72 10.68 L21.53 13.15 L16.27 14.40 L17.06 18.45 L13.32 16.72 L10.85 " +
        "21.53 L9.60 16.27 L5.55 17.06 L7.28 13.32 L2.47 10.85 L7.73 9.60 L6.94 5.55 L10.68 7.28 Z");

    // Game
    public static Outline Play => Make("M8 4.8L19 12L8 19.2Z");
    public static Outline Pause => Make("M8.5 5V19 M15.5 5V19");
    public static Outline Restart => Make("M19.6 13.2a7.7 7.7 0 1 1-2-6.6L20 9 M20 4V9H15");
    public static Outline Rewind => Make("M11.5 6V18L3.5 12Z M20.5 6V18L12.5 12Z");
    public static Outline Skip => Make("M3.5 6V18L11.5 12Z M12.5 6V18L20.5 12Z");
    public static Outline Camera => Make(
        "M5 7.5H7.6L9.4 4.8H14.6L16.4 7.5H19a2 2 0 0 1 2 2V17a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9.5a2 2 0 0 1 2-2Z M8.7 " +
        "13a3.3 3.3 0 1 0 6.6 0a3.3 3.3 0 1 0 -6.6 0Z");
    public static Outline Map => Make("M3 6.2L9 4L15 6.2L21 4V17.8L15 20L9 17.8L3 20Z M9 4V17.8 M15 6.2V20");
    public static Outline Time => Make(
        "M4.4 13.4a7.6 7.6 0 1 0 15.2 0a7.6 7.6 0 1 0 -15.2 0Z M12 13.4V9.2 M9.6 2.8H14.4 M12 2.8V5.8 M18.4 6.4L19.8 " +
        "7.8");
    public static Outline Clock => Make("M4 12a8 8 0 1 0 16 0a8 8 0 1 0 -16 0Z M12 7.2V12L15.2 14");
    public static Outline Comfort => Make(
        "M4.5 9.5H16.5V14.5a5 5 0 0 1-5 5H9.5a5 5 0 0 1-5-5Z M16.5 11H18.2a2.6 2.6 0 0 1 0 5.2H16.2 M8.3 3.5V6.3 " +
        "M12.7 3.5V6.3");
    public static Outline Finish => Make("M5.5 21V3.8 M5.5 4.5H18.8L16.4 8.7L18.8 13H5.5");
    public static Outline Lesson => Make(
        "M2.5 9L12 4.5L21.5 9L12 13.5Z M6.5 11.2V16.2C8 18 10 18.8 12 18.8S16 18 17.5 16.2V11.2 M21.5 9V14.5");
    public static Outline FreeDrive => Make("M8.3 4L3.5 20 M15.7 4L20.5 20 M12 4.5V7.2 M12 10.6V13.4 M12 16.8V20");

    // Career
    public static Outline Car => Make(
        "M3.5 12.2L5 11.4L7 6.6a1.6 1.6 0 0 1 1.5-1H15.5a1.6 1.6 0 0 1 1.5 1L19 11.4L20.5 12.2V17.5H3.5Z M5 11.4H19 " +
        "M5 17.5V19.8H7.2V17.5 M16.8 17.5V19.8H19V17.5 | M6 14.5a1.2 1.2 0 1 0 2.4 0a1.2 1.2 0 1 0 -2.4 0Z M15.6 " +
        "14.5a1.2 1.2 0 1 0 2.4 0a1.2 1.2 0 1 0 -2.4 0Z");
    public static Outline Trailer => Make(
        "M8 5.5H21V15.5H17.3 M12.3 15.5H2.8 M8 5.5V15.5 M4 12.8V15.5 M12.3 16.2a2.5 2.5 0 1 0 5 0a2.5 2.5 0 1 0 -5 0Z");
    public static Outline Bus => Make(
        "M6.5 3.5H17.5a2 2 0 0 1 2 2V17.5H4.5V5.5a2 2 0 0 1 2-2Z M4.5 12H19.5 M6 17.5V20.3H8.4V17.5 M15.6 " +
        "17.5V20.3H18V17.5 M2 8V10.5 M22 8V10.5 | M6.8 14.8a1.2 1.2 0 1 0 2.4 0a1.2 1.2 0 1 0 -2.4 0Z M14.8 14.8a1.2 " +
        "1.2 0 1 0 2.4 0a1.2 1.2 0 1 0 -2.4 0Z");
    public static Outline Special => Make(
        "M2.8 7.5H14V16.5H9.5 M5 16.5H2.8V7.5 M14 10H18L21.2 13.2V16.5H19.6 M15.1 16.5H14 M5.5 4.2H9.5 M4.9 17a2.3 " +
        "2.3 0 1 0 4.6 0a2.3 2.3 0 1 0 -4.6 0Z M15 17a2.3 2.3 0 1 0 4.6 0a2.3 2.3 0 1 0 -4.6 0Z");
    public static Outline Garage => Make("M3 20.5V9.5L12 4L21 9.5V20.5 M7 20.5V12H17V20.5 M7 14.9H17 M7 17.7H17");
    public static Outline Coins => Make("M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0Z M9.2 15.6L11 8.4 M13 15.6L14.8 8.4");
    public static Outline Star => Make(
        "M12.00 3.40 L14.53 9.12 L20.75 9.76 L16.09 13.93 L17.41 20.04 L12.00 16.90 L6.59 20.04 L7.91 13.93 L3.25 " +
        "9.76 L9.47 9.12 Z");
    public static Outline Medal => Make(
        "M6.4 15a5.6 5.6 0 1 0 11.2 0a5.6 5.6 0 1 0 -11.2 0Z M8.2 10.6L5 3.2H9.5L12 8.6L14.5 3.2H19L15.8 10.6");
    public static Outline Trophy => Make(
        "M7.5 3.5H16.5V10a4.5 4.5 0 0 1-9 0Z M7.5 5.5H3.8V7a4 4 0 0 0 4 4 M16.5 5.5H20.2V7a4 4 0 0 1-4 4 M12 " +
        "14.5V17.2 M8.3 20.5H15.7 M9.8 20.5V17.2H14.2V20.5");
    public static Outline Rank => Make(
        "M12 3L19.5 5.8V11.6C19.5 16.4 16.2 19.4 12 21C7.8 19.4 4.5 16.4 4.5 11.6V5.8Z M8.6 13.4L12 10L15.4 13.4");
    public static Outline DailyBonus => Make(
        "M3.8 8.8H20.2V12.8H3.8Z M5.5 12.8V20.5H18.5V12.8 M12 8.8V20.5 M12 8.8C9.6 8.8 6.8 8 6.8 5.6a2.2 2.2 0 0 1 " +
        "2.2-2.2C11.2 3.4 12 6.4 12 8.8C12 6.4 12.8 3.4 15 3.4a2.2 2.2 0 0 1 2.2 2.2C17.2 8 14.4 8.8 12 8.8");
    public static Outline Multiplayer => Make(
        "M5.4 8a3.4 3.4 0 1 0 6.8 0a3.4 3.4 0 1 0 -6.8 0Z M2.8 19.8V18a6 6 0 0 1 12 0V19.8 M15.6 4.9a3.4 3.4 0 0 1 0 " +
        "6.2 M17.8 13.2a6 6 0 0 1 3.4 5V19.8");

    // Menu
    public static Outline Back => Make("M20 12H4.5 M10.5 5.5L4 12L10.5 18.5");
    public static Outline Next => Make("M4 12H19.5 M13.5 5.5L20 12L13.5 18.5");
    public static Outline Up => Make("M12 20V4.5 M5.5 10.5L12 4L18.5 10.5");
    public static Outline Down => Make("M12 4V19.5 M5.5 13.5L12 20L18.5 13.5");
    public static Outline PageLeft => Make("M15 4.5L7.5 12L15 19.5");
    public static Outline PageRight => Make("M9 4.5L16.5 12L9 19.5");
    public static Outline Yes => Make("M4.5 12.8L9.8 18L19.8 6.5");
    public static Outline No => Make("M5.5 5.5L18.5 18.5 M18.5 5.5L5.5 18.5");
    public static Outline Locked => Make(
        "M6.5 10.5H17.5a1.5 1.5 0 0 1 1.5 1.5V19a1.5 1.5 0 0 1-1.5 1.5H6.5A1.5 1.5 0 0 1 5 19V12a1.5 1.5 0 0 1 " +
        "1.5-1.5Z M8 10.5V7.5a4 4 0 0 1 8 0V10.5 M12 14.2V16.8");
    public static Outline MainMenu => Make("M3.2 11.2L12 3.8L20.8 11.2 M5.8 9.2V20.2H18.2V9.2 M10 20.2V14.5H14V20.2");
    public static Outline Quit => Make("M12 3V11.5 M6.9 6a8.5 8.5 0 1 0 10.2 0");
    public static Outline Information => Make(
        "M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0Z M12 11.2V16.5 | M10.7 7.8a1.3 1.3 0 1 0 2.6 0a1.3 1.3 0 1 0 -2.6 0Z");

    // Settings
    public static Outline Settings => Make(
        "M18.67 10.23 L21.07 10.44 L21.07 13.56 L18.67 13.77 L17.97 15.46 L19.51 17.31 L17.31 19.51 L15.46 17.97 " +
        "L13.77 18.67 L13.56 21.07 L10.44 21.07 L10.23 18.67 L8.54 17.97 L6.69 19.51 L4.49 17.31 L6.03 15.46 L5.33 " +
        "13.77 L2.93 13.56 L2.93 10.44 L5.33 10.23 L6.03 8.54 L4.49 6.69 L6.69 4.49 L8.54 6.03 L10.23 5.33 L10.44 " +
        "2.93 L13.56 2.93 L13.77 5.33 L15.46 6.03 L17.31 4.49 L19.51 6.69 L17.97 8.54 Z M9.1 12a2.9 2.9 0 1 0 5.8 " +
        "0a2.9 2.9 0 1 0 -5.8 0Z");
    public static Outline Keyboard => Make(
        "M4.5 6H19.5a2 2 0 0 1 2 2V16a2 2 0 0 1-2 2H4.5a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2Z M8.5 14.5H15.5 | M5.4 10a1.1 " +
        "1.1 0 1 0 2.2 0a1.1 1.1 0 1 0 -2.2 0Z M9.1 10a1.1 1.1 0 1 0 2.2 0a1.1 1.1 0 1 0 -2.2 0Z M12.7 10a1.1 1.1 0 1 " +
        "0 2.2 0a1.1 1.1 0 1 0 -2.2 0Z M16.4 10a1.1 1.1 0 1 0 2.2 0a1.1 1.1 0 1 0 -2.2 0Z");
    public static Outline Mouse => Make("M12 3a6 6 0 0 1 6 6V15a6 6 0 0 1-12 0V9A6 6 0 0 1 12 3Z M12 7V10");
    public static Outline Gamepad => Make(
        "M7.5 6.5H16.5C19.6 6.5 21 10.5 21.5 14.6C21.9 18 18.6 19.2 17 16.8L15.6 14.8H8.4L7 16.8C5.4 19.2 2.1 18 2.5 " +
        "14.6C3 10.5 4.4 6.5 7.5 6.5Z M8.3 9V12.2 M6.7 10.6H9.9 | M13.9 11.8a1.1 1.1 0 1 0 2.2 0a1.1 1.1 0 1 0 -2.2 " +
        "0Z M16.1 9.6a1.1 1.1 0 1 0 2.2 0a1.1 1.1 0 1 0 -2.2 0Z");
    public static Outline Picture => Make(
        "M4.5 4H19.5a1.5 1.5 0 0 1 1.5 1.5V14.5a1.5 1.5 0 0 1-1.5 1.5H4.5A1.5 1.5 0 0 1 3 14.5V5.5A1.5 1.5 0 0 1 4.5 " +
        "4Z M12 16V20.3 M7.8 20.3H16.2");
    public static Outline Sound => Make(
        "M3.5 9.5V14.5H7.2L12 18.8V5.2L7.2 9.5Z M15.6 9a4.2 4.2 0 0 1 0 6 M18.2 6.2a8.2 8.2 0 0 1 0 11.6");
    public static Outline SoundOff => Make("M3.5 9.5V14.5H7.2L12 18.8V5.2L7.2 9.5Z M16 9.5L21 14.5 M21 9.5L16 14.5");
    public static Outline Music => Make(
        "M4 17.6a2.8 2.8 0 1 0 5.6 0a2.8 2.8 0 1 0 -5.6 0Z M14.4 15.8a2.8 2.8 0 1 0 5.6 0a2.8 2.8 0 1 0 -5.6 0Z M9.6 " +
        "17.6V5.6L20 3.6V15.8");
    public static Outline Language => Make(
        "M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0Z M3 12H21 M12 3C9.3 5.4 8.2 8.6 8.2 12S9.3 18.6 12 21C14.7 18.6 15.8 " +
        "15.4 15.8 12S14.7 5.4 12 3Z");
    public static Outline EaseOfUse => Make(
        "M2.5 12C4.8 7.8 8.2 5.8 12 5.8S19.2 7.8 21.5 12C19.2 16.2 15.8 18.2 12 18.2S4.8 16.2 2.5 12Z M9 12a3 3 0 1 0 " +
        "6 0a3 3 0 1 0 -6 0Z");
    public static Outline Speed => Make(
        "M4.8 17.8a9 9 0 1 1 14.4 0 M12 13.5L16 8.8 | M10.4 13.5a1.6 1.6 0 1 0 3.2 0a1.6 1.6 0 1 0 -3.2 0Z");
    /// <summary>A speed that is kept.</summary>
    public static Outline Cruise => Make(
        "M4.2 19a9 9 0 1 1 15.6 0 M12 14.5L8 10.2 M12 3.2V1.4 M15.2 12.2L20.6 6.8 M20.6 6.8H17 M20.6 6.8V10.4 | M10.4 14.5a1.6 1.6 0 1 0 3.2 0a1.6 1.6 0 1 0 -3.2 0Z");

    /// <summary>A flame.</summary>
    public static Outline Sport => Make(
        "M12 2.8C13 7 18.5 9.2 18.5 14.6A6.5 6.5 0 0 1 5.5 14.6C5.5 12 7 10.2 8.2 8.8C8.6 10.6 9.4 11.4 10.4 11.8C10 8.6 10.4 5.4 12 2.8Z " +
        "M12 20.6C10.2 20.6 9.2 19.2 9.2 17.8C9.2 16 11 15.2 12 13.4C13 15.2 14.8 16 14.8 17.8C14.8 19.2 13.8 20.6 12 20.6Z");
    public static Outline Grip => Make("M8.5 3C3.5 7 12.5 9.5 8 13.8S6.5 19 8 21 M17 3C12 7 21 9.5 16.5 13.8S15 19 16.5 21");

    // Map
    public static Outline Nearer => Make("M12 5V19 M5 12H19");
    public static Outline Farther => Make("M5 12H19");

    // Other players
    public static Outline Duel => Make("M18.4 21L7.6 4.6 M5.6 21L16.4 4.6 M7.6 4.6L2.6 6.4L5.4 11.4L10.9 9.6 M16.4 4.6L21.4 6.4L18.6 11.4L13.1 9.6");
    public static Outline Computer => Make("M3 4.5H21V16.5H3Z M8 20.5H16 M12 16.5V20.5");
    public static Outline Phone => Make("M7 2.5H17V21.5H7Z M10.5 18.4H13.5");
    public static Outline Network => Make(
        "M3 9.6a13 13 0 0 1 18 0 M6.2 13a8.4 8.4 0 0 1 11.6 0 M9.3 16.3a3.9 3.9 0 0 1 5.4 0 | M10.6 19.4a1.4 1.4 0 1 0 2.8 0a1.4 1.4 0 1 0 -2.8 0Z");
    public static Outline Host => Make(
        "M4 13.5H20V19.5H4Z M12 13.5V8.4 M8.6 8.6a4.8 4.8 0 0 1 0 -5.2 M15.4 8.6a4.8 4.8 0 0 0 0 -5.2 | " +
        "M6.6 16.5a1.1 1.1 0 1 0 2.2 0a1.1 1.1 0 1 0 -2.2 0Z M10.8 6a1.2 1.2 0 1 0 2.4 0a1.2 1.2 0 1 0 -2.4 0Z");
    public static Outline Plate => Make(
        "M3.5 7.5H20.5a1.5 1.5 0 0 1 1.5 1.5V15a1.5 1.5 0 0 1-1.5 1.5H3.5A1.5 1.5 0 0 1 2 15V9a1.5 1.5 0 0 1 1.5-1.5Z " +
        "M6 7.5V16.5 M9.2 14L10.6 10L12 14 M14.4 10V14 M17.8 10V14");
    public static Outline Talk => Make("M5 4.5H19a2 2 0 0 1 2 2V14a2 2 0 0 1-2 2H12.5L8 20V16H5a2 2 0 0 1-2-2V6.5a2 2 0 0 1 2-2Z M7.5 8.6H16.5 M7.5 12H13");
    public static Outline Wheel => Make(
        "M3 12.6a9 9 0 1 0 18 0a9 9 0 1 0 -18 0Z M12 12.6L18.4 6.2 M12 12.6H21 M12 12.6L18.4 19 M12 12.6V21.6 " +
        "M12 12.6L5.6 19 M12 12.6H3 M12 12.6L5.6 6.2 | " +
        "M8.6 0.8H15.4L12 7.6Z M9.8 12.6a2.2 2.2 0 1 0 4.4 0a2.2 2.2 0 1 0 -4.4 0Z");
    public static Outline Podium => Make("M9 20V8.5H15V20 M9 12.5H3V20H21V15H15 M12 2.4L12.9 4.3L15 4.5L13.4 5.9L13.9 8 M12 2.4L11.1 4.3L9 4.5L10.6 5.9L10.1 8");
    public static Outline Person => Make("M8 7.6a4 4 0 1 0 8 0a4 4 0 1 0 -8 0Z M4.5 20.5V19a7.5 7.5 0 0 1 15 0V20.5");
    public static Outline Erase => Make("M8.5 5.5H21V18.5H8.5L2.5 12Z M11.5 9L17.5 15 M17.5 9L11.5 15");

    // Services
    public static Outline Clip => Make("M3 5H21V19H3Z M7 5V19 M17 5V19 M3 9.7H7 M3 14.3H7 M17 9.7H21 M17 14.3H21");
    public static Outline Ticket => Make("M3 6.5H21V10a2 2 0 0 0 0 4V17.5H3V14a2 2 0 0 0 0-4Z M14.5 6.8V8.6 M14.5 11V13 M14.5 15.4V17.2");
    public static Outline Privacy => Make("M12 2.8L20 5.6V11.5C20 16.5 16.6 19.8 12 21.4C7.4 19.8 4 16.5 4 11.5V5.6Z M8.6 11.8L11.1 14.3L15.6 9.6");
    public static Outline Share => Make("M12 15V3.6 M7.8 7.4L12 3.2L16.2 7.4 M7 10.5H4.8V20.5H19.2V10.5H17");
    public static Outline Folder => Make("M3 5.5H9.5L11.6 8H21V19H3Z");
    public static Outline Bell => Make("M6 16.5V11a6 6 0 0 1 12 0V16.5L19.8 18.6H4.2Z M10 21.2H14 M12 5V3");
    public static Outline Shop => Make("M5 8H19L20.2 21H3.8Z M8.5 10.8V7a3.5 3.5 0 0 1 7 0V10.8");
    public static Outline Delete => Make("M4.5 7H19.5 M9.5 7V4H14.5V7 M6.5 7L7.6 20.5H16.4L17.5 7 M10.3 10.8V16.8 M13.7 10.8V16.8");
    public static Outline Figures => Make("M3.5 20.5H20.5 M6.5 20.5V13 M12 20.5V8 M17.5 20.5V3.8");
    public static Outline Mail => Make("M3 5.5H21V18.5H3Z M3 6.3L12 13.5L21 6.3");
    public static Outline Copy => Make("M8.5 8.5H20.5V20.5H8.5Z M5.5 15.5H3.5V3.5H15.5V5.5");
    public static Outline Tools => Make(
        "M14.8 3.4a5 5 0 0 0-5.5 6.9L3.2 16.4a2.6 2.6 0 0 0 0 3.9l.5.5a2.6 2.6 0 0 0 3.9 0L13.7 14.7a5 5 0 0 0 6.9-5.5L17.4 12.2L13.6 11L12.4 6.6Z");

    private static Outline Make(string path)
    {
        if (!made.Value.TryGetValue(path, out var icon))
            made.Value[path] = icon = Outline.Parse(path) ?? throw new FormatException($"No icon: {path}");

        return icon;
    }
}
