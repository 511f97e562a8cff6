using Roriv.Game.Battle;
using Roriv.Rules.Modes;
using Roriv.Server.Accounts;
using Roriv.Server.Battles.Simulation;
using Roriv.Server.Matches;
using ServerBattle = Roriv.Server.Battles.Battle;

namespace Roriv.Playtesting;

/// <summary>The battle that <see cref="Playtest.InBattle"/> arranges.</summary>
public sealed record Fight(GameMode Mode = GameMode.KillPoint, int Hero = 1)
{
    /// <summary>The name of a file in content/server/maps; left out, one of the mode's is drawn.</summary>
    public string? Map { get; init; }

    /// <summary>In team modes, team 1 sees the map mirrored.</summary>
    public int Team { get; init; }

    /// <summary>Given to the bots in turn, beginning with an opponent.</summary>
    public int[]? BotHeroes { get; init; }

    /// <summary>Otherwise they stand still, until <c>Match.BotsPlay</c> is set.</summary>
    public bool BotsPlay { get; init; }

    /// <summary>From level 11 on a hero has all its items.</summary>
    public int Level { get; init; } = 11;

    public Action<Player>? Arrange { get; init; }
}

public sealed partial class Playtest
{
    /// <summary>The server's side of the battle, to stage scenes in and to check the client against.</summary>
    public ServerBattle Match { get => field ?? throw Failure("No battle has been arranged."); private set; }

    public HeroFighter ServerHero => Match.HeroOf(PlayerId);

    /// <summary>The player's hero on screen.</summary>
    public PlayerManager Hero => BattleManager.Existing?.MainPlayer ?? throw Failure("The player has no hero on screen.");

    /// <summary>A battle at the moment when its opening is over and the player may move.</summary>
    public static Playtest InBattle(Fight? fight = null, Setup? setup = null) => JoiningBattle(fight, setup).WaitForOpening();

    /// <summary>The same at its first frame on screen, with the camera's flight still to come.</summary>
    public static Playtest JoiningBattle(Fight? fight = null, Setup? setup = null)
    {
        fight ??= new();
        var game = LoggingIn(player => Equip(player, fight), setup);
        return game.Arrange(fight).WaitForBattle();
    }

    /// <summary>Seats the player in a new battle, which the client finds at its next login or search.</summary>
    public Playtest Arrange(Fight fight)
    {
        Match = Server.StartBattle(PlayerId, fight.Mode, new Staging(fight.Map, fight.Team, fight.BotHeroes));
        (Match.BotsPlay, Match.KicksIdlers) = (fight.BotsPlay, false);
        return this;
    }

    public Playtest WaitForBattle() => WaitForScene("Battle").WaitUntil(() => BattleManager.Instance.isJoinComplete);

    public Playtest WaitForOpening() => WaitUntil(() =>
        BattleManager.Instance.camera_Battle.cameraTransitionDoneState
        && BattleManager.Instance.serverGameTime > ModeRules.Of(Match.Setup.Mode).OpeningSeconds + 0.1f);

    /// <summary>Takes the battle that a search has found as <see cref="Match"/>, stills its bots and lets it open.</summary>
    public Playtest TakeOverBattle()
    {
        Match = Server.Battles.Running.Last();
        Match.BotsPlay = false;
        return WaitUntil(() => !Match.World.IsFrozen);
    }

    /// <summary>Goes through the result page until it can be left.</summary>
    public Playtest SeeResult() => WaitForPage("GameResult").Click("Next").WaitUntil(() => CanClick("Exit"));

    /// <summary>The participant on screen who is this one of the server's.</summary>
    public PlayerManager OnScreen(Fighter fighter) =>
        BattleManager.Instance.GetPlayerByPId(fighter.Pid) ?? throw Failure($"Participant {fighter.Pid} is not on screen.");

    /// <summary>
    /// Puts the middle of a fighter at this point of the server's grid, and waits until the client shows him there.
    /// </summary>
    public Playtest Place(Fighter fighter, float x, float y)
    {
        fighter.Motion.PlaceAt(new(x, y));
        return Wait(0.3f);
    }

    /// <summary>Clicks a mouse button with the pointer on a fighter.</summary>
    public Playtest ShootAt(Fighter target, Key button = Key.MouseLeft) =>
        MoveMouse(Camera.Main.WorldToScreen(OnScreen(target).Node.WorldPosition)).Hold(button, 0.05f);

    /// <summary>Fills the ultimate's charge, and waits until it can be used.</summary>
    public Playtest ChargeUltimate()
    {
        ServerHero.Charge = 1;
        return WaitUntil(() => ServerHero.IsUltimateReady && Hero.playerData.rage >= 1).Wait(0.1f);
    }

    private static void Equip(Player player, Fight fight)
    {
        player.AddHero(fight.Hero, fight.Level);
        player.SelectedHero = fight.Hero;
        fight.Arrange?.Invoke(player);
    }
}
