using Roriv.Rules.Datagrams;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Playtesting;

// Shortcuts that act on the server's side of a battle, in its unmirrored grid.
public sealed partial class Playtest
{
    /// <summary>The first hero of another team.</summary>
    public HeroFighter Opponent => Match.World.Heroes.First(hero => hero.Team != ServerHero.Team);

    /// <summary>Puts a hero's middle on the middle of a cell.</summary>
    public Playtest PutOnCell(HeroFighter hero, int x, int y)
    {
        hero.Motion.PlaceAt(new Vector2(x + 0.5f, y + 0.5f));
        return this;
    }

    /// <summary>Makes a hero fire; the length of <paramref name="aim"/> is the share of its reach at which a lob lands.</summary>
    public Playtest MakeFire(HeroFighter hero, Vector2 aim, PressedButton button = PressedButton.Fire)
    {
        if (button == PressedButton.Rage)
        {
            hero.Charge = 1;
            WaitUntil(() => hero.IsUltimateReady);
        }

        var input = new InputDatagram { pressedButton = button, aimDirection = Vector2.Normalize(aim), magnitude = aim.Length() };
        hero.Obey(input, samples: 0);
        return this;
    }
}
