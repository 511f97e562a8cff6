namespace Roriv.Game.Clans.Emblems;

// Not built yet: the clan's own icon, in place of the general one.
/// <summary>The line under a player's name that tells the clan. It hides itself for a player without one.</summary>
public sealed class PlayerClanDataSet : Component
{
    private readonly Label clanName = Kit.Caption("", 22).Verbatim().WideBetween(0, 170);

    public void SetClan(MetaDataModel? metaData)
    {
        clanName.Text = metaData?.Clan?.Name ?? "";
        Node.SetActive(clanName.Text != "");
    }

    protected override Node Build() => Row(gap: 6, Kit.Icon("clan", 28), clanName);
}
