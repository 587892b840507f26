import { type ATTACK_ATTRIBUTE_TYPE, type HURT_TYPE, HURT_TYPE_ORDER } from '../../../config/Const';
import { formatSigal2Chinese } from '../../../core/helpers/numbers';
import { links } from '../../../core/links';
import type { GController } from '../../../platform/toolkit/GController';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { HurtNumberWidget } from '../../runtime/controller/BattleHud';

type Wording = (value: number) => string;

const marked =
  (mark: string): Wording =>
  (value) =>
    mark + formatSigal2Chinese(value);
const signed: Wording = (value) => (value < 0 ? '' : '+') + formatSigal2Chinese(value);

/** The types with a look of their own; all others are plain hits. */
const WORDINGS: Readonly<Partial<Record<HURT_TYPE, Wording>>> = {
  HP_RESUME: signed,
  MP_RESUME: signed,
  EXPLOSIVE: marked('燃'),
  WAN_EXPLOSIVE: marked('厄'),
  POISON: marked('毒'),
  BURN: marked('灼'),
  CRITICAL: marked('暴'),
  HP_STEAL: marked('吸+'),
  SHIELD: marked('盾-'),
  THRON: marked('反-'),
  MISS: () => '命',
  PARRY: () => '闪',
  INVINCIBLE: () => '无',
};

const ORDER: Readonly<Partial<Record<HURT_TYPE, number>>> = HURT_TYPE_ORDER;
/** A type without a number is equal to every other. */
const byOrder = (a: HURT_TYPE, b: HURT_TYPE): number => (ORDER[a] && ORDER[b] ? ORDER[a] - ORDER[b] : 0);

/** One floating number; whoever shows it also moves and fades it. */
@view
export class CustomValue1 extends bound(CustomComponentBase, 'ui://game/CustomValue1', {
  CC_labelValue: GTextField,
}) {
  private look!: GController;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.look = this.getController('type')!;
  }

  /** Note that this sorts the caller's `hurtTypes`. */
  @CustomComponentBase.requireResourceLoaded
  fillData(value: number, hurtTypes: HURT_TYPE[], element: ATTACK_ATTRIBUTE_TYPE = 'NONE'): void {
    const [type] = hurtTypes.sort(byOrder);
    const wording = WORDINGS[type];
    const page = wording ? type : 'NORMAL';
    const bTinted = !!element && element !== 'NONE' && (page === 'NORMAL' || page === 'CRITICAL');
    this.look.selectedPage = bTinted ? `${page}_${element}` : page;
    this.labelValue.text = (wording ?? formatSigal2Chinese)(value);
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    /** A battle without a screen goes on without it. */
    CustomValue1?: new () => HurtNumberWidget;
  }
}
links.CustomValue1 = CustomValue1;
