import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';

/** Marks a node of a prefab. */
export class EMPTY_COMPONENT extends Component {}

registerComponent('EMPTY_COMPONENT', EMPTY_COMPONENT);
