import type { BoundChild, ViewClass } from '../view';
import type { PanelBase } from './PanelBase';

/** What a view was made with. */
export type ViewContext = Record<string, any>;

/** What the view manager knows of every view. */
export interface View {
  readonly viewName: string;
  readonly viewType: string;
  readonly context: object;
  readonly bCallerValid: boolean;
  _getResourceName(): string;
  _getResourceBindingConfig(): readonly BoundChild[];
}

/** Names `PanelBase` for modules that load before it. */
export type Panel = PanelBase;
export type PanelCallback = ((panel: any) => void) | null;

/** What `@view` adds to a class is there at run time only: see `declarationOf`. */
export type ViewClassOf<T> = new (context?: any) => T;
export const declarationOf = (viewClass: unknown): ViewClass => viewClass as ViewClass;
