import { TaskManager } from '../../core/flow/TaskManager';
import { GlobalBase } from '../../core/GlobalBase';
import { type AssetKind, assets } from '../../platform/engine/assets';
import { downloader } from '../../platform/engine/downloader';
import { hostPage } from '../../platform/engine/hostPage';
import { input } from '../../platform/engine/input';
import { KEY } from '../../platform/engine/keys';
import { scenes } from '../../platform/engine/scenes';
import { storage } from '../../platform/engine/storage';
import { addStep } from '../loadingSteps';
import { type Loaders, type RecordedResource, ResourceRecorder, SCENE_FOLDER } from './ResourceRecorder';

interface Entry {
  path: string;
  kind: AssetKind;
  bScene: boolean;
}

const RECORD_PATH = 'cfg/res_log';
const SLICES = 50;
const PARALLEL_DOWNLOADS = 10;
const CACHE_WRITE_INTERVAL = 10;

/** A developer records what a run loads; a build that ships this record loads all of it behind the loading screen. */
export class PreloadAllResource {
  static recorder: ResourceRecorder;
  static bPreloaded = false;
  static originLoadFun: Loaders['resource'];
  static originSceneLoadFun: Loaders['scene'];

  /** Called once, in the first scene. */
  static init(): void {
    if (this.recorder) return;
    this.originLoadFun = assets.load;
    this.originSceneLoadFun = scenes.load;
    this.recorder = new ResourceRecorder({ resource: this.originLoadFun, scene: this.originSceneLoadFun });
    this.recorder.init();
    if (!this.recorder.isOpen()) return;
    this.recorder.start();
    hostPage.alert('已启动资源记录!');
  }

  // ---- recording ----

  /**
   * Left Ctrl and then P begin or save a record. Only a developer's build begins one: that clears the device.
   */
  static registerKey(): void {
    let bArmed = false;
    input.events.on('key-down', (code: number) => {
      if (code === KEY.CTRL_LEFT) bArmed = true;
      if (code !== KEY.KEY_P || !bArmed) return;
      bArmed = false;
      if (this.recorder.isOpen()) this.saveRecord();
      else if (GlobalBase.B_DEV_MODE) this.openRecorder();
    });
  }

  /** This run writes nothing more, so the next start is that of a new player. */
  static openRecorder(): void {
    storage.clear();
    this.recorder.open();
    storage.setItem = () => {};
    hostPage.alert('刷新浏览器后开始记录资源!');
  }

  static saveRecord(): void {
    this.recorder.close();
    this.recorder.stop();
    if (!this.recorder.list.length) {
      hostPage.alert('没有记录任何资源.');
      return;
    }
    const text = JSON.stringify(
      { res_log: this.recorder.list, export_date: new Date().toLocaleString() },
      null,
      2,
    );
    for (const line of ['资源日志 begin', text, '资源日志 end']) console.log(line);
    hostPage.offerFile('res_log.json', text);
    console.log('资源记录已保存');
    hostPage.alert('开始下载!');
  }

  // ---- preloading ----

  /** Adds its steps to the loading screen's list. A run that records loads everything on demand. */
  static preLoadRes(tasks: TaskManager): void {
    if (this.bPreloaded) return;
    this.bPreloaded = true;
    this.registerKey();
    if (this.recorder.isOpen()) return;

    let entries: Entry[] = [];
    let usualDownloads = downloader.maxConcurrency;
    const { cache } = downloader;
    if (cache) {
      addStep(tasks, '', () => {
        console.log('缓存写入间隔:', cache.writeInterval);
        cache.writeInterval = CACHE_WRITE_INTERVAL;
      });
    }
    tasks.addCall((done) =>
      assets.load(RECORD_PATH, 'json', (_error, file) => {
        if (file) entries = this.entriesOf(file.json?.res_log);
        console.log(file ? `预加载文件数量: ${entries.length}` : '资源记录文件不存在');
        done();
      }),
    );
    addStep(tasks, '', () => {
      usualDownloads = downloader.maxConcurrency;
      downloader.maxConcurrency = PARALLEL_DOWNLOADS;
      console.log('原下载并发数:', usualDownloads);
      if (entries.length) this.reportMissesAfter(tasks);
    });
    for (let slice = 0; slice < SLICES; slice++)
      tasks.addCall((done) => loadSlice(entries, slice, done), '', true);
    addStep(tasks, '', () => {
      downloader.maxConcurrency = usualDownloads;
    });
  }

  private static entriesOf(record: readonly RecordedResource[] | undefined): Entry[] {
    return (Array.isArray(record) ? record : []).flatMap(({ url, type }): Entry[] => {
      const kind = this.recorder.getResType(type);
      if (kind === 'scene') return [{ path: SCENE_FOLDER + url, kind: 'prefab', bScene: true }];
      return kind ? [{ path: url, kind, bScene: false }] : [];
    });
  }

  /** Warns of every file that is loaded after these tasks are over, for the rest of the run. */
  private static reportMissesAfter(tasks: TaskManager): void {
    // The list is destroyed with its screen, and then no longer says that it was completed.
    const isOver = (): boolean => tasks.isCompleted() || tasks.isDestroyed();
    assets.load = (path, kind, answer, progress) => {
      if (isOver() && !assets.get(path, kind)) console.warn(`unpreload:${path}`);
      const checked: typeof answer = (error, asset) => {
        if (!asset) console.log('资源加载失败:', JSON.stringify(path));
        answer?.(error, asset);
      };
      this.originLoadFun.bind(assets)(path, kind, checked, progress);
    };
  }
}

function loadSlice(entries: readonly Entry[], slice: number, done: () => void): void {
  const length = Math.ceil(entries.length / SLICES);
  const own = entries.slice(length * slice, length * (slice + 1));
  if (!own.length) {
    done();
    return;
  }
  console.log('预加载分片:', slice);
  const tasks = new TaskManager(`preload${slice}`);
  for (const { path, kind, bScene } of own) tasks.addResource(path, kind, '', !bScene);
  tasks.start(() => done());
}
