namespace Roriv.Game.Battle;

/// <summary>One line of the players panel.</summary>
public sealed class PlayerInfo(BattleInitPlayer player, IElement? voiceSwitch, bool isInUpperHalf) : Component
{
    public const float Width = 960;

    private readonly Label killCount = Kit.Title("", 34).Sized(56, 50).Named("Kills");
    private readonly Label deadCount = Kit.Title("", 34).Sized(56, 50).Named("Deaths");

    /// <summary>Its details open towards the panel's middle, clear of the close button and the screen's edge.</summary>
    private readonly HeroPowerController heroPowerController = new() { OpensDownwards = isInUpperHalf };

    private static BattleManager Battle => BattleManager.Instance;
    private MatchMakePlayer? Entrant => Battle.Store.Entrant(player.teamid, player.pid);

    public void CloseDetails() => heroPowerController.CloseDetails();

    protected override Node Build()
    {
        var tone = Battle.SideOf(player.pid).Tone();
        var icon = VisualDataMenu.Instance.HeroesData.GetHeroIcon(player.battleHeroStatus.heroId);
        return Row(gap: 16,
                new Box(tone, radius: 18) { Edge = Palette.Night, EdgeWidth = 3 }.Sized(72).Holding(Kit.Image(icon, 74)),
                Kit.Title(Entrant?.playerMetaData.Name, 32).Verbatim().Sized(260, 56).AlignedTo(TextAlign.Start),
                Spacer(),
                Kit.Pill(56, HudKit.Piece("kill-icon", 0.8f), killCount),
                Kit.Pill(56, Kit.Image(Picture.Load("battle/fx/ghost"), 44), deadCount),
                heroPowerController,
                voiceSwitch ?? Space(64))
            .Padded(12, 0).Sized(Width, 92)
            .With(Kit.Card().Set(card => card.Fill = new Gradient(tone.Dark, tone.Dark.Darker(0.25f))));
    }

    protected override void OnCreated()
    {
        this.Listen(Battle, battle => ref battle.OnDeathLogUpdateEvent, ShowTallies);
        ShowTallies();
        if (Entrant is { } entrant)
            heroPowerController.Initial(HeroPowerLevels.Of(entrant.heroId, entrant.heroLevel, entrant.itemLevels),
                hasDetailsPage: true, contentsPositionIndex: Strings.IsRightToLeft ? 2 : 1);
    }

    private void ShowTallies() => (killCount.Text, deadCount.Text) = (player.killCount.ToString(), player.deathCount.ToString());
}
