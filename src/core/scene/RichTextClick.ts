import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';

export type LinkCallback = (param: string) => void;

/** Stands beside a rich text and hands the clicks on its links to one callback. */
export class RichTextClick extends Component {
  private _clickCallbacks: LinkCallback[] = [];

  /** Replaces the earlier callback. */
  addClickCallback(callback: LinkCallback): void {
    this._clickCallbacks = [callback];
  }

  /** The name that the links carry. */
  onClicked(_event: unknown, param: string): void {
    console.log('onClicked', param);
    for (const callback of this._clickCallbacks) callback(param);
  }
}

registerComponent('RichTextClick', RichTextClick);
