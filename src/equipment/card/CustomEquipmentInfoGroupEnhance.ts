/*
 * Shows the chance and cost of a piece's next enhancement and sends the request for it. The answer
 * picks a sound, a text or a hint on lacking material. The numbers are renewed by the next fill,
 * not by the answer.
 */
import { flooredPercentText } from '../../config/attributes';
import { SOUND_ID } from '../../config/Const';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { mgrSound } from '../../core/managers/mgrSound';
import { CustomConsumeItemList } from '../../items/CustomConsumeItemList';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { react } from '../../ui/feedback/reactions';
import { bound, FLAG, own, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { EquipmentData } from '../EquipmentData';
import { enhanceRowOf, qualityRowOf } from '../equipmentAttributes';
import { enhanceCost } from '../forgeRules';
import { mgrEquipment } from '../mgrEquipment';
import { tellLacking } from '../pieceOperation';
import type { CustomEquipmentDetail } from './CustomEquipmentDetail';

@view
export class CustomEquipmentInfoGroupEnhance extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentInfoGroupEnhance',
  {
    CC_bMaxCtrl: FLAG,
    CC_buttonEnhance: [GButton, 'onClickEnhance'],
    CC_labelSuccessRate: GTextField,
    CC_nodeConsume: own(() => CustomConsumeItemList),
  },
) {
  /**
   * The piece for the request and the card for the flash, set together by each fill.
   */
  private shown: { piece: EquipmentData; card: CustomEquipmentDetail } | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(piece: EquipmentData, card: CustomEquipmentDetail): void {
    this.shown = { piece, card };
    // The level is asked of the manager by id and uuid, not read from the piece handed in.
    const level = mgrEquipment.getEnhanceLvl(piece.itemId, piece.param.uuid);
    const bMax = level >= mgrEquipment.getMaxEnhanceLvl(qualityRowOf(piece)?.enhanceId ?? '');
    // At the highest level the left side is false, so the empty object applies: the rate becomes 0
    // and the cost an empty list. A missing row ends the same way.
    const { successRate = 0, cost = [] } = (!bMax && enhanceRowOf(piece, level)) || {};
    this.bMaxCtrl.selectedPage = `${bMax}`;
    this.labelSuccessRate.text = `成功率: ${flooredPercentText(successRate)}`;
    this.nodeConsume.fillData(cost);
  }

  onClickEnhance(): void {
    if (!this.shown) return;
    const { piece, card } = this.shown;
    mgrEquipment.enhance(piece.itemId, piece.param.uuid, (_, code) =>
      react(code, {
        [ERROR_CODE.SUCCESS]: () => {
          mgrSound.playSound(SOUND_ID.strengthen_success);
          // Just the flash on the name.
          card.doRefresh();
        },
        [ERROR_CODE.FAILED]: () => mgrSound.playSound(SOUND_ID.strengthen_fail),
        [ERROR_CODE.NOT_FOUND]: '装备不存在',
        [ERROR_CODE.ALREADY_CORRUPTED]: '装备已腐化',
        [ERROR_CODE.HAVE_NO_NEXT_LEVEL]: '装备已升级到最大等级',
        // The cost is worked out when the answer comes, not when the button is pressed.
        [ERROR_CODE.MATERIAL_NOT_ENOUGH]: () => tellLacking(enhanceCost(piece)),
      }),
    );
  }
}
