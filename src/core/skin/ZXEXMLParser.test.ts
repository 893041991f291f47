/*
 * Compiles small layouts and checks the skins made from them. Elements, values and references are
 * mostly read from a bare skin instance, while states, bindings and hidden groups need a component
 * on a stage that wears the skin. One parser and the global registry of components serve all the
 * tests, so a test that replaces a class has to put it back.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { useTranslations } from '#core/base/translated';
import { gGameCfg } from '#core/host/GameCfg';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { getDefinitionByName } from '#platform/registry';
import { Component, type SkinClass } from '#platform/ui/Component';
import { defineProperties, registerComponent } from '#platform/ui/properties';
import type { Skin } from '#platform/ui/skin/Skin';
import { UIComponent } from '#platform/ui/UIComponent';
import { ZXEXMLParser } from './ZXEXMLParser';

/** An element with a property of each type. */
class Probe extends UIComponent {
  /**
   * With `declare` the class creates no fields of its own, which could hide the properties that
   * defineProperties sets up.
   */
  declare text: string;
  declare size: number;
  declare on: boolean;
  declare partner: unknown;
}

/** Translates its text itself. */
class LoudProbe extends Probe {
  /**
   * This is a real field, unlike those above. Its presence marks a control that receives the
   * untranslated text.
   */
  ZXTtext = '';
}

beforeAll(() => {
  // The default of 7 differs from 0, so the tests can tell a size that was never set from one that
  // was converted to 0.
  defineProperties(Probe, () => {}, { text: '', size: 7, on: false, partner: undefined });
  registerComponent('Probe', Probe);
  registerComponent('LoudProbe', LoudProbe);
});

const parser = new ZXEXMLParser();
/**
 * The cast is needed because the parser returns a class for a single layout, but undefined for a
 * bundle.
 */
const skin = (inside: string, attributes = ''): SkinClass =>
  parser.parse(`<s:Skin ${attributes} xmlns:s="urn:skin" xmlns:w="urn:skin:tool">${inside}</s:Skin>`) as SkinClass;
const make = (inside: string, attributes = ''): Skin => new (skin(inside, attributes))();
/**
 * Reads the member from the skin itself, so no component has to wear it.
 */
const part = (made: Skin, name: string) => made.members[name] as Probe;

/** Puts a skin on the stage and returns how to show a state and see its elements' names. */
function show(cls: SkinClass): { host: Component; inState(name: string): string[] } {
  const host = new Stage().addChild(new Component());
  host.skinName = cls;
  const inState = (name: string) => {
    host.currentState = name;
    // The children are read only after a frame, when the new state has been applied.
    testHost.frame();
    return host.children.map((child) => child.name);
  };
  return { host, inState };
}

