import type { SceneNode } from './SceneNode';

/** An event that is sent to a node and, when it bubbles, on to the nodes above. */
export class NodeEvent {
  /** The node it was sent to. */
  target: SceneNode | null = null;
  /** The node that is handling it now. */
  currentNode: SceneNode | null = null;
  stopped = false;

  constructor(
    public type: string,
    public bubbles = false,
  ) {}

  /** No node further up gets it. */
  stopPropagation(): void {
    this.stopped = true;
  }

  /** Ready to be sent again. */
  reset(type = this.type, bubbles = this.bubbles): this {
    this.type = type;
    this.bubbles = bubbles;
    this.target = null;
    this.currentNode = null;
    this.stopped = false;
    return this;
  }
}
