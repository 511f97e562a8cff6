namespace Roriv.Game.Battle;

/// <summary>The chest that a battle won: a grey, locked one when there was no slot for it, or the calendar event's box.</summary>
public sealed class BattleRewardChestUi(ChestType type, bool isEventBox) : Component
{
    private readonly Rig skeleton = new Rig(isEventBox ? Props.EventBox : Props.Chest(type)).Sized(210);

    protected override Node Build()
    {
        var hasNoSlot = !isEventBox && type == ChestType.None;
        var name = isEventBox
            ? Strings.Entry("TrophyRoad", "EventBox")
            : Strings.Entry("UI", hasNoSlot ? "ChestSlatsFull" : $"{type}");
        skeleton.Node.Grey = hasNoSlot ? 1 : 0;
        return Column(gap: 0,
            Group(skeleton, hasNoSlot ? Kit.Icon("lock", 84) : null).Sized(210),
            Kit.Caption(name).Sized(300, 36).Named("Chest"));
    }

    protected override void OnCreated() => skeleton.Play("fixed", loop: false);
}
