import { PathFindingAction } from '../../collision/navmesh/PathFindingAction';
import type { Actor } from '../Actor';
import type { BTNodeList } from '../tree/BTNode';
import { BTParallel, ParallelFunction } from '../tree/BTParallel';
import { BTSequence } from '../tree/BTSequence';
import { always, step } from '../tree/steps';

/** A companion's walk to a place that moves with the hero; `aim` renews the blackboard's "target". */
export function followSteps(follower: Actor, aim: () => void, arrive: () => void): BTNodeList {
  return [
    new BTSequence('aim'),
    [step(aim)],
    new BTParallel('walk', 0, ParallelFunction.Or),
    [always(aim), new PathFindingAction(follower, true)],
    new BTSequence('arrive'),
    [step(arrive)],
  ];
}
