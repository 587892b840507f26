/*
 * Holds the drawn layouts against the code that uses them. On import, the `fgui/` packages go into
 * the toolkit and the view classes are registered; both tests then look addresses up in the shared
 * `items`. The first test goes from each view's bindings to its layout, the second from each
 * layout to what it names. Both gather faults as strings and expect an empty list, so that one run
 * reports them all.
 */
import { expect, test } from 'vitest';
import { GController } from '../../src/platform/toolkit/GController';
import { GList } from '../../src/platform/toolkit/GList';
import { GTransition } from '../../src/platform/toolkit/GTransition';
import { GUIObjectFactory } from '../../src/platform/toolkit/GUIObjectFactory';
import { classOfKind } from '../../src/platform/toolkit/kinds';
import type {
  AssetForm,
  ChildForm,
  ComponentForm,
  PackageForm,
} from '../../src/platform/toolkit/PackageForm';
import { items } from '../../src/platform/toolkit/packages';
import { UIPackage } from '../../src/platform/toolkit/UIPackage';
import '../../src/ui/controls/installControls';
import type { BoundChild } from '../../src/ui/view';
import { _AutoExportView } from '../../src/ui/views/_AutoExportView';
import { takesClicks } from '../../src/ui/views/bindChildren';
import { declarationOf } from '../../src/ui/views/viewTypes';
import { allResources } from '../pack';

const RESOURCES = allResources();
/**
 * The keys of `parts` count as paths too, so a layout may name a part of a resource directly.
 */
const PATHS = new Set(RESOURCES.flatMap(({ path, parts = {} }) => [path, ...Object.keys(parts)]));
const PACKAGES = RESOURCES.filter(({ path }) => path.startsWith('fgui/')).map(
  ({ data }) => data as PackageForm,
);
// This has to come before the tests, whose lookups read `items` and the registered classes.
for (const form of PACKAGES) UIPackage.add(form);
_AutoExportView.registerViewClass();

type Holder = Pick<ComponentForm, 'children' | 'controllers' | 'transitions'>;

const componentAt = (url = ''): ComponentForm | undefined =>
  items.get(url)?.kind === 'component' ? (items.get(url)!.form as ComponentForm) : undefined;

/** The children, with those of the components that are written out among them. */
const writtenIn = ({ children = [] }: Holder): ChildForm[] =>
  children.flatMap((child) => [child, ...writtenIn(child)]);

/** The component and the plain ones that it holds: a view finds its children in all of them. */
function lookedThrough(form: ComponentForm): ComponentForm[] {
  // The search stops at a component with a class of its own in `extensions`; only plain ones are
  // opened further.
  const plain = writtenIn(form).filter(({ src }) => src && !GUIObjectFactory.extensions.has(src));
  // A plain component that is placed twice is listed twice, so a child bound inside it counts as
  // drawn twice.
  return [form, ...plain.flatMap(({ src }) => componentAt(src) ?? []).flatMap(lookedThrough)];
}

/**
 * A known `src` outweighs `kind`. Without either, a child with `text`, even an empty one, is a
 * text, and any other is a component.
 */
function classOf({ src, kind, text }: ChildForm) {
  const item = src && items.get(src);
  return item
    ? GUIObjectFactory.classOf(item)
    : classOfKind(kind ?? (text === undefined ? 'component' : 'text'));
}

/**
 * The comparison is needed beside `instanceof`, because a class's own prototype is not an instance
 * of that class.
 */
const isA = (found: { prototype: unknown }, wanted: BoundChild['kind']) =>
  found === wanted || found.prototype instanceof wanted;

function misfitOf(bound: BoundChild, forms: readonly ComponentForm[]): string | undefined {
  const { key, kind, handler, row, pages } = bound;
  if (kind === GTransition) return forms.some((form) => form.transitions?.[key]) ? undefined : 'is not drawn';
  if (kind === GController) {
    // When several forms have a controller of this name, the last one in the list counts, not the
    // outermost.
    const drawn = forms.findLast((form) => form.controllers?.[key])?.controllers?.[key];
    if (!drawn) return 'is not drawn';
    if (pages === undefined) return 'is to be bound with pages(…)';
    // A number asks for at least that many pages: two drawn pages fit 2 but not 3. A list asks for
    // names, in whatever order.
    const bFits =
      typeof pages === 'number' ? drawn.length >= pages : pages.every((page) => drawn.includes(page));
    return bFits ? undefined : `has the pages ${drawn}, but its view asks for ${pages}`;
  }
  const [child, twin] = forms.flatMap(writtenIn).filter(({ name }) => name === key);
  if (!child) return 'is not drawn';
  if (twin) return 'is drawn twice';
  if (!isA(classOf(child), kind)) return `is a ${classOf(child).name}, but is bound as a ${kind.name}`;
  if (handler && !takesClicks(bound))
    return `would never call ${handler}: it is neither a GButton nor named "button…"`;
  if (kind !== GList) return undefined;
  if (!row) return 'is to be bound with listOf(…)';
  return isA(classOf({ src: child.row }), row)
    ? undefined
    : `has rows of ${child.row}, which is no ${row.name}`;
}

