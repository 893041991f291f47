import { UniformGroup } from 'pixi.js';
import type { ColorMatrix } from '../display/DisplayObject';

/**
 * The most colour matrices that can be on the screen at one time. The client has six. Each takes 5 vectors of the shader, of which many iPhones
 * have only 64 with WebGL 1.
 */
export const MAX_COLORS = 8;

interface Row {
  readonly matrix: ColorMatrix;
  readonly key: string;
  users: number;
}

/** The colour matrices in use, numbered from 1. The shader finds them by number, so grey and coloured pictures are drawn in one call. */
export class ColorTable {
  private readonly rows: (Row | undefined)[] = Array(MAX_COLORS).fill(undefined);
  private readonly values = new Float32Array(MAX_COLORS * 20);
  readonly uniforms = new UniformGroup({ uMatrices: { type: 'vec4<f32>', size: MAX_COLORS * 5, value: this.values } }, { isStatic: true });
  /** Set when the graphics device does not have the latest matrices. */
  changed = false;

  /** Returns the number of a matrix. Each call needs a `release` later. */
  use(matrix: ColorMatrix): number {
    const key = matrix.join();
    const known = this.rows.findIndex((row) => row?.key === key);
    if (known >= 0) return this.count(known);
    const free = this.rows.findIndex((row) => !row?.users);
    // The table is full. The most similar matrix looks better than none.
    if (free < 0) return this.count(this.nearest(matrix));
    this.rows[free] = { matrix, key, users: 0 };
    for (let row = 0; row < 4; row++) {
      for (let column = 0; column < 4; column++) this.values[free * 20 + row * 4 + column] = matrix[row * 5 + column];
      this.values[free * 20 + 16 + row] = matrix[row * 5 + 4] / 255;
    }
    this.changed = true;
    this.uniforms.update();
    return this.count(free);
  }

  release(number: number): void {
    const row = this.rows[number - 1];
    if (row) row.users--;
  }

  private count(index: number): number {
    const row = this.rows[index];
    if (row) row.users++;
    return index + 1;
  }

  private nearest(matrix: ColorMatrix): number {
    const distances = this.rows.map((row) => matrix.reduce((sum, value, i) => sum + Math.abs(value - (row?.matrix[i] ?? 0)), 0));
    return distances.indexOf(Math.min(...distances));
  }
}

export const colorTable = new ColorTable();

/** Returns a matrix that changes colours like `inner` followed by `outer`. */
export function combineColors(outer: ColorMatrix, inner: ColorMatrix): ColorMatrix {
  const result: number[] = [];
  for (let row = 0; row < 4; row++)
    for (let column = 0; column < 5; column++) {
      let sum = column === 4 ? outer[row * 5 + 4] : 0;
      for (let i = 0; i < 4; i++) sum += outer[row * 5 + i] * inner[i * 5 + column];
      result.push(sum);
    }
  return result;
}
