/*
 * Builds the behaviour tree that carries out a hero's current state. Each branch belongs to one
 * state and runs its steps in order: typically it sets a target or starts a clip, waits for the
 * walk or the clip, then acts and returns the hero to wait. Walking branches pass their goal
 * through setTarget, which writes the blackboard's "target" for PathFindingAction. The tree keeps
 * its progress in its nodes and in fields of the role, so each hero needs a tree of his own.
 */
import { MAX_SEARCH_RANGE, PROP_ID, ROLE_STATE, SOUND_ID } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import { PathFindingAction } from '../../collision/navmesh/PathFindingAction';
import { DelayAction } from '../tree/actions/DelayAction';
import { PauseAction } from '../tree/actions/PauseAction';
import type { BTNode } from '../tree/BTNode';
import { BTParallel, ParallelFunction } from '../tree/BTParallel';
import { BTPrioritySelector } from '../tree/BTPrioritySelector';
import { BTResult } from '../tree/BTResult';
import { BTSequence } from '../tree/BTSequence';
import { countDownTo, playClip } from '../tree/clipSteps';
import { always, askState, runWhile, stateBranch, step } from '../tree/steps';
import type { RoleBase } from './RoleBase';

/** A clip counts as played out when this share of it is left. */
const PLAYED = 0.01;
/** The prop leaves the hand when this share of the throw's clip is left. */
const RELEASE = 0.68;
/** How far from its middle a box is opened. */
const BOX_REACH = 100;
const SHORTEST_LIE_S = 0.5;

/** Sends the hero to the point; without one he stays where he is. */
export function setTarget(role: RoleBase, point: Readonly<XY> | undefined): void {
  // An earlier target stays on the blackboard untouched.
  if (!point) return;
  const { targetPos } = role;
  // The coordinates are copied into the role's own object. A point that moves, such as another
  // actor, is therefore followed only by calling this again.
  targetPos.x = point.x;
  targetPos.y = point.y;
  role.database!.setData('target', targetPos);
}

/** The branches of a hero, the more urgent first. Skills append theirs. */
export function createRoleTree(role: RoleBase): BTNode {
  const { dead, go_to_fight_pos, go_to_end_pos, go_to_enemy, atk, go_to_box, down, wait } = ROLE_STATE;
  const { controller } = role;

  return new BTPrioritySelector('root', 0).setTree([
    stateBranch(role, 'dead', dead, [
      step(() => {
        playClip(role, role, role.animCfg.dead, { force: true });
        role.gameContext.mgrSound_play(SOUND_ID.heroDead);
      }),
      countDownTo(role, PLAYED),
      step(() => role.tellDeath()),
      new PauseAction(role),
    ]),
    ...role.createOwnBranches(),
    stateBranch(role, 'go_to_fight_pos', go_to_fight_pos, [
      step(() => setTarget(role, controller.getCurFightPosData())),
      new PathFindingAction(role),
      askState(role, wait),
    ]),
    stateBranch(role, 'go_to_end_pos', go_to_end_pos, [
      step(() => setTarget(role, controller.getPathPointData('endPos'))),
      new PathFindingAction(role),
      step(() => {
        // The state is not set to wait here, unlike at the end of the other walks.
        controller.enterNextRoom();
        role.playIdleAnim();
      }),
    ]),
    role.createAbnormalBTBranch(),
    stateBranch(role, 'go_to_enemy', go_to_enemy, walkToEnemy(role)),
    stateBranch(role, 'atk', atk, [
      step(() => role.startNormalAtk()),
      countDownTo(role, 0, (dt) => role.doNormalAtkMove(dt)),
      step(() => {
        // The gap is written before the state changes, so whatever reacts to wait already finds
        // it. It counts from the end of the strike, not from its start.
        role.attackGap = role.animCfg.atkCd;
        role.setFSMState(wait);
      }),
    ]),
    stateBranch(role, 'throw', ROLE_STATE.throw, [
      step(() => startThrow(role)),
      countDownTo(role, RELEASE),
      step(() => {
        // With 0.68 of the clip left, a clip of one second releases the prop after 0.32 seconds;
        // the rest is played out before he waits again.
        role.gameContext.mgrSound_play(SOUND_ID.throw);
        role.throwFunc?.();
      }),
      countDownTo(role, 0),
      askState(role, wait),
    ]),
    stateBranch(role, 'go_to_box', go_to_box, [
      step(() => walkToBox(role)),
      new PathFindingAction(role),
      step(() => playClip(role, role, 'explore', { force: true })),
      countDownTo(role, PLAYED),
      step(() => {
        // The box is looked up again, because the one he walked to is not remembered. If there is
        // none now, he must still go to wait, or he would be stuck in this state.
        const box = controller.getNearestBox(role, 0);
        if (box) box.openBox(() => role.setFSMState(wait));
        else role.setFSMState(wait);
      }),
    ]),
    stateBranch(role, 'down', down, [...fall(role), askState(role, wait)]),
  ]);
}

