/** How a skill looked in each frame, so that another page can draw the same moving pictures. */
export interface Recording {
  readonly nodes: readonly RecordedNode[];
  /** What changes in each frame. The first frame comes after the last again. */
  readonly frames: readonly (readonly Change[])[];
  /** Number of pictures that a frame shows on average. */
  readonly pictures: number;
}

export interface RecordedNode {
  /** Index of the node that contains this one, which comes earlier; -1 for none. */
  readonly above: number;
  /** The numbers of the textures that it shows. */
  readonly textures: readonly number[];
  /** Its place in the last frame. */
  readonly place?: Place;
}

/** A node's index and its new place. */
export type Change = readonly [node: number, place?: Place];

/** The numbers a, b, c, d, tx and ty of a matrix. A node without a place is hidden. */
export type Place = readonly [a: number, b: number, c: number, d: number, tx: number, ty: number];
