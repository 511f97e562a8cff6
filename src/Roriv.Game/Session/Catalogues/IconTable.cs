namespace Roriv.Game.Session.Catalogues;

/// <summary>Pictures by id. An id without a picture gets the first one.</summary>
public abstract class IconTable
{
    public List<SprayIcon> icons = [];

    public Picture? GetIcon(int id) => (icons.Find(icon => icon.id == id) ?? icons.FirstOrDefault())?.sprite;
}

/// <summary>The pictures of the emojis.</summary>
public sealed class EmojiIcons : IconTable;

/// <summary>The pictures of the sprays.</summary>
public sealed class SprayIcons : IconTable;

/// <summary>The picture of an emoji or a spray.</summary>
public sealed record SprayIcon(int id, Picture sprite);
