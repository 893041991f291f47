/*
 * Turns the live display tree into nested records of places, looks and drawings, along with the
 * list of picture files they need. The walk starts at the stage and goes down through the
 * children; each object's drawing is sorted by its class, and its pictures are looked up by their
 * source in a map that has to be filled beforehand. All lookups of one still add to the same set
 * of files.
 */
import { BitmapDrawing } from '#platform/display/BitmapDrawing';
import { DisplayObject } from '#platform/display/DisplayObject';
import type { Drawing } from '#platform/display/Drawing';
import { FigureDrawing } from '#platform/display/FigureDrawing';
import { GlyphDrawing } from '#platform/display/GlyphDrawing';
import type { Matrix, Rectangle } from '#platform/display/geometry';
import { ShapeDrawing } from '#platform/display/ShapeDrawing';
import type { Stage } from '#platform/display/Stage';
import { TextDrawing } from '#platform/display/TextDrawing';
import type { Texture } from '#platform/display/Texture';
import type { Box, Still, StillDrawing, StillObject, StillTexture } from './Still';

/** The path of the file for each loaded picture. On a road, a picture is only the header of its file. */
export const pathsOfFiles = new WeakMap<object, string>();

const boxOf = ({ x, y, width, height }: Rectangle): Box => [x, y, width, height];
const matrixOf = ({ a, b, c, d, tx, ty }: Matrix) => [a, b, c, d, tx, ty] as const;

/** Takes a still of the stage, without some objects. */
export function takeStill(stage: Stage, without: readonly DisplayObject[]): Still {
  const files = new Set<string>();

  /** Returns undefined for a picture that is no file. Without a page, snapshots are blank. */
  function textureOf(texture: Texture | undefined): StillTexture | undefined {
    // A missing texture makes the key undefined, for which a WeakMap answers undefined instead of
    // throwing, so the next line handles both cases.
    const file = pathsOfFiles.get(texture?.data.image.source as object);
    if (!texture || !file) return undefined;
    const { region, offsetX, offsetY, width, height, scale9Grid: grid } = texture;
    // Many textures may be regions of one file; the set lists it once.
    files.add(file);
    return { file, region: boxOf(region), frame: [offsetX, offsetY, width, height], grid: grid && boxOf(grid) };
  }

  function drawingOf(drawing: Drawing | undefined): StillDrawing | undefined {
    if (drawing instanceof TextDrawing)
      return { kind: 'text', spans: drawing.spans, box: [drawing.x, drawing.y, drawing.width, drawing.height] };
    if (drawing instanceof ShapeDrawing) {
      // NaN stands for a size that is not set and becomes undefined, while 0 stays: NaN by 40
      // gives [undefined, 40].
      const [width, height] = [drawing.width, drawing.height].map((size) => (Number.isNaN(size) ? undefined : size));
      return { kind: 'shape', pieces: [...drawing.pieces], width, height };
    }
    if (drawing instanceof GlyphDrawing) {
      // A glyph without a file is dropped. The others stay in place, since each carries its own x
      // and y.
      const glyphs = drawing.glyphs.flatMap(({ texture: own, x, y }) => {
        const texture = textureOf(own);
        return texture ? { texture, x, y } : [];
      });
      return { kind: 'glyphs', glyphs, width: drawing.width, height: drawing.height };
    }
    if (drawing instanceof FigureDrawing) {
      const pictures = drawing.pictures.flatMap(({ texture: own, alpha, place }) => {
        const texture = textureOf(own);
        return texture ? { texture, alpha, place: matrixOf(place) } : [];
      });
      return { kind: 'figure', pictures };
    }
    if (!(drawing instanceof BitmapDrawing)) return undefined;
    const { drawnWidth: width, drawnHeight: height, fill, scale9Grid: grid } = drawing;
    const texture = textureOf(drawing.texture);
    // Without a file there is no drawing at all, whereas glyphs and figures remain with an empty
    // list. The object itself is still copied, with its children.
    return texture && { kind: 'bitmap', texture, width, height, fill, grid: grid && boxOf(grid) };
  }

  // A child that is invisible or excluded goes with everything below it; the object passed in is
  // not tested. A mask that is an object is given by its hashCode, the same number its own record
  // has as id.
  function copyOf(object: DisplayObject): StillObject {
    const { hashCode: id, alpha, blendMode, colorMatrix, scrollRect, mask } = object;
    return {
      id,
      matrix: matrixOf(object.matrix),
      look: { alpha, blendMode, colorMatrix },
      scrollRect: scrollRect && boxOf(scrollRect),
      mask: mask instanceof DisplayObject ? mask.hashCode : mask && boxOf(mask),
      drawing: drawingOf(object.drawing),
      children: object.children.filter((child) => child.visible && !without.includes(child)).map(copyOf),
    };
  }

  // The copy has to come before the files are listed, because only the walk fills the set.
  const root = copyOf(stage);
  return { width: stage.stageWidth, height: stage.stageHeight, root, files: [...files] };
}
