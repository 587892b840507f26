/*
 * Maps type keys to the map actor classes that `_ActorClassRegister.init` hands to
 * `MapActorFactory`.
 */
import { Background } from '../actors/map/Background';
import { DECORATE } from '../actors/map/DECORATE';
import { Door } from '../actors/map/Door';
import { MonsterBossPig } from '../actors/monsters/MonsterBossPig';
import { NormalMonster } from '../actors/monsters/NormalMonster';
import { WorldBoss } from '../actors/monsters/WorldBoss';
import { GeneratorForMonster } from '../runtime/GeneratorForMonster';

/**
 * Keys need not match class names: BACKGROUND and FOREGROUND both lead to `Background`.
 */
export const mapActors = {
  BACKGROUND: Background,
  FOREGROUND: Background,
  DECORATE,
  GENERATOR: GeneratorForMonster,
  DOOR: Door,
  NormalMonster,
  WorldBoss,
  MonsterBossPig,
};
