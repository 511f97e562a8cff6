namespace Roriv.Game.Inbox;

/// <summary>A hero standing in his menu pose. A star turns in his place until he has been loaded.</summary>
public sealed class HeroFigure(int heroId, int skinId, float size) : Component
{
    private readonly Image loading = Kit.Spinner(size * 0.4f);
    private readonly Rig heroSkeleton = new Rig().Sized(size).Hidden();

    public string Pose { get; set; } = "menu_fixed";

    /// <summary>None for a reward that is neither a hero nor a skin.</summary>
    public static HeroFigure? Of(BaseRewardModel reward, float size) => reward switch
    {
        HeroRewardModel hero => new(hero.Value.HeroId, skinId: 0, size),
        SkinRewardModel skin => new(skin.Value.HeroId, skin.Value.SkinId, size),
        _ => null,
    };

    protected override Node Build() => Group(loading, heroSkeleton).Sized(size);

    protected override void OnCreated() => LoadHero().Forget();

    private async Task LoadHero()
    {
        if (await Data.Instance.HeroesSkinsData.LoadMenuHero(heroId, skinId) is not { } model || !Exists)
            return;

        loading.SetActive(false);
        heroSkeleton.Figure = model.heroSkeletonDataAsset;
        heroSkeleton.SetActive(true);
        if (heroSkeleton.HasAnimation(Pose))
            heroSkeleton.Play(Pose, loop: Pose == "menu_idle");
    }
}
