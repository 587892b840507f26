/*
 * Passes the game's requests to `QVSdkMiddleware` and the responses back, either to callbacks in
 * the same script world or, through `SendMessage`, to a separate game instance. The middleware
 * holds a single response callback, so whichever of `init`, `initSdk` and `InitSdk` ran last
 * decides the route. Its methods are looked up on each call, which lets a host script replace them
 * at any time. The class is also published as the global `QVSDK`.
 */
import { flags } from '../platform/engine/flags';
import { NATIVE_RUNTIME_GLOBAL, SCRIPT_ENGINE_GLOBAL } from '../platform/engine/nativeShell';
import { maskTokens } from './maskTokens';
import { QVSdkMiddleware } from './QVSdkMiddleware';

type GameCallback = (response: string) => void;

/** Each is the global object of one mini-game host. */
const HOST_GLOBALS = ['wx', 'qq', 'tt', 'swan', 'hbs', 'qg', 'my', 'loadRuntime', 'h5api', 'gamebox', 'tap'];

const START_CHECK_MS = 100;

/**
 * Only undefined counts as absent; a global that is null is still taken as present.
 */
const has = (name: string): boolean => (globalThis as Record<string, unknown>)[name] !== undefined;

/** The way to the host's SDK script in mini-game hosts and browsers. */
export class QVNativeControllerHtml5 {
  static fOnGameCallback: GameCallback | null = null;
  static mCallback: GameCallback | undefined;

  /** In a mini-game host or a browser, and so not in a native shell. */
  static isEnabled(bLog = false): boolean {
    if (bLog) {
      const probed = [SCRIPT_ENGINE_GLOBAL, NATIVE_RUNTIME_GLOBAL, ...HOST_GLOBALS];
      console.log('QVNativeControllerHtml5.isEnabled', ...probed.map((name) => `${name}:${has(name)}`));
    }
    // A script engine without the native runtime is enough. Where both exist, one of the host
    // globals or the browser flag has to decide.
    if (has(SCRIPT_ENGINE_GLOBAL) && !has(NATIVE_RUNTIME_GLOBAL)) return true;
    return HOST_GLOBALS.some(has) || flags.browser;
  }

  /**
   * Where the host does not fit, this only warns: the callback is not kept and nothing listens.
   */
  static init(callback: GameCallback): void {
    if (!QVNativeControllerHtml5.isEnabled(true)) {
      console.warn('QVNativeControllerHtml5.init !isEnabled()');
      return;
    }
    QVNativeControllerHtml5.fOnGameCallback = callback;
    QVNativeControllerHtml5.listen();
  }

  static initSdk(callback: unknown): void {
    if (typeof callback !== 'function') {
      console.error('initSdk error: callback must be a Function');
      return;
    }
    QVNativeControllerHtml5.mCallback = callback as GameCallback;
    // Listening starts before the SDK does, so a response given during its start is not missed.
    QVNativeControllerHtml5.listen();
    QVSdkMiddleware.initQvsdk();
  }

  static initQvsdk(): string {
    // An undefined result is left out by `JSON.stringify`, which gives '{}', still valid JSON for
    // the caller to parse.
    return JSON.stringify({ ret: QVSdkMiddleware.initQvsdk() });
  }

  static sendMsgToSdk(request: string): string {
    return JSON.stringify({ ret: QVSdkMiddleware.request(request) });
  }

  static sendMsgToGame(response: string): void {
    // Both callbacks get the response if both are set; neither replaces the other.
    if (typeof QVNativeControllerHtml5.fOnGameCallback === 'function')
      QVNativeControllerHtml5.fOnGameCallback(response);
    QVNativeControllerHtml5.mCallback?.(response);
  }

  static isAllowStartGame(): boolean {
    return QVSdkMiddleware.isAllowStartGame();
  }

  // ---- the same for games whose scripts live in an instance of their own: they are named and called by texts ----

  static InitSdk(callbackId: string): void {
    console.log('qvsdk-InitSdk:', callbackId);
    // `res` is JSON inside JSON, so the receiver has to parse twice. Responses and the start
    // signal both go to 'InitCallback' and differ by `type`.
    const tell = (type: string, res: object): void =>
      QVNativeControllerHtml5.SendMsgToGame(
        JSON.stringify({ callbackId, type, res: JSON.stringify(res) }),
        'InitCallback',
      );
    QVSdkMiddleware.registerOnResponseCallback((response) => tell('response', { response }));
    QVSdkMiddleware.initQvsdk();
    // Asks every 100 ms, without a limit, until the host allows the start. The timer is cleared
    // first, so 'init' is told once.
    const timer = setInterval(() => {
      if (!QVSdkMiddleware.isAllowStartGame()) return;
      clearInterval(timer);
      tell('init', { bSuccess: true });
    }, START_CHECK_MS);
  }

  static SendMsgToSdk(request: string): void {
    console.log('qvsdk-sendMsgToSdk:', maskTokens(request));
    QVSdkMiddleware.request(request);
  }

  static SendMsgToGame(text: string, method: string, receiver = 'QVSdkHandler'): void {
    console.log('qvsdk-sendMsgToGame:', maskTokens(text));
    const { unityInstance, wx, GameGlobal } = globalThis as Record<string, any>;
    // `unityInstance` comes first; the module on `GameGlobal` is tried only where `wx` exists. The
    // instance gets the full text, and only the log is masked.
    const instance = unityInstance ?? (wx && GameGlobal?.Module);
    if (instance) instance.SendMessage(receiver, method, text);
    else console.error('qvsdk-sendMsgToGame failed: no game instance');
  }

  static ReadFile(): void {}
  static WriteFile(): void {}
  static DeleteFile(): void {}

  private static listen(): void {
    QVSdkMiddleware.registerOnResponseCallback((response) => QVNativeControllerHtml5.sendMsgToGame(response));
  }
}

Object.assign(globalThis, { QVSDK: QVNativeControllerHtml5 });
