namespace Roriv.Game.Battle;

/// <summary>Paints the players' sprays on the floor. Each has one at most: a new one replaces the old.</summary>
public sealed class SprayManager : Component
{
    private static readonly Vector2 offset = new(0, -0.5f);

    private readonly Dictionary<int, BattleSpray> playerSprays = [];

    public void Initial()
    {
        var battle = BattleManager.Instance;
        this.Listen(battle, b => ref b.ReceiveEventsComplete, OnReceiveEventsComplete);
        this.Listen(battle, b => ref b.GetResultCompleteEvent, () => battle.ReceiveEventsComplete -= OnReceiveEventsComplete);
    }

    public void Spray(int pid, int sprayId, float x, float y)
    {
        if (!playerSprays.TryGetValue(pid, out var spray))
            playerSprays[pid] = spray = BattleManager.Instance.mapParent.Add(new BattleSpray());
        spray.Node.Position = new Vector2(x, y) + offset;
        spray.Node.BringToFront();
        spray.Show(sprayId);
    }

    private void OnReceiveEventsComplete()
    {
        foreach (var battleEvent in Data.Instance.SBattleData.gameEvents)
        {
            if (battleEvent is PlayerSprayEvent sprayed)
                Spray(sprayed.pid, sprayed.sprayId, sprayed.position.X, sprayed.position.Y);
        }
    }
}

/// <summary>One picture on the floor.</summary>
public sealed class BattleSpray : Component
{
    private readonly Image spriteRenderer = new();

    private readonly ParticleEffect fxParticle = new("battle/fx/puff", "battle/fx/dot")
    {
        PlaysWhenEnabled = false,
        Burst = 14,
        Speed = (1.5f, 4),
        Drag = 4,
        Size = (0.25f, 0.6f),
        Lifetime = (0.4f, 0.7f),
        Colors = [Palette.Saffron.Light, Palette.Turquoise.Light, Palette.Pomegranate.Light],
    };

    public void Show(int sprayId)
    {
        spriteRenderer.Picture = VisualDataBattle.Instance.SprayIcons.GetIcon(sprayId);
        spriteRenderer.KillTweens();
        spriteRenderer.Alpha = 0;
        spriteRenderer.FadeTo(0.8f, 0.5f);
        fxParticle.Play();
    }

    protected override Node Build() => Group(spriteRenderer.Sized(2.2f), fxParticle).Sorted(SortingLayer.Floor);
}
