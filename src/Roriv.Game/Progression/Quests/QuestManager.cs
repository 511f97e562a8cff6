using Roriv.Engine.Device;
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Stand;
using Roriv.Game.Progression.Pass;

namespace Roriv.Game.Progression.Quests;

/// <summary>
/// The quest panel of the battle pass's page. Its answers to other features come from the stored quests, so they need no view.
/// </summary>
public sealed partial class QuestManager(BattlePassManager page) : Component
{
    private const string SeenKey = "VisitedId";

    private readonly PacedCall askAgain = new(page.GetBattlePassData);
    private readonly List<BaseQuest> quests = [];
    private QuestPanelTarget? target;

    public static bool isUnlocked => Data.Instance.SPlayerData.PlayerData.UnlockedEvents.Quests;

    internal static bool HasPass => Pass.Current.SubscriptionType != SubscriptionType.Free;
    internal static List<string>? SeenIds => SaveManager.Load<List<string>>(SeenKey);

    private static BattlePass Pass => Data.Instance.SBattlePass.BattlePass;
    private static QuestModel Stored => Data.Instance.SQuest.Quest;
    private static bool HasData => Data.Instance is { SBattlePass.HasData: true, SPlayerData.HasData: true };

    private bool IsShown => NodeIfBuilt is { ActiveInTree: true };

    /// <summary>The quests that the player has not seen; 1 before he has seen any.</summary>
    public int GetNotificationCount() =>
        SeenIds is { } seen ? AllOf(Stored).Count(quest => !seen.Contains(quest.Id) && BaseQuest.CanShow(quest)) : 1;

    public bool GetHeroQuestState(int heroId) => AllOf(Stored).Any(quest => quest.HeroId == heroId);

    public bool GetModeQuestState(GameMode mode) => AllOf(Stored).Any(quest => quest.Mode == mode);

    /// <summary>Premium quests count only for a player with a pass.</summary>
    public bool CompletedAllQuest(QuestModel? record) => HasData && isUnlocked && record is not null
        && AllOf(record).All(quest => quest.Value >= quest.Goal || (quest.IsPremium && !HasPass));

    /// <summary>The next showing scrolls to that hero's or mode's quest.</summary>
    public void SetTargetData(QuestPanelTarget wanted) => target = wanted;

    public void Show()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Node.SetActive(true);
        Init();
        scroll.Offset = 0;
        if (quests.Find(card => target is not null && card.Is(target)) is { } found)
        {
            scroll.TravelTo(scroll.OffsetOf(found), BattlePassData.Settings.moveToTargetDuration)
                .OnComplete(() => found.PunchScale(0.08f, 0.4f, vibrato: 5)).For(found);
        }

        target = null;
    }

    public void Close() => NodeIfBuilt?.SetActive(false);

    /// <summary>Makes the cards anew from the stored quests, if the panel is on screen.</summary>
    public void Init()
    {
        if (!IsShown || !HasData)
            return;
        tokenProgress.Show(Pass);
        timer.Show(Pass.EndTime, TimerType.Auto, SetFinishTimer);
        quests.Clear();
        scroll.Content.DestroyChildren();
        Stored.Quests.ForEach(AddGroup);
    }

    /// <summary>Some countdown has ended, so the server has other quests.</summary>
    internal void SetFinishTimer() => askAgain.Request(page);

    /// <summary>Goes to the lobby once the server has made that hero, in the skin that he wears, the selected one.</summary>
    internal void SelectHero(int heroId)
    {
        var skinId = OwnedHeroes.Find(heroId)?.selectedSkin ?? 0;
        var change = new AccountChange(
            page, "ChangeHero", () => SocketIOController.Instance.ChangeHero(heroId, skinId, Party.Exists))
        {
            WhenBusy = WhenBusy.Replace,
        };
        change.On(socket => ref socket.ChangeHeroComplete, (selected, _) =>
        {
            if (selected != heroId)
                return;
            change.Take(
                store: () => Data.Instance.SPlayerProfile.player.selectedHero = heroId,
                show: () =>
                {
                    EventManager.Instance.SendGlobalEvent("ChangeHero", new ChangeHeroModel { heroId = heroId, skinId = skinId });
                    BackToMenu();
                },
                unseen: () => MenuCharacterController.Existing?.ChangeHero(heroId, skinId));
        }).Start();
    }

    internal void BackToMenu() => page.BackToMenu();

    /// <summary>Every way out of the panel comes by here.</summary>
    protected override void OnDisabled()
    {
        if (quests.Count > 0)
            SaveManager.Save(SeenKey, quests.ConvertAll(card => card.questData.Id));
    }

    private static IEnumerable<QuestDataModel> AllOf(QuestModel record) => record.Quests.SelectMany(group => group.QuestData);

    /// <summary>The quests that are yet to come in a group, and when it changes. The events' cards count by themselves.</summary>
    private static (IEnumerable<NextQuestData> Upcoming, DateTime? EndTime) OutlookOf(Quest group)
    {
        var (daily, next) = (Pass.DailyQuests, Stored.NextQuests);
        var emptySlots = Math.Max(0, daily.Count - group.QuestData.Count);
        return group.QuestType switch
        {
            "Daily" => (Enumerable.Repeat(new NextQuestData { PassToken = daily.PassToken }, emptySlots), daily.TimeSpan),
            "BattlePass" => (
                next.QuestsData.OrderBy(quest => (quest.IsPremium, quest.PassToken)),
                next.QuestsData.Count > 0 ? next.TimeSpan : null),
            "Events" => ([], null),
            _ => ([], InOrder(group).FirstOrDefault()?.ExpireTime),
        };
    }

    private static IEnumerable<QuestDataModel> InOrder(Quest group) => group.QuestData
        .OrderBy(quest => quest.IsAvailable())
        .ThenBy(quest => quest.GetType(), StringComparer.Ordinal)
        .ThenBy(quest => (quest.PassToken, quest.ExpireTime));

    private void AddGroup(Quest group)
    {
        var (upcoming, endTime) = OutlookOf(group);
        var running = InOrder(group).Where(BaseQuest.CanShow).Select(quest => BaseQuest.For(this, group.QuestType, quest))
            .ToList();
        List<IElement> cards = [.. running, .. upcoming.Select(quest => new NextQuest(quest))];
        quests.AddRange(running);
        if (cards.Count > 0)
            scroll.Content.Add(new QuestFrame(group.QuestType, endTime, SetFinishTimer, cards));
        else if (group.QuestType == "BattlePass")
            Machine.Preferences.SetInt("Quest_BattlePass_Done", Pass.Current.Id);
    }
}
