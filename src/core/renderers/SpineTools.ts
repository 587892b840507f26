const PAGE_LINES = 5;
const REGION_LINES = 7;

interface Page {
  info: string;
  regions: string[];
}

/** Cuts a skeleton's atlas text down to some pages, and to the regions whose names begin with "prefix/". */
export class SpineTools {
  /** The pages come in the order of the names; a name without a page is left out. */
  static sortAtlasTextByTextures(atlasText: string, textureNames: readonly string[], prefix: string): string {
    return textOf(pagesOf(atlasText, prefix), textureNames);
  }

  /** Also leaves out the textures that have no page. */
  static processDynamicTextureInfo<T>(
    textures: readonly T[],
    textureNames: readonly string[],
    atlasText: string,
    prefix: string,
  ): { textures: T[]; textureNames: string[]; atlasText: string } {
    const pages = pagesOf(atlasText, prefix);
    return {
      textures: textures.filter((_, i) => pages.has(textureNames[i])),
      textureNames: textureNames.filter((name) => pages.has(name)),
      atlasText: textOf(pages, textureNames),
    };
  }
}

function pagesOf(atlasText: string, prefix: string): Map<string, Page> {
  const lines = atlasText.replaceAll('\r', '').split('\n');
  const pages = new Map<string, Page>();
  let page: Page | undefined;
  let at = 0;
  const take = (count: number) => lines.slice(at, (at += count)).join('\n');
  while (at < lines.length) {
    const line = lines[at];
    if (line.endsWith('.png')) {
      page = { info: take(PAGE_LINES), regions: pages.get(line)?.regions ?? [] };
      pages.set(line, page);
    } else if (line.startsWith(`${prefix}/`)) {
      const region = take(REGION_LINES);
      page?.regions.push(region);
    } else at++;
  }
  return pages;
}

function textOf(pages: ReadonlyMap<string, Page>, names: readonly string[]): string {
  return names
    .flatMap((name) => pages.get(name) ?? [])
    .flatMap(({ info, regions }) => [info, ...regions, '\n'])
    .join('\n');
}
