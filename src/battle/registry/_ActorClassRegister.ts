import '../actors/heroes/Pet';
import '../actors/heroes/Role';
import '../actors/heroes/RoleFriend';
import { links } from '../../core/links';
import { BuffSystem } from '../effects/BuffSystem';
import { GameController } from '../runtime/GameController';
import { MapActorFactory } from '../runtime/MapActorFactory';
import { SkillProcessSystem } from '../skills/SkillProcessSystem';
import { SkillSystem } from '../skills/SkillSystem';
import { buffs } from './buffs';
import { bullets } from './bullets';
import { demonBladeSkills } from './demonBladeSkills';
import { dragonBreathSkills } from './dragonBreathSkills';
import { linkActors } from './linkActors';
import { mapActors } from './mapActors';
import { monsterSkills } from './monsterSkills';
import { petSkills } from './petSkills';
import { propSkills } from './propSkills';
import { resonanceSkills } from './resonanceSkills';
import { runeSkills } from './runeSkills';
import { skillProcesses } from './skillProcesses';
import { talentSkills } from './talentSkills';
import { weaponSkills } from './weaponSkills';
import { worldBossAffixes } from './worldBossAffixes';
import { worldBossAttacks } from './worldBossAttacks';
import { worldBossVulnerabilities } from './worldBossVulnerabilities';

// Classes that the battle makes without a key stand in `links`; import their modules here, so that they load.
import '../actors/map/BOX';
import '../actors/map/DropItem';
import '../actors/map/ThrowItem';
import '../skills/props/PropSystem';

/** Tells the battle's makers the classes that tables, rooms and skills name. */
export class _ActorClassRegister {
  /** A second run changes nothing. */
  static init(): void {
    register(SkillSystem.registerSkillClass, {
      ...talentSkills,
      ...weaponSkills,
      ...runeSkills,
      ...propSkills,
      ...monsterSkills,
      ...worldBossAffixes,
      ...worldBossVulnerabilities,
      ...worldBossAttacks,
      ...petSkills,
      ...dragonBreathSkills,
      ...demonBladeSkills,
      ...resonanceSkills,
    });
    register(BuffSystem.registerBuffClass, buffs);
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

links._ActorClassRegister = _ActorClassRegister;
