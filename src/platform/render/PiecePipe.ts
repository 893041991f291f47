import { ExtensionType, extensions, type InstructionSet, type Renderer as PixiRenderer, type RenderPipe } from 'pixi.js';
import type { AnyPiece } from './Piece';
import './PieceBatcher';
import type { RenderNode } from './RenderNode';

/** Hands the pieces of nodes to the batcher, and tells it which of them have moved or changed. */
export class PiecePipe implements RenderPipe<RenderNode> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'pieces' } as const;

  constructor(private readonly renderer: PixiRenderer) {}

  addRenderable(node: RenderNode, instructions: InstructionSet): void {
    node.reshaped = false;
    for (const piece of node.pieces) this.renderer.renderPipes.batch.addToBatch(piece, instructions);
  }

  updateRenderable(node: RenderNode): void {
    for (const piece of node.pieces) if (isPlaced(piece)) piece._batcher.updateElement(piece);
  }

  /** Returns whether the batches must be laid out anew, because a piece has no place in them. */
  validateRenderable(node: RenderNode): boolean {
    if (node.globalDisplayStatus < 7) return false;
    if (node.reshaped) return true;
    return node.pieces.some((piece) => isPlaced(piece) && !piece._batcher.checkAndUpdateTexture(piece, piece.texture));
  }

  destroy(): void {}
}

/** What was hidden when the batches were laid out last has no place in them, though it may still know its former one. */
function isPlaced(piece: AnyPiece): boolean {
  return piece.build >= 0 && piece.build === piece._batcher.build;
}

extensions.add(PiecePipe);
