using Roriv.Game.Heroes;

namespace Roriv.Game.Rewards.Choosing;

public abstract partial class ChoosableReward
{
    private const float DoubleTapSeconds = 0.2f;

    private float nextTap;

    protected abstract Picture Icon { get; }

    protected override Node BuildView()
    {
        choices = [.. Candidates.Where(choice => choice.Progress?.CanTakeMoreCards == true)];
        return Kit.FullPage(Text($"Choose{Kind}Heading"), Page.Back,
            Kit.Scroll(Grid(columns: 0, gap: 26, choices.Select(Card)).Padded(12)),
            Kit.Pill(80, new Amount(Icon, $"+{RewardAmount.Of(Reward)}", height: 64)));
    }

    private Node Card(Choice choice)
    {
        var hero = RewardLook.OfHero(choice.HeroId);
        var (look, progress) = (choice.ItemKey == "" ? hero : RewardLook.OfItem(choice.HeroId, choice.ItemKey), choice.Progress!);
        var trophies = Data.Instance.SCaches.FindHero(choice.HeroId)?.Trophies;
        var level = Kit.StarBadge(Kit.Title($"{progress.level}", 30), Palette.Turquoise);
        var card = Column(gap: 8,
                look.View(200).Holding(level.Pin(Anchor.TopLeft, -20, -14).Mirrored()),
                Kit.Title(look.Name, 30),
                look == hero ? new Amount(Kit.IconPicture("trophy"), $"{trophies}", height: 38) : Kit.Caption(hero.Name),
                new ProgressBar(Palette.Sky).FillWidth().Set(bar => progress.ShowOn(bar)))
            .Padded(18, 24, 18, 18).Sized(272, 388).With(Kit.Card(radius: 28));
        return Kit.Pressable(card, () => Select(choice)).Named($"Choice {choice.HeroId} {choice.ItemKey}".TrimEnd());
    }

    private void Select(Choice choice)
    {
        if (Clock.Time < nextTap)
            return;
        nextTap = Clock.Time + DoubleTapSeconds;
        ShowPopUp(choice);
    }
}
