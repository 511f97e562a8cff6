namespace Roriv.Game.Battle;

/// <summary>A participant's place in the lineup.</summary>
/// <param name="Side">Within a team -1, 0 or 1; in a ranked line the position, from 1.</param>
/// <param name="IsCentre">The hero is shown larger.</param>
public sealed record Seat(byte Pid, Outcome Outcome, int Side, bool IsCentre)
{
    public bool IsMirrored { get; init; }
    public bool IsDark { get; init; }
}

/// <summary>One participant of the result: the hero on its pedestal, and the player's numbers below.</summary>
public sealed class GameResultPlayerInfo(BattleSummary summary, Seat seat, MenuHeroAsset asset) : Component
{
    private const float HeroHeight = 352;
    private const float FeetY = -70;

    public readonly Node heroParent = Group().At(0, FeetY).Scaled(seat.IsCentre ? 0.92f : 0.8f);

    private readonly HeroController hero = asset.Instantiate(HeroHeight);

    public int Side => seat.Side;

    protected override Node Build()
    {
        var pedestal = new Image(Picture.Load("menu/match/pedestal").InTone(summary.ToneOf(seat.Pid))).Sized(290, 88).At(0, -10);
        hero.Node.Scale = new(seat.IsMirrored ? -1 : 1, 1);
        return Group(heroParent.Holding(pedestal, hero), new GameResultPlayerStat(summary, seat))
            .Faded(0).Named($"Row {seat.Pid}");
    }

    protected override void OnCreated()
    {
        hero.menuShadow.SetActive(false);
        hero.resultShadow.Init();
        if (summary.Match.hasTeam && summary.Find(seat.Pid) is { } player)
            Node.Attach(new RematchMark(hero, player.playerId));
        Node.FadeTo(1, 0.1f).Delayed(0.1f);
        CallLater(ChangeAnim, 0.1f);
    }

    private void ChangeAnim()
    {
        var isHeard = seat.Pid == summary.MyPid;
        if (seat.Outcome == Outcome.Victory)
            hero.PlayHappyAnimation(isHeard);
        else if (seat.Outcome == Outcome.Defeat)
            hero.PlaySadAnimation(isHeard);
        else
            hero.PlayDrawAnimation(isHeard);
        if (seat.IsDark)
            hero.hero.Color = Color.Hex(0xD2CEE0);
    }
}
