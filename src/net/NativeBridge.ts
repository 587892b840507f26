/*
 * Carries JSON texts between the game and its host, whichever kind that is. A call picks the host
 * form anew each time and returns the immediate answer. Later results enter through a global
 * callback, or directly in the HTML5 form, are parsed in `receive`, wait in a queue, and go out as
 * `NATIVE_CALLBACK` messages from the timer. `init` has to run before any result arrives, because
 * it creates both the queue and the global callbacks.
 */
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Timer } from '../core/flow/Timer';
import { Base64 } from '../core/helpers/Base64';
import { links } from '../core/links';
import { flags } from '../platform/engine/flags';
import { KEY } from '../platform/engine/keys';
import { nativeShell } from '../platform/engine/nativeShell';
import { maskTokens } from './maskTokens';
import { QVNativeControllerHtml5 } from './QVNativeControllerHtml5';

/** How one kind of host is called and calls back. */
interface HostForm {
  /** Part of the names in its warnings. */
  readonly name: string;
  /**
   * The global function that a native shell calls with its results. The HTML5 form has none, since
   * it is handed a function directly.
   */
  readonly callbackName?: string;
  call(operation: string, text: string): string;
}

const TICK_S = 1 / 60;

const html5: HostForm = {
  name: 'Html5',
  // An operation that the class lacks throws here, and `call` turns that into `{ error }`.
  call: (operation, text) => QVNativeControllerHtml5[operation as 'initQvsdk' | 'sendMsgToSdk'](text),
};
const android: HostForm = {
  name: 'Java',
  callbackName: 'JAVACALLBACK',
  // The last argument is the JVM signature, one String in and a String out; it has to match the
  // Java method.
  call: (operation, text) =>
    nativeShell.callStaticMethod(
      'com/game/QVNativeController',
      operation,
      text,
      '(Ljava/lang/String;)Ljava/lang/String;',
    ),
};
const ios: HostForm = {
  name: 'Oc',
  callbackName: 'OCCALLBACK',
  // The colon belongs to the Objective-C selector of a method with one argument: 'sendMsgToSdk' is
  // called as 'sendMsgToSdk:'.
  call: (operation, text) => nativeShell.callStaticMethod('QVNativeController', `${operation}:`, text),
};
const ARK_CLASS_PATH = 'entry/src/main/ets/QVNativeController';
const harmony: HostForm = {
  name: 'Ark',
  callbackName: 'ARKCALLBACK',
  call: (operation, text) => nativeShell.callStaticMethod(ARK_CLASS_PATH, `entry/${operation}`, text),
};

/**
 * The HTML5 test comes first and outranks the native flags. Null means that no form fits, and
 * `callNative` then returns undefined.
 */
function currentHost(): HostForm | null {
  if (QVNativeControllerHtml5.isEnabled()) return html5;
  if (!flags.native) return null;
  if (flags.android) return android;
  if (flags.ios) return ios;
  return flags.harmony ? harmony : null;
}

/** Calls the host that the program runs in, and turns what it answers later into messages. */
export class NativeBridge {
  static DEBUG = false;
  static bRegisterNativeCallback = false;
  /** Waiting for the next tick, the oldest first: results never run inside the host's own call. */
  static nativeCallbackPending: unknown[];

  static init(): void {
    // All three names are installed whatever the host is, and before registration tells a shell
    // which one to call.
    for (const host of [android, ios, harmony]) {
      (globalThis as Record<string, unknown>)[host.callbackName!] = (text: unknown) =>
        NativeBridge.receive(host, NativeBridge.decode(host, text));
    }
    NativeBridge.nativeCallbackPending = [];
    // A repeated `init` empties the queue but does not register with the host a second time.
    if (!NativeBridge.bRegisterNativeCallback) {
      NativeBridge.bRegisterNativeCallback = true;
      NativeBridge.registerNativeCallback();
    }
    Timer.callLoop(TICK_S, () => NativeBridge.onTimer(), true);
    NativeBridge.fixKeyCode();
  }

