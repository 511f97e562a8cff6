global using Roriv.Game.Cosmetics;
