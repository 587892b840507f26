import { links } from '../../core/links';

/** A tip to show, or something to do. */
export type Reaction = string | (() => void);

/** By result code. `otherwise` takes the codes that are not listed; without it they pass in silence. */
export type Reactions = { readonly [code: number]: Reaction | undefined; readonly otherwise?: Reaction };

/** `react(code, { [ERROR_CODE.NOT_FOUND]: '未找到装备', [ERROR_CODE.SUCCESS]: () => this.close() })` */
export function react(code: number | undefined, reactions: Reactions): void {
  const reaction = (code === undefined ? undefined : reactions[code]) ?? reactions.otherwise;
  if (typeof reaction === 'function') reaction();
  else if (reaction) links.mgrTip.showMsgTip(reaction);
}
