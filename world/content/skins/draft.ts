import { classOfPart, NumberedPart, namesOfPart, type Parts, RowsPart } from '#core/ui/parts';
import { nameOfDefinition } from '#platform/registry';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { type AnyClass, componentName } from '#platform/ui/properties';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TextInput } from '#platform/ui/TextInput';
import { UIComponent } from '#platform/ui/UIComponent';

/** The area of the window to which a first draft assigns a part. */
type Place = 'tabs' | 'list' | 'body' | 'foot' | 'marks' | 'declared';

interface Kind {
  cls: AnyClass;
  place: Place;
  write(id: string): string;
}

const words = (id: string) =>
  id
    .replace(/^(btn|lbl|txt|check|g)_?(?=[A-Z_])/, '')
    .replaceAll('_', ' ')
    .replace(/(?<=[a-z])(?=[A-Z0-9])/g, ' ')
    .trim();

/** The kinds of parts. Subclasses come before their base classes. */
const kinds: readonly Kind[] = [
  { cls: DataGroup, place: 'list', write: (id) => `<t:List id="${id}" left="42" right="42" top="150" bottom="150"/>` },
  {
    cls: Scroller,
    place: 'list',
    write: (id) => `<s:Scroller id="${id}" left="42" right="42" top="150" bottom="150"><s:Group/></s:Scroller>`,
  },
  { cls: CheckBox, place: 'foot', write: (id) => `<s:CheckBox id="${id}" skinName="checkSkin" label="${words(id)}"/>` },
  { cls: ToggleButton, place: 'tabs', write: (id) => `<s:ToggleButton id="${id}" skinName="tabSkin" label="${words(id)}"/>` },
  { cls: Button, place: 'foot', write: (id) => `<t:Button id="${id}" small="1" label="${words(id)}"/>` },
  { cls: ProgressBar, place: 'body', write: (id) => `<t:Bar id="${id}" width="420" height="28"/>` },
  { cls: TextInput, place: 'body', write: (id) => `<s:TextInput id="${id}" skinName="inputSkin" width="420" height="64"/>` },
  { cls: BitmapLabel, place: 'body', write: (id) => `<s:BitmapLabel id="${id}" font="dmg_hit_fnt"/>` },
  { cls: Label, place: 'body', write: (id) => `<t:Text id="${id}" size="24"/>` },
  { cls: Image, place: 'marks', write: (id) => `<s:Image id="${id}" width="48" height="48"/>` },
  { cls: Component, place: 'marks', write: (id) => `<t:Slot id="${id}" size="88"/>` },
  { cls: UIComponent, place: 'marks', write: (id) => `<s:Group id="${id}" width="48" height="48"/>` },
];

function element(id: string, part: Parts[string]): [Place, string] {
  const cls = classOfPart(part);
  const kind = kinds.find((one) => cls === one.cls || cls.prototype instanceof one.cls);
  if (!kind) return ['declared', `<s:${componentName(cls) ?? nameOfDefinition(cls)} id="${id}"/>`];
  // A class of the game itself has its own contents, and only needs a place.
  const isOwn = cls !== kind.cls && !componentName(cls) && !(part instanceof RowsPart);
  return [kind.place, isOwn ? `<s:${nameOfDefinition(cls)} id="${id}"/>` : kind.write(id)];
}

const lines = (elements: readonly string[], indent: string) => elements.map((one) => `${indent}${one}\n`).join('');
/** Arranges elements in a row that is as wide as its contents. Empty columns would push it over its neighbours. */
function row(elements: readonly string[], place: string, most = 4): string {
  const layout = `<s:TileLayout requestedColumnCount="${Math.min(most, elements.length)}" horizontalGap="10" verticalGap="8"/>`;
  return elements.length
    ? `    <s:Group ${place}>\n      <s:layout>${layout}</s:layout>\n${lines(elements, '      ')}    </s:Group>\n`
    : '';
}

const column = (elements: readonly string[], place: string) =>
  elements.length
    ? `    <s:Group ${place}>\n      <s:layout><s:VerticalLayout gap="8"/></s:layout>\n${lines(elements, '      ')}    </s:Group>\n`
    : '';

/** The sizes of a slot, a line of text and a button in the draft of a row, each with its gap. */
const [SLOT, LINE, BUTTON] = [98, 36, { width: 190, height: 72 }];

/** Arranges the parts of a row in three columns that don't overlap: slots and pictures, texts, and buttons. */
function insideOfRow({ tabs, list, body, foot, marks }: Record<Place, string[]>): { height: number; inside: string } {
  const buttons = [...tabs, ...foot];
  const slotColumns = Math.min(2, marks.length);
  const height = 24 + Math.max(80, LINE * body.length, BUTTON.height * buttons.length, SLOT * Math.ceil(marks.length / 2));
  const inside = [
    row(marks, 'left="14" verticalCenter="0"', 2),
    column(body, `left="${24 + SLOT * slotColumns}" right="${24 + (buttons.length ? BUTTON.width : 0)}" verticalCenter="0"`),
    lines(list, '  '),
    row(buttons, 'right="14" verticalCenter="0"', 1),
  ];
  return { height, inside: inside.join('') };
}

/** Writes a first skin for a view, with everything that it declares in a reasonable place. People have to finish it. */
export function draftSkin(name: string, parts: Parts, isWindow: boolean): string {
  const places: Record<Place, string[]> = { tabs: [], list: [], body: [], foot: [], marks: [], declared: [] };
  for (const [declared, part] of Object.entries(parts))
    for (const id of namesOfPart(declared, part)) {
      if (id === 'btnClose' && isWindow) continue;
      const isTab = part instanceof NumberedPart && /tab/i.test(id);
      const [place, text] = element(id, part);
      places[isTab ? 'tabs' : place].push(text);
    }
  const { tabs, list, body, foot, marks, declared } = places;
  const declarations = declared.length ? `  <w:Declarations>\n${lines(declared, '    ')}  </w:Declarations>\n` : '';
  if (!isWindow) {
    const { height, inside } = insideOfRow(places);
    return `<s:Skin width="560" height="${height}">\n${declarations}  <s:Image source="ui_cell_png" left="0" right="0" top="0" bottom="0"/>\n${inside}</s:Skin>\n`;
  }
  return `<!-- A first draft. -->
<s:Skin>
${declarations}  <t:Window title="${words(name.replace(/^Wnd_?/, ''))}" width="660" height="980">
${row(tabs, 'horizontalCenter="0" top="68"')}    <t:Paper left="28" right="28" top="134" bottom="134"/>
${lines(list, '    ')}${column(body, 'left="52" right="52" top="160"')}${row(marks, 'left="52" right="52" bottom="150"')}${row(foot, 'horizontalCenter="0" bottom="30"')}  </t:Window>
</s:Skin>
`;
}
