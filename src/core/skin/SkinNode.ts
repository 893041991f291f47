import { SaxesParser } from 'saxes';
import { getDefinitionByName } from '#platform/registry';
import { type AnyClass, componentClass } from '#platform/ui/properties';

/** Elements in this namespace are the components that are registered for skins. */
export const SKIN_NS = 'urn:skin';
/** Elements in this namespace are instructions for the compiler: declarations and state lists. */
export const TOOL_NS = 'urn:skin:tool';

/** A node of a skin layout, from XML or from its JSON form. */
export interface SkinNode {
  /** 1 for an element; anything else is text. */
  nodeType: number;
  namespace: string;
  localName: string;
  attributes: Record<string, string>;
  children: SkinNode[];
  parent?: SkinNode;
  text?: string;
  /** Results that the compiler stores on the node. */
  isInnerClass?: boolean;
  isProperty?: boolean;
}

const newNode = (nodeType: number, parent?: SkinNode): SkinNode => ({
  nodeType,
  namespace: '',
  localName: '',
  attributes: {},
  children: [],
  parent,
});

/** Reads a layout. Blank text between elements is ignored. Throws if the XML is malformed. */
export function readSkinXml(xml: string): SkinNode {
  const parser = new SaxesParser({ xmlns: true });
  const top = newNode(0);
  let open = top;
  // Comments and CDATA divide a text into pieces, which are joined to one node.
  let text = '';
  const addText = (piece: string) => {
    text += piece;
  };
  const endText = () => {
    if (text.trim()) open.children.push({ ...newNode(3, open), text });
    text = '';
  };
  parser.on('opentag', (tag) => {
    endText();
    const node = { ...newNode(1, open), namespace: tag.uri, localName: tag.local };
    for (const { name, prefix, value } of Object.values(tag.attributes))
      if (name !== 'xmlns' && prefix !== 'xmlns') node.attributes[name] = value;
    open.children.push(node);
    open = node;
  });
  parser.on('closetag', () => {
    endText();
    open = open.parent ?? top;
  });
  parser.on('text', addText);
  parser.on('cdata', addText);
  parser.on('error', (error) => {
    throw error;
  });
  parser.write(xml).close();
  const root = top.children[0];
  root.parent = undefined;
  return root;
}

/** The name under which an element's class is looked up: the element's own, or a qualified one from the game's namespaces. */
export function elementClassName(node: SkinNode): string {
  return node.namespace === SKIN_NS ? node.localName : `${node.namespace}.${node.localName}`;
}

/**
 * The class of an element. It is looked up at each use, because launcher and game replace the platform's labels and buttons by their own.
 */
export function skinElementClass(className: string): AnyClass | undefined {
  const definition = componentClass(className) ?? getDefinitionByName(className);
  return typeof definition === 'function' ? (definition as AnyClass) : undefined;
}
