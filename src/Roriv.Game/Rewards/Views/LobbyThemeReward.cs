namespace Roriv.Game.Rewards.Views;

/// <summary>A new look for the lobby, alive in a frame, with marks for what it brings.</summary>
public sealed class LobbyThemeReward(LobbyThemeRewardModel rewardData) : BaseReward(rewardData)
{
    private const float Shrink = 0.54f;

    private readonly Node stage = new Node().Sized(1920, 1080).Scaled(Shrink);
    private Node frame = null!;

    public override void GetReward() => Claim();

    protected override void SetData()
    {
        Data.Instance.lobbiesData.InstantiateLobbyTheme(rewardData.Value.Id, stage);
        frame.Scaled(0).ScaleTo(1, 0.5f).Eased(Ease.OutBack).OnComplete(() => ShowHint("TapToContinue"));
    }

    protected override Node BuildView()
    {
        var theme = Data.Instance.SLobbyThemes.GetLobbyThemeData(rewardData.Value.Id) ?? new();
        frame = Group(
                Group(stage).Fill().Clipped(32),
                new Box(Color.Clear, 36) { Edge = Palette.Saffron, EdgeWidth = 10 }.Fill(-6))
            .Sized(1920 * Shrink, 1080 * Shrink);
        return Group(
            Sparkle.Halo(Palette.Saffron, 1800),
            Column(gap: 28,
                Kit.Title(theme.Name.Text, 72),
                frame,
                Row(gap: 24,
                    Kit.Title(Text("LobbyTheme"), 36),
                    theme.HasMusic ? Mark("music", "HasMusic") : null,
                    theme.HasReward ? Mark("chest-small", "HasReward") : null)).At(0, 40));
    }

    private static Node Mark(string icon, string key) => Kit.Pill(64, Kit.Icon(icon, 48), Kit.Text(Text(key), 28));
}
