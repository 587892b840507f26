import { links } from '../../core/links';
import { WillResetRecordManager } from '../../core/WillResetRecordManager';
import type { GObject } from '../../platform/toolkit/GObject';
import type { Panel } from '../views/viewTypes';

type Point = Readonly<{ x: number; y: number; z?: number }>;
/** A true answer keeps the prompt open. */
export type PromptCallback = (() => unknown) | null | undefined;

export interface GotItem {
  itemId: string;
  amount: number;
  param?: any;
}
const unbuilt = (): never => {
  throw new Error('unbuilt');
};

/** Short feedback on the screen, from everywhere in the game. */
export class mgrTip extends WillResetRecordManager {
  /** Colours as "#rrggbb". */
  static showMsgTip(
    _text: string,
    _startPosition?: Point | null,
    _color?: string,
    _strokeColor?: string,
  ): void {
    unbuilt();
  }
  static alertPrompt0(_title: string, _content: string): Panel | undefined {
    return unbuilt();
  }
  static alertPrompt(
    _title: string,
    _content: string,
    _button: string,
    _callback?: PromptCallback,
  ): Panel | undefined {
    return unbuilt();
  }
  static alertPrompt2(
    _title: string,
    _content: string,
    _button1: string,
    _button2: string,
    _callback1?: PromptCallback,
    _callback2?: PromptCallback,
  ): Panel | undefined {
    return unbuilt();
  }
  static addGotItemTip(_itemId: string, _amount: number, _param?: any): void {
    unbuilt();
  }
  static addGotItemTips(_items: readonly GotItem[]): void {
    unbuilt();
  }
  static addGotItemTipsInArr(_items: readonly (readonly [string, number, any?])[]): void {
    unbuilt();
  }
  static isShowingGotItem(): boolean {
    return unbuilt();
  }
  static registerFightPowerOffsetY(_key: string, _offset?: number | null): void {
    unbuilt();
  }
  static showFightPower(_oldPower: number, _newPower: number): void {
    unbuilt();
  }
  static showSettlementSkeleton(_success: boolean, _offsetY = 0): void {
    unbuilt();
  }
  /** From one point of the whole interface to another. */
  static itemFlyTo(_icon: string, _from: Point, _to: Point, _label: string, _endScale?: Point): void {
    unbuilt();
  }
  static addRedPoint(
    _target: GObject | null | undefined,
    _amount = 1,
    _offsetX = -10,
    _y = 10,
    _scale = 1,
    _pulse = false,
  ): any {
    return unbuilt();
  }
  static showItemDetail(_itemId: string, _onJump?: () => void): void {
    unbuilt();
  }
  static checkCostEnough(_costs: readonly (readonly [string, number])[], _onJump?: () => void): boolean {
    return unbuilt();
  }
  static showItemNotEnought(_itemId: string, _onJump?: () => void): void {
    unbuilt();
  }
  static showLocalEffect(_prefab: string, _parent: GObject, _offset?: Point, _lifeS = -1, _scale = 1): void {
    unbuilt();
  }
  static showEffect(_prefab: string, _parent: GObject, _offset?: Point, _lifeS = -1, _scale = 1): void {
    unbuilt();
  }
}

links.mgrTip = mgrTip;
