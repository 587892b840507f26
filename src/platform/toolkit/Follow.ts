/*
 * Ties edges of one object to edges of its parent or of siblings. The constructor reads a form
 * into pins, each with the coordinate at which its target edge stood, and enters itself among the
 * followers of each target. On apply every pin is measured again, and the differences become one
 * shift and one growth for each axis. Only differences are written, never absolute places.
 */
import type { GObject } from './GObject';
import type { FollowEdges, FollowForm } from './PackageForm';

/**
 * A "stay" edge has no target and always measures 0. With "width", a parent's right edge that
 * moves by 20 gives shift(0, 20), so the left edge holds and the width grows by 20.
 */
const SHORT_FORMS: Readonly<Record<string, FollowEdges>> = {
  fill: { left: 'left', right: 'right', top: 'top', bottom: 'bottom' },
  center: { center: 'center', middle: 'middle' },
  bottom: { bottom: 'bottom' },
  right: { right: 'right' },
  width: { left: 'stay', right: 'right' },
  height: { top: 'stay', bottom: 'bottom' },
};

type Edge = 'left' | 'right' | 'center' | 'top' | 'bottom' | 'middle' | 'width' | 'height';

interface Pin {
  readonly own: Edge;
  readonly of: GObject | undefined;
  readonly edge: Edge;
  last: number;
}

/**
 * Lets edges of an object follow edges of its parent or of another child. They keep the distance that they have,
 * so a place that the program gave in the meantime stays.
 */
export class Follow {
  private readonly pins: Pin[] = [];

  constructor(
    private readonly owner: GObject,
    form: FollowForm,
  ) {
    // The owner must already have its parent, and named siblings must be there too: a name that
    // isn't found leaves the pin without a target, which then acts like "stay".
    const parent = owner.parent!;
    const edges = typeof form === 'string' ? SHORT_FORMS[form] : form;
    const targets = new Set<GObject>();
    for (const [own, text] of Object.entries(edges) as [Edge, string][]) {
      // "panel.right" gives the child "panel" and the edge "right"; plain "right" has no dot and
      // means the parent. For width and height the whole text is the name.
      const dot = text.lastIndexOf('.');
      const byName = own === 'width' || own === 'height' ? text : text.slice(0, Math.max(0, dot));
      const of = text === 'stay' ? undefined : byName ? parent.getChild(byName) : parent;
      const edge = own === 'width' || own === 'height' ? own : (text.slice(dot + 1) as Edge);
      const pin: Pin = { own, of, edge, last: 0 };
      pin.last = this.place(pin);
      this.pins.push(pin);
      if (of) targets.add(of);
    }
    for (const target of targets) (target.followers ??= []).push(this);
  }

  apply(): void {
    const moved: Partial<Record<Edge, number>> = {};
    let any = false;
    for (const pin of this.pins) {
      const now = this.place(pin);
      moved[pin.own] = now - pin.last;
      if (now !== pin.last) any = true;
      // Stored before the early return, so that a move is counted only once.
      pin.last = now;
    }
    const { owner } = this;
    if (!any || owner.isDisposed) return;
    const [dx, dw] = shift(moved.left, moved.right, moved.center, moved.width);
    const [dy, dh] = shift(moved.top, moved.bottom, moved.middle, moved.height);
    if (dw || dh) owner.setSize(owner.width + dw, owner.height + dh);
    // An anchor lies inside the object, so it moves with its share of the new size.
    const ax = owner.pivotAsAnchor ? owner.pivotX * dw : 0;
    const ay = owner.pivotAsAnchor ? owner.pivotY * dh : 0;
    owner.setPosition(owner.x + dx + ax, owner.y + dy + ay);
  }

  private place({ of, edge }: Pin): number {
    if (!of) return 0;
    // Children's coordinates start at the parent's corner, so the parent's own place must not
    // count.
    const inside = of === this.owner.parent;
    switch (edge) {
      case 'left':
        return inside ? 0 : of.left;
      case 'top':
        return inside ? 0 : of.top;
      case 'right':
        return (inside ? 0 : of.left) + of.width;
      case 'bottom':
        return (inside ? 0 : of.top) + of.height;
      case 'center':
        return (inside ? 0 : of.left) + of.width / 2;
      case 'middle':
        return (inside ? 0 : of.top) + of.height / 2;
      case 'width':
        return of.width;
      case 'height':
        return of.height;
    }
  }
}

/** How far the near edge moves and the length grows. */
function shift(near?: number, far?: number, middle?: number, length = 0): [number, number] {
  // Near by 10 and far by 30 gives a shift of 10 and a growth of 20.
  if (near !== undefined && far !== undefined) return [near, far - near];
  // Growth already pushes the far edge: far by 30 with a growth of 8 shifts by 22 only. A middle
  // that moves by 10 with a growth of 4 shifts by 8, as half the growth lies on either side.
  const by = near ?? (far === undefined ? (middle ?? 0) : far - length);
  return [middle !== undefined && near === undefined && far === undefined ? by - length / 2 : by, length];
}
