/*
 * Computes a property's value at a level and at the next one from the level table of the item's
 * rarity, and writes both through one formatter. The constructor fixes the current value and the
 * gain, and Show divides their total between the two labels. The animation therefore only moves an
 * amount from zero to the full gain.
 */
using static Roriv.Rules.Answers.ItemPropertyType;

namespace Roriv.Game.Heroes.Upgrades;

/// <summary>One property of an item at a level, with the next level's gain when that can be had.</summary>
public sealed class HeroUpgradeItemPropertyPrefab : StatRow
{
    private readonly ItemProperty myProperty;
    private readonly float currentLevelCount;
    private readonly float countOfIncrease;

    /// <summary>On its way between two whole numbers the value must not flicker with fractions.</summary>
    private int Decimals => Math.Max(DecimalsOf(currentLevelCount), DecimalsOf(countOfIncrease));

    public HeroUpgradeItemPropertyPrefab(Rarity rarity, int level, ItemProperty property, bool hasLevelUp, float height = 60)
        : base(PictureOf(property.type), Strings.Entry("Upgrade", $"{property.type}"), height)
    {
        myProperty = property;
        currentLevelCount = ValueAt(level);
        countOfIncrease = ValueAt(level + 1) - currentLevelCount;
        Show(0);
        // At the top level the next row is all zeros, so the computed gain of a property that can
        // level up is minus its whole value. Hiding the label keeps that off the screen.
        Gain.SetActive(hasLevelUp && property.canLevelUp);

        // Scales the first of the property's values, or 0 if it has none. With a first value of 20
        // and factors of 1.1 and 1.25, the row shows 22 and a gain of 3. A property that cannot
        // level up keeps factor 1, so its gain is 0.
        float ValueAt(int at)
        {
            var row = UiItemManager.Row(rarity, at);
            var factor = property.levelUpAmountSource == LevelUpAmountType.Amount2 ? row.levelupAmount2 : row.levelupAmount1;
            return property.values.FirstOrDefault() * (property.canLevelUp ? factor : 1);
        }
    }

    public string GetValueStringBasedOnType(float value, ItemPropertyType type, bool isPlusText)
    {
        // Several values turn into a multiplier: three of them with the first at 12 read "3 x 12".
        // The gain is written without it.
        var (number, times) = ($"{value:0.##}", myProperty.values.Count > 1 ? $"{myProperty.values.Count} x " : "");
        return type switch
        {
            ReloadSpeed => isPlusText ? $"-{number}" : times + number,
            MovementSpeed => isPlusText ? $"+{number}%" : $"{times}{number}%",
            BulletSpawnAngle or CriticalChance or DamageBlockChance or Rage => isPlusText ? $"+{number}%" : $"{number}%",
            ItemPropertyType.Time => isPlusText ? number + Strings.Get("UI", "Second") : number,
            > None and <= Rage => isPlusText ? $"+{number}" : times + number,
            _ => "",
        };
    }

    /// <summary>Pours the gain into the value, or jumps to the end of that.</summary>
    public void IncreasePlusTextToCountText(bool complete)
    {
        // A skip calls this again while the count may still be running; left alive, that tween
        // would write over the final texts.
        this.KillTweens();
        if (complete)
            End();
        else
            Tween.Value(0, countOfIncrease, 0.5f, added => Show(MathF.Round(added, Decimals))).For(this).OnComplete(End);

        void End()
        {
            Show(countOfIncrease);
            Gain.FadeTo(0, 0.2f);
        }
    }

    /// <summary>
    /// Counts the digits after the point, at most two: 1.25 gives 2 and 3 gives 0.
    /// </summary>
    private static int DecimalsOf(float number) => $"{number:0.##}".SkipWhile(sign => sign != '.').Skip(1).Count();

    private static string PictureOf(ItemPropertyType type) => type switch
    {
        ItemPropertyType.Damage => "battle/fx/hit-star",
        Heal => "battle/fx/heal-cross",
        ItemPropertyType.Range or BulletSpawnAngle => "battle/hud/stick-fire-knob",
        ReloadSpeed => "battle/hud/button-reload",
        MovementSpeed => "battle/items/boost-speed",
        Shield or DamageBlockChance => "battle/fx/blocked",
        Magazine => "battle/items/boost-bullet",
        CriticalChance => "battle/fx/hit-critical",
        ItemPropertyType.Time => "menu/icons/clock",
        Rage => "battle/items/boost-rage",
        _ => "menu/icons/heart",
    };

    /// <summary>
    /// What one label gains the other loses: for 22 and a gain of 3, an added 1 shows 23 and 2.
    /// </summary>
    private void Show(float added)
    {
        Value.Text = GetValueStringBasedOnType(currentLevelCount + added, myProperty.type, isPlusText: false);
        Gain.Text = GetValueStringBasedOnType(countOfIncrease - added, myProperty.type, isPlusText: true);
    }
}
