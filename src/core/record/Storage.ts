import type { ParamOf } from '../../net/Protocol';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { BaseMsg } from '../bus/BaseMsg';
import { MsgHandler } from '../bus/MsgHandler';
import { Global } from '../Global';
import { links } from '../links';
import { RecordDocument, type RecordFault } from './RecordDocument';

type Section = Record<string, any>;

const RECORD_VERSION_VALUE = 1;
const FLUSH_SPAN_S = 1 / 30;
const MAX_ACCOUNTS = 100;
const ACCOUNTS_DROPPED = 50;
/** The record of the guides, which the server keeps with the current role's. */
const GUIDE_KEY = 'guide';
const GUIDE_RECORD_KEY = 'mgrGuide';

const DAMAGED = 'RecordManager._readRecord 存档数据损坏！重置存档！';
const FAULT_TEXTS: Readonly<Record<RecordFault, string>> = {
  missing: 'RecordManager._readRecord 存档未找到！重置存档！',
  unreadable: DAMAGED,
  empty: DAMAGED,
  version: 'RecordManager._readRecord 存档版本改变！重置存档！',
};

function isSection(value: unknown): value is Section {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function own(section: Section | null, key: string): any {
  return section && Object.hasOwn(section, key) ? section[key] : undefined;
}

/** The member under the key, made when it is missing. */
function sectionIn(section: Section, key: string): Section {
  if (!isSection(own(section, key))) section[key] = {};
  return section[key];
}

/**
 * The one document that the game keeps on the device: what is not the player's progress, which the server holds.
 * Who changes something asks for the write with `requestFlush`.
 */
export class Storage {
  private static readonly doc = new RecordDocument('record_qvscriptkit_sample3.6.0', RECORD_VERSION_VALUE);
  /** The guide record last sent, as text, and the role it belongs to. */
  private static sentGuide = '{}';
  private static sentGuideRole: string | undefined;

  static init(): void {
    Storage.setDataKeyInStorage(Global.RECORD_DATA_KEY);
    const fault = Storage.doc.read();
    if (fault) {
      console.log(FAULT_TEXTS[fault]);
      Storage.doc.record = {};
      Storage.resetRecord();
    }
    Storage.doc.startFlushing(FLUSH_SPAN_S);
  }

  /** Before a player's data loads: he may have played in another tab since this one was opened. */
  static refresh(): void {
    Storage.doc.takeOver();
  }

  static setDataKeyInStorage(key: string): void {
    Storage.doc.key = key;
  }

  static requestFlush(): void {
    Storage.doc.requestFlush();
  }

  static getData(key: string): any {
    if (key === GUIDE_KEY) return links.mgrAccount?.getRoleData(GUIDE_RECORD_KEY);
    return own(Storage.main, key);
  }

  static setData(key: string, value: unknown): void {
    if (key === GUIDE_KEY) Storage.sendGuide(value);
    else Storage.main[key] = value;
  }

  static getLocalAccountData(key: string): any {
    return own(Storage.accountSection(), key);
  }

  static setLocalAccountData(key: string, value: unknown): void {
    const section = Storage.accountSection();
    if (section) section[key] = value;
  }

  static getLocalRoleData(key: string): any {
    return own(Storage.roleSection(), key);
  }

  static setLocalRoleData(key: string, value: unknown): void {
    const section = Storage.roleSection();
    if (section) section[key] = value;
  }

  static dropLocalRoleData(roleId: number): void {
    delete Storage.accountSection()?.[`ROLE_${roleId}`];
    Storage.requestFlush();
  }

  /** Every loaded manager reads its own record again. */
  static resetRecord(): void {
    const resets = Number(own(Storage.doc.record, '__RESET__')) || 0;
    Storage.doc.record = { MAIN: {}, __RESET__: resets + 1, __version__: RECORD_VERSION_VALUE };
    Storage.requestFlush();
    MsgHandler.sendMsg(BaseMsg.RECORD_RESET);
  }

  /** A copy of the global section, as it is now, beside it. */
  static recordStorage(name: string): void {
    Storage.doc.record[name] = structuredClone(Storage.main);
    Storage.requestFlush();
  }

  static debugGetAllStorage(): Section {
    return Storage.doc.record;
  }

  static isRecordDocument(record: unknown): record is Section {
    return isSection(record) && isSection(own(record, 'MAIN')) && record.__version__ === RECORD_VERSION_VALUE;
  }

  /** What is no record document would cost all local data at the next start, so it is refused. */
  static debugLoadAllStorage(record: unknown): void {
    if (!Storage.isRecordDocument(record)) {
      console.warn('Storage.debugLoadAllStorage: not a record document', record);
      return;
    }
    Storage.doc.record = record;
    Storage.doc.write();
  }

  static debugGetLocalRoleDataAll(): Section | null {
    return Storage.roleSection();
  }

  static debugSetLocalRoleDataAll(section: Section): void {
    const account = Storage.accountSection();
    const roleKey = Storage.roleKey();
    if (!account || !roleKey) return;
    account[roleKey] = section;
    Storage.doc.write();
  }

  static debugResetAllData(): void {
    Storage.resetRecord();
  }

  private static get main(): Section {
    return sectionIn(Storage.doc.record, 'MAIN');
  }

  /** Two roles may have learnt the same, so a record goes out again once the role has changed. */
  private static sendGuide(value: unknown): void {
    const text = JSON.stringify(value);
    const { id, createTime } = links.mgrAccount?.getLoadedRole() ?? {};
    const role = String([links.mgrAccount?.getAccountOpenId(), id, createTime]);
    if ((Storage.sentGuideRole ?? role) === role && text === Storage.sentGuide) return;
    Storage.sentGuide = text;
    Storage.sentGuideRole = role;
    request(CLIENT_2_SERVER_CMD.GUIDE_COMPLETE, value as ParamOf<'guide_complete'>);
  }

  private static accountSection(): Section | null {
    const openId = links.mgrAccount?.getAccountOpenId();
    if (!openId) {
      console.warn('Storage: no account has logged in');
      return null;
    }
    const { main } = Storage;
    const key = `OPENID_${openId}`;
    if (!isSection(own(main, key))) {
      main[key] = {};
      Storage.noteAccount(main, openId);
    }
    return main[key];
  }

  private static noteAccount(main: Section, openId: string): void {
    if (!Array.isArray(own(main, 'ACCOUNT'))) main.ACCOUNT = [];
    const accounts: string[] = main.ACCOUNT;
    accounts.push(openId);
    if (accounts.length < MAX_ACCOUNTS) return;
    console.warn('AccountStorage._tryCreateAccount 账号数超过最大限制！,清除部分账号数据');
    for (const oldId of accounts.splice(0, ACCOUNTS_DROPPED)) delete main[`OPENID_${oldId}`];
  }

  private static roleKey(): string | null {
    const role = links.mgrAccount?.getLoadedRole();
    if (role) return `ROLE_${role.id}`;
    console.warn('Storage: no role is loaded');
    return null;
  }

  private static roleSection(): Section | null {
    const account = Storage.accountSection();
    const roleKey = account && Storage.roleKey();
    return roleKey ? sectionIn(account, roleKey) : null;
  }
}
