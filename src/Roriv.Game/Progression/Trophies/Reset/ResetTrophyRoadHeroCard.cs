using Roriv.Game.Rewards;

namespace Roriv.Game.Progression.Trophies.Reset;

/// <summary>One hero at the end of a season: its trophies count down, and its reward tokens up.</summary>
public sealed class ResetTrophyRoadHeroCard(ResetTrophyHero hero, Action onCounted) : Component
{
    public const float Height = 270;

    private const float Duration = 1;

    private readonly Amount trophy = new(Kit.IconPicture("trophy"), $"{hero.oldTrophy}", 44);
    private readonly Amount rewardToken = Amount.Of(CurrencyType.RewardToken, 0, 44);
    private Animator heroAnimator = null!;

    public static int TokensOf(ResetTrophyHero hero) =>
        (hero.rewards.FirstOrDefault() as RewardTokenRewardModel)?.Value.Count ?? 0;

    public void PlayAnimation() => heroAnimator.Play("ResetHeroCard");

    public void StopAnimation()
    {
        this.KillTweens();
        heroAnimator.Play("ResetHeroCardFix");
        Show(1);
    }

    protected override Node Build()
    {
        var look = RewardLook.OfHero(hero.heroId);
        var card = Column(gap: 6,
                look.View(140),
                Kit.Title(look.Name, 28).Sized(240, 40),
                Row(gap: 20, trophy, rewardToken).Sized(250, 56).With(Kit.Well()))
            .Fill().With(new Box(Kit.Card().Fill, radius: 22) { Edge = look.Color, EdgeWidth = 4 }).Faded(0.55f);
        heroAnimator = new Animator(
            new Clip("ResetHeroCard").Alpha(card, (0, 0.55f), (0.15f, 1)).Scale(card, (0, 1), (0.2f, 1.06f, Ease.OutBack))
                .At(0.2f, IncreaseCounter),
            new Clip("ResetHeroCardFix").Alpha(card, (0, 1)).Scale(card, (0, 1.06f), (0.15f, 1)));
        return Group(card).Sized(274, Height).Named($"ResetHero {hero.heroId}").With(heroAnimator);
    }

    private void IncreaseCounter()
    {
        AudioManager.Sfx("SFX_NumberCounter");
        Tween.Value(0, 1, Duration, Show).For(Node).OnComplete(onCounted);
    }

    private void Show(float share)
    {
        trophy.Label.Text = $"{Maths.RoundToInt(float.Lerp(hero.oldTrophy, hero.newTrophy, share))}";
        rewardToken.Label.Text = $"{Maths.RoundToInt(TokensOf(hero) * share)}";
    }
}
