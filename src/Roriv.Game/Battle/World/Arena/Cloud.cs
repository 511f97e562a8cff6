namespace Roriv.Game.Battle;

/// <summary>A bush. It turns half transparent while the player's hero or a teammate is near.</summary>
public sealed class Cloud(ThemeManager arena, Picture picture, string poolTag) : Block(arena, BlockType.Hidden, picture, poolTag)
{
    private const float FadedAlpha = 0.5f, FadeSeconds = 0.3f;

    private long revealedInFrame = long.MinValue;

    public float Alpha => icon!.Alpha;

    /// <summary>The outline is solid and would show through, so it fades away wholly. Grown bushes bring their own.</summary>
    public override float UnderAlpha => IsPooled ? 0 : Maths.InverseLerp(FadedAlpha, 1, Alpha);

    /// <summary>Keeps it see-through for this frame and the next.</summary>
    public void Reveal() => revealedInFrame = Clock.Frame;

    protected override void OnFrame()
    {
        var wanted = revealedInFrame >= Clock.Frame - 1 ? FadedAlpha : 1;
        if (Alpha != wanted)
            icon!.Alpha = Maths.MoveTowards(Alpha, wanted, (1 - FadedAlpha) * Clock.DeltaTime / FadeSeconds);
        icon!.Picture = Alpha < 1 ? Arena.Bushes.Of(Picture, block.position) : Picture;
    }
}

/// <summary>
/// Reveals the bushes around the player's team. A few heroes looking at cells cost less than a trigger on every bush.
/// </summary>
public sealed class BushFader(ThemeManager arena) : Component
{
    /// <summary>A hero's range of sight into bushes, measured to the middle of a bush.</summary>
    private const float Reach = 2.05f;

    protected override void OnFrame()
    {
        foreach (var body in BattleManager.Instance.Bodies)
        {
            if (body.teamid == Data.Instance.SBattleData.myTeamid && body.collider.IsActiveAndEnabled)
                RevealAround(body.Node.Position);
        }
    }

    private void RevealAround(Vector2 centre)
    {
        for (var x = (int)(centre.X - Reach); x <= centre.X + Reach; x++)
        {
            for (var y = (int)(centre.Y - Reach); y <= centre.Y + Reach; y++)
            {
                if (arena.BlockAt(x, y) is Cloud bush && Vector2.Distance(centre, new(x, y)) <= Reach)
                    bush.Reveal();
            }
        }
    }
}
