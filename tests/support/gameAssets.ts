import { allResources } from '../../content/pack';
import type { HeadlessHost } from '../../src/platform/headless/startHeadless';

const RESOURCES = allResources();

/** Fonts and materials may be the browser's own. All else that the content lacks is an error. */
export function makeUpLikeTheBrowser({ assets }: HeadlessHost): void {
  const load = assets.load.bind(assets);
  assets.load = (path, kind, answer) => {
    const bOwn = (kind === 'font' || kind === 'material') && !RESOURCES.some((one) => one.path === path);
    if (bOwn) assets.add(path, {});
    load(path, kind, answer);
  };
}

/** The game's assets as the browser hands them over. Pictures and sounds have only a size and a length. */
export function freshAssets(): Record<string, unknown> {
  const files: Record<string, unknown> = {};
  for (const resource of RESOURCES) {
    const { path, kind, size, parts = {} } = resource;
    if (kind === 'drawing') files[path] = { width: size?.[0], height: size?.[1] };
    else if (kind === 'sound') files[path] = { duration: 1 };
    else files[path] = () => (kind === 'binary' ? resource.data : structuredClone(resource.data));
    for (const [name, { rect }] of Object.entries(parts)) files[name] = { width: rect[2], height: rect[3] };
  }
  return files;
}
