namespace Roriv.Game;

/// <summary>The game's colours. Outlines and the deepest shade are Night, never black.</summary>
public static class Palette
{
    public static readonly Color Night = Color.Hex(0x1B1740);
    public static readonly Color Dusk = Color.Hex(0x221C55);
    public static readonly Color Indigo = Color.Hex(0x2B2466);
    public static readonly Color Groove = Color.Hex(0x3A3378);
    public static readonly Color Violet = Color.Hex(0x4B3FA8);
    public static readonly Color Edge = Color.Hex(0x6A5BD6);
    public static readonly Color Lilac = Color.Hex(0xC3BBF5);
    public static readonly Color Cream = Color.Hex(0xFFF3DC);
    public static readonly Color Sand = Color.Hex(0xE9C893);
    public static readonly Color Brick = Color.Hex(0xC9693F);
    public static readonly Color Slate = Color.Hex(0x7A7896);

    public static readonly Tone Saffron = Tone.Of(0xFFD766, 0xFFB21E, 0xE07A00);
    public static readonly Tone Turquoise = Tone.Of(0x5FE3D6, 0x18B7B0, 0x0B7C84);
    public static readonly Tone Pomegranate = Tone.Of(0xFF7A86, 0xE8384F, 0xA81E3F);
    public static readonly Tone Pistachio = Tone.Of(0xC3E88D, 0x8FCB4A, 0x4E8F2B);
    public static readonly Tone Iris = Tone.Of(0x6A5BD6, 0x4B3FA8, 0x342B80);
    public static readonly Tone Shade = new(Groove, Indigo, Dusk);
    public static readonly Tone Sky = Tone.Of(0x8CCBFF, 0x3FA7F5, 0x2468C8);

    /// <summary>Laid over the page behind a pop-up.</summary>
    public static readonly Color Veil = Night.WithAlpha(0.7f);

    /// <summary>Only ever under things.</summary>
    public static readonly Color Shadow = Night.WithAlpha(0.25f);

    public static Tone Of(Rarity rarity) => rarity switch
    {
        Rarity.Rare => Sky,
        Rarity.Epic => Tone.Of(0xD9A6FF, 0xB45CF0, 0x7A32BE),
        Rarity.Mythic => Tone.Of(0xFF9BB8, 0xF0457A, 0xB02058),
        Rarity.Legendary => Saffron,
        _ => Tone.Of(0xD3DAEC, 0x9AA7C7, 0x68749A),
    };
}

/// <summary>A colour with its light and its shade. It stands for its base colour wherever one colour is wanted.</summary>
public readonly record struct Tone(Color Light, Color Base, Color Dark)
{
    public static Tone Of(uint light, uint basic, uint dark) => new(Color.Hex(light), Color.Hex(basic), Color.Hex(dark));

    /// <summary>Lit from above, as the face of a button is.</summary>
    public Gradient Face => new(Color.Lerp(Base, Light, 0.8f), Base);

    public static implicit operator Color(Tone tone) => tone.Base;

    public static implicit operator Gradient(Tone tone) => tone.Base;
}
