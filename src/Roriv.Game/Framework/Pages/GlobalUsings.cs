global using Roriv.Game.Framework.Pages;
