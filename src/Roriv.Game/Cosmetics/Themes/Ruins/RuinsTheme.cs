/*
 * Builds the gate's node tree and its two hidden actions. The theme is made first because the door
 * asks it about the reward, and only then receives the chest and the door as its actions. It sets
 * no music of its own, so LobbyTheme falls back to Music_Menu.
 */
using Roriv.Game.Cosmetics.Claiming;

namespace Roriv.Game.Cosmetics.Themes.Ruins;

/// <summary>A gate in the desert: the chest gives away the digits that open the door at the top of the stairs.</summary>
public static class RuinsTheme
{
    public const string Folder = "old-ruins";

    /// <summary>
    /// GreeceSecreChest centres exactly three digits, at X -29, 0 and 29; a fourth would stand at
    /// 58.
    /// </summary>
    public static IReadOnlyList<int> Combination { get; } = [2, 9, 4];

    public static Node Build()
    {
        var theme = new LobbyTheme { RewardPopupName = nameof(GreeceRewardPopup) };
        var (chest, door) = (new GreeceSecreChest(), new PasswordedLock(theme));
        theme.secretActions = [chest, door];
        return theme.Staging(nameof(RuinsTheme),
            Backdrop.Of(Folder, 0x1B5FA8, 0x542C4A),
            new CloudMoveSimulation(isRepeat: true,
                new Cloud("small", speed: 9).Standing(1870, 150), new Cloud("small", 9).Standing(900, 150),
                new Cloud("small", 9).Standing(-70, 150)),
            new CloudMoveSimulation(isRepeat: false,
                new Cloud("large", speed: 14).Standing(250, 230), new Cloud("large", 18).Standing(1700, 200)),
            Backdrop.Foreground(Folder, bottom: 316),
            new TapOnMountain(theme).Standing(480, 340),
            door.Standing(1456, 346),
            chest.Standing(610, 888));
    }
}
