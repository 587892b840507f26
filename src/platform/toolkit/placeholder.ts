import { GController } from './GController';
import { GTransition } from './GTransition';
import { addressOfClass, kindOfClass, type ObjectKind } from './kinds';
import type { ChildForm, ComponentForm } from './PackageForm';

/** What a view tells of the component that it needs. */
export interface ViewBindings {
  /** Names and classes of the children, controllers and transitions that it binds. */
  readonly children: readonly { readonly key: string; readonly kind: unknown }[];
  /** The view's own class: a label or bar gets its title and bar. */
  readonly viewClass?: unknown;
  /** Row addresses of its lists. */
  readonly rows?: Readonly<Record<string, string>>;
  /** Page names of its controllers. Without them every page that is asked for exists. */
  readonly pages?: Readonly<Record<string, readonly string[]>>;
  readonly size?: readonly [number, number];
}

type Size = readonly [width: number, height: number];

/**
 * Used where no size is found through an address. A child without a kind counts as a component,
 * 100 by 48.
 */
const SIZES: Readonly<Record<ObjectKind, Size>> = {
  object: [40, 40],
  image: [72, 72],
  movieclip: [72, 72],
  graph: [72, 36],
  loader: [72, 72],
  group: [0, 0],
  text: [220, 34],
  richtext: [460, 34],
  input: [320, 48],
  component: [100, 48],
  list: [640, 260],
  label: [200, 40],
  button: [200, 60],
  progress: [300, 24],
  slider: [300, 32],
  combo: [200, 48],
  scrollbar: [12, 100],
};
const GAP = 8;
/**
 * Limits only the width worked out from the area. A wider child or a given size still goes beyond
 * it.
 */
const MOST_WIDTH = 680;
const MOST_HEIGHT = 1180;

/**
 * A plain component with everything that a view binds, laid out line by line. Children that `given` places stay as they are;
 * what it says of others, such as the row of a list, is taken over.
 */
