import { registerLoadedDefinition } from '#platform/registry';
import { onReset } from '#platform/reset';
import { type AnyClass, defaultPropertyOf, propertyType, type SkinType } from '#platform/ui/properties';
import { AddPosition } from '#platform/ui/skin/State';
import type { CompiledSkinClass } from './CompiledSkin';
import { EXClass } from './EXClass';
import { type AssignTarget, EXCodeBlock, EXFunction, EXVariable, Ref } from './EXCodeBlock';
import { type BindingTemplate, EXAddItems, EXBinding, EXSetProperty, EXSetStateProperty, EXState } from './EXState';
import { elementClassName, readSkinXml, SKIN_NS, type SkinNode, skinElementClass, TOOL_NS } from './SkinNode';
import { formatString, looseValue, typedValue } from './skinValues';

/** Attributes for the compiler. They are never properties. */
const SPECIAL = new Set(['id', 'locked', 'includeIn', 'excludeFrom']);
const BASIC_TYPES = new Set(['Array', 'boolean', 'string', 'number']);
const KEYWORDS = new Set(['null', 'NaN', 'undefined', 'true', 'false']);

const isElement = (node: SkinNode): boolean => node.nodeType === 1;
const isContent = (node: SkinNode): boolean => isElement(node) && node.namespace !== TOOL_NS;
/** A property with a dot in its name belongs to one state: `alpha.down`. */
const isNormalKey = (name: string): boolean => !SPECIAL.has(name) && !/[.:]/.test(name);
const beforeDot = (name: string): string => name.split('.', 1)[0];
const afterDot = (name: string): string => name.slice(name.indexOf('.') + 1);
const idsIn = ({ attributes: { id }, children }: SkinNode): string[] => [...(id ? [id] : []), ...children.flatMap(idsIn)];
const list = (text: string): string[] =>
  text
    .split(',')
    .map((part) => part.trim())
    .filter(Boolean);

/** A layout that cannot be compiled, by the number of its kind. */
export class SkinError extends Error {
  constructor(
    readonly code: 2003 | 2005,
    what: string,
  ) {
    super(`#${code} ${what}`);
  }
}

let unnamedClasses = 0;

onReset(() => {
  unnamedClasses = 0;
});

/**
 * Compiles skin layouts, given as XML or as the same tree in JSON, into skin classes. The tree is walked once and recorded;
 * each skin instance replays the record, and no text is ever run as code.
 *
 * ```xml
 * <s:Skin class="mailSkin" states="up,down" xmlns:s="urn:skin" xmlns:w="urn:skin:tool">
 *   <s:Label id="txt_title" text="Mail" horizontalCenter="0" alpha.down="0.5"/>
 * </s:Skin>
 * ```
 */
export class ZXEXMLParser {
  private currentXML!: SkinNode;
  private currentClassName = '';
  private currentClass!: EXClass;
  private declarations?: SkinNode;
  /** Properties whose value is another element, by its id. They are set when all elements exist. */
  private references: { target: AssignTarget; prop: string; id: string }[] = [];
  /** Groups whose contents are put off, with the blocks that create them. */
  private hiddenGroups: { node: SkinNode; block: EXCodeBlock }[] = [];
  private readonly idDic = new Map<string, number>();
  /** The ids in the layout and the generated ones. */
  private takenIds = new Set<string>();

  /** Compiles a layout and returns its class. For a bundle of several layouts it returns undefined. Throws if a layout is invalid. */
  parse(text: string): CompiledSkinClass | undefined {
    if (text[0] !== '{') return this.parseReal(readSkinXml(text));
    const tree = JSON.parse(text);
    if (!Array.isArray(tree.exml)) return this.parseReal(this.ResetJsonParent(tree));
    for (const node of tree.exml) this.parseReal(this.ResetJsonParent(node));
    return undefined;
  }

  /** Completes a node of the JSON form, in which empty members are missing. */
  ResetJsonParent(node: Partial<SkinNode> & { ns?: string }): SkinNode {
    const namespace = { s: SKIN_NS, w: TOOL_NS }[node.ns ?? ''] ?? node.ns ?? '';
    const complete = Object.assign(node, {
      namespace,
      localName: node.localName ?? '',
      nodeType: node.nodeType ?? (node.localName ? 1 : 3),
    });
    complete.attributes ??= {};
    complete.children ??= [];
    for (const child of complete.children) this.ResetJsonParent(child).parent = complete as SkinNode;
    return complete as SkinNode;
  }

