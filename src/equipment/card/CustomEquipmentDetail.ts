/*
 * Fills one card with a piece of equipment: its name, wear level, main attribute, refinement,
 * change in power, and a list of groups that depends on the piece and on what the caller allows.
 * The arguments of the last fill are kept, and the click handlers read the piece and panel from
 * them, so a click before the first fill does nothing. The header blocks are set first, then the
 * list is filled and sized, and last the blocks are moved together and the card's height is worked
 * out. Requests go through the equipment manager. Successful ones close the owning panel or show a
 * tip, and the card is redrawn when its panel fills it again.
 */
import { game_getAttributeName } from '../../config/attributes';
import { EQUIPMENT_LOCK_STATE, SOUND_ID } from '../../config/Const';
import { db } from '../../config/db';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { Panels } from '../../config/Panels';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { mgrSound } from '../../core/managers/mgrSound';
import { mgrItems } from '../../items/mgrItems';
import { showQualityName } from '../../items/qualityLook';
import { Color } from '../../platform/math/Color';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { GEvent } from '../../ui/controls/GEvent';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { FguiTools } from '../../ui/FguiTools';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { react } from '../../ui/feedback/reactions';
import { bound, FLAG, listOf, own, pages, type ViewClass, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { PanelBase } from '../../ui/views/PanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { CustomEquipmentInfoGroup1 } from '../CustomEquipmentInfoGroup1';
import type { EquipmentData } from '../EquipmentData';
import { FLASH_EFFECT } from '../entryRows';
import { levelRowOf, qualityRowOf } from '../equipmentAttributes';
import { mgrEquipment } from '../mgrEquipment';
import { showRefineBar } from '../refineBar';
import { CustomEquipmentInfoGroup2 } from './CustomEquipmentInfoGroup2';
import { CustomEquipmentInfoGroup3 } from './CustomEquipmentInfoGroup3';
import { CustomEquipmentInfoGroupBtns } from './CustomEquipmentInfoGroupBtns';
import { CustomEquipmentInfoGroupEnhance } from './CustomEquipmentInfoGroupEnhance';
import { CustomEquipmentInfoGroupMove, type MoveState } from './CustomEquipmentInfoGroupMove';
import { CustomEquipmentSkillInfo, isWeaponSkillFreed } from './CustomEquipmentSkillInfo';

/**
 * The offset is registered under this key when the card loads and taken back under the same key on
 * dispose, so both calls must use it.
 */
const TOAST_KEY = 'equipment_detail';
const TOAST_OFFSET_Y = 160;
/**
 * Handed to the blacksmith panel as the index of the page it opens on.
 */
const FORGE_INLAY_PAGE = 1;
const BOTTOM_MARGIN = 18;

/**
 * The arguments of the last fill in one object, so that the click handlers act on the piece that
 * is on show and by the same flags that decided what the card offers.
 */
interface Fill {
  piece: EquipmentData;
  bCur: boolean;
  panel: PanelBase | null;
  bHaveWear: boolean;
  bShowMenu: boolean;
  bShowEnhance: boolean;
  bOther: boolean;
  bShowForge: boolean;
  moveState?: MoveState | null;
  moveFunc?: (() => void) | null;
}

/**
 * One row of the list: the resource it is made from, and the function that fills it once it
 * exists. The row's own class is hidden here, because one list holds rows of different classes.
 */
interface Group {
  url: string;
  fill(row: CustomComponentBase): void;
}

/** The group as a list of one, or of none when the card does not show it. */
function group<Row>(shown: unknown, kind: new () => Row, fill: (row: Row) => void): Group[] {
  // Any falsy value leaves the group out, so a length of 0 or a missing move state needs no test
  // by the caller. The cast is needed because a bare constructor type does not show the view's
  // static getResourceName.
  return shown
    ? [{ url: (kind as unknown as ViewClass).getResourceName(), fill: (row) => fill(row as Row) }]
    : [];
}

/** One piece in full, with what the player may do to it. The card is as high as its content. */
@view
export class CustomEquipmentDetail extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentDetail',
  {
    bCur: FLAG,
    bFightAdd: FLAG,
    CC_bSkillLock: pages(2),
    CC_buttonCloseSkillInfo: [GButton, 'onClickCloseSkill'],
    CC_buttonForge: [GButton, 'onClickForge'],
    CC_buttonLock: [GButton, 'onClickLock'],
    CC_buttonSkillClick: [GButton, 'onClickSkill'],
    CC_buttonUnlcok: [GButton, 'onClickUnlock'],
    CC_ctrlBOther: FLAG,
    CC_ctrlForge: pages(2),
    CC_ctrlGodBless: pages(2),
    CC_ctrlLockState: pages(2),
    CC_ctrlShowRefine: pages(2),
    CC_ctrlSkill: pages(2),
    CC_labelAttribute: GTextField,
    CC_labelAttributeValue: GTextField,
    CC_labelAttributeValueEnhance: GTextField,
    CC_labelFightPower: GTextField,
    CC_labelLvlLimit: GTextField,
    CC_labelName: GTextField,
    CC_labelProgress: GTextField,
    CC_labelSkillName: GTextField,
    CC_list: listOf(() => CustomComponentBase),
    CC_loaderBg: GLoader,
    CC_loaderIcon: GLoader,
    CC_loaderQuality: GLoader,
    CC_loaderSkill: GLoader,
    CC_nodeRefine: GComponent,
    CC_nodeSkill: GComponent,
    CC_nodeSkillInfo: own(() => CustomEquipmentSkillInfo),
    CC_Progress1: GProgressBar,
    CC_Progress2: GProgressBar,
    CC_Progress3: GProgressBar,
    CC_Progress4: GProgressBar,
    CC_Progress5: GProgressBar,
  },
) {
  /** The groups that were rendered last. */
  groupBtns: CustomEquipmentInfoGroupBtns | undefined;
  /**
   * Set when the row is filled and not cleared when a later fill leaves the group out, so its
   * presence does not prove that the group is on show.
   */
  groupEnhance: CustomEquipmentInfoGroupEnhance | undefined;
  /**
   * Undefined until the first fillData; the handlers that need a piece return early in that case.
   */
  private filled: Fill | undefined;

  /**
   * Runs once the parts exist, since it hangs handlers on them. What is registered with mgrTip
   * here is taken back in dispose.
   */
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrTip.registerFightPowerOffsetY(TOAST_KEY, TOAST_OFFSET_Y);
    this.nodeSkillInfo.onClick(() => this.onClickCloseSkill());
    // A touch beside the skill's text closes it, and does what it is for. One on the text may be for a word there.
    this.on(GEvent.TOUCH_BEGIN, ({ pos }: GEvent) => {
      // The handler does not stop the touch, so a tap on a button beside the note closes the note
      // and still presses the button. Closing a note that is already hidden changes nothing.
      if (!FguiTools.isGlobalPosInCom(this.nodeSkillInfo, pos)) this.onClickCloseSkill();
    });
  }

  /**
   * Passing null under the card's key takes the offset back, so that it does not outlive the card.
   */
  override dispose(): void {
    mgrTip.registerFightPowerOffsetY(TOAST_KEY, null);
    super.dispose();
  }

  /**
   * @param bCur the piece is the one that is worn on its part
   * @param panel is closed after the piece has been put on or broken down
   * @param bOther the piece is another player's, or lies in the warehouse
   */
  @CustomComponentBase.requireResourceLoaded
  fillData(
    piece: EquipmentData,
    bCur: boolean,
    panel: PanelBase | null,
    bHaveWear = false,
    bShowMenu = false,
    bShowEnhance = false,
    bOther = false,
    bShowForge = false,
    moveState?: MoveState | null,
    moveFunc?: (() => void) | null,
  ): void {
    const fill = {
      piece,
      bCur,
      panel,
      bHaveWear,
      bShowMenu,
      bShowEnhance,
      bOther,
      bShowForge,
      moveState,
      moveFunc,
    };
    // Stored before anything is drawn, so that the handlers and the drawing speak of the same
    // piece. A later call replaces the whole object, and no flag of the former fill survives.
    this.filled = fill;
    // Flag controllers are switched by page name, so the boolean is turned into the text 'true' or
    // 'false'.
    this.bCur.selectedPage = `${bCur}`;
    this.ctrlBOther.selectedPage = `${bOther}`;
    this.ctrlGodBless.selectedIndex = piece.param.bGodBless ? 1 : 0;
    // The lock state is used directly as the page index, so its numbers have to agree with the
    // order of the controller's pages.
    this.ctrlLockState.selectedIndex = piece.param.lockState;
    // Page 0 is the one with the way to the forge and page 1 the one without it, the reverse of
    // the god-bless controller above. The caller's wish alone is not enough: the piece must also
    // pass canGoToForge.
    this.ctrlForge.selectedIndex = bShowForge && canGoToForge(piece) ? 0 : 1;
    this.showNameAndSkill(fill);
    this.showWearLevel(piece);
    this.showMainAttribute(piece);
    this.refreshRefineProgressBar(piece);
    // A comparison makes sense just for a piece the player could put on, so the worn piece and
    // another's piece skip it.
    if (!bOther && !bCur) this.showPowerChange(piece);
    this.showGroups(fill);
    // Has to come last: it reads the refine and skill controllers and the height of the list,
    // which the steps before it have set.
    this.closeUp();
  }

  /**
   * Plays a flash in the middle of the name and redraws no data. New values come with the next
   * fillData, which the panel calls on its refresh messages.
   */
  doRefresh(): void {
    const { labelName } = this;
    mgrTip.showEffect(FLASH_EFFECT, labelName, { x: labelName.width / 2, y: labelName.height / 2 });
  }

  /**
   * Called by the button group. Piece and panel are taken out before the request, so the answer
   * closes the panel the click belonged to even if the card has been filled anew meanwhile. The
   * panel stays open when wearing fails, with a text for the two failures listed.
   */
  clickButtonWear(): void {
    if (!this.filled || this.filled.bOther || this.filled.bCur) return;
    const { piece, panel } = this.filled;
    mgrEquipment.wearEquipment(piece.itemId, piece.param.uuid, (code) =>
      react(code, {
        [ERROR_CODE.SUCCESS]: () => {
          panel?.close();
          mgrSound.playSound(SOUND_ID.equip);
        },
        [ERROR_CODE.NOT_FOUND]: '未找到装备',
        [ERROR_CODE.CONDITION_NOT_MEET]: '等级不足',
      }),
    );
  }

  /**
   * Refuses a locked piece with a tip before any request is made. After a successful breakdown the
   * gained items are announced and the panel closes; on failure the panel stays as it is.
   */
  clickButtonBreak(): void {
    if (!this.filled || this.filled.bOther || this.filled.bCur) return;
    const { piece, panel } = this.filled;
    if (piece.param.lockState === EQUIPMENT_LOCK_STATE.lock) {
      mgrTip.showMsgTip('装备已锁定，无法分解！');
      return;
    }
    // The manager takes a list of held items, so the piece is looked up again by item id and uuid.
    // If the bag no longer has it, the click ends without a message.
    const stack = mgrItems.getItemByItemIdUUID(piece.itemId, piece.param.uuid);
    if (!stack) return;
    mgrEquipment.breakEquipment([stack], (ok, items) => {
      if (!ok) return;
      mgrTip.addGotItemTips(items);
      panel?.close();
    });
  }

  /**
   * Does nothing for a piece without a skill or while the note is open. The talent is asked for
   * just with the player's own pieces; the skill of another's piece can be read without it.
   */
  onClickSkill(): void {
    const skillId = this.filled?.piece.param.skillId;
    if (!skillId || this.nodeSkillInfo.visible) return;
    if (!this.filled?.bOther && !isWeaponSkillFreed()) {
      mgrTip.showMsgTip('天赋【武魂解放】解锁后激活。');
      return;
    }
    // The text goes in before the note is shown, so the former skill's text does not appear. The
    // note and its close button are shown and hidden as a pair.
    this.nodeSkillInfo.fillData(skillId);
    this.nodeSkillInfo.visible = this.buttonCloseSkillInfo.visible = true;
  }

  onClickCloseSkill(): void {
    this.nodeSkillInfo.visible = this.buttonCloseSkillInfo.visible = false;
  }

  /**
   * Locking and unlocking send the same request and differ in the tip alone.
   */
  onClickLock(): void {
    this.changeLock('锁定成功');
  }

  onClickUnlock(): void {
    this.changeLock('解锁成功');
  }

  /**
   * Checks the forge condition again at the moment of the click. The blacksmith opens with this
   * piece selected, and then the card's own panel closes.
   */
  onClickForge(): void {
    if (!this.filled || !canGoToForge(this.filled.piece)) return;
    const { piece, panel } = this.filled;
    ViewManager.openPanel(Panels.PanelBlacksmith, {
      selectIndex: FORGE_INLAY_PAGE,
      selectEquipmentData: piece,
    });
    panel?.close();
  }

  /**
   * The request names the piece but no wanted state, so the tip is right only if the button
   * pressed fits the present state. The lock pictures are not touched here: the panels listen for
   * the lock message and fill the card again.
   */
  private changeLock(tip: string): void {
    if (!this.filled || this.filled.bOther) return;
    const { itemId, param } = this.filled.piece;
    mgrEquipment.changeEquipmentLockState(itemId, param.uuid, (ok) => ok && mgrTip.showMsgTip(tip));
  }

  /** A weapon with a skill has that skill's name and picture. */
  private showNameAndSkill({ piece, bOther }: Fill): void {
    const { quality, skillId, enhanceLvl } = piece.param;
    // Rows may be missing from the tables. The optional chaining then leaves empty texts and no
    // pictures instead of throwing.
    const equipment = db.get_from_equipment_db(piece.itemId);
    const skill = skillId ? db.get_from_weapon_skill_db(skillId) : null;
    const look = db.get_from_universal_quality_db(quality);
    // The weapon name of the skill goes before the name of the piece. With quality name 神话, name
    // 蛟骨太刀 and enhance level 3 the label reads 神话·蛟骨太刀+3; at level 0 the suffix is left out.
    const name = skill?.weaponName ?? equipment?.name ?? '';
    this.labelName.text = `${qualityRowOf(piece)?.name ?? ''}·${name}${enhanceLvl > 0 ? `+${enhanceLvl}` : ''}`;
    showQualityName(this.labelName, quality);
    // Unlike the name, the picture has no fallback per field: once a skill row exists its icon is
    // used, even if that is empty.
    this.loaderIcon.url = (skill ?? equipment)?.icon;
    this.loaderBg.url = look?.qualityBgForEquip;
    this.loaderQuality.url = look?.equipQualityTitle;
    this.ctrlSkill.selectedIndex = skill ? 1 : 0;
    this.loaderSkill.url = skill?.skillIcon;
    this.labelSkillName.text = skill?.name ?? '';
    // Page 1 marks the skill as locked. It appears for the player's own piece while the talent is
    // not learned, not for another's.
    this.bSkillLock.selectedIndex = bOther || isWeaponSkillFreed() ? 0 : 1;
  }

  private showWearLevel({ itemId }: EquipmentData): void {
    const { limitReinLvl, limitLvl } = levelRowOf(itemId) ?? {};
    // Each limit is written if it is not zero: 2 and 80 give 2觉80级, 0 and 80 give 80级, and two
    // zeros or a missing row give 无. The colour turns red when the player cannot wear the item.
    const limit = (limitReinLvl ? `${limitReinLvl}觉` : '') + (limitLvl ? `${limitLvl}级` : '');
    this.labelLvlLimit.text = `穿戴等级:${limit || '无'}`;
    this.labelLvlLimit.color = Color.fromHex(mgrEquipment.isCanWearEquipment(itemId) ? '#646464' : '#db5656');
  }

  private showMainAttribute(piece: EquipmentData): void {
    // The first entry of the base attributes counts as the main one. An empty result falls back to
    // an empty name and 0, so no bonus is written.
    const [attribute = '', enhanced = 0] = Object.entries(mgrEquipment.getEquipmentBaseAttr(piece))[0] ?? [];
    const plain = piece.param.mainAttributeValue;
    this.labelAttribute.text = game_getAttributeName(attribute) ?? '';
    this.labelAttributeValue.text = formatSigal2Chinese(plain);
    // The plain value is shown beside what enhancing adds: 120 enhanced over 100 plain puts 20 in
    // the brackets. Equal values leave the label empty.
    this.labelAttributeValueEnhance.text =
      enhanced > plain ? `(+${formatSigal2Chinese(enhanced - plain)})` : '';
  }

  private refreshRefineProgressBar(piece: EquipmentData): void {
    // Both are needed: a quality that can be refined and the unlocked play method. While the block
    // is hidden its bars keep their old values, and closeUp gives its room away.
    const bShown =
      qualityRowOf(piece)?.bRefined && mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.REFINEMENT);
    const bars = [this.Progress1, this.Progress2, this.Progress3, this.Progress4, this.Progress5];
    this.ctrlShowRefine.selectedIndex = bShown ? 0 : 1;
    if (bShown) showRefineBar(bars, this.labelProgress, piece);
  }

  private showPowerChange(piece: EquipmentData): void {
    // No change counts as a gain and is written with a plus. The sign is set by hand and the
    // amount formatted without it, so -250 becomes a minus followed by the text for 250.
    const change = mgrEquipment.getFightPowerChange(piece);
    this.bFightAdd.selectedPage = `${change >= 0}`;
    this.labelFightPower.text = `评分: ${change >= 0 ? '+' : '-'}${formatSigal2Chinese(Math.abs(change))}`;
  }

  private showGroups({
    piece,
    bCur,
    bOther,
    bHaveWear,
    bShowMenu,
    bShowEnhance,
    moveState,
    moveFunc,
  }: Fill): void {
    const { entrys, gemstoneSlots, enchantEntryIds } = piece.param;
    // The order here is the order on the card. Wear and break buttons are for an unworn piece of
    // the player, while enhancing is also offered for a worn one. Groups that are not shown leave
    // no gap, so a row's index depends on the piece.
    const groups = [
      ...group(entrys.length, CustomEquipmentInfoGroup1, (row) => row.fillData(piece, entrys)),
      ...group(gemstoneSlots.length, CustomEquipmentInfoGroup2, (row) => row.fillData(piece)),
      ...group(enchantEntryIds.length, CustomEquipmentInfoGroup3, (row) => row.fillData(piece)),
      ...group(!bOther && !bCur && bShowMenu, CustomEquipmentInfoGroupBtns, (row) => {
        this.groupBtns = row;
        row.fillData(this, bHaveWear);
      }),
      ...group(!bOther && bShowEnhance, CustomEquipmentInfoGroupEnhance, (row) => {
        this.groupEnhance = row;
        row.fillData(piece, this);
      }),
      ...group(moveState, CustomEquipmentInfoGroupMove, (row) => row.fillData(moveState!, moveFunc)),
    ];
    // Must be set before the list is filled, because it tells the list which resource to build at
    // each index. After filling, the list is fitted to its rows, and closeUp relies on that
    // height.
    this.list.itemProvider = (index) => groups[index].url;
    this.list.fill(groups, (row, { fill }) => fill(row));
    this.list.resizeToFit();
  }

  /** The blocks below the header move up into the room of those that the piece lacks. */
  private closeUp(): void {
    const { nodeRefine, nodeSkill, nodeSkillInfo, list } = this;
    // With the refine block at 200 and 60 high, the skill block goes to 260, or to 200 when
    // refinement is hidden. The list follows in the same way below the skill. Positions start from
    // nodeRefine, which is not moved, so repeated fills do not drift.
    nodeSkill.y = nodeRefine.y + (this.ctrlShowRefine.selectedIndex === 0 ? nodeRefine.height : 0);
    list.y = nodeSkill.y + (this.ctrlSkill.selectedIndex === 1 ? nodeSkill.height : 0);
    // The note lies over the skill block, so it moves along with it.
    nodeSkillInfo.y = nodeSkill.y;
    this.height = list.y + list.height + BOTTOM_MARGIN;
  }
}

/**
 * Shared by the drawing and the click, so that both go by one rule: at least one gem slot,
 * whatever its state, and the forge unlocked.
 */
function canGoToForge({ param }: EquipmentData): boolean {
  return param.gemstoneSlots.length > 0 && mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.FORGE1);
}
