namespace Roriv.Game.Battle;

/// <summary>The lobby's button for watching a battle, which only the accounts named in the build's settings see.</summary>
public sealed class MonitorinButtonActivator : Component
{
    private KitButton monitoringButton = null!;

    public void OpenMonitorinPanle() => PageManager.Instance.ShowPageByName(nameof(MonitoringPanel), saveLast: true);

    protected override Node Build() => Group(
        monitoringButton = new KitButton(Palette.Iris, OpenMonitorinPanle, Kit.Image(Picture.Load("menu/match/eye"), 54))
            .Fill().Named("Spectate").Hidden()).Sized(84);

    protected override void OnFirstFrame() =>
        monitoringButton.SetActive(BuildSettings.Current.AllowedIds.Contains(Data.Instance.SPlayerProfile.player.PublicId));
}
