import { ExtensionType, extensions, type InstructionSet, type Renderer as PixiRenderer, type RenderPipe } from 'pixi.js';
import { NO_EDGES } from './Clip';
import type { AnyPiece } from './Piece';
import './PieceBatcher';
import type { RenderNode } from './RenderNode';

/** Hands the pieces of nodes to the batcher, and tells it which of them have moved or changed. */
export class PiecePipe implements RenderPipe<RenderNode> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'pieces' } as const;

  constructor(private readonly renderer: PixiRenderer) {}

  addRenderable(node: RenderNode, instructions: InstructionSet): void {
    node.reshaped = false;
    node.edges = node.frame?.edges ?? NO_EDGES;
    for (const piece of node.pieces) this.renderer.renderPipes.batch.addToBatch(piece, instructions);
  }

  updateRenderable(node: RenderNode): void {
    for (const piece of node.pieces) {
      if (!piece.isPlaced) continue;
      node.edges = node.frame?.edges ?? NO_EDGES;
      piece._batcher.updateElement(piece);
    }
  }

  /** Returns whether the batches must be laid out anew, because the node's pieces do not fit into them any more. */
  validateRenderable(node: RenderNode): boolean {
    if (node.globalDisplayStatus < 7) return false;
    if (node.reshaped) return true;
    return node.pieces.some((piece) => !piece.isInBatch && piece.isPlaced && !fits(piece));
  }

  destroy(): void {}
}

/** Whether the batch of a piece already contains the piece's texture. */
function fits(piece: AnyPiece): boolean {
  piece.isInBatch = piece._batcher.checkAndUpdateTexture(piece, piece.texture);
  return piece.isInBatch;
}

extensions.add(PiecePipe);
