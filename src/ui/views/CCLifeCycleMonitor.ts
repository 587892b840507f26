import { Component } from '../../platform/engine/Component';

/** Lends its node's turns in the frame to a view. */
export class CCLifeCycleMonitor extends Component {
  view: { onLoad(): void; update(dt: number): void; lateUpdate(dt: number): void } | undefined;

  override onLoad(): void {
    this.view?.onLoad();
  }
  override update(dt: number): void {
    this.view?.update(dt);
  }
  override lateUpdate(dt: number): void {
    this.view?.lateUpdate(dt);
  }
}
