import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import type { SkillBDLeiDianChuanYueProcess } from './SkillBDLeiDianChuanYueProcess';

/** Lightning traverse: updates the processes that watch dashes; without this rune they do nothing. */
export class SkillBDLeiDianChuanYue extends SkillBase {
  @param(0) transforRatio = 0;

  override onSetParam(): void {
    this.controller.transforRatio = this.transforRatio;
  }

  override onUpdate(dt: number): void {
    const { skillProcessSystem } = this.controller;
    const watchers = skillProcessSystem.getSkillProcesses<SkillBDLeiDianChuanYueProcess>(
      'SkillBDLeiDianChuanYueProcess',
    );
    for (const watcher of watchers) watcher.onUpdate(dt);
  }
}