describe('skin compiler: elements and values', () => {
  // The type of the property decides how a text is read. For a boolean, only "false" and the empty
  // text give false, so "0" gives true. A percentage goes to percentWidth if it is set on the
  // width, but on a plain number such as size only its digits count.
  it('turns attribute texts into values of the property types', () => {
    const cases: [string, keyof Probe, unknown][] = [
      ['size="#ff"', 'size', 255],
      ['size="0x10"', 'size', 16],
      ['size="50%"', 'size', 50],
      ['size="abc"', 'size', 0],
      ['width="50%"', 'percentWidth', 50],
      ['on="false"', 'on', false],
      ['on=""', 'on', false],
      ['on="0"', 'on', true],
      ['text="a\\nb"', 'text', 'a\nb'],
      ['text="this.is plain"', 'text', 'this.is plain'],
    ];
    for (const [attribute, property, expected] of cases)
      expect(part(make(`<s:Probe id="p" ${attribute}/>`), 'p')[property], attribute).toBe(expected);
    expect(part(make('<s:Probe id="p" scrollRect="1,2,30,40"/>'), 'p').scrollRect).toMatchObject({ x: 1, y: 2, width: 30, height: 40 });
    // A nested 0 leaves the default of 7 in place, while a nested percentage is treated like the
    // attribute.
    expect(part(make('<s:Probe id="p"><s:size>0</s:size></s:Probe>'), 'p').size).toBe(7);
    expect(part(make('<s:Probe id="p"><s:width>50%</s:width></s:Probe>'), 'p').percentWidth).toBe(50);
  });

  it('makes parts of the named elements only, innermost first, and nests by default and by property', () => {
    const made = make(`
      <s:Group id="outer"><s:layout><s:BasicLayout/></s:layout><s:Probe id="inner"/><s:Probe/></s:Group>
      <s:Group><s:elementsContent><s:Array><s:Probe id="listed"/></s:Array></s:elementsContent></s:Group>`);
    // The inner element is listed before the group around it. The unnamed elements appear neither
    // here nor among the members.
    expect(made.skinParts).toEqual(['inner', 'outer', 'listed']);
    expect(Object.keys(made.members)).toEqual(['inner', 'outer', 'listed']);
    expect(made.elementsContent).toHaveLength(2);
    // The layout element fills a property of the group, so only the two probes count as children.
    expect((made.members.outer as UIComponent).numChildren).toBe(2);
    expect((made.members.listed as UIComponent).parent).toBe(made.elementsContent[1]);
  });

  // The third text has a blank between two CDATA pieces. It survives because the reader tests for
  // blank text only after joining the pieces.
  it.each(['one <!-- and -->two', 'one <![CDATA[two]]>', '<![CDATA[one]]> <![CDATA[two]]>'])('reads %s as one text', (text) => {
    expect(part(make(`<s:Probe id="p"><s:text>${text}</s:text></s:Probe>`), 'p').text).toBe('one two');
  });

  it('generates no id that the layout uses', () => {
    // The unnamed element comes first, so its id is needed before the compiler gets to the element
    // that already uses `_Probe1`.
    const made = make('<s:Probe text="unnamed"/><s:Probe id="_Probe1" text="named"/>');
    expect([made.elementsContent.map((probe) => (probe as Probe).text), part(made, '_Probe1').text]).toEqual([
      ['unnamed', 'named'],
      'named',
    ]);
  });

  it('lets elements refer to each other in any order', () => {
    // The same word is a reference or a text, depending on the property: "early" gives the element
    // for partner, but stays a string for text.
    const made = make(`
      <w:Declarations><s:Probe id="declared" partner="late"/></w:Declarations>
      <s:Probe id="early" partner="late"/><s:Probe id="late" partner="early" text="early"/>`);
    expect([part(made, 'declared').partner, part(made, 'early').partner]).toEqual([part(made, 'late'), part(made, 'late')]);
    expect([part(made, 'late').partner, part(made, 'late').text]).toEqual([part(made, 'early'), 'early']);
    // Declared elements are created and can be referred to, but they are not placed in the skin.
    expect(part(made, 'declared').parent).toBeUndefined();
  });

  it('resolves element classes when a skin is made, not when it is compiled', () => {
    const compiled = skin('<s:Probe id="p"/>');
    registerComponent('Probe', LoudProbe);
    const replaced = new compiled().members.p;
    // The old class must be back before the next line, which makes a second skin from the same
    // compiled layout, and also for the tests that follow.
    registerComponent('Probe', Probe);
    expect(replaced).toBeInstanceOf(LoudProbe);
    expect(new compiled().members.p).not.toBeInstanceOf(LoudProbe);
  });

  it('gives components skins of their own', () => {
    const made = make('<s:Component id="c"><s:Skin><s:Probe id="p" text="inside"/></s:Skin></s:Component>');
    // The inner probe is a part of the component's own skin and not of the outer one.
    expect(made.skinParts).toEqual(['c']);
    expect(((made.members.c as Component).parts.p as Probe).text).toBe('inside');
  });

  it('keeps the first class of a name, and none for layouts without one', () => {
    const first = skin('', 'class="my.first"');
    // A second layout of the same name still gives a usable class of its own, but the registry
    // keeps the first.
    expect(skin('', 'class="my.first"')).not.toBe(first);
    expect(getDefinitionByName('my.first')).toBe(first);
    skin('');
    expect(getDefinitionByName('$exmlClass1')).toBeUndefined();
  });

  it('reads the JSON form, alone or in bundles', () => {
    const tree = (name: string) => ({
      ns: 's',
      localName: 'Skin',
      attributes: { class: name },
      children: [{ ns: 's', localName: 'Probe', attributes: { id: 'p', size: '3' } }],
    });
    const single = parser.parse(JSON.stringify(tree('json.a'))) as SkinClass;
    expect(part(new single(), 'p').size).toBe(3);
    // A bundle has no single class to return, so its skins are reached through the registry by
    // name.
    expect(parser.parse(JSON.stringify({ exml: [tree('json.b'), tree('json.c')] }))).toBeUndefined();
    expect(getDefinitionByName('json.b') && getDefinitionByName('json.c')).toBeTruthy();
  });

  it('hands texts to the translating controls when there is a translation file', () => {
    // The layout is compiled before translations are switched on, which shows that the choice
    // between the two ways is made when a skin is created.
    const compiled = skin('<s:LoudProbe id="p" text="Hallo"/><s:Probe id="other" text="Hallo"/>');
    gGameCfg.euiTransFile = 'trans_json';
    useTranslations({ ZXTTexts: { Hallo: 'Hello' } });
    expect(new compiled().members).toMatchObject({ p: { text: '', ZXTtext: 'Hallo' }, other: { text: 'Hello' } });
  });

  // The last layout is malformed, because its probe is never closed. Its message comes from the
  // XML parser, so any text is accepted.
  it.each([
    ['<s:Nobody/>', /#2003.*Nobody/],
    ['<s:Probe><s:Skin/></s:Probe>', /#2005/],
    ['<s:Probe>', /./],
  ])('refuses %s', (inside, message) => {
    expect(() => skin(inside)).toThrow(message);
    // The shared parser must still compile a valid layout after a failure.
    expect(part(make('<s:Probe id="p" size="1"/>'), 'p').size).toBe(1);
  });
});

describe('skin compiler: hidden groups', () => {
  // A group counts as hidden only with both attributes, as it is then neither drawn nor given
  // space.
  const hiddenGroup = (id: string, inside: string) => `<s:Group id="${id}" visible="false" includeInLayout="false">${inside}</s:Group>`;
  const marks = () =>
    skin(
      `${hiddenGroup('stars', '<s:Probe id="star" text="A"/>')}
       ${hiddenGroup('gems', `<s:Probe id="gem" text="B"/>${hiddenGroup('inner', '<s:Probe id="core" text="C"/>')}`)}
       ${hiddenGroup('target', '<s:Probe id="goal"/>')}<s:Probe id="pointer" partner="goal"/>`,
    );

  it('get their contents when they are shown, or when one of their parts is wanted', () => {
    const { host } = show(marks());
    testHost.frame();
    // Reading `goal` and `inner` here already asks for parts that lie in hidden groups.
    const { stars, gems, inner, pointer, goal } = host.parts as Record<string, Probe>;
    expect(pointer.partner).toBe(goal);
    // Asking for `inner` has filled `gems`, which holds it and `gem`, hence 2. `inner` itself
    // stays empty until `core` is read in the next step, and nobody has asked for `star` yet.
    expect([stars, gems, inner].map(({ children }) => children.length)).toEqual([0, 2, 0]);
    expect([(host.parts.core as Probe).text, inner.children.length]).toEqual(['C', 1]);
    stars.visible = true;
    testHost.frame();
    expect(stars.children).toEqual([host.parts.star]);
    expect(host.parts.star).toMatchObject({ text: 'A' });
  });

  it('stay empty once they have been cleared', () => {
    const { stars } = show(marks()).host.parts as Record<string, Probe>;
    // Clearing the group also drops the contents that were put off, so showing it later must not
    // bring them back.
    stars.removeChildren();
    stars.visible = true;
    testHost.frame();
    expect(stars.children).toEqual([]);
  });

  it('leave no parts behind in another skin', () => {
    const { host } = show(marks());
    testHost.frame();
    host.skinName = skin('<s:Probe id="only"/>');
    expect(Object.keys(host.parts)).toEqual(['only']);
  });
});

describe('skin compiler: states', () => {
  it('shows elements and properties by state, and restores them', () => {
    const { host, inState } = show(
      skin(
        `<s:Probe name="lead" includeIn="down"/><s:Probe id="mid" name="mid" text="plain" text.down="pressed"/>
         <s:Probe name="before" excludeFrom="up"/><s:Probe name="end"/><s:Probe name="late" includeIn="up, down"/>`,
        'states="up, down,,disabled" height="20" height.down="40"',
      ),
    );
    const mid = host.parts.mid as Probe;
    // Without a state, even the element with excludeFrom is missing: it is added by each of the
    // other states and is not there by default.
    expect(inState('')).toEqual(['mid', 'end']);
    expect([inState('down'), mid.text, host.height]).toEqual([['lead', 'mid', 'before', 'end'], 'pressed', 40]);
    expect([inState('up'), mid.text, host.height]).toEqual([['mid', 'end', 'late'], 'plain', 20]);
    expect(inState('disabled')).toEqual(['mid', 'before', 'end']);
  });

  it('lets an element follow its content again after a state that gave it a size', () => {
    const { host, inState } = show(
      skin('<s:Group id="box" width.down="90" height.down="{tall}"><s:Probe id="p" width="10" height="10"/></s:Group>', 'states="up,down"'),
    );
    const { box, p } = host.parts as Record<string, Probe>;
    Object.assign(host, { tall: 80 });
    // In this state the box is first measured from its content, at 10 by 10. The next state then
    // sets 90 directly and takes 80 from the host through the binding.
    inState('up');
    inState('down');
    expect([box.width, box.height]).toEqual([90, 80]);
    // The content grows while the fixed size is in force. If leaving the state wrote the old
    // measured 10 back as a fixed size, the box could not grow to 30.
    p.width = p.height = 30;
    inState('up');
    expect([box.width, box.height]).toEqual([30, 30]);
  });

  it('knows groups of states, elements as values, and containers that take state elements', () => {
    const { host, inState } = show(
      skin(`
        <s:states><s:State name="hot" stateGroups="lit"/><s:State name="warm" stateGroups="lit, calm"/><s:State name="cold"/></s:states>
        <s:Group id="box"><s:Probe id="lamp" includeIn="lit"/></s:Group>
        <s:Probe id="holder"><s:partner.calm><s:Probe text="value"/></s:partner.calm></s:Probe>`),
    );
    const { box, lamp, holder } = host.parts as Record<string, Probe>;
    // "hot" belongs only to the group lit, "warm" to lit and calm, and "cold" to neither. The lamp
    // is therefore in the box for the first two, and the partner is set only in the second.
    const seen = ['hot', 'warm', 'cold'].map((state) => {
      inState(state);
      return [lamp.parent === box, (holder.partner as Probe | undefined)?.text];
    });
    expect(seen).toEqual([
      [true, undefined],
      [true, 'value'],
      [false, undefined],
    ]);
  });
});

describe('skin compiler: bindings', () => {
  it('binds to the host, to parts and to constants', () => {
    const { host } = show(
      skin(`
        <s:Probe id="a" text="{data.name}"/><s:Probe id="b" text="{this.a.text}"/>
        <s:Probe id="c" text="{'Lv.' + data.lev + '+' + 1}"/><s:Probe id="d" text="{true}"/>`),
    );
    const { a, b, c, d } = host.parts as Record<string, Probe>;
    // The data arrives after the skin is in place, so the bindings have to react to the change.
    // `b` gets its text by way of `a`, and `c` joins constants and a value to "Lv.3+1".
    Object.assign(host, { data: { name: 'Ada', lev: 3 } });
    expect([a.text, b.text, c.text, d.text]).toEqual(['Ada', 'Ada', 'Lv.3+1', 'true']);
  });
});
