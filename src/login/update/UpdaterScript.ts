import { TaskManager } from '../../core/flow/TaskManager';
import { Timer } from '../../core/flow/Timer';
import { time } from '../../core/helpers/clock';
import { random } from '../../core/helpers/random';
import { links } from '../../core/links';
import { flags } from '../../platform/engine/flags';
import { HttpRequest } from '../../platform/engine/HttpRequest';
import { nativeFiles } from '../../platform/engine/nativeFiles';
import { PatchAssets, type PatchEvent } from '../../platform/engine/PatchAssets';
import { SceneNode } from '../../platform/engine/SceneNode';
import {
  folderUrlOf,
  matchesHash,
  type Patch,
  type PatchInfo,
  parsePatchInfo,
  patchesAbove,
  sizeOf,
  wholeOf,
} from './patchList';
import {
  listName,
  mismatchWith,
  recordedPid,
  recordListName,
  recordPackage,
  recordPid,
} from './patchRecords';
import { type DownloadProgress, UPDATER_UI_MSG } from './UPDATER_UI_MSG';

export { UPDATER_UI_MSG };

const PACKAGE_LIST = 'src/patch_info.json';
const TICK_S = 0.016;

/**
 * Brings a native build up to date before anything else loads. Whatever fails, it ends exactly once: with a restart
 * when the files have changed, else by telling the screen to go on.
 */
export class UpdaterScript {
  /** The list that the last updater ended with. */
  static patchInfo: PatchInfo | undefined;

  /** How many seconds the host's list may take. */
  readonly TIMEOUT = 5;
  patchInfo: PatchInfo | undefined;
  localPid = 0;
  patchs: Patch[] = [];
  patchIdx = 0;
  bNeedRestart = false;
  bGameStarted = false;

  private readonly node = new SceneNode('UpdaterScript');
  private checkStartS = 0;
  private usedS: number | undefined;
  private listRequest: HttpRequest | undefined;
  private listTimer: Timer | undefined;
  private download: { assets: PatchAssets; timer: Timer; url: string } | undefined;

  constructor(
    parent: SceneNode,
    private readonly onUiMsg: (message: UPDATER_UI_MSG, data?: any) => void,
  ) {
    parent.addChild(this.node);
  }

  static changeToTestPatchInfo(): void {
    recordListName('patch_info_test.json');
    console.log('UpdaterScript.changeToTestPatchInfo');
  }

  static changeToNormalPatchInfo(): void {
    recordListName('');
    console.log('UpdaterScript.changeToNormalPatchInfo');
  }

  startUpdate(): void {
    if (!flags.native || !nativeFiles.exists(PACKAGE_LIST)) {
      this.finishWith('patch_info.json未找到，直接进入游戏');
      return;
    }
    console.log('发现patch_info.json，准备更新');
    this.prepareUpdate();
  }

  /** Goes through the messages of an update, and downloads nothing. */
  simulateUpdate(leastMs = 500, mostMs = 1000): void {
    const steps = new TaskManager('simulateUpdate');
    const later = (step: () => void): void => {
      steps.delayTime(random(leastMs, mostMs) / 1000, this.node);
      steps.addCall((done) => {
        step();
        done();
      });
    };
    this.checkStartS = time();
    this.patchs = Array.from({ length: random(3, 5) }, (_, i) => ({ pid: i + 1, size: 10 }));
    this.sendUiMsg(UPDATER_UI_MSG.GET_VERSION_START);
    later(() => {
      this.sendUiMsg(UPDATER_UI_MSG.GET_VERSION_SUCCESS);
      this.sendUiMsg(UPDATER_UI_MSG.DOWNLOAD_START);
    });
    for (const index of this.patchs.keys()) {
      later(() => {
        this.patchIdx = index;
        this.sendProgress(1, 1);
      });
    }
    steps.start(() => this.succeed(), this.node);
  }

  /** In seconds. */
  getUsedTime(): number {
    return this.usedS ?? time() - this.checkStartS;
  }

