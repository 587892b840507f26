/*
 * Exports player records to the clipboard, imports them back, and sends the commands that reset
 * data, change the channel or move the launch time. An import checks the text, sends the records
 * to the server, and once that succeeds replaces the copies in Storage and GameManager before it
 * reloads the managers. All roles travel as gzip in Base64 but one role as plain JSON, so neither
 * import reads the other's text.
 */
import { gunzipSync, gzipSync, strFromU8, strToU8 } from 'fflate';
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { Panels } from '../config/Panels';
import { TaskManager } from '../core/flow/TaskManager';
import { Base64RecordOutput } from '../core/helpers/Base64RecordOutput';
import { formatClockOffset } from '../core/helpers/timeTexts';
import { GameManager, type ServerRecords } from '../core/managers/GameManager';
import { Storage } from '../core/record/Storage';
import { type RequestOptions, request } from '../net/request';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { mgrTip } from '../ui/feedback/mgrTip';
import { ViewManager } from '../ui/views/ViewManager';
import { addFrameworkStep, addGameDataStep } from './loadingSteps';
import { mgrAccount, type RoleEntry } from './mgrAccount';

/**
 * Merges these commands into the Protocol interface, so their parameters and replies are typed
 * together with the others.
 */
declare module '../net/Protocol' {
  interface Protocol {
    debug_export_all_role_data(param: Empty): AllRoles;
    debug_import_all_role_data(param: Pick<AllRoles, 'accountStorage' | 'roleStorages'>): void;
    debug_import_cur_role_data(param: Omit<OneRole, 'localRoleData'>): void;
    debug_reset_all_data(param: Empty): void;
    DEBUG_CHANGE_CHANNEL(param: { channelId: number }): { channelId: number };
    debug_server_start_time_add(param: { time: number }): ServerStart;
    debug_server_start_time_reset(param: Empty): ServerStart;
  }
}

// What the developers' menu does with whole records: between the server, the device and the clipboard.

interface AllRoles {
  accountStorage: ServerRecords;
  /** By role id. */
  roleStorages: Record<string, ServerRecords>;
  /**
   * Picks the entry of roleStorages that becomes GameManager.serverRoleStorage after an import.
   */
  curRoleId: number;
  /**
   * The server neither sends nor receives this part: the export adds it from the device, and a
   * record file has none.
   */
  localStorage?: unknown;
}

interface OneRole extends Pick<RoleEntry, 'awakenLevel' | 'level' | 'profession' | 'useSkinId'> {
  roleData: ServerRecords;
  /**
   * Stays on the device: importRole leaves it out of the request and treats null or a missing
   * value as an empty record.
   */
  localRoleData?: ServerRecords | null;
}

interface ServerStart {
  serverTime: number;
  offset: number;
}

export function exportAllRoles(): void {
  request(
    CLIENT_2_SERVER_CMD.DEBUG_EXPORT_ALL_ROLE_DATA,
    {},
    {
      failTip: '导出所有角色数据失败',
      onOk: ({ accountStorage, roleStorages, curRoleId }) => {
        // Read when the reply arrives, so it shows the device's state at that moment and not at
        // the request.
        const localStorage = Storage.debugGetAllStorage();
        SdkBridgeQVSDKV7.setClipboardData(pack({ accountStorage, roleStorages, localStorage, curRoleId }));
        mgrTip.showMsgTip('导出所有角色数据成功');
      },
    },
  );
}

/**
 * True means that the text was accepted and the request sent; whether the import succeeded is told
 * later by a tip.
 */
export function importAllRoles(text: string): boolean {
  const all = tryRead<AllRoles>(() => unpack(text));
  if (!all?.accountStorage || !all.roleStorages || !Storage.isRecordDocument(all.localStorage)) {
    mgrTip.showMsgTip('导入所有角色数据，解析失败');
    return false;
  }
  sendAllRoles(all, '导入所有角色数据');
  return true;
}

/** The file holds the account under "account" and each role under a name and its id, as "role_2". */
export function importRecordFile(file: Readonly<Record<string, ServerRecords>>): void {
  const roleStorages: AllRoles['roleStorages'] = {};
  for (const [key, records] of Object.entries(file)) {
    // The key may hold one underscore, with digits after it: "role_2" gives "2", while "account"
    // and "old_role_2" do not match and are skipped.
    const roleId = /^[^_]*_(\d+)$/.exec(key)?.[1];
    if (roleId) roleStorages[roleId] = records;
  }
  const accountStorage = file.account ?? {};
  // Without an id in the account, sendAllRoles finds no entry and the current role's copy becomes
  // an empty record.
  const curRoleId = accountStorage.mgrAccount?.curRoleId;
  sendAllRoles({ accountStorage, roleStorages, curRoleId }, '导入onGameSave数据');
}

export function exportRole(): void {
  // With no current role these fields are undefined, and JSON.stringify leaves them out of the
  // text.
  const { awakenLevel, level, profession, useSkinId }: Partial<RoleEntry> = mgrAccount.getCurrentRole() ?? {};
  const roleData = GameManager.serverRoleStorage;
  const localRoleData = Storage.debugGetLocalRoleDataAll();
  SdkBridgeQVSDKV7.setClipboardData(
    JSON.stringify({ roleData, awakenLevel, level, profession, useSkinId, localRoleData }),
  );
  mgrTip.showMsgTip('导出当前角色数据成功');
}

