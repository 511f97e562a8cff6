namespace Roriv.Game.Session.Catalogues;

/// <summary>The looks and settings of the lobby's features. Each feature adds its own section.</summary>
public sealed partial class VisualDataMenu : Singleton<VisualDataMenu>
{
    public readonly BattlePassData BattlePassData = new();
    public readonly HeroesData HeroesData = new();
    public readonly HeroItemsData HeroItemsData = new();
    public readonly SprayIcons SprayIcons = new() { icons = Art.SprayIcons() };
    public readonly EmojiIcons EmojiIcons = new() { icons = EmojiAsset.Icons() };
}

/// <summary>The looks and settings of the battle's features. Each feature adds its own section.</summary>
public sealed partial class VisualDataBattle : Singleton<VisualDataBattle>
{
    public readonly SprayIcons SprayIcons = new() { icons = Art.SprayIcons() };
    public readonly EmojiIcons EmojiIcons = new() { icons = EmojiAsset.Icons() };
    public Color defaultAimColor = Color.Hex(0xFFF3DC).WithAlpha(0.5f);
    public Color autoAimColor = Color.Hex(0x5FE3D6).WithAlpha(0.5f);
}

/// <summary>The settings of the battle pass's pages.</summary>
public sealed partial class BattlePassData
{
    /// <summary>The first season that has a story.</summary>
    public int FirstStoryBattlePassId = 27;

    public bool IsStoryFeatureReleased => Data.Instance.SBattlePass.BattlePass.CurrentBattlePass.Id >= FirstStoryBattlePassId;
}