  getTotalSize(): number {
    return sizeOf(this.patchs);
  }

  getTotalFileCount(): number {
    return this.patchs.length;
  }

  getPatchPath(): string {
    const { writablePath } = nativeFiles;
    return `${writablePath}${/[/\\]$/.test(writablePath) ? '' : '/'}patch/`;
  }

  sendUiMsg(message: UPDATER_UI_MSG, data?: object): void {
    try {
      this.onUiMsg(message, data);
    } catch (error) {
      console.error('sendUiMsg error:', message, error);
    }
  }

  // ---- the package and the records ----

  private prepareUpdate(): void {
    const info = readPackageList();
    if (!info) {
      this.finishWith('[warn] [warn] patch_info.json 加载失败，直接进入游戏。');
      return;
    }
    this.patchInfo = info;
    const mismatch = mismatchWith(info);
    if (mismatch) this.resetPatch(info, mismatch);
    this.localPid = recordedPid() || wholeOf(info.P_ID);
    console.log(recordedPid() ? 'use record pid' : 'use patch_info pid', this.localPid);
    if (nativeFiles.createFolder(this.getPatchPath())) this.checkNewVersion(info);
    else this.finishWith('patchPath create faild!');
  }

  private resetPatch(info: PatchInfo, reason: string): void {
    console.log(reason);
    if (nativeFiles.exists(this.getPatchPath())) nativeFiles.removeFolder(this.getPatchPath());
    recordPackage(info);
    this.bNeedRestart = true;
  }

  // ---- the host's list ----

  private checkNewVersion(info: PatchInfo): void {
    this.checkStartS = time();
    this.sendUiMsg(UPDATER_UI_MSG.GET_VERSION_START);
    const url = folderUrlOf(info.HOST, info) + listName();
    console.log(url);
    const failNetwork = () => this.failCheck('[warn] vUpdateScene.checkNewVersion network faild.');
    const request = new HttpRequest();
    this.listRequest = request;
    this.listTimer = Timer.callLater(this.TIMEOUT, failNetwork, this.node);
    request.timeoutMs = this.TIMEOUT * 1000;
    request.onEnd = () => {
      if (request.status >= 200 && request.status <= 206) this.takeRemoteList(request.responseText);
      else failNetwork();
    };
    request.open('GET', url);
    request.send();
  }

  private takeRemoteList(text: string): void {
    this.listTimer?.stop();
    let remote: PatchInfo | null;
    try {
      remote = parsePatchInfo(text);
    } catch {
      this.failCheck('[warn] UpdaterScript.checkNewVersion remote patch_info parse except!');
      return;
    }
    if (!remote) {
      this.failCheck('[warn] UpdaterScript.checkNewVersion remote patch_info parse faild!');
      return;
    }
    this.sendUiMsg(UPDATER_UI_MSG.GET_VERSION_SUCCESS);
    this.onPatchInfoDownloadSuccess(remote);
  }

  private failCheck(reason: string): void {
    this.sendUiMsg(UPDATER_UI_MSG.GET_VERSION_ERROR);
    this.finishWith(reason);
  }

  private onPatchInfoDownloadSuccess(remote: PatchInfo): void {
    if (this.localPid > wholeOf(remote.P_ID)) {
      console.log('[warn] local version is higher than remote version');
      this.finishWith('[warn] stop update!');
      return;
    }
    this.patchs = patchesAbove(this.localPid, remote);
    for (const { pid } of this.patchs) console.log('ADD PATCH ->', pid);
    this.patchInfo = remote;
    if (!this.patchs.length) {
      this.startGame();
      return;
    }
    this.sendUiMsg(UPDATER_UI_MSG.DOWNLOAD_START);
    Timer.callLater(TICK_S, () => this.downloadPatchByIndexed(0), this.node);
  }

  // ---- the archives ----

