using Roriv.Engine.Assets;
using Roriv.Server.Battles.Designs;
using Roriv.Tools.Lines.Quality;
using Roriv.Tools.Lines.Views;

namespace Roriv.Tools.Lines;

/// <summary>One battle of the real client on the real server, over some line. Everything follows from the seed.</summary>
internal sealed class OnlineBattle
{
    private static readonly int[] heroes = [.. new BattleContent(Content.PathOf("server")).Heroes.Keys];

    private readonly Random random;
    private readonly Fight fight;

    public OnlineBattle(int seed)
    {
        (Seed, random) = (seed, new Random(seed));

        // Lines and modes take turns, so that any run has about as much of each.
        var (round, turn) = Math.DivRem(seed, Line.Kinds.Length);
        var (ping, loss) = Line.Kinds[turn];
        Line = new Line(ping, loss, Jitter: random.OneOf(0, 10, 30));
        var mode = ModeRules.Competitive[(round + turn) % ModeRules.Competitive.Count];
        fight = new Fight(mode, random.OneOf(heroes)) { Team = random.Next(2), BotsPlay = true };
    }

    public int Seed { get; }
    public Line Line { get; }
    public GameMode Mode => fight.Mode;
    public string Map { get; private set; } = "no map";
    public Figures Figures { get; } = new();
    public List<Difference> Differences { get; private set; } = [];

    public override string ToString() => $"seed {Seed}, {Mode} as hero {fight.Hero} in team {fight.Team} on {Map}, {Line}";

    public OnlineBattle Play()
    {
        try
        {
            using var game = Playtest.InBattle(fight, new Setup { Seed = Seed, Starting = game => Line.Spoil(game.Wires) });
            Map = game.Match.World.Map.Name;
            Play(game);
        }
        catch (Exception failure)
        {
            Differences.Add(new Difference(failure.Message.Split('\n')[0], $"{failure}", 0, ""));
        }

        return this;
    }

    private void Play(Playtest game)
    {
        var diary = new Diary(game);
        var scene = new Scene(game, Line);
        var witness = new Witness(scene, diary);
        Differences = witness.Differences;
        var watch = new Watch(scene, witness, Figures, diary);
        var (fingers, interruptions) = (new Fingers(scene, watch, random, diary), new Interruptions(scene, watch, random, diary));
        while (scene.IsOnScreen)
        {
            fingers.Stride();
            interruptions.MayStrike();
        }

        watch.Finish();
        if (game.Match.IsOver && game.Scene == "Battle")
            ResultView.Look(scene, witness);
    }
}
