/*
 * Draws a coloured rim behind a figure by repeating its quads eight times, each copy moved a
 * little outwards. `Rim.of` picks the colour from the material, or gives no rim; `paint` then
 * keeps one rim patch for each patch of the figure and copies place, texture and corners into it
 * on each call. It has to run before the figure's own patches are put, or the rim would cover
 * them.
 */
import type { Material } from '../../engine/Material';
import { Color } from '../../math/Color';
import type { Canvas } from './Layers';
import { packColor } from './look';
import { Patch } from './Patch';

/** The colour of the rim, by what follows "Glow-" in a material's name. Other materials have no rim. */
const COLORS: Readonly<Record<string, Color>> = {
  shine: new Color(255, 220, 90),
  'shine-blood': new Color(235, 40, 60),
  'shine-elec': new Color(190, 130, 255),
  'shine-fire': new Color(255, 130, 40),
  'shine-poison': new Color(170, 240, 60),
  'shine-ice': new Color(130, 230, 255),
  chaos: new Color(200, 40, 220),
};
const WIDTH = 5;
/**
 * Steps of 45 degrees on a circle of radius 5: (5, 0), then about (3.54, 3.54), then (0, 5).
 */
const SHIFTS = Array.from({ length: 8 }, (_, i) => ({
  x: WIDTH * Math.cos((i * Math.PI) / 4),
  y: WIDTH * Math.sin((i * Math.PI) / 4),
}));

/** The coloured light around a figure: its quads once more in each direction, all of one colour. */
export class Rim {
  private readonly patches: Patch[] = [];

  private constructor(private readonly glow: number) {}

  static of(material: Material | null | undefined): Rim | undefined {
    if (!material?.isOverlay) return undefined;
    const name = material.path || material.name;
    // `Glow-shine-fire` leaves `shine-fire`; a name that is not in the table gives no rim.
    const color = COLORS[name.slice(name.indexOf('Glow-') + 'Glow-'.length)];
    return color && new Rim(packColor(color));
  }

  paint(figure: readonly Patch[], canvas: Canvas): void {
    for (const [i, source] of figure.entries()) {
      const patch = (this.patches[i] ??= new Patch(source.texture));
      const { a, b, c, d, tx, ty, texture, color } = source;
      // The new values reach the batch because `setQuads` in `copyShifted` marks the patch dirty.
      Object.assign(patch, { a, b, c, d, tx, ty, texture, color, glow: this.glow });
      copyShifted(source, patch);
      canvas.put(patch);
    }
  }
}

function copyShifted({ attributeSize: corners, positions, uvs, colors }: Patch, patch: Patch): void {
  patch.colors ??= new Uint32Array(0);
  patch.setQuads((corners / 4) * SHIFTS.length);
  for (const [copy, { x, y }] of SHIFTS.entries()) {
    // With 12 corners in the figure, copy 2 fills corners 24 to 35.
    for (let from = 0, to = copy * corners; from < corners; from++, to++) {
      patch.positions[to * 2] = positions[from * 2] + x;
      patch.positions[to * 2 + 1] = positions[from * 2 + 1] + y;
      patch.uvs[to * 2] = uvs[from * 2];
      patch.uvs[to * 2 + 1] = uvs[from * 2 + 1];
      patch.colors[to] = colors?.[from] ?? 0xffffffff;
    }
  }
}
