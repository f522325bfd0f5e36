import type { VirtualController } from '../controllers/VirtualController';
import { MeshNode, type MeshNodeOptions } from './MeshNode';

/** The air between lights, each of which hears all others. */
export class VirtualMesh {
  /** Known to the maker of the lights, and set in the app's host. */
  readonly makersSecret: Uint8Array;
  readonly nodes: MeshNode[] = [];
  /** Picks packets that one of the lights doesn't hear. */
  loses: (packet: Uint8Array) => boolean = () => false;
  /** How long a packet takes from one light to another. Those that are quicker overtake it. */
  delayMs: () => number = () => 0;
  /**
   * Whether two nodes are near enough to hear each other. Without this, all are, and nobody has to repeat anything.
   */
  areNear: ((one: MeshNode, other: MeshNode) => boolean) | undefined;

  constructor(makersSecret: Uint8Array) {
    this.makersSecret = makersSecret;
  }

  /** Gives a light its part in whatever mesh it will be taken into. */
  equip(controller: VirtualController, options: Partial<MeshNodeOptions> = {}): MeshNode {
    const node = new MeshNode(controller, this, options);
    this.nodes.push(node);
    return node;
  }

  nodeOf(controller: VirtualController): MeshNode | undefined {
    return this.nodes.find((node) => node.controller === controller);
  }

  get needsRelays(): boolean {
    return this.areNear !== undefined;
  }

  broadcast(packet: Uint8Array, from: MeshNode): void {
    for (const node of this.nodes) {
      if (node === from || node.controller.silent || this.areNear?.(from, node) === false) continue;
      if (this.loses(packet)) continue;
      const delayMs = this.delayMs();
      if (delayMs > 0) setTimeout(() => node.hear(packet), delayMs);
      else queueMicrotask(() => node.hear(packet));
    }
  }
}
