global using Roriv.Game.Battle.Session.Transport;
global using Roriv.Rules.Datagrams;
global using Roriv.Rules.Events;
global using Roriv.Rules.Grid;
global using Roriv.Rules.Join;
global using Roriv.Rules.Results;
global using Roriv.Rules.Status;