  /** Compiles a layout. If several have the same name, the name stays with the first one. */
  parseReal(root: SkinNode): CompiledSkinClass {
    const named = root.attributes.class;
    delete root.attributes.class;
    const produced = this.parseClass(root, named || `$exmlClass${++unnamedClasses}`).toCode();
    if (named) registerLoadedDefinition(named, produced);
    return produced;
  }

  parseClass(root: SkinNode, className: string): EXClass {
    this.currentXML = root;
    this.currentClassName = className;
    this.currentClass = new EXClass(className);
    this.references = [];
    this.hiddenGroups = [];
    this.idDic.clear();
    this.takenIds = new Set(idsIn(root));
    this.classOf(root);
    this.getStateNames();
    this.declarations = root.children.find((c) => c.namespace === TOOL_NS && c.localName === 'Declarations');
    if (root.namespace) {
      this.addIds(root);
      this.createConstructFunc();
    }
    return this.currentClass;
  }

  // ---- what the nodes are

  private classOf(node: SkinNode): AnyClass {
    const cls = skinElementClass(elementClassName(node));
    if (!cls) throw new SkinError(2003, `${this.currentClassName}: unknown element ${node.namespace} ${node.localName}`);
    return cls;
  }

  /** The type of a property. Undefined for elements without a class: plain records, basic types and compiler instructions. */
  private typeOf(node: SkinNode, property: string): SkinType | undefined {
    const cls = skinElementClass(elementClassName(node));
    return cls && propertyType(cls, property);
  }

  private isProperty(node: SkinNode): boolean {
    node.isProperty ??=
      !!node.localName && !!node.parent && !BASIC_TYPES.has(node.localName) && !!this.typeOf(node.parent, beforeDot(node.localName));
    return node.isProperty;
  }

  /** Whether a node is an inner skin, such as the skin of a button or of a list's rows. */
  private isInnerClass(node: SkinNode): boolean {
    node.isInnerClass ??= isElement(node) && this.feedsClassProperty(node);
    return node.isInnerClass;
  }

  private feedsClassProperty(node: SkinNode): boolean {
    if (node.localName === 'Skin' && node.namespace === SKIN_NS) return true;
    const { parent } = node;
    if (!parent || this.isProperty(node)) return false;
    if (this.isProperty(parent) && parent.parent) return this.typeOf(parent.parent, beforeDot(parent.localName)) === 'Class';
    const cls = skinElementClass(elementClassName(parent));
    const property = cls && defaultPropertyOf(cls);
    return !!property && propertyType(cls, property) === 'Class';
  }

  private isStateNode(node: SkinNode): boolean {
    return 'includeIn' in node.attributes || 'excludeFrom' in node.attributes;
  }

  private containsState(node: SkinNode): boolean {
    return this.isStateNode(node) || Object.keys(node.attributes).some((name) => name.includes('.'));
  }

  // ---- ids

  private addIds(node: SkinNode): void {
    const { skinParts, stateIds } = this.currentClass;
    for (const child of node.children) {
      if (!isElement(child) || !child.namespace || this.isInnerClass(child)) continue;
      this.addIds(child);
      if (child.namespace === TOOL_NS || !child.localName) continue;
      if (this.isProperty(child)) {
        const first = child.children[0];
        if (child.localName.includes('.') && first?.attributes.id) stateIds.push(first.attributes.id);
        continue;
      }
      if (child.attributes.id) {
        if (!skinParts.includes(child.attributes.id)) skinParts.push(child.attributes.id);
        this.createVarForNode(child);
      } else this.createIdForNode(child);
      if (this.isStateNode(child)) stateIds.push(child.attributes.id);
    }
  }

  private createVarForNode({ attributes: { id } }: SkinNode): void {
    if (!this.currentClass.getVariableByName(id)) this.currentClass.variableBlock.push(new EXVariable(id));
  }

  private createIdForNode({ attributes, localName }: SkinNode): void {
    let count = (this.idDic.get(localName) ?? 0) + 1;
    while (this.takenIds.has(`_${localName}${count}`)) count++;
    this.idDic.set(localName, count);
    attributes.id = `_${localName}${count}`;
    this.takenIds.add(attributes.id);
  }

  /**
   * Makes sure that the skin has a member for the element. States and bindings find elements by name, even those without an id in the
   * layout.
   */
  private checkIdForState(node: SkinNode): void {
    this.createVarForNode(node);
    this.currentClass.getFuncByName(`${node.attributes.id}_i`)?.codeBlock.CheckID(node.attributes.id);
  }

  // ---- creation blocks

