using Roriv.Game.Rewards;

namespace Roriv.Game.Social.Leaderboards.Rows;

/// <summary>
/// The design that all rankings share: the rank, who holds it, details, and the score. A hundred of them cost little, for a
/// row's content is made only once it is scrolled into view, and is switched off outside it.
/// </summary>
public abstract class BoardRow : Component, IPooledObject
{
    public const float Height = 88;

    private static readonly Tone[] Metals =
        [Palette.Saffron, Tone.Of(0xE6EBFA, 0x9AA7C7, 0x68749A), Tone.Of(0xF0A56E, 0xC9693F, 0x96452A)];

    private readonly Node root = Group().Fill();
    private readonly Button clickableButton;
    private Label? scoreLabel;
    private bool isStale;

    protected BoardRow() => clickableButton = new Button(() =>
    {
        AudioManager.Sfx("SFX_Correct_Button");
        ShowBoxPopUp();
    });

    public bool isMe { get; private set; }

    public int Rank { get; private set; }

    protected virtual string ScoreIcon => "trophy";

    protected abstract int Score { get; }

    /// <summary>The gold, silver or bronze star of the first three; for the others the bare number, or a dash.</summary>
    public static Node RankMarker(int rank, float size = 72) => MetalOf(rank) is { } metal
        ? Kit.StarBadge(Kit.Title($"{rank}", size * 0.48f), metal.Light, size).Named("Rank")
        : Kit.Title(rank < 1 ? "-" : $"{rank}", size * 0.46f).Sized(size).Named("Rank");

    public static Tone? MetalOf(int rank) => rank >= 1 && rank <= Metals.Length ? Metals[rank - 1] : null;

    /// <summary>Opens the menu of the player or clan that the row shows.</summary>
    public abstract void ShowBoxPopUp();

    /// <summary>The icon of the first band that holds the rank. It keeps its room when there is none.</summary>
    protected static Node Prize(BaseRewardModel? reward, int count, int? total = null)
    {
        var place = Row(gap: 0).Justified(Align.Start).Sized(124, Height).Named("Prize");
        if (reward is null)
            return place;

        var rewardIconSetter = place.Add(new RewardIconSetter(52) { chestIconType = ChestIconType.Image });
        rewardIconSetter.Init(reward, count);
        if (total is { } amount)
            rewardIconSetter.OverrideRewardAmount(amount);
        return place;
    }

    protected bool RankIsIn(int startPlace, int endPlace) => Rank >= startPlace && (endPlace == 0 || Rank <= endPlace);

    protected Node Prize(IEnumerable<LeaderBoardRewards> bands)
    {
        var rewards = bands.FirstOrDefault(band => RankIsIn(band.StartPlace, band.EndPlace))?.Rewards ?? [];
        return Prize(rewards.FirstOrDefault(), rewards.Count);
    }

    /// <summary>Every <c>Init</c> ends with this: the content is made anew from the model.</summary>
    protected void Fill(int rank, bool isOwn)
    {
        (Rank, isMe, isStale) = (rank, isOwn, true);
        clickableButton.Interactable = !isOwn;
    }

    /// <summary>What stands between the rank and the score. Put a <c>Spacer()</c> after what belongs to the start.</summary>
    protected abstract IEnumerable<IElement?> Cells();

    protected virtual Node RankMark() => RankMarker(Rank);

    protected virtual Node ScoreMark(float size) => Kit.Icon(ScoreIcon, size);

    /// <summary>For a score that changes while the rest of the row stays.</summary>
    protected void ShowScore() => scoreLabel?.Text = $"{Score}";

    protected Label NameLabel(float width) => Kit.Title("", 32).Verbatim().WideBetween(0, width).Tall(42).Named("Name")
        .Tinted(isMe ? Palette.Saffron.Light : Palette.Cream);

    protected sealed override Node Build() => Group(root).Tall(Height).FillWidth().With(clickableButton);

    /// <summary>The player may have changed his name or his looks meanwhile.</summary>
    protected override void OnEnabled() => isStale |= isMe;

    protected override void OnLateFrame() => CheckVisibility();

    private void CheckVisibility()
    {
        root.SetActive(IsInView());
        if (!isStale || !root.ActiveSelf)
            return;

        isStale = false;
        root.DestroyChildren();
        root.Add(Row(gap: 10, [RankMark(), .. Cells(), ScorePill()]).Padded(12, 0, 16, 0).With(Back()).Fill());
    }

    private bool IsInView()
    {
        if (Node.GetInParent<ScrollView>() is not { } scroll)
            return true;

        scroll.Node.SettleLayout();
        var (row, view) = (Node.WorldRect, scroll.Node.WorldRect);
        return row.Center.Y > view.Bottom - row.Height && row.Center.Y < view.Top + row.Height;
    }

    private Box Back() => (isMe ? Palette.Turquoise : MetalOf(Rank)) is { } tone
        ? new Box(new Gradient(tone.Base, tone.Dark), 22) { Edge = isMe ? Palette.Cream : Palette.Night, EdgeWidth = 4 }
        : Kit.Card();

    private Node ScorePill() => Row(gap: 0,
            ScoreMark(42), Spacer(), scoreLabel = Kit.Title($"{Score}", 32).Tinted(Palette.Saffron.Light).WideBetween(0, 104))
        .Padded(10, 0, 16, 0).Sized(176, 56).With(new Box(Palette.Night.WithAlpha(0.72f), 18)).Named("Score");
}