  private downloadPatchByIndexed(index: number): void {
    this.releaseDownload();
    this.patchIdx = index;
    const patch = this.patchs[index];
    const info = this.patchInfo!;
    const url = folderUrlOf(info.HOST_CDN || info.HOST, info);
    const archive = `${patch.pid}.zip`;
    console.log(url + archive);
    const assets = new PatchAssets({
      packageUrl: url,
      archive,
      storagePath: this.getPatchPath(),
      verify: (bytes) => matchesHash(bytes, patch),
    });
    assets.onEvent = (event) => this.onAssetsManagerEvent(event);
    this.download = { assets, url, timer: Timer.callLoop(TICK_S, () => assets.update(), this.node) };
  }

  private onAssetsManagerEvent({ name, code, byteShare, fileShare }: PatchEvent): void {
    console.log('UpdaterScript.onAssetsManagerEvent', name);
    if (name === 'NEW_VERSION_FOUND' || name === 'ASSET_UPDATED') return;
    if (name === 'UPDATE_PROGRESSION') this.sendProgress(byteShare, fileShare);
    else if (name === 'UPDATE_FINISHED') {
      this.sendProgress(1, 1);
      this.onPatchDownloadSuccess();
    } else this.onErrorDownload(code);
  }

  private sendProgress(bytePercent: number, filePercent: number): void {
    this.sendUiMsg(UPDATER_UI_MSG.DOWNLOAD_PROGRESS, this.createProgressMsg(bytePercent, filePercent));
  }

  private createProgressMsg(bytePercent: number, filePercent: number): DownloadProgress {
    const { patchs, patchIdx } = this;
    const totalSize = this.getTotalSize();
    const done = sizeOf(patchs.slice(0, patchIdx)) + sizeOf([patchs[patchIdx]]) * bytePercent;
    const totalPercent = totalSize ? done / totalSize : 0;
    return { bytePercent, filePercent, patchCount: patchs.length, patchIdx, totalSize, totalPercent };
  }

  private onPatchDownloadSuccess(): void {
    this.localPid = this.patchs[this.patchIdx].pid;
    recordPid(this.localPid);
    console.log('save PATCH_PID', this.localPid);
    this.bNeedRestart = true;
    if (this.patchIdx + 1 < this.patchs.length) this.downloadPatchByIndexed(this.patchIdx + 1);
    else this.succeed();
  }

  private succeed(): void {
    this.usedS = this.getUsedTime();
    this.sendUiMsg(UPDATER_UI_MSG.DOWNLOAD_SUCCESS);
    this.startGame();
  }

  private onErrorDownload(code: number): void {
    this.usedS = this.getUsedTime();
    this.sendUiMsg(UPDATER_UI_MSG.DOWNLOAD_ERROR, { url: this.download?.url, code });
    this.startGame();
  }

  private releaseDownload(): void {
    this.download?.timer.stop();
    this.download?.assets.release();
    this.download = undefined;
  }

  // ---- the end ----

  private finishWith(reason: string): void {
    console.log(reason);
    this.startGame();
  }

  private startGame(): void {
    if (this.bGameStarted) {
      console.log('[warn] vUpdataerSceneBase.startGame already started!');
      return;
    }
    this.bGameStarted = true;
    UpdaterScript.patchInfo = this.patchInfo;
    this.releaseDownload();
    this.listTimer?.stop();
    this.listRequest?.abort();
    console.log(`========== ${this.bNeedRestart ? 'restarting' : 'startGame'} ==========`);
    if (this.bNeedRestart) nativeFiles.restart();
    else this.sendUiMsg(UPDATER_UI_MSG.ENTER_NEXT_SCENE);
  }
}

function readPackageList(): PatchInfo | null {
  try {
    return parsePatchInfo(nativeFiles.readText(PACKAGE_LIST) ?? '');
  } catch {
    return null;
  }
}

declare module '../../core/links' {
  interface Links {
    UpdaterScript: Pick<typeof UpdaterScript, 'changeToTestPatchInfo' | 'changeToNormalPatchInfo'>;
  }
}
links.UpdaterScript = UpdaterScript;
