/*
 * Teaches PixiJS to batch patches with more than a tint for each corner. packAttributes writes
 * every corner as eight words, makeGeometry tells the graphics card how to read them, and the two
 * shader texts turn them into pixels. These must agree on order and size, so a new word means a
 * change in all of them and in CORNER. Shaders are kept by their number of textures and shared
 * between batchers.
 */
import {
  type BatchableMeshElement,
  Batcher,
  Buffer,
  BufferUsage,
  ExtensionType,
  Geometry,
  GlProgram,
  getBatchSamplersUniformGroup,
  Shader,
} from 'pixi.js';
import type { Patch } from './Patch';

/** Words of one corner: x, y, u, v, colour, texture, glow, look. */
const CORNER = 8;

/** Packs patches. Beyond a colour that multiplies, each can glow, be grey, and cut out a shape. */
export class PaintBatcher extends Batcher {
  /**
   * PixiJS finds a batcher by this name, which elements give as their batcherName.
   */
  static extension = { type: [ExtensionType.Batcher], name: 'paint' } as const;

  override readonly name = 'paint';
  protected override readonly vertexSize = CORNER;
  override readonly geometry = makeGeometry();
  override readonly shader: Shader;

  constructor(options: { maxTextures: number }) {
    super(options);
    this.shader = shaderFor(options.maxTextures);
  }

  override packAttributes(
    element: BatchableMeshElement,
    floats: Float32Array,
    words: Uint32Array,
    index: number,
    textureId: number,
  ): void {
    const patch = element as unknown as Patch;
    const { a, b, c, d, tx, ty, positions, uvs, colors, color, glow } = patch;
    // The attribute is read as two 16-bit numbers, and the upper half is the second, which the
    // shader takes as aTexture.y. Texture 3 becomes 0x30000.
    const texture = textureId << 16;
    // One byte for each switch: grey in the lowest, then cutout, then snap, read as r, g and b of
    // aLook. Grey has to stay within 0 to 255, or it would spill into cutout.
    const look = patch.grey | (patch.cutout ? 0xff00 : 0) | (patch.snap ? 0xff0000 : 0);
    const end = patch.attributeSize * 2;
    for (let i = 0; i < end; i += 2) {
      const x = positions[i];
      const y = positions[i + 1];
      floats[index] = a * x + c * y + tx;
      floats[index + 1] = b * x + d * y + ty;
      floats[index + 2] = uvs[i];
      floats[index + 3] = uvs[i + 1];
      // i steps through pairs of numbers, so half of it is the corner's own number.
      words[index + 4] = colors ? multiply(color, colors[i >> 1]) : color;
      words[index + 5] = texture;
      words[index + 6] = glow;
      words[index + 7] = look;
      index += CORNER;
    }
  }
  override packQuadAttributes(): void {
    throw new Error('Patches are packed by their corners');
  }
}

/**
 * Multiplies two packed colours byte by byte, with red lowest. 128 times 128 gives 64.25, which
 * the bit operations cut to 64. The last shift makes the result unsigned again, as an alpha of 128
 * or more sets the sign bit.
 */
function multiply(one: number, other: number): number {
  if (one === 0xffffffff) return other;
  const r = ((one & 255) * (other & 255)) / 255;
  const g = (((one >>> 8) & 255) * ((other >>> 8) & 255)) / 255;
  const b = (((one >>> 16) & 255) * ((other >>> 16) & 255)) / 255;
  const a = ((one >>> 24) * (other >>> 24)) / 255;
  return (r | (g << 8) | (b << 16) | (a << 24)) >>> 0;
}

