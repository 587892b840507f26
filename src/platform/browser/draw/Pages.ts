import { Texture as PixiTexture, type Renderer, TextureSource, type WebGLRenderer } from 'pixi.js';

const SIZE = 2048;
const STEP = 8;
/** A clear column and row behind each picture: what lay there before would show at its edge while it is scaled. */
export const GAP = 1;

interface Span {
  x: number;
  width: number;
}
interface Shelf {
  readonly y: number;
  readonly height: number;
  free: Span[];
}

/** A place on a page, in pixels. */
export interface Region {
  readonly page: Page;
  readonly shelf: Shelf;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

class Page {
  readonly texture: PixiTexture;
  readonly shelves: Shelf[] = [];
  private used = 0;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    const source = new TextureSource({ width, height, label: 'page', autoGarbageCollect: false });
    this.texture = new PixiTexture({ source });
  }

  take(width: number, height: number): Region | null {
    const rows = Math.ceil(height / STEP) * STEP;
    for (const shelf of this.shelves) {
      // A little air above is better than a new shelf.
      if (shelf.height < rows || shelf.height > rows * 1.5 + STEP) continue;
      const span = shelf.free.find((one) => one.width >= width);
      if (span) return this.cut(shelf, span, width, height);
    }
    if (this.used + rows > this.height || width > this.width) return null;
    const shelf: Shelf = { y: this.used, height: rows, free: [{ x: 0, width: this.width }] };
    this.used += rows;
    this.shelves.push(shelf);
    return this.cut(shelf, shelf.free[0], width, height);
  }

  private cut(shelf: Shelf, span: Span, width: number, height: number): Region {
    const { x } = span;
    span.x += width;
    span.width -= width;
    if (!span.width) shelf.free = shelf.free.filter((one) => one !== span);
    return { page: this, shelf, x, y: shelf.y, width, height };
  }
}

/** Many small pictures made by the program itself, such as texts, on a few large textures, so that they batch. */
export class Pages {
  /** Counts how often the graphics card has lost all pictures. */
  generation = 0;
  private pages: Page[] = [];

  constructor(private readonly renderer: Renderer) {
    renderer.runners.contextChange.add({ contextChange: () => this.forget() });
  }

  get first(): Page | undefined {
    return this.pages[0];
  }

  /** Places the upper left part of a drawing surface on a page. The surface must be clear for a GAP beyond it. */
  add(
    surface: OffscreenCanvasRenderingContext2D | CanvasRenderingContext2D,
    width: number,
    height: number,
  ): Region {
    const region = this.place(width + GAP, height + GAP);
    const points = surface.getImageData(0, 0, region.width, region.height);
    const { texture, gl } = this.renderer as WebGLRenderer;
    // Bound anew, so that PixiJS makes its first unit the active one.
    texture.bindSource(PixiTexture.EMPTY.source, 0);
    texture.bindSource(region.page.texture.source, 0);
    const premultiplies = gl.getParameter(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    const { x, y, width: columns, height: rows } = region;
    gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, columns, rows, gl.RGBA, gl.UNSIGNED_BYTE, points.data);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, premultiplies);
    return { ...region, width, height };
  }

  remove({ shelf, x, width }: Region): void {
    const free = [...shelf.free, { x, width: width + GAP }].sort((a, b) => a.x - b.x);
    shelf.free = [];
    for (const span of free) {
      const last = shelf.free[shelf.free.length - 1];
      if (last && last.x + last.width === span.x) last.width += span.width;
      else shelf.free.push({ ...span });
    }
  }

  private place(width: number, height: number): Region {
    for (const page of this.pages) {
      const region = page.take(width, height);
      if (region) return region;
    }
    const page = new Page(Math.max(SIZE, width), Math.max(SIZE, Math.ceil(height / STEP) * STEP));
    this.pages.push(page);
    return page.take(width, height)!;
  }

  private forget(): void {
    if (!this.pages.length) return;
    this.pages = [];
    this.generation++;
  }
}
