namespace Roriv.Game.Progression.Quests;

/// <summary>The card that running and coming quests share: a picture, a sentence, a foot, and the tokens that it pays.</summary>
internal static class QuestCard
{
    public const float Width = 320;

    public static readonly Tone Inactive = Tone.Of(0x8B87B5, 0x625CA6, 0x454080);

    public static Tone ToneOf(BaseQuestsData quest) => quest.IsPremium ? Palette.Saffron : Palette.Sky;

    public static Node View(BaseQuestsData quest, Tone tone, IElement picture, Phrase sentence, IElement? foot) => Group(
            Group(Kit.Rays(Color.White.WithAlpha(0.4f), 440), Kit.Glow(Color.White.WithAlpha(0.45f), 260), picture)
                .With(new Box(new Gradient(tone.Dark, tone), radius: 18))
                .Tall(214).FillWidth(16).Pin(Anchor.Top, 0, 16).Clipped(18),
            Kit.Paragraph(sentence, 29).Sized(Width - 40, 150).Pin(Anchor.Top, 0, 238),
            foot?.Pin(Anchor.Bottom, 0, 104),
            Row(gap: 0, new Amount(Kit.IconPicture("pass-token"), $"{quest.PassToken}", 56))
                .Tall(72).FillWidth(16).Pin(Anchor.Bottom, 0, 16).With(Kit.Well()),
            quest.IsPremium ? Kit.Icon("battle-pass", 84).Pin(Anchor.TopLeft, -8, -8).Turned(12) : null)
        .Sized(Width, 550).With(new Box(new Gradient(Palette.Violet, Palette.Indigo), radius: 28) { Edge = tone, EdgeWidth = 5 });

    /// <summary>Stands in for the progress of a premium quest.</summary>
    public static Node NeedsPass() => Row(gap: 8,
        Kit.Icon("lock", 40),
        Kit.Text(Strings.Entry("BattlePass", "NeedsPass"), 22).Tinted(Palette.Saffron.Light).WideBetween(0, 240));
}

/// <summary>A quest that is yet to come, of which only the pay is known.</summary>
public sealed class NextQuest(NextQuestData quest) : Component
{
    protected override Node Build() => QuestCard.View(
        quest,
        QuestCard.ToneOf(quest),
        Kit.Title(new(() => Strings.IsRightToLeft ? "؟" : "?"), 150),
        Strings.Entry("BattlePass", "ComingSoon"),
        quest.IsPremium && !QuestManager.HasPass ? QuestCard.NeedsPass() : null).Faded(0.6f).Named("NextQuest");
}