export function placeholderForm(
  name: string,
  { children, viewClass, rows, pages, size }: ViewBindings,
  sizeOfAddress: (url: string) => Size | undefined,
  given: ComponentForm = { name },
): ComponentForm {
  const controllers: Record<string, string[]> = {};
  const transitions: ComponentForm['transitions'] = {};
  const made: ChildForm[] = [];
  // A child without a name cannot be matched to a binding, so it is kept here even when it has no
  // box.
  const placed = (given.children ?? []).filter((child) => child.box || !child.name);
  const hints = new Map((given.children ?? []).map((child) => [child.name, child]));
  // Names nested inside placed children count as present, so a binding to one of them does not
  // make a second child.
  const within = new Set(placed.flatMap((child) => namesBelow(child)));
  for (const { key, kind: boundClass } of children) {
    // Without page names the controller still gets an entry, with an empty list.
    if (boundClass === GController) controllers[key] = [...(pages?.[key] ?? [])];
    else if (boundClass === GTransition) transitions[key] = { length: 0.2 };
    else if (!hints.get(key)?.box && !within.has(key))
      made.push({ ...childOf(key, boundClass, rows?.[key]), ...hints.get(key) });
  }
  const type = viewClass ? kindOfClass(viewClass) : 'component';
  if (type === 'label' || type === 'button') made.push({ name: 'title', kind: 'text', text: '' });
  if (type === 'progress') made.push({ name: 'bar', kind: 'graph', fill: '#4caf50' });

  // Same order as `made`: the layout below pairs the two by index.
  const boxes = made.map(
    (child): Size => (child.src ? sizeOfAddress(child.src) : undefined) ?? SIZES[child.kind ?? 'component'],
  );
  // Each child's area includes one gap on both axes. A button (200 by 60) and a text (220 by 34)
  // give 208 * 68 + 228 * 42 = 23720. The root times 1.1 is about 169, less than the widest child,
  // so the width becomes 220 + 16 = 236.
  const area = boxes.reduce((sum, [w, h]) => sum + (w + GAP) * (h + GAP), 0);
  const widest = Math.max(80, ...boxes.map(([w]) => w));
  const width: number =
    size?.[0] ?? given.size?.[0] ?? Math.max(widest, Math.min(MOST_WIDTH, Math.sqrt(area) * 1.1)) + 2 * GAP;
  let x = GAP;
  // The 18 clears the name text of the frame, which starts at 2 and is 16 high. With placed
  // children there is no frame text to match, and the lines start below the given height instead.
  let y = GAP + 18 + (placed.length ? (given.size?.[1] ?? 0) : 0);
  let line = 0;
  made.forEach((child, i) => {
    const [w, h] = boxes[i];
    // The first test keeps a child that is wider than the whole from leaving an empty line before
    // it. In the example above the text would end at 216 + 220 + 8 = 444, past 236, so it moves to
    // x 8, y 26 + 60 + 8 = 94.
    if (x > GAP && x + w + GAP > width) {
      x = GAP;
      y += line + GAP;
      line = 0;
    }
    // The outlines below copy this box, so they can be made only after this loop.
    child.box = [Math.round(x), Math.round(y), w, h];
    x += w + GAP;
    line = Math.max(line, h);
  });
  // In the example, 94 + 34 + 8 = 136. With nothing made, the height is at least 48.
  const height: number = size?.[1] ?? Math.max(given.size?.[1] ?? 0, made.length ? y + line + GAP : 48);
  // What is empty at first is seen by its outline.
  const outlines = made.flatMap((child): ChildForm[] =>
    ['image', 'loader', 'list', 'input'].includes(child.kind ?? '')
      ? [{ kind: 'graph', box: child.box, fill: '#ffffff0a', line: ['#ffffff22', 1], radius: 6 }]
      : [],
  );
  const frame: ChildForm[] = placed.length
    ? []
    : [
        {
          kind: 'graph',
          box: [0, 0, width, height],
          fill: '#2b2033f2',
          line: ['#8f6532', 1.5],
          radius: 8,
          follow: 'fill',
        },
        { kind: 'text', box: [GAP, 2, width - 2 * GAP, 16], text: name, fontSize: 12, color: '#c3b09a' },
      ];
  // Order matters: `given` may replace the type and scrolling, while the name, size and merged
  // lists after it win. A height over 1180 is cut to that and scrolls vertically unless `given`
  // says otherwise.
  return {
    type: type === 'component' || type === 'list' ? undefined : (type as ComponentForm['type']),
    scroll: height > MOST_HEIGHT ? 'vertical' : undefined,
    ...given,
    name,
    size: [Math.round(width), Math.round(Math.min(height, MOST_HEIGHT))],
    controllers: { ...controllers, ...given.controllers },
    transitions: { ...transitions, ...given.transitions },
    children: [...frame, ...placed, ...outlines, ...made],
  };
}

function childOf(name: string, boundClass: unknown, row: string | undefined): ChildForm {
  // A class with an address needs only its name and source; kind and look come from that
  // component.
  const src = addressOfClass(boundClass);
  if (src) return { name, src };
  const kind = kindOfClass(boundClass);
  const text = name.replace(/^cc_/i, '');
  switch (kind) {
    case 'text':
    case 'richtext':
      return { name, kind, text, fontSize: 22, color: '#f6ead4' };
    case 'button':
    case 'label':
    case 'combo':
      return { name, kind, text, fontSize: 22 };
    case 'input':
      return { name, kind, prompt: text, fontSize: 22 };
    case 'graph':
      return { name, kind, fill: '#ffffff22', radius: 4 };
    case 'list':
      return { name, kind, row, scroll: 'vertical', gap: 6 };
    // The empty list matters: `skinOf` gives a plain component a form only when `children` is
    // present.
    case 'component':
      return { name, kind, children: [] };
    default:
      return { name, kind };
  }
}

function namesBelow({ children = [] }: ChildForm): (string | undefined)[] {
  return children.flatMap((child) => [child.name, ...namesBelow(child)]);
}
