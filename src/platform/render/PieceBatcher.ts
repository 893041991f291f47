import {
  Batcher,
  type BatcherOptions,
  Buffer,
  BufferUsage,
  ExtensionType,
  extensions,
  Geometry,
  GlProgram,
  getBatchSamplersUniformGroup,
  Shader,
  type TextureSource,
} from 'pixi.js';
import { Matrix } from '../display/geometry';
import { colorTable, MAX_COLORS } from './ColorTable';
import type { AnyPiece, Mesh, Quad } from './Piece';

/**
 * The size of a corner in words of 32 bits: position (2), point in the texture (2), colour (1), numbers of the texture and the colour
 * matrix (1), edges of the frame (2).
 */
const WORDS = 8;

const vertex = `
in vec2 aPosition;
in vec2 aUV;
in vec4 aColor;
in vec2 aTextureAndMatrix;
in vec4 aFrame;
out vec4 vColor;
out vec4 vPicture;
out vec4 vInside;
uniform mat3 uProjectionMatrix;
uniform mat3 uWorldTransformMatrix;
uniform vec4 uWorldColorAlpha;

void main(void) {
  gl_Position = vec4((uProjectionMatrix * uWorldTransformMatrix * vec3(aPosition, 1.0)).xy, 0.0, 1.0);
  vColor = aColor * uWorldColorAlpha;
  vPicture = vec4(aUV, aTextureAndMatrix);
  vInside = vec4(aPosition - aFrame.xy / 4.0, aFrame.zw / 4.0 - aPosition);
}`;

/** Returns the fragment shader. It reads arrays only at constants and loop counters, because older hosts allow nothing else. */
const fragment = (textures: number) => `
in vec4 vColor;
in vec4 vPicture;
in vec4 vInside;
out vec4 finalColor;
uniform sampler2D uTextures[${textures}];
uniform vec4 uMatrices[${MAX_COLORS * 5}];

vec4 recoloured(vec4 c) {
  vec4 straight = vec4(c.rgb / max(c.a, 0.001), c.a);
  vec4 result = straight;
  for (int i = 0; i < ${MAX_COLORS}; i++) {
    if (abs(vPicture.w - float(i + 1)) < 0.5) {
      result = vec4(
        dot(uMatrices[i * 5], straight),
        dot(uMatrices[i * 5 + 1], straight),
        dot(uMatrices[i * 5 + 2], straight),
        dot(uMatrices[i * 5 + 3], straight)
      ) + uMatrices[i * 5 + 4];
    }
  }
  result = clamp(result, 0.0, 1.0);
  return vec4(result.rgb * result.a, result.a);
}

void main(void) {
  if (min(min(vInside.x, vInside.y), min(vInside.z, vInside.w)) < 0.0) discard;
  vec4 c;
  ${Array.from({ length: textures }, (_, i) =>
    i < textures - 1
      ? `if (vPicture.z < ${i}.5) c = texture(uTextures[${i}], vPicture.xy);\n  else`
      : ` c = texture(uTextures[${i}], vPicture.xy);`,
  ).join(' ')}
  c.rgb *= vColor.rgb;
  if (vPicture.w > 0.5) c = recoloured(c);
  finalColor = c * vColor.a;
}`;

class PieceGeometry extends Geometry {
  constructor() {
    const buffer = new Buffer({ data: new Float32Array(1), usage: BufferUsage.VERTEX | BufferUsage.COPY_DST, shrinkToFit: false });
    const attribute = (format: 'float32x2' | 'unorm8x4' | 'uint16x2' | 'sint16x4', word: number) => ({
      buffer,
      format,
      stride: WORDS * 4,
      offset: word * 4,
    });
    super({
      attributes: {
        aPosition: attribute('float32x2', 0),
        aUV: attribute('float32x2', 2),
        aColor: attribute('unorm8x4', 4),
        aTextureAndMatrix: attribute('uint16x2', 5),
        aFrame: attribute('sint16x4', 6),
      },
      indexBuffer: new Buffer({ data: new Uint32Array(1), usage: BufferUsage.INDEX | BufferUsage.COPY_DST, shrinkToFit: false }),
    });
  }
}

let shader: Shader | undefined;

/** Returns the shader that draws everything. The first batcher creates it, as it knows how many textures the device can use at once. */
export function pieceShader(textures?: number): Shader | undefined {
  if (!shader && textures)
    shader = new Shader({
      glProgram: GlProgram.from({ name: 'pieces', vertex, fragment: fragment(textures) }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(textures), colors: colorTable.uniforms },
    });
  return shader;
}

/** Batchers of the scenes that exist now. */
const living = new Set<PieceBatcher>();

/** How often batches have been laid out. As long as this number stays the same, they contain the same textures. */
export let layouts = 0;

/** Yields the textures in the batches of all scenes. Some come several times. */
export function* texturesInBatches(): Iterable<TextureSource> {
  for (const { batches, batchIndex } of living)
    for (let i = 0; i < batchIndex; i++) {
      const { textures, count } = batches[i].textures;
      for (let k = 0; k < count; k++) yield textures[k];
    }
}

const scratch = new Matrix();

/** Whether pieces were wiped out of the batches of some scene. */
export function haveGaps(): boolean {
  for (const { hasGaps } of living) if (hasGaps) return true;
  return false;
}

