import { afterEach, expect, test, vi } from 'vitest';
import { _ActorClassRegister } from '../../src/battle/registry/_ActorClassRegister';
import { monsterField, put } from '../../tests/support/monsterBattle';
import { run, STEP } from '../../tests/support/plainBattle';
import { EFFECTS } from '../art/allEffects';
import { clipLengths } from '../art/effectClips';
import { THREAT } from '../art/effects/monsters';
import { stepsOf } from '../art/fighterClips';
import { figureOf, MONSTERS, monsterPrefab } from './allMonsters';

/** What a player takes to see a sign, choose a card and tap it. */
const TO_ANSWER_S = 0.5;
/** The eye takes a blow and its number for one within this time. */
const AT_ONCE_S = 0.06;
/** How far the mark may close before or after the blow: the hero moves while a monster runs or a fireball flies. */
const MARK_OFF_S = 0.1;
/** Until every skill has been cast, in the last rage too. */
const FIGHT_S = { WORLD_BOSS: 180, other: 60 };
const MARK_S = clipLengths(EFFECTS[THREAT].clips).skill;
const DISTANCES = [90, 130, 200, 300, 420, 560];

afterEach(() => vi.restoreAllMocks());

test.each(Object.entries(MONSTERS))(
  '%s announces each heavy blow by a mark that closes with it, and is seen to strike when it falls',
  (id, kind) => {
    const category = kind.row.category!;
    const { battle, hero } = monsterField();
    _ActorClassRegister.init();
    const figure = figureOf(kind);
    const monster = put(battle, monsterPrefab(id), { id: category.toLowerCase(), x: 150 });
    const now = () => battle.totalFrame * STEP;

    let cast = { id: '', at: 0, bOver: true };
    let signAt = 0;
    /** None once the first blow of the cast has fallen. */
    let closesAt: number | undefined;
    vi.spyOn(monster, 'spineEffect').mockImplementation(({ prefab, animSpeed = 1 }) => {
      if (prefab !== THREAT) return undefined;
      signAt = now();
      closesAt = signAt + MARK_S / animSpeed;
      return undefined;
    });
    let clip = { name: '', at: 0, seconds: 1 };
    const setAnimation = monster.setAnimation.bind(monster);
    monster.setAnimation = (name, ...how) => {
      const seconds = setAnimation(name, ...how);
      if (seconds) clip = { name, at: now(), seconds };
      return seconds;
    };

    const faults = new Set<string>();
    monster.attackProcess = (_target, { position }) => {
      const bBasic = monster.isInAtk();
      const announced = now() - (bBasic ? clip.at : signAt);
      if (!(bBasic && category === 'MONSTER') && announced < TO_ANSWER_S)
        faults.add(`${clip.name} after ${announced.toFixed(2)} s`);
      if (!bBasic && signAt < cast.at - AT_ONCE_S) faults.add(`${cast.id} strikes without a mark`);
      const markOff = bBasic || closesAt === undefined ? 0 : now() - closesAt;
      if (Math.abs(markOff) > MARK_OFF_S)
        faults.add(`${clip.name} strikes ${markOff.toFixed(2)} s after its mark has closed`);
      if (!bBasic) closesAt = undefined;
      const passed = now() - clip.at;
      const strikes = stepsOf(clip.name, figure).filter(([, , ease]) => ease === 'strike');
      // What flies lands later than it is thrown.
      if (!strikes.length || position.x !== monster.x || passed > clip.seconds + AT_ONCE_S) return;
      const off = Math.min(...strikes.map(([at]) => Math.abs(at * clip.seconds - passed)));
      if (off > AT_ONCE_S) faults.add(`${clip.name} is ${off.toFixed(2)} s off`);
    };
    run(battle, FIGHT_S[category === 'WORLD_BOSS' ? category : 'other'] / STEP, () => {
      const id = monster.curSkillId;
      if (!id) cast.bOver = true;
      else if (cast.bOver || id !== cast.id) cast = { id, at: now(), bOver: false };
      if (battle.totalFrame % 400 === 0 && !monster.curSkillId)
        hero.x = monster.x - Math.sign(monster.x) * DISTANCES[(battle.totalFrame / 400) % DISTANCES.length];
      return !monster.isValid;
    });
    expect([...faults]).toEqual([]);
  },
);
