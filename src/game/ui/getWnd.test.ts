import { expect, it } from 'vitest';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { enterWindow, registerWindow } from '#core/window/WND_INFO';
import { getWndAs, registerController } from './getWnd';

class Skinned extends UIBase {
  static get Ins(): Skinned {
    return singleton(this);
  }
}

class Skinless {
  static get Ins(): Skinless {
    return singleton(this);
  }

  Open(): string {
    return 'opened';
  }
}

it('finds windows and controllers without a skin by name, and only the windows can get an id', () => {
  registerWindow('Skinned', Skinned, {});
  registerController('Skinless', Skinless);
  expect(getWndAs<Skinned>('Skinned')).toBe(Skinned.Ins);
  expect(getWndAs<Skinless>('Skinless').Open()).toBe('opened');
  expect([enterWindow(1, 'Skinned'), enterWindow(2, 'Skinless')]).toEqual([true, false]);
});

it('lets a test do without the windows that it has not loaded', () => {
  expect(getWndAs<Skinless>('NotLoaded').Open()).toBeUndefined();
});