  private createConstructFunc(): void {
    const root = this.currentXML;
    const block = new EXCodeBlock();
    this.addAttributesToCodeBlock(block, 'this', root);
    for (const child of this.declarations?.children ?? [])
      if (isElement(child)) block.addAssignment(undefined, this.createFuncForNode(child));
    this.initlizeChildNode(block, 'this', root);
    for (const id of this.currentClass.stateIds) block.addAssignment(undefined, `${Ref.CREATE}${id}_i`);
    root.attributes.id = '';
    this.createStates(root);
    for (const attribute of Object.keys(root.attributes))
      if (attribute.includes('.'))
        this.addStateProperty(root, attribute, this.formatValue(beforeDot(attribute), root.attributes[attribute], root));
    for (const { target, prop, id } of this.references) block.addAssignment(target, Ref.MEMBER + id, prop);
    this.currentClass.constructCode = block;
    for (const { node, block } of this.hiddenGroups) {
      // The group's other properties, such as its layout, are set at once.
      const content = node.children.filter((child) => !this.isProperty(child) || child.localName === 'elementsContent');
      block.late = this.membersIn(content);
    }
  }

  /** The ids of the elements in these nodes that are members of the skin. */
  private membersIn(nodes: readonly SkinNode[]): string[] {
    return nodes.flatMap((node) => {
      if (!isElement(node) || this.isInnerClass(node)) return [];
      const { id } = node.attributes;
      const inside = this.membersIn(node.children);
      return id && this.currentClass.getVariableByName(id) ? [id, ...inside] : inside;
    });
  }

  /** Whether a group is hidden at first, and no state changes anything in it. */
  private isHiddenGroup(node: SkinNode): boolean {
    const { attributes, localName, namespace } = node;
    return attributes.visible === 'false' && localName === 'Group' && namespace === SKIN_NS && !this.hasStates(node);
  }

  private hasStates(node: SkinNode): boolean {
    return this.containsState(node) || node.localName.includes('.') || node.children.some((child) => this.hasStates(child));
  }

  /** Records how an element is created, and returns a reference to it. */
  private createFuncForNode(node: SkinNode): unknown {
    if (BASIC_TYPES.has(node.localName)) return this.createBasicTypeForNode(node);
    const { id } = node.attributes;
    const func = new EXFunction(`${id}_i`, new EXCodeBlock());
    this.currentClass.addFunction(func);
    const block = func.codeBlock;
    if (node.localName !== 'Object') this.classOf(node);
    block.addVar('t', node.localName === 'Object' ? 'Object' : elementClassName(node));
    if (this.currentClass.getVariableByName(id)) block.CheckID(id);
    if (this.isHiddenGroup(node)) this.hiddenGroups.push({ node, block });
    this.addAttributesToCodeBlock(block, 't', node);
    this.initlizeChildNode(block, 't', node);
    return Ref.CREATE + func.name;
  }

  private createBasicTypeForNode(node: SkinNode): unknown {
    const text = node.children[0]?.text ?? '';
    const value =
      node.localName === 'Array'
        ? this.placedReferences(node.children)
        : node.localName === 'string'
          ? formatString(text.trim())
          : typedValue(node.localName as SkinType, text);
    const variable = this.currentClass.getVariableByName(node.attributes.id);
    if (variable) variable.defaultValue = value;
    return value;
  }

  /** Creates blocks for all elements, and returns references to those that do not belong to states. States place the others. */
  private placedReferences(nodes: SkinNode[]): unknown[] {
    return nodes
      .filter(isElement)
      .map((node) => [node, this.createFuncForNode(node)] as const)
      .filter(([node]) => !this.isStateNode(node))
      .map(([, reference]) => reference);
  }

  private addAttributesToCodeBlock(block: EXCodeBlock, target: AssignTarget, node: SkinNode): void {
    for (const [name, text] of Object.entries(node.attributes)) {
      if (!isNormalKey(name)) continue;
      if (this.recordBinding(name, text, node)) continue;
      if (name === 'skinName') this.currentClass.usedSkins.add(text.trim());
      if (this.typeOf(node, name) === 'any' && this.currentClass.skinParts.includes(text.trim())) this.referTo(node, name, text.trim());
      else block.addAssignment(target, this.formatValue(name, text, node), this.formatKey(name, text));
    }
  }

  /** Records a reference to another element, which may not exist yet when this one is created. */
  private referTo(node: SkinNode, prop: string, id: string): void {
    if (node === this.currentXML) this.references.push({ target: 'this', prop, id });
    else {
      this.checkIdForState(node);
      this.references.push({ target: `this.${node.attributes.id}`, prop, id });
    }
  }

