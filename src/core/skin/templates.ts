import { readSkinXml, SKIN_NS, type SkinNode, TOOL_NS } from './SkinNode';

/** Elements in this namespace are expanded when the skins are built, so the client never gets them. */
export const TEMPLATE_NS = 'urn:skin:template';

/** Returns the layout that replaces an element, from its attributes and its content. */
export type SkinTemplate = (attributes: Readonly<Record<string, string>>, inside: string) => string;

const PREFIXES: Record<string, string> = { [SKIN_NS]: 's', [TOOL_NS]: 'w', [TEMPLATE_NS]: 't' };
const NAMESPACES = Object.entries(PREFIXES)
  .map(([uri, prefix]) => `xmlns:${prefix}="${uri}"`)
  .join(' ');
/** How deeply templates can be nested. */
const MAX_DEPTH = 20;

const escapeXml = (text: string): string => text.replace(/[&<>"]/g, (c) => `&#${c.charCodeAt(0)};`);

/**
 * Expands the templates in a layout.
 *
 * ```ts
 * const templates = { Title: ({ text }) => `<s:Label size="30" text="${text}"/>` };
 * expandTemplates('<s:Skin …><t:Title text="Mail"/></s:Skin>', templates);
 * ```
 */
export function expandTemplates(layout: string, templates: Readonly<Record<string, SkinTemplate>>): string {
  return completeRoot(write(readSkinXml(layout), templates, 0));
}

/** Moves the namespaces and all declarations from templates to the root. */
function completeRoot(layout: string): string {
  const declared: string[] = [];
  const rest = layout.replace(/<w:Declarations>(.*?)<\/w:Declarations>/gs, (_all, inside: string) => {
    declared.push(inside);
    return '';
  });
  const declarations = declared.length ? `<w:Declarations>${declared.join('')}</w:Declarations>` : '';
  return rest.replace(/^<([^\s/>]+)([^>]*)>/, (_all, name, attributes) => `<${name} ${NAMESPACES}${attributes}>${declarations}`);
}

function write(node: SkinNode, templates: Readonly<Record<string, SkinTemplate>>, depth: number): string {
  if (node.nodeType !== 1) return escapeXml(node.text ?? '');
  const inside = node.children.map((child) => write(child, templates, depth)).join('');
  if (node.namespace === TEMPLATE_NS) {
    const template: SkinTemplate | undefined = templates[node.localName];
    if (!template) throw new Error(`skin template ${node.localName} does not exist`);
    if (depth > MAX_DEPTH) throw new Error(`skin template ${node.localName} uses itself`);
    const values = Object.fromEntries(Object.entries(node.attributes).map(([name, value]) => [name, escapeXml(value)]));
    return writeAll(template(values, inside), templates, depth + 1);
  }
  const prefix = PREFIXES[node.namespace];
  const [name, own] = prefix ? [`${prefix}:${node.localName}`, ''] : [`g:${node.localName}`, ` xmlns:g="${escapeXml(node.namespace)}"`];
  const attributes = Object.entries(node.attributes).map(([key, value]) => ` ${key}="${escapeXml(value)}"`);
  return `<${name}${own}${attributes.join('')}${inside ? `>${inside}</${name}>` : '/>'}`;
}

/** Expands a list of elements, because a template can return several. */
function writeAll(elements: string, templates: Readonly<Record<string, SkinTemplate>>, depth: number): string {
  const { children } = readSkinXml(`<all ${NAMESPACES}>${elements}</all>`);
  return children.map((child) => write(child, templates, depth)).join('');
}
