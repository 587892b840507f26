/*
 * Lets the viewer step through the cores of another player's profession line. `fillData` builds
 * the chain of professions and shows the last, and the two buttons move through it by way of
 * `show`. That method redraws the whole page for one index, so `chain` and `runes` must be set
 * before it is called.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import type { CoreRunes } from '../../role/professions/coreHoles';
import { coreRow, professionPath, professionRow } from '../../role/professions/tree';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { RankSnapshot } from '../ranks/RankEntry';
import { CustomRankDetailRunePro } from './CustomRankDetailRunePro';

const HOLE = own(() => CustomRankDetailRunePro);
/**
 * Counted from 1 like the node names, while the rune lists count from 0.
 */
const HOLE_NUMBERS = [1, 2, 3, 4, 5, 6] as const;

/** The cores of another player's professions, one at a time, with the runes in their holes. */
@view
export class CustomRankDetailRunePage extends bound(
  CustomComponentBase,
  'ui://rankDetail/CustomRankDetailRunePage',
  {
    CC_labelLevel: GTextField,
    CC_loaderCoreMain: GLoader,
    CC_nodeEffBg: GComponent,
    CC_nodeEffFg: GComponent,
    CC_nodeRune1: HOLE,
    CC_nodeRune2: HOLE,
    CC_nodeRune3: HOLE,
    CC_nodeRune4: HOLE,
    CC_nodeRune5: HOLE,
    CC_nodeRune6: HOLE,
    CC_buttonLast: [GButton, 'onClickLast'],
    CC_buttonNext: [GButton, 'onClickNext'],
  },
) {
  /** The player's professions, from the oldest with a core to the present one. */
  private chain: string[] = [];
  /**
   * An index into `chain`. Only `show` sets it, after the range check.
   */
  private shownIdx = 0;
  /**
   * Rune ids by core id; the position in each list is the hole.
   */
  private runes: CoreRunes = {};

  @CustomComponentBase.requireResourceLoaded
  fillData({ profession, core2runeIds }: RankSnapshot): void {
    this.runes = core2runeIds;
    this.chain = [profession];
    // The path starts with the present profession, which is already in the chain, and leads back
    // to earlier ones. Each is put in front, and the first without a core ends the walk: a path of
    // C, B, A where A has no core gives [B, C], and C is shown.
    for (const earlier of professionPath(profession).slice(1)) {
      if (!professionRow(earlier)?.unlockCoreId) break;
      this.chain.unshift(earlier);
    }
    this.show(this.chain.length - 1);
  }

  onClickLast(): void {
    this.show(this.shownIdx - 1);
  }

  onClickNext(): void {
    this.show(this.shownIdx + 1);
  }

  private show(idx: number): void {
    // Steps beyond either end are ignored, so the button handlers need no check of their own.
    if (idx < 0 || idx >= this.chain.length) return;
    this.shownIdx = idx;
    const profession = professionRow(this.chain[idx]);
    const core = coreRow(this.chain[idx]);
    // A profession without a core, or a core without stored runes, shows empty holes.
    const runeIds = (core && this.runes[core.id]) ?? [];
    this.labelLevel.text = profession
      ? `当前职级：${profession.needAwakeningLevel}觉 (${profession.name})`
      : '';
    this.loaderCoreMain.url = core?.icon;
    mgrTip.showLocalEffect(core?.iconBgEffect, this.nodeEffBg);
    mgrTip.showLocalEffect(core?.iconEffect, this.nodeEffFg);
    // Every hole is filled on each step, even with undefined, to clear the rune of the core shown
    // before. With two runes, holes 3 to 6 become empty.
    for (const n of HOLE_NUMBERS) this[`nodeRune${n}`].fillData(runeIds[n - 1]);
    this.buttonLast.visible = idx > 0;
    this.buttonNext.visible = idx < this.chain.length - 1;
  }
}
