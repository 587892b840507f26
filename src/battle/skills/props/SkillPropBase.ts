import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import type { PropSkill } from '../../effects/fieldobjects/PropObject';
import { SkillBase } from '../SkillBase';
import type { PropKongBaiShuYe } from './PropKongBaiShuYe';

/**
 * What a battle prop does. It lives for the whole battle, so its hooks work before the first use.
 * The flags are those of the latest use; `params` are then read anew, since a copy has its own.
 */
export abstract class SkillPropBase extends SkillBase implements PropSkill {
  bStrengthen = false;
  /** Whether the latest use was a copy, made by the blank page. */
  bCopy = false;
  /** The row of copies, once one was made. */
  kongBaiEntryCfg: Row<'entry'> | undefined;

  override get params(): readonly string[] {
    return (this.bCopy && this.kongBaiEntryCfg?.params) || super.params;
  }

  /** Called before every use. */
  setPropParams(bStrengthen: boolean, bCopy: boolean): void {
    this.bStrengthen = bStrengthen;
    this.bCopy = bCopy;
    if (bCopy) this.kongBaiEntryCfg ??= this.findCopyRow();
    this.readParams();
    this.onSetParam();
  }

  /** 0 unless this is a copy, so that one formula serves every use. */
  getCopyDamageRatio(): number {
    return (this.bCopy && this.blankPage?.getDamageRatio()) || 0;
  }
  getCopyRecoverRatio(): number {
    return (this.bCopy && this.blankPage?.getRecoverRatio()) || 0;
  }

  playPorpEff(): void {}

  /** A share of something that is restored, with what the blank page adds to a copy. */
  protected copyScaled(ratio: number): number {
    return ratio * (1 + this.getCopyRecoverRatio());
  }

  private get blankPage(): PropKongBaiShuYe | undefined {
    return this.skillOf('PROP_KONG_BAI_SHU_YE');
  }

  /** A copy is no better than the blank page: it has the lower of both stars. */
  private findCopyRow(): Row<'entry'> | undefined {
    const { blankPage } = this;
    if (!blankPage) return undefined;
    let pageStar = 0;
    let ownStar = 0;
    let propId: string | undefined;
    db.foreach_from_prop_star_db((_propId, _star, row) => {
      if (row.entryId === blankPage.entryId) pageStar = row.star;
      if (row.entryId !== this.entryId) return;
      ownStar = row.star;
      propId ??= row.propId;
    });
    const copy = propId && db.get_from_prop_star_db(propId, Math.min(ownStar, pageStar), true);
    return db.get_from_entry(copy ? copy.entryId : '') ?? undefined;
  }
}
