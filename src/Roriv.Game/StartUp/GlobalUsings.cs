global using Roriv.Game.Services.Device;
global using Roriv.Game.Services.Pictures;
global using Roriv.Game.StartUp;
