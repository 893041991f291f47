/*
 * Parses XML strings into skins when the module loads, then puts them on item renderers and a
 * button. After that the samples change just a state, a data object or the skin itself, and the
 * look follows. The elements are imported for their side effects alone, which run before the first
 * parse.
 */
import '#core/controls/elements';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import type { Button } from '#platform/ui/controls/Button';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { button, column, row } from '../look';
import { page } from '../page';

/**
 * Adds the root element and declares the prefix s, without which the tags of the fragments would
 * belong to no namespace.
 */
const skin = (attributes: string, inside: string) =>
  new ZXEXMLParser().parse(`<s:Skin xmlns:s="urn:skin" ${attributes}>${inside}</s:Skin>`);

const back = (more: string) => `<s:Rect left="0" right="0" top="0" bottom="0" ${more}/>`;
/**
 * A state's name after the dot limits a value to that state: the caption sits 2 lower while the
 * button is down.
 */
const caption =
  '<s:Label id="labelDisplay" size="24" textColor="#161a22" horizontalCenter="0" verticalCenter="0" verticalCenter.down="2"/>';

const buttonSkins = [
  skin('states="up,down" width="180" height="64"', back('ellipseWidth="64" fillColor="#f2b544" fillColor.down="#c98a2b"') + caption),
  skin('states="up,down" width="240" height="64"', back('ellipseWidth="8" fillColor="#58c27d" fillColor.down="#3d9a5e"') + caption),
];

const questSkin = skin(
  'states="open,done,locked" width="390" height="84"',
  `${back('ellipseWidth="20" fillColor="#333c50" fillColor.done="#2c5a3e"')}
  <s:Label text="{data.title}" size="24" left="20" top="14" alpha.locked="0.4"/>
  <s:Label text="{'Won so far: ' + data.won}" size="18" textColor="#8f9bb3" left="20" bottom="14" excludeFrom="locked"/>
  <s:Label text="Done" bold="true" textColor="#58c27d" right="20" verticalCenter="0" includeIn="done"/>
  <s:Label text="From level 20" size="18" textColor="#e0605e" right="20" verticalCenter="0" includeIn="locked"/>`,
);

/**
 * Object.assign sets the properties in the order written, so the skin is there before the state
 * and the data arrive.
 */
const quest = (data: object) => Object.assign(new ItemRenderer(), { skinName: questSkin, currentState: 'open', data });

page('Skins', 'Looks written in XML, with states and bindings.', (show) => {
  const changing = quest({ title: 'Clear the woods', won: 2 });
  const enter = (state: string) =>
    button(state, () => {
      changing.currentState = state;
    });
  show('States', column([changing, row(['open', 'done', 'locked'].map(enter))]));

  const battles = { title: 'Win battles', won: 0 };
  // The button changes the very object that the renderer holds. Nothing assigns data again, so the
  // text relies on its binding to data.won.
  show('A text that follows its data', column([quest(battles), button('Win one', () => battles.won++)]));

  let taps = 0;
  // The callback may name dressed because it runs on a tap, after the assignment.
  const dressed: Button = button('Tap me', () => {
    // Counts before it picks: the first tap gives skin 1, the second 2 % 2, so skin 0 again.
    dressed.skinName = buttonSkins[++taps % buttonSkins.length];
  });
  dressed.skinName = buttonSkins[0];
  show('Another skin at each tap; the label stays', dressed);
});