  /**
   * Android and Harmony are told the name of their callback. For iOS nothing is sent; its global
   * is just in place.
   */
  static registerNativeCallback(): void {
    NativeBridge.debug('NativeBridge.registerNativeCallback', flags);
    const host = currentHost();
    if (host === html5) {
      // The receiver is set before 'initQvsdk' is called, so that answers to it have somewhere to
      // go.
      QVNativeControllerHtml5.init((text) => NativeBridge.receive(html5, text));
      whenViewsAreUp(() => NativeBridge.callNative('initQvsdk', null));
    } else if (host === android) {
      NativeBridge.call(android, 'setCallFuncName', 'JAVACALLBACK');
    } else if (host === harmony) {
      console.log('NativeBridge._registerNativeCallbackArk');
      console.log('  ARK_CLASS_PATH', ARK_CLASS_PATH);
      console.log('  method', 'entry/setCallFuncName');
      console.log('  ARK_CALLBACK_NAME', 'ARKCALLBACK');
      NativeBridge.call(harmony, 'setCallFuncName', 'ARKCALLBACK');
    }
  }

  /** Never throws: a failure is a warning and the answer `{ error }`. Nothing comes back where there is no host. */
  static callNative(operation: string, argument: unknown = {}): any {
    NativeBridge.debug(`NativeBridge.callNative:${operation}`, argument);
    const host = currentHost();
    return host ? NativeBridge.call(host, operation, JSON.stringify(argument), true) : undefined;
  }

  static onNativeCallback(result: unknown): void {
    NativeBridge.debug('NativeBridge.onNativeCallback', result);
    // Drops empty results, such as the null that the text 'null' parses to.
    if (result) NativeBridge.nativeCallbackPending.push(result);
  }

  static onTimer(): void {
    const { nativeCallbackPending: pending } = NativeBridge;
    // Each result leaves the queue before its listeners run, so one that throws does not get the
    // same result again. Results queued by a listener go out in this same loop.
    while (pending.length) {
      NativeBridge.debug('ready send MSG_NATIVE_CALLBACK');
      MsgHandler.sendMsg(BaseMsg.NATIVE_CALLBACK, { responseData: pending.shift() });
    }
  }

  static isAllowStartGame(): boolean {
    return !QVNativeControllerHtml5.isEnabled() || QVNativeControllerHtml5.isAllowStartGame();
  }

  /** Debug shortcuts look a key's name up by its code. */
  static fixKeyCode(): void {
    const names = KEY as Record<string, unknown>;
    // Adds the reverse entries: a name with code 65 also gets 65 pointing to that name. If names
    // share a code, the last one wins. The added entries hold texts, so another run skips them.
    for (const [name, code] of Object.entries(names)) if (typeof code === 'number') names[code] = name;
  }

  /**
   * With `bParse` the answer must be JSON as well; one that cannot be parsed gives `{ error }`
   * just like a failed call.
   */
  private static call(host: HostForm, operation: string, text: string, bParse = false): any {
    try {
      const answer = host.call(operation, text);
      return bParse ? JSON.parse(answer) : answer;
    } catch (error) {
      console.warn(`NativeBridge._callNative${host.name} ${operation} jsonStr error!`, error);
      return { error };
    }
  }

  /** Native shells send base64; a text that is none is taken as it came. */
  private static decode(host: HostForm, text: unknown): string {
    try {
      return Base64.decode(text as string);
    } catch {
      console.warn(`${host.callbackName} decode base64 faild! direct use base64JsonStr`);
      return text as string;
    }
  }

  private static receive(host: HostForm, text: string): void {
    let result: unknown;
    try {
      result = JSON.parse(text);
    } catch {
      console.warn(`NativeBridge._onNativeCallback${host.name} jsonStr error!`);
      // Wrapped so that listeners still get an object: a plain text X arrives as `{ text: X }`.
      result = { text };
    }
    NativeBridge.onNativeCallback(result);
  }

  private static debug(text: string, value?: unknown): void {
    if (NativeBridge.DEBUG) console.log(text, value === undefined ? '' : maskTokens(value));
  }
}

/**
 * Runs `done` at once if the views are ready, otherwise looks again on each tick. The timer is
 * stopped before `done` is called, so it runs only once.
 */
function whenViewsAreUp(done: () => void): void {
  if (links.ViewManager.bInited) {
    done();
    return;
  }
  const timer = Timer.callLoop(
    TICK_S,
    () => {
      if (!links.ViewManager.bInited) return;
      timer.stop();
      done();
    },
    true,
  );
}
