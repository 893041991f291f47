export interface PointLike {
  x: number;
  y: number;
}

export class Point implements PointLike {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  setTo(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }
}

/** If the length is infinite, so is the edge. The sum would be NaN for a start of -Infinity. */
const farEdge = (start: number, length: number): number => (length === Number.POSITIVE_INFINITY ? length : start + length);

/** A rectangle. Its position and size may be infinite. */
export class Rectangle {
  constructor(
    public x = 0,
    public y = 0,
    public width = 0,
    public height = 0,
  ) {}

  get right(): number {
    return farEdge(this.x, this.width);
  }

  get bottom(): number {
    return farEdge(this.y, this.height);
  }

  setTo(x: number, y: number, width: number, height: number): this {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
    return this;
  }

  copyFrom(r: Rectangle): this {
    return this.setTo(r.x, r.y, r.width, r.height);
  }

  /** The left and top edges belong to the rectangle, the right and bottom ones do not. */
  contains(x: number, y: number): boolean {
    return x >= this.x && y >= this.y && x < this.right && y < this.bottom;
  }

  intersects(r: Rectangle): boolean {
    return this.x < r.right && r.x < this.right && this.y < r.bottom && r.y < this.bottom;
  }

  get isEmpty(): boolean {
    return !(this.width > 0 && this.height > 0);
  }

  /** Grows until it contains the other rectangle as well. An empty rectangle changes nothing. */
  unite(r: Rectangle): this {
    if (r.isEmpty) return this;
    if (this.isEmpty) return this.copyFrom(r);
    const right = Math.max(this.right, r.right);
    const bottom = Math.max(this.bottom, r.bottom);
    const x = Math.min(this.x, r.x);
    const y = Math.min(this.y, r.y);
    return this.setTo(x, y, right - x, bottom - y);
  }
}

/** A matrix of any class, for example one of the drawing library. */
export interface MatrixLike {
  a: number;
  b: number;
  c: number;
  d: number;
  tx: number;
  ty: number;
}

/** x' = a·x + c·y + tx, y' = b·x + d·y + ty */
export class Matrix {
  // Fields that are undefined at first would be slow: JavaScript engines store every fraction in them as an object of its own.
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;

  constructor(a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0) {
    this.setTo(a, b, c, d, tx, ty);
  }

  setTo(a: number, b: number, c: number, d: number, tx: number, ty: number): this {
    this.a = a;
    this.b = b;
    this.c = c;
    this.d = d;
    this.tx = tx;
    this.ty = ty;
    return this;
  }

  copyFrom(m: MatrixLike): this {
    return this.setTo(m.a, m.b, m.c, m.d, m.tx, m.ty);
  }

  identity(): this {
    return this.setTo(1, 0, 0, 1, 0, 0);
  }

  /** Sets this matrix to one that applies `inner` first and then `outer`. */
  multiply(outer: MatrixLike, inner: MatrixLike): this {
    return this.setTo(
      outer.a * inner.a + outer.c * inner.b,
      outer.b * inner.a + outer.d * inner.b,
      outer.a * inner.c + outer.c * inner.d,
      outer.b * inner.c + outer.d * inner.d,
      outer.a * inner.tx + outer.c * inner.ty + outer.tx,
      outer.b * inner.tx + outer.d * inner.ty + outer.ty,
    );
  }

  get determinant(): number {
    return this.a * this.d - this.b * this.c;
  }

  apply(x: number, y: number, out: Point = new Point()): Point {
    return out.setTo(this.a * x + this.c * y + this.tx, this.b * x + this.d * y + this.ty);
  }

  /** Returns the point that `apply` turns into this one. If the matrix scales an axis to 0, there is none, and both numbers are NaN. */
  applyInverse(x: number, y: number, out: Point = new Point()): Point {
    const det = this.determinant;
    if (det === 0) return out.setTo(Number.NaN, Number.NaN);
    const dx = x - this.tx;
    const dy = y - this.ty;
    return out.setTo((this.d * dx - this.c * dy) / det, (this.a * dy - this.b * dx) / det);
  }

  /** The smallest upright rectangle around the transformed one. */
  applyToRect(r: Rectangle, out: Rectangle = new Rectangle()): Rectangle {
    if (this.b === 0 && this.c === 0) {
      const x = this.a * r.x + this.tx;
      const y = this.d * r.y + this.ty;
      const w = this.a * r.width;
      const h = this.d * r.height;
      return out.setTo(Math.min(x, x + w), Math.min(y, y + h), Math.abs(w), Math.abs(h));
    }
    const xs = [r.x, r.right, r.x, r.right].map((x, i) => this.a * x + this.c * (i < 2 ? r.y : r.bottom) + this.tx);
    const ys = [r.x, r.right, r.x, r.right].map((x, i) => this.b * x + this.d * (i < 2 ? r.y : r.bottom) + this.ty);
    const x = Math.min(...xs);
    const y = Math.min(...ys);
    return out.setTo(x, y, Math.max(...xs) - x, Math.max(...ys) - y);
  }
}