/** Returns how far a position must move to the nearest whole pixel, in stage units. `scale` is the number of pixels per unit. */
const offGrid = (place: number, scale: number): number => Math.round(place * scale) / scale - place;

/** Puts all pieces of a scene into one buffer, so that pieces with different textures and colour matrices are drawn in one call. */
export class PieceBatcher extends Batcher {
  static extension = { type: [ExtensionType.Batcher], name: 'pieces' } as const;
  readonly name = 'pieces';
  readonly geometry = new PieceGeometry();
  readonly shader: Shader;
  protected readonly vertexSize = WORDS;
  /** Number of the present build. Each time the batches are laid out anew, a new build begins. */
  build = 0;
  /** Whether pieces have been wiped out since the last build. */
  hasGaps = false;

  constructor(options: BatcherOptions) {
    super(options);
    this.shader = pieceShader(options.maxTextures) as Shader;
    living.add(this);
  }

  override begin(): void {
    // PixiJS reuses batches, and each would keep an entry for every texture that it ever had.
    for (let i = 0; i < this.batchIndex; i++) this.batches[i].textures.ids = Object.create(null);
    super.begin();
    this.build++;
    this.hasGaps = false;
    layouts++;
  }

  override add(piece: AnyPiece): void {
    super.add(piece);
    piece.build = this.build;
    piece.isInBatch = true;
  }

  /** Makes a piece invisible. It keeps its place in the buffers, with all corners at 0, and its texture still counts as used. */
  wipe(piece: AnyPiece): void {
    const start = piece._attributeStart;
    this.attributeBuffer.float32View.fill(0, start, start + piece.attributeSize * WORDS);
    this.dirty = this.hasGaps = true;
    piece.build = -1;
  }

  packQuadAttributes(quad: Quad, f32: Float32Array, u32: Uint32Array, at: number, textureId: number): void {
    const { node, part, bounds, u0, v0, u1, v1, grid } = quad;
    const { minX: left, minY: top, maxX: right, maxY: bottom } = bounds;
    const place = part ? scratch.multiply(node.groupTransform, part.place) : node.groupTransform;
    const { a, b, c, d } = place;
    let { tx, ty } = place;
    if (grid && a === 1 && d === 1 && b === 0 && c === 0) {
      tx += offGrid(tx + left, grid.scaleX);
      ty += offGrid(ty + top, grid.scaleY);
    }
    const color = part && part.alpha < 1 ? node.groupColor | ((node.groupAlpha * part.alpha * 255) << 24) : node.groupColorAlpha;
    const picture = (node.colors << 16) | textureId;
    const { start: near, end: far } = node.edges;
    f32[at] = a * left + c * top + tx;
    f32[at + 1] = b * left + d * top + ty;
    f32[at + 2] = u0;
    f32[at + 3] = v0;
    u32[at + 4] = color;
    u32[at + 5] = picture;
    u32[at + 6] = near;
    u32[at + 7] = far;
    f32[at + 8] = a * right + c * top + tx;
    f32[at + 9] = b * right + d * top + ty;
    f32[at + 10] = u1;
    f32[at + 11] = v0;
    u32[at + 12] = color;
    u32[at + 13] = picture;
    u32[at + 14] = near;
    u32[at + 15] = far;
    f32[at + 16] = a * right + c * bottom + tx;
    f32[at + 17] = b * right + d * bottom + ty;
    f32[at + 18] = u1;
    f32[at + 19] = v1;
    u32[at + 20] = color;
    u32[at + 21] = picture;
    u32[at + 22] = near;
    u32[at + 23] = far;
    f32[at + 24] = a * left + c * bottom + tx;
    f32[at + 25] = b * left + d * bottom + ty;
    f32[at + 26] = u0;
    f32[at + 27] = v1;
    u32[at + 28] = color;
    u32[at + 29] = picture;
    u32[at + 30] = near;
    u32[at + 31] = far;
  }

  packAttributes(mesh: Mesh, f32: Float32Array, u32: Uint32Array, start: number, textureId: number): void {
    const { node, positions, uvs, grid } = mesh;
    const { a, b, c, d } = node.groupTransform;
    let { tx, ty } = node.groupTransform;
    if (grid && a === 1 && d === 1 && b === 0 && c === 0) {
      tx += offGrid(tx, grid.scaleX);
      ty += offGrid(ty, grid.scaleY);
    }
    const color = mesh.bgr | ((node.groupAlpha * mesh.alpha * 255) << 24);
    const picture = (node.colors << 16) | textureId;
    const { start: near, end: far } = node.edges;
    for (let i = 0, at = start; i < positions.length; i += 2, at += WORDS) {
      const x = positions[i];
      const y = positions[i + 1];
      f32[at] = a * x + c * y + tx;
      f32[at + 1] = b * x + d * y + ty;
      f32[at + 2] = uvs[i];
      f32[at + 3] = uvs[i + 1];
      u32[at + 4] = color;
      u32[at + 5] = picture;
      u32[at + 6] = near;
      u32[at + 7] = far;
    }
  }

  override destroy(): void {
    living.delete(this);
    super.destroy();
  }
}

extensions.add(PieceBatcher);
