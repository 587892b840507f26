import type { GObject } from '../../platform/toolkit/GObject';
import type { BoundChild, ViewClass } from '../view';
import type { FguiViewLayer } from './FguiViewLayer';

/** What a view was made with. */
export type ViewContext = Record<string, any>;

/** What the view manager knows of every view. */
export interface View {
  readonly viewName: string;
  readonly viewType: string;
  readonly context: ViewContext;
  readonly bCallerValid: boolean;
  _getResourceName(): string;
  _getResourceBindingConfig(): readonly BoundChild[];
}

/** What it calls of panels. */
export interface Panel extends View, GObject {
  readonly bClosing: boolean;
  isResourceLoaded(): boolean;
  show(): void;
  hide(): void;
  isHideAllBottomPanel(): boolean;
  getFguiViewLayer(): FguiViewLayer;
  open(bImmediately?: boolean, onOpened?: PanelCallback, onBeforeOpen?: PanelCallback): void;
  close(bImmediately?: boolean): void;
  onClose(callback: () => void): this;
  adapterResolution(): void;
}
export type PanelCallback = ((panel: any) => void) | null;

/** What `@view` adds to a class is there at run time only: see `declarationOf`. */
export type ViewClassOf<T> = new (context?: any) => T;
export const declarationOf = (viewClass: unknown): ViewClass => viewClass as ViewClass;
