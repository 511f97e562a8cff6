namespace Roriv.Game.Social.Leaderboards;

/// <summary>One of the last period's best. A clan has no card.</summary>
public sealed record Winner(string Name, int Score, MetaDataModel? Card = null)
{
    public static Winner Of(LeaderBoardNodeData player) => new(player.PlayerMetaData.Name, player.Score, player.PlayerMetaData);
}

/// <summary>The best three of a board's last period, on their steps.</summary>
public sealed class Podium : Component
{
    /// <summary>The middle of each step's top, from the bottom of the picture.</summary>
    private static readonly Vector2[] Steps = [new(0, 190), new(-164, 150), new(164, 130)];

    private readonly Node winners = Group().Fill().Named("Winners");

    public void Show(IEnumerable<Winner> best) => winners.Refill(best.Zip(Steps), step => Figure(step.First, step.Second));

    protected override Node Build() => Group(
        new Image(Picture.Load("menu/boards/sunset")) { Fit = ImageFit.Cover }.Fill(),
        new Image(Picture.Load("menu/boards/podium")).Sized(510, 187).Pin(Anchor.Bottom, 0, 20)
            .Holding(Numeral(1, size: 46).At(0, 4), Numeral(2, size: 40).At(-164, -16), Numeral(3, size: 34).At(164, -26)),
        winners).Clipped(24);

    private static Label Numeral(int place, float size) => Kit.Title($"{place}", size);

    private static Node Figure(Winner winner, Vector2 step)
    {
        var (name, face) = (Kit.Title(winner.Name, 28).Verbatim().Sized(156, 38), Group());
        if (winner.Card is { } card)
        {
            name.ShowName(card);
            Data.Instance.AvatarsData.InstantiateAvatar(card.GetAvatarId(), face);
        }
        else
        {
            face.Add(Kit.Icon("clan", 84));
        }

        var isFirst = step == Steps[0];
        return Column(gap: 4,
                isFirst ? Kit.Image(Picture.Load("menu/match/crown"), 56) : null,
                Kit.Frame(isFirst ? Palette.Saffron : Palette.Iris, face, isFirst ? 124 : 104),
                name,
                Kit.Pill(38, Kit.Title($"{winner.Score}", 24).Tinted(Palette.Saffron.Light)))
            .Pin(Anchor.Bottom, step.X, step.Y + 8).Named("Winner");
    }
}
