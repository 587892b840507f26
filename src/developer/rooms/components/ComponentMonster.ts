import type { MONSTER_STATE } from '../../../config/Const';
import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { stored } from '../../../platform/engine/stored';

/** What the exporters read of a monster that is placed in a room. The Chinese texts are the authors' tips. */
export class ComponentMonster extends Component {
  /** 怪物初始状态: wait or hide. */
  @stored state: MONSTER_STATE | undefined;
  /** 怪物出场延时, in whole seconds. */
  @stored delayTime = 0;
  /** 怪物id 为空不会被导出 */
  @stored monsterId = 'monster1';
}

registerComponent('ComponentMonster', ComponentMonster);
