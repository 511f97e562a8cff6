namespace Roriv.Game.Progression.Quests;

/// <summary>A quest that every battle counts for.</summary>
public sealed class GlobalQuest : BaseQuest
{
    protected override Picture icon => Picture.Load($"progress/goal-{$"{questData.GoalType}".ToLowerInvariant()}");

    protected override void SelectSlot() { }
}

/// <summary>A quest for one hero, which its tap selects.</summary>
public sealed class HeroQuest : BaseQuest
{
    protected override bool state => OwnedHeroes.Find(questData.HeroId) is not null;
    protected override Picture? icon => Cast.Hero(questData.HeroId)?.Icon();

    public override bool Is(QuestPanelTarget target) => target.type == QuestDataType.Hero && target.id == questData.HeroId;

    protected override void SelectSlot() => Follow(Strings.Entry("ErrorTable", "This hero is unavailable for now"), () =>
    {
        // Nobody is revived in the mode that is always on offer.
        var stable = VisualDataMenu.Instance.GameModesData.stableMode;
        var other = Data.Instance.SPlayerData.PlayerData.Modes.AvailableModes.Find(mode => mode != stable);
        if (questData.GoalType == QuestGoalType.Revive && other != GameMode.None)
            SaveManager.Save("ActiveMode", other);
        Panel.SelectHero(questData.HeroId);
    });
}

/// <summary>A quest in one mode, which its tap chooses.</summary>
public sealed class ModeQuest : BaseQuest
{
    protected override bool state => Data.Instance.SPlayerData.PlayerData is var data
        && data.Modes.AvailableModes.IndexOf(questData.Mode) is >= 0 and var place
        && (place == 0 || data.UnlockedEvents.ModeSwitching);

    protected override Picture? icon => VisualDataMenu.Instance.GameModesData.GetGameModeIcon(questData.Mode);

    public override bool Is(QuestPanelTarget target) => target.type == QuestDataType.Mode && target.id == (int)questData.Mode;

    protected override void SelectSlot() => Follow(Strings.Entry("ErrorTable", "This mode is unavailable for now"), () =>
    {
        // A party plays the rotating mode, whatever is saved.
        if (Party.Exists && questData.Mode == VisualDataMenu.Instance.GameModesData.stableMode)
        {
            Utility.Instance.SetWarningDescription("UI", "switch mode locked in teamUp state");
            return;
        }

        SaveManager.Save("ActiveMode", questData.Mode);
        Panel.BackToMenu();
    });
}