test('every view has a drawn layout, with each child, page and row that it binds', () => {
  const faults = _AutoExportView.built.flatMap((viewClass) => {
    const url = declarationOf(viewClass).getResourceName();
    const bindings: BoundChild[] = viewClass.prototype._getResourceBindingConfig();
    if (url.startsWith('scene/')) {
      // `JSON.stringify` gives undefined for a scene that is not found, which the next check
      // catches. Names are then sought as quoted text, so kinds and pages are not compared for
      // scenes.
      const scene = JSON.stringify(
        RESOURCES.find(({ path }) => path === url.replace('scene/', 'scenes/'))?.data,
      );
      if (!scene) return [`${url} is not drawn`];
      return bindings
        .filter(({ key }) => !scene.includes(`"${key}"`))
        .map(({ key }) => `${url}: ${key} is not drawn`);
    }
    const form = componentAt(url);
    if (!form) return [`${url} is not drawn`];
    return bindings.flatMap((bound) => {
      const misfit = misfitOf(bound, lookedThrough(form));
      return misfit ? `${url}: ${bound.key} ${misfit}` : [];
    });
  });
  expect(faults).toEqual([]);
  // Without this, an empty list of views would pass, having no faults to show.
  expect(_AutoExportView.built.length).toBeGreaterThan(40);
});

/** What a component names and the content lacks. */
function looseEndsOf(form: ComponentForm): string[] {
  const children = writtenIn(form);
  // The component itself goes first, since it can name addresses of its own, such as scroll bars.
  const addresses = [form as ChildForm, ...children].flatMap(
    ({ src, url, icon, row, rows = [], gears, scroll }) => [
      src,
      url,
      icon,
      row,
      ...rows.flatMap((one) => [one.src, one.icon]),
      ...Object.values(gears?.icon?.pages ?? {}),
      ...(typeof scroll === 'object'
        ? [scroll.verticalBar, scroll.horizontalBar, scroll.header, scroll.footer]
        : []),
    ],
  );
  // Brings both shapes of gear to controller and page pairs: `show` of ['ctrl', 'goods', 'boxes']
  // yields ctrl with goods and ctrl with boxes. The other gears name their controller in `by` and
  // their pages as keys.
  const pages = children.flatMap(({ gears: { show, show2, any, ...values } = {} }) =>
    [show, show2, ...Object.values(values).map(({ by, pages }) => [by, ...Object.keys(pages)])].flatMap(
      ([controller, ...named] = []) => named.map((page) => [controller!, page]),
    ),
  );
  // Masks, groups and transition targets refer to children by name, so each must match a child
  // written in this same component.
  const names = [
    form.mask,
    ...children.map(({ group }) => group),
    ...Object.values(form.transitions ?? {}).flatMap(({ tracks = [] }) => tracks.map(({ target }) => target)),
  ];
  return [
    ...addresses.filter((address) => address && !items.has(address) && !PATHS.has(address)),
    ...pages
      .filter(([controller, page]) => !form.controllers?.[controller]?.includes(page))
      .map((both) => both.join('.')),
    ...names.filter((name) => name && !children.some((child) => child.name === name)),
  ] as string[];
}

test('every picture, component, page and child that a layout names is there, and only once', () => {
  const faults = PACKAGES.flatMap(({ name, items: forms }) =>
    forms.flatMap((form, i) => {
      const url = `ui://${name}/${form.name}`;
      // The first form of a name passes; each later one is reported as a duplicate and not looked
      // into.
      if (forms.findIndex((other) => other.name === form.name) < i) return `${url} is there twice`;
      // An asset with neither `file` nor `frames` falls back to the words "a file", which then
      // complete the message.
      const { file = 'a file', frames = [file] } = form as AssetForm;
      const lacking = componentAt(url)
        ? looseEndsOf(form as ComponentForm)
        : frames.filter((path) => !PATHS.has(path));
      return lacking.map((what) => `${url} lacks ${what}`);
    }),
  );
  expect(faults).toEqual([]);
});
