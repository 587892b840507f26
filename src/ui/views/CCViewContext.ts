import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';

/** Gives the view that is bound to its node what the caller's context leaves out. */
export class CCViewContext extends Component {
  /** Names of the component's own properties that the context takes over. */
  getPropertyKeys(): readonly string[] {
    return [];
  }
}

registerComponent('CCViewContext', CCViewContext);
