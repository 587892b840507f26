import '../actors/heroes/Pet';
import '../actors/heroes/Role';
import '../actors/heroes/RoleFriend';
import { subclassesIn } from '../../core/helpers/gather';
import { links } from '../../core/links';
import { BuffBase } from '../effects/BuffBase';
import { BuffSystem } from '../effects/BuffSystem';
import { GameController } from '../runtime/GameController';
import { MapActorFactory } from '../runtime/MapActorFactory';
import { SkillBase } from '../skills/SkillBase';
import { SkillProcessSystem } from '../skills/SkillProcessSystem';
import { SkillSystem } from '../skills/SkillSystem';
import { bullets } from './bullets';
import { linkActors } from './linkActors';
import { mapActors } from './mapActors';
import { skillProcesses } from './skillProcesses';

// Classes that the battle makes without a key stand in `links`; import their modules here, so that they load.
import '../actors/map/BOX';
import '../actors/map/DropItem';
import '../actors/map/NpcDialogue';
import '../actors/map/ThrowItem';
import '../runtime/FiringRangeSystem';

/** Every skill and buff in these folders is registered under its class name, unused base classes included. */
const skillModules = import.meta.glob(['../skills/**/*.ts', '!**/*.test.ts'], { eager: true });
const buffModules = import.meta.glob(['../effects/buffs/*.ts', '!**/*.test.ts'], { eager: true });

/** Registers the classes that tables, rooms and skills name. */
export class _ActorClassRegister {
  /** A second run changes nothing. */
  static init(): void {
    register(SkillSystem.registerSkillClass, subclassesIn(skillModules, SkillBase));
    register(BuffSystem.registerBuffClass, subclassesIn(buffModules, BuffBase));
    register(SkillProcessSystem.registerSkillProcessClass, skillProcesses);
    register(GameController.registerFightActorClass, bullets);
    register(GameController.registerLinkActorClass, linkActors);
    register(MapActorFactory.registerActorClass, mapActors);
  }
}

function register<T>(
  add: (key: string, type: T) => void,
  classes: Readonly<Record<string, NoInfer<T>>>,
): void {
  for (const [key, type] of Object.entries(classes)) add(key, type);
}

declare module '../../core/links' {
  interface Links {
    _ActorClassRegister: { init(): void };
  }
}
links._ActorClassRegister = _ActorClassRegister;
