import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { maskTokens } from './maskTokens';
import { NativeBridge } from './NativeBridge';

export type SdkCallback = (result: any) => void;
/** JSON text that the host echoes unchanged. */
export type UserData = string | null;

/** How requests and results of the host SDK travel, and how a result finds the caller who waits for it. */
export class SdkProtocol {
  static DEBUG = false;
  static readonly bCallerValid: boolean = true;
  /** The next id; it only grows. */
  static CALLBACK_SERIAL_ID = 0;
  static readonly serialId_2_callback = new Map<number, unknown>();
  static readonly cmdCallbacks = new Map<string, ((data: any) => void) | undefined>();

  static init(): void {
    this.registerAllCmds();
    MsgHandler.registerListeners(this, {
      [BaseMsg.NATIVE_CALLBACK]: (data) => this.onMsgNativeCallback(data),
    });
  }

  static registerAllCmds(): void {}

  static registerCmdCallback(name: string, handler: (data: any) => void): void {
    this.cmdCallbacks.set(name, handler.bind(this));
  }

  static unregisterCmdCallback(name: string): void {
    this.cmdCallbacks.set(name, undefined);
  }

  static sendMsgToSdk(request: { cmd: string; data?: unknown; [more: string]: unknown }): void {
    const answer = NativeBridge.callNative('sendMsgToSdk', request);
    if (!NativeBridge.DEBUG) return;
    console.log('1'.repeat(25));
    console.log(maskTokens(answer));
    console.log('2'.repeat(25));
  }

  static onMsgNativeCallback({ responseData }: { responseData: any }): void {
    this.dispatchCmd(responseData.cmd, responseData.data || {});
  }

  static dispatchCmd(name: string, data: any): void {
    this.debug('SdkBridgeQVSDKV7.dispatchCmd', name, data);
    const handler = this.cmdCallbacks.get(name);
    if (handler) handler(data);
    else if (this.DEBUG) console.warn(`SdkBridgeQVSDKV7.dispatchCmd: ${name} callback not found!`);
  }

  /** Answers the text to send in place of the given one: it carries the callback's number. */
  static registerSerialCallback(
    userData: UserData | undefined,
    callback: SdkCallback | null | undefined,
  ): UserData | undefined {
    if (typeof callback !== 'function') return userData;
    const members = Object.entries(parseRecord(userData)).filter(([, value]) => value !== null);
    const id = this.CALLBACK_SERIAL_ID++;
    this.serialId_2_callback.set(id, callback);
    return JSON.stringify(Object.fromEntries([...members, ['__serial_id__', id]]));
  }

  /** Each callback is called once. */
  static triggerSerialCallback(userData: UserData | undefined, result: any): void {
    const serial = parseRecord(userData).__serial_id__;
    const id = typeof serial === 'string' && serial.trim() ? Number(serial) : serial;
    if (typeof id !== 'number' || Number.isNaN(id)) {
      console.warn('SdkBridgeQVSDKV7.triggerSerialCallback callback not found!', -1, userData);
      return;
    }
    const callback = this.serialId_2_callback.get(id);
    this.serialId_2_callback.delete(id);
    if (typeof callback === 'function') callback(result);
    else console.warn('SdkBridgeQVSDKV7.triggerSerialCallback callback not a function!', id, userData);
  }

  /** Without data the request has no such member; members that are `undefined` are left out. */
  protected static call(cmd: string, data?: unknown): void {
    this.debug(`SdkBridgeQVSDKV7 ${cmd.slice('/c/'.length)}`);
    this.sendMsgToSdk(data === undefined ? { cmd } : { cmd, data });
  }

  /** Sends a request whose result somebody may wait for. */
  protected static ask(
    cmd: string,
    data: { userData: UserData | undefined; [more: string]: unknown },
    callback: SdkCallback | null | undefined,
  ): void {
    this.call(cmd, { ...data, userData: this.registerSerialCallback(data.userData, callback) });
  }

  protected static debug(text: string, name = '', value?: unknown): void {
    if (this.DEBUG) console.log(text, name, value === undefined ? '' : `data: ${maskTokens(value)}`);
  }
}

/** The object or list that a JSON text holds; a text that holds none counts as empty. */
export function parseRecord(text: unknown): Record<string, any> {
  if (typeof text !== 'string') return {};
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value !== null ? (value as Record<string, any>) : {};
  } catch {
    return {};
  }
}
