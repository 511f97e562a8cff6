namespace Roriv.Game.Session.Models;

/// <summary>The look of a battle's map.</summary>
public enum ThemeType
{
    Didactic,
    GreenJungle,
    Town,
    Mountain,
    Beach,
    Cemetery,
    Football = 100,
}
