import { readSkinXml, SKIN_NS, type SkinNode, TOOL_NS } from '#core/skin/SkinNode';

const SHORT_NAMES: Record<string, string> = { [SKIN_NS]: 's', [TOOL_NS]: 'w' };

/**
 * Turns a finished layout into the JSON form that the client also understands. Reading XML would take a phone as long as compiling the skin.
 */
export const treeOf = (layout: string): string => JSON.stringify(short(readSkinXml(layout)));

/** Empty members are left out. */
function short({ nodeType, namespace, localName, attributes, children, text }: SkinNode): object {
  if (nodeType !== 1) return { text };
  return {
    ns: SHORT_NAMES[namespace] ?? namespace,
    localName,
    attributes: Object.keys(attributes).length ? attributes : undefined,
    children: children.length ? children.map(short) : undefined,
  };
}
