namespace Roriv.Game.Cosmetics.Themes.Ruins;

/// <summary>A gate in the desert: the chest gives away the digits that open the door at the top of the stairs.</summary>
public static class RuinsTheme
{
    public const string Folder = "old-ruins";

    public static IReadOnlyList<int> Combination { get; } = [2, 9, 4];

    public static Node Build()
    {
        var theme = new LobbyTheme { RewardPopupName = "GreeceRewardPopup" };
        var (chest, door) = (new GreeceSecreChest(), new PasswordedLock(theme));
        theme.secretActions = [chest, door];
        return theme.Staging(nameof(RuinsTheme),
            Backdrop.Of(Folder, 0x1B5FA8, 0x542C4A),
            new CloudMoveSimulation(
                (Cloud("large").Standing(250, 230), 14), (Cloud("small").Standing(900, 140), 9),
                (Cloud("large").Standing(1700, 200), 18), (Cloud("small").Standing(-250, 300), 11)),
            Backdrop.Foreground(Folder, bottom: 316),
            new TapOnMountain(theme).Standing(480, 340),
            door.Standing(1456, 346),
            chest.Standing(604, 884));
    }

    private static Node Cloud(string look) => Toys.Rig("cloud", new RigAnimation("drift", 7).Look("cloud", look));
}

/// <summary>Clouds that drift to the right, each at its own speed, and come in again from the left.</summary>
public sealed class CloudMoveSimulation(params (Node Cloud, float Speed)[] clouds) : Component
{
    private const float OutPositionX = 1450, InPositionX = -1450;

    protected override Node Build() => Group(clouds.Select(each => each.Cloud));

    protected override void OnFrame()
    {
        foreach (var (cloud, speed) in clouds)
            cloud.X = cloud.X + speed * Clock.DeltaTime is < OutPositionX and var x ? x : InPositionX;
    }
}
