import type { Geometry, GlProgram, WebGLRenderer } from 'pixi.js';

/** Every device has this many attributes. The client's shaders use fewer. */
const ATTRIBUTES = 8;

/** What PixiJS keeps to itself. `package.json` pins its version. */
interface Inner {
  _activeGeometry: Geometry;
  activateVao(geometry: Geometry, program: GlProgram): void;
}

/**
 * Lets PixiJS draw without vertex arrays, which it demands. With WebGL 1 they are an extension, and in WeChat many phones claim to have it, but
 * lack its functions. Instead, the buffers are set anew whenever another geometry is drawn. Must be called before `pixi.init`.
 */
export function replaceVertexArrays(pixi: WebGLRenderer): void {
  const vertexArrayObject = {
    createVertexArrayOES: () => ({}),
    deleteVertexArrayOES() {},
    bindVertexArrayOES(array: object | null) {
      if (!array) return;
      const geometry = pixi.geometry as unknown as Inner;
      for (let i = 0; i < ATTRIBUTES; i++) pixi.gl.disableVertexAttribArray(i);
      geometry.activateVao(geometry._activeGeometry, pixi.shader._activeProgram);
    },
  };
  // PixiJS itself looks at the extensions of a new context after this.
  const contextChange = () => {
    Object.assign(pixi.context.extensions, { vertexArrayObject });
    pixi.context.supports.vertexArrayObject = true;
  };
  pixi.runners.contextChange.add({ contextChange });
}