  /** Records the children of an element: inner skins, properties written as elements, and the content. */
  private initlizeChildNode(block: EXCodeBlock, target: AssignTarget, node: SkinNode): void {
    const content: SkinNode[] = [];
    for (const child of node.children.filter(isContent)) {
      if (this.isInnerClass(child)) {
        if (child.localName !== 'Skin') continue;
        const inner = this.parseInnerClass(child);
        if (!this.typeOf(node, 'skinName')) throw new SkinError(2005, `${this.currentClassName}: ${node.localName} has no skinName`);
        block.addAssignment(target, inner, 'skinName');
      } else if (!this.isProperty(child)) content.push(child);
      else if (isNormalKey(child.localName)) this.addChildrenToProp(block, target, node, child.localName, child.children);
    }
    const cls = skinElementClass(elementClassName(node));
    const property = cls && defaultPropertyOf(cls);
    if (property && content.length) this.addChildrenToProp(block, target, node, property, content);
  }

  private addChildrenToProp(block: EXCodeBlock, target: AssignTarget, node: SkinNode, property: string, children: SkinNode[]): void {
    const type = this.typeOf(node, property);
    const value = type && this.valueOfChildren(node, property, type, children);
    if (value) block.addAssignment(target, value, this.formatKey(property, children[0]?.text));
  }

  private valueOfChildren(node: SkinNode, property: string, type: SkinType, children: SkinNode[]): unknown {
    const [first] = children;
    if (type === 'Array') return this.placedReferences(children.length === 1 && first.localName === 'Array' ? first.children : children);
    if (children.length !== 1) return undefined;
    if (!isElement(first)) return this.formatValue(property, first.text ?? '', node);
    return type === 'Class' ? this.parseInnerClass(first) : this.createFuncForNode(first);
  }

  private parseInnerClass(node: SkinNode): string {
    const { innerClassBlock, className } = this.currentClass;
    const inner = new ZXEXMLParser().parseClass(node, `${className}$Skin${innerClassBlock.length + 1}`);
    innerClassBlock.push(inner);
    return Ref.CLASS + inner.className;
  }

  // ---- values

  /** The property for an attribute. Sizes in percent belong to `percentWidth` and `percentHeight`. */
  private formatKey(name: string, text: unknown): string {
    if (typeof text !== 'string' || !text.includes('%')) return name;
    return { width: 'percentWidth', height: 'percentHeight' }[name] ?? name;
  }

  private formatValue(property: string, text: string, node: SkinNode): unknown {
    if (this.recordBinding(property, text, node)) return text.trim();
    return node.localName === 'Object' ? looseValue(text) : typedValue(this.typeOf(node, property), text);
  }

  /** Returns whether the text is a binding. */
  private recordBinding(property: string, text: string, node: SkinNode): boolean {
    const binding = this.formatBinding(text);
    if (!binding) return false;
    const isRoot = node === this.currentXML;
    if (!isRoot) this.checkIdForState(node);
    this.currentClass.bindings.push(new EXBinding(isRoot ? '' : node.attributes.id, property, binding.templates, binding.chainIndex));
    return true;
  }

