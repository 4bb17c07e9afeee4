namespace VirovovIror.Achievements;

/// <summary>Places for achievements that follow from statistics; whoever binds one says what it means.</summary>
public enum AchievementName
{
    Achievement01 = 0, Achievement02 = 1, Achievement03 = 2, Achievement04 = 3,
    Achievement05 = 4, Achievement06 = 5, Achievement07 = 6, Achievement08 = 7,
    Achievement09 = 8, Achievement10 = 9, Achievement11 = 10, Achievement12 = 11,
    Achievement13 = 12, Achievement14 = 13, Achievement15 = 14, Achievement16 = 15,
    Achievement17 = 16, Achievement18 = 17, Achievement19 = 18, Achievement20 = 19,
    Achievement21 = 20, Achievement22 = 21, Achievement23 = 22, Achievement24 = 23,
    Achievement25 = 24, Achievement26 = 25, Achievement27 = 26, Achievement28 = 27,
    Achievement29 = 28, Achievement30 = 29, Achievement31 = 30, Achievement32 = 31,
    Achievement33 = 32, Achievement34 = 33, Achievement35 = 34, Achievement36 = 35,
    Achievement37 = 36, Achievement38 = 37, Achievement39 = 38, Achievement40 = 39,
    Achievement41 = 40, Achievement42 = 41, Achievement43 = 42, Achievement44 = 43,
    Achievement45 = 44, Achievement46 = 45, Achievement47 = 46, Achievement48 = 47,
    Achievement49 = 48, Achievement50 = 49, Achievement51 = 50, Achievement52 = 51,
    Achievement53 = 52, Achievement54 = 53, Achievement55 = 54, Achievement56 = 55,
    Achievement57 = 56, Achievement58 = 57,
}
