/** The vectors that many iPhones have for the uniforms of a shader. */
const UNIFORM_VECTORS = 64;

/**
 * Makes WebGL 1 like that of phones. In WeChat, many name the extension for vertex arrays, but it has no functions, and some have functions of
 * WebGL 2. Bytes and loaded pictures, which have an address, reach the graphics device, but canvases do not.
 */
export function asOnPhones(gl: WebGLRenderingContext): WebGLRenderingContext {
  const getExtension: (name: string) => unknown = gl.getExtension.bind(gl);
  const { getParameter, shaderSource, texImage2D, texSubImage2D } = gl;
  const upload =
    (original: (...args: never[]) => void) =>
    (...args: unknown[]) => {
      const source = args[args.length - 1];
      if (source && !ArrayBuffer.isView(source) && !('src' in (source as object)))
        throw new TypeError('a canvas does not reach the graphics device');
      original.apply(gl, args as never[]);
    };
  return Object.assign(gl, {
    getExtension: (name: string) => (name === 'OES_vertex_array_object' ? {} : getExtension(name)),
    getParameter: (name: number) => (name === gl.MAX_TEXTURE_IMAGE_UNITS ? 8 : getParameter.call(gl, name)),
    shaderSource(shader: WebGLShader, code: string) {
      const arrays = code.match(/(?<=uniform vec4 \w+\[)\d+/g) ?? [];
      const vectors = arrays.reduce((sum, size) => sum + Number(size), 0);
      shaderSource.call(gl, shader, vectors > UNIFORM_VECTORS ? '#error too many uniforms' : code);
    },
    texImage2D: upload(texImage2D),
    texStorage2D() {},
    texSubImage2D: upload(texSubImage2D),
  });
}
