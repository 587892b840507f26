import { builtInSetup, type FiringPreset, type FiringSetup } from '../battle/runtime/FiringPreset';
import type { FiringRangeSettings } from '../battle/runtime/FiringRangeFacade';
import { KEY_BINDING, type KeyBindings } from '../battle/runtime/KEY_BINDING';
import type { PlayerSnapShot } from '../battle/runtime/PlayerSnapShot';
import { ChannelManager } from '../channel/ChannelManager';
import { db } from '../config/db';
import { links } from '../core/links';
import { kept } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { GameRemoteRouter } from '../developer/saveLink/GameRemoteRouter';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrAccount, ROLE_TYPE } from '../login/mgrAccount';
import { assets } from '../platform/engine/assets';
import { mgrProp } from '../props/mgrProp';
import { mgrRole } from '../role/mgrRole';
import { ownRole } from '../role/ownRole';
import { resonanceEntryIds } from '../runes/resonance';
import { mgrTip } from '../ui/feedback/mgrTip';

export { KEY_BINDING };

const KEY_BINDING_RESOURCE = 'cfg/keyBinding';

/** What the training ground keeps beyond one battle: the sandbox's presets, its keys and its switches. */
export class mgrFiringRange extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrFiringRange';

  /** By uid. */
  static firingRangePresets: Record<string, FiringPreset> = {};
  static _presetUid = 0;
  /** The sandbox's hero carries these entries beside his own. */
  static BDEntryIds: string[] = [];
  /** 0 until the first preset is made. */
  static defaultFiringRangePresetUid = 0;

  static override readonly recordFields = kept(this, {
    firingRangePresets: 'localAccount',
    _presetUid: 'localAccount',
    BDEntryIds: 'localAccount',
    defaultFiringRangePresetUid: 'localAccount',
  });

  static defaultKeyBindingSetting: KeyBindings | null = null;
  static curUsingKeyBindingSetting: KeyBindings | null = null;

  // The switches outlast battles and role switches. These four are set while a key is held.
  static debugRoleLeft = false;
  static debugRoleRight = false;
  static debugRoleUp = false;
  static debugRoleDown = false;
  static bRoleInvincible = false;
  static bMonsterInvincible = false;
  static bDrawAtkRange = false;
  static bDrawRoleRange = false;
  static bDrawMonsterRange = false;
  /** Unless they are 0, these three take the place of the tables' values. */
  static debugMonsterRange = 0;
  static debugRolePlayRatioEverHundred = 0;
  static debugMonsterPlayRatioEverHundred = 0;
  /** The role to return to when the sandbox ends. */
  static lastNormalRoleId = 0;

  static override onLoad(): void {
    super.onLoad();
    this.loadDefault();
  }

  // ---- keys ----

  static loadDefault(): void {
    const rows = Object.entries(db.get_key_binding_db());
    this.defaultKeyBindingSetting = Object.fromEntries(
      rows.map(([action, row]) => [action, row.defaultValue]),
    );
    this.curUsingKeyBindingSetting = { ...this.curUsingKeyBindingSetting, ...this.defaultKeyBindingSetting };
    this.loadKeyBindingSettings();
  }

  /** Lays the project's file over the keys in force, if there is one. */
  static loadKeyBindingSettings(): void {
    assets.load(KEY_BINDING_RESOURCE, 'json', (error, file) => {
      if (error) return;
      const given = Object.entries<string>(file?.json ?? {}).filter(([, key]) => key);
      this.curUsingKeyBindingSetting = { ...this.curUsingKeyBindingSetting, ...Object.fromEntries(given) };
    });
  }

  /** The keys outlast the next load only in the project's file, which the save server writes. */
  static saveKeyBindingSetting(bindings: KeyBindings): void {
    this.curUsingKeyBindingSetting = bindings;
    const data = { filePath: `resources/${KEY_BINDING_RESOURCE}.json`, data: bindings };
    GameRemoteRouter.whenLinked((router) => router.sendMsgToServer({ route: 'keepInFile', data }));
  }

  // ---- the sandbox's hero ----

  static setBDEntryIds(entryIds: string[]): void {
    this.BDEntryIds = entryIds;
    this.saveRecord();
  }

  static getBDEntryIds(): string[] {
    return this.BDEntryIds;
  }

  /** A battle knows the role only by its snapshot, so what the editors change of him has to go in there. */
  static refreshSnapshot(snapshot: PlayerSnapShot): void {
    const { baseData, entryIds } = mgrRole.getBatchData();
    const chosen = this.BDEntryIds.filter((entryId) => db.get_from_entry(entryId, true));
    const usingPropIds = mgrProp.getUsingPropIds();
    const held = usingPropIds.flatMap((propId) => propId || []);
    Object.assign(snapshot, {
      roleBatchData: {
        baseData: { ...baseData },
        entryIds: [...new Set([...entryIds, ...resonanceEntryIds(ownRole), ...chosen])],
      },
      roleLevel: mgrRole.level,
      roleAwakeningLevel: mgrRole.awakeningLevel,
      wearedEquipments: structuredClone(mgrEquipment.getWearedEquipments()),
      usingPropIds,
      propStarMap: Object.fromEntries(held.map((propId) => [propId, mgrProp.getStar(propId)])),
    } satisfies Partial<PlayerSnapShot>);
  }

  // ---- presets ----

  /** The keys also work in the players' damage test, and the list of presets leads into the sandbox. */
  static get bOffersPresets(): boolean {
    return ChannelManager.bDebugWhiteUser;
  }

  static newPresetUId(): number {
    this._presetUid++;
    this.saveRecord();
    return this._presetUid;
  }

  static getDefaultFiringPresetUid(): number {
    return this.defaultFiringRangePresetUid;
  }

  static getFiringRangePreset(uid: number): FiringPreset | undefined {
    return this.firingRangePresets[uid];
  }

  static getAllFiringRangePresetUids(): number[] {
    return Object.values(this.firingRangePresets).map(({ uid }) => uid);
  }

  static getAllFiringRangePresetNames(): string[] {
    return Object.values(this.firingRangePresets).map(({ name }) => name);
  }

  /** False on a new device too, and after the role was deleted on another. */
  static hasDefaultPreset(): boolean {
    return mgrAccount.getRoleById(this.defaultFiringRangePresetUid)?.type === ROLE_TYPE.FIRING_RANGE;
  }

  /** The preset gets a role of its own, and becomes the default if there is none. */
  static setNewFiringRangePreset(setup: FiringSetup, callback?: (uid: number) => void): void {
    const bFirst = !this.hasDefaultPreset();
    const played = mgrAccount.getCurrentRole();
    mgrAccount.createRole(ROLE_TYPE.FIRING_RANGE, (ok, role) => {
      if (!ok || !role) return;
      if (bFirst) this.defaultFiringRangePresetUid = role.id;
      this.store(setup, role.id);
      // The server has switched to the new role, which is a copy of the one being played only if that is a preset's.
      if (played?.type === ROLE_TYPE.NORMAL) mgrAccount.switchRole(played.id, () => callback?.(role.id));
      else callback?.(role.id);
    });
  }

  static setFiringRangePreset(setup: FiringSetup, uid?: number): void {
    if (!uid) {
      mgrTip.showMsgTip('当前未应用预设');
      return;
    }
    const stored = this.getFiringRangePreset(uid);
    if (!stored) return;
    this.store(setup, uid, stored.name);
    mgrTip.showMsgTip('保存成功');
  }

  /** The default preset is only reset. Any other goes with its role, and stays if the server keeps that. */
  static deleteFiringRangePreset(uid: number, done?: (bGone: boolean) => void): void {
    if (uid === this.defaultFiringRangePresetUid) {
      this.resetDefaultFiringRangePreset();
      mgrTip.showMsgTip('默认预设已重置');
      done?.(false);
      return;
    }
    const playedId = mgrAccount.getCurRoleId();
    const finish = (bGone: boolean): void => {
      if (bGone) {
        delete this.firingRangePresets[uid];
        this.saveRecord();
        mgrTip.showMsgTip('预设已删除');
      }
      // Otherwise the sandbox's editors would go on to change the default preset's role.
      if (mgrAccount.getCurRoleId() !== playedId && mgrAccount.getRoleById(playedId))
        mgrAccount.switchRole(playedId);
      done?.(bGone);
    };
    mgrAccount.switchRole(this.defaultFiringRangePresetUid, (ok) => {
      if (ok && mgrAccount.getRoleById(uid)) mgrAccount.deleteRole(uid, finish);
      else finish(ok);
    });
  }

  static changeFiringRangePresetName(uid: number, name: string): void {
    const preset = this.getFiringRangePreset(uid);
    if (preset) this.store(preset, uid, name);
  }

  static resetDefaultFiringRangePreset(): void {
    this.store(builtInSetup(), this.defaultFiringRangePresetUid);
  }

  /** Only saves the record: the default stays the preset that was made first. */
  static setDefaultFiringRangePreset(_uid: number): void {
    this.saveRecord();
  }

  private static store(setup: FiringSetup, uid: number, name = `预设${uid}`): void {
    this.firingRangePresets[uid] = { ...structuredClone(setup), uid, name };
    this.saveRecord();
  }
}

declare module '../core/links' {
  interface Links {
    /** Missing in the verifier. */
    mgrFiringRange?: FiringRangeSettings;
  }
}
links.mgrFiringRange = mgrFiringRange;