function walkToEnemy(role: RoleBase): BTNode[] {
  const { controller } = role;
  // Aims once before the walk and again during it, since the enemy moves. When no enemy is found,
  // the last target stays.
  const aim = () => {
    const enemy = controller.findAttackEnemy(role, MAX_SEARCH_RANGE);
    if (enemy) setTarget(role, controller.findEnemyInFrontPos(role, enemy));
  };
  return [
    new BTSequence('callback', 1).setTree([step(aim)]),
    new BTParallel('walk', 1, ParallelFunction.Or).setTree([always(aim), new PathFindingAction(role)]),
  ];
}

function walkToBox(role: RoleBase): void {
  const box = role.controller.getNearestBox(role, 0);
  if (!box) {
    role.setFSMState(ROLE_STATE.wait);
    return;
  }
  role.face(box);
  // He stops 100 short of the box on his own side and does not back off when already closer. With
  // the box at 500, he walks from 0 to 400 and from 700 to 600, but from 450 he keeps his x and
  // only matches the height.
  const x = role.x < box.x ? Math.max(role.x, box.x - BOX_REACH) : Math.min(role.x, box.x + BOX_REACH);
  setTarget(role, { x, y: box.y });
}

function startThrow(role: RoleBase): void {
  const enemy = role.controller.findAttackEnemy(role, MAX_SEARCH_RANGE, 0, true);
  // With no enemy in range he throws the way he already faces.
  if (enemy) role.face(enemy);
  const bLow = role.propSystem.lastUsePropId === PROP_ID.YanWuDan;
  playClip(role, role, bLow ? 'throw_down' : 'throw', { rate: role.RAPID });
}

/** The steps of a fall: thrown back, on the ground, up again. */
function fall(role: RoleBase): BTNode[] {
  const play = (clip: 'down1' | 'down2' | 'stand') => playClip(role, role, role.animCfg[clip]);
  // Shared by the steps below: the first one makes a new delay for each fall, and the lying step
  // ticks it.
  let lie: DelayAction;
  return [
    step(() => {
      // He faces against the flight, so that he falls backwards: thrown to the right he looks
      // left. A throw with no sideways part turns him right.
      role.forward = role.downFlyDir.x > 0 ? -1 : 1;
      play('down1');
      // Later hits do not change how long he lies.
      lie = new DelayAction(role.downDuration, SHORTEST_LIE_S, role.gameContext);
    }),
    countDownTo(role, 0, (dt) => flyBack(role, dt)),
    step(() => play('down2')),
    countDownTo(role, 0),
    step(() => role.setAnimation(role.animCfg.downIdle, false, 1, true)),
    runWhile((dt) => lie.tick(dt) === BTResult.Running),
    step(() => play('stand')),
    countDownTo(role, 0),
  ];
}

/** Stays in place for this tick where the ground ends. */
function flyBack(role: RoleBase, dt: number): void {
  const { downFlyDir, downFlyDis, skillDuration } = role;
  // The distance is spread evenly over the duration: 120 in 0.4 seconds is 300 a second, or 15 in
  // a tick of 0.05.
  const speed = downFlyDis / skillDuration;
  const x = role.x + downFlyDir.x * speed * dt;
  const y = role.y + downFlyDir.y * speed * dt;
  // The step is taken whole or not at all, so he does not slide along the edge.
  if (role.controller.isPosInMapSafeRect({ x, y })) role.setPosition(x, y);
}
