namespace Roriv.Game.Rewards.Views;

/// <summary>A new hero or skin steps out of a portal, grows, and is introduced. It cannot be cut short.</summary>
public sealed class HeroReward(BaseRewardModel rewardData, int heroId, int? skinId) : BaseReward(rewardData)
{
    private const float HeroHeight = 800;
    private const float StepsAside = 2;
    private const float IsIntroduced = 3.2f;

    private readonly Node stand = Group().At(0, -200);
    private readonly Color rarityColor = RewardLook.ColorOf(Rarity.Common);
    private bool finishAnimation;

    public override void GetReward()
    {
        if (finishAnimation)
            Claim();
    }

    protected override void SetData() => LoadHero().Forget();

    protected override Node BuildView()
    {
        var halo = Sparkle.Halo(rarityColor, 1500);
        var burst = Sparkle.Burst(rarityColor, 80, atOnce: false);
        var (words, place) = (Words().At(430, 0), Group(halo, stand.Holding(Podium()), burst));
        var entry = new Clip("Show")
            .Scale(halo, (0, 0), (0.6f, 0.3f), (1.1f, 1, Ease.OutBack))
            .At(0.7f, burst.Play).At(0.7f, () => Sparkle.Flash(Node))
            .X(place, (StepsAside, 0), (StepsAside + 0.8f, -430, Ease.InOutCubic))
            .Alpha(words, (StepsAside + 0.4f, 0), (StepsAside + 0.8f, 1))
            .X(words, (StepsAside + 0.4f, 620), (IsIntroduced, 430, Ease.OutBack))
            .At(IsIntroduced, ShowParticle);
        return Group(place, words).With(new Animator(entry) { Default = "Show" });
    }

    /// <summary>It rises under him once he has stepped aside.</summary>
    private static Image Podium() => new Image(Picture.Load("menu/party-stage")).Sized(640, 264).At(0, -44).Scaled(0)
        .Set(podium => podium.ScaleTo(1, 0.6f).Eased(Ease.OutBack).Delayed(StepsAside + 0.4f));

    private Node Words()
    {
        var hero = Data.Instance.SCaches.FindHero(heroId) ?? new();
        var skin = hero.skins.Find(other => other.skinId == skinId);
        var tag = new Box(rarityColor, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 };
        return Column(gap: 28,
            Kit.Ribbon(Text(skin is null ? "NewHero" : "NewSkin"), Palette.Saffron, height: 96),
            Kit.Title((skin?.name ?? hero.name).Text, 104),
            Row(gap: 0, Kit.Title(skin is null ? Strings.Entry("HeroRoles", $"{hero.role}") : hero.name.Text, 36))
                .Padded(40, 8).With(tag),
            Kit.Panel(Kit.Paragraph((skin?.description ?? hero.description).Text, 32)).FillWidth()).Wide(760);
    }

    private async Task LoadHero()
    {
        if (await Data.Instance.HeroesSkinsData.LoadMenuHero(heroId, skinId ?? 0) is { } model && Exists)
            Reveal(model);
    }

    private void Reveal(MenuHeroAsset model)
    {
        var hero = stand.Add(model.Instantiate(HeroHeight).Scaled(0.5f));
        hero.heroSkeleton.Alpha = 0;
        hero.heroSkeleton.FadeTo(1, 0).Delayed(0.6f);
        hero.menuShadow.Faded(0).FadeTo(1, 0.3f).Delayed(1);
        AudioManager.Sfx("SFX_UnlockHero");
        hero.PlayPortalAnimation();
        hero.ScaleTo(0.9f, 2).With(stand.MoveYTo(-300, 2)).Delayed(StepsAside);
    }

    private void ShowParticle()
    {
        finishAnimation = true;
        ShowHint("TapToContinue", x: 430);
    }
}
