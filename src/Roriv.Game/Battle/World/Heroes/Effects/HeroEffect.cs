using static Roriv.Game.Battle.Sprites;

namespace Roriv.Game.Battle;

/// <summary>Shows the conditions that a participant is in. Each look is made when it is first needed.</summary>
public sealed class HeroEffect : Component
{
    private const float OverHead = 1.4f;

    private readonly Dictionary<HeroEffectType, Node> looks = [];
    private ParticleEffect? heal;

    public bool IsShowing(HeroEffectType type) => looks.GetValueOrDefault(type) is { ActiveSelf: true };

    /// <summary>Only the worst condition of a kind is reported, so the earlier ones stay until the kind is over.</summary>
    public void SetHeroEffect(in BattlePlayer status)
    {
        ShowOneOf((int)status.moveSpeed, [HeroEffectType.SpeedMove, HeroEffectType.SlowMove]);
        ShowOneOf((int)status.stun, [HeroEffectType.Stun, HeroEffectType.Sleep, HeroEffectType.Root, HeroEffectType.Silence]);
        ShowOneOf((int)status.dotDamage, [HeroEffectType.Blood, HeroEffectType.Burning, HeroEffectType.Poison]);
    }

    public void PlayHeal() => (heal ??= Node.Add(HeroParticles.Heal())).Play();

    public void ResetAllEffects()
    {
        foreach (var look in looks.Values)
            look.SetActive(false);
        heal?.Stop(clear: true);
    }

    private static Node Look(HeroEffectType type) => type switch
    {
        HeroEffectType.SpeedMove => Stream("speed", 12, 0.42f).Set(wake => (wake.StaysBehind, wake.Lifetime) = (true, 0.35f)),
        HeroEffectType.SlowMove => Group(Falling("slow-drip"), Badge("slow").At(-0.6f, 0.1f)),
        HeroEffectType.Stun =>
            Sprites.Of("fx/stun-orbit", 105).Holding(Enumerable.Range(0, 3).Select(i => new Orbiter(i * 120))).At(0, OverHead),
        HeroEffectType.Sleep =>
            Stream("sleep", 3, 0.5f).Set(z => (z.Area, z.Direction, z.Speed) = (default, 50, 1)).At(0.4f, 1.1f),
        HeroEffectType.Root => Sprites.Of("fx/root", 80).At(0, 0.1f),
        HeroEffectType.Silence => Badge("silence").At(0.62f, 1.15f),
        HeroEffectType.Blood => Falling("bleed"),
        HeroEffectType.Burning => Stream("flame-1", 9, 0.7f).Holding(Stream("ember", 8, 0.18f)).At(0, 0.1f),
        _ => Stream("poison-bubble", 9, 0.36f).At(0, 0.5f),
    };

    private static ParticleEffect Stream(string picture, float rate, float size) =>
        HeroParticles.Rising(Fx(picture), rate, size).Set(stream => stream.PlaysWhenEnabled = true);

    private static ParticleEffect Falling(string picture) =>
        Stream(picture, 7, 0.32f).Set(drops => (drops.Speed, drops.Gravity) = (0, new(0, -4))).At(0, 0.75f);

    private static Image Badge(string picture) => Sprites.Of($"fx/{picture}", 110);

    /// <param name="code">0 for none, else the number of the condition, from 1.</param>
    private void ShowOneOf(int code, ReadOnlySpan<HeroEffectType> kind)
    {
        if (code == 0)
        {
            foreach (var type in kind)
                looks.GetValueOrDefault(type)?.SetActive(false);
        }
        else if (code <= kind.Length)
        {
            var type = kind[code - 1];
            if (!looks.TryGetValue(type, out var look))
                looks[type] = look = Node.Add(Look(type));
            look.SetActive(true);
        }
    }

    /// <summary>A star that circles a stunned head.</summary>
    private sealed class Orbiter(float phase) : Component
    {
        protected override Node Build() => Sprites.Of("fx/stun-star", 130);

        protected override void OnFrame() =>
            Node.Position = Maths.Direction(phase + Clock.Time * 300) * new Vector2(0.55f, 0.17f);
    }
}