  /** Reads a binding in braces. Its items are separated by plus signs, and quoted items are constants. */
  private formatBinding(text: string): BindingTemplate | undefined {
    const inside = text.includes('{') ? /^\{(.*)\}$/s.exec(text.trim())?.[1].trim() : undefined;
    if (inside === undefined) return undefined;
    const binding: BindingTemplate = { templates: [], chainIndex: [] };
    for (const item of this.parseTemplates(inside)) {
      if (/^[-\d]/.test(item)) binding.templates.push(Number(item) || 0);
      else if (/^['"]/.test(item)) binding.templates.push(formatString(item.slice(1, -1)));
      else if (KEYWORDS.has(item)) binding.templates.push(item);
      else binding.chainIndex.push(binding.templates.push(this.chainFromSkin(item)) - 1);
    }
    return binding;
  }

  private parseTemplates(inside: string): string[] {
    return (inside.match(/('[^']*'|"[^"]*"|[^+'"])+/g) ?? []).map((item) => item.trim()).filter(Boolean);
  }

  private chainFromSkin(chain: string): string {
    const path = chain.replace(/^this\./, '');
    const first = beforeDot(path);
    return first === 'hostComponent' || this.currentClass.skinParts.includes(first) ? path : `hostComponent.${path}`;
  }

  // ---- states

  private getStateNames(): void {
    const root = this.currentXML;
    if (this.typeOf(root, 'states') !== 'State[]') return;
    const { states } = root.attributes;
    delete root.attributes.states;
    if (states) {
      this.currentClass.stateCode.push(...list(states).map((name) => new EXState(name)));
      return;
    }
    const node = root.children.find((child) => child.localName === 'states');
    if (!node) return;
    node.namespace = TOOL_NS;
    for (const { attributes } of node.children.filter(isElement))
      this.currentClass.stateCode.push(new EXState(attributes.name ?? '', list(attributes.stateGroups ?? '')));
  }

  private getStateByName(name: string): EXState[] {
    return this.currentClass.stateCode.filter((state) => state.name === name || state.stateGroups.includes(name));
  }

  private createStates(parent: SkinNode): void {
    for (const node of parent.children) {
      if (!isElement(node) || this.isInnerClass(node)) continue;
      this.createStates(node);
      if (node.namespace === TOOL_NS || !node.localName) continue;
      if (this.isProperty(node)) {
        if (node.localName.includes('.') && node.children.length) this.addStateElementProperty(parent, node);
      } else if (this.containsState(node)) {
        this.checkIdForState(node);
        if (this.isStateNode(node)) this.addStateElement(parent, node);
        for (const [name, text] of Object.entries(node.attributes)) if (name.includes('.')) this.addStateAttribute(node, name, text);
      }
    }
  }

  /** `<skinName.down>` and the like: the property's value in one state, written as an element. */
  private addStateElementProperty(owner: SkinNode, node: SkinNode): void {
    const [first] = node.children;
    if (isElement(first)) {
      this.createFuncForNode(first);
      this.checkIdForState(first);
      this.addStateProperty(owner, node.localName, Ref.MEMBER + first.attributes.id);
    } else this.addStateProperty(owner, node.localName, this.formatValue(beforeDot(node.localName), first.text ?? '', owner));
  }

  private addStateAttribute(node: SkinNode, name: string, text: string): void {
    const binding = this.formatBinding(text);
    if (!binding) this.addStateProperty(node, name, this.formatValue(beforeDot(name), text, node), text);
    else
      for (const state of this.getStateByName(afterDot(name)))
        state.addOverride(new EXSetStateProperty(node.attributes.id, beforeDot(name), binding.templates, binding.chainIndex));
  }

  private addStateProperty(node: SkinNode, name: string, value: unknown, text?: string): void {
    if (node.attributes.id) this.checkIdForState(node);
    for (const state of this.getStateByName(afterDot(name)))
      state.addOverride(new EXSetProperty(node.attributes.id, this.formatKey(beforeDot(name), text), value));
  }

  private addStateElement(parent: SkinNode, node: SkinNode): void {
    const receiver = this.receiverOf(parent);
    if (receiver) this.checkIdForState(receiver);
    const { position, relativeTo } = this.findNearNodeId(node);
    const { includeIn, excludeFrom } = node.attributes;
    const excluded = excludeFrom?.split(',');
    const names =
      includeIn?.split(',') ?? this.currentClass.stateCode.map((state) => state.name).filter((name) => !excluded.includes(name));
    for (const name of names)
      for (const state of this.getStateByName(name))
        state.addOverride(new EXAddItems(node.attributes.id, receiver?.attributes.id ?? '', position, relativeTo));
  }

  /** The element to which a state's element is added; undefined for the skin itself. */
  private receiverOf(parent: SkinNode): SkinNode | undefined {
    let receiver: SkinNode | undefined = parent;
    if (receiver.localName === 'Array') receiver = receiver.parent;
    if (receiver?.parent && this.isProperty(receiver)) receiver = receiver.parent;
    return receiver === this.currentXML ? undefined : receiver;
  }

  /** The position for an element that its state adds. It is relative to the next neighbour that does not belong to a state. */
  private findNearNodeId(node: SkinNode): { position: number; relativeTo: string } {
    const siblings = node.parent?.children ?? [];
    const index = siblings.indexOf(node);
    if (index === 0) return { position: AddPosition.FIRST, relativeTo: '' };
    const next = siblings.slice(index + 1).find((sibling) => isElement(sibling) && !this.isProperty(sibling) && !this.isStateNode(sibling));
    if (!next?.attributes.id) return { position: AddPosition.LAST, relativeTo: '' };
    this.checkIdForState(next);
    return { position: AddPosition.BEFORE, relativeTo: next.attributes.id };
  }
}
