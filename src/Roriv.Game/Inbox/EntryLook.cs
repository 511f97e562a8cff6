using Roriv.Game.Rewards;

namespace Roriv.Game.Inbox;

/// <summary>The furniture that the entries of the inbox and of both logs are made of.</summary>
public static class EntryLook
{
    private const float PlateWidth = 220;

    /// <summary>A card with a coloured plate at its start, a heading line, and the body under that.</summary>
    public static Node Frame(Node plate, Node heading, IElement body) => Column(gap: 12,
            plate.Wide(PlateWidth).FillHeight(12).Pin(Anchor.Left, 12).Mirrored(),
            heading.Tall(56).FillWidth(),
            body)
        .Padded(PlateWidth + 40, 18, 24, 20).Aligned(Align.Start).FillWidth().With(Kit.Card(radius: 30));

    /// <summary>A picture in a sunburst, over a few words.</summary>
    public static Node Plate(Tone tone, Picture? picture, Label caption) => Group(
            Group(Kit.Image(Shapes.Rays, 180).Tinted(Color.White.WithAlpha(0.55f)), Kit.Image(picture, 112)).At(0, 14),
            caption.Tall(36).FillWidth(10).Pin(Anchor.Bottom, 0, 10))
        .With(new Box(new Gradient(tone.Base, tone.Dark), radius: 20) { Edge = Palette.Night, EdgeWidth = 3 });

    /// <summary>The plate that tells where an entry or a reward comes from.</summary>
    public static Node Plate(Place place)
    {
        var (icon, tone) = MarkerOf(place);
        var name = Strings.Entry("Place", $"{(Enum.IsDefined(place) && place != Place.None ? place : Place.Gift)}");
        return Plate(tone, Kit.IconPicture(icon), Kit.Title(name, 26)).Named($"{place}Marker");
    }

    /// <summary>The date and the time of day, in the calendar of the language.</summary>
    public static Node Moment(DateTime moment) => Kit.Pill(46,
        Kit.Icon("calendar", 32),
        Kit.Caption(new(() => Utility.Instance.GetLocalizeDate(moment)), 24).Named("Date"),
        Space(6),
        Kit.Icon("clock", 30),
        Kit.Caption(new(() => Utility.Instance.GetLocalizeTime(moment)), 24).Named("Time"));

    /// <summary>A reward's picture beside its amount and name. What has no amount has only its name.</summary>
    public static Node Chip(RewardLook look, Label? amount, float height, float width) =>
        Row(gap: 10,
                look.View(height * 0.8f).Sized(height * 0.8f),
                Column(gap: 0,
                    amount?.Tinted(Palette.Saffron.Light).AlignedTo(TextAlign.Start).Tall(height * 0.46f).FillWidth(),
                    Kit.Paragraph(look.Name, amount is null ? 24 : 20).AlignedTo(TextAlign.Start)
                        .Set(name => name.Wraps = amount is null)
                        .Tall(height * (amount is null ? 0.85f : 0.32f)).FillWidth()).FillWidth())
            .Padded(10, 0).Sized(width, height).With(Kit.Well());

    /// <summary>"+N", or none for a reward that is one thing.</summary>
    public static string? AmountOf(BaseRewardModel reward) => RewardAmount.Of(reward) is { } count ? $"+{count}" : null;

    private static (string Icon, Tone Tone) MarkerOf(Place place) => place switch
    {
        Place.TrophyRoad or Place.ResetTrophyRoad => ("trophy", Palette.Sky),
        Place.FreeBattlePass => ("battle-pass", Palette.Sky),
        Place.PremiumBattlePass => ("battle-pass", Palette.Of(Rarity.Epic)),
        Place.Shop or Place.ShopBundle => ("shop", Palette.Turquoise),
        Place.Instagram => ("heart", Palette.Of(Rarity.Epic)),
        Place.SystemMessage => ("inbox", Palette.Sky),
        Place.BroadcastMessage => ("news", Palette.Turquoise),
        Place.PersonalMessage => ("chat", Palette.Pistachio),
        Place.GiftCode => ("key", Palette.Pistachio),
        Place.BattleReward => ("chest-small", Palette.Pistachio),
        Place.GiftBundle => ("mystery-box", Palette.Of(Rarity.Epic)),
        Place.Tournament => (HasLotteries ? "tournament" : "leaderboard", Palette.Pomegranate),
        Place.CharacterSelect => ("heroes", Palette.Sky),
        Place.PiggyBank => ("piggy-bank", Palette.Turquoise),
        Place.FortuneWheel => ("wheel", Palette.Of(Rarity.Epic)),
        Place.Achievements => ("quests", Palette.Saffron),
        Place.Clan => ("clan", Palette.Turquoise),
        Place.CalendarEvent => ("calendar", Palette.Of(Rarity.Mythic)),
        _ => ("gift", Palette.Saffron),
    };

    private static bool HasLotteries => MarketplaceManager.Instance.marketPlaceData.storeConfig.activeLotteryInTournament;
}
