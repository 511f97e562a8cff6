namespace Roriv.Game.Clans.Emblems;

/// <summary>The line under a player's name that tells the clan. It hides itself for a player without one.</summary>
public sealed class PlayerClanDataSet(float size = 22) : Component
{
    private readonly ClanIconSetter icon = new();
    private readonly Label clanNameText = Kit.Caption("", size).Verbatim().WideBetween(0, 170);

    public void SetClan(MetaDataModel? metaData)
    {
        clanNameText.Text = metaData?.Clan?.Name ?? "";
        Node.SetActive(clanNameText.Text != "");
        if (metaData?.Clan is { Name.Length: > 0 } clan)
            icon.SetIcon(clan.IconId);
    }

    protected override Node Build() => Row(gap: 6, icon.Sized(28), clanNameText);
}
