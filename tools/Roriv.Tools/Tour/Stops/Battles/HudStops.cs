namespace Roriv.Tools.Tour.Stops;

/// <summary>The battle's screen: each mode's display, the aims, the panels and the layout editor.</summary>
internal sealed class HudStops : IStops
{
    private static readonly Dictionary<string, int> Aims = new() { ["strip"] = 1, ["fan"] = 2, ["lob"] = 5 };

    public IEnumerable<Stop> Stops =>
    [
        .. ModeRules.Competitive.Select(
            mode => new Stop($"hud-{mode.ToString().ToLowerInvariant()}", setup => Underway(setup, mode))),
        .. Aims.Select(
            aim => new Stop($"hud-aim-{aim.Key}", setup => InTheGarden(setup, aim.Value).ChargeUltimate().Aim(4, 2.5f))),
        new("hud-aim-bounce", setup => InTheGarden(setup, hero: 6).Aim(-3.5f, 3.6f)),
        new("hud-try", Playtest.InPractice),
        new("hud-start", setup => Playtest.JoiningBattle(setup: setup).WaitUntil(() => Stage.Root.Find("StartFight")!.ActiveSelf))
        {
            SettleSeconds = 0.6f,
        },
        new("hud-revive", Reviving),
        new("hud-down", setup => Down(setup).Wait(1)),
        new("hud-idle", Idle),
        new("hud-dead", setup => Dead(Idle(setup))),
        new("hud-last-seconds", LastSeconds) { SettleSeconds = 0.4f },
        new("hud-pet", setup => InTheGarden(setup, hero: 6).ChargeUltimate().Press(Key.F).Wait(1).Aim(5, 1)),
        new("hud-empowered", Empowered),
        new("hud-flag-carrier", Carrying),
        new("hud-power", setup => InTheGarden(setup).Press(Key.Tab).Wait(0.4f).Click("HeroPowerController")),
        new("hud-players", setup => Underway(setup, GameMode.KillPoint).Press(Key.Tab)),
        new("hud-wheel", setup => InTheGarden(setup).Press(Key.T)),
        new("hud-emoji", setup => InTheGarden(setup).Press(Key.Digit1).Press(Key.T).Wait(0.4f).Click("Emoji 2")),
        new("hud-editor", setup => Playtest.InPractice(setup).Click("EditControls").Click("PlaceUltimate")),
        new("hud-editor-mirrored", setup => Playtest.InPractice(setup).Click("EditControls").Click("Mirror").Click("MoveType")),
    ];

    private static Playtest Underway(Setup setup, GameMode mode)
    {
        var game = Playtest.InBattle(new(mode) { BotsPlay = true }, setup);
        return game.Wait(20).WaitUntil(() => game.ServerHero.IsAlive || !game.Match.World.Referee.Respawns);
    }

    private static Playtest InTheGarden(Setup setup, int hero = 1)
    {
        var game = Playtest.InBattle(new(Hero: hero) { Map = "killpoint-rose-walk" }, setup);
        return game.Place(game.ServerHero, 12.5f, 9.5f).Place(game.Opponent, 18.5f, 10.5f).Place(game.Teammate, 11.5f, 4.5f);
    }

    private static Playtest Empowered(Setup setup)
    {
        var game = InTheGarden(setup, hero: 18).ChargeUltimate().Press(Key.Digit2).Wait(0.3f);
        game.ServerHero.Charge = 0.4f;
        return game.Wait(0.7f);
    }

    private static Playtest Reviving(Setup setup)
    {
        var game = InTheGarden(setup);
        return game.KnockOut(game.Teammate, game.Opponent).Place(game.ServerHero, 12.9f, 4.5f).Press(Key.E);
    }

    private static Playtest Down(Setup setup)
    {
        var game = InTheGarden(setup);
        return game.KnockOut(game.ServerHero, game.Opponent);
    }

    private static Playtest Idle(Setup setup)
    {
        var game = InTheGarden(setup);
        game.Match.KicksIdlers = true;
        return game.WaitUntil(() => game.ServerHero.IsIdle, seconds: 30);
    }

    private static Playtest Dead(Playtest game) =>
        game.KnockOut(game.ServerHero, game.Opponent).WaitUntil(() => game.IsVisible("RespawnIn"));

    private static Playtest LastSeconds(Setup setup)
    {
        var game = InTheGarden(setup, hero: 3).ChargeUltimate().Fire(3, 0, Key.MouseRight);
        var referee = game.Match.World.Referee;
        (referee.Points[0], referee.Points[1]) = (9, 6);
        Data.Instance.SBattleData.initialData.modeTime = (ushort)(game.Match.World.Time + 9);
        return game.Wait(1).WaitUntil(() => game.TextOf("Clock") == "0:07");
    }

    private static Playtest Carrying(Setup setup)
    {
        var game = Playtest.InBattle(new(GameMode.CaptureTheFlag), setup);
        var pole = game.Match.World.Towers.First(
            tower => tower.towerType == TowerType.Flag && tower.metaData != game.ServerHero.Team);
        return game.PutOnCell(game.ServerHero, (int)pole.position.X, (int)pole.position.Y).Wait(1).Walk(-1, 0, 0.5f).Wait(1);
    }
}