function makeGeometry(): Geometry {
  const buffer = new Buffer({
    data: new Float32Array(1),
    label: 'paint-corners',
    usage: BufferUsage.VERTEX | BufferUsage.COPY_DST,
    shrinkToFit: false,
  });
  // In bytes, 32 for a corner. Each offset below is the word's index in packAttributes times four,
  // so glow, word 6, lies at 24.
  const stride = CORNER * 4;
  return new Geometry({
    attributes: {
      aPosition: { buffer, format: 'float32x2', stride, offset: 0 },
      aUV: { buffer, format: 'float32x2', stride, offset: 8 },
      aColor: { buffer, format: 'unorm8x4', stride, offset: 16 },
      aTexture: { buffer, format: 'uint16x2', stride, offset: 20 },
      aGlow: { buffer, format: 'unorm8x4', stride, offset: 24 },
      aLook: { buffer, format: 'unorm8x4', stride, offset: 28 },
    },
    indexBuffer: new Buffer({
      data: new Uint32Array(1),
      label: 'paint-triangles',
      usage: BufferUsage.INDEX | BufferUsage.COPY_DST,
      shrinkToFit: false,
    }),
  });
}

/**
 * Places the corners and, where snap is set, rounds them to whole pixels: at a resolution of 800,
 * a clip position of 0.001 is pixel 400.4 and goes back to 400, which is 0. Colours leave here
 * multiplied by their alpha, as the fragment shader expects.
 */
const VERTEX = `
  in vec2 aPosition;
  in vec2 aUV;
  in vec4 aColor;
  in vec2 aTexture;
  in vec4 aGlow;
  in vec4 aLook;

  out vec2 vUV;
  out vec4 vColor;
  out float vTexture;
  out vec4 vGlow;
  out vec4 vLook;

  uniform mat3 uProjectionMatrix;
  uniform mat3 uWorldTransformMatrix;
  uniform vec2 uResolution;

  void main(void) {
    gl_Position = vec4((uProjectionMatrix * uWorldTransformMatrix * vec3(aPosition, 1.0)).xy, 0.0, 1.0);
    if (aLook.b > 0.5) {
      gl_Position.xy = floor((gl_Position.xy * 0.5 + 0.5) * uResolution + 0.5) / uResolution * 2.0 - 1.0;
    }
    vUV = aUV;
    vColor = vec4(aColor.rgb * aColor.a, aColor.a);
    vTexture = aTexture.y;
    vGlow = aGlow;
    vLook = aLook;
  }
`;

/**
 * Writes one branch for each texture, because GLSL ES does not let a varying choose a sampler. The
 * limits lie at halves since the number arrives as a float, and the last branch has no test, so
 * that point is always set. Glow with full alpha replaces the colour. With alpha 0 it is added, at
 * a tenth of its strength on black and in full from a brightness of 0.5.
 */
const fragment = (maxTextures: number): string => `
  in vec2 vUV;
  in vec4 vColor;
  in float vTexture;
  in vec4 vGlow;
  in vec4 vLook;

  out vec4 finalColor;

  uniform sampler2D uTextures[${maxTextures}];

  void main(void) {
    vec4 point;
    ${Array.from({ length: maxTextures }, (_, i) => {
      const test = i < maxTextures - 1 ? `if (vTexture < ${i}.5) ` : '';
      return `${test}{ point = texture(uTextures[${i}], vUV); }`;
    }).join('\n    else ')}
    if (vLook.g > 0.5 && point.a < 0.3) discard;
    vec4 color = point * vColor;
    vec3 grey = vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114)));
    color.rgb = mix(color.rgb, grey, vLook.r);
    // A light that only adds leaves the dark lines and the shadow dark, so that the figure keeps its shape.
    float lit = mix(0.1 + 0.9 * smoothstep(0.0, 0.5, grey.r / max(color.a, 0.001)), 1.0, vGlow.a);
    color.rgb = color.rgb * (1.0 - vGlow.a) + vGlow.rgb * color.a * lit;
    finalColor = color;
  }
`;

/**
 * Compiling is slow, so batchers with the same number of textures use the same shader.
 */
const shaders = new Map<number, Shader>();

function shaderFor(maxTextures: number): Shader {
  let shader = shaders.get(maxTextures);
  if (!shader) {
    shader = new Shader({
      glProgram: GlProgram.from({ name: 'paint', vertex: VERTEX, fragment: fragment(maxTextures) }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
    });
    shaders.set(maxTextures, shader);
  }
  return shader;
}
