global using Roriv.Server.Battles.Combat;
global using Roriv.Server.Battles.Designs;
global using Roriv.Server.Battles.Referees;
global using Roriv.Server.Battles.Simulation;