export function importRole(text: string): void {
  const role = tryRead<OneRole>(() => JSON.parse(text));
  if (!role?.roleData) {
    mgrTip.showMsgTip('导入当前角色数据，解析失败');
    return;
  }
  const { roleData, awakenLevel, level, profession, useSkinId, localRoleData } = role;
  request(
    CLIENT_2_SERVER_CMD.DEBUG_IMPORT_CUR_ROLE_DATA,
    { roleData, awakenLevel, level, profession, useSkinId },
    {
      failTip: '导入当前角色数据失败',
      onOk: () => {
        // The device's and the server's copies must both be in place before reload, because the
        // managers are loaded again after this.
        Storage.debugSetLocalRoleDataAll(localRoleData ?? {});
        GameManager.serverRoleStorage = roleData;
        Object.assign(mgrAccount.getCurrentRole() ?? {}, { awakenLevel, level, profession });
        reload('导入当前角色数据成功');
      },
    },
  );
}

/**
 * Unlike the imports this does not reload: the copies are emptied and the tip asks for a restart.
 */
export function resetAllData(): void {
  request(
    CLIENT_2_SERVER_CMD.DEUBG_RESET_ALL_DATA,
    {},
    {
      failTip: '清除数据失败',
      onOk: () => {
        Storage.debugResetAllData();
        GameManager.serverAccountStorage = {};
        GameManager.serverRoleStorage = {};
        mgrTip.showMsgTip('清除数据成功，请重启游戏');
        console.log('清除数据成功，请重启游戏, 不然本地会一直报错');
      },
    },
  );
}

export function changeChannel(wanted: number): void {
  request(
    CLIENT_2_SERVER_CMD.DEBUG_CHANGE_CHANNEL,
    { channelId: wanted },
    {
      failTip: '切换渠道失败',
      // The channel in the reply wins over the wanted one, which is used when the reply names
      // none.
      onOk: ({ channelId = wanted }) => {
        mgrAccount.setChannelId(channelId);
        mgrTip.showMsgTip('切换渠道成功');
      },
    },
  );
}

const TAKING_SERVER_START: RequestOptions<ServerStart> = {
  failTip: '操作失败',
  // A reply without serverTime keeps the launch time already known, but one without offset sets
  // the offset to 0.
  onOk: ({ serverTime = mgrAccount.serverLaunchTime, offset = 0 }) => {
    mgrAccount.serverLaunchTime = serverTime;
    mgrAccount.debugServerStartTimeOffset = offset;
    showServerStart();
  },
};

export function moveServerStart(timeS: number): void {
  request(CLIENT_2_SERVER_CMD.DEBUG_SERVER_START_TIME_ADD, { time: timeS }, TAKING_SERVER_START);
}

export function resetServerStart(): void {
  request(CLIENT_2_SERVER_CMD.DEBUG_SERVER_START_TIME_RESET, {}, TAKING_SERVER_START);
}

export function showServerStart(): void {
  // The launch time is in seconds and Date takes milliseconds; the text follows the device's time
  // zone.
  const launch = new Date(mgrAccount.serverLaunchTime * 1000).toLocaleString();
  const offset = formatClockOffset(mgrAccount.debugServerStartTimeOffset);
  mgrTip.showMsgTip(`服务器开服时间： ${launch}, 偏移: ${offset}`);
}

/**
 * Shared by both imports of all roles; deed begins the tip for success as well as the one for
 * failure.
 */
function sendAllRoles(
  { accountStorage, roleStorages, curRoleId, localStorage }: AllRoles,
  deed: string,
): void {
  request(
    CLIENT_2_SERVER_CMD.DEBUG_IMPORT_ALL_ROLE_DATA,
    { accountStorage, roleStorages },
    {
      failTip: `${deed}失败`,
      onOk: () => {
        // An import from a record file has no localStorage, and then the device's own record stays
        // as it is.
        if (localStorage) Storage.debugLoadAllStorage(localStorage);
        GameManager.serverAccountStorage = accountStorage;
        GameManager.serverRoleStorage = roleStorages[curRoleId] ?? {};
        reload(`${deed}成功`);
      },
    },
  );
}

/** The tip comes last, since loading the managers removes the tips that are waiting. */
function reload(tip: string): void {
  mgrAccount.onLoad();
  const tasks = new TaskManager('mgrAccount', true);
  addFrameworkStep(tasks);
  addGameDataStep(tasks);
  tasks.start(() => {
    ViewManager.closeAllPanels();
    ViewManager.enterScene('SceneEmpty');
    // A battle that was on has gone with its scene, and will never end.
    mgrGameStage.cleanCurStageData();
    ViewManager.openPanel(Panels.PanelMain);
    mgrTip.showMsgTip(tip);
  });
}

/** Each byte becomes a character before the Base64: longer than need be, but the exports that exist are like that. */
function pack(value: unknown): string {
  return Base64RecordOutput.encode(strFromU8(gzipSync(strToU8(JSON.stringify(value))), true));
}

function unpack(text: string): any {
  // Undoes pack from the outside in. The flag true turns each character back into one byte; read
  // as UTF-8, bytes above 127 would become two and the gzip data would be broken. The JSON inside
  // is ordinary UTF-8.
  return JSON.parse(strFromU8(gunzipSync(strToU8(Base64RecordOutput.decode(text), true))));
}

/**
 * Turns a throw into null. The type T is not verified, so the callers test the fields that they
 * need.
 */
function tryRead<T>(read: () => T): T | null {
  try {
    return read();
  } catch (error) {
    console.warn('mgrAccount: the text is no record', error);
    return null;
  }
}
