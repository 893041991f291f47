/*
 * Checks the controls from the side of the skins. The first test compares the registrations found
 * in the source text with the classes that importing `./elements` has registered. The second
 * parses one skin that uses several controls, applies it to a component and looks at the resulting
 * parts, then runs its tween group.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { Component, type SkinClass } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { RadioButton } from '#platform/ui/controls/RadioButton';
import { Label } from '#platform/ui/Label';
import { componentClass } from '#platform/ui/properties';
import type { TweenGroup } from '#platform/ui/TweenGroup';
import { ZXProgressBar } from './bar/ZXProgressBar';
import { ZXRichText } from './text/ZXRichText';
import './elements';

it('every control that is registered for skins is there before the first skin', () => {
  // Finds only calls that begin a line and have the name in single quotes. The folders are
  // relative, so the tests must run from the project root.
  const names = ['src/platform/ui', 'src/core/controls'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
      .flatMap((file) => [...readFileSync(`${folder}/${file}`, 'utf8').matchAll(/^registerComponent\('(\w+)'/gm)].map(([, name]) => name)),
  );
  // Without this, a wrong folder or pattern would give an empty list, and the next check would
  // pass without testing anything.
  expect(names.length).toBeGreaterThan(30);
  expect(names.filter((name) => !componentClass(name))).toEqual([]);
});

it('skins can write the controls with their properties, and animate them', () => {
  const skin = new ZXEXMLParser().parse(`
    <s:Skin xmlns:s="urn:skin" xmlns:w="urn:skin:tool">
      <w:Declarations>
        <s:TweenGroup id="sT">
          <s:TweenItem target="title"><s:Set y="-50"/><s:To duration="100" y="10" ease="quadOut"/></s:TweenItem>
          <s:TweenItem target="fight" loop="true"><s:Wait duration="50"/><s:To duration="50" alpha="0.5"/></s:TweenItem>
        </s:TweenGroup>
      </w:Declarations>
      <s:Label id="title" text="Arena" textColor="#FFE9A0" strokeColor="-1" bold="true" textAlign="center"/>
      <s:Button id="fight" label="Fight" icon="sword_png">
        <s:Skin states="up,down"><s:Label id="labelDisplay" text.down="Go!"/></s:Skin>
      </s:Button>
      <s:RadioButton id="tab" groupName="tabs" selected="true"/>
      <s:ZXProgressBar id="bar" maximum="200" value="150" ZXslideDuration="0" StartAngle="90"/>
      <s:ZXRichText id="rich" size="24" text="a#0#b"/>
    </s:Skin>`) as SkinClass;
  const view = new Stage().addChild(new Component());
  view.skinName = skin;
  // The parts are read after a frame, so that the properties from the skin have been committed.
  testHost.frame();
  const { title, fight, tab, bar, rich, sT } = view.parts;
  // Attributes are text in the skin, so this also checks their conversion: `#FFE9A0` to a number,
  // `true` to a boolean. Comparing `constructor` demands the exact class, not a subclass.
  expect(title).toMatchObject({ constructor: Label, textColor: 0xffe9a0, strokeColor: -1, bold: true, textAlign: 'center' });
  expect(fight).toMatchObject({ constructor: Button, label: 'Fight', parts: { labelDisplay: { text: 'Fight' } } });
  expect(tab).toMatchObject({ constructor: RadioButton, groupName: 'tabs', selected: true });
  expect(bar).toMatchObject({ constructor: ZXProgressBar, value: 150, StartAngle: 90 });
  expect(rich).toMatchObject({ constructor: ZXRichText, size: 24, numChildren: 2 });
  // Playing from 0 applies the `Set` at once, before any time passes.
  (sT as TweenGroup).play(0);
  expect(title).toMatchObject({ y: -50 });
  // The title's 100 ms are over, so it rests at 10. One round of the looping item lasts 50 + 50 =
  // 100 ms, so 175 ms is 75 ms into the second round. That is 25 of the 50 ms of fading, halfway
  // from 1 to 0.5, hence 0.75.
  testHost.advance(175, 25);
  expect([title, fight]).toMatchObject([{ y: 10 }, { alpha: 0.75 }]);
});
