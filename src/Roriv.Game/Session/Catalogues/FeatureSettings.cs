namespace Roriv.Game.Session.Catalogues;

/// <summary>The colours of ranks.</summary>
public sealed class RankColorData
{
    public List<RankModel> ranks =
    [
        new(1, 1, Palette.Saffron),
        new(2, 2, Color.Hex(0xD3DAEC)),
        new(3, 3, Palette.Brick),
        new(4, 10, Palette.Turquoise),
        new(11, int.MaxValue, Palette.Edge),
    ];
}

/// <summary>The colour of a range of ranks, both ends included.</summary>
public sealed record RankModel(int minRank, int maxRank, Color rankColor);

/// <summary>The pictures of the block and ban pages.</summary>
public sealed class SignInErrorData
{
    public List<SignInErrorIcon> signInErrorIcons =
    [
        new(SignInErrorReason.None, Kit.IconPicture("info")),
        new(SignInErrorReason.Maintenance, Kit.IconPicture("settings")),
        new(SignInErrorReason.Update, Kit.IconPicture("news")),
        new(SignInErrorReason.InvalidName, Kit.IconPicture("hero-card")),
        new(SignInErrorReason.Cheat, Kit.IconPicture("lock")),
        new(SignInErrorReason.InvalidChat, Kit.IconPicture("chat")),
        new(SignInErrorReason.ResetTrophyRoad, Kit.IconPicture("trophy")),
        new(SignInErrorReason.InvalidClanName, Kit.IconPicture("clan")),
    ];
}

/// <summary>The picture for one reason.</summary>
public sealed record SignInErrorIcon(SignInErrorReason reason, Picture icon);
