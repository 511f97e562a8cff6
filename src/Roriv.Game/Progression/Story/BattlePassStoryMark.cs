namespace Roriv.Game.Progression.Story;

/// <summary>Marks the tier at which a part or a picture of the story opens, and leads to the book.</summary>
public sealed class BattlePassStoryMark(Phrase kind, int number, string icon, BattlePassDisplayInfo season) : Component
{
    /// <summary>None where nothing opens.</summary>
    public static BattlePassStoryMark? At(int tierIndex, BattlePassDisplayInfo season)
    {
        var settings = BattlePassData.Settings;
        if (settings.storyUnlockTierIndexes.IndexOf(tierIndex) is >= 0 and var part)
            return new(Strings.Entry("UI", "Story"), part + 1, "story-book", season);
        return settings.popupUnlockTierIndexes.IndexOf(tierIndex) is >= 0 and var picture
            ? new(Strings.Entry("UI", "StoryPopup"), picture + 1, "theme", season)
            : null;
    }

    protected override Node Build() => Kit.Pressable(
        new Box(Palette.Dusk, Box.Round) { Edge = Palette.Turquoise, EdgeWidth = 3 }.Sized(52).Named("StoryMark").Holding(
            Kit.Icon(icon, 38),
            Kit.Title(new(() => $"{kind} {number}"), 20).Tinted(Palette.Turquoise.Light).Sized(130, 30).At(0, -50)),
        () => BattlePassStoryPage.Open(season));
}
