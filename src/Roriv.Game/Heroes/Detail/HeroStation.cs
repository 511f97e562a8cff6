namespace Roriv.Game.Heroes.Detail;

/// <summary>The platform under the shown hero. Its colour and light tell whether he is chosen, owned or locked.</summary>
public sealed class HeroStation : Component
{
    private readonly Box line = new(Palette.Dusk, Box.Round) { EdgeWidth = 30 };
    private readonly Image glow = Kit.Glow(Color.White, 1000);
    private readonly Image rays = Kit.Rays(Color.White, 1100);
    private readonly Dictionary<HeroState, ParticleEffect> lightStates = new()
    {
        [HeroState.Select] = Rising(Palette.Saffron.Light, rate: 12, speed: 130),
        [HeroState.UnLock] = Rising(Palette.Turquoise.Light, rate: 7, speed: 90),
        [HeroState.Lock] = Rising(Palette.Slate, rate: 2, speed: 40),
        [HeroState.UpgradeEffect] = Rising(Palette.Cream, rate: 70, speed: 620),
        [HeroState.UpgradeStation] = Sparkle.Burst(Palette.Saffron, 90, atOnce: false).At(0, 240),
        [HeroState.UpgradeItemEffect] = Sparkle.Burst(Palette.Turquoise, 40, atOnce: false).At(0, 240),
    };

    private HeroState state = HeroState.Lock;

    /// <summary>Where the hero's feet are.</summary>
    public Node Top { get; } = new();

    public void Set(int selectedHeroId, int selectedSkinId)
    {
        var owned = OwnedHeroes.Find(selectedHeroId);
        var isChosen = Data.Instance.SPlayerProfile.player.selectedHero == selectedHeroId
            && owned?.selectedSkin == selectedSkinId;
        var isOwned = selectedSkinId == 0 ? owned is not null : HeroFacts.OwnsSkin(selectedHeroId, selectedSkinId);
        Set(isChosen ? HeroState.Select : isOwned ? HeroState.UnLock : HeroState.Lock);
    }

    public void Set(HeroState shown)
    {
        state = shown;
        line.Edge = shown switch
        {
            HeroState.Select => Palette.Saffron,
            HeroState.UnLock => Palette.Turquoise,
            _ => Palette.Slate,
        };
        (glow.Color, rays.Color) = (line.Edge.WithAlpha(0.55f), line.Edge.Lighter(0.4f).WithAlpha(0.3f));
        foreach (var light in lightStates.Keys)
            SetLight(light, light == shown);
    }

    public void SetLight(HeroState light, bool isOn)
    {
        if (isOn)
            lightStates[light].Play();
        else
            lightStates[light].Stop();
    }

    /// <summary>The light of a level-up, which grows until it fills the page.</summary>
    public void StartUpgradeParticles()
    {
        SetLight(state, false);
        SetLight(HeroState.UpgradeEffect, true);
        (glow.Color, rays.Color) = (Palette.Saffron.Base.WithAlpha(0.85f), Palette.Saffron.Light.WithAlpha(0.55f));
        ScaleLight(2.1f, seconds: 1);
    }

    /// <summary>Back to the light of its state.</summary>
    public void StopUpgradeParticles()
    {
        Set(state);
        ScaleLight(1, seconds: 0.3f);
    }

    protected override void OnCreated() =>
        this.Listen("PlayUpgradeItemAnimation", () => SetLight(HeroState.UpgradeItemEffect, true));

    protected override Node Build() => Group(
    [
        rays.At(0, 240),
        glow.At(0, 220),
        Disc(new Box(Palette.Night, Box.Round), 656, y: -52),
        Disc(line, 640, y: -52),
        new Image(Picture.Load("menu/party-stage")).Sized(560, 231).At(0, -38),
        Top,
        .. lightStates.Values,
    ]);

    private void ScaleLight(float scale, float seconds)
    {
        foreach (var light in (Image[])[glow, rays])
        {
            light.KillTweens();
            light.ScaleTo(scale, seconds).Eased(Ease.InQuad);
        }
    }

    /// <summary>A circle seen from the side.</summary>
    private static Node Disc(Box box, float width, float y) =>
        box.Sized(width).At(0, y).Node.Set(disc => disc.Scale = new(1, 0.26f));

    private static ParticleEffect Rising(Color color, float rate, float speed) => new("battle/fx/twinkle", "battle/fx/star8")
    {
        PlaysWhenEnabled = false, Loops = true, Rate = rate, Area = new(440, 60), Direction = 90, Speed = (speed * 0.6f, speed),
        Size = (12, 34), Lifetime = (0.8f, 1.6f), Colors = [color],
    };
}
