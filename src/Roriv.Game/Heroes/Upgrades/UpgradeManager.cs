/*
 * Shows a hero's health, speed and cards, with the item that the next level brings, and sends the
 * upgrade to the server. ShowPage draws it all through SetData; the base's Upgrade settles the
 * payment and calls Send, which hides the root until the answer. That answer is stored first, then
 * the pop-up in front is closed or redrawn, and the detail page plays the show. A refusal brings
 * the root back.
 */
using Roriv.Game.Heroes.Detail;
using Roriv.Game.Rewards;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Heroes.Upgrades;

/// <summary>What a hero's next level costs and gives. The detail page plays the show.</summary>
public sealed class UpgradeManager : UpgradePopUp
{
    public const string PageName = "UpgradePopUp";

    private readonly Node content = Column(gap: 18).Wide(780);
    /// <summary>
    /// Set by BuildView, which must have run before Send or ShowRefusal touches it.
    /// </summary>
    private Node root = null!;

    protected override string itemKey => UiItemManager.HeroLevelKey;

    protected override string Kind => "Hero";

    /// <summary>Opened with <see cref="CallBacks"/> whose value is the hero; shown again without data after a question.</summary>
    public override void ShowPage(object? data)
    {
        EventManager.Instance.SendGlobalEvent("UpgradePopUpState", true);
        heroId = (data as CallBacks)?.value ?? heroId;
        if (Data.Instance.SCaches.FindHero(heroId) is not { } heroData)
            return;
        SetData(heroData, State);
        EventManager.Instance.SendGlobalEvent("ShowUpgradeHeroPopUp");
    }

    public override void Back()
    {
        BackWithSound();
        EventManager.Instance.SendGlobalEvent("HideUpgradeHeroPopUp");
    }

    protected override void Upgrade()
    {
        // Sent before the base looks at cards or gold, so it tells of the click and not of an
        // upgrade under way.
        EventManager.Instance.SendGlobalEvent("UpgradeHero");
        base.Upgrade();
    }

    /// <summary>It waits for the answer out of sight, with its veil still keeping clicks away.</summary>
    protected override void Send(Order order)
    {
        var change = new AccountChange(this, "UpgradeHero", () => Socket.UpgradeHero(order.HeroId, order.Level, order.UseGem))
        {
            Failed = ShowRefusal,
        };
        change.On(socket => ref socket.UpgradeHeroComplete, model =>
        {
            // For an order of level 4, answers with level 4 or 5 count and one with 3 does not;
            // nor does an answer for another hero.
            if (model?.HeroId == order.HeroId && model.HeroLevel >= order.Level)
                change.Take(() => UpgradeHeroComplete(model, order));
        });
        // The root is hidden only if Start returns true; otherwise the pop-up stays in view for
        // another try.
        root.SetActive(!change.Start());
    }

    protected override Node BuildView() => root = Kit.PopUp(Strings.Entry("Upgrade", "HeroTitle"), onClose: Back, content);

    private void UpgradeHeroComplete(UpgradeHeroModel model, Order order)
    {
        if (OwnedHeroes.Find(model.HeroId) is not { } owned)
            return;
        // Must be worked out before Store, which puts the answer's items in place of the owned
        // ones and would leave no difference. With items 1 and 2 owned and 1, 2 and 3 in the
        // answer, this gives 3.
        var newItems = model.Items.Keys.Except(owned.Items.Keys).ToList();
        // Covers the items and the balances only; the hero's cards and level are set separately
        // right after it.
        Store(model);
        (owned.cards, owned.level) = (model.Cards, model.HeroLevel);
        ReportUpgrade(order, "Self", HeroFacts.Power(order.HeroId));

        // Not necessarily this one: the player may have closed it and opened another.
        if (PageManager.Existing?.activePopUp is UpgradeManager open && open.heroId == model.HeroId)
            PageManager.Instance.BackToLastPage();
        else
            (PageManager.Existing?.activePopUp as UpgradeItemManager)?.ShowPage(null);
        // The level before the order is passed as the start: an order of 4 answered with 5 gives 3
        // and 5.
        CharacterDetailPageController.Showing(model.HeroId)?.PlayLevelUp(order.Level - 1, model.HeroLevel, newItems);
    }

    private void ShowRefusal()
    {
        // Undoes the hiding in Send; without it the player would face an empty veil.
        root.SetActive(true);
        Utility.Instance.SetWarningDescription("Upgrade", "UpgradeHeroFailed");
        TutorialManager.Instance.ShowBackStep(HeroFacts.tutorial_HeroLevelup);
    }

    private void SetData(Hero heroData, UiItemManagerModel state)
    {
        var (health, speed, next) = (StatRow.Health(height: 72), StatRow.Speed(height: 72), state.level + 1);
        // Rounded after the subtraction: 100.4 and 110.6 give a gain of 10.
        var gain = Maths.RoundToInt(heroData.HealthAt(next) - heroData.HealthAt(state.level));
        health.Value.Text = $"{Maths.RoundToInt(heroData.HealthAt(state.level))}";
        // Left blank unless there are cards enough. Speed gets no gain, as it is read without
        // regard to the level.
        health.Gain.Text = state.state == ItemState.LevelUp ? $"+{gain}" : "";
        speed.Value.Text = $"{heroData.moveSpeed:0.#}";

        // Also true for a locked hero, whose state has level 1, so he is shown on the way from 1
        // to 2. At the top level the arrow, the second star and the bar are left out.
        var hasNext = state.state != ItemState.MaxLevel;
        content.DestroyChildren();
        content.Holding(
            Row(gap: 28,
                RewardLook.OfHero(heroId).View(170),
                Column(gap: 12,
                    Row(gap: 12,
                        Kit.Title(heroData.name.Text, 46),
                        Spacer(),
                        Star(state.level, Palette.Turquoise),
                        hasNext ? Kit.Image(Shapes.Chevron, 44).Turned(Strings.IsRightToLeft ? -90 : 90) : null,
                        hasNext ? Star(next, Palette.Pistachio) : null).FillWidth(),
                    hasNext ? new ProgressBar(Palette.Sky, height: 48).FillWidth().Set(bar => state.ShowOn(bar)) : null)
                    .FillWidth()).FillWidth(),
            health,
            speed,
            state.IsUnlocked && heroData.items.GetValueOrDefault($"{next}") is { } item ? NewItem(item, $"{next}") : null,
            Footer(state, Strings.Entry("Upgrade", "Hero Is Locked")));
    }

    private static Node Star(int level, Color color) => Kit.StarBadge(Kit.Title($"{level}", 38), color, 88);

    /// <summary>
    /// The caller finds the item by using the next level as its key: at level 2 it looks for "3". A
    /// locked hero gets no such line.
    /// </summary>
    private Node NewItem(ItemModel item, string key) => Row(gap: 16,
        RewardLook.OfItem(heroId, key).View(80),
        Kit.Paragraph(
                Strings.Entry("Upgrade", "OenNewItemMessage").With("{item}", item.Name.Text == "" ? "New" : item.Name.Text), 30)
            .Tinted(Palette.Saffron.Light));
}
