import { Component } from './Component';
import { registerComponent } from './componentRegistry';
import { drawnMembers } from './stored';

/** How opaque the node and all below it are, 0 to 255. */
export class Opacity2D extends Component {
  version = 0;
  declare opacity: number;
}

drawnMembers(Opacity2D, {
  opacity: 255,
});
registerComponent('Opacity2D', Opacity2D);
