namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>An achievement with one player's record of it, if he has one.</summary>
public sealed record MedalPopUpData(AchievementModel achievement, PlayerAchievementLevel? playerAchievementLevel)
{
    public string Id => achievement.id;

    public string Title => VisualDataMenu.Instance.achievements.GetTitle(Id) ?? "";

    public int Level => playerAchievementLevel?.level ?? 0;

    public bool IsMax => Level >= achievement.levels.Count;

    public List<int> Unclaimed => playerAchievementLevel?.unclaimedLevels ?? [];

    /// <summary>The counter as players read it.</summary>
    public int ShownValue => Shown(Value);

    /// <summary>The level being worked on; there is none at the maximum.</summary>
    public AchievementLevel Next => achievement.levels[Level];

    public string ProgressText => $"{ShownValue}/{Shown(Next.maxValue)}";

    /// <summary>The share of the way from the last level to the next.</summary>
    public float fillAmount
    {
        get
        {
            var from = achievement.levels.ElementAtOrDefault(Level - 1)?.maxValue ?? 0;
            return IsMax || Unclaimed.Count > 0 ? 1 : Maths.InverseLerp(from, Next.maxValue, Value);
        }
    }

    private int Value => playerAchievementLevel?.value ?? 0;

    private int Shown(int value) => Id == "TotalPurchase" ? value / 10 : value;
}
